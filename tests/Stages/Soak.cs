namespace Lanting;

/// <summary>
/// A full town that lives for hours in fast steps. Somebody collects, improves and moves houses all the time; again and again the
/// game ends, orderly or in the middle of a frame, and its server goes down and comes back. Whatever was there must be there again.
/// </summary>
public sealed class Soak : IDisposable
{
    const float StepSeconds = 0.25f, RoundSeconds = 60;

    readonly Random _random;
    readonly Action<string> _note;
    readonly LastingTown _town = new();
    List<string> _last = [];
    string _work = "";
    int _collected, _improved, _moved, _restarts;

    public Soak(int seed, Action<string> note) => (_random, _note) = (new Random(seed), note);

    /// <summary>Megabytes in use at the first and the last restart, after a collection.</summary>
    public (double First, double Last) Memory { get; private set; }

    /// <param name="life">Seconds of game time between two restarts, on average.</param>
    public void Run(double seconds, double life)
    {
        using (TestGame game = _town.Start())
        {
            game.EnterTown();
            TownPlan plan = new TownPlan(game.Model).OwnEverything();
            BuildingProperties[] kinds = [.. plan.Kinds("residential", "commercial", "community", "decoration").Where(kind => kind.SurfaceType.IsLand() && kind.Size.u <= 2)];
            _random.Shuffle(kinds);
            plan.Fill(kinds, 0, 6, BuildingState.WaitingForConstructionFinish);
            Routine found = Scenes.FindFirst<GameBootstrapper>()!.Run(plan.Open());
            game.Host.RunUntil(() => !found.IsRunning);
            game.Game.GameState.EarnCurrencies(Currency.CashCurrency(5_000_000), CurrenciesEarnedReason.Quest, null);
            Live(game, life);
            _last = End(game);
        }
        while (_town.Passed < seconds)
        {
            using TestGame game = _town.Start();
            game.EnterTown();
            LastingTown.Compare(_last, Remember(game));
            double used = LastingTown.MeasureMemory();
            Memory = (_restarts++ == 0 ? used : Memory.First, used);
            Live(game, life * (0.5 + _random.NextDouble()));
            KVOIslandState island = IsometricIsland.Current!.IslandState;
            _work = $"{island.Population} people, {island.Employees} of {island.Jobs} jobs taken";
            _last = End(game);
        }
        _note($"{_town.Passed / 60:0} minutes, {_last.Count - 1} buildings, {_work}, {_restarts} restarts, {_town.Outages} outages of the server, "
            + $"{_collected} ribbons and profits, {_improved} upgrades, {_moved} moves; memory {Memory.First:0} → {Memory.Last:0} MB");
    }

    public void Dispose() => _town.Dispose();

    void Live(TestGame game, double seconds)
    {
        double end = Time.UnscaledNow + seconds;
        while (Time.UnscaledNow < end)
        {
            _town.HasServer = !_town.HasServer || _random.Next(6) > 0;
            Act(game);
            game.Host.Step((int)(RoundSeconds / StepSeconds), StepSeconds);
            game.Game.PopupManager.CloseAllOpenPopups(true);
        }
        _town.HasServer = true;
    }

    void Act(TestGame game)
    {
        foreach (KVOBuilding building in Buildings().ToArray())
        {
            bool isReady = building is KVOCommercialBuilding { ProfitRoutineState: KVOCommercialBuilding.ProfitRoutineStateType.WaitForCollect };
            if (!isReady && building.State != BuildingState.WaitingForConstructionFinish) continue;
            EventSystem.Press(building.Owner);
            _collected++;
        }
        KVOBuilding[] houses = [.. Buildings().Where(building => building is { State: BuildingState.Normal, IsUpgrading: false })];
        foreach (KVOBuilding house in houses.Length == 0 ? [] : _random.GetItems(houses, 3))
        {
            CraneManager cranes = game.Game.CraneManager;
            if (!house.CanUpgrade || cranes.CurrentBuildCount + house.BuildingProperties.UpgradeCranes > cranes.MaxBuildCount || !game.Game.GameState.CanAfford(house.UpgradeCost)) continue;
            house.StartUpgrade();
            _improved++;
        }
        Builder builder = IsometricIsland.Current!.Builder;
        if (houses.Length == 0) return;
        KVOBuilding moved = _random.GetItems(houses, 1)[0];
        GridIndex place = moved.Index;
        builder.BeginMove(moved, false);
        builder.PreviewTile!.UpdatePosition(new GridIndex(_random.Next(4, 40), _random.Next(4, 40)), Vector2.Zero, false);
        // In a full town mostly back to where it stood, now and then with a change of mind.
        if (!builder.CanBuild()) builder.PreviewTile.UpdatePosition(place, Vector2.Zero, false);
        if (_random.Next(3) == 0) builder.CancelBuild();
        else if (builder.FinishBuild(null) != null) _moved++;
    }

    /// <summary>Orderly, or as a power cut leaves the files: what was saved before is there, nothing more is written.</summary>
    List<string> End(TestGame game)
    {
        game.Host.Step(_random.Next(1, 40));
        // Else the next start pays them.
        game.Game.GameState.GiveLevelUpReward();
        List<string> town = Remember(game);
        _town.End(game, isCut: _random.Next(2) == 0);
        return town;
    }

    /// <summary>What time alone doesn't change: a house on its way to a level counts as there.</summary>
    static List<string> Remember(TestGame game) =>
    [
        .. Buildings().Select(building => $"{building.Index} {building.Owner.Name} {building.CurrentLevel + (building.IsUpgrading ? 1 : 0)} {building.Mirrored} {building.HasRoad}").Order(),
        // Shops pay parts of a coin; an account has whole ones.
        $"cash {Math.Round(game.Game.GameState.Balance.GetValue("Cash"), MidpointRounding.AwayFromZero)}, gold {game.Game.GameState.Balance.GetValue("Gold")}, level {game.Game.GameState.Level}"
    ];

    static IEnumerable<KVOBuilding> Buildings() => IsometricIsland.Current!.IsometricGrid.Tiles.OfType<KVOBuilding>();
}
