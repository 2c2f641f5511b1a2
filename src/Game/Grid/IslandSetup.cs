using Lanting.Art;

namespace Lanting;

/// <summary>What an island is made of: its ground, its blocks of land and the places of its features. Never changes while the game runs.</summary>
public sealed class IslandSetup
{
    public required IslandId IslandId { get; init; }
    public required int BaseHappiness { get; init; }
    public required GridSize Size { get; init; }

    /// <summary>The ground of cell (u, v) stands at u + v × width.</summary>
    public required SurfaceType[] Tiles { get; init; }

    /// <summary>What the picture shows beyond the cells: mountains, islets, the kind of sea.</summary>
    public Surroundings Surroundings { get; init; } = Surroundings.OpenSea;

    public Vector2 Offset { get; init; }
    public required IReadOnlyList<Expansion> ExpansionData { get; init; }

    /// <summary>In island space; the camera never leaves it.</summary>
    public required RectF IslandBounds { get; init; }

    public GridIndex AirshipIndex { get; init; }
    public IReadOnlyList<Vector3> FishingLocations { get; init; } = [];

    /// <summary>Kinds of scenery that the island is decorated with, in the order in which they are chosen.</summary>
    public required IReadOnlyList<string> Plants { get; init; }

    /// <summary>A ground that only takes scenery made for it.</summary>
    public SurfaceType ExclusiveScenery { get; init; }

    public SurfaceType this[int u, int v] => Tiles[u + v * Size.u];

    /// <summary>A block of 8 × 8 cells that can be owned.</summary>
    public sealed record Expansion(GridIndex Index)
    {
        public bool InitiallyUnlocked { get; init; }
        public bool AutomaticallyUnlocked { get; init; }
        public int SceneryItemCount { get; init; }
        public bool HasExpansionChest { get; init; } = true;
    }
}
