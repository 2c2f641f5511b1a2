using System.IO.Compression;

namespace Lanting;

/// <summary>
/// Builds the towns of the six neighbours with the game's own buildings and saves them for the server, as they stand on each of the days
/// that it knows. Run it again when buildings or the save change: <c>dotnet run --project tests/Stages -- neighbours content/server</c>.
/// </summary>
public static class NeighbourTowns
{
    const int SecondsToMoveIn = 120, MostBoats = 9;

    /// <summary>Of each ground everybody knows how to build on it at least so many.</summary>
    const int SomeKinds = 4;

    /// <summary>How much of the way to the last street is built up on the first day.</summary>
    const float FirstReach = 0.78f;

    /// <summary>How each of them thinks a town should look. Streets are drawn in cells from the island's middle.</summary>
    static readonly Neighbour[] Neighbours =
    [
        // The ferry captain: a hull between two quays, with one long street to race along.
        new("qinglan", 18, 2, 0.1f, "commercial", ["grassFishmonger", "waterSailingCentre", "grassPostOffice", "grassFireStation", "waterFishingBoat", "waterYacht", "grassDIYstore"],
            (u, v) => Math.Abs(u) < 15 && Math.Abs(v) < 8 * MathF.Cos(u / 15 * MathF.PI / 2) + 1, (u, v) => v == 0 || u is -6 or 6 && Math.Abs(v) < 9),
        // The scholar: an inkstone, its well full of water, and everything at right angles.
        new("zimo", 12, 1, 0.3f, "residential", ["grassKindergarten", "grassStationeryShop", "grassHouse12", "grassOfficeBuilding", "grassCafe", "grassHouse09"],
            (u, v) => Math.Abs(u) < 11 && Math.Abs(v) < 8, (u, v) => u == 0 && Math.Abs(v) < 12 || v == 0 && Math.Abs(u) < 14, (u, v) => u is > 1 and < 9 && v is > 1 and < 6),
        // The merchant: a copper coin, round with a square hole, and a shop at every corner.
        new("mancang", 30, 4, 0.04f, "commercial", ["grassBank", "grassDepartmentStore", "grassShoppingMall", "grassFurniture", "grassSupermarket", "grassHotel", "grassKiosk"],
            (u, v) => u * u + v * v < 15.5f * 15.5f, (u, v) => (u is -4 or 4) && Math.Abs(v) <= 4 || (v is -4 or 4) && Math.Abs(u) <= 4 || u == 0 && Math.Abs(v) > 4 || v == 0 && Math.Abs(u) > 4 || Ring(u, v, 9.5f)),
        // Flowers: a blossom of five petals round a little square, with gardens between all houses.
        new("sanniang", 24, 3, 0.62f, "residential", ["florists", "parkMedium02", "grassHouse15", "grassGardenCentre", "parkLarge01", "parkSmall02", "grassHouse07", "beachHouse03"],
            (u, v) => MathF.Sqrt(u * u + v * v) < 8 + 7 * MathF.Abs(MathF.Cos(2.5f * MathF.Atan2(v, u))), (u, v) => Ring(u, v, 4.5f) || u == 0 && v is >= 4 and < 15),
        // The youngest mayor: a lollipop on its stick. Who reads her first letter counts three slides and looks for the one at the town hall.
        new("xiaodou", 9, 1, 0.22f, "community", ["grassCandyFactory", "grassCarousel", "grassToyShop", "grassBakery", "grassHouse01"],
            (u, v) => u * u + (v + 4) * (v + 4) < 8.5f * 8.5f, (u, v) => Ring(u, v + 4, 4.5f) || u == 0 && v > 3 || v == -4 && Math.Abs(u) is > 4 and < 9)
        { First = [("grassCityHall", -1, -3), ("grassKindergarten", -7, -6), ("grassKindergarten", 5, -6), ("grassKindergarten", 0, -10)] },
        // The old immortal: terraces round a tower, one path up to it, and much green to nap in.
        new("yunqi", 42, 6, 0.5f, "residential", ["famousJapan", "famousChina", "grassObservatory", "grassPlanetarium", "parkLarge02", "grassUniversity", "grassSkyscraper03"],
            (u, v) => u * u + v * v < 14.5f * 14.5f, (u, v) => Ring(u, v, 9.5f) || Ring(u, v, 4.5f) || u == 0 && v is > 3 and < 10 || v == 0 && u < -8)
    ];

    delegate bool Figure(float u, float v);

    /// <param name="Level">On the first day. What he builds follows from it; later his houses are larger, and more.</param>
    /// <param name="Green">How much of the free land is planted.</param>
    /// <param name="Trade">The sort of building that he has a little more of than his people need.</param>
    /// <param name="Favourites">Kinds that come first, wherever the ground suits them.</param>
    /// <param name="Shape">Its outline is a street.</param>
    sealed record Neighbour(string Name, int Level, int Islands, float Green, string Trade, string[] Favourites, Figure Shape, Figure Streets, Figure? Pond = null)
    {
        /// <summary>Houses that have their place before all others, and stand nowhere else.</summary>
        public (string Kind, int U, int V)[] First { get; init; } = [];
    }

    /// <param name="names">Only of these; none for all.</param>
    public static void Save(string folder, params string[] names)
    {
        string table = Path.Combine(folder, "neighbour-days.tsv");
        foreach (Neighbour neighbour in Neighbours.Where(neighbour => names.Length == 0 || names.Contains(neighbour.Name)))
        {
            using BinaryWriter packed = new(new BrotliStream(File.Create(Path.Combine(folder, neighbour.Name + ".town")), CompressionLevel.SmallestSize));
            string[] lines = File.ReadAllLines(table);
            string[] columns = lines[0].Split('\t');
            int[] days = [.. Enumerable.Range(0, lines.Length).Where(line => lines[line].StartsWith(neighbour.Name + '\t', StringComparison.Ordinal))];
            foreach ((int i, int line) in days.Index())
            {
                string[] values = lines[line].Split('\t');
                (byte[] town, int prosperity) = Build(neighbour, int.Parse(values[Array.IndexOf(columns, "level")]), FirstReach + (1 - FirstReach) * i / (days.Length - 1));
                packed.Write(town.Length);
                packed.Write(town);
                // On the boards and cards they stand with the town that a guest finds.
                values[Array.IndexOf(columns, "frd")] = $"{prosperity}";
                lines[line] = string.Join('\t', values);
            }
            File.WriteAllText(table, string.Join('\n', lines) + '\n');
        }
    }

    static (byte[] Town, int Prosperity) Build(Neighbour neighbour, int level, float reach)
    {
        using TestGame game = new TestGame().EnterTown();
        for (IslandId island = IslandId.Island01; (int)island < neighbour.Islands; island++)
        {
            Draw(new TownPlan(game.Model, island).OwnEverything(), neighbour, IslandFile.Read(island), level, reach);
            game.Game.IslandsManager.OpenIsland(island);
            game.Host.RunFor(SecondsToMoveIn);
            KVOIslandState state = IsometricIsland.Current!.IslandState;
            Console.WriteLine($"{neighbour.Name} {level} {island}: {IsometricIsland.Current.BuildingsOnIsland.Count} buildings, "
                + $"joy {state.Happiness}, people {state.Population}/{state.Housing}, work {state.Employees}/{state.Jobs}");
        }
        StorageController.Save();
        StorageController.Finish();
        GameState town = game.Game.GameState;
        return (File.ReadAllBytes(StorageController.OwnPath), town.GlobalHappiness + town.GlobalHousing + town.GlobalJobs);
    }

    static bool Ring(float u, float v, float radius) => IsEdge((x, y) => x * x + y * y < radius * radius, u, v);

    /// <summary>The outermost cells of a figure, so that a street along them has no gaps.</summary>
    static bool IsEdge(Figure figure, float u, float v)
    {
        if (!figure(u, v)) return false;
        for (int i = 0; i < 9; i++)
            if (!figure(u + i % 3 - 1, v + i / 3 - 1)) return true;
        return false;
    }

    static void Draw(TownPlan plan, Neighbour neighbour, IslandSetup setup, int reached, float reach)
    {
        List<GridIndex> cells = [.. Enumerable.Range(0, setup.Size.u * setup.Size.v).Select(i => new GridIndex(i % setup.Size.u, i / setup.Size.u)).Where(cell => setup[cell.u, cell.v] != SurfaceType.None)];
        List<GridIndex> land = cells.FindAll(cell => setup[cell.u, cell.v].IsLand());
        GridIndex middle = new((int)land.Average(cell => cell.u), (int)land.Average(cell => cell.v));
        HashSet<GridIndex> streets = [], taken = [];
        foreach (GridIndex cell in land)
        {
            float u = cell.u - middle.u, v = cell.v - middle.v;
            bool isWater = neighbour.Pond != null && IsEdge(neighbour.Pond, u, v), isStreet = IsEdge(neighbour.Shape, u, v) || neighbour.Streets(u, v);
            if (!isWater && !isStreet) continue;
            plan.Road(isWater ? isStreet ? RoadType.RoadOverWater : RoadType.River : RoadType.Road, cell.u, cell.v, cell.u, cell.v);
            taken.Add(cell);
            if (isStreet) streets.Add(cell);
        }

        Population people = new(plan, neighbour, setup);
        foreach (var (key, u, v) in neighbour.First)
        {
            BuildingProperties kind = plan.Kinds("community").First(kind => kind.BaseKey == key);
            Build(kind, PlotOf(kind, new GridIndex(middle.u + u, middle.v + v)), false);
        }
        int boats = 0;
        float lastHouse = reach < 1 ? reach * streets.Max(cell => Distance(cell, middle)) : float.MaxValue;
        foreach (GridIndex corner in cells.OrderBy(cell => Distance(cell, middle)).TakeWhile(cell => Distance(cell, middle) <= lastHouse))
        {
            if (taken.Contains(corner)) continue;
            foreach (BuildingProperties kind in people.Wishes())
            {
                GridIndex[] plot = PlotOf(kind, corner);
                if (!Array.TrueForAll(plot, cell => cell.u < setup.Size.u && cell.v < setup.Size.v && setup[cell.u, cell.v].Suits(kind.SurfaceType) && !taken.Contains(cell))) continue;
                bool front = Array.Exists(plot, cell => streets.Contains(new GridIndex(cell.u, cell.v + 1))), side = Array.Exists(plot, cell => streets.Contains(new GridIndex(cell.u + 1, cell.v)));
                bool back = Array.Exists(plot, cell => streets.Contains(new GridIndex(cell.u, cell.v - 1)) || streets.Contains(new GridIndex(cell.u - 1, cell.v)));
                bool floats = kind.SurfaceType == SurfaceType.Water;
                if (floats ? boats == MostBoats || !neighbour.Favourites.Contains(kind.BaseKey) || !Array.Exists(plot, IsQuay) : !front && !side && !back) continue;
                if (floats) boats++;
                Build(kind, plot, !front && side);
                break;
            }
        }

        void Build(BuildingProperties kind, GridIndex[] plot, bool mirrored)
        {
            taken.UnionWith(plot);
            plan.Building(kind.BaseKey, plot[^1].u, plot[^1].v, LevelOf(reached), mirrored);
            people.MoveIn(kind, LevelOf(neighbour.Level)); // so that the next house is the same one on all days

            int LevelOf(int town) => Math.Min(kind.MaximumLevel, Math.Max(0, (int)(town / 4f - Distance(plot[0], middle) / 5) + (plot[0].u + plot[0].v) % 2));
        }

        plan.LeaveDeserts(taken);
        // On sand there is nothing to plant but pits for children, and hundreds of them look like a graveyard.
        BuildingProperties[] plants = [.. plan.Kinds("decoration").Where(kind => kind is { Size.u: 1, SurfaceType: not SurfaceType.Sand })];
        bool IsQuay(GridIndex cell) => land.Contains(new GridIndex(cell.u - 1, cell.v)) || land.Contains(new GridIndex(cell.u, cell.v - 1))
            || land.Contains(new GridIndex(cell.u + 1, cell.v)) || land.Contains(new GridIndex(cell.u, cell.v + 1));

        Random luck = new(neighbour.Level);
        foreach (GridIndex cell in land)
        {
            // Groves with clearings between them, each of one kind.
            float grove = MathF.Sin(cell.u * 0.55f + neighbour.Level) * MathF.Cos(cell.v * 0.5f - neighbour.Level) + 0.45f;
            BuildingProperties[] fitting = Array.FindAll(plants, kind => kind.SurfaceType == setup[cell.u, cell.v]);
            if (taken.Contains(cell) || fitting.Length == 0 || luck.NextSingle() >= neighbour.Green * 1.6f * grove) continue;
            plan.Building(fitting[(cell.u / 6 + cell.v / 6) % fitting.Length].BaseKey, cell.u, cell.v);
        }
        plan.ShareWork();
    }

    static GridIndex[] PlotOf(BuildingProperties kind, GridIndex corner) =>
        [.. Enumerable.Range(0, kind.Size.u * kind.Size.v).Select(i => new GridIndex(corner.u + i % kind.Size.u, corner.v + i / kind.Size.u))];

    static float Distance(GridIndex cell, GridIndex middle) => MathF.Sqrt((cell.u - middle.u) * (cell.u - middle.u) + (cell.v - middle.v) * (cell.v - middle.v));

    /// <summary>Chooses what is built next, so that everybody who moves in finds joy and work.</summary>
    sealed class Population(TownPlan plan, Neighbour neighbour, IslandSetup setup)
    {
        readonly Dictionary<string, List<BuildingProperties>> _kinds = new[] { "residential", "commercial", "community", "decoration", "landmark" }.ToDictionary(type => type,
            type => plan.Kinds(type).Where(kind => kind.Size.u > 1 && !Array.Exists(neighbour.First, first => first.Kind == kind.BaseKey))
                .GroupBy(kind => kind.SurfaceType).SelectMany(kinds => kinds.Where((kind, i) => i < SomeKinds || kind.IsUnlocked(neighbour.Level + 4)))
                .OrderBy(kind => Array.IndexOf(neighbour.Favourites, kind.BaseKey) is >= 0 and var place ? place : 100).ToList());

        int _joy = setup.BaseHappiness, _people, _jobs, _buildings;

        /// <summary>The kinds of the wanted sort first, those built longest ago before the others.</summary>
        public IEnumerable<BuildingProperties> Wishes()
        {
            string lack = _joy < _people * 1.15f + 20 ? "community" : _jobs < _people * 0.8f ? "commercial" : _buildings % 4 == 3 ? neighbour.Trade : "residential";
            IEnumerable<BuildingProperties> landmarks = _kinds["landmark"].Where(kind => neighbour.Favourites.Contains(kind.BaseKey));
            bool isGarden = neighbour.Green > 0.4f && _buildings % 5 == 2;
            return [.. landmarks, .. isGarden ? _kinds["decoration"] : [], .. _kinds[lack], .. lack == "community" ? _kinds["decoration"] : []];
        }

        public void MoveIn(BuildingProperties kind, int level)
        {
            _buildings++;
            _joy += At(kind.HappinessPerLevel, level);
            _people += kind is ResidentialBuildingProperties home ? At(home.PeoplePerLevel, level) : 0;
            _jobs += kind is CommercialBuildingProperties shop ? At(shop.EmployeesPerLevel, level) : 0;
            if (_kinds.Values.FirstOrDefault(list => list.Remove(kind)) is not { } kinds) return;
            if (kind.Type != "landmark") kinds.Add(kind);
        }

        static int At(IReadOnlyList<int> perLevel, int level) => perLevel.Count == 0 ? 0 : perLevel[Math.Min(level, perLevel.Count - 1)];
    }
}
