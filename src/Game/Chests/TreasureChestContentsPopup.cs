/*
 * Lets the player look into a chest and buy it with keys or through the store. The constructor
 * builds the parts for every kind of chest, Initialize sets what is the same for all of them, and
 * Open picks what suits the chest in the request. The buttons hand over to TreasureChestManager or
 * to the request's PurchaseHandler; what comes out of the chest is shown elsewhere. Closed stops
 * the falling pictures.
 */
namespace Lanting;

/// <summary>Shows what a chest may hold, and sells it.</summary>
public sealed class TreasureChestContentsPopupRequest(TreasureChest chest, PurchaseHandler purchaseHandler, QELTStoreProduct storeProduct)
    : PopupRequest(typeof(TreasureChestContentsPopup), enqueue: false)
{
    public TreasureChest TreasureChest => chest;
    public PurchaseHandler PurchaseHandler => purchaseHandler;
    public QELTStoreProduct StoreProduct => storeProduct;
}

/// <summary>A look into a chest before it is bought: kinds of things, never which ones.</summary>
public sealed class TreasureChestContentsPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("TreasureChestContentsPopup", Place.Fill(), box => new TreasureChestContentsPopup(box));

    /// <summary>
    /// Used for a line of text alone; changing it does not change what a platinum chest gives.
    /// </summary>
    const int GoldChestsInPlatinum = 2;

    readonly PopupFrame _frame;
    readonly Image _chestImage, _rays;
    readonly SceneObject _list, _platinum, _words;
    readonly LocalizedText _cost, _worth;
    readonly PricePlate _price;
    readonly Button _costButton;
    /// <summary>
    /// One system for each chest that can be bought. Wooden has no entry, so a request for it shows
    /// no falling pictures and is logged in Open.
    /// </summary>
    readonly Dictionary<TreasureChestType, FlutteringImageSystem> _flutter;
    TreasureChestManager _treasureChestManager = null!;

    TreasureChestContentsPopup(SceneObject box) : base(box, Place.Center(880, 554))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        SceneObject scene = Ui.Image(View, "Scene", Place.TopLeft(380, 340, 44, 56), "ui/slot gold").Owner;
        SceneObject air = Ui.Box(scene, "Air", Place.Fill(6, 6, 6, 6));
        // Cuts off the rays, which are 720 wide in a space of 368, and the pictures falling
        // through it.
        air.Add(new ClipArea());
        _rays = Pieces.Passive(Ui.Image(air, "Rays", Place.Center(720, 720), "scene/rays"));
        _flutter = new Dictionary<TreasureChestType, FlutteringImageSystem>
        {
            [TreasureChestType.Silver] = Flutter(air, "Cash"), [TreasureChestType.Gold] = Flutter(air, "Gold"), [TreasureChestType.Platinum] = Flutter(air, "LevelUp")
        };
        _chestImage = Pieces.Passive(Ui.Image(scene, "Chest", Place.Center(230, 230)));

        SceneObject page = Ui.Box(View, "Contents", Place.TopRight(390, 340, 44, 56));
        LocalizedText words = GameText.Create(page, "PackedWith", Place.TopStrip(34), "chest.contents", 22, Palette.Ink, Align.Left);
        words.TextField.Typeface = Typeface.Title;
        _list = Ui.Box(page, "Items", Place.Fill(top: 42));
        // Two cells of 190 and a gap of 8 make 388, which just fits the page's width of 390.
        _list.Add(new Grid { CellSize = new Vector2(190, 50), Spacing = new Vector2(8, 2), Columns = 2, ChildAlign = Align.TopLeft });
        // Takes the same strip as the words below; Open shows one of the two.
        _platinum = Ui.Image(page, "GoldenChests", Place.BottomStrip(84), "ui/band").Owner;
        _worth = GameText.Title(_platinum, "Text", Place.Fill(12, 0, 12, 0), 24, Palette.Lacquer);

        _words = Ui.Image(page, "Words", Place.BottomStrip(84), "ui/band").Owner;
        GameText.Create(_words, "Text", Place.Fill(24, 0, 24, 0), "chest.words", 18, Palette.InkSoft);

        // The two buttons stand 130 to either side of the middle. At a width of 220 each, 40 stay
        // free between them.
        _costButton = Ui.IconButton(View, "Keys", Place.Bottom(220, 66, 64, -130), "ui/button", OnKeysButtonClicked);
        _cost = Pieces.Price(_costButton, "currency/GoldKey Medium", 130);
        _price = new PricePlate(Ui.IconButton(View, "Buy", Place.Bottom(220, 66, 64, 130), "ui/button gold", OnIAPButtonPressed).Owner, Place.Center(130, 34, 0, 3));
        SavingsBox.Line(View, Place.BottomStrip(22, 40, 44, 44));
    }

    public override string AnalyticsScreenName => "treasure_chest_contents";

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _treasureChestManager = game.TreasureChestManager;
        // The systems wait by the game's timing, so they need it before Open plays one.
        foreach (FlutteringImageSystem flutter in _flutter.Values) flutter.Initialize(game.Timing);
        // Set once, since the number is the same for every platinum chest. The digit is written at
        // size 50 within a text of 24.
        _worth.LocalizedString = Localization.Format(Localization.Key("content_x_golden_chests"), Localization.FontSize(Localization.Integer(GoldChestsInPlatinum), 50));
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        TreasureChestContentsPopupRequest contents = (TreasureChestContentsPopupRequest)request;
        TreasureChest chest = contents.TreasureChest;
        TreasureChestType type = chest.Properties.TreasureChestType;
        _frame.Title = chest.Name;
        _chestImage.Sprite = UISpriteAssetCollection.GetChestSprite(type);
        // The last colour serves Platinum and any type not named here.
        _rays.Color = type switch { TreasureChestType.Silver => new Color(190, 215, 240, 150), TreasureChestType.Gold => new Color(255, 214, 110, 170), _ => new Color(214, 150, 255, 170) };
        // Decides for both strips: the line about golden chests belongs to Platinum, the general
        // words to the others.
        _platinum.Active = type == TreasureChestType.Platinum;
        _words.Active = !_platinum.Active;
        ShowItems(chest.Properties);
        // One system plays at a time, because Closed has stopped them all before the next chest is
        // shown.
        if (_flutter.TryGetValue(type, out FlutteringImageSystem? flutter)) flutter.Play();
        else Log.Error($"Treasure chest type '{type}' is not supported!");

        // Empty entries are dropped first, so that index 0 is a currency the chest really costs.
        Pieces.ShowAmount(_cost, chest.Properties.Cost.WithoutEmpty().GetCurrency(0));
        // Read once on opening. BuyChestWithKeys asks again, so the button is a hint and not the
        // check that counts.
        _costButton.Interactable = chest.CanAfford;
        _price.Show(contents.StoreProduct.PriceTag);
    }

    protected override void Closed()
    {
        // Stops all of them, which saves remembering which one was played.
        foreach (FlutteringImageSystem flutter in _flutter.Values) flutter.Stop();
        base.Closed();
    }

    /// <summary>
    /// Makes a system that lets pictures of one currency fall. The template is a recipe that builds
    /// one picture of 40 by 40, and the system uses it for what it spawns. Nothing falls until
    /// Initialize has given it the timing and Open plays it.
    /// </summary>
    static FlutteringImageSystem Flutter(SceneObject air, string currency)
    {
        Template template = new(currency, () =>
        {
            SceneObject thing = new(currency, Place.Center(40, 40));
            // Lets clicks through and is drawn at 150 of 255, a little under 60 percent, so the
            // chest stays the main thing.
            Image image = thing.Add(new Image { Sprite = Pictures.Get($"currency/{currency} Medium"), TakesPointer = false, Color = new Color(255, 255, 255, 150) });
            thing.Add(new ScaleFlutteringImage(image));
            return thing;
        });
        // With delays between 0.25 and 0.8 seconds, one to four pictures come in a second.
        return Ui.Box(air, currency, Place.Fill()).Add(new FlutteringImageSystem(template, FlutterDirection.Down) { Speed = 70, SpawnDelayMin = 0.25f, SpawnDelayMax = 0.8f });
    }

    /// <summary>
    /// Turns the names in VisibleItems into rows of icon and text. "BuildingGold" and
    /// "BuildingCash" share the picture "currency/Building Medium" and differ in their words; any
    /// other item names its own picture and takes its text from CurrencyKind.
    /// </summary>
    void ShowItems(TreasureChestProperties chest)
    {
        // The popup is used again, and the rows of the last chest would otherwise stay above the
        // new ones.
        _list.DestroyChildren();
        foreach (string item in chest.VisibleItems)
        {
            (string icon, string? name) = item switch
            {
                "BuildingGold" => ("Building", "rare_buildings"),
                "BuildingCash" => ("Building", "buildings"),
                _ => (item, CurrencyKind.Of(item)?.NameOfMany)
            };
            // An item that CurrencyKind does not know ends up here. It is logged and left out
            // before a row is made, so the grid shows no hole and the rest still appears.
            if (name == null)
            {
                Log.Error($"No localization key could be found for treasure chest visible item '{item}'");
                continue;
            }
            SceneObject row = Ui.Box(_list, item, Place.TopLeft(190, 50));
            Pieces.Passive(Ui.Image(row, "Icon", Place.Left(44, 44), $"currency/{icon} Medium"));
            GameText.Create(row, "Name", Place.Fill(52), name, 20, Palette.Ink, Align.Left).TextField.Fit = TextFit.Shrink;
        }
    }

    /// <summary>
    /// Does not close the popup itself: when the purchase succeeds, the manager's ShowPopup clears
    /// away what is open. Without a request of this kind the click does nothing.
    /// </summary>
    void OnKeysButtonClicked()
    {
        if (Request is TreasureChestContentsPopupRequest request) _treasureChestManager.BuyChestWithKeys(request.TreasureChest);
    }

    void OnIAPButtonPressed()
    {
        // Merely starts the purchase. The chest comes later, when
        // TreasureChestManager.ConsumeProduct receives the product.
        if (Request is TreasureChestContentsPopupRequest request) request.PurchaseHandler.InitiatePurchase(request.StoreProduct);
    }
}
