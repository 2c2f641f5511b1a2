namespace Lanting;

/// <summary>An agent between the tiles of an island's grid: houses in front cover it, and it covers those behind.</summary>
public abstract class GridAgent(MovingAgentLooks looks, MovingAgentSprite[] sprites) : MovingSpriteAgent(looks, sprites)
{
    protected IsometricGrid IsometricGrid { get; private set; } = null!;
    protected GridPoint GridPosition { get; set; }

    /// <summary>Units above the ground, on a bridge.</summary>
    protected virtual float Lift => 0;

    protected void InitializeGridAgent(IsometricGrid isometricGrid, Timing timing)
    {
        IsometricGrid = isometricGrid;
        InitializeMovingAgent(timing);
    }

    protected abstract void UpdateGridPositionAndAngle(double deltaTime);

    protected override void UpdatePositionAndAngle(double deltaTime)
    {
        UpdateGridPositionAndAngle(deltaTime);
        UpdatePosition();
    }

    protected void UpdatePosition()
    {
        CurrentPosition = IsometricGrid.GetPositionForGridPoint(GridPosition) + new Vector2(0, Lift);
        Renderer.SortingOrder = GetSortingOrder();
    }

    /// <summary>On the scale of the grid's tiles, and between them while the agent moves on: so it passes a corner without a jump.</summary>
    protected virtual int GetSortingOrder() => (int)MathF.Round((GridPosition.U + GridPosition.V - 2) * 10) + 1;
}
