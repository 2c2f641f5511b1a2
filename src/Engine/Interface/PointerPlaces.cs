namespace Lanting.Engine;

static class PointerPlaces
{
    /// Where a finger is, in a rectangle's own units. It may have left the canvas it pressed.
    public static Vector2 Under(this RectTransform rect, PointerEvent e)
    {
        Vector3 world = e.PressHit.Camera is { } camera ? camera.ToWorld(e.Position, rect.Position.Z) : new Vector3(e.Position, 0);
        Vector3 local = rect.ToLocal(world);
        return new Vector2(local.X, local.Y);
    }
}
