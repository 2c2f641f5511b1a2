namespace Lanting;

/// <summary>Why a video is asked for.</summary>
public enum VideoSource
{
    Unknown, CheatMenu, Interstitial, CurrencyConversionSpeedup, FreeKeys, OpenWoodenChest, DoubleWoodenChestReward, DoubleDailyReward, BaoShi
}

/// <summary>What the save keeps of rewarded videos. No video is ever waited for, so the values stay as they are.</summary>
public abstract class BaseVideoAdsManager(StorageDictionary storage) : IKeeper
{
    const string UnlockStartTimeStorageKey = "UnlockStartTime", WatchedVideoTimestampsStorageKey = "WatchedVideoTimestamps";

    readonly DateTime _unlockStartTime = storage.GetDateTime(UnlockStartTimeStorageKey, AntiCheatDateTime.UtcNow);
    readonly List<DateTime> _watchedVideoTimestamps = storage.GetDateTimeList(WatchedVideoTimestampsStorageKey);

    public void Serialize()
    {
        storage.Set(UnlockStartTimeStorageKey, _unlockStartTime);
        storage.Set(WatchedVideoTimestampsStorageKey, _watchedVideoTimestamps);
    }
}
