namespace Lanting;

/// <summary>Stands for a building in a friend's town: it looks like one and does nothing.</summary>
public sealed class ReadOnlyWrapper : GridTile
{
    public enum BuildingType { Unknown = -1, Residential, Community, Commercial, Decoration, Landmark, Scenery }

    public static readonly Template Template = new("ReadOnlyWrapper", () =>
    {
        SceneObject owner = new("ReadOnlyWrapper");
        SpriteRenderer renderer = owner.Add(new SpriteRenderer());
        AnimatedSprite animation = owner.Add(new AnimatedSprite(renderer, []) { Enabled = false });
        owner.Add(new ReadOnlyWrapper { GridTileSpriteRenderer = owner.Add(new GridTileSpriteRenderer(renderer, animation)) });
        return owner;
    });

    public BuildingType Type { get; private set; } = BuildingType.Unknown;

    public void Initialize(StorageDictionary storage, GridTile sample, IslandServices services, GridTileProperties properties)
    {
        Initialize(storage, services, properties);
        CopyGridTilePrefab(sample);
        Type = properties.Type switch
        {
            "landmark" => BuildingType.Landmark,
            "commercial" => BuildingType.Commercial,
            "community" => BuildingType.Community,
            "residential" => BuildingType.Residential,
            "decoration" => BuildingType.Decoration,
            _ => BuildingType.Unknown
        };
    }

    public bool IsOfType(IReadOnlyCollection<BuildingType>? types) => types?.Contains(Type) == true;
}
