namespace Lanting;

/// <summary>
/// The bar with which a carried building is set down and paid, turned, or given up. After a decoration the next one is in the hand at
/// once, and so is any building while Shift is held. A right click gives up.
/// </summary>
public sealed class BuildConfirmPopup : Popup
{
    public static readonly Template Template = Ui.View("BuildConfirmPopup", Place.Fill(), box => new BuildConfirmPopup(box));

    const float SecondsBetweenLooks = 0.5f, SecondsToRead = 4;
    internal const int LastLevelWithHint = 3;

    /// <summary>What costs more than this part of the purse is not put into the hand again by itself.</summary>
    const decimal CheapPart = 0.1m;

    readonly Button _mirrorButton;
    readonly CanvasGroup _finish;
    readonly LocalizedText _name, _hint, _farewell;
    readonly Tweener _farewellTweener;
    readonly Button _moreLand;
    readonly Tweener _nudge;
    readonly PricePlate _price, _hire;
    BuildingsManager _buildingsManager = null!;
    BuildingWarehouseManager _warehouse = null!;
    CraneManager _craneManager = null!;
    GameState _gameState = null!;
    GameStats _gameStats = null!;
    bool _buildConfirmed;
    GridIndex _hintedAt, _seenAt;
    Vector2 _hand;

    BuildConfirmPopup(SceneObject box) : base(box, Place.Bottom(460, 156, 14))
    {
        Ui.Image(View, "Panel", Place.Fill(0, 22, 0, 0), "ui/notice");
        SceneObject board = Ui.Image(View, "NameBoard", Place.Top(280, 46, -8), "ui/ribbon jade").Owner;
        _name = GameText.Create(board, "Name", Place.Fill(40, 2, 40, 12), 20, Color.White);
        _name.TextField.Fit = TextFit.Shrink;
        _hint = GameText.Create(View, "Hint", Place.Top(700, 30, -48), "building.place_hint", 20, Palette.PaperLight);
        _hint.Owner.Add(new Outline { Color = Palette.Ink, Width = 2 });
        _moreLand = Ui.IconButton(View, "MoreLand", Place.Top(190, 52, -108), "ui/button gold", OnMoreLandClicked);
        GameText.Caption(_moreLand, 20).LocalizedString = Localization.Key("building.more_land");
        // Stays when the bar goes.
        _farewell = GameText.Create(box, "Farewell", Place.Bottom(900, 30, 188), 20, Palette.PaperLight);
        _farewell.Owner.Add(new Outline { Color = Palette.Ink, Width = 2 });
        _farewellTweener = _farewell.Owner.Add(new Tweener(new CanvasGroupAlphaTweenerTrack(_farewell.Owner.Add(new CanvasGroup { TakesPointer = false, Alpha = 0 }))
            { From = 1, To = 0, Delay = SecondsToRead, Duration = 0.5f }));
        WaysBack = [Ui.IconButton(View, "Cancel", Place.BottomLeft(76, 76, 34, 10), "menu/cancel", OnCancelClicked)];
        _mirrorButton = Ui.IconButton(View, "Flip", Place.Bottom(76, 76, 10), "menu/flip", OnFlipClicked);
        _finish = Ui.IconButton(View, "Finish", Place.BottomRight(76, 76, 34, 10), "menu/accept", OnFinishClicked).Owner.Add<CanvasGroup>();
        _nudge = _finish.Owner.Add(new Tweener(Scaling.Swell(_finish.Owner.Transform, 1.25f, 0.4f)));
        // The purse is hidden meanwhile, so what the tick will take stands here.
        SceneObject prices = Ui.Box(View, "Prices", Place.Top(260, 32, 40));
        prices.Add(new Row { Spacing = 4, ChildAlign = Align.Center });
        _price = new PricePlate(prices, Place.Center(112, 32));
        _hire = new PricePlate(prices, Place.Center(76, 32), "Hire");
    }

    public override string AnalyticsScreenName => "build_confirm";

    bool CostsJade => GetRequest<BuildConfirmPopupRequest>().Cost.IsMatchingName(GameState.GoldCurrency);

    static Builder Builder => IsometricIsland.Current!.Builder;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        Game game = model.Game!;
        (_buildingsManager, _warehouse, _craneManager, _gameState, _gameStats) = (game.BuildingsManager, game.BuildingWarehouseManager, game.CraneManager, game.GameState, game.GameStats);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        BuildConfirmPopupRequest build = GetRequest<BuildConfirmPopupRequest>();
        _buildConfirmed = false;
        _mirrorButton.Interactable = build.BuildingProperties.CanMirror;
        _name.LocalizedString = build.BuildingProperties.LocalizedName;
        ShowPrices();
        Every(SecondsBetweenLooks, SecondsBetweenLooks, LookAgain);
        build.Begin(Builder);
        Builder.SetDownEvent += OnSetDown;
        _hand = Input.Position;
        _hintedAt = _seenAt = GridIndex.invalid;
        ShowHint();
        Const.showGrid = true;
    }

    public override void Close(bool instant)
    {
        Cancel(LookAgain);
        if (IsometricIsland.Current is { } island) island.Builder.SetDownEvent -= OnSetDown;
        TryCancelBuild();
        Const.showGrid = false;
        base.Close(instant);
    }

    public void OnFinishClicked()
    {
        if (!Builder.IsBuilding || _buildConfirmed)
        {
            OnCloseClicked();
            return;
        }
        if (!Builder.CanBuild())
        {
            Builder.PreviewTile?.Refuse();
            return;
        }
        switch (Request)
        {
            case BuildConfirmBuyPopupRequest { NeedsCranes: false }: Buy(0, true); break;
            case BuildConfirmBuyPopupRequest: AskForCranes(hireCost => Buy(hireCost.Value, false), () => Buy(0, false)); break;
            case BuildConfirmPopupRequest { NeedsCranes: true }: AskForCranes(HireForWarehouse); break;
            default: Finish(); break;
        }
    }

    /// <summary>Enter does what a click on the carried building does.</summary>
    public override void GoOn() => OnSetDown();

    /// <summary>A click in the town pays ingots, never ink jade: that takes the tick.</summary>
    void OnSetDown()
    {
        if (!CostsJade) OnFinishClicked();
        else if (Builder.CanBuild()) _nudge.PlayIfStopped();
        else Builder.PreviewTile?.Refuse();
    }

    public void OnCancelClicked() => OnCloseClicked();

    public void OnFlipClicked()
    {
        if (Builder.PreviewTile is { } preview) Builder.UpdateMirrored(!preview.Mirrored);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsOpen) return;
        FollowHand();
        KeepInView();
        ShowHint();
        if (IsInFocus && _mirrorButton.Interactable && Input.WasPressed(Keys.R)) OnFlipClicked();
        if (IsInFocus && Input.WasRightClicked) OnCancelClicked();
    }

    /// <summary>A decoration hangs at the pointer, as long as that is over the ground.</summary>
    void FollowHand()
    {
        if (_hand == Input.Position || Input.Touches.Count > 0 || Input.IsPanning) return;
        _hand = Input.Position;
        if (GetRequest<BuildConfirmPopupRequest>().BuildingProperties is not DecorationBuildingProperties || Builder.PreviewTile is not { } preview) return;
        List<PointerHit> hits = [];
        EventSystem.Current!.HitAll(_hand, hits);
        if (hits is [{ Camera: { } camera }, ..]) preview.MoveTo(camera.ToWorld(_hand), false, isQuiet: true);
    }

    /// <summary>Once the hand lets go of it. A view that the player moves himself stays.</summary>
    void KeepInView()
    {
        if (Input.Touches.Count > 0 || Builder is not { PreviewTile: { } preview, CurrentBuilding: not KVODecoration } || preview.Index == _seenAt) return;
        _seenAt = preview.Index;
        Builder.BringFromBehindBar();
    }

    /// <summary>Beginners hear how to carry it; everybody is told why a place is no good.</summary>
    void ShowHint()
    {
        if (IsometricIsland.Current?.Builder is not { PreviewTile: { } preview } builder || preview.Index == _hintedAt) return;
        _hintedAt = preview.Index;
        bool fits = builder.CanBuild();
        string? hint = builder.IsAwayFromRoads ? "building.place_lonely" : builder.ClearsPlants ? "building.place_plants" : builder.CurrentBuilding is KVODecoration ? "building.plant_hint" : CostsJade ? "building.place_jade" : UserInfo.level <= LastLevelWithHint ? "building.place_hint" : null;
        preview.UpdateColor(fits);
        _finish.Alpha = fits ? 1 : 0.45f;
        _moreLand.Owner.Active = !fits && builder is { NeedsLand: true, LandForIt: not null };
        _hint.Owner.Active = !fits || hint != null;
        if (!fits) _hint.LocalizedString = builder.Obstacle;
        else if (hint != null) _hint.LocalizedString = Localization.Key(hint);
    }

    /// <summary>Cranes come free, money comes in and land is cleared while the building is carried.</summary>
    void LookAgain()
    {
        ShowPrices();
        _hintedAt = GridIndex.invalid;
    }

    /// <summary>The building waits in the hand.</summary>
    void OnMoreLandClicked()
    {
        if (IsInFocus && Builder.LandForIt is { } block) PopupManager.RequestPopup(new BuyExpansionPopupRequest(block, enqueue: false));
    }

    void ShowPrices()
    {
        BuildConfirmPopupRequest build = GetRequest<BuildConfirmPopupRequest>();
        Currency cost = build.Cost, hire = build.NeedsCranes ? _craneManager.HirePrice(build.BuildingProperties.ConstructionCranes) : Currency.Invalid;
        if (hire.IsValid && hire.IsMatchingName(cost.Name)) (cost, hire) = (cost + hire.Value, Currency.Invalid);
        if (cost.IsValid) _price.Show(cost, _gameState);
        else _price.Hide();
        if (hire.IsValid) _hire.Show(hire, _gameState);
        else _hire.Hide();
    }

    /// <param name="hire">The player agreed to pay for further cranes.</param>
    /// <param name="free">Enough cranes stand idle.</param>
    void AskForCranes(Action<Currency> hire, Action? free = null) => _craneManager.CheckCraneAvailable(hireCost =>
    {
        if (hireCost.IsValid) hire(hireCost);
        else if (free != null) free();
        else Finish();
    }, OnCloseClicked, GetRequest<BuildConfirmPopupRequest>().BuildingProperties.ConstructionCranes);

    void Buy(decimal extraGoldCost, bool instant)
    {
        BuildConfirmPopupRequest build = GetRequest<BuildConfirmPopupRequest>();
        _buildingsManager.BuyBuilding(build.BuildingProperties, build.Cost, extraGoldCost, instant, success =>
        {
            // Without the money the bar stays, and the building in the hand with it.
            if (success) Finish();
        });
    }

    /// <summary>Without a crane the building goes back to where it is safe.</summary>
    void HireForWarehouse(Currency hireCost) => _gameState.SpendCurrencies(hireCost, CurrenciesSpentReason.CraneHire, (success, spent) =>
    {
        if (success) Finish();
        else OnCloseClicked();
    });

    void Finish()
    {
        if (Request is not BuildConfirmPopupRequest build || !Builder.IsBuilding) return;
        _buildConfirmed = true;
        if (build is BuildConfirmBuyPopupRequest) AudioManager.Play(Clip.PlaceBuilding);
        KVOBuilding? placed = Builder.FinishBuild(building =>
        {
            if (build.FinishType == BuildFinishType.Instant)
            {
                building.SpeedupConstruction();
                Deeds.Count(Deed.SpeedUp);
            }
            build.OnBuildConfirmed?.Invoke(building);
        });
        // Something has taken the plot since it was paid for. What came from the warehouse is still in there.
        if (placed == null && build is BuildConfirmBuyPopupRequest bought)
            _warehouse.SaveBuilding(build.BuildingProperties, 0, bought.IsCashBuilding, true, WarehouseSource.Unknown);
        if (placed == null || !TakeAnother(build, placed.Index)) OnCloseClicked();
    }

    /// <summary>
    /// As long as it costs the same kind of money, there is enough of it, and a crane is free: nobody builds a row for ink jade by mistake.
    /// Whoever wanted another hears why there is none. What the warehouse has more of costs nothing.
    /// </summary>
    bool TakeAnother(BuildConfirmPopupRequest build, GridIndex last)
    {
        BuildingProperties kind = build.BuildingProperties;
        bool isAsked = Input.IsDown(Keys.LeftShift) || Input.IsDown(Keys.RightShift);
        ILocalizedString? noCrane = build.NeedsCranes && _craneManager.HirePrice(kind.ConstructionCranes).IsValid ? Localization.Key("building.row_cranes") : null;
        if (build is BuildConfirmWarehousePopupRequest stored)
        {
            if (!stored.HasNext || !isAsked && kind is not DecorationBuildingProperties || Ends(noCrane)) return false;
            stored.BeginNext(Builder, last);
        }
        else
        {
            if (build is not BuildConfirmBuyPopupRequest { FinishType: BuildFinishType.Normal } bought) return false;
            Currency price = kind.GetConstructionCost(_gameState, _gameStats, _warehouse);
            bool isCheap = kind is DecorationBuildingProperties && price.Value <= _gameState.Balance.GetValue(price.Name) * CheapPart;
            if (!isCheap && !isAsked) return false;
            if (Ends(!price.IsMatchingName(build.Cost.Name) || !kind.CanBeBuilt(_gameState.Level, _gameStats, _warehouse) ? kind.ExplainGoldPrice(_gameState.Level)
                : !_gameState.CanAfford(price) ? Localization.Key("building.row_costs") : noCrane)) return false;
            bought.BeginNext(Builder, price, last);
        }
        _buildConfirmed = false;
        _hintedAt = GridIndex.invalid;
        ShowPrices();
        return true;
    }

    /// <summary>Tells why the row ends here; none goes on.</summary>
    bool Ends(ILocalizedString? reason)
    {
        if (reason == null) return false;
        _farewell.LocalizedString = reason;
        _farewellTweener.Restart();
        return true;
    }

    void TryCancelBuild()
    {
        if (!_buildConfirmed && IsometricIsland.Current is { } island && island.Builder.IsBuilding) island.Builder.CancelBuild();
        _buildConfirmed = false;
    }
}
