namespace Lanting;

/// <summary>The colours of texts and plain surfaces.</summary>
public static class Palette
{
    public static readonly Color Ink = new(58, 35, 27), InkSoft = new(122, 86, 64);
    public static readonly Color Edge = new(58, 25, 20, 200);
    public static readonly Color PaperLight = new(255, 249, 232), Paper = new(249, 237, 208), PaperDeep = new(205, 168, 113);
    public static readonly Color Lacquer = new(194, 59, 44), Gold = new(242, 185, 63), Gilded = new(255, 233, 163), Jade = new(67, 169, 138);

    /// <summary>A price beyond the purse, on dark ground.</summary>
    public static readonly Color Short = new(255, 128, 108);
}
