using System.Globalization;

namespace Lanting;

/// <summary>A gift pack or a card, with everything that is in it.</summary>
public sealed class LiBaoBuilding : ShopItem
{
    public static readonly Template Template = Ui.View("LiBaoBuilding", Place.TopLeft(266, ShopPopup.ListHeight), box => new LiBaoBuilding(box));

    const int Columns = 2;
    const float CellWidth = 114, CellHeight = 36, Gap = 6;

    static readonly string[] CardTexts = ["card.week.text", "card.month.text", "card.year.text"];

    readonly Image _content, _title;
    readonly LocalizedText _name, _descText, _dueTime, _listPrice;
    readonly SceneObject _contents;
    readonly PricePlate _price;
    GiftPackManager? _cards;
    int _card;

    LiBaoBuilding(SceneObject box)
    {
        box.Add(new Image { Sprite = Pictures.Get("ui/card gold") });
        box.Add<Button>().Clicked += OnItemClicked;
        SceneObject scene = Ui.Image(box, "Scene", Place.TopStrip(162, 12, 13, 13), "shop/niche").Owner;
        Pieces.Passive(Ui.Image(scene, "Warmth", Place.Fill(6, 6, 6, 6), "ui/glow"));
        _content = Pieces.Passive(Ui.Image(scene, "Content", Place.Center(126, 126, 0, -14)));
        _title = Pieces.Passive(Ui.Image(box, "Title", Place.Top(220, 46, 10)));
        _name = GameText.Title(_title.Owner, "Name", Place.Fill(44, 0, 44, 12), 18, Palette.PaperLight);
        _descText = GameText.Create(box, "Description", Place.TopStrip(40, 178, 18, 18), 13.5f, Palette.Ink);
        _contents = Ui.Box(box, "Contents", Place.Top(Columns * CellWidth + Gap, 2 * CellHeight + Gap, 222));
        _dueTime = GameText.Create(box, "DueTime", Place.TopStrip(20, 304, 14, 14), 13.5f, Palette.Jade);
        _listPrice = GameText.Create(box, "ListPrice", Place.TopStrip(20, 324, 14, 14), 13.5f, Palette.InkSoft);
        _price = MoneyTag(Ui.IconButton(box, "Buy", Place.Bottom(180, 58, 14), "ui/button gold", OnItemClicked));
    }

    /// <param name="index">The place among the packs: the picture grows with it.</param>
    public void ShowLiBao(int index, GiftPackProperties pack, Action<string> onClick)
    {
        Show("libao", index, pack, onClick);
        _descText.LocalizedString = Localization.Key("pack.contents");
    }

    /// <param name="card">For a week, a month or a year.</param>
    public void ShowYueKa(int card, GiftPackManager cards, Action<string> onClick)
    {
        Show("yueka", card, cards.Cards[card], onClick);
        _descText.LocalizedString = Localization.Key(CardTexts[card]);
        (_cards, _card) = (cards, card);
        cards.CardBoughtEvent += ShowDueTime;
    }

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        ShowDueTime();
    }

    protected override void OnDestroy()
    {
        if (_cards != null) _cards.CardBoughtEvent -= ShowDueTime;
    }

    void ShowDueTime()
    {
        string? dueTime = _cards?.DueTime(_card);
        _dueTime.Owner.Active = dueTime != null;
        if (DateTime.TryParse(dueTime, CultureInfo.InvariantCulture, out DateTime end)) // some servers add the time of day
            _dueTime.LocalizedString = Localization.Format(Localization.Key("card.until"), Localization.Time(end, "server.date"));
    }

    void Show(string picture, int index, GiftPackProperties goods, Action<string> onClick)
    {
        string product = goods.BaseKey;
        Initialize(() => onClick(product));
        _price.Show(goods.Price);
        _content.Sprite = Pictures.Get($"pack/{picture}{index + 1}");
        _title.Sprite = Pictures.Get($"pack/{picture}wenzi{index + 1}");
        _name.LocalizedString = Localization.Key($"goods.{product}.name");
        _listPrice.Owner.Active = SavingsBox.IsThere;
        _listPrice.LocalizedString = Localization.Format(Localization.Key("price.before"), MoneyPrice.InWords(goods.ListPrice));
        _contents.DestroyChildren();
        int cell = 0;
        foreach (var (thing, amount, _) in goods.Show(CurrencySpriteSize.Medium)) Add(cell++, thing, amount);
    }

    void Add(int cell, string picture, decimal amount)
    {
        Place place = Place.TopLeft(CellWidth, CellHeight, cell % Columns * (CellWidth + Gap), cell / Columns * (CellHeight + Gap));
        SceneObject plate = Pieces.Passive(Ui.Image(_contents, "Content", place, "ui/pill")).Owner;
        Image icon = Pieces.Passive(Ui.Image(plate, "Icon", Place.Left(32, 32, 4, 1), picture));
        icon.KeepAspect = true;
        LocalizedText text = GameText.Create(plate, "Amount", Place.Fill(36, 0, 8, 3), 16, Palette.PaperLight);
        text.TextField.Fit = TextFit.Shrink;
        text.LocalizedString = Localization.Integer(amount);
    }
}
