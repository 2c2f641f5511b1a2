/*
 * Pairs each button style with a background picture and a text style. GetAsset chooses the pair,
 * and Style looks the picture up by name. The shop and plain kinds of green, gold and grey share a
 * picture and differ in their letters. For None the result is null, on which ButtonStyleView
 * leaves the button as it is.
 */
namespace Lanting;

public enum ButtonStyleType { None = -1, ShopGreen, ShopGold, ShopGrey, Green, Red, Gold, Grey, ShopPurple }

public sealed record ButtonStyle(Sprite ButtonImage, TextStyleType TextStyleType);

public static class ButtonStyleAssetCollection
{
    /// <summary>None for <see cref="ButtonStyleType.None"/>.</summary>
    public static ButtonStyle? GetAsset(ButtonStyleType type) => type switch
    {
        ButtonStyleType.ShopGreen => Style("ui/button", TextStyleType.ShopGreenButton),
        ButtonStyleType.ShopGold => Style("ui/button gold", TextStyleType.ShopGoldButton),
        ButtonStyleType.ShopGrey => Style("ui/button grey", TextStyleType.ShopGreyButton),
        ButtonStyleType.Green => Style("ui/button", TextStyleType.GreenButton),
        ButtonStyleType.Red => Style("ui/button red", TextStyleType.RedButton),
        ButtonStyleType.Gold => Style("ui/button gold", TextStyleType.GoldButton),
        ButtonStyleType.Grey => Style("ui/button grey", TextStyleType.GreyButton),
        ButtonStyleType.ShopPurple => Style("ui/button purple", TextStyleType.ShopPurpleButton),
        _ => null
    };

    /// <summary>
    /// Makes a new record per call, so pictures are fetched only for styles that are asked for.
    /// </summary>
    static ButtonStyle Style(string picture, TextStyleType text) => new(Pictures.Get(picture), text);
}
