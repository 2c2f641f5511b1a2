namespace Lanting;

/// <summary>A further part of a tile's or agent's looks.</summary>
public abstract class ChildRenderer : Component
{
    public bool CanCopy { get; init; } = true;

    public abstract void SetSprites(IReadOnlyList<Sprite> sprites);
    public abstract void SetMaterial(Material material);
    public abstract void SetColor(Color color);
    public abstract void SetHidden(bool hidden);
    public abstract void SetPaused(bool paused);
}
