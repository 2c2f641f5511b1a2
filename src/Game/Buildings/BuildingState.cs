namespace Lanting;

/// <summary>Where a building stands in its life. Saved as numbers.</summary>
public enum BuildingState
{
    Preview,
    Constructing,

    /// <summary>Built, and waiting for the player to cut the ribbon.</summary>
    WaitingForConstructionFinish,
    Normal,
    Demolishing
}
