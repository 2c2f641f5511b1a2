namespace Lanting;

public enum IslandId
{
    None = -1,
    Island01, Island02, Island03, Island04, Island05, Island06, Island07, Island08, Island09
}
