namespace Lanting.Art;

public enum Hat { None, Straw, Cap, Scholar, Crown, Winged, Phoenix, Dragon, Feather, Flower, Sun, Butterfly, Plumes, Waves, Orchid, DragonLord }

public enum Ornament { None, Ring, Beads, Sceptre, Pearl, Gourd, Bangle }

public enum Pattern { Plain, Hem, Clouds, Flowers, Scales, Feathers, Stars, Coins }

/// <summary>What is worn below the hat: it decides the shape of sleeves and skirts.</summary>
public enum Cut { Robe, Work, Gown, War, Cloak }

/// <summary>One set of clothes: the icons and the dressed figure read the same row.</summary>
public sealed record Outfit(SKColor Main, SKColor Under, SKColor Trim, SKColor Gem, Hat Hat, Ornament Ornament, Pattern Pattern, Cut Cut = Cut.Robe);

public static class Outfits
{
    static Outfit Set(string main, string under, string trim, string gem, Hat hat, Ornament ornament, Pattern pattern, Cut cut) =>
        new(SKColor.Parse(main), SKColor.Parse(under), SKColor.Parse(trim), SKColor.Parse(gem), hat, ornament, pattern, cut);

    /// <summary>Everyday clothes first, then the fifteen sets in the order of the wardrobe.</summary>
    public static readonly Outfit[] All =
    [
        /* 布衣 */ Set("#A9C3C9", "#F4E8D0", "#5F7F8C", "#D8D2C0", Hat.None, Ornament.None, Pattern.Plain, Cut.Robe),
        /* 农夫 */ Set("#C9A668", "#F1E3C2", "#7E5A34", "#DDE4EA", Hat.Straw, Ornament.Ring, Pattern.Plain, Cut.Work),
        /* 小二 */ Set("#6FA6A0", "#F6EBD3", "#2F5E63", "#D98850", Hat.Cap, Ornament.Ring, Pattern.Hem, Cut.Work),
        /* 掌柜 */ Set("#8E5A46", "#EAD6AE", "#E0A63E", "#8A4B2E", Hat.Scholar, Ornament.Beads, Pattern.Hem, Cut.Robe),
        /* 绿菊 */ Set("#86B566", "#F7F0CF", "#47763F", "#A8E0B0", Hat.Crown, Ornament.Sceptre, Pattern.Flowers, Cut.Gown),
        /* 金蜩 */ Set("#E9B64C", "#FFF3D0", "#9A5B1E", "#A45FD0", Hat.Winged, Ornament.Ring, Pattern.Hem, Cut.Robe),
        /* 锦凤 */ Set("#D9523F", "#FFE2B4", "#F0B63E", "#4DBD74", Hat.Phoenix, Ornament.Ring, Pattern.Feathers, Cut.Gown),
        /* 碧龙 */ Set("#2F9C86", "#D9F5E0", "#F0C04C", "#8BF0DA", Hat.Dragon, Ornament.Pearl, Pattern.Scales, Cut.War),
        /* 渊海 */ Set("#3568AE", "#D5EEFA", "#7FD3E6", "#3F86E8", Hat.Waves, Ornament.Ring, Pattern.Clouds, Cut.Cloak),
        /* 飞羽 */ Set("#F2D06A", "#FFFBEA", "#D97C3A", "#F2F4F8", Hat.Plumes, Ornament.Gourd, Pattern.Feathers, Cut.Gown),
        /* 紫鹃 */ Set("#9A6BC2", "#F7E4F5", "#5B3A8C", "#72C6C8", Hat.Flower, Ornament.Bangle, Pattern.Flowers, Cut.Gown),
        /* 蕊蝶 */ Set("#F29AB0", "#FFF3EC", "#C44E77", "#55BE83", Hat.Butterfly, Ornament.Bangle, Pattern.Flowers, Cut.Gown),
        /* 栾金 */ Set("#C8873A", "#FFF0C0", "#7B3420", "#FFC93E", Hat.Sun, Ornament.Ring, Pattern.Clouds, Cut.Cloak),
        /* 迦蓝 */ Set("#4E7FA8", "#F3ECDC", "#E7B451", "#9EE3EA", Hat.Orchid, Ornament.Ring, Pattern.Stars, Cut.Robe),
        /* 紫鹫 */ Set("#5C3F86", "#E7D9F7", "#D8A343", "#5069E0", Hat.Feather, Ornament.Ring, Pattern.Feathers, Cut.War),
        /* 尊龙 */ Set("#B52A2C", "#FFE9B8", "#FFC83D", "#FF6A35", Hat.DragonLord, Ornament.Ring, Pattern.Scales, Cut.War),
    ];
}
