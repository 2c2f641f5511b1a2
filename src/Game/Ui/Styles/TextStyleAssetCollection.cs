/*
 * Holds the looks of texts by name: colour, size and, where given, shadow and outline. GetAsset
 * finds the name in a table that is filled once, and TextStyleView applies the result, removing a
 * shadow or outline that the style leaves null. Texts of the same style share one record, whose
 * properties can't be set after it is made.
 */
namespace Lanting;

public enum TextStyleType
{
    None = -1, ShopGreenButton, ShopGoldButton, ShopGreyButton, Header, Currency, Blue30, Blue22, Blue18, DarkNavy22, Green22, GreenOutlined22,
    RedOutlined22, GreenButton, RedButton, GoldButton, GreyButton, TabPressed, TabUnpressed, IapCashHeader, IapGoldHeader, ShopPurpleButton, ShopRedButton
}

public sealed record TextStyle(Color TextColor, int FontSize)
{
    /// <summary>None: no shadow.</summary>
    public Color? ShadowColor { get; init; }
    /// <summary>
    /// Counts only when ShadowColor is set, as OutlineSize does with OutlineColor.
    /// </summary>
    public Vector2 ShadowSize { get; init; } = new(0, -2);

    /// <summary>None: no outline.</summary>
    public Color? OutlineColor { get; init; }
    public float OutlineSize { get; init; } = 2;
}

public static class TextStyleAssetCollection
{
    /// <summary>
    /// Static fields are filled in the order they are written. These colours have to stay above the
    /// styles and the styles above the table, or the table would be built from colours and records
    /// that aren't there yet.
    /// </summary>
    static readonly Color Cream = Palette.PaperLight, Indigo = new(59, 84, 136), Navy = new(44, 52, 84), JadeDark = new(30, 102, 86), Shade = new(58, 35, 27, 110);

    /// <summary>
    /// The shop buttons are copies of these with size 20 and keep colour and shadow; the plain
    /// buttons use these very records at 24.
    /// </summary>
    static readonly TextStyle LightOnButton = new(Cream, 24) { ShadowColor = Shade }, DarkOnButton = new(Palette.Ink, 24);

    /// <summary>
    /// Each type but None has an entry. One added to the enum without an entry here gets null from
    /// GetAsset, and TextStyleView then leaves the text unchanged. A key written twice raises no
    /// error: the later entry wins.
    /// </summary>
    static readonly Dictionary<TextStyleType, TextStyle> Styles = new()
    {
        [TextStyleType.ShopGreenButton] = LightOnButton with { FontSize = 20 },
        [TextStyleType.ShopGoldButton] = DarkOnButton with { FontSize = 20 },
        [TextStyleType.ShopGreyButton] = LightOnButton with { FontSize = 20 },
        [TextStyleType.ShopPurpleButton] = LightOnButton with { FontSize = 20 },
        [TextStyleType.ShopRedButton] = LightOnButton with { FontSize = 20 },
        [TextStyleType.GreenButton] = LightOnButton,
        [TextStyleType.RedButton] = LightOnButton,
        [TextStyleType.GoldButton] = DarkOnButton,
        [TextStyleType.GreyButton] = LightOnButton,
        [TextStyleType.Header] = new(Palette.Gilded, 30) { OutlineColor = Palette.Ink },
        [TextStyleType.Currency] = new(Cream, 18) { ShadowColor = Shade },
        [TextStyleType.Blue30] = new(Indigo, 30),
        [TextStyleType.Blue22] = new(Indigo, 22),
        [TextStyleType.Blue18] = new(Indigo, 18),
        [TextStyleType.DarkNavy22] = new(Navy, 22),
        [TextStyleType.Green22] = new(JadeDark, 22),
        [TextStyleType.GreenOutlined22] = new(new Color(214, 252, 226), 22) { OutlineColor = new Color(20, 76, 62) },
        [TextStyleType.RedOutlined22] = new(new Color(255, 218, 204), 22) { OutlineColor = new Color(122, 28, 26) },
        [TextStyleType.TabPressed] = new(Palette.Ink, 18),
        [TextStyleType.TabUnpressed] = new(Palette.Paper, 18),
        [TextStyleType.IapCashHeader] = new(Cream, 26) { OutlineColor = JadeDark },
        [TextStyleType.IapGoldHeader] = new(Palette.Gilded, 26) { OutlineColor = new Color(169, 105, 28) }
    };

    /// <summary>None for <see cref="TextStyleType.None"/>.</summary>
    public static TextStyle? GetAsset(TextStyleType type) => Styles.GetValueOrDefault(type);
}
