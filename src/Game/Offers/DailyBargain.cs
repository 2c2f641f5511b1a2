namespace Lanting;

/// <summary>One building a little cheaper, the same as long as the town is open. Mostly for grass or water, sometimes for other ground.</summary>
public sealed class DailyBargain : Component
{
    const int Draws = 20, DrawsForCommonGround = 13, DearestTenths = 9, CheapestTenths = 7;

    readonly BuildingImage _mainImage;
    readonly LocalizedText _name, _price, _discount;
    GameState _gameState = null!;
    GameStats _gameStats = null!;
    BuildingWarehouseManager _buildingWarehouseManager = null!;

    public DailyBargain(SceneObject box, Action buy)
    {
        GameText.Title(box, "Head", Place.TopStrip(34, 18, 14, 14), 21, Palette.Lacquer).LocalizedString = Localization.Key("bargain.title");
        _mainImage = Ui.Box(box, "Building", Place.TopStrip(170, 62, 20, 20)).Add(new BuildingImage { AllowUpscale = true });
        _name = GameText.Title(box, "Name", Place.TopStrip(30, 240, 12, 12), 20, Palette.Ink);
        SceneObject ribbon = Pieces.Passive(Ui.Image(box, "Discount", Place.Top(170, 46, 276), "ui/ribbon")).Owner;
        _discount = GameText.Create(ribbon, "Text", Place.Fill(24, 0, 24, 12), 18, Palette.PaperLight);
        _discount.TextField.Fit = TextFit.Shrink;
        BuyButton = Ui.IconButton(box, "Buy", Place.Bottom(196, 60, 22), "ui/button", buy);
        _price = Pieces.Price(BuyButton, "currency/Gold Medium", 134);
    }

    public Button BuyButton { get; }
    public BuildingProperties? Building { get; private set; }
    public Currency Price { get; private set; } = Currency.Invalid;
    public bool IsForSale => Price.IsValid && Building is { } building && !IsOwned(building);

    public void Initialize(Game game)
    {
        (_gameState, _gameStats, _buildingWarehouseManager) = (game.GameState, game.GameStats, game.BuildingWarehouseManager);
        // A tenth off must be worth something, and the player able to build it. Nobody sells him a landmark that he has.
        List<BuildingProperties> all = game.Properties.AllBuildingProperties.FindAll(building => building.IsUnlocked(_gameState.Level) && game.GameStats.HasGroundFor(building) && FullPrice(building).Value >= 10 && !IsOwned(building));
        List<BuildingProperties> common = all.FindAll(building => building.SurfaceType is SurfaceType.Grass or SurfaceType.Water);
        List<BuildingProperties> others = all.FindAll(building => building.SurfaceType is not (SurfaceType.Grass or SurfaceType.Water or SurfaceType.AnyTypeOfLand));
        List<BuildingProperties> list = Dice.Range(0, Draws) < DrawsForCommonGround || others.Count == 0 ? common : others;
        int tenths = Dice.Range(CheapestTenths, DearestTenths + 1);
        Owner.Active = list.Count > 0;
        if (list.Count == 0)
        {
            Log.Error("There is no building for the bargain of the day.");
            return;
        }
        Building = Dice.Pick(list);
        Currency full = FullPrice(Building);
        Price = full with { Value = Math.Round(full.Value * tenths / 10, MidpointRounding.AwayFromZero) };
        _name.LocalizedString = Building.LocalizedName;
        BuyButton.Owner.Need<Image>().Sprite = Pictures.Get(full.IsMatchingName(GameState.GoldCurrency) ? "ui/button" : "ui/button gold");
        Pieces.ShowAmount(_price, Price);
        _discount.LocalizedString = Localization.Key($"bargain.{tenths}");

        Currency FullPrice(BuildingProperties building) => building.GetConstructionCost(_gameState, game.GameStats, _buildingWarehouseManager);
    }

    /// <summary>With too little in the purse the player may buy the rest first; the answer then comes later.</summary>
    public void Buy(Action<bool> answered)
    {
        if (Building is { } building) _gameState.SpendCurrencies(Price, CurrenciesSpentReason.RandomEvents, (success, spent) =>
        {
            if (success)
            {
                _buildingWarehouseManager.SaveBuilding(building, 0, false, true, WarehouseSource.Chest);
                StorageController.Save();
            }
            answered(success);
        });
    }

    bool IsOwned(BuildingProperties building) => building is LandmarkBuildingProperties
        && _gameStats.NumberOf(building.BaseKey) + _buildingWarehouseManager.GetBuildingCount(building.BaseKey) > 0;

    /// <summary>Pictures of buildings are fitted when they are seen.</summary>
    protected override void OnEnable()
    {
        if (Building != null) _mainImage.Initialize(Building, 200);
    }
}
