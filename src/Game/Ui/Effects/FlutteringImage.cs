namespace Lanting;

/// <summary>One picture of a <see cref="FlutteringImageSystem"/>.</summary>
public abstract class FlutteringImage : Component
{
    /// <summary>Half its size, to place it fully outside an edge.</summary>
    public abstract Vector2 Extents { get; }

    /// <summary>Once for each copy.</summary>
    public virtual void Initialize() { }
}

/// <summary>Each copy has a size of its own.</summary>
public sealed class ScaleFlutteringImage(Image image) : FlutteringImage
{
    public float MinScale { get; init; } = 0.6f;
    public float MaxScale { get; init; } = 1;

    public override Vector2 Extents => (image.Sprite?.Size ?? Vector2.Zero) / 2;

    public override void Initialize()
    {
        float scale = Dice.Range(MinScale, MaxScale);
        Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}
