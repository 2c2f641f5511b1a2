namespace Lanting.Art;

/// <summary>
/// A painted thing. <c>Pivot</c> is the pixel of <c>Body</c> that stands on the bottom corner of its footprint.
/// The shadow lies on the ground under everything, at half the body's density, with a pivot of its own.
/// </summary>
public sealed record Painted(SKImage Body, SKPoint Pivot, SKImage? Shadow = null, SKPoint ShadowPivot = default)
{
    /// <summary>How much finer than on the island it is painted.</summary>
    public float Fineness { get; init; } = 1;

    /// <summary>Back to front, for things that are drawn with a negative width.</summary>
    public Painted Mirrored() => this with
    {
        Body = Flip(Body), Pivot = new(Body.Width - Pivot.X, Pivot.Y),
        Shadow = Shadow is { } s ? Flip(s) : null, ShadowPivot = new((Shadow?.Width ?? 0) - ShadowPivot.X, ShadowPivot.Y),
    };

    static SKImage Flip(SKImage image)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(-1, 1, image.Width / 2f, 0);
        surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        return surface.Snapshot();
    }

    public const float Density = 2;
    public const float ShadowDensity = 0.5f;
    public const float LightDensity = 0.5f;
    public const float FarDensity = 0.5f;
}
