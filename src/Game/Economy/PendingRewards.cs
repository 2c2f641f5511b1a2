namespace Lanting;

/// <summary>
/// Rewards that belong to the player already while a window still shows them. They lie in the save until they are credited, so
/// a game that ends meanwhile loses nothing: the next town that opens has them.
/// </summary>
public sealed class PendingRewards
{
    const string RewardsKey = "Rewards", EarnedKey = "Earned", PacksKey = "Packs";

    static readonly FlyingCurrenciesData NoIcons = new(null, 0);

    readonly StorageDictionary _storage;
    readonly GameState _gameState;
    readonly CraneManager _craneManager;
    readonly BuildingWarehouseManager _buildingWarehouseManager;
    readonly List<(Reward Reward, bool Earned)> _waiting;

    public PendingRewards(StorageDictionary storage, GameState gameState, CraneManager craneManager, BuildingWarehouseManager buildingWarehouseManager, Properties properties)
    {
        (_storage, _gameState, _craneManager, _buildingWarehouseManager) = (storage, gameState, craneManager, buildingWarehouseManager);
        _waiting = storage.GetModels(RewardsKey, node => (new Reward(node, properties), node.Get(EarnedKey, false)));
        if (!storage.Contains(PacksKey)) return;
        _waiting.AddRange(storage.GetModels(PacksKey, node => (OfPack(node, properties), true)));
        storage.Remove(PacksKey);
        Keep();
    }

    /// <summary>Something from outside the town waits to be shown. Without a window the next town that opens has it.</summary>
    public event Action<Reward>? PresentedEvent;

    /// <summary>For what comes from outside the town: it is the player's from now on, and shown if a window is there.</summary>
    public void Present(Reward reward)
    {
        if (reward.IsEmpty) return;
        Add(reward, earned: true);
        PresentedEvent?.Invoke(reward);
    }

    /// <param name="earned">It comes from outside the town, see <see cref="Reward.GiveEarned"/>.</param>
    public void Add(Reward reward, bool earned = false)
    {
        _waiting.Add((reward, earned));
        Keep();
        StorageController.Save();
    }

    /// <summary>Credits a reward, once.</summary>
    /// <param name="flyingOf">Where the icons of an earned currency fly from.</param>
    public void Claim(Reward reward, Func<string, FlyingCurrenciesData>? flyingOf = null)
    {
        int index = _waiting.FindIndex(waiting => waiting.Reward == reward);
        if (index < 0) return;
        bool earned = _waiting[index].Earned;
        _waiting.RemoveAt(index);
        Keep();
        if (earned) reward.GiveEarned(_gameState, _craneManager, _buildingWarehouseManager, flyingOf ?? (_ => NoIcons));
        else reward.Give(_gameState, _craneManager, _buildingWarehouseManager, WarehouseSource.Gift);
        StorageController.Save();
    }

    /// <summary>For a town that opens: what an earlier game left behind is simply there.</summary>
    public void ClaimAll()
    {
        while (_waiting.Count > 0) Claim(_waiting[0].Reward);
    }

    /// <summary>Earlier saves kept what came from outside by slots.</summary>
    static Reward OfPack(StorageDictionary node, Properties properties)
    {
        RewardSlots slots = new();
        foreach (var (slot, (amount, item)) in node.GetList<int>("Amounts").Zip(node.GetList<int>("Items")).Index()) slots.Fill(slot, amount, item);
        Reward reward = slots.ToReward();
        foreach (string key in node.GetList<string>("Buildings")) reward.AddBuilding(key, properties);
        return reward;
    }

    void Keep() => _storage.Set(RewardsKey, _waiting, waiting =>
    {
        StorageDictionary node = waiting.Reward.Serialize();
        if (waiting.Earned) node.Set(EarnedKey, true);
        return node;
    });
}
