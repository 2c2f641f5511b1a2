using SkiaSharp;

namespace Lanting.Engine;

/// Where a character's shape comes from, and how far the next one stands, for letters of size 1.
sealed record Letterform(SKTypeface Typeface, string Text, float Advance, bool Thicken);

/// One of the game's fonts. Characters it lacks come from whatever installed font has them.
sealed class FontFace
{
    const char TownName = '澜';
    const float MeasuredSize = 64;

    static readonly string[] Chinese = ["zh-Hans"];

    readonly Dictionary<int, Letterform> _known = [];
    readonly SKFontStyle _style;

    public FontFace(string[] families, bool bold)
    {
        _style = bold ? SKFontStyle.Bold : SKFontStyle.Normal;
        Typeface = Installed(families) ?? Substitute(families);
    }

    public SKTypeface Typeface { get; }

    public Letterform Find(int character)
    {
        if (!_known.TryGetValue(character, out Letterform? known)) _known[character] = known = Make(character);
        return known;
    }

    Letterform Make(int character)
    {
        string text = char.IsSurrogate((char)character) && character <= char.MaxValue ? "\uFFFD" : char.ConvertFromUtf32(character);
        SKTypeface typeface = Has(Typeface, character) ? Typeface
            : SKFontManager.Default.MatchCharacter(null, _style, Chinese, character) ?? Typeface;
        using SKFont font = new(typeface, MeasuredSize) { Subpixel = true, Hinting = SKFontHinting.None };
        return new Letterform(typeface, text, font.MeasureText(text) / MeasuredSize, _style.Weight > typeface.FontWeight + 100);
    }

    static bool Has(SKTypeface typeface, int character)
    {
        using SKFont font = new(typeface);
        return font.ContainsGlyph(character);
    }

    /// A system may offer a font of its own for a family it lacks; one without Chinese characters is no help.
    SKTypeface? Installed(string[] families)
    {
        foreach (string family in families)
            if (SKFontManager.Default.MatchFamily(family, _style) is { } found && Has(found, TownName)) return found;
        return null;
    }

    SKTypeface Substitute(string[] families)
    {
        if (SKFontManager.Default.MatchCharacter(null, _style, Chinese, TownName) is { } found)
        {
            Log.Info($"none of the fonts {string.Join(", ", families)} is installed; {found.FamilyName} takes their place");
            return found;
        }
        Log.Error("no installed font has Chinese characters; install Noto Sans CJK, for example");
        return SKTypeface.Default;
    }
}
