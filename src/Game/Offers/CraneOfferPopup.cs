namespace Lanting;

public sealed class CraneOfferPopupRequest(CraneOffer offer) : PopupRequest(typeof(CraneOfferPopup), dismissable: false, hiddenHudRegion: HUDRegionType.All)
{
    public CraneOffer CraneOffer => offer;
}

/// <summary>A crew looks for work: how many, for how much, and until when.</summary>
public sealed class CraneOfferPopup : IAPPopup
{
    public static readonly Template Template = Ui.View("CraneOfferPopup", Place.Fill(), box => new CraneOfferPopup(box));

    const int CranesInARow = 3;

    readonly SceneObject _cranes, _furtherCranes, _pricePlate, _savings;
    readonly LocalizedText _craneCountText, _timerText, _amount;
    readonly PricePlate _moneyPrice;
    readonly Button _buyButton, _backgroundButton;
    readonly Tweener _starTweener;
    CraneOfferManager _craneOfferManager = null!;
    GameState _gameState = null!;
    Routine? _countdown;

    CraneOfferPopup(SceneObject box) : base(box, Place.Center(700, 516))
    {
        new PopupFrame(View, OnCloseClicked).Title = Localization.Key("craneoffer.title");
        Image scene = Ui.Image(View, "Scene", Place.TopStrip(250, 52, 44, 44), "ui/slot gold");
        _backgroundButton = scene.Owner.Add<Button>();
        _backgroundButton.Clicked += OnItemClicked;
        SceneObject air = Ui.Box(scene.Owner, "Air", Place.Fill(6, 6, 6, 6));
        air.Add(new ClipArea());
        Image rays = Pieces.Passive(Ui.Image(air, "Rays", Place.Center(900, 900), "scene/rays"));
        rays.Color = new Color(150, 205, 235, 150);
        _furtherCranes = Row(air, 34, 0.72f);
        _cranes = Row(air, -18, 1);
        _timerText = Pieces.Counter(View, "Timer", Place.TopRight(166, 40, 60, 66), "icon/clock");
        _craneCountText = GameText.Create(View, "Count", Place.TopStrip(44, 308, 44, 44), 32, Palette.Lacquer);
        _craneCountText.TextField.Typeface = Typeface.Title;
        GameText.Create(View, "Words", Place.TopStrip(28, 350, 44, 44), "craneoffer.words", 19, Palette.InkSoft).TextField.Fit = TextFit.Shrink;

        _buyButton = Ui.IconButton(View, "Buy", Place.Bottom(250, 68, 56), "ui/button gold", OnItemClicked);
        _moneyPrice = new PricePlate(_buyButton.Owner, Place.Center(140, 36, 0, 3), "MoneyPrice");
        _savings = SavingsBox.Line(View, Place.BottomStrip(20, 34, 44, 44));
        _amount = Pieces.Price(_buyButton, "currency/Gold Medium", 140);
        _pricePlate = _amount.Owner.Parent!;
        Buttons.AddRange([_buyButton, _backgroundButton]);
        _starTweener = _cranes.Add(new Tweener(
            Scaling.Pop(_cranes.Transform, 0.3f, 0.5f),
            new TransformRotationZTweenerTrack(_cranes.Transform) { To = 5, Delay = 0.4f, Duration = 0.6f, Curve = Curves.Shake }));
    }

    public override string AnalyticsScreenName => "crane_offer";

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        (_craneOfferManager, _gameState) = (game.CraneOfferManager, game.GameState);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        CraneOffer offer = ((CraneOfferPopupRequest)request).CraneOffer;
        if (!_craneOfferManager.HasCraneOffer)
        {
            // It ended while the request waited.
            Log.Warn("There is no crane offer active, so the crane offer popup can't be opened.");
            OnCloseClicked();
            return;
        }
        _craneCountText.LocalizedString = Localization.Format(Localization.PluralKey("cranes", offer.Cranes), Localization.Integer(offer.Cranes));
        Show(_cranes, Math.Min(CranesInARow, offer.Cranes));
        // One alone may be larger.
        _cranes.Child(0).Rect.Size = new Vector2(offer.Cranes == 1 ? 190 : 140);
        Show(_furtherCranes, Math.Clamp(offer.Cranes - CranesInARow, 0, CranesInARow + 1));
        _moneyPrice.Hide();
        _savings.Active = offer is CraneOfferIAP && SavingsBox.IsThere;
        _pricePlate.Active = offer is CraneOfferCurrency;
        if (offer is CraneOfferIAP { Product: { } product }) _moneyPrice.Show(product.PriceTag);
        if (offer is CraneOfferCurrency forCurrency)
        {
            Currency price = forCurrency.Price.GetCurrency(0);
            Pieces.ShowAmount(_amount, price);
            _buyButton.Interactable = _backgroundButton.Interactable = _gameState.CanAfford(price) || GameState.CanShowMoreCashGold(price);
        }
        _starTweener.Restart();
        _countdown = Run(CountDown(offer));
    }

    protected override void Closed()
    {
        StopRoutine(_countdown);
        _starTweener.StopAndReset(false);
        base.Closed();
    }

    static SceneObject Row(SceneObject air, float y, float scale)
    {
        SceneObject row = Ui.Box(air, "Cranes", Place.Center(560, 150, 0, y));
        row.Add(new Row { Spacing = 6, ChildAlign = Align.Center });
        for (int i = 0; i <= CranesInARow; i++) Pieces.Passive(Ui.Image(row, "Crane", Place.Center(140 * scale, 140 * scale), "currency/Crane Special"));
        return row;
    }

    static void Show(SceneObject row, int count)
    {
        row.Active = count > 0;
        for (int i = 0; i < row.ChildCount; i++) row.Child(i).Active = i < count;
    }

    IEnumerator CountDown(CraneOffer offer)
    {
        while (true)
        {
            _timerText.LocalizedString = Localization.TimeSpan(offer.TimeRemaining > TimeSpan.Zero ? offer.TimeRemaining : TimeSpan.Zero, false);
            yield return Wait.RealSeconds(1);
        }
    }

    void OnItemClicked()
    {
        if (Request is not CraneOfferPopupRequest { CraneOffer: var offer }) return;
        if (offer is CraneOfferIAP { Product: { } product }) PurchaseHandler.InitiatePurchase(product);
        if (offer is CraneOfferCurrency forCurrency) _gameState.SpendCurrencies(forCurrency.Price, CurrenciesSpentReason.CraneOffer, (success, spent) =>
        {
            if (!success) return;
            forCurrency.RewardOffer();
            OnCloseClicked();
        });
    }
}
