namespace Lanting;

/// <summary>
/// The bar with which a carried building is set down and paid, turned, or given up. Its tick pays; a click in the town only plants what
/// is small change. After a decoration the next one is in the hand at once, and so is any building while Shift is held. A right click
/// gives up.
/// </summary>
public sealed class BuildConfirmPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("BuildConfirmPopup", Place.Fill(), box => new BuildConfirmPopup(box));

    const float SecondsBetweenLooks = 0.5f, SecondsToRead = 4, SamePlace = 12;
    const double DoubleClickSeconds = 0.25, SecondsToNotice = 0.6;
    internal const int LastLevelWithHint = 3;

    readonly Button _mirrorButton;
    readonly CanvasGroup _finish;
    readonly FreshClicks _fresh;
    readonly LocalizedText _name, _hint, _farewell;
    readonly Tweener _farewellTweener;
    readonly Button _moreLand;
    readonly Tweener _nudge;
    readonly PricePlate _price, _hire;
    BuildingsManager _buildingsManager = null!;
    BuildingWarehouseManager _warehouse = null!;
    CraneManager _craneManager = null!;
    BuildingRow _row = null!;
    GameState _gameState = null!;
    bool _buildConfirmed;

    /// <summary>A dear decoration has left the pointer and waits for the tick.</summary>
    bool _isPutDown;
    GridIndex _hintedAt, _seenAt;
    Vector2 _hand, _plantedAt;
    double _planted;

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
        _fresh = _finish.Owner.Add(new FreshClicks(SecondsToNotice) { OnlyKeys = true }); // the second half of a double press pays for nothing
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

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        (_buildingsManager, _warehouse, _craneManager, _row, _gameState) = (game.BuildingsManager, game.BuildingWarehouseManager, game.CraneManager, game.BuildingRow, game.GameState);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        BuildConfirmPopupRequest build = GetRequest<BuildConfirmPopupRequest>();
        _buildConfirmed = _isPutDown = false;
        _mirrorButton.Interactable = build.BuildingProperties.CanMirror;
        _name.LocalizedString = build.BuildingProperties.LocalizedName;
        ShowPrices();
        Every(SecondsBetweenLooks, SecondsBetweenLooks, LookAgain);
        build.Begin(Builder);
        Builder.SetDownEvent += OnSetDown;
        (_hand, _planted) = (Input.Position, 0);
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
        BuildConfirmPopupRequest build = GetRequest<BuildConfirmPopupRequest>();
        if (build.NeedsCranes) _craneManager.CheckCraneAvailable(hire =>
        {
            if (IsCarrying(build)) Pay(build, hire.IsValid ? hire.Value : 0);
        }, OnCloseClicked, build.BuildingProperties.ConstructionCranes);
        else Pay(build, 0);
    }

    /// <summary>Enter is the tick, but ink jade wants a click. Who has hammered the key since the last window has to rest first.</summary>
    public override void GoOn()
    {
        bool isNew = !_fresh.IsOver;
        if (isNew && _planted == 0) _fresh.Restart();
        if (isNew || IsMoving) return;
        if (CostsJade) PointAtTick();
        else OnFinishClicked();
    }

    /// <summary>A decoration is planted by the click as long as it is small change. All else stands there and waits.</summary>
    void OnSetDown()
    {
        // The second half of a double click plants nothing beside the first.
        if (Time.UnscaledNow - _planted < DoubleClickSeconds && Vector2.Distance(Input.Position, _plantedAt) < SamePlace) return;
        BuildConfirmPopupRequest build = GetRequest<BuildConfirmPopupRequest>();
        if (build.BuildingProperties is DecorationBuildingProperties && _row.IsPaidByClick(build.Cost))
        {
            OnFinishClicked();
            return;
        }
        _isPutDown = Builder.CanBuild();
        PointAtTick();
    }

    void PointAtTick()
    {
        if (Builder.CanBuild()) _nudge.PlayIfStopped();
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

    /// <summary>A decoration hangs at the pointer, as long as that is over the ground and the decoration wasn't put down.</summary>
    void FollowHand()
    {
        if (Builder.PreviewTile is { IsDragged: true }) _isPutDown = true; // it stays where it is let go
        if (_hand == Input.Position || Input.Touches.Count > 0 || Input.IsPanning) return;
        _hand = Input.Position;
        if (_isPutDown || GetRequest<BuildConfirmPopupRequest>().BuildingProperties is not DecorationBuildingProperties || Builder.PreviewTile is not { } preview) return;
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
        string? hint = builder switch
        {
            { IsAwayFromRoads: true, ClearsPlants: true } => "building.place_lonely_plants",
            { IsAwayFromRoads: true } => "building.place_lonely",
            { ClearsPlants: true } => "building.place_plants",
            _ when CostsJade => "building.place_jade",
            { CurrentBuilding: KVODecoration } => _row.IsPaidByClick(GetRequest<BuildConfirmPopupRequest>().Cost) ? "building.plant_hint" : "building.plant_dear",
            _ => UserInfo.level <= LastLevelWithHint ? "building.place_hint" : null
        };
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
        if (!IsInFocus || Builder.LandForIt is not { } block) return;
        Builder.BringToLand(block);
        PopupManager.RequestPopup(new BuyExpansionPopupRequest(block, enqueue: false));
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

    /// <param name="hire">What a further crane costs, 0 when enough stand idle.</param>
    void Pay(BuildConfirmPopupRequest build, decimal hire)
    {
        if (build is BuildConfirmBuyPopupRequest bought) Buy(bought, hire);
        else if (hire > 0) HireForWarehouse(build, hire);
        else Finish(build);
    }

    /// <summary>Without the money the bar stays, and the building in the hand with it.</summary>
    void Buy(BuildConfirmBuyPopupRequest build, decimal hire) =>
        _buildingsManager.BuyBuilding(build.BuildingProperties, build.Cost, hire, build.FinishType == BuildFinishType.Instant, success =>
        {
            if (!success) return;
            if (IsCarrying(build))
            {
                Finish(build);
                return;
            }
            Keep(build);
            // There it will need a crane again.
            if (hire > 0) _gameState.GiveBack(new Currencies([Currency.GoldCurrency(hire)]));
        });

    /// <summary>Without a crane the building goes back to where it is safe.</summary>
    void HireForWarehouse(BuildConfirmPopupRequest build, decimal hire) => _gameState.SpendCurrencies(Currency.GoldCurrency(hire), CurrenciesSpentReason.CraneHire, (success, spent) =>
    {
        if (!success) OnCloseClicked();
        else if (IsCarrying(build)) Finish(build);
        else _gameState.GiveBack(spent);
    });

    /// <summary>The answer to a question may come when the bar is gone, or has another building in the hand.</summary>
    bool IsCarrying(BuildConfirmPopupRequest build) => Request == build && !_buildConfirmed && IsometricIsland.Current is { Builder.IsBuilding: true };

    /// <summary>What was paid for and finds no place waits in the warehouse.</summary>
    void Keep(BuildConfirmBuyPopupRequest build)
    {
        _warehouse.SaveBuilding(build.BuildingProperties, 0, build.IsCashBuilding, true, WarehouseSource.Unknown);
        StorageController.Save();
    }

    void Finish(BuildConfirmPopupRequest build)
    {
        _buildConfirmed = true;
        BuildConfirmBuyPopupRequest? bought = build as BuildConfirmBuyPopupRequest;
        if (bought != null) AudioManager.Play(Clip.PlaceBuilding);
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
        if (placed == null && bought != null) Keep(bought);
        if (placed == null || !TakeAnother(build, placed.Index)) OnCloseClicked();
    }

    /// <summary>Decorations come one after the other, and so does whatever Shift is held for. Whoever wanted another hears why there is none.</summary>
    bool TakeAnother(BuildConfirmPopupRequest build, GridIndex last)
    {
        bool isWanted = build.BuildingProperties is DecorationBuildingProperties || Input.IsDown(Keys.LeftShift) || Input.IsDown(Keys.RightShift);
        if (!isWanted || !build.HasNext) return false;
        if (_row.WhyItEnds(build.BuildingProperties, build.Cost, build.NeedsCranes, out Currency price) is { } reason)
        {
            _farewell.LocalizedString = reason;
            _farewellTweener.Restart();
            return false;
        }
        build.BeginNext(Builder, price, last);
        _buildConfirmed = _isPutDown = false;
        (_planted, _plantedAt, _hintedAt) = (Time.UnscaledNow, Input.Position, GridIndex.invalid);
        if (!_row.IsPaidByClick(price)) _fresh.Restart(); // who presses Enter twice pays a dear one once
        ShowPrices();
        return true;
    }

    void TryCancelBuild()
    {
        if (!_buildConfirmed && IsometricIsland.Current is { } island && island.Builder.IsBuilding) island.Builder.CancelBuild();
        _buildConfirmed = false;
    }
}
