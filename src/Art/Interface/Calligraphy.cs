namespace Lanting.Art;

/// <summary>Characters as shapes, for what is painted rather than written: the game's name, seals. All other text is live.</summary>
public static class Calligraphy
{
    /// <summary>The hand of everything painted, signs of shops included.</summary>
    internal static readonly SKTypeface Serif = Find("Noto Serif CJK SC", "Source Han Serif SC", "STZhongsong", "SimSun", "Songti SC");

    static SKTypeface Find(params string[] families)
    {
        foreach (string family in families)
            if (SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold) is { } face && face.FamilyName == family)
                return face;
        return SKFontManager.Default.MatchCharacter("", SKFontStyle.Bold, ["zh-Hans"], '澜') ?? SKTypeface.Default;
    }

    /// <summary>One character with its middle at the given point.</summary>
    public static SKPath Character(char character, float x, float y, float size)
    {
        using var font = new SKFont(Serif, size);
        return font.GetTextPath(character.ToString(), new SKPoint(x - size / 2, y + size * .36f));
    }
}
