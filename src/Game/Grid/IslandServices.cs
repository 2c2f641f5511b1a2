namespace Lanting;

/// <summary>What an island's tiles and tools work with. Put together once when the island opens, and handed on as one.</summary>
/// <param name="BuildingWarehouseManager">None on a friend's island.</param>
public sealed record IslandServices(
    IsometricGrid IsometricGrid,
    CraneManager CraneManager,
    GameStats GameStats,
    GameState GameState,
    PopupManager PopupManager,
    Multipliers Multipliers,
    Timing Timing,
    RoutineRunner RoutineRunner,
    Properties Properties,
    OverlayManager OverlayManager,
    KVOIslandState IslandState,
    BuildingWarehouseManager? BuildingWarehouseManager);
