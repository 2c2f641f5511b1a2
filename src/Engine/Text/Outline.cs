namespace Lanting.Engine;

/// <summary>A rim around the Text or Image beside it.</summary>
public sealed class Outline : Component
{
    public Color Color { get; set; } = Color.Black;
    public float Width { get; set; } = 2;
}

/// <summary>A shadow of the Text or Image beside it.</summary>
public sealed class Shadow : Component
{
    public Color Color { get; set; } = new(0, 0, 0, 128);
    public Vector2 Offset { get; set; } = new(2, -2);
}

/// Letters have thickened shapes for their rims; pictures are drawn several times as flat shapes, a little apart.
static class Rims
{
    const int Steps = 12;

    public static void DrawBehind(Image image, Batch batch)
    {
        if (image.Owner.Get<Shadow>() is { Enabled: true } shadow) Draw(image, batch, shadow.Color, shadow.Offset);
        if (image.Owner.Get<Outline>() is { Enabled: true } outline)
            for (int i = 0; i < Steps; i++)
            {
                (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Steps);
                Draw(image, batch, outline.Color, new Vector2(cos, sin) * outline.Width);
            }
        batch.Silhouette = null;
    }

    static void Draw(Image image, Batch batch, Color color, Vector2 offset)
    {
        batch.Silhouette = (color, image.Transform.ToWorld(new Vector3(offset, 0)) - image.Transform.Position);
        image.DrawPicture(batch);
    }
}
