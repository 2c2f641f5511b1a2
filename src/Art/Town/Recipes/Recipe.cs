namespace Lanting.Art;

public enum Land { Grass, Snow, Sand, Water, Beach, Rock, Mud }

/// <summary>All a building picture needs. Rank 1 is a poor man's house, 5 the pride of the town.</summary>
public sealed record Recipe(string Look, Land Land = Land.Grass, int Size = 2, int Rank = 2, int Seed = 1, bool Turned = false)
{
    /// <summary>The name over the door.</summary>
    public string Sign { get; init; } = "";
}
