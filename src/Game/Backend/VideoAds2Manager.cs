namespace Lanting;

/// <summary>Rewarded videos that double a profit. Still to come; until then its saved values stay as they are.</summary>
public sealed class VideoAds2Manager
{
    public VideoAds2Manager(StorageDictionary storage) { }
    public void Serialize() { }
}
