namespace Lanting;

/// <summary>What came out of one chest. It is the player's once he closes the chest's popup, and lies in the save until then.</summary>
public sealed class TreasureChestRewards : IStorable
{
    const int Doubled = 2;
    const string TreasureChestTypeKey = "TreasureChestType", RewardKey = "Reward", RewardIsDoubledKey = "IsDoubled";

    public TreasureChestRewards(TreasureChestType type) => (TreasureChestType, Reward) = (type, new Reward());

    public TreasureChestRewards(StorageDictionary storage, Properties properties)
    {
        TreasureChestType = (TreasureChestType)storage.Get(TreasureChestTypeKey, -1);
        Reward = storage.GetModel(RewardKey, node => new Reward(node, properties), new Reward());
        IsDoubled = storage.Get(RewardIsDoubledKey, false);
    }

    /// <summary>The doubling was decided: true when it was earned.</summary>
    public event Action<bool>? VideoWatchedForDoubleRewardEvent;

    public TreasureChestType TreasureChestType { get; }
    public Reward Reward { get; }
    public bool IsDoubled { get; set; }

    /// <summary>Doubles the currencies; buildings stay as many as they are.</summary>
    public void WatchVideoForDoubleReward()
    {
        Log.Info("免费宝箱广告");
        if (IsDoubled) return;
        if (!ThirdManager.vedioIsReady) VideoWatchedForDoubleRewardEvent?.Invoke(false);
        else ThirdManager.ShowVedioAd((success, clicked) =>
        {
            if (success)
            {
                Reward.Currencies *= Doubled;
                IsDoubled = true;
                StorageController.Save();
            }
            VideoWatchedForDoubleRewardEvent?.Invoke(success);
        }, VideoSource.DoubleWoodenChestReward);
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        node.Set(TreasureChestTypeKey, (int)TreasureChestType);
        node.Set(RewardKey, Reward);
        node.Set(RewardIsDoubledKey, IsDoubled);
        return node;
    }
}
