namespace Lanting;

/// <summary>Small settings on this machine that belong to one player, so that accounts sharing it keep their own.</summary>
public static class PlayerStore
{
    public static int GetInt(string key, int otherwise = 0) => DeviceStore.GetInt(Own(key), otherwise);
    public static string GetText(string key, string otherwise = "") => DeviceStore.GetText(Own(key), otherwise);
    public static void Set(string key, int value) => DeviceStore.Set(Own(key), value);
    public static void Set(string key, string value) => DeviceStore.Set(Own(key), value);

    /// <summary>Empties the machine's settings but for those of its players.</summary>
    public static void ClearShared() => DeviceStore.Clear(keep: key => int.TryParse(key.AsSpan(0, Math.Max(key.IndexOf('.'), 0)), out _));

    static string Own(string key) => $"{UserInfo.userID}.{key}";
}
