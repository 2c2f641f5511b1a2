namespace Lanting;

/// <summary>The islands. The name is the island's key in the save, the number its place everywhere else.</summary>
public enum IslandId
{
    None = -1,
    Island01, Island02, Island03, Island04, Island05, Island06, Island07, Island08, Island09,
    Count
}
