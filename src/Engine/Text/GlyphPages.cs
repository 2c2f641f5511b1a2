using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Lanting.Engine;

/// Where a letter is drawn: pixels from the pen on the baseline, y up. No page: nothing to see, such as a space.
readonly record struct Glyph(Texture2D? Page, RectF Area, Vector2 UpperLeft, Vector2 LowerRight);

readonly record struct GlyphKey(Letterform Form, int Pixels, int Stroke, bool Slanted);

/// Letters as pixels, each drawn once at the very size it is shown, so that thin strokes stay crisp.
static class GlyphPages
{
    const int Size = 1024, MostPages = 20, Gap = 1, LargestLetter = 400;
    const float Slant = -0.2f;

    static readonly Dictionary<GlyphKey, Glyph> Known = [];
    static readonly List<Texture2D> Pages = [];
    static int _x, _y, _row;

    static GlyphPages() => Statics.OnReset(Clear);

    /// Changes when letters drawn before have lost their place.
    public static int Version { get; private set; }

    /// Between frames: a window being resized asks for ever new sizes.
    public static void Trim()
    {
        if (Pages.Count > MostPages) Clear();
    }

    public static void Clear()
    {
        foreach (Texture2D page in Pages) page.Dispose();
        Pages.Clear();
        Known.Clear();
        Version++;
    }

    public static Glyph Get(GraphicsDevice device, in GlyphKey key)
    {
        if (!Known.TryGetValue(key, out Glyph glyph)) Known[key] = glyph = Draw(device, key);
        return glyph;
    }

    static Glyph Draw(GraphicsDevice device, in GlyphKey key)
    {
        if (Paint(key) is not var (pixels, left, top, width, height)) return default;
        Texture2D page = FindRoom(device, width, height);
        page.SetData(0, new Microsoft.Xna.Framework.Rectangle(_x, _y, width, height), pixels, 0, pixels.Length);
        Glyph glyph = new(page, new RectF(left, -top - height, width, height), new Vector2(_x, _y) / Size, new Vector2(_x + width, _y + height) / Size);
        _x += width + Gap;
        return glyph;
    }

    /// On any thread.
    internal static unsafe (Color[] Pixels, int Left, int Top, int Width, int Height)? Paint(in GlyphKey key)
    {
        using SKFont font = new(key.Form.Typeface, Math.Min(key.Pixels, LargestLetter))
        {
            Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.Slight, Embolden = key.Form.Thicken, SkewX = key.Slanted ? Slant : 0
        };
        using SKPaint paint = new() { IsAntialias = true, Color = SKColors.White };
        if (key.Stroke > 0) (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, key.Stroke * 2, SKStrokeJoin.Round);

        font.MeasureText(key.Form.Text, out SKRect bounds, paint);
        if (bounds.IsEmpty) return null;
        int left = (int)MathF.Floor(bounds.Left) - 1, top = (int)MathF.Floor(bounds.Top) - 1;
        int width = (int)MathF.Ceiling(bounds.Right) + 1 - left, height = (int)MathF.Ceiling(bounds.Bottom) + 1 - top;
        if (width > Size || height > Size) return null;

        Color[] pixels = new Color[width * height];
        fixed (Color* first = pixels)
        {
            using SKSurface surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)first, width * 4);
            surface.Canvas.DrawText(key.Form.Text, -left, -top, SKTextAlign.Left, font, paint);
        }
        return (pixels, left, top, width, height);
    }

    static Texture2D FindRoom(GraphicsDevice device, int width, int height)
    {
        if (_x + width > Size) (_x, _y, _row) = (0, _y + _row, 0);
        if (Pages.Count == 0 || _y + height > Size)
        {
            Pages.Add(new Texture2D(device, Size, Size));
            (_x, _y, _row) = (0, 0, 0);
        }
        _row = Math.Max(_row, height + Gap);
        return Pages[^1];
    }
}
