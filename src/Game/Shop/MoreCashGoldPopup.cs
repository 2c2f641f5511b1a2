namespace Lanting;

/// <summary>Helps a player who is a little short: a pack that covers it, gold for missing cash, or the way to the shop.</summary>
public sealed class MoreCashGoldPopup : IAPPopup
{
    public static readonly Template Template = Ui.View("MoreCashGoldPopup", Place.Fill(), box => new MoreCashGoldPopup(box));

    const float Width = 620, HeightWithoutButtons = 250, Gap = 12;

    readonly PopupFrame _frame;
    readonly LocalizedText _bodyText;
    readonly Image _missingIcon;
    readonly SceneObject _buttonsContainer, _savings;
    readonly Button _bankButton;
    IAPStore _store = null!;
    Action<bool, Currencies>? _purchaseCallback;

    MoreCashGoldPopup(SceneObject box) : base(box, Place.Center(Width, HeightWithoutButtons))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        SceneObject medal = Ui.Image(View, "Medal", Place.TopLeft(96, 96, 52, 54), "ui/slot gold").Owner;
        _missingIcon = Ui.Image(medal, "Icon", Place.Center(72, 72, 0, 2));
        _bodyText = GameText.Create(View, "Body", Place.TopStrip(96, 54, 170, 50), 21, Palette.Ink, Align.Left);
        _buttonsContainer = Ui.Box(View, "Options", Place.TopStrip(0, 180, 40, 40));
        _buttonsContainer.Add(new Column { Spacing = Gap, ChildAlign = Align.Top });
        _savings = SavingsBox.Line(View, Place.TopStrip(22, 146, 170, 50), align: Align.Left);
        _bankButton = Ui.IconButton(View, "Bank", Place.Bottom(500, 58, 42), "ui/button paper", OnGoToBankClicked);
        GameText.Create(_bankButton.Owner, "Caption", Place.Fill(16, 2, 16, 8), "shop.bank", 20, Palette.Ink).TextField.Fit = TextFit.Shrink;
    }

    public override string AnalyticsScreenName => "more_cash_gold";

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _store = game.GameServer.IAPStore;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        MoreCashGoldPopupRequest shortage = (MoreCashGoldPopupRequest)request;
        _purchaseCallback = shortage.PurchaseCallback;
        Currencies missing = Game.GameState.Balance.MissingCurrencies(shortage.PurchasePrice);
        bool needsGold = missing.ContainsPositive(GameState.GoldCurrency), needsCash = missing.ContainsPositive(GameState.CashCurrency);
        string currency = needsGold ? GameState.GoldCurrency : GameState.CashCurrency;
        _frame.Title = Localization.Format(Localization.Key("not_enough_x"), Localization.Key(needsGold ? "gold" : "cash"));
        _bodyText.LocalizedString = KVOUtilities.WithGoldInPurse(Localization.Key((needsGold, needsCash) switch
        {
            (true, true) => "you_need_more_gold_and_cash", (true, _) => "you_need_more_gold", _ => "you_need_more_cash"
        }), Game.GameState);
        _missingIcon.Sprite = Pictures.Get($"currency/{currency} Large");

        List<BuyMoreCurrency> options = [];
        if (BuyMoreCurrency.FindPack(_store, Game.SaleManager, currency, missing.GetValue(currency)) is { } pack) options.Add(pack);
        if (!needsGold) options.AddRange(BuyMoreCurrency.ExchangesForCash(Game.GameState.Balance, shortage.PurchasePrice.GetValue(GameState.CashCurrency), shortage.MaxGoldPrice));
        Show(options, shortage.ShowBankButton);
        // Nothing that this popup could help with.
        if (!needsGold && !needsCash) After(0, OnCloseClicked);
    }

    public override void Close(bool instant)
    {
        TakeCallback()?.Invoke(false, new Currencies());
        base.Close(instant);
    }

    /// <summary>The shop opens on the currency that is missing, as soon as everything else is closed.</summary>
    public void OnGoToBankClicked()
    {
        Currencies missing = Game.GameState.Balance.MissingCurrencies(GetRequest<MoreCashGoldPopupRequest>().PurchasePrice);
        PopupManager.RequestPopup(ShopPopupRequest.ForMoney(missing.ContainsPositive(GameState.GoldCurrency) ? ShopMenuTabs.Gold : ShopMenuTabs.Cash));
        PopupManager.CloseAllOpenPopups(false);
    }

    void Show(List<BuyMoreCurrency> options, bool showBankButton)
    {
        _buttonsContainer.DestroyChildren();
        foreach (BuyMoreCurrency option in options) _ = new BuyMoreCurrencyButton(_buttonsContainer, option, Choose);
        float height = options.Count * (BuyMoreCurrencyButton.Height + Gap);
        _buttonsContainer.Rect.Size = _buttonsContainer.Rect.Size with { Y = height };
        _savings.Active = SavingsBox.IsThere && options.Exists(option => option.StoreProduct != null);
        _bankButton.Owner.Active = showBankButton;
        View.Rect.Size = new Vector2(Width, HeightWithoutButtons + height + (showBankButton ? 36 : -30));
    }

    void Choose(BuyMoreCurrency option)
    {
        if (!IsOpen) return;
        MoreCashGoldPopupRequest shortage = GetRequest<MoreCashGoldPopupRequest>();
        if (option.StoreProduct is { } pack) PurchaseHandler.InitiatePurchase(pack, () => Settle(shortage, shortage.PurchasePrice, shortage.MaxGoldPrice));
        else Settle(shortage, option.Currency, shortage.MaxGoldPrice);
    }

    /// <summary>
    /// Closes first, because a purse that is still short opens this popup again, with the same caller waiting. Who has closed it
    /// in the meantime has given up the purchase.
    /// </summary>
    void Settle(MoreCashGoldPopupRequest shortage, Currencies payment, int maxGoldPrice)
    {
        if (Request != shortage) return;
        Action<bool, Currencies>? callback = TakeCallback();
        OnCloseClicked();
        Game.GameState.SpendCurrencies(payment, maxGoldPrice, shortage.ShowBankButton, CurrenciesSpentReason.CashExchange, callback);
    }

    /// <summary>Whoever asked for the money hears the outcome, once.</summary>
    Action<bool, Currencies>? TakeCallback()
    {
        Action<bool, Currencies>? callback = _purchaseCallback;
        _purchaseCallback = null;
        return callback;
    }
}
