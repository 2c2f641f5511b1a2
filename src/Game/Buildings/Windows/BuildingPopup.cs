namespace Lanting;

/// <summary>A placed building: what it is, what it gives, and what can be done with it.</summary>
public sealed class BuildingPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("BuildingPopup", Place.Fill(), box => new BuildingPopup(box));

    const float BonusHeight = 20, TroubleHeight = 28;

    readonly PopupFrame _frame;
    readonly BuildingPicture _picture;
    readonly LocalizedText _level, _nextLevel, _exchangeCaption, _trouble;
    readonly LocalizedText[] _bonuses;
    readonly BuildingPopupStats _stats;
    readonly BuildingTale _tale;
    readonly Button _moveButton, _warehouseButton, _demolishButton, _exchangeButton;
    readonly CostButton _upgradeButton, _instantButton;
    readonly ExchangeOffers _exchangeOffers;
    readonly ExchangeProgress _exchangeProgress;
    KVOCommercialBuilding? _shop;
    bool _isBusy;

    BuildingPopup(SceneObject box) : base(box, Place.Center(1000, 580, 0, -18))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        _picture = Ui.Box(View, "Picture", Place.TopLeft(392, 376, 40, 52)).With(part => new BuildingPicture(part, Place.Fill(24, 36, 24, 54)));

        SceneObject head = Ui.Box(View, "Head", Place.TopStrip(34, 52, 452, 40));
        _level = GameText.Create(head, "Level", Place.Left(160, 34), 25, Palette.Lacquer, Align.Left);
        _nextLevel = GameText.Create(head, "NextLevel", Place.Right(330, 34, 12), 19, Palette.Jade, Align.Right);
        SceneObject words = Ui.Box(View, "Words", Place.Fill(452, 94, 40, 146));
        _tale = Ui.Box(words, "Tale", Place.Fill()).With(part => new BuildingTale(part, TellOfTrade));
        _stats = Ui.Box(words, "Information", Place.Fill()).With(part => new BuildingPopupStats(part));
        _exchangeOffers = Ui.Box(words, "Offers", Place.Fill()).With(part => new ExchangeOffers(part));
        _exchangeProgress = Ui.Box(words, "Exchanging", Place.Fill()).With(part => new ExchangeProgress(part, OnSpeedupCurrencyConversionClicked));
        _bonuses = [.. new[] { "Cultivation", "Fetters", "Equipment" }.Select(name => GameText.Create(words, name, Place.TopStrip(BonusHeight), 16, Palette.Jade, Align.Left))];
        foreach (LocalizedText bonus in _bonuses) bonus.TextField.Fit = TextFit.Shrink;

        _trouble = GameText.Create(words, "Trouble", Place.TopStrip(TroubleHeight), "building.place_lonely", 18, Palette.Lacquer, Align.Left);
        _trouble.TextField.Fit = TextFit.Shrink;

        SceneObject functions = Ui.Box(View, "Functions", Place.BottomLeft(400, 92, 40, 34));
        _moveButton = Function(functions, 0, "Move", "menu/move", "building.action.move", OnMoveButtonClicked);
        _warehouseButton = Function(functions, 1, "Recycle", "menu/store", "building.action.store", OnWarehouseButtonClicked);
        _warehouseButton.Refused += () => ThirdManager.ShowMessage(_shop?.CurrencyConversionProcess == null ? "warehouse.no_slot" : "building.exchange.first");
        _demolishButton = Function(functions, 2, "Demolish", "menu/demolish", "demolish", OnDemolishButtonClicked);
        _demolishButton.Refused += () => ThirdManager.ShowMessage("building.exchange.first");
        _exchangeButton = Function(functions, 3, "Exchange", "menu/keys", "building.exchange", ShowOrHideExchangeContent);
        _exchangeCaption = _exchangeButton.Owner.GetInChildren<LocalizedText>()!;

        _upgradeButton = new CostButton(View, "Upgrade", Place.BottomRight(246, 66, 298, 42), "ui/button gold", "currency/SilverKey Smallest", () => Upgrade(false));
        _instantButton = new CostButton(View, "Instant", Place.BottomRight(246, 66, 42, 42), "ui/button", "currency/GoldKey Smallest", () => Upgrade(true));
    }

    public override string AnalyticsScreenName => "BuildingPopup";
    public KVOBuilding? Building { get; private set; }
    public BuildingPopupContent Content { get; private set; }
    public bool ShowsOffers => _exchangeOffers.Owner.Active;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _stats.Initialize(Game.Timing);
        _exchangeOffers.Initialize(Game.GameState);
        _exchangeProgress.Initialize(Game.Timing);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        BuildingPopupRequest open = GetRequest<BuildingPopupRequest>();
        (Building, Content, _shop, _isBusy) = (open.Building, open.Content, open.Building as KVOCommercialBuilding, false);
        if (_shop != null) _shop.CurrencyConversionStateChangedEvent += OnCurrencyConversionStateChanged;

        BuildingProperties kind = Building.BuildingProperties;
        _frame.Title = kind.LocalizedName;
        _picture.Show(kind, Building.CurrentLevel);
        _upgradeButton.Button.Interactable = _instantButton.Button.Interactable = !Game.WorldMap.IsVisible;
        _exchangeButton.Owner.Active = _shop != null && Game.CurrencyConversionManager.FeatureEnabled;
        UpdateContent();
        if (kind.Voice is { } voice) AudioManager.PlayVoice(voice);
    }

    protected override void Closed()
    {
        if (_shop != null) _shop.CurrencyConversionStateChangedEvent -= OnCurrencyConversionStateChanged;
        (_shop, Building) = (null, null);
        _stats.Hide();
        _exchangeProgress.Hide();
        _exchangeOffers.Hide();
        base.Closed();
        if (!_isBusy) DoorTalk.AfterLook();
    }

    void UpdateContent()
    {
        KVOBuilding building = Building!;
        BuildingProperties kind = building.BuildingProperties;
        bool isExchanging = _shop?.CurrencyConversionProcess != null, isAtTop = building.CurrentLevel >= kind.MaximumLevel;
        bool activates = Content == BuildingPopupContent.Activate;
        bool hasLevels = kind.MaximumLevel > 0;
        _level.LocalizedString = building.DisplayLevel > 0 ? Localization.Format(Localization.Key("level_x"), Localization.Integer(building.DisplayLevel)) : BuildingPopup1.CategoryOf(kind);
        _nextLevel.LocalizedString = activates ? Localization.Key("building_activate") : isExchanging ? Localization.Key("exchanging")
            : !hasLevels ? Localization.EmptyLocalizedString : isAtTop ? Localization.Key("max_level_reached")
            : Localization.Format(Localization.Key("upgrade_to_level_x"), Localization.Integer(building.DisplayLevel + 1));
        _moveButton.Interactable = kind.Movable;
        _warehouseButton.Interactable = building.CanMoveToWarehouse && Game.BuildingWarehouseManager.VacantUnlockedSlots > 0;
        _demolishButton.Interactable = building.CanDemolish;
        _exchangeButton.Interactable = !isExchanging;
        _exchangeCaption.LocalizedString = Localization.Key("building.exchange");

        _exchangeOffers.Hide();
        if (isExchanging)
        {
            _stats.Hide();
            _exchangeProgress.Show(_shop!);
        }
        else
        {
            _exchangeProgress.Hide();
            _stats.Show(kind, building);
        }
        ShowBonuses(isExchanging ? ExchangeProgress.Height : _stats.Height);
        if (isExchanging || isAtTop)
        {
            _upgradeButton.Hide();
            _instantButton.Hide();
            return;
        }
        _upgradeButton.Show(activates ? "building.action.activate" : "building.action.upgrade", building.UpgradeCost, Game.GameState, activates ? Currency.Invalid : building.UpgradeCashReward, building.UpgradeDuration);
        if (building.UpgradeInstantCost is { IsValid: true, Value: > 0 } instant) _instantButton.Show("building.action.instant", instant, Game.GameState, activates ? Currency.Invalid : building.UpgradeGoldReward);
        else _instantButton.Hide();
    }

    void Upgrade(bool instant)
    {
        if (_isBusy) return;
        KVOBuilding building = Building!;
        if (building.CanUpgrade)
        {
            _isBusy = true;
            OnCloseClicked();
            if (instant) building.UpgradeImmediately();
            else building.StartUpgrade();
        }
        else if (building.ReasonWhyCantUpgrade() is { } reason)
        {
            Game.PopupManager.RequestPopup(new GenericPopupRequest("building_cant_upgrade", false).SetTexts(building.BuildingProperties.LocalizedName, reason).SetGreenOkButton());
        }
    }

    void OnMoveButtonClicked() => CloseAnd(building => Game.PopupManager.RequestPopup(new BuildConfirmMovePopupRequest(building, true, null)));

    void OnWarehouseButtonClicked() => CloseAnd(building =>
    {
        (BuildingProperties kind, int level, bool wasBuiltWithCash) = (building.BuildingProperties, building.CurrentLevel, building.WasBuiltWithCash);
        if (!building.DemolishImmediately(true)) return;
        Deeds.Count(Deed.Stored);
        Game.BuildingWarehouseManager.SaveBuilding(kind, level, wasBuiltWithCash, false, WarehouseSource.OnePointFive);
    });

    void OnDemolishButtonClicked()
    {
        if (_isBusy) return;
        KVOBuilding building = Building!;
        Game.PopupManager.RequestPopup(new GenericPopupRequest("building_demolish_confirm", false) { WantsClick = true }
            .SetTexts(building.BuildingProperties.LocalizedName, Localization.Key("destroy_building_confirm"), Localization.Key("demolish"))
            .SetGreenOkButton(() => CloseAnd(target => target.StartDemolishing()))
            .SetRedCancelButton()
            .SetIcon(building.BuildingProperties, UISpriteAssetCollection.GetAsset(UISpriteType.DemolishIcon)));
    }

    public void ShowOrHideExchangeContent()
    {
        if (_shop is not { CurrencyConversionProcess: null }) return;
        if (ShowsOffers)
        {
            UpdateContent();
            return;
        }
        _stats.Hide();
        _exchangeCaption.LocalizedString = Localization.Key("building.exchange.hide");
        _exchangeOffers.Show(_shop, Game.CurrencyConversionManager.ConversionProperties);
        (_level.LocalizedString, _nextLevel.LocalizedString) = (Localization.Key("building.exchange"), Localization.Key("building.exchange.note"));
        ShowBonuses(_exchangeOffers.Height);
    }

    /// <summary>Watching costs nothing here: the exchange is done at once.</summary>
    void OnSpeedupCurrencyConversionClicked() => _shop?.CurrencyConversionProcess?.FreeSpeedup();

    void OnCurrencyConversionStateChanged(bool active)
    {
        if (active)
        {
            UpdateContent();
            return;
        }
        _isBusy = true;
        CloseByItself();
    }

    void TellOfTrade()
    {
        bool isTold = _tale.IsTelling;
        UpdateContent(); // the head of an exchange goes with its offers
        if (isTold) return;
        _stats.Hide();
        _exchangeProgress.Hide();
        foreach (LocalizedText line in (LocalizedText[])[_trouble, .. _bonuses]) line.Owner.Active = false;
        _tale.TellTrade();
    }

    /// <summary>One action a popup: a second tap while it closes finds nothing.</summary>
    void CloseAnd(Action<KVOBuilding> act)
    {
        if (_isBusy || Building is not { } building || !building.Exists()) return;
        _isBusy = true;
        OnCloseClicked();
        act(building);
    }

    /// <summary>Why nobody comes, what practice, fetters and clothes do, line by line, and below them what people say of it.</summary>
    /// <param name="top">Where the numbers end.</param>
    void ShowBonuses(float top)
    {
        _trouble.Owner.Active = Building!.State == BuildingState.Normal && !Building.CheckForRoad();
        if (_trouble.Owner.Active)
        {
            _trouble.Rect.Set(Place.TopStrip(TroubleHeight, top));
            top += TroubleHeight;
        }
        CultivationRank rank = CultivationRank.Current;
        WornEquipment worn = WornEquipment.Current;
        Show(0, rank.Number > 1, Localization.Format(Localization.Key(worn.IsComplete ? "cultivation.bonus" : "cultivation.bonus_undressed"), Localization.Integer(rank.BuildSpeed), Localization.Integer(rank.Income)));
        Show(1, Building!.JiBanJieShao.Length > 0, Localization.Key(Building.JiBanJieShao));
        Show(2, worn.IsAny, worn.IsComplete ? Const.ZhuangBei() : Localization.Concat(Const.ZhuangBei(), Localization.Key("outfit.incomplete")));
        _tale.Show(Building.BuildingProperties, top);

        void Show(int line, bool shown, ILocalizedString text)
        {
            _bonuses[line].Owner.Active = shown;
            if (!shown) return;
            _bonuses[line].LocalizedString = text;
            _bonuses[line].Rect.Set(Place.TopStrip(BonusHeight, top));
            top += BonusHeight;
        }
    }

    static Button Function(SceneObject parent, int index, string name, string picture, string key, Action clicked)
    {
        Button button = Ui.IconButton(parent, name, Place.TopLeft(72, 72, index * 98, 0), picture, clicked);
        LocalizedText caption = GameText.Create(button.Owner, "Caption", Place.Bottom(96, 24, -18), key, 17, Palette.PaperLight);
        // Whoever reads it clicks it, too.
        (caption.TextField.Fit, caption.TextField.TakesPointer) = (TextFit.Shrink, true);
        caption.Owner.Add(new Outline { Color = Palette.Ink, Width = 2 });
        return button;
    }
}
