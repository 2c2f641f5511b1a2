namespace Lanting;

/// <summary>Rewarded videos of the chests and daily rewards. It starts from the second manager's node and is never written. Still to come; until then its saved values stay as they are.</summary>
public sealed class VideoAds3Manager
{
    public VideoAds3Manager(StorageDictionary storage) { }
}
