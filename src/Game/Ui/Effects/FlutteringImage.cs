namespace Lanting;

/// <summary>One picture of a <see cref="FlutteringImageSystem"/>.</summary>
public abstract class FlutteringImage : Component
{
    /// <summary>Half its size, to place it fully outside an edge.</summary>
    public abstract Vector2 Extents { get; }

    /// <summary>Called once for each copy.</summary>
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

/// <summary>Flaps, turns or twinkles on its way.</summary>
public sealed class AnimatedFlutteringImage(AnimatedSpriteImage animatedImage) : FlutteringImage
{
    public override Vector2 Extents => animatedImage.Sprites.Count > 0 ? animatedImage.Sprites[0].Size / 2 : Vector2.Zero;

    public override void Initialize() => animatedImage.Play();
}
