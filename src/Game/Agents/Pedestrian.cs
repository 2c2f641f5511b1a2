namespace Lanting;

/// <summary>Somebody on foot.</summary>
public sealed class Pedestrian(RoadAgentParts parts) : RoadAgent(parts, RoadAgentPaths.Narrow);
