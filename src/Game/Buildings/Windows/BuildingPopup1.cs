namespace Lanting;

/// <summary>A kind that doesn't stand yet: what it would give, how long it takes, and the way to have it.</summary>
public sealed class BuildingPopup1 : OwnPopup
{
    public static readonly Template Template = Ui.View("BuildingPopup1", Place.Fill(), box => new BuildingPopup1(box));

    /// <summary>Nobody should pay jade for the seconds of a small house.</summary>
    const int LeastToSkip = 60;

    static readonly Place Beside = Place.BottomRight(246, 66, 298, 42), AtEnd = Place.BottomRight(246, 66, 40, 42);

    readonly PopupFrame _frame;
    readonly BuildingPicture _picture;
    readonly LocalizedText _category, _buildTime, _ground, _priceNote;
    readonly SceneObject _groundPlate, _timePlate;
    readonly BuildingPopupStats _stats;
    readonly BuildingTale _tale;
    readonly CostButton _buyButton, _instantButton, _greenButton;

    BuildingPopup1(SceneObject box) : base(box, Place.Center(1000, 580, 0, -18))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        _picture = Ui.Box(View, "Picture", Place.TopLeft(392, 486, 40, 52)).With(part => new BuildingPicture(part, Place.Fill(28, 40, 28, 98), showsStanding: true));
        _groundPlate = Ui.Image(_picture.Owner, "Ground", Place.BottomLeft(180, 34, 14, 14), "ui/pill").Owner;
        _ground = GameText.Create(_groundPlate, "Text", Place.Fill(14, 0, 14, 3), 17, Palette.PaperLight);
        _ground.TextField.Fit = TextFit.Shrink;

        SceneObject head = Ui.Box(View, "Head", Place.TopStrip(34, 52, 452, 40));
        _category = GameText.Create(head, "Category", Place.Left(240, 34), 25, Palette.Lacquer, Align.Left);
        SceneObject time = _timePlate = Ui.Image(head, "BuildTime", Place.Right(124, 32), "ui/pill").Owner;
        Ui.Image(time, "Clock", Place.Left(26, 26, 7, 1), "icon/clock");
        _buildTime = GameText.Create(time, "Time", Place.Fill(32, 0, 12, 3), 18, Palette.Gilded);
        _buildTime.TextField.Fit = TextFit.Shrink;
        SceneObject words = Ui.Box(View, "Words", Place.Fill(452, 94, 40, 128));
        _tale = Ui.Box(words, "Tale", Place.Fill()).With(part => new BuildingTale(part, TellOfTrade));
        _stats = Ui.Box(words, "Information", Place.Fill()).With(part => new BuildingPopupStats(part));
        _buyButton = new CostButton(View, "Buy", Beside, "ui/button gold", "currency/SilverKey Smallest", () => Buy(false));
        WaysOn = [_buyButton.Button]; // into the hand; it is paid where it stands
        _instantButton = new CostButton(View, "Instant", AtEnd, "ui/button", "currency/GoldKey Smallest", () => Buy(true));
        _instantButton.Button.Refused += () =>
        {
            if (_buyButton.Button.Interactable) ThirdManager.ShowMessage("building.soon_done");
        };
        _priceNote = GameText.Create(View, "PriceNote", Place.BottomRight(508, 22, 38, 109), 15, Palette.Lacquer);
        _priceNote.TextField.Fit = TextFit.Shrink;
        _greenButton = new CostButton(View, "Exchange", AtEnd, "ui/button", "currency/GoldKey Smallest", OnGreenClicked);
    }

    public override string AnalyticsScreenName => "building1";
    public RectTransform BuyButton => _buyButton.Button.Owner.Rect;

    internal static ILocalizedString CategoryOf(BuildingProperties kind) => kind is LandmarkBuildingProperties ? Localization.Key("building.landmark") : kind.CategoryName;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _stats.Initialize(Game.Timing);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        BuildingPopupRequest1 open = GetRequest<BuildingPopupRequest1>();
        BuildingProperties kind = open.BuildingProperties;
        _frame.Title = kind.LocalizedName;
        _category.LocalizedString = CategoryOf(kind);
        _timePlate.Active = ConstructionSeconds(kind) > 0;
        _buildTime.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(ConstructionSeconds(kind)), true);
        _groundPlate.Active = kind.SurfaceType != SurfaceType.AnyTypeOfLand;
        _ground.LocalizedString = Localization.Format(Localization.Key("must_be_built_on"), kind.SurfaceType.ToLocalizedString());
        _picture.Show(kind, null);
        ShowFigures();

        bool isSold = open.GreenButton == null && open.Content == BuildingPopupContent.Preview;
        if (open.GreenButton == null) _greenButton.Hide();
        else
        {
            _greenButton.Show("building.exchange", open.GreenPrice, Game.GameState, Currency.Invalid);
            _greenButton.Button.Interactable = Game.GameState.CanAfford(open.GreenPrice);
        }
        _buyButton.Hide();
        _instantButton.Hide();
        _priceNote.Owner.Active = isSold && (kind is LandmarkBuildingProperties || !kind.IsGoldBuilding && Price(false).IsMatchingName(GameState.GoldCurrency));
        if (!isSold) return;
        if (kind is LandmarkBuildingProperties) _priceNote.LocalizedString = Localization.Key("building.landmark_note");
        else if (_priceNote.Owner.Active) _priceNote.LocalizedString = kind.ExplainGoldPrice(Game.GameState.Level);
        _buyButton.Show("building.action.build", Price(false), Game.GameState, Currency.Invalid);
        _instantButton.Show("building.action.instant", Price(true), Game.GameState, Currency.Invalid);
        _buyButton.Button.Interactable = !Game.WorldMap.IsVisible;
        _instantButton.Button.Interactable = _buyButton.Button.Interactable && kind.ConstructionDurationSeconds >= LeastToSkip;
    }

    protected override void Closed()
    {
        _stats.Hide();
        base.Closed();
    }

    void ShowFigures()
    {
        BuildingProperties kind = GetRequest<BuildingPopupRequest1>().BuildingProperties;
        _stats.Show(kind, null);
        _tale.Show(kind, _stats.Height);
    }

    void TellOfTrade()
    {
        if (_tale.IsTelling)
        {
            ShowFigures();
            return;
        }
        _stats.Hide();
        _tale.TellTrade();
    }

    /// <summary>The first ones are built faster.</summary>
    int ConstructionSeconds(BuildingProperties kind) =>
        Game.TutorialManager.ActiveTutorial is BuildingTutorial guide && guide.Teaches(kind) ? BuildingTutorial.ConstructionSeconds : kind.ConstructionDurationSeconds;

    Currency Price(bool instant)
    {
        BuildingProperties kind = GetRequest<BuildingPopupRequest1>().BuildingProperties;
        return instant
            ? kind.GetInstantConstructionCost(Game.GameState, Game.GameStats, Game.BuildingWarehouseManager, Game.GameServer.WebService.Multipliers)
            : kind.GetConstructionCost(Game.GameState, Game.GameStats, Game.BuildingWarehouseManager);
    }

    void Buy(bool instant)
    {
        if (IsInFocus) BuildConfirmBuyPopupRequest.Begin(Game, GetRequest<BuildingPopupRequest1>().BuildingProperties, Price(instant), instant ? BuildFinishType.Instant : BuildFinishType.Normal);
    }

    void OnGreenClicked()
    {
        Action? action = GetRequest<BuildingPopupRequest1>().GreenButton;
        OnCloseClicked();
        action?.Invoke();
    }
}
