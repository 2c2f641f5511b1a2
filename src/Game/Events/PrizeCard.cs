namespace Lanting;

/// <summary>One prize of an event: what it asks for, what it brings, and its button.</summary>
public sealed class PrizeCard : Component
{
    const float Line = 40, Cell = 46;

    readonly Button _take, _buy;
    readonly SceneObject _later, _claimed, _glow;
    readonly CanvasGroup _ink;

    /// <param name="picture">Above the contents, where there is room; none for a low card.</param>
    public PrizeCard(SceneObject box, GiftPackProperties prize, ILocalizedString title, string? picture, Action<GiftPackProperties> take, Action<GiftPackProperties> buy)
    {
        Prize = prize;
        box.Add(new Image { Sprite = Pictures.Get("ui/card"), TakesPointer = false });
        _glow = Pieces.Passive(Ui.Image(box, "Ready", Place.Fill(-4, -4, -4, -4), "ui/card gold")).Owner;
        SceneObject page = Ui.Box(box, "Page", Place.Fill());
        _ink = page.Add<CanvasGroup>();
        GameText.Title(page, "Title", Place.TopStrip(32, 12, 14, 14), 21, Palette.Lacquer).LocalizedString = title;
        float top = 52;
        if (picture != null)
        {
            Pieces.Passive(Ui.Image(page, "Glow", Place.Top(240, 240, 36), "ui/glow"));
            float size = MathF.Min(182, box.Rect.Size.X - 18);
            Pieces.Passive(Ui.Image(page, "Picture", Place.Top(size, size, 155 - size / 2), picture));
            top = 276;
        }
        ShowContents(page, prize, top);

        Place button = Place.BottomStrip(44, 9, 14, 14);
        _take = Ui.IconButton(box, "Claim", button, "ui/button gold", () => take(prize));
        GameText.Caption(_take, "quest.claim", 19);
        _buy = Ui.IconButton(box, "Buy", button, "ui/button", () => buy(prize));
        if (prize.Days > 0) new PricePlate(_buy.Owner, Place.Center(122, 32, 0, 3)).Show(prize.Price);
        _later = GameText.Create(box, "Later", button, "dailygift.later", 17, Palette.InkSoft).Owner;
        _claimed = Pieces.Passive(Ui.Image(box, "Claimed", Place.Bottom(54, 54, 11), "ui/seal done")).Owner;
        _claimed.Transform.LocalAngles = new Vector3(0, 0, 10);
    }

    public GiftPackProperties Prize { get; }

    public void Show(PrizeState state)
    {
        (_take.Owner.Active, _buy.Owner.Active) = (state == PrizeState.Open, state == PrizeState.Buyable);
        (_later.Active, _claimed.Active, _glow.Active) = (state == PrizeState.Locked, state == PrizeState.Claimed, state == PrizeState.Open);
        _ink.Alpha = state == PrizeState.Claimed ? 0.5f : 1;
    }

    /// <summary>Cash has a line for itself, everything else stands below it in a row.</summary>
    static void ShowContents(SceneObject page, GiftPackProperties prize, float top)
    {
        var things = prize.Show(CurrencySpriteSize.Medium).ToList();
        SceneObject first = Pieces.Passive(Ui.Image(page, "Content", Place.TopStrip(Line, top, 12, 12), "ui/band")).Owner;
        Icon(first, Place.Left(34, 34, 8), things[0].Picture);
        Amount(first, Place.Fill(40, 0, 8, 0), 20, things[0].Amount);
        for (int i = 1; i < things.Count; i++)
        {
            SceneObject thing = Ui.Box(page, "Content", Place.Top(Cell, 58, top + Line + 8, (i - things.Count / 2f) * Cell));
            Icon(thing, Place.Top(36, 36), things[i].Picture);
            Amount(thing, Place.BottomStrip(20), 16, things[i].Amount);
        }
    }

    static void Icon(SceneObject box, in Place place, string picture) => Pieces.Passive(Ui.Image(box, "Icon", place, picture)).KeepAspect = true;

    static void Amount(SceneObject box, in Place place, int size, int amount)
    {
        LocalizedText words = GameText.Create(box, "Amount", place, size, Palette.Ink);
        (words.TextField.Fit, words.LocalizedString) = (TextFit.Shrink, Localization.Integer(amount));
    }
}
