namespace Lanting.Art;

/// <summary>The characters on signs and banners, centred on the origin.</summary>
static class Lettering
{
    public static void Draw(SKCanvas canvas, string text, float size, SKColor colour, bool downwards)
    {
        using var font = new SKFont(Calligraphy.Serif, size) { Subpixel = true, Embolden = true };
        using var paint = new SKPaint { Color = colour, IsAntialias = true };
        if (!downwards)
        {
            canvas.DrawText(text, 0, size * 0.36f, SKTextAlign.Center, font, paint);
            return;
        }
        float top = -(text.Length - 1) * size * 0.54f;
        for (int i = 0; i < text.Length; i++)
            canvas.DrawText(text[i].ToString(), 0, top + i * size * 1.08f + size * 0.36f, SKTextAlign.Center, font, paint);
    }
}
