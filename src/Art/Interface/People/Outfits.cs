namespace Lanting.Art;

public enum Hat { None, Straw, Cap, Scholar, Crown, Winged, Phoenix, Dragon, Feather, Flower, Sun }

public enum Ornament { None, Ring, Beads, Sceptre, Pearl, Gourd, Bangle }

public enum Pattern { Plain, Hem, Clouds, Flowers, Scales, Feathers, Stars }

/// <summary>One set of clothes: the icons and the dressed figure read the same row.</summary>
public sealed record Outfit(string Name, SKColor Main, SKColor Under, SKColor Trim, SKColor Gem, Hat Hat, Ornament Ornament, Pattern Pattern);

public static class Outfits
{
    static Outfit Set(string name, string main, string under, string trim, string gem, Hat hat, Ornament ornament, Pattern pattern) =>
        new(name, SKColor.Parse(main), SKColor.Parse(under), SKColor.Parse(trim), SKColor.Parse(gem), hat, ornament, pattern);

    /// <summary>Everyday clothes first, then the fifteen sets in the order of the wardrobe.</summary>
    public static readonly Outfit[] All =
    [
        Set("布衣", "#A9C3C9", "#F4E8D0", "#5F7F8C", "#D8D2C0", Hat.None, Ornament.None, Pattern.Plain),
        Set("农夫", "#C9A668", "#F1E3C2", "#7E5A34", "#DDE4EA", Hat.Straw, Ornament.Ring, Pattern.Plain),
        Set("小二", "#6FA6A0", "#F6EBD3", "#2F5E63", "#D98850", Hat.Cap, Ornament.Ring, Pattern.Hem),
        Set("掌柜", "#8E5A46", "#EAD6AE", "#E0A63E", "#8A4B2E", Hat.Scholar, Ornament.Beads, Pattern.Hem),
        Set("绿菊", "#86B566", "#F7F0CF", "#47763F", "#A8E0B0", Hat.Crown, Ornament.Sceptre, Pattern.Flowers),
        Set("金蜩", "#E9B64C", "#FFF3D0", "#9A5B1E", "#A45FD0", Hat.Winged, Ornament.Ring, Pattern.Hem),
        Set("锦凤", "#D9523F", "#FFE2B4", "#F0B63E", "#4DBD74", Hat.Phoenix, Ornament.Ring, Pattern.Feathers),
        Set("碧龙", "#2F9C86", "#D9F5E0", "#F0C04C", "#8BF0DA", Hat.Dragon, Ornament.Pearl, Pattern.Scales),
        Set("渊海", "#3568AE", "#D5EEFA", "#7FD3E6", "#3F86E8", Hat.Crown, Ornament.Ring, Pattern.Clouds),
        Set("飞羽", "#F2D06A", "#FFFBEA", "#D97C3A", "#F2F4F8", Hat.Feather, Ornament.Gourd, Pattern.Feathers),
        Set("紫鹃", "#9A6BC2", "#F7E4F5", "#5B3A8C", "#72C6C8", Hat.Flower, Ornament.Bangle, Pattern.Flowers),
        Set("蕊蝶", "#F29AB0", "#FFF3EC", "#C44E77", "#55BE83", Hat.Winged, Ornament.Bangle, Pattern.Flowers),
        Set("栾金", "#C8873A", "#FFF0C0", "#7B3420", "#FFC93E", Hat.Sun, Ornament.Ring, Pattern.Clouds),
        Set("迦蓝", "#4E7FA8", "#F3ECDC", "#E7B451", "#9EE3EA", Hat.Scholar, Ornament.Ring, Pattern.Stars),
        Set("紫鹫", "#5C3F86", "#E7D9F7", "#D8A343", "#5069E0", Hat.Feather, Ornament.Ring, Pattern.Feathers),
        Set("尊龙", "#B52A2C", "#FFE9B8", "#FFC83D", "#FF6A35", Hat.Dragon, Ornament.Ring, Pattern.Scales),
    ];
}
