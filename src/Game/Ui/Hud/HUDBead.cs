namespace Lanting;

/// <summary>The bead of a button: how much waits behind it, red while there is news among it, pale once the player has looked.</summary>
public sealed class HUDBead : Component
{
    /// <summary>More digits don't fit.</summary>
    const int MostShown = 99;

    static readonly Place Dot = Place.TopRight(24, 24, 0, -2), Wide = Place.TopRight(30, 25, -2, -2);

    readonly Text _number;
    readonly Place _dot;
    (bool Waits, bool IsNews, decimal Number) _shown;

    HUDBead(Text number, Place dot) => (_number, _dot) = (number, dot);

    public bool IsNews => _shown.IsNews;

    /// <param name="dot">Where it hangs without a number, if the button isn't as large as usual.</param>
    public static HUDBead Create(SceneObject disc, Place? dot = null)
    {
        Text number = Pieces.Badge(disc, "New", Wide).TextField;
        HUDBead bead = number.Owner.Parent!.Add(new HUDBead(number, dot ?? Dot));
        bead.Owner.Active = false;
        return bead;
    }

    /// <summary>Whatever a button has on its rim; none while nothing waits.</summary>
    public static HUDBead? Of(SceneObject disc) => disc.Find("New") is { Active: true } bead ? bead.Get<HUDBead>() : null;

    /// <param name="number">0 for a bead without one.</param>
    public void Show(bool waits, bool isNews, decimal number = 0)
    {
        if ((waits, isNews, number) == _shown) return; // drawers ask each frame
        _shown = (waits, isNews, number);
        Owner.Active = waits;
        bool counts = number > 0;
        Owner.Rect.Set(counts ? Wide : _dot);
        Owner.Need<Image>().Sprite = Pictures.Get((counts ? "ui/badge wide" : "ui/badge") + (isNews ? "" : " pale"));
        _number.Color = isNews ? Color.White : Palette.Ink;
        if (counts) _number.ShowNumber(Math.Min(number, MostShown));
        else _number.Value = "";
    }
}
