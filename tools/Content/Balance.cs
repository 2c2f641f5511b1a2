namespace Lanting.Content;

/// <summary>All balance tables. The order of their rows is the order of the game.</summary>
public sealed class Balance(string folder)
{
    public List<Building> Buildings { get; } = [.. Table.Read(Path.Combine(folder, "buildings.csv")).Select(row => new Building(row))];
    public List<Row> Levels { get; } = Table.Read(Path.Combine(folder, "levels.csv"));
    public List<Row> Islands { get; } = Table.Read(Path.Combine(folder, "islands.csv"));
    public List<Row> Expansions { get; } = Table.Read(Path.Combine(folder, "expansions.csv"));
    public List<Row> Quests { get; } = Table.Read(Path.Combine(folder, "quests.csv"));
    public List<Row> Story { get; } = Table.Read(Path.Combine(folder, "story.csv"));
    public List<Row> Rewards { get; } = Table.Read(Path.Combine(folder, "rewards.csv"));
    public List<Row> Tiles { get; } = Table.Read(Path.Combine(folder, "tiles.csv"));
}
