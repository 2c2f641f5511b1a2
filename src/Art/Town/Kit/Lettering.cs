using SkiaSharp;

namespace Lanting.Art;

/// <summary>The characters on signs and banners, centred on the origin.</summary>
static class Lettering
{
    static SKTypeface typeface = SKTypeface.FromFamilyName("Noto Serif CJK SC", SKFontStyle.Bold);

    /// <summary>The game sets the type it ships with before the first picture is painted.</summary>
    public static void Use(SKTypeface shipped) => typeface = shipped;

    public static void Draw(SKCanvas canvas, string text, float size, SKColor colour, bool downwards)
    {
        using var font = new SKFont(typeface, size) { Subpixel = true, Embolden = true };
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
