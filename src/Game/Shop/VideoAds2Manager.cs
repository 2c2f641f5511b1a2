namespace Lanting;

/// <summary>Videos that hurry a shop's exchange. Where they are shown, the save keeps their count.</summary>
public sealed class VideoAds2Manager(StorageDictionary storage) : BaseVideoAdsManager(storage);

/// <summary>Videos that double chests and daily gifts. It begins with what the exchange's wrote, and writes nothing itself.</summary>
public sealed class VideoAds3Manager(StorageDictionary storage) : BaseVideoAdsManager(storage);
