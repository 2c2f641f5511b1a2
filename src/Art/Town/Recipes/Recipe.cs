namespace Lanting.Art;

public enum Land { Grass, Snow, Sand, Water, Beach, Rock, Mud }

/// <summary>All a building picture needs.</summary>
/// <param name="Look">A trade and what sets this kind apart, as <see cref="Looks"/> reads it.</param>
/// <param name="Growth">0 for a new house, 1 for one that is cared for, 2 for an enlarged one, 3 for the pride of its owner.</param>
public sealed record Recipe(string Look, Land Land = Land.Grass, int Size = 2, int Growth = 0, int Seed = 1, bool Turned = false)
{
    /// <summary>The name over the door; without one, the trade's own.</summary>
    public string Sign { get; init; } = "";
}
