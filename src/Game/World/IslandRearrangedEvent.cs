namespace Lanting;

/// <summary>Buildings of the open island came, left, grew, or gained or lost a road. Told once, at the end of the frame; fetters are judged by it.</summary>
public sealed record IslandRearrangedEvent(IsometricIsland Island);
