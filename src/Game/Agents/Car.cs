namespace Lanting;

/// <summary>Ox carts, horse carts, barrows and sedan chairs on the streets.</summary>
public sealed class Car(RoadAgentParts parts) : RoadAgent(parts, RoadAgentPaths.Wide);
