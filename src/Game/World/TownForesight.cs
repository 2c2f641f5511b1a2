namespace Lanting;

/// <summary>
/// Gets the pictures of a town ready before it is opened: while the player still reads the welcome screen, or looks at an island
/// on the map. What is foreseen wrongly costs only the work.
/// </summary>
static class TownForesight
{
    /// <summary>A few seconds of work, which end soon after the player has left the map.</summary>
    const int HousesAtOnce = 5;
    const float SecondsBeforeWindows = 10;

    static string? _group;

    static TownForesight() => Statics.OnReset(() => _group = null);

    /// <summary>Where the player was last. Towns from before that was noted open on their newest island.</summary>
    public static IslandId LastIsland(Town town) =>
        Whereabouts.Last.IsValid() ? Whereabouts.Last : IslandExtensions.GetIsland(Math.Clamp(town.GameStats.NumberOfIslandsUnlocked, 1, 8) - 1);

    /// <summary>While the player reads the welcome screen: the town that will open. A newcomer sees the map before it.</summary>
    public static IEnumerator Prepare(Town town, StorageDictionary save)
    {
        yield return Wait.While(() => Loader.IsLoading); // the welcome screen itself comes first
        if (!Const.curLandId.IsValid() && !Whereabouts.Last.IsValid())
        {
            Pictures.Load(ScenePictures.Map);
            Pictures.Load(InterfacePictures.Icons);
            yield return null;
            if (StoryQuests.Number == 0) SpeakerPictures.Call(StoryLine.Of(0));
            yield return null;
        }
        yield return Prepare(town.Properties, save, Const.curLandId.IsValid() ? Const.curLandId : LastIsland(town));
        yield return Pictures.Load(InterfacePictures.Icons);
    }

    /// <summary>The player looks at an island on the map. Its ground is painted while he reads about it.</summary>
    public static void Expect(Town town, IslandId island) => town.GameRoutineRunner.StartRoutine(Prepare(town.Properties, StorageController.GameRoot, island));

    /// <summary>
    /// What was never painted on this machine takes long. While the player looks around on the map his towns are made, the newest first,
    /// then the ground of the next one when he can have it.
    /// </summary>
    public static IEnumerator PaintTowns(Town town)
    {
        yield return Wait.Until(() => town.WorldMap.IsVisible && !Loader.IsLoading && !CinematicEffect.Instance.IsShowing); // the map itself comes first
        int open = Math.Clamp(GameInfo.landUnlockNum, 1, 8);
        List<IslandId> islands = [.. Enumerable.Range(0, open).Reverse().Select(IslandExtensions.GetIsland)];
        islands.AddRange(town.Properties.Islands.Where(island => IslandConditions.IsNext(island.IslandId) && IslandConditions.AreMet(island)).Select(island => island.IslandId));
        foreach (IslandId island in islands)
        {
            yield return Wait.Until(() => town.WorldMap.IsVisible);
            yield return Pictures.PaintAhead(BackgroundLoader.GroundOf(IslandFile.Read(island)).Group);
            foreach ((string Key, int Level, bool Mirrored)[] houses in Houses(town.Properties, StorageController.GameRoot, island).Chunk(HousesAtOnce))
            {
                yield return Wait.Until(() => town.WorldMap.IsVisible);
                yield return Pictures.PaintAhead(houses.SelectMany(static house => TownPictures.Foresee(house.Key, house.Level, house.Mirrored)));
            }
        }
    }

    /// <summary>What windows show besides, while the player is still busy in his street.</summary>
    public static IEnumerator PaintWindows(Game game)
    {
        yield return Wait.Until(static () => IsometricIsland.Current != null && !CinematicEffect.Instance.IsShowing);
        yield return Wait.Seconds(SecondsBeforeWindows);
        foreach (string group in (string[])[PlayerFigure.GroupOf(WornEquipment.Current.Skin), ScenePictures.Windows, PeoplePictures.Goods, .. LotteryPopup.TellersWear.Select(PlayerFigure.GroupOf)])
            yield return Pictures.PaintAhead(group);
        BuildingWarehouseManager warehouse = game.BuildingWarehouseManager;
        yield return Pictures.PaintAhead(warehouse.NewBuildings.Concat(warehouse.StoredBuildings).Where(entry => warehouse.GetProperties(entry) != null)
            .Select(static entry => entry.Name).Distinct().SelectMany(static kind => TownPictures.Foresee(kind, 0, false)));
    }

    /// <summary>Each kind once as it stands in the saved town.</summary>
    internal static (string Key, int Level, bool Mirrored)[] Houses(Properties properties, StorageDictionary save, IslandId island) =>
        [.. Tiles(properties, save, island).Where(static tile => tile.Kind is BuildingProperties).Select(static tile => (tile.Kind.BaseKey, tile.Level, tile.Mirrored)).Distinct()];

    /// <summary>In steps: buttons rise meanwhile.</summary>
    static IEnumerator Prepare(Properties properties, StorageDictionary save, IslandId island)
    {
        Task<IslandSetup> reading = Task.Run(() => IslandFile.Read(island));
        yield return Wait.For(reading);
        IslandSetup setup = reading.Result;
        IslandGround ground = BackgroundLoader.GroundOf(setup);
        // Only one ground waits in memory.
        if (_group != null && _group != ground.Group && !Whereabouts.Island.IsValid()) Pictures.Release(_group);
        _group = ground.Group;
        yield return null;
        var tiles = Tiles(properties, save, island);
        foreach ((GridTileProperties kind, int level, bool mirrored) in tiles) Declare(kind, level, mirrored);
        if (tiles.Count == 0)
            foreach (string plant in setup.Plants)
                foreach (bool turned in (bool[])[false, true]) Declare(properties.GetProperties<GridTileProperties>(plant)!, 0, turned);
        yield return null;
        RoadAgentsAssetCollection.AskForPictures();
        yield return null;
        TownPictures.AskForPictures();
        // Airships and boats are seen from the map, too. The ground takes longest.
        foreach (PictureLoad load in (PictureLoad[])[Pictures.Load(TownPictures.Common), Pictures.Load(ground.Group), Pictures.Load(TownPictures.Buildings)])
            yield return load;
    }

    /// <summary>Read as it lies there: asking a storage for a node would make it.</summary>
    static Dictionary<string, object?>? Node(Dictionary<string, object?>? parent, string key) => parent?.GetValueOrDefault(key) as Dictionary<string, object?>;

    /// <summary>None for an island that was never opened.</summary>
    static List<(GridTileProperties Kind, int Level, bool Mirrored)> Tiles(Properties properties, StorageDictionary save, IslandId island)
    {
        List<(GridTileProperties, int, bool)> found = [];
        if (Node(Node(save.InternalDictionary, IslandBootstrapper.GetIslandStorageKey(island)), IslandBootstrapper.IsometricGridStorageKey) is not { } tiles) return found;
        foreach (object? entry in tiles.Values)
            if (entry is Dictionary<string, object?> saved && saved.GetValueOrDefault("PrefabName") is string key && Node(saved, "GridTile") is { } tile
                && properties.HasProperties(key) && properties.GetProperties<GridTileProperties>(key) is { } kind)
                found.Add((kind, tile.GetValueOrDefault("level") as int? ?? 0, tile.GetValueOrDefault("Mirrored") is true));
        return found;
    }

    /// <summary>Asking for a picture declares it.</summary>
    static void Declare(GridTileProperties kind, int level, bool mirrored)
    {
        if (kind is BuildingProperties)
        {
            TownPictures.Building(kind.BaseKey); // as every building is made, before it remembers its level
            TownPictures.Building(kind.BaseKey, level, mirrored);
            TownPictures.Moving(kind.BaseKey, level, mirrored);
        }
        else if (kind.Type == "scenery") TownPictures.Scenery(kind.BaseKey, mirrored);
    }
}
