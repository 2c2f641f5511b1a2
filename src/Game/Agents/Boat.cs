namespace Lanting;

/// <summary>A small boat on the canals. It slides under bridges and comes out behind them.</summary>
public sealed class Boat(RoadAgentParts parts) : RoadAgent(parts, RoadAgentPaths.Wide)
{
    const float HalfLength = 0.5f, OffTheBank = 6, Swell = 0.8f, SwellPace = 2;
    const int BelowDeck = -5;

    /// <summary>The water lies lower than the streets, so the near bank hides some of it: boats on that side keep off.</summary>
    protected override float Lift => OffTheBank * (0.5f - 0.7f * MathF.Sin(CurrentAngle * MathF.PI / 180));

    protected override void UpdateGridPositionAndAngle(double deltaTime)
    {
        base.UpdateGridPositionAndAngle(deltaTime);
        Rock(Swell * MathF.Sin((float)(Time.Now % 600) * SwellPace + Speed * 90));
    }

    protected override int GetSortingOrder()
    {
        // The deck hides the boat until its upper end is out, too.
        (float u, float v) = GridPosition;
        GridPoint upperEnd = CurrentAngle % 180 < 90 ? new GridPoint(u, v - HalfLength) : new GridPoint(u - HalfLength, v);
        return (BridgeAt(GridPosition) ?? BridgeAt(upperEnd)) is { } bridge ? (bridge.Index.u + bridge.Index.v - 1) * 10 + BelowDeck : base.GetSortingOrder();
    }

    Road? BridgeAt(GridPoint point) => IsometricGrid.GetTileAt(new GridIndex(point)) is Road { IsBridge: true } road ? road : null;
}
