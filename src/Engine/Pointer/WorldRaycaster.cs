namespace Lanting.Engine;

[Flags]
public enum HitLayer { Default = 1, GridObjects = 2, All = -1 }

/// <summary>Beside a camera: makes the colliders of its world clickable, in drawing order.</summary>
public sealed class WorldRaycaster : Component
{
    readonly List<(ulong Order, Collider Collider, Vector3 World)> _found = [];

    public HitLayer Mask { get; set; } = HitLayer.All;

    internal void Hit(Camera camera, Vector2 screen, List<PointerHit> hits)
    {
        _found.Clear();
        Vector3 world = camera.ToWorld(screen);
        foreach (Collider collider in Collider.Active)
        {
            if ((collider.Owner.HitLayer & Mask) == 0) continue;
            // only a perspective camera sees other planes at other places
            if (camera.Perspective) world = camera.ToWorld(screen, collider.Transform.Position.Z);
            Vector2 point = new(world.X, world.Y);
            if (!collider.Bounds.Contains(point) || !collider.Contains(point) || WorldOf(collider.Owner) != camera.World) continue;
            Renderer? renderer = collider.HitsLike ?? collider.Owner.Get<Renderer>();
            _found.Add((renderer == null ? 0 : DrawOrder.KeyOf(renderer), collider, world));
        }
        _found.Sort(static (a, b) => a.Order != b.Order ? b.Order.CompareTo(a.Order) : SceneObject.CompareOrder(b.Collider.Owner, a.Collider.Owner));
        foreach ((_, Collider collider, Vector3 at) in _found) hits.Add(new PointerHit(collider.Owner, at, camera, false));
    }

    /// Worlds may lie in each other: a chest with its own camera inside an island.
    internal static SceneObject? WorldOf(SceneObject item)
    {
        for (SceneObject? at = item; at != null; at = at.Parent)
            foreach (Camera camera in Camera.InOrder)
                if (camera.World == at) return at;
        return null;
    }
}
