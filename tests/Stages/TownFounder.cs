/*
 * Plays a town through the player's taps and presses until a set time: each pass of Play does the
 * first useful thing Act finds, or rests a second. The steps of Act return false before they touch
 * anything, so the next can be tried. Buildings and money are read afresh from the running game;
 * the founder himself remembers his clock, the start of the present wait and the level last seen.
 * RunErrands stands apart from that loop, needs an empty warehouse and throws when an expectation
 * fails.
 */
using System.Globalization;

namespace Lanting;

/// <summary>
/// A sensible newcomer. He lays a street, cuts ribbons, collects what is ready, builds what the town lacks and improves what he
/// has, and notes the second of each thing and every wait with nothing to do.
/// </summary>
/// <param name="improvesFirst">Spends on what stands, and builds from the rest. Others save most of their money for the next building.</param>
public sealed class TownFounder(TestGame game, Player player, Action<string> note, bool improvesFirst = false)
{
    const double Patience = 20;
    const decimal GoldForHaste = 10;

    /// <summary>
    /// Rows (v), five apart because a street takes one row and has houses two deep on both sides:
    /// street 11 serves rows 9, 10, 12 and 13, street 16 serves 14, 15, 17 and 18. Closer streets
    /// would make plots overlap.
    /// </summary>
    static readonly int[] Streets = [11, 16, 21];

    readonly double _begin = Time.UnscaledNow;
    /// <summary>
    /// Start of the present wait on the founder's clock, or -1 while he is busy; 0 would be a real
    /// time.
    /// </summary>
    double _idleSince = -1;
    int _level = 1;

    /// <summary>Seconds of the longest time in which there was nothing to build, improve or collect.</summary>
    public double LongestWait { get; private set; }
    public int Deeds { get; private set; }

    double Now => Time.UnscaledNow - _begin;
    GameState Purse => game.Game.GameState;
    static KVOIslandState Island => IsometricIsland.Current!.IslandState;
    static IEnumerable<KVOBuilding> Buildings => IsometricIsland.Current!.IsometricGrid.Tiles.OfType<KVOBuilding>();

    /// <summary>
    /// The limit is a time on the founder's clock, which starts when he is created, and not a
    /// duration: Play(600) and then Play(900) adds about 300 seconds. A deed begun in time is
    /// finished even if it runs over.
    /// </summary>
    public void Play(double seconds)
    {
        if (!IsometricIsland.Current!.IsometricGrid.Tiles.OfType<Road>().Any()) LayStreet(Streets[0]);
        while (Now < seconds)
        {
            // Taken before acting, so a deed's own time is no waiting: idle since 100 and a deed
            // begun at 130 make 30, however long the deed takes.
            double began = Now;
            bool busy = Act() || HasLostPatience && Build(forGold: true);
            if (Purse.Level != _level) RiseTo(Purse.Level);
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

    void RiseTo(int level)
    {
        // Must come before the next line overwrites _level. A jump over several levels gives one
        // note, with the level reached.
        if (_level == 1) Expect(Serves<KVOResidentialBuilding>() && Serves<KVOCommercialBuilding>() && Serves<KVOCommunityBuilding>(), "a home, a shop and a community building stand at a street before level 2");
        Note($"level {_level = level}");
    }

    static bool Serves<T>() where T : KVOBuilding => Buildings.Any(building => building is T { State: BuildingState.Normal, HasRoad: true });

    /// <summary>All that must be the same after a restart. The server counts whole coins.</summary>
    public string State() => string.Join('\n', Buildings.Select(building =>
        $"{building.Index} {building.Owner.Name} {building.State} {building.CurrentLevel} {building.Mirrored} {building.HasRoad}").Order())
        + $"\n{string.Join(", ", Purse.Balance.Where(money => money.Value > 0).OrderBy(money => money.Name, StringComparer.Ordinal).Select(money => money with { Value = decimal.Truncate(money.Value) }))}"
        + $"\nlevel {Purse.Level}\nstored {string.Join(' ', game.Game.BuildingWarehouseManager.StoredBuildings.Select(entry => $"{entry.Name} {entry.Level}"))}";

    /// <summary>Moves a house and turns it, gives up another move, puts a shop away and takes it out again, and pays for haste.</summary>
    public void RunErrands()
    {
        KVOBuilding house = Idle<KVOResidentialBuilding>();
        // The house still stands during the search, so its own cells count as taken and the new
        // place can't overlap the old. If no street is left to lay, the next line throws.
        if (FindPlot(house.BuildingProperties) == null) LayNextStreet();
        GridIndex before = house.Index, after = FindPlot(house.BuildingProperties) ?? throw new InvalidOperationException("The streets are full.");
        // Flip is pressed in the cancelled move too, so the first check covers place and
        // direction; the one Flip that is kept must leave the opposite of this.
        bool mirrored = house.Mirrored;
        player.Tap(house);
        player.Press("BuildingPopup/Move");
        player.CarryTo(after);
        player.Press("Flip", "Cancel");
        Expect(house.Index == before && house.Mirrored == mirrored, "a move that was given up changes nothing");
        player.Tap(house);
        player.Press("BuildingPopup/Move");
        player.CarryTo(after);
        player.Press("Flip", "Finish");
        Expect(house.Index == after && house.Mirrored != mirrored, "the house stands at its new place, turned");

        KVOBuilding shop = Idle<KVOCommercialBuilding>();
        (GridIndex place, int level, BuildingProperties kind) = (shop.Index, shop.CurrentLevel, shop.BuildingProperties);
        player.Tap(shop);
        player.Press("BuildingPopup/Recycle");
        Expect(!shop.Exists() && game.Game.BuildingWarehouseManager.StoredBuildingCount == 1, "the shop is in the warehouse");
        player.TakeFromWarehouse();
        player.CarryTo(place);
        player.Press("Finish");
        // The old building object is gone, so the shop is looked up by place, kind, level and
        // state, which were copied before it was recycled.
        Expect(Buildings.Any(building => building.Index == place && building.BuildingProperties == kind && building.CurrentLevel == level && building.State == BuildingState.Normal)
            && game.Game.BuildingWarehouseManager.StoredBuildingCount == 0, "the shop is back as it was");

        house = Idle<KVOResidentialBuilding>();
        player.Tap(house);
        decimal gold = Purse.Balance.GetValue("Gold");
        level = house.CurrentLevel;
        player.Press("BuildingPopup/Instant");
        Expect(house.CurrentLevel == level + 1 && Purse.Balance.GetValue("Gold") < gold, "gold improves at once");
        // What is still being built would be ready after the restart.
        Expect(game.Host.RunUntil(() => Buildings.All(building => building.State is BuildingState.Normal or BuildingState.WaitingForConstructionFinish), 600), "the builders come to an end");
    }

    static void Expect(bool isTrue, string what)
    {
        if (!isTrue) throw new InvalidOperationException("Not so: " + what);
    }

    /// <summary>One that has nothing else to say when it is tapped.</summary>
    T Idle<T>() where T : KVOBuilding
    {
        // Each round cuts a ribbon, collects a profit or rests a second, and the first two may
        // themselves free a building. The limit keeps a town that stays busy from hanging the run.
        for (int i = 0; i < 200; i++)
        {
            if (Buildings.OfType<T>().FirstOrDefault(building => building is { State: BuildingState.Normal, CanUpgrade: true } and not KVOCommercialBuilding { HasTimeLeft: false }) is { } idle) return idle;
            if (!CutRibbon() && !Collect()) player.Rest(1);
        }
        throw new InvalidOperationException($"Every {typeof(T).Name} is busy.");
    }

    /// <summary>A house for which the money is missing can be had for a little gold.</summary>
    bool HasLostPatience => _idleSince >= 0 && Now - _idleSince > Patience && Purse.Balance.GetValue("Gold") > GoldForHaste;

    /// <summary>
    /// The first step that returns true ends the pass. Improving goes first only above level 1,
    /// because RiseTo expects a home, a shop and a community building before level 2, and upgrades
    /// would use up their money.
    /// </summary>
    bool Act() => Listen() || CutRibbon() || Collect() || GoOnWithTale() || ClaimQuests() || (improvesFirst && Purse.Level > 1 ? Improve() || Build() : Build() || Improve());

    /// <summary>A guide has come meanwhile.</summary>
    bool Listen()
    {
        if (Scenes.FindObject("TutorialDialog") is not { Active: true }) return false;
        player.Listen();
        return true;
    }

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

    /// <summary>Takes what the tale pays, hears how it goes on, and does what no founder of a town would do by himself.</summary>
    bool GoOnWithTale()
    {
        if (game.Game.StoryQuests.Current is not { } quest) return false;
        if (StoryQuests.Progress(quest, IsometricIsland.Current!) >= quest.Target)
        {
            player.Celebrate();
            game.Host.RunFor(0.3f); // the card looks a moment later than we do
            player.Press("Display/Story/Story", "StoryReward/View/Claim");
            player.Listen();
            Note($"tale {StoryQuests.Number}");
            return true;
        }
        // The tale's wish is a preference: if it can't be done now, false lets Act go on to its
        // ordinary choices.
        return quest.Measure switch
        {
            StoryMeasure.Conversions => Exchange(),
            StoryMeasure.Upgrades => Improve(),
            StoryMeasure.Stored => PutAway(),
            StoryMeasure.Residential or StoryMeasure.Population => Build(type: "residential"),
            StoryMeasure.Commercial or StoryMeasure.Employees => Build(type: "commercial"),
            StoryMeasure.Community or StoryMeasure.Happiness => Build(type: "community"),
            _ => false
        };
    }

    bool Exchange()
    {
        if (Buildings.OfType<KVOCommercialBuilding>().FirstOrDefault(shop => shop is { State: BuildingState.Normal, CurrencyConversionProcess: null, HasTimeLeft: true }) is not { } idle
            || !Purse.CanAfford(game.Game.Properties.CurrencyConversionsProperties.CurrencyConversionProperties[0].FromCurrency)) return false;
        player.Tap(idle);
        // The tap was used up by something else, which is a deed too; the exchange gets another
        // chance in a later pass.
        if (PopupManagerView.Instance.TopPopup is not BuildingPopup) return true;
        player.Press("BuildingPopup/Exchange", game.Game.Properties.CurrencyConversionsProperties.CurrencyConversionProperties[0].BaseKey, "BuildingPopup/View/Close");
        Note("a shop exchanges");
        return true;
    }

    bool PutAway()
    {
        if (Buildings.OfType<KVOResidentialBuilding>().FirstOrDefault(house => house is { State: BuildingState.Normal, CanMoveToWarehouse: true }) is not { } house) return false;
        GridIndex place = house.Index;
        player.Tap(house);
        if (PopupManagerView.Instance.TopPopup is not BuildingPopup) return true;
        player.Press("BuildingPopup/Recycle");
        player.Celebrate();
        player.TakeFromWarehouse();
        player.CarryTo(place);
        player.Press("Finish");
        Note("a house is put away and comes back");
        return true;
    }

    bool ClaimQuests()
    {
        // At most five rewards are taken per call; the others wait for a later pass.
        if (game.Game.QuestsManager.OngoingQuestsManager.OngoingQuestsAchievedCount == 0) return false;
        player.Celebrate();
        player.Press("Display/Quests");
        // Rows at the edge are cut; they wait for the next look.
        for (int i = 0; i < 5 && Scenes.FindAll<QuestItem>().Find(item => item.Owner.Find("Corner/Collect")!.Need<Button>().IsUsable) is { } item; i++)
        {
            player.Click(item.Owner.Find("Corner/Collect")!.Transform);
            player.Rest(0.7f);
        }
        // A reward may have brought a new level, and that its own window.
        player.Celebrate();
        return true;
    }

    bool Build(bool forGold = false, string? type = null)
    {
        if (game.Game.CraneManager.CurrentBuildCount >= game.Game.CraneManager.MaxBuildCount) return false;
        // Happiness comes first, then homes and jobs in turn. With housing 40 the bound is 40 * 21
        // / 20 + 10 = 52: happiness 51 asks for a community building; at 52, 40 jobs ask for a
        // home and 39 for a shop. With all three at 0, the community building wins, as 0 < 10.
        string lack = type ?? (Island.Happiness < Island.Housing * 21 / 20 + 10 ? "community" : Island.Housing <= Island.Jobs ? "residential" : "commercial");
        if (Best(lack, forGold) is not { } kind) return false;
        // Laying a street is the whole deed of this pass, and the house follows later. False means
        // that the streets are used up.
        if (FindPlot(kind) is not { } plot) return LayNextStreet();
        player.Celebrate();
        player.Choose(kind);
        player.CarryTo(plot);
        player.Press("Finish");
        if (PopupManagerView.Instance.TopPopup is not MoreCashGoldPopup) return true;
        player.PayInGold();
        Note($"{kind.BaseKey} for gold");
        return true;
    }

    bool Improve()
    {
        if (game.Game.CraneManager.CurrentBuildCount >= game.Game.CraneManager.MaxBuildCount) return false;
        // The most one upgrade may cost: of 1000 cash, all of it for an improver and 150 for the
        // others.
        decimal cash = Purse.Balance.GetValue("Cash") * (improvesFirst ? 1 : 0.15m);
        // Lowest level first, then the cheapest, so the town rises evenly: level 1 for 300 goes
        // before level 2 for 100.
        if (Buildings.Where(building => building.State == BuildingState.Normal && building.CanUpgrade && building.UpgradeCost.Value <= cash)
            .MinBy(building => (building.CurrentLevel, building.UpgradeCost.Value)) is not { } house) return false;
        player.Tap(house);
        // A shop whose profit has just come in gives that first.
        if (PopupManagerView.Instance.TopPopup is not BuildingPopup) return true;
        player.Press("Upgrade");
        Note($"{house.Owner.Name} on its way to level {house.CurrentLevel + 1}");
        return true;
    }

    /// <summary>
    /// The dearest kind allowed; for gold it may cost more than the cash at hand. The width of 2 is
    /// what FindPlot and IsFree reckon with. If nothing fits, MaxBy gives null and Build returns
    /// false.
    /// </summary>
    BuildingProperties? Best(string type, bool forGold) => game.Game.Properties.GetBaseKeysWithType(type).Select(key => game.Game.Properties.GetProperties<BuildingProperties>(key)!)
        .Where(kind => kind.SurfaceType == SurfaceType.Grass && kind.Size.u == 2 && !kind.IsGoldBuilding && kind.IsUnlocked(Purse.Level)
            && kind.CanBeBuilt(Purse.Level, game.Game.GameStats, game.Game.BuildingWarehouseManager) && (forGold || Purse.CanAfford(kind.BaseConstructionCost)))
        .MaxBy(kind => kind.BaseConstructionCost.Value);

    /// <summary>Beside a street, for houses of two by two cells.</summary>
    static GridIndex? FindPlot(BuildingProperties kind)
    {
        // The index is the cell with the largest u and v, hence the uneven offsets: at street 11,
        // v = 10 covers rows 9 and 10, v = 13 covers 12 and 13. Columns 9 to 23 in steps of 2
        // cover cells 8 to 23, the length of a street.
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
            // Counts down from the index: (9, 10) looks at (9, 10), (8, 10), (9, 9) and (8, 9).
            GridElement cell = grid[u - i % 2, v - i / 2];
            if (cell.Tile != null || !cell.Unlocked || !cell.Type.Suits(kind.SurfaceType)) return false;
        }
        return true;
    }

    bool LayNextStreet()
    {
        // LayStreet begins at cell 8, so that cell stands for the whole street. FindIndex gives -1
        // once all streets lie.
        int next = Array.FindIndex(Streets, street => IsometricIsland.Current!.IsometricGrid.GetTileAt(new GridIndex(8, street)) is not Road);
        if (next >= 0) LayStreet(Streets[next]);
        return next >= 0;
    }

    void LayStreet(int v)
    {
        player.LayRoad(Enumerable.Range(8, 16).Select(u => new GridIndex(u, v)));
        Note($"street {v} lies");
    }

    /// <summary>
    /// Cut to whole seconds before the division, so 125.7 is written as 2:05.
    /// </summary>
    void Note(string text) => note(string.Create(CultureInfo.InvariantCulture, $"{(int)Now / 60,3}:{(int)Now % 60:00}  {text}"));
}
