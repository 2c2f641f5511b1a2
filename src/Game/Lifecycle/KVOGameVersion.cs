namespace Lanting;

/// <summary>A version of the game in three numbers, compared from left to right.</summary>
public sealed record KVOGameVersion(int Major, int Minor, int Revision) : IStorable
{
    public KVOGameVersion(StorageDictionary storage) : this(storage.Get("Major", 0), storage.Get("Minor", 0), storage.Get("Revision", 0)) { }

    public static KVOGameVersion GetCurrentVersion() => Parse(NativeGameVersion.Version);

    public static KVOGameVersion Parse(string text) =>
        text.Split('.') is [var major, var minor, var revision] && int.TryParse(major, out int first) && int.TryParse(minor, out int second) && int.TryParse(revision, out int third)
            ? new KVOGameVersion(first, second, third)
            : new KVOGameVersion(0, 0, 0);

    public static bool operator >=(KVOGameVersion? left, KVOGameVersion? right) => Compare(left, right) >= 0;
    public static bool operator <=(KVOGameVersion? left, KVOGameVersion? right) => Compare(left, right) <= 0;
    public static bool operator >(KVOGameVersion? left, KVOGameVersion? right) => Compare(left, right) > 0;
    public static bool operator <(KVOGameVersion? left, KVOGameVersion? right) => Compare(left, right) < 0;

    public StorageDictionary Serialize()
    {
        StorageDictionary storage = new();
        storage.Set("Major", Major);
        storage.Set("Minor", Minor);
        storage.Set("Revision", Revision);
        return storage;
    }

    public override string ToString() => $"{Major}.{Minor}.{Revision}";

    /// <summary>None when one side is missing: such versions are neither older nor newer.</summary>
    static int? Compare(KVOGameVersion? left, KVOGameVersion? right) =>
        left is null || right is null
            ? left is null && right is null ? 0 : null
            : (left.Major, left.Minor, left.Revision).CompareTo((right.Major, right.Minor, right.Revision));
}
