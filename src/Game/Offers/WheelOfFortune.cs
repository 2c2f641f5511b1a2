namespace Lanting;

public sealed partial class Properties
{
    public WheelOfFortuneProperties WheelOfFortuneProperties =>
        Once(file => new WheelOfFortuneProperties(file, All("wheelOfFortuneStreak", (streaks, key) => new WheelOfFortuneStreakProperties(streaks, key))));
}

public sealed class WheelOfFortuneStreakProperties(PropertiesDictionary propsDict, string baseKey) : BaseProperties(propsDict, baseKey)
{
    /// <summary>One for each slice.</summary>
    public List<Currencies> Rewards => GetProperty("rewards", new List<Currencies>());
}

public sealed class WheelOfFortuneProperties : BaseProperties
{
    public WheelOfFortuneProperties(PropertiesDictionary propsDict, List<WheelOfFortuneStreakProperties> streaks) : base(propsDict, "wheelOfFortune")
    {
        (NormalPrice, PremiumPrice) = (GetProperty("normalPrice", Currency.Invalid), GetProperty("premiumPrice", Currency.Invalid));
        Streaks = streaks.FindAll(streak => streak.Rewards.Count > 0);
        if (Streaks.Count < streaks.Count) Log.Error("A wheel without rewards is left out.");
    }

    public Currency NormalPrice { get; }
    public Currency PremiumPrice { get; }
    public List<WheelOfFortuneStreakProperties> Streaks { get; }
}

/// <summary>The games of chance; so far there is the wheel.</summary>
public sealed class ArcadeManager(StorageDictionary storage, WebService webService, GameState gameState, WheelOfFortuneProperties properties, Payout payout) : IKeeper
{
    const string WheelOfFortuneKey = "WheelOfFortune";

    public WheelOfFortune WheelOfFortune { get; } = new(storage.GetStorageDict(WheelOfFortuneKey), webService, gameState, properties, payout);

    public void Serialize() => storage.Set(WheelOfFortuneKey, WheelOfFortune);
}

/// <summary>What was won, and on which slice.</summary>
public sealed record WheelOfFortuneReward(int Index, Currencies Reward) : IStorable
{
    const string IndexKey = "Index", RewardKey = "Reward";

    public WheelOfFortuneReward(StorageDictionary storage) : this(storage.Get(IndexKey, 0), storage.GetModel(RewardKey, node => new Currencies(node), new Currencies())) { }

    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        node.Set(IndexKey, Index);
        node.Set(RewardKey, Reward);
        return node;
    }
}

/// <summary>The slices of a wheel from the top on, against the clock. An empty one is a miss.</summary>
public sealed class WheelOfFortuneRewards(List<Currencies> rewards) : IStorable
{
    const string RewardsKey = "Rewards";

    public WheelOfFortuneRewards(StorageDictionary storage) : this(storage.GetModels(RewardsKey, node => new Currencies(node))) { }

    public List<Currencies> Rewards => rewards;

    /// <summary>All slices have the same chance, whatever they hold.</summary>
    public WheelOfFortuneReward GetReward()
    {
        int index = Dice.Range(0, rewards.Count);
        return new WheelOfFortuneReward(index, rewards[index]);
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        node.Set(RewardsKey, rewards);
        return node;
    }
}

/// <summary>
/// Holds what is on the wheel and what was won with it. A spin is paid and decided at once; the reward waits in the save until it is
/// collected, and then there is a new wheel.
/// </summary>
public sealed class WheelOfFortune : IStorable
{
    const string CurrentRewardsKey = "CurrentRewards", PendingRewardKey = "PendingReward";
    const int FreeSpinType = 1;

    readonly StorageDictionary _storage;
    readonly WebService _webService;
    readonly GameState _gameState;
    readonly WheelOfFortuneProperties _properties;
    readonly Payout _payout;

    public WheelOfFortune(StorageDictionary storage, WebService webService, GameState gameState, WheelOfFortuneProperties properties, Payout payout)
    {
        (_storage, _webService, _gameState, _properties, _payout) = (storage, webService, gameState, properties, payout);
        CurrentRewards = storage.Contains(CurrentRewardsKey) ? new WheelOfFortuneRewards(storage.GetStorageDict(CurrentRewardsKey)) : GetRandomRewards();
        if (CurrentRewards.Rewards.Count == 0) CurrentRewards = GetRandomRewards();
        PendingReward = storage.GetModel<WheelOfFortuneReward?>(PendingRewardKey, node => new WheelOfFortuneReward(node), null);
    }

    /// <summary>What was spent, what was won, and the slice.</summary>
    public event Action<Currencies, Currencies, int>? WheelSpunEvent;

    /// <summary>The server has said whether a spin is free, or it was used.</summary>
    public event Action? FreeSpinChangedEvent;

    public WheelOfFortuneRewards CurrentRewards { get; private set; }
    public WheelOfFortuneReward? PendingReward { get; private set; }
    public Currency NormalCost => _properties.NormalPrice;
    public Currency PremiumCost => _properties.PremiumPrice;
    public bool CanAffordNormalCost => _gameState.CanAfford(NormalCost);

    /// <summary>Today's spin costs nothing.</summary>
    public bool IsFree { get; private set; }
    public bool CanSpin => IsFree || CanAffordNormalCost;

    /// <summary>How often the player could spin without paying gold.</summary>
    public int SpinsWaiting => (IsFree ? 1 : 0) + (NormalCost.Value > 0 ? (int)(_gameState.Balance.GetValue(NormalCost.Name) / NormalCost.Value) : 0);

    public void AskForFreeSpin() => MyGameServer.ChoujiangGet(outcome =>
    {
        if (outcome == 1) SetFree(MyGameServer.Choujiang == 1);
    }, FreeSpinType);

    public void NormalSpin(bool isFree)
    {
        if (PendingReward != null) return;
        if (isFree)
        {
            MyGameServer.ChoujiangSet(FreeSpinType);
            SetFree(false);
        }
        Spin(isFree ? Currency.TokenCurrency(0) : NormalCost);
    }

    public void PremiumSpin() => Spin(PremiumCost);

    /// <param name="earnSource">Where the icon flies from.</param>
    public void CollectReward(object? earnSource)
    {
        if (PendingReward is not { } won) return;
        PendingReward = null;
        CurrentRewards = GetRandomRewards();
        _payout.Pay(won.Reward, CurrenciesEarnedReason.WheelOfFortune, new FlyingCurrenciesData(earnSource, 1));
    }

    /// <summary>A copy is shuffled: the balance keeps its order.</summary>
    public WheelOfFortuneRewards GetRandomRewards()
    {
        if (_properties.Streaks.Count == 0)
        {
            Log.Error("There is nothing to put on the wheel of fortune.");
            return new WheelOfFortuneRewards([new Currencies()]);
        }
        List<Currencies> rewards = [.. Dice.Pick(_properties.Streaks).Rewards];
        Dice.Shuffle(rewards);
        return new WheelOfFortuneRewards(rewards.ConvertAll(OnWheel));
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(CurrentRewardsKey, CurrentRewards);
        _storage.SetOrRemove(PendingRewardKey, PendingReward);
        return _storage;
    }

    void SetFree(bool isFree)
    {
        IsFree = isFree;
        FreeSpinChangedEvent?.Invoke();
    }

    void Spin(Currency price)
    {
        if (PendingReward != null) return;
        _gameState.SpendCurrencies(price, CurrenciesSpentReason.WheelOfFortune, (success, spent) =>
        {
            if (!success) return;
            if (PendingReward != null)
            {
                _gameState.GiveBack(spent);
                return;
            }
            PendingReward = CurrentRewards.GetReward();
            StorageController.Save();
            WheelSpunEvent?.Invoke(spent, PendingReward.Reward, PendingReward.Index);
        });
    }

    /// <summary>A slice with lots is the miss, unless the service pays them.</summary>
    Currencies OnWheel(Currencies reward)
    {
        if (!_webService.WheelOfFortuneTokenRewardEnabled && reward.Contains(GameState.TokenCurrency)) return new Currencies();
        Currencies shown = new(reward);
        shown.SetValue(GameState.XPCurrency, reward.GetValue(GameState.XPCurrency) * _webService.Multipliers.GetMultiplier(MultiplierType.XP));
        return shown.WithoutEmpty();
    }
}
