namespace Lanting;

/// <summary>Remembers which herbs and clothes the player has found: the first of each kind is an event, the others are work.</summary>
public static class Finds
{
    const string Key = "Found";

    /// <summary>To be asked once, after the thing was put into the bag.</summary>
    public static bool IsFirst(Collectible thing)
    {
        string[] found = Progress.GetText(Key).Split(',', StringSplitOptions.RemoveEmptyEntries);
        string name = thing.Picture;
        if (found.Contains(name)) return false;
        Progress.Set(Key, string.Join(',', [.. found, name]));
        // Whoever has more of it has found it before anybody remembered.
        return (thing.Type == CollectibleType.Material ? UserInfo.GetXLSP(thing.Kind) : UserInfo.GetZBs(thing.Kind)) <= thing.Count;
    }
}
