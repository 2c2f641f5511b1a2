namespace Lanting;

/// <summary>
/// Gets the pictures of the player's town ready while he still reads the welcome screen. What is foreseen wrongly, because
/// another account logs in or another island opens, costs only the work.
/// </summary>
static class TownForesight
{
    public static IEnumerator Prepare(Game game, StorageDictionary save)
    {
        // The welcome screen itself comes first.
        yield return Pictures.Load(InterfacePictures.Group);
        IslandId island = Const.curLandId.IsValid() ? Const.curLandId : IslandId.Island01;
        IslandSetup setup = IslandFile.Read(island);
        IslandGround ground = BackgroundLoader.GroundOf(setup);
        yield return Pictures.Load(ground.Group);
        if (Node(Node(save.InternalDictionary, IslandBootstrapper.GetIslandStorageKey(island)), IslandBootstrapper.IsometricGridStorageKey) is { } tiles)
            foreach (string index in tiles.Keys) Declare(game.Properties, Node(tiles, index));
        else
            foreach (string plant in setup.Plants) Declare(game.Properties.GetProperties<GridTileProperties>(plant)!, 0, false);
        RoadAgentsAssetCollection.AskForPictures();
        yield return Pictures.Load(TownPictures.Common);
        yield return Pictures.Load(TownPictures.Buildings);
        yield return Pictures.Load(InterfacePictures.Icons);
    }

    /// <summary>Read as it lies there: asking a storage for a node would make it.</summary>
    static Dictionary<string, object?>? Node(Dictionary<string, object?>? parent, string key) => parent?.GetValueOrDefault(key) as Dictionary<string, object?>;

    static void Declare(Properties properties, Dictionary<string, object?>? entry)
    {
        if (entry?.GetValueOrDefault("PrefabName") is not string key || Node(entry, "GridTile") is not { } tile) return;
        if (properties.HasProperties(key) && properties.GetProperties<GridTileProperties>(key) is { } kind)
            Declare(kind, tile.GetValueOrDefault("level") as int? ?? 0, tile.GetValueOrDefault("Mirrored") is true);
    }

    /// <summary>Asking for a picture declares it.</summary>
    static void Declare(GridTileProperties kind, int level, bool mirrored)
    {
        if (kind is BuildingProperties)
        {
            TownPictures.Building(kind.BaseKey, level, mirrored);
            TownPictures.Moving(kind.BaseKey, level, mirrored);
        }
        else if (kind.Type == "scenery") TownPictures.Scenery(kind.BaseKey, mirrored);
    }
}
