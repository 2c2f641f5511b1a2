/*
 * Writes land, streets, buildings and weather into an island's stored data, where nothing shows
 * until Open has the island opened. Road, Building and Fill end in Put, which makes one entry per
 * index cell. Ripen and ShareWork change the entries that Standing finds, so they must come after
 * the tiles. OwnEverything clears the tiles and resets the weather, so it belongs at the start of
 * a chain. Open is an iterator and does nothing until it is run.
 */
namespace Lanting;

/// <summary>Writes a town into the save of an island and opens the island anew, so that it comes up as any saved town does.</summary>
public sealed class TownPlan(Model model, IslandId island = IslandId.Island01)
{
    readonly StorageDictionary _island = StorageController.GameRoot.GetStorageDict(island.ToString());

    Properties Properties => model.Game!.Properties;

    /// <summary>All land belongs to the player, and nothing stands on it.</summary>
    public TownPlan OwnEverything()
    {
        foreach (IslandSetup.Expansion block in IslandFile.Read(island).ExpansionData)
            _island.GetStorageDict("Expansions").GetStorageDict(block.Index.ToString()).Set("Unlocked", true);
        _island.GetStorageDict("IsometricGrid").InternalDictionary.Clear();
        return Weather(0);
    }

    /// <summary>Nobody buys a desert to leave it bare: blocks of sand without a single house or street keep what grows there.</summary>
    public void LeaveDeserts(IReadOnlyCollection<GridIndex> taken)
    {
        IslandSetup setup = IslandFile.Read(island);
        foreach (IslandSetup.Expansion block in setup.ExpansionData)
        {
            (int fromU, int fromV) = (block.Index.u * KVOExpansions.BlockSizeU, block.Index.v * KVOExpansions.BlockSizeV);
            IEnumerable<GridIndex> cells = Enumerable.Range(0, KVOExpansions.BlockSizeU * KVOExpansions.BlockSizeV)
                .Select(i => new GridIndex(fromU + i % KVOExpansions.BlockSizeU, fromV + i / KVOExpansions.BlockSizeU));
            // One taken cell, or one of other land such as grass, leaves the block as it is, so
            // the set must hold whole footprints and not only index cells. A block of nothing but
            // water is locked too.
            if (cells.All(cell => !taken.Contains(cell) && (setup[cell.u, cell.v] == SurfaceType.Sand || !setup[cell.u, cell.v].IsLand())))
                _island.GetStorageDict("Expansions").GetStorageDict(block.Index.ToString()).Set("Unlocked", false);
        }
    }

    /// <summary>A weather at its height, by its place in the island's list; 0 is a fair day.</summary>
    public TownPlan Weather(int state)
    {
        WeatherManager.Store(_island.GetStorageDict("WeatherManager"), state, model.Game!.Timing.GameTime - 60, 600);
        return this;
    }

    public TownPlan Road(RoadType type, int fromU, int fromV, int toU, int toV)
    {
        // Both ends are included: 10 to 21 lays 12 cells. A start beyond its end lays nothing.
        for (int u = fromU; u <= toU; u++)
            for (int v = fromV; v <= toV; v++) Put(type.ToString(), u, v, new StorageDictionary());
        return this;
    }

    /// <param name="u">Cell of the footprint with the largest u and v.</param>
    public TownPlan Building(string key, int u, int v, int level = 0, bool mirrored = false, BuildingState state = BuildingState.Normal)
    {
        StorageDictionary tile = new();
        tile.Set("State", (int)state);
        tile.Set("HasRoad", true);
        tile.Set("level", level);
        tile.Set("Mirrored", mirrored);
        // In other states the tile gets no people or places, and ShareWork reads them as 0.
        if (state == BuildingState.Normal) MoveIn(tile, Properties.GetProperties<BuildingProperties>(key)!, level);
        Put(key, u, v, tile);
        return this;
    }

    /// <summary>Fills the island with streets and houses of the given kinds, each as often as the others where there is room.</summary>
    public TownPlan Fill(IReadOnlyList<BuildingProperties> kinds, int margin = 4, int block = 5, BuildingState state = BuildingState.Normal)
    {
        IslandSetup setup = IslandFile.Read(island);
        HashSet<GridIndex> taken = [];
        for (int u = margin; u < setup.Size.u - margin; u++)
            for (int v = margin; v < setup.Size.v - margin; v++)
                if ((u % block == 0 || v % block == 0) && setup[u, v].IsLand())
                {
                    Put("Road", u, v, new StorageDictionary());
                    taken.Add(new GridIndex(u, v));
                }
        // A copy used as a queue: a kind that was placed goes to the end, so the others get their
        // turn and the caller's list keeps its order.
        List<BuildingProperties> waiting = [.. kinds];
        for (int v = margin; v < setup.Size.v - margin; v++)
            for (int u = margin; u < setup.Size.u - margin; u++)
            {
                // The bounds are tested before setup is read, so a footprint at the edge can't
                // reach outside the island.
                BuildingProperties? kind = waiting.Find(kind => Plot(kind, u, v).All(cell =>
                    cell.u < setup.Size.u && cell.v < setup.Size.v && setup[cell.u, cell.v].Suits(kind.SurfaceType) && !taken.Contains(cell)));
                if (kind == null) continue;
                taken.UnionWith(Plot(kind, u, v));
                // Plot starts at the smallest cell, Building wants the largest: a 2 by 2 house
                // found at (6, 7) is stored at (7, 8). Level and direction follow from the cell,
                // so the town is the same in each run: 6 * 7 + 7 * 3 = 63, and with a maximum
                // level of 5 that gives 63 % 6 = 3.
                Building(kind.BaseKey, u + kind.Size.u - 1, v + kind.Size.v - 1, (u * 7 + v * 3) % (kind.MaximumLevel + 1), (u + v) % 3 == 0, state);
                waiting.Remove(kind);
                waiting.Add(kind);
            }
        return this;

        static IEnumerable<GridIndex> Plot(BuildingProperties kind, int u, int v) =>
            Enumerable.Range(0, kind.Size.u * kind.Size.v).Select(i => new GridIndex(u + i % kind.Size.u, v + i / kind.Size.u));
    }

    /// <summary>Every shop has a profit to be taken.</summary>
    public TownPlan Ripen()
    {
        FullProfitCollectBehaviour profit = new(new Currencies([Currency.CashCurrency(100), Currency.XPCurrency(1)]), CurrenciesEarnedReason.BuildingCollect, true, 0);
        foreach ((_, StorageDictionary shop) in Standing<CommercialBuildingProperties>())
        {
            shop.Set("ProfitCollectBehaviour", profit);
            shop.Set("ProfitBehaviourType", (int)profit.ProfitCollectBehaviourType);
        }
        return this;
    }

    public List<BuildingProperties> Kinds(params string[] types) =>
        [.. types.SelectMany(Properties.GetBaseKeysWithType).Select(key => Properties.GetProperties<BuildingProperties>(key)!)];

    public IEnumerator Open()
    {
        // Must precede the opening, since it changes the stored tiles from which the island comes
        // up.
        ShareWork();
        model.Game!.IslandsManager.OpenIsland(island);
        // Gives the effect time to begin; otherwise the next wait could end before it shows.
        yield return Wait.Seconds(2);
        yield return Wait.Until(() => !CinematicEffect.Instance.IsShowing);
    }

    /// <summary>Else people would still be looking for work, or leaving it, when the picture is taken.</summary>
    public void ShareWork()
    {
        int people = Standing<ResidentialBuildingProperties>().Sum(home => home.Tile.Get("people", 0));
        int jobs = Standing<CommercialBuildingProperties>().Sum(shop => shop.Tile.Get("maxEmployees", 0));
        foreach ((_, StorageDictionary shop) in Standing<CommercialBuildingProperties>())
        {
            // A shop gets its share of the people left among the places left, so rounding loses
            // nobody: 10 people and three shops of 7 give 70 / 21 = 3, 49 / 14 = 3 and 28 / 7 = 4.
            // Math.Min caps the share when people outnumber places, and the test for 0 avoids a
            // division by zero.
            int places = shop.Get("maxEmployees", 0), employees = places == 0 ? 0 : Math.Min(places, places * people / jobs);
            shop.Set("employees", employees);
            (people, jobs) = (people - employees, jobs - places);
        }
    }

    List<(T Kind, StorageDictionary Tile)> Standing<T>() where T : BuildingProperties
    {
        StorageDictionary tiles = _island.GetStorageDict("IsometricGrid");
        // Gathered in a list first, so callers can change the tiles while they go through the
        // result.
        List<(T, StorageDictionary)> standing = [];
        foreach (string index in tiles.InternalDictionary.Keys)
        {
            StorageDictionary entry = tiles.GetStorageDict(index);
            if (Properties.GetProperties<GridTileProperties>(entry.Get("PrefabName", "")) is T kind) standing.Add((kind, entry.GetStorageDict("GridTile")));
        }
        return standing;
    }

    /// <summary>People live here and work here already.</summary>
    static void MoveIn(StorageDictionary tile, BuildingProperties kind, int level)
    {
        tile.Set("happiness", AtLevel(kind.HappinessPerLevel));
        if (kind is ResidentialBuildingProperties home)
        {
            tile.Set("people", AtLevel(home.PeoplePerLevel));
            tile.Set("maxPeople", AtLevel(home.PeoplePerLevel));
        }
        if (kind is CommercialBuildingProperties shop)
        {
            tile.Set("maxEmployees", AtLevel(shop.EmployeesPerLevel));
            tile.Set("profit", AtLevel(shop.ProfitPerLevel)!);
        }

        // An empty list gives the default, and a level past the end the last entry: level 7 with 5
        // entries reads index 4.
        T? AtLevel<T>(IReadOnlyList<T> perLevel) => perLevel.Count == 0 ? default : perLevel[Math.Min(level, perLevel.Count - 1)];
    }

    /// <summary>
    /// Keyed by the index cell, so a later tile with the same index replaces the earlier one; that
    /// is how a canal can cross a street already laid.
    /// </summary>
    void Put(string key, int u, int v, StorageDictionary tile)
    {
        StorageDictionary entry = new();
        GridIndex index = new(u, v);
        entry.Set("Index", index);
        entry.Set("PrefabName", key);
        entry.Set("GridTile", tile);
        _island.GetStorageDict("IsometricGrid").Set(index.ToString(), entry);
    }
}
