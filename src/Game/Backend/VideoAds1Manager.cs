namespace Lanting;

/// <summary>Rewarded videos that speed up work. Still to come; until then its saved values stay as they are.</summary>
public sealed class VideoAds1Manager
{
    public VideoAds1Manager(StorageDictionary storage) { }
    public void Serialize() { }
}
