using System.Globalization;

namespace Lanting;

/// <summary>How values of the profile change: only when they differ, and never without a word to the server.</summary>
static class Profile
{
    public static bool Change<T>(ref T current, T value, string path, string field = "", int of = 0) where T : struct, IEquatable<T>, IFormattable
    {
        if (current.Equals(value)) return false;
        current = value;
        if (!ServerPurse.Holds(path)) MyGameServer.Report(path, Text(value), field, of);
        return true;
    }

    /// <summary>What the player owns must not be newer on the server than the town it was earned in.</summary>
    public static void ChangePurse<T>(ref T current, T value, string path) where T : struct, IEquatable<T>, IFormattable
    {
        if (Change(ref current, value, path) && Const.isEnterGame) StorageController.Save();
    }

    public static string Text<T>(T value) where T : IFormattable => value.ToString(null, CultureInfo.InvariantCulture);
}
