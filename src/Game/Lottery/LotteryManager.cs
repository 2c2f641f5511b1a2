namespace Lanting;

/// <summary>What is drawn from, named by what it costs: gold, gold keys, friend points.</summary>
public enum LotteryPool { Gold, Silver, Friend }

public enum DrawOutcome { Drawn, NoKeys, NoFriendPoints, LimitReached, Empty, Waiting }

/// <summary>
/// Draws buildings by chance. What was won is the player's from the payment on: it waits in the save until he has seen it, and
/// nothing else is drawn before.
/// </summary>
public sealed class LotteryManager
{
    public const int Ten = 10;
    public const string WonKey = "CswyNameS";

    const int Rolls = 1000, Unique = 4;
    const string DayKey = "DrawDay";

    static readonly string[] PoolNames = ["gold", "silver", "friend"], CountKeys = ["", "jinling", "youqing"], Rarities = ["pt", "xy", "ss", "cs", "cswy"];

    readonly GameState _gameState;
    readonly Properties _properties;
    readonly PendingRewards _pendingRewards;
    readonly List<BuildingProperties>[] _tiers = [[], [], [], [], []];
    readonly bool[] _free = new bool[PoolNames.Length];
    Reward? _won;
    int _islands;

    public LotteryManager(GameState gameState, Properties properties, PendingRewards pendingRewards)
    {
        (_gameState, _properties, _pendingRewards) = (gameState, properties, pendingRewards);
        Choose(LotteryPool.Gold);
    }

    /// <summary>Something was won and waits to be seen. It may have been paid for a while after it was asked for.</summary>
    public event Action<IReadOnlyList<BuildingProperties>>? DrawnEvent;

    /// <summary>The server has said whether a draw is free.</summary>
    public event Action? FreeDrawChangedEvent;

    public LotteryPool Pool { get; private set; }

    /// <summary>All that the pool holds on the islands that are open.</summary>
    public List<BuildingProperties> Buildings { get; } = [];
    public bool IsWaiting => _won != null;

    /// <summary>Today's free draw of this pool is still there.</summary>
    public bool IsFree => _free[(int)Pool];

    public LotteryProperties Properties => _properties.LotteryProperties;

    /// <summary>The rarest that can still be won here.</summary>
    public BuildingProperties? Best => NextUnique ?? _tiers[..Unique].LastOrDefault(tier => tier.Count > 0)?[^1];

    /// <summary>Unique buildings that the player has won, in any pool.</summary>
    public static List<string> Won => [.. Progress.GetText(WonKey).Split(',', StringSplitOptions.RemoveEmptyEntries)];

    public void Choose(LotteryPool pool)
    {
        (Pool, _islands) = (pool, GameInfo.landUnlockNum);
        Buildings.Clear();
        foreach (List<BuildingProperties> tier in _tiers) tier.Clear();
        foreach (BuildingProperties building in _properties.AllPoolBuildingProperties)
        {
            if (!building.IsHasPoolType(PoolNames[(int)pool]) || building.BuildXuLie > _islands) continue;
            Buildings.Add(building);
            if (Array.IndexOf(Rarities, building.BuildingType) is >= 0 and var tier) _tiers[tier].Add(building);
        }
    }

    /// <summary>A new island brings new buildings.</summary>
    public void LookForIslands()
    {
        if (_islands != GameInfo.landUnlockNum) Choose(Pool);
    }

    public int Price(int draws) => Properties.Prices[(int)Pool][draws == Ten ? 1 : 0];

    /// <summary>Draws from the pool today.</summary>
    public int DrawnToday => Pool == LotteryPool.Gold || Progress.GetInt(DayKey) != AntiCheatDateTime.DayNumber ? 0 : Progress.GetInt(CountKeys[(int)Pool]);

    public bool IsWithinLimit(int draws) => Pool == LotteryPool.Gold || DrawnToday + draws <= Properties.DailyLimit;

    /// <summary>Today's free draw of this pool.</summary>
    public bool CostsNothing(int draws) => IsFree && draws == 1 && Pool != LotteryPool.Gold;

    /// <summary>Its button can be pressed. Who would spend his last keys or points keeps them; short of gold, the player may buy some.</summary>
    public bool IsOffered(int draws) => !IsWaiting && IsWithinLimit(draws) && Pool switch
    {
        _ when CostsNothing(draws) => true,
        LotteryPool.Silver => _gameState.Balance.GetValue(GameState.GoldKeyCurrency) > Price(draws),
        LotteryPool.Friend => UserInfo.friendPoint > Price(draws),
        _ => true
    };

    /// <summary>Asks the server whether one draw of this pool is free today.</summary>
    public void AskForFreeDraw()
    {
        if (Pool == LotteryPool.Gold) return;
        LotteryPool pool = Pool;
        MyGameServer.ChoujiangGet(outcome =>
        {
            if (outcome != 1) return;
            _free[(int)pool] = MyGameServer.Choujiang == 1;
            FreeDrawChangedEvent?.Invoke();
        }, FreeDrawOf(pool));
    }

    /// <summary>Asks the server for the first pool that has one. Without any there is no answer.</summary>
    public static void FindFreeDraw(Action<LotteryPool> found, LotteryPool pool = LotteryPool.Silver) => MyGameServer.ChoujiangGet(outcome =>
    {
        if (outcome == 1 && MyGameServer.Choujiang == 1) found(pool);
        else if (pool == LotteryPool.Silver) FindFreeDraw(found, LotteryPool.Friend);
    }, FreeDrawOf(pool));

    /// <summary>Pays and draws. For gold the answer is yes also when the player is asked to buy some first.</summary>
    public DrawOutcome Draw(int draws)
    {
        if (IsWaiting) return DrawOutcome.Waiting;
        if (_tiers[..Unique].All(tier => tier.Count == 0) && NextUnique == null) return DrawOutcome.Empty;
        if (!IsWithinLimit(draws)) return DrawOutcome.LimitReached;
        bool free = CostsNothing(draws);
        switch (Pool)
        {
            case LotteryPool.Gold:
                _gameState.SpendCurrencies(Currency.GoldCurrency(Price(draws)), CurrenciesSpentReason.GoldChouJiang, (paid, _) =>
                {
                    if (paid) Roll(draws);
                });
                return DrawOutcome.Drawn;
            case var _ when free:
                _free[(int)Pool] = false;
                MyGameServer.ChoujiangSet(FreeDrawOf(Pool));
                break;
            case LotteryPool.Silver:
                Currency keys = Currency.GoldKeyCurrency(Price(draws));
                if (!_gameState.CanAfford(keys)) return DrawOutcome.NoKeys;
                _gameState.SpendCurrencies(keys, CurrenciesSpentReason.KeyDeals);
                break;
            case LotteryPool.Friend:
                if (UserInfo.friendPoint < Price(draws)) return DrawOutcome.NoFriendPoints;
                UserInfo.friendPoint -= Price(draws);
                UserInfo.KouChufriendPoint(Price(draws));
                break;
        }
        Count(draws);
        Roll(draws);
        return DrawOutcome.Drawn;
    }

    /// <summary>The player has seen what he won: it goes into the warehouse.</summary>
    public void Take()
    {
        if (_won is not { } won) return;
        _won = null;
        _pendingRewards.Claim(won);
        Log.Info("抽奖上传");
    }

    static int FreeDrawOf(LotteryPool pool) => pool == LotteryPool.Silver ? 2 : 3;

    BuildingProperties? NextUnique => _tiers[Unique] is { Count: > 0 } uniques && Won is var won ? uniques.Find(building => !won.Contains(building.BaseKey)) : null;

    void Count(int draws)
    {
        int drawn = DrawnToday;
        if (Progress.GetInt(DayKey) != AntiCheatDateTime.DayNumber)
        {
            Progress.Set(DayKey, AntiCheatDateTime.DayNumber);
            foreach (string key in CountKeys[1..]) Progress.Set(key, 0);
        }
        Progress.Set(CountKeys[(int)Pool], drawn + draws);
    }

    void Roll(int draws)
    {
        IReadOnlyList<int> odds = draws == Ten ? Properties.TenOdds : Properties.SingleOdds;
        _won = new Reward();
        for (int i = 0; i < draws; i++) _won.Buildings.Add(Pick(TierOf(Dice.Range(0, Rolls), odds)));
        _pendingRewards.Add(_won, earned: true);
        DrawnEvent?.Invoke(_won.Buildings);
    }

    /// <summary>0 for common to 4 for unique.</summary>
    internal static int TierOf(int roll, IReadOnlyList<int> odds) => odds.Count(first => roll >= first);

    /// <summary>A unique building comes once; then, and wherever a rarity has no building, the next lower one takes its place.</summary>
    BuildingProperties Pick(int tier)
    {
        if (tier == Unique && NextUnique is { } unique) return Win(unique);
        List<BuildingProperties>? filled = _tiers[..Math.Min(tier + 1, Unique)].LastOrDefault(lower => lower.Count > 0) ?? _tiers[..Unique].FirstOrDefault(higher => higher.Count > 0);
        return filled != null ? Dice.Pick(filled) : Win(NextUnique ?? _tiers[Unique][0]);
    }

    static BuildingProperties Win(BuildingProperties unique)
    {
        Progress.Set(WonKey, string.Join(',', [.. Won, unique.BaseKey]));
        return unique;
    }
}
