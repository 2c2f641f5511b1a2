namespace Lanting;

/// <summary>
/// Rewards that the player has been given but not taken yet, oldest first. They lie in the save until they are credited, so a
/// game that ends with the pop-up open loses nothing.
/// </summary>
public sealed class PendingRewards(StorageDictionary storage, GameState gameState, CraneManager craneManager, BuildingWarehouseManager buildingWarehouseManager, Properties properties)
{
    const string PacksKey = "Packs", RewardsKey = "Rewards";

    readonly List<RewardPack> _packs = storage.GetModels(PacksKey, node => new RewardPack(node));
    readonly List<Reward> _rewards = storage.GetModels(RewardsKey, node => new Reward(node, properties));

    public RewardPack? First => _packs.Count > 0 ? _packs[0] : null;

    public void Add(RewardPack pack)
    {
        _packs.Add(pack);
        Keep();
    }

    public void Add(Reward reward)
    {
        _rewards.Add(reward);
        Keep();
    }

    public void Claim(Reward reward)
    {
        _rewards.Remove(reward);
        reward.Give(gameState, craneManager, buildingWarehouseManager, WarehouseSource.Gift);
        Keep();
    }

    /// <summary>Credits the oldest pack.</summary>
    /// <param name="sourceOf">Where the icons of a slot fly from.</param>
    public void Claim(Func<int, FlyingCurrenciesData> sourceOf)
    {
        RewardPack pack = _packs[0];
        _packs.RemoveAt(0);
        Credit(pack, sourceOf);
        Keep();
    }

    /// <summary>For a town that opens: what an earlier game left behind is simply there.</summary>
    public void ClaimAll()
    {
        while (_packs.Count > 0) Claim(_ => new FlyingCurrenciesData(null, 0));
        while (_rewards.Count > 0) Claim(_rewards[0]);
    }

    void Credit(RewardPack pack, Func<int, FlyingCurrenciesData> sourceOf)
    {
        for (int slot = 0; RewardPack.CurrencyOf(slot) is { } currency; slot++)
            if (pack.Amount(slot) > 0) gameState.EarnCurrencies(new Currency(currency, pack.Amount(slot)), CurrenciesEarnedReason.RandomEvents, sourceOf(slot));
        if (pack.Amount(RewardPack.MaterialSlot) is > 0 and var herbs) UserInfo.SetXLSP(pack.Item(RewardPack.MaterialSlot), UserInfo.GetXLSP(pack.Item(RewardPack.MaterialSlot)) + herbs);
        if (pack.Amount(RewardPack.PieceSlot) is > 0 and var pieces) UserInfo.SetZBs(pack.Item(RewardPack.PieceSlot), UserInfo.GetZBs(pack.Item(RewardPack.PieceSlot)) + pieces);
        foreach (string key in pack.Buildings)
        {
            if (properties.HasProperties(key)) buildingWarehouseManager.SaveBuilding(properties.GetProperties<BuildingProperties>(key)!, 0, false, true, WarehouseSource.Chest);
            else Log.Error($"Couldn't find building with name: {key}.");
        }
    }

    void Keep()
    {
        storage.Set(PacksKey, _packs);
        storage.Set(RewardsKey, _rewards);
        StorageController.Save();
    }
}
