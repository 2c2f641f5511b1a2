using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Lanting;

/// <summary>
/// Tells whether a save still is what was written. Length and checksum lie in a file beside it, because the save itself has no
/// room for them. While a save replaces another both are noted, so that a kill between the two files is no damage.
/// </summary>
public readonly record struct SaveSeal(int Length, uint Checksum)
{
    const string FileName = "checksums.txt";

    public static SaveSeal Of(ReadOnlySpan<byte> save)
    {
        uint sum = uint.MaxValue;
        foreach (ulong eight in MemoryMarshal.Cast<byte, ulong>(save)) sum = BitOperations.Crc32C(sum, eight);
        foreach (byte one in save[(save.Length & ~7)..]) sum = BitOperations.Crc32C(sum, one);
        return new SaveSeal(save.Length, sum);
    }

    /// <summary>
    /// False when bytes have changed since. A save of another length was put there by somebody, which is no damage: a cut one
    /// can't be read anyway.
    /// </summary>
    public static bool Fits(string save, ReadOnlySpan<byte> content)
    {
        List<SaveSeal> known = Read(save);
        SaveSeal seal = Of(content);
        return known.Contains(seal) || known.All(other => other.Length != seal.Length);
    }

    public static void Write(string save, params ReadOnlySpan<SaveSeal> seals)
    {
        string lines = "";
        foreach (SaveSeal seal in seals) lines += seal + "\n";
        Files.Replace(PathFor(save), System.Text.Encoding.ASCII.GetBytes(lines));
    }

    /// <summary>The last number seals the line itself: a damaged one must not condemn a sound save.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Length} {Checksum:x8} {(uint)Length ^ Checksum ^ 0x5EA15EA1:x8}");

    static List<SaveSeal> Read(string save)
    {
        List<SaveSeal> seals = [];
        if (!File.Exists(PathFor(save))) return seals;
        foreach (string line in File.ReadLines(PathFor(save)))
            if (line.Split(' ') is [var length, var sum, _] && int.TryParse(length, CultureInfo.InvariantCulture, out int bytes)
                && uint.TryParse(sum, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint checksum) && new SaveSeal(bytes, checksum) is var seal && seal.ToString() == line)
                seals.Add(seal);
        return seals;
    }

    static string PathFor(string save) => Path.Combine(Path.GetDirectoryName(save)!, FileName);
}
