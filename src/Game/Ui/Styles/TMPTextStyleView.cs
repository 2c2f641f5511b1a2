/*
 * Gives letters a blend of two colours and an outline by the name of a style.
 * TMPTextStyleAssetCollection turns the name into three colours, and TMPTextStyleView writes them
 * to its text, first in OnStart and then whenever ApplyStyle is called.
 */
namespace Lanting;

/// <summary>What letters can look made of.</summary>
public enum TMPTextStyleType { None = -1, Gold, Blue, Boost, Silver, Wood }

/// <summary>Letters that look made of something: they blend from an upper to a lower colour within a dark edge.</summary>
public sealed record TMPTextStyle(Color Color, Color LowerColor, Color OutlineColor);

public static class TMPTextStyleAssetCollection
{
    /// <summary>None for <see cref="TMPTextStyleType.None"/>.</summary>
    public static TMPTextStyle? GetAsset(TMPTextStyleType type) => type switch
    {
        TMPTextStyleType.Gold => new(Palette.Gilded, Palette.Gold, new Color(108, 58, 20)),
        TMPTextStyleType.Blue => new(new Color(200, 236, 248), new Color(76, 159, 192), new Color(32, 58, 96)),
        TMPTextStyleType.Boost => new(new Color(244, 255, 250), new Color(158, 230, 204), new Color(22, 66, 60)),
        TMPTextStyleType.Silver => new(Color.White, new Color(178, 186, 198), new Color(70, 70, 92)),
        TMPTextStyleType.Wood => new(new Color(255, 232, 200), new Color(222, 158, 100), new Color(58, 30, 20)),
        _ => null
    };
}

public sealed class TMPTextStyleView(Text text, TMPTextStyleType initialTextStyle = TMPTextStyleType.None) : Component
{
    /// <summary>
    /// A name without a style changes nothing, so None keeps the present look and doesn't clear it.
    /// </summary>
    public void ApplyStyle(TMPTextStyleType type)
    {
        if (TMPTextStyleAssetCollection.GetAsset(type) is { } style) ApplyStyle(style);
    }

    /// <summary>
    /// An outline already on the text's object is recoloured and a new one added only if there is
    /// none, so repeated calls don't pile them up.
    /// </summary>
    public void ApplyStyle(TMPTextStyle style)
    {
        (text.Color, text.LowerColor) = (style.Color, style.LowerColor);
        (text.Owner.Get<Outline>() ?? text.Owner.Add<Outline>()).Color = style.OutlineColor;
    }

    /// <summary>
    /// With the default None, a style applied before the start stays.
    /// </summary>
    protected override void OnStart() => ApplyStyle(initialTextStyle);
}
