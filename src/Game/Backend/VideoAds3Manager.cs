namespace Lanting;

/// <summary>Videos of the chests and daily rewards. It starts from the second manager's node and is never written.</summary>
public sealed class VideoAds3Manager(StorageDictionary storage) : BaseVideoAdsManager(storage);
