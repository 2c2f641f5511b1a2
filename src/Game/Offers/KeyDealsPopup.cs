namespace Lanting;

public sealed class KeyDealsPopupRequest() : PopupRequest(typeof(KeyDealsPopup));

/// <summary>The stall where keys buy buildings: what it has now, and how long.</summary>
public sealed class KeyDealsPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("KeyDealsPopup", Place.Fill(), box => new KeyDealsPopup(box));

    readonly LocalizedText _timerText, _goldKeysText, _silverKeysText;
    readonly SceneObject _itemsParent;
    readonly List<KeyDealItem> _items = [];
    GameState _gameState = null!;
    KeyDealsManager _keyDealsManager = null!;
    Routine? _timerRoutine;

    KeyDealsPopup(SceneObject box) : base(box, Place.Center(1080, 560, 0, -14))
    {
        new PopupFrame(View, OnCloseClicked).Title = Localization.Key("keydeals.title");
        _silverKeysText = Pieces.Counter(View, "SilverKeys", Place.TopLeft(118, 40, 62, 52), "currency/SilverKey Medium");
        _goldKeysText = Pieces.Counter(View, "GoldKeys", Place.TopLeft(118, 40, 202, 52), "currency/GoldKey Medium");
        _timerText = Pieces.Counter(View, "Timer", Place.TopRight(170, 40, 44, 52), "icon/clock");
        GameText.Create(View, "NextDeals", Place.TopRight(300, 40, 240, 52), "keydeals.next", 19, Palette.InkSoft, Align.Right);
        _itemsParent = Ui.Box(View, "Deals", Place.Fill(36, 104, 36, 112));
        _itemsParent.Add(new Row { Spacing = 14, ChildAlign = Align.Center });

        Button refresh = Ui.IconButton(View, "Refresh", Place.Bottom(270, 60, 42), "ui/button gold", () => _keyDealsManager.BuyKeyDealsRefresh());
        LocalizedText caption = GameText.Caption(refresh, "keydeals.refresh", 22);
        caption.TextField.Rect.Set(Place.Fill(16, 2, 112, 8));
        SceneObject plate = Pieces.Passive(Ui.Image(refresh.Owner, "Price", Place.Right(82, 28, 20, 3), "ui/price")).Owner;
        Pieces.Passive(Ui.Image(plate, "Icon", Place.Left(30, 30, 5), "currency/Gold Medium"));
        GameText.Create(plate, "Amount", Place.Fill(36, 0, 10, 1), 18, Palette.PaperLight).LocalizedString = Localization.Integer(KeyDealsManager.RefreshGoldPrice);
    }

    public override string AnalyticsScreenName => "key_deals";

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        (_gameState, _keyDealsManager) = (game.GameState, game.KeyDealsManager);
        for (int i = 0; i < _keyDealsManager.Amount; i++)
        {
            KeyDealItem item = KeyDealItem.Template.Create<KeyDealItem>(_itemsParent);
            item.Initialize(_gameState, PopupManager, _keyDealsManager.BuyKeyDeal);
            _items.Add(item);
        }
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        _timerRoutine = Run(ShowTime());
        _gameState.ValueChangedEvent += OnValueChanged;
        _keyDealsManager.OnKeyDealsChangedEvent += ShowDeals;
        ShowKeys();
        ShowDeals(_keyDealsManager.KeyDeals);
        foreach (KeyDealItem item in _items) item.AnimateIn(_items.IndexOf(item));
    }

    protected override void Closed()
    {
        StopRoutine(_timerRoutine);
        base.Closed();
    }

    protected override void LetGo()
    {
        base.LetGo();
        _gameState.ValueChangedEvent -= OnValueChanged;
        _keyDealsManager.OnKeyDealsChangedEvent -= ShowDeals;
    }

    IEnumerator ShowTime()
    {
        while (true)
        {
            TimeSpan left = _keyDealsManager.DealTimeRemaining;
            _timerText.LocalizedString = Localization.FullTimeSpan(left > TimeSpan.Zero ? left : TimeSpan.Zero, false);
            yield return Wait.RealSeconds(1);
        }
    }

    void OnValueChanged(string key, object? old, object? value)
    {
        if (key != GameState.EarnedBalanceKey) return;
        ShowKeys();
        foreach (KeyDealItem item in _items) item.ShowPrice();
    }

    void ShowKeys()
    {
        _goldKeysText.LocalizedString = Localization.Integer(_gameState.Balance.GetValue(GameState.GoldKeyCurrency));
        _silverKeysText.LocalizedString = Localization.Integer(_gameState.Balance.GetValue(GameState.SilverKeyCurrency));
    }

    void ShowDeals(KeyDeal[] deals)
    {
        for (int i = 0; i < _items.Count; i++) _items[i].Show(i < deals.Length ? deals[i] : null);
    }
}
