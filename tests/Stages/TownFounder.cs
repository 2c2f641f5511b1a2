using System.Globalization;

namespace Lanting;

/// <summary>
/// A sensible newcomer. He lays a street, cuts ribbons, collects what is ready, builds what the town lacks and improves what he
/// has, and notes the second of each thing and every wait with nothing to do.
/// </summary>
public sealed class TownFounder(TestGame game, Player player, Action<string> note)
{
    static readonly int[] Streets = [11, 16, 21];

    readonly double _begin = Time.UnscaledNow;
    double _idleSince = -1;
    int _level = 1;

    /// <summary>Seconds of the longest time in which there was nothing to build, improve or collect.</summary>
    public double LongestWait { get; private set; }
    public int Deeds { get; private set; }

    double Now => Time.UnscaledNow - _begin;
    GameState Purse => game.Game.GameState;
    static KVOIslandState Island => IsometricIsland.Current!.IslandState;
    static IEnumerable<KVOBuilding> Buildings => IsometricIsland.Current!.IsometricGrid.Tiles.OfType<KVOBuilding>();

    public void Play(double seconds)
    {
        if (!IsometricIsland.Current!.IsometricGrid.Tiles.OfType<Road>().Any()) LayStreet(Streets[0]);
        while (Now < seconds)
        {
            double began = Now;
            bool busy = Act();
            if (Purse.Level != _level) Note($"level {_level = Purse.Level}");
            if (busy)
            {
                if (_idleSince >= 0) LongestWait = Math.Max(LongestWait, began - _idleSince);
                _idleSince = -1;
                Deeds++;
            }
            else
            {
                if (_idleSince < 0) _idleSince = began;
                player.Rest(1);
            }
        }
        Note($"{Deeds} deeds, longest wait {LongestWait:0} s, cash {Purse.Balance.GetValue("Cash"):0}, gold {Purse.Balance.GetValue("Gold")}, {Buildings.Count()} buildings");
    }

    /// <summary>All that must be the same after a restart.</summary>
    public string State() => string.Join('\n', Buildings.Select(building =>
        $"{building.Index} {building.Owner.Name} {building.State} {building.CurrentLevel} {building.Mirrored} {building.HasRoad}").Order())
        + $"\n{Purse.Balance}\nlevel {Purse.Level}\nstored {string.Join(' ', game.Game.BuildingWarehouseManager.StoredBuildings.Select(entry => $"{entry.Name} {entry.Level}"))}";

    bool Act() => CutRibbon() || Collect() || Build() || Improve();

    bool CutRibbon()
    {
        if (Buildings.FirstOrDefault(building => building.State == BuildingState.WaitingForConstructionFinish) is not { } done) return false;
        player.Tap(done);
        Note($"{done.Owner.Name} stands");
        return true;
    }

    bool Collect()
    {
        if (Buildings.OfType<KVOCommercialBuilding>().FirstOrDefault(shop => shop.ProfitRoutineState == KVOCommercialBuilding.ProfitRoutineStateType.WaitForCollect) is not { } ready) return false;
        player.Tap(ready);
        return true;
    }

    bool Build()
    {
        if (game.Game.CraneManager.CurrentBuildCount >= game.Game.CraneManager.MaxBuildCount) return false;
        string lack = Island.Happiness < Island.Housing * 21 / 20 + 10 ? "community" : Island.Housing <= Island.Jobs ? "residential" : "commercial";
        if (Best(lack) is not { } kind) return false;
        if (FindPlot(kind) is not { } plot)
        {
            int next = Array.FindIndex(Streets, street => IsometricIsland.Current!.IsometricGrid.GetTileAt(new GridIndex(8, street)) is not Road);
            if (next < 0) return false;
            LayStreet(Streets[next]);
            return true;
        }
        player.Rest(3);
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest1(kind, BuildingPopupContent.Preview));
        player.Rest(2);
        player.Press("Buy");
        player.CarryTo(plot);
        player.Press("Finish");
        return true;
    }

    bool Improve()
    {
        if (game.Game.CraneManager.CurrentBuildCount >= game.Game.CraneManager.MaxBuildCount) return false;
        decimal cash = Purse.Balance.GetValue("Cash") * 0.4m;
        if (Buildings.Where(building => building.State == BuildingState.Normal && building.CanUpgrade && building.UpgradeCost.Value <= cash).MinBy(building => building.UpgradeCost.Value) is not { } house) return false;
        player.Tap(house);
        // A shop whose profit has just come in gives that first.
        if (PopupManagerView.Instance.TopPopup is not BuildingPopup) return true;
        player.Press("Upgrade");
        Note($"{house.Owner.Name} on its way to level {house.CurrentLevel + 1}");
        return true;
    }

    BuildingProperties? Best(string type) => game.Game.Properties.GetBaseKeysWithType(type).Select(key => game.Game.Properties.GetProperties<BuildingProperties>(key)!)
        .Where(kind => kind.SurfaceType == SurfaceType.Grass && kind.Size.u == 2 && !kind.IsGoldBuilding && kind.IsUnlocked(Purse.Level)
            && kind.CanBeBuilt(Purse.Level, game.Game.GameStats, game.Game.BuildingWarehouseManager) && Purse.CanAfford(kind.BaseConstructionCost))
        .MaxBy(kind => kind.BaseConstructionCost.Value);

    /// <summary>Beside a street, for houses of two by two cells.</summary>
    static GridIndex? FindPlot(BuildingProperties kind)
    {
        IsometricGrid grid = IsometricIsland.Current!.IsometricGrid;
        foreach (int street in Streets)
            for (int u = 9; u <= 23; u += 2)
                foreach (int v in new[] { street - 1, street + 2 })
                    if (grid.GetTileAt(new GridIndex(u, street)) is Road && IsFree(grid, kind, u, v)) return new GridIndex(u, v);
        return null;
    }

    static bool IsFree(IsometricGrid grid, BuildingProperties kind, int u, int v)
    {
        for (int i = 0; i < 4; i++)
        {
            GridElement cell = grid[u - i % 2, v - i / 2];
            if (cell.Tile != null || !cell.Unlocked || !cell.Type.Suits(kind.SurfaceType)) return false;
        }
        return true;
    }

    void LayStreet(int v)
    {
        player.LayRoad(Enumerable.Range(8, 16).Select(u => new GridIndex(u, v)));
        Note($"street {v} lies");
    }

    void Note(string text) => note(string.Create(CultureInfo.InvariantCulture, $"{(int)Now / 60,3}:{(int)Now % 60:00}  {text}"));
}
