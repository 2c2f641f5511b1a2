namespace Lanting;

/// <summary>Plings rise from the top of a picture in the world.</summary>
public sealed class SpriteRendererPlingManager(Renderer renderer) : PlingManager
{
    protected override Vector3 PlingPosition => new(renderer.Bounds.Center.X, renderer.Bounds.Max.Y, renderer.Transform.Position.Z);
}
