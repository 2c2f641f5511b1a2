using static Lanting.CurrenciesSpentReason;

namespace Lanting;

/// <summary>
/// Holds what was paid against what came of it: it stands, lies in the warehouse, runs, has ended, or the money is back. Throws when
/// nothing did, also over the end of a game.
/// </summary>
public sealed class Ledger
{
    const double SecondsToDeliver = 3;

    sealed record Deal(Currencies Price, CurrenciesSpentReason Reason, decimal[] Before, double Since);

    /// <summary>What grows when such a deal is done. Games of chance and journeys aren't looked at.</summary>
    static readonly (CurrenciesSpentReason[] Reasons, Func<Game, decimal> Goods)[] Goods =
    [
        ([CashBuilding, CashBuildingInstant, GoldBuilding, GoldBuildingInstant, GoldChouJiang], Houses),
        ([CraneHire], game => game.GameStats.NumberOfBuildings),
        ([CraneHire, BuildingUpgrade, BuildingUpgradeInstant], _ => Island<UpgradableBuilding>().Where(building => building.State != BuildingState.Demolishing).Sum(building => building.CurrentLevel + (building.IsUpgrading ? 1 : 0))),
        ([SpeedupBuild, SpeedupDemolish, SpeedupUpgrade], _ => -Island<Building>().Count(building =>
            building.State is BuildingState.Constructing or BuildingState.Demolishing || building is UpgradableBuilding { IsUpgrading: true })),
        ([CurrencyConversion], _ => Island<KVOCommercialBuilding>().Count(shop => shop.CurrencyConversionProcess != null)),
        ([Expansion], game => game.GameStats.NumberOfUnlockedElements),
        ([BuildingWarehouse], game => -game.BuildingWarehouseManager.LockedSlots),
        ([CurrenciesSpentReason.CraneOffer], game => game.CraneManager.MaxBuildCount),
        ([CurrenciesSpentReason.TreasureChest], game => game.GameStats.NumberOfSilverChestsOpened + game.GameStats.NumberOfGoldChestsOpened + game.GameStats.NumberOfPlatinumChestsOpened)
    ];

    readonly List<Deal> _open = [];
    Game? _game;

    /// <summary>How often was paid for what.</summary>
    public Dictionary<CurrenciesSpentReason, int> Deals { get; } = [];

    /// <param name="game">None while nobody is at home.</param>
    public void Follow(Game? game)
    {
        if (_game == game) return;
        if (_game is { } left)
        {
            left.GameState.CurrenciesSpentEvent -= OnSpent;
            left.GameState.CurrenciesEarnedEvent -= OnEarned;
        }
        _game = game;
        if (game == null) return;
        game.GameState.CurrenciesSpentEvent += OnSpent;
        game.GameState.CurrenciesEarnedEvent += OnEarned;
    }

    public void Check()
    {
        if (_game is not { } game || _open.Count == 0) return;
        _open.RemoveAll(deal => Goods.Where((goods, i) => IsPaidFor(deal.Reason, goods.Reasons) && goods.Goods(game) > deal.Before[i]).Any());
        if (_open.Find(deal => Math.Abs(Time.UnscaledNow - deal.Since) > SecondsToDeliver) is { } lost)
            throw new InvalidOperationException($"{lost.Price} was paid for {lost.Reason}, and nothing came of it.");
    }

    /// <summary>Nothing that the player has may be fewer when he comes back.</summary>
    public static decimal[] Possessions(Game game) =>
        [game.GameState.Balance.GetValue(GameState.CashCurrency), game.GameState.Balance.GetValue(GameState.GoldCurrency), Houses(game), game.CraneManager.MaxBuildCount, -game.BuildingWarehouseManager.LockedSlots];

    /// <summary>What a question for more money sells isn't told: anything may come of it.</summary>
    static bool IsPaidFor(CurrenciesSpentReason reason, CurrenciesSpentReason[] reasons) => reason == CashExchange || reasons.Contains(reason);

    /// <summary>On all islands but for those that are being pulled down, in the warehouse, and won ones on their way there.</summary>
    static decimal Houses(Game game) => game.GameStats.NumberOfBuildings + game.BuildingWarehouseManager.AllBuildingsCount - Island<KVOBuilding>().Count(building => building.State == BuildingState.Demolishing)
        + StorageController.GameRoot.GetStorageDict("PendingRewards").GetModels("Rewards", node => new Reward(node, game.Properties)).Sum(reward => reward.Buildings.Count);

    static IEnumerable<T> Island<T>() where T : Building => IsometricIsland.Current?.IsometricGrid.Tiles.OfType<T>() ?? [];

    void OnSpent(Currencies price, CurrenciesSpentReason reason)
    {
        Deals[reason] = Deals.GetValueOrDefault(reason) + 1;
        if (reason == CashExchange || Goods.Any(goods => goods.Reasons.Contains(reason)))
            _open.Add(new Deal(price, reason, [.. Goods.Select(goods => goods.Goods(_game!))], Time.UnscaledNow));
    }

    void OnEarned(Currencies earned, CurrenciesEarnedReason reason)
    {
        if (_open.FindIndex(deal => deal.Price == earned) is >= 0 and var back) _open.RemoveAt(back);
    }
}
