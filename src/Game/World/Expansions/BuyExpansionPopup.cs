/*
 * Shows what a block of land consists of and what it costs, and buys it for one of two currencies.
 * Open takes the block from the request and fills the picture, the texts and both buttons; a click
 * goes through BuyWith, which closes the popup, asks the game state for the payment and unlocks
 * the block in the answer. Money goes back if the block refuses to unlock, and statistics and the
 * save follow only a purchase that succeeded.
 */
namespace Lanting;

/// <param name="enqueue">False for somebody who holds a building and has no room for it.</param>
public sealed class BuyExpansionPopupRequest(ExpansionBlock block, bool enqueue = true) : PopupRequest(typeof(BuyExpansionPopup), enqueue)
{
    public ExpansionBlock Block { get; } = block;

    /// <summary>
    /// Land that has come into the player's hands since the request was made needs no offer any
    /// more.
    /// </summary>
    public override bool IsValid => !Block.Unlocked;
}

/// <summary>Sells a block of land for cash or gold.</summary>
public sealed class BuyExpansionPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("BuyExpansionPopup", Place.Fill(), box => new BuyExpansionPopup(box));

    readonly Image _ground;
    readonly BuildingImage _sign;
    readonly LocalizedText _size, _offer;
    readonly CostButton _cash, _gold;

    BuyExpansionPopup(SceneObject box) : base(box, Place.Center(640, 424, 0, -12))
    {
        new PopupFrame(View, OnCloseClicked).Title = Localization.Key("land.title");
        SceneObject picture = Ui.Box(View, "Picture", Place.TopLeft(236, 196, 44, 58));
        SceneObject scene = Ui.Box(picture, "Scene", Place.Fill(5, 5, 5, 5));
        scene.Add(new ClipArea());
        _ground = Ui.Image(scene, "Ground", Place.Fill());
        _sign = Ui.Box(scene, "Sign", Place.Fill(20, 16, 20, 14)).Add(new BuildingImage { AllowUpscale = true, IsGrounded = true });
        // The rim lies over the whole picture, but lets the pointer through.
        Ui.Image(picture, "Rim", Place.Fill(), "ui/window").TakesPointer = false;
        SceneObject words = Ui.Box(View, "Words", Place.Fill(308, 68, 48, 160));
        _size = GameText.Create(words, "Size", Place.TopStrip(36), 24, Palette.Lacquer, Align.Left);
        _size.TextField.Fit = TextFit.Shrink;
        _offer = GameText.Create(words, "Offer", Place.Fill(top: 46), 19, Palette.InkSoft, Align.TopLeft);
        SceneObject buttons = Ui.Box(View, "Buttons", Place.BottomStrip(72, 46, 42, 42));
        buttons.Add(new Row { Spacing = 20, ChildAlign = Align.Center });
        _cash = new CostButton(buttons, "BuyWithCash", Place.Center(264, 66), "ui/button gold", "currency/XP Smallest", OnBuyWithCashClicked);
        _gold = new CostButton(buttons, "BuyWithGold", Place.Center(264, 66), "ui/button", "currency/XP Smallest", OnBuyWithGoldClicked);
    }

    public override string AnalyticsScreenName => "buy_expansion";
    public RectTransform BuyWithGoldMaskTransform => _gold.Button.Owner.Rect;

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        ExpansionBlock block = GetRequest<BuyExpansionPopupRequest>().Block;
        // Counts the cells of each kind of ground, the most frequent first. A block with 40 cells
        // of one kind and 9 of another gives two entries, in that order; cells without a surface
        // are left out, as they are when the price is worked out.
        List<(SurfaceType Ground, int Cells)> grounds = [.. block.Cells().Where(cell => cell.Type != SurfaceType.None).CountBy(cell => cell.Type)
            .OrderByDescending(ground => ground.Value).Select(ground => (ground.Key, ground.Value))];
        // What lies round the sign that was tapped.
        SurfaceType ground = block.BuySign?.Element.Type ?? grounds.Select(part => part.Ground).FirstOrDefault(SurfaceType.Grass);
        // The ground decides the picture, the look of the sign and the wording of the offer alike.
        // Without a sign it is the most frequent ground, and grass if the block has no land at
        // all.
        _ground.Sprite = Pictures.Get($"surface/{ground} Background");
        _sign.Initialize(TownPictures.BuySign(ground == SurfaceType.Water), null);
        // One phrase for each kind of ground, with its number of cells, joined by the localized
        // comma.
        _size.LocalizedString = Localization.Join(Localization.Key("comma"),
            [.. grounds.Select(part => Localization.Format(Localization.Key("land.size"), Localization.Integer(part.Cells), part.Ground.ToLocalizedString()))]);
        _offer.LocalizedString = Localization.Key(ground == SurfaceType.Water ? "land.offer.water" : "land.offer");
        // The first look at the price also saves it in the block, so the buttons and the later
        // payment use the same amount.
        _cash.Show("land.cash", PriceIn(block, GameState.CashCurrency), Game.GameState, Currency.Invalid);
        _gold.Show("land.gold", PriceIn(block, GameState.GoldCurrency), Game.GameState, Currency.Invalid);
    }

    public void OnBuyWithCashClicked() => BuyWith(GameState.CashCurrency);
    public void OnBuyWithGoldClicked() => BuyWith(GameState.GoldCurrency);

    /// <summary>The answer may come after another window has sold the missing money: it keeps the block, not this popup.</summary>
    void BuyWith(string currency)
    {
        // A click that comes when the popup is no longer open buys nothing.
        if (!IsOpen) return;
        // Block and statistics are fetched before closing, since the callback below needs them
        // when the popup may have gone or serve another request.
        ExpansionBlock block = GetRequest<BuyExpansionPopupRequest>().Block;
        GameStats stats = Game.GameStats;
        OnCloseClicked();
        Game.GameState.SpendCurrencies(PriceIn(block, currency), CurrenciesSpentReason.Expansion, (isPaid, spent) =>
        {
            if (!isPaid) return;
            // The block may have been unlocked, or have stopped being available, while the payment
            // was under way. Then exactly what was spent goes back and nothing is counted.
            if (!block.Unlock(spent))
            {
                Game.GameState.GiveBack(spent);
                return;
            }
            Deeds.Count(Deed.Expansion);
            stats.AddNumberOfExpansionsPurchased(1);
            // What was really spent decides the statistic, not the button. Gold is looked at
            // first, so a payment holding both counts as gold, and one with neither only in the
            // total.
            if (spent.GetValue(GameState.GoldCurrency) > 0) stats.AddNumberOfExpansionsPurchasedWithGold(1);
            else if (spent.GetValue(GameState.CashCurrency) > 0) stats.AddNumberOfExpansionsPurchasedWithCash(1);
            // Payment, ownership and statistics are all changed by now, so they are saved
            // together.
            StorageController.Save();
        });
    }

    /// <summary>
    /// Picks one side of the block's price: the two amounts are alternatives, never a sum to pay.
    /// </summary>
    static Currency PriceIn(ExpansionBlock block, string currency) => new(currency, block.Price.GetValue(currency));
}
