namespace Lanting;

/// <summary>One prize of an event: what it asks for, what it brings, and its button.</summary>
public sealed class PrizeCard : Component
{
    readonly Button _take, _buy;
    readonly SceneObject _locked, _claimed, _glow;

    /// <param name="picture">Above the contents, where there is room; none for a low card.</param>
    public PrizeCard(SceneObject box, GiftPackProperties prize, ILocalizedString title, string? picture, Action<GiftPackProperties> take, Action<GiftPackProperties> buy)
    {
        Prize = prize;
        box.Add(new Image { Sprite = Pictures.Get("ui/card"), TakesPointer = false });
        _glow = Pieces.Passive(Ui.Image(box, "Ready", Place.Fill(-4, -4, -4, -4), "ui/card gold")).Owner;
        SceneObject head = Pieces.Passive(Ui.Image(box, "Head", Place.TopStrip(30, 9, 12, 12), "ui/price")).Owner;
        LocalizedText words = GameText.Create(head, "Title", Place.Fill(8, 0, 8, 1), 17, Palette.Gilded);
        (words.TextField.Typeface, words.TextField.Fit, words.LocalizedString) = (Typeface.Title, TextFit.Shrink, title);
        float top = 44;
        if (picture != null)
        {
            Pieces.Passive(Ui.Image(box, "Glow", Place.Top(240, 240, 42), "ui/glow"));
            Pieces.Passive(Ui.Image(box, "Picture", Place.Top(182, 182, 68), picture));
            top = 280;
        }
        ShowContents(box, prize, top);

        Place button = Place.BottomStrip(44, 9, 14, 14);
        _take = Ui.IconButton(box, "Claim", button, "ui/button gold", () => take(prize));
        GameText.Caption(_take, "quest.claim", 19);
        _buy = Ui.IconButton(box, "Buy", button, "ui/button", () => buy(prize));
        if (prize.Days > 0) new PricePlate(_buy.Owner, Place.Center(122, 32, 0, 3)).Show(prize.Price);
        _locked = Pieces.Passive(Ui.Image(box, "Locked", button, "ui/button disabled")).Owner;
        Pieces.Passive(Ui.Image(_locked, "Lock", Place.Center(26, 26, 0, 3), "icon/lock"));
        _claimed = Ui.Box(box, "Claimed", button);
        Pieces.Passive(Ui.Image(_claimed, "Tick", Place.Left(28, 28, 12), "icon/tick"));
        GameText.Create(_claimed, "Words", Place.Fill(42, 0, 6, 0), "mail.received", 18, Palette.Jade).TextField.Fit = TextFit.Shrink;
    }

    public GiftPackProperties Prize { get; }

    public void Show(PrizeState state)
    {
        (_take.Owner.Active, _buy.Owner.Active) = (state == PrizeState.Open, state == PrizeState.Buyable);
        (_locked.Active, _claimed.Active, _glow.Active) = (state == PrizeState.Locked, state == PrizeState.Claimed, state == PrizeState.Open);
    }

    /// <summary>Cash has a line for itself, everything else shares one by two.</summary>
    static void ShowContents(SceneObject box, GiftPackProperties prize, float top)
    {
        const float Line = 33;
        SceneObject list = Ui.Box(box, "Contents", Place.TopStrip(3 * Line, top, 12, 12));
        var things = prize.Show(CurrencySpriteSize.Medium).ToList();
        for (int i = 0; i < things.Count; i++)
        {
            bool isWide = i == 0 || i == things.Count - 1 && i % 2 == 1;
            float width = isWide ? 1 : 0.5f, left = isWide || i % 2 == 1 ? 0 : 0.5f;
            SceneObject plate = Ui.Box(list, "Content", new Place(new Vector2(left, 1), new Vector2(left + width, 1), new Vector2(0.5f, 1), new Vector2(0, -(i + 1) / 2 * Line), new Vector2(-4, Line - 3)));
            Pieces.Passive(Ui.Image(plate, "Plate", Place.Fill(), "ui/pill"));
            Pieces.Passive(Ui.Image(plate, "Icon", Place.Left(27, 27, 3, 1), things[i].Picture)).KeepAspect = true;
            LocalizedText amount = GameText.Create(plate, "Amount", Place.Fill(30, 0, 7, 3), 15, Palette.PaperLight);
            (amount.TextField.Fit, amount.LocalizedString) = (TextFit.Shrink, Localization.Integer(things[i].Amount));
        }
    }
}
