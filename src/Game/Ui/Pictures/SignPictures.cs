using Lanting.Art;
using SkiaSharp;

namespace Lanting;

/// <summary>Pictures named by the words of the game's enumerations, so a collection fills itself from them: <c>$"tile/{type}"</c>.</summary>
static class SignPictures
{
    /// <summary>For what stands in windows; currencies and tiles are icons, wanted all the time, and cards' grounds and chests belong to the shop.</summary>
    const string Group = "signs";

    /// <summary>currency/Cash Smallest, Medium, Large, Special: 24, 40, 72 and 128 wide, each painted for its size.</summary>
    static readonly (string Type, Motif Paint)[] Currencies =
    [
        ("Cash", Icons.Ingot), ("Gold", Icons.InkJade), ("XP", Icons.XpStar), ("SilverKey", Icons.SilverKey), ("GoldKey", Icons.GoldKey),
        ("Token", Icons.Token), ("Crane", Icons.Crane), ("FishingRod", Icons.Rod), ("Fish", Icons.Fish), ("Building", Icons.House),
        ("LevelUp", Icons.LevelUp), ("FriendPoint", Icons.Friendship), ("suiPian", Icons.Material), ("zhuangBei", Icons.Equipment), ("card", Icons.Card),
        ("Coins", Icons.CoinString),
    ];

    static readonly (string Size, float Width)[] Sizes = [("Smallest", 24), ("Medium", 40), ("Large", 72), ("Special", 128)];

    /// <summary>tile/…: what floats above houses, walkers and fishing spots, 72 wide.</summary>
    static readonly (string Type, Motif Paint)[] Tiles =
    [
        ("Activate", a => Icons.Pin(a, Inks.Jade, Icons.Spark)), ("Demolish", a => Icons.Pin(a, Inks.Lacquer, Icons.Demolish)),
        ("MissingRoad", a => Icons.Pin(a, Inks.Lacquer, Icons.NoRoad)), ("NoEmployees", a => Icons.Pin(a, Inks.Lacquer, Icons.NoWorkers)),
        ("Level", Icons.LevelShield), ("Profit", a => Icons.Coins(a, true)), ("LowProfit", a => Icons.Coins(a, false)),
        ("UpgradeArrow", Icons.Arrow), ("WalkerBalloon", Icons.SkyLantern), ("OpeningBanner", Icons.Banner), ("MultiTapCollect", Icons.MultiTap),
        ("IslandVisitingCollect", a => Icons.Pin(a, Inks.Jade, Icons.Friendship)), ("CommercialConvert", Icons.Exchange),
        ("FishingMinigame", a => Icons.Pin(a, Inks.Water, Icons.Fish)), ("thief", a => Icons.Pin(a, Inks.Plum, Icons.Thief)), ("talk", Icons.Talk),
        ("card", a => Icons.Pin(a, Inks.Gold, Icons.Card)), ("Citizen", a => Icons.Pin(a, Inks.Gold, Icons.Talk)),
    ];

    /// <summary>sign/…: the single pictures that code asks for by their kind, 96 wide.</summary>
    static readonly (string Type, Motif Paint)[] Signs =
    [
        ("Crane", Icons.Crane), ("RedCross", Icons.RedCross),
        ("FishingQuestIcon", Icons.Fishing), ("FishingRodBalloonIcon", Icons.Balloon(Icons.Rod, Inks.Water)),
        ("CitizensIcon", Icons.People), ("JobsIcon", Icons.Jobs), ("BalloonIcon", Icons.Balloon(Icons.Gift, Inks.Gold)),
        ("ExpansionChest", Icons.Chest(Rarity.Common)), ("DemolishIcon", Icons.Demolish), ("DemolishCancelIcon", Icons.KeepHouse), ("WaitIcon", Icons.Clock),
        ("UpgradeIcon", Icons.Arrow), ("LevelUp", Icons.LevelUp), ("WoodenChest", Icons.Chest(Rarity.Common)), ("SilverChest", Icons.Chest(Rarity.Rare)),
        ("GoldChest", Icons.Chest(Rarity.Epic)), ("PlatinumChest", Icons.Chest(Rarity.Legend)), ("Keys", Icons.Keys), ("VideoSmallest", Icons.Video),
        ("ExclamationBalloonIcon", Icons.Balloon(Icons.Exclamation, Inks.Lacquer)), ("CashBalloonIcon", Icons.Balloon(Icons.Ingot, Inks.Gold)),
        ("XpBalloonIcon", Icons.Balloon(Icons.XpStar, Inks.Indigo)), ("SilverKeyBalloonIcon", Icons.Balloon(Icons.SilverKey, Inks.Stone)),
        ("WarehouseSlot", Icons.StoreSlot),
    ];

    /// <summary>quest/…: one large picture and, where needed, a small one that makes it exact, 72 wide.</summary>
    static readonly (string Type, Motif Paint)[] Quests =
    [
        ("PlayTime", Icons.Clock), ("Upgrades", Icons.With(Icons.House, Icons.Arrow)), ("Population", Icons.People), ("Speedup", Icons.With(Icons.Clock, Icons.Bolt)),
        ("Facilities", Icons.Build), ("FacilitiesGold", Icons.With(Icons.House, Icons.InkJade)), ("Employees", Icons.Jobs), ("AllDailyQuests", Icons.With(Icons.Scroll, Icons.Trophy)),
        ("UpgradesMax", Icons.With(Icons.House, Icons.XpStar)), ("Expansion", Icons.With(Ground.Grass.Block, Icons.Plus)),
        ("Cash", Icons.Ingot), ("Gold", Icons.InkJade), ("SilverKeys", Icons.SilverKey), ("GoldKeys", Icons.GoldKey),
        ("FacilitiesCommercial", Icons.With(Icons.House, Icons.Ingot)), ("FacilitiesResidential", Icons.With(Icons.House, Icons.People)),
        ("FacilitiesCommunity", Icons.With(Icons.House, Icons.Smile)), ("FacilitiesDecoration", Icons.Bloom), ("Roads", Icons.Road), ("FishingEvent", Icons.Fishing),
    ];

    public static void Register()
    {
        foreach (var (type, paint) in Currencies)
            foreach (var (size, width) in Sizes) InterfacePictures.AddIcon($"currency/{type} {size}", width, paint);
        foreach (var (type, paint) in Tiles) InterfacePictures.AddIcon("tile/" + type, 72, paint);
        foreach (var (type, paint) in Signs) InterfacePictures.AddIcon("sign/" + type, 96, paint, type.EndsWith("Chest") ? ScenePictures.Shop : Group);
        InterfacePictures.Add("sign/GenericPopupDefaultIconBackground", 180, 180, a => Frames.Medallion(a, new SKRect(6, 6, 174, 174)), default, Group);
        foreach (var (type, paint) in Quests) InterfacePictures.AddIcon("quest/" + type, 72, paint, Group);
        foreach (Ground ground in Ground.All)
        {
            // Each building's card has one, so they are there before the shop opens.
            // surface/Grass Icon: a block of land; Background: the scene on a building's card; Floor: the bare land below a building
            InterfacePictures.AddIcon($"surface/{ground.Name} Icon", 48, ground.Block, ScenePictures.Shop);
            InterfacePictures.Add($"surface/{ground.Name} Background", 200, 140, a => ground.Backdrop(a, new SKRect(0, 0, 200, 140)), default, ScenePictures.Shop);
            InterfacePictures.Add($"surface/{ground.Name} Floor", 200, 108, a => ground.Floor(a, new SKRect(0, 0, 200, 108)), default, ScenePictures.Shop);
            if (ground != Ground.Any) InterfacePictures.AddIcon($"quest/Facilities{ground.Name}", 72, Icons.On(ground), Group);
        }
    }
}
