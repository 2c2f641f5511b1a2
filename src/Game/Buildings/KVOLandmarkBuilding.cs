namespace Lanting;

/// <summary>Lifts the buildings round it. Still to come.</summary>
public sealed class KVOLandmarkBuilding : KVOBuilding;
