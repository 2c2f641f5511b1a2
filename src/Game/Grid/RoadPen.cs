namespace Lanting;

/// <summary>Draws roads: holds the finger that went down on ground where a tap would do something, and tells every cell its stroke enters.</summary>
public sealed class RoadPen(Action<GridIndex> draw) : Component, IBeginDragHandler, IDragHandler, IPinchHandler
{
    /// <summary>A hand that follows the line between two rows stays in the row it is in, this share of a cell beyond it.</summary>
    const float Slack = 0.25f;

    IsometricGrid _grid = null!;
    GridIndex _last;

    public void Initialize(IsometricGrid grid) => _grid = grid;

    /// <summary>From now on the finger draws and no longer moves the view.</summary>
    public void Take(PointerEvent finger)
    {
        finger.Dragged = Owner;
        finger.PressHit = finger.PressHit with { Object = Owner };
    }

    public void OnBeginDrag(PointerEvent e)
    {
        _last = new GridIndex(_grid.GetGridPointForWorldPosition(e.PressHit.World));
        draw(_last);
    }

    public void OnDrag(PointerEvent e)
    {
        if (e.Hit.Camera is not { } camera) return;
        GridPoint hand = _grid.GetGridPointForWorldPosition(camera.ToWorld(e.Position));
        GridIndex next = new(Follow(hand.U, _last.u), Follow(hand.V, _last.v));
        while (_last != next)
        {
            // From side to side, however fast the hand is: roads don't join over corners.
            (int u, int v) = (next.u - _last.u, next.v - _last.v);
            _last = Math.Abs(u) > Math.Abs(v) ? _last with { u = _last.u + Math.Sign(u) } : _last with { v = _last.v + Math.Sign(v) };
            draw(_last);
        }
    }

    static int Follow(float hand, int cell) => hand < cell - Slack || hand > cell + 1 + Slack ? (int)MathF.Floor(hand) : cell;

    /// <summary>The view rests while the pen is on the ground.</summary>
    public void OnPinch(PinchEventData e) { }
}
