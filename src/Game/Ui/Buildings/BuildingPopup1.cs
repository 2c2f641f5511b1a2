/*
 * Presents a kind of building before it is bought, and starts the purchase without taking any
 * money. Initialize keeps the model and must run first, since prices and popups are reached
 * through it. Open fills the frame, picture and stats from a BuildingPopupRequest1 and decides
 * which buttons appear: the two prices for a plain preview, or a single button that runs the
 * request's own action. A click on a price goes through Buy, which checks the island's ground and
 * hands over to BuildConfirmPopup by a new request.
 */
namespace Lanting;

/// <summary>A kind that doesn't stand yet: what it would give, how long it takes, and the way to have it.</summary>
public sealed class BuildingPopup1 : Popup
{
    public static readonly Template Template = Ui.View("BuildingPopup1", Place.Fill(), box => new BuildingPopup1(box));

    readonly PopupFrame _frame;
    readonly BuildingPicture _picture;
    readonly LocalizedText _category, _buildTime, _ground, _introduction;
    readonly BuildingPopupStats _stats;
    readonly CostButton _buyButton, _instantButton;
    readonly Button _greenButton;
    Model _model = null!;

    BuildingPopup1(SceneObject box) : base(box, Place.Center(940, 560, 0, -18))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        _picture = Ui.Box(View, "Picture", Place.TopLeft(372, 356, 40, 52)).With(part => new BuildingPicture(part));
        SceneObject words = Ui.Box(View, "Words", Place.Fill(432, 52, 40, 140));
        _category = GameText.Create(words, "Category", Place.TopLeft(200, 32), 23, Palette.Lacquer, Align.Left);
        _buildTime = GameText.Create(words, "BuildTime", Place.TopRight(250, 32), 19, Palette.InkSoft, Align.Right);
        _introduction = GameText.Create(words, "Introduction", Place.TopStrip(52, 38), 18, Palette.InkSoft, Align.TopLeft);
        Ui.Image(words, "Divider", Place.TopStrip(12, 92), "ui/divider");
        _stats = Ui.Box(words, "Information", Place.Fill(0, 110, 0, 0)).With(part => new BuildingPopupStats(part));
        _ground = GameText.Create(View, "Ground", Place.BottomLeft(372, 40, 40, 74), 19, Palette.Jade);
        _buyButton = new CostButton(View, "Buy", Place.BottomRight(240, 66, 292, 42), "ui/button gold", "currency/SilverKey Smallest", () => Buy(false));
        _instantButton = new CostButton(View, "Instant", Place.BottomRight(240, 66, 42, 42), "ui/button", "currency/GoldKey Smallest", () => Buy(true));
        // Shares its place with the instant button. The two never show together, because Open
        // offers prices only when the request has no GreenButton.
        _greenButton = Ui.IconButton(View, "Exchange", Place.BottomRight(240, 66, 42, 42), "ui/button", OnGreenClicked);
        GameText.Caption(_greenButton, "ok");
    }

    public override string AnalyticsScreenName => "building1";

    /// <summary>
    /// Usable only after Initialize has set _model.
    /// </summary>
    Game Game => _model.Game!;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _model = model;
        _stats.Initialize(Game.Timing);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        BuildingPopupRequest1 open = GetRequest<BuildingPopupRequest1>();
        BuildingProperties kind = open.BuildingProperties;
        _frame.Title = kind.LocalizedName;
        _introduction.LocalizedString = Localization.Key(kind.StringReference + ".line");
        _category.LocalizedString = kind.CategoryName;
        _buildTime.LocalizedString = Localization.Format(Localization.Key("info.build_time"), Localization.TimeSpan(TimeSpan.FromSeconds(kind.ConstructionDurationSeconds), true));
        // A kind that can stand on any land has no condition to tell, so the line is emptied,
        // which also clears the text of the kind shown before.
        _ground.LocalizedString = kind.SurfaceType == SurfaceType.AnyTypeOfLand ? Localization.EmptyLocalizedString
            : Localization.Format(Localization.Key("must_be_built_on"), kind.SurfaceType.ToLocalizedString());
        // Without a level the picture leaves out its stars and lets the building stand lower.
        _picture.Show(kind, null);
        _stats.Show(kind, null);

        // Prices appear only for a preview without an action of its own. With any other content
        // and no GreenButton, no button is left at the bottom.
        bool isSold = open.GreenButton == null && open.Content == BuildingPopupContent.Preview;
        _greenButton.Owner.Active = open.GreenButton != null;
        // The popup may still show the prices of an earlier request, so both are hidden first and
        // come back only for a kind on sale.
        _buyButton.Hide();
        _instantButton.Hide();
        if (!isSold) return;
        _buyButton.Show("building.action.build", Price(false), Currency.Invalid);
        _instantButton.Show("building.action.instant", Price(true), Currency.Invalid);
    }

    protected override void Closed()
    {
        _stats.Hide();
        base.Closed();
    }

    /// <summary>
    /// Works the price out anew at each call, from the state of the game and the warehouse, so Buy
    /// takes the price of the moment of the click and not the one shown since Open. Only the
    /// instant price also depends on the server's multipliers.
    /// </summary>
    Currency Price(bool instant)
    {
        BuildingProperties kind = GetRequest<BuildingPopupRequest1>().BuildingProperties;
        return instant
            ? kind.GetInstantConstructionCost(Game.GameState, Game.GameStats, Game.BuildingWarehouseManager, _model.GameServer.WebService.Multipliers)
            : kind.GetConstructionCost(Game.GameState, Game.GameStats, Game.BuildingWarehouseManager);
    }

    /// <summary>The payment comes when the building is set down; from here the player carries it to its place.</summary>
    void Buy(bool instant)
    {
        if (!IsInFocus) return;
        BuildingProperties kind = GetRequest<BuildingPopupRequest1>().BuildingProperties;
        // Without an island, or without the ground this kind needs, the player is told so and this
        // popup stays open, as nothing could be set down.
        if (IsometricIsland.Current is not { } island || !island.IsometricGrid.ElementTypeAvailable(kind.SurfaceType))
        {
            Game.PopupManager.RequestPopup(GenericPopupRequest.UnavailableSurfaceTypePopupRequest(Game.PopupManager, Game.IslandsManager, kind));
            return;
        }
        // The third value asks whether the ordinary price is in CashCurrency, even when the
        // instant one was chosen. BuildConfirmPopup needs the finish type later, to skip the
        // cranes and speed up the construction.
        Game.PopupManager.RequestPopup(new BuildConfirmBuyPopupRequest(kind, Price(instant), Price(false).IsMatchingName(GameState.CashCurrency), instant ? BuildFinishType.Instant : BuildFinishType.Normal));
        Game.PopupManager.CloseAllOpenPopups(false);
    }

    void OnGreenClicked()
    {
        // Read before closing, so that it doesn't depend on what closing leaves of the request. It
        // runs only after the popup has been told to close, and a missing action does nothing.
        Action? action = GetRequest<BuildingPopupRequest1>().GreenButton;
        OnCloseClicked();
        action?.Invoke();
    }
}
