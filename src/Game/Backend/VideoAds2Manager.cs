namespace Lanting;

/// <summary>Videos at the shops' exchange.</summary>
public sealed class VideoAds2Manager(StorageDictionary storage) : BaseVideoAdsManager(storage);
