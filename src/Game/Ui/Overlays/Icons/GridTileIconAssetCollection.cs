namespace Lanting;

/// <summary>The templates of all signs over tiles, with how urgent each is.</summary>
public static class GridTileIconAssetCollection
{
    static readonly Dictionary<GridTileIconType, Template> Templates = new()
    {
        [GridTileIconType.Level] = Sign("Level", 150, 88, box => new LevelGridTileIcon(box) { Priority = 0 }, rise: -34), // on the roof: above it, it would be read as the next house's
        [GridTileIconType.UpgradeArrow] = Sign("UpgradeArrow", 52, 52, box => new GridTileIcon(box, "tile/UpgradeArrow") { Priority = 10 }),
        [GridTileIconType.CommercialConvert] = Sign("CommercialConvert", 56, 56, box => new GridTileIcon(box, "tile/CommercialConvert") { Priority = 12 }),
        [GridTileIconType.LowProfit] = Sign("LowProfit", 72, 72, box => new BagIcon(box, "tile/LowProfit") { Priority = 20 }),
        [GridTileIconType.Profit] = Sign("Profit", 72, 72, box => new BagIcon(box, "tile/Profit") { Priority = 25 }),
        [GridTileIconType.MultiTapCollect] = Sign("MultiTapCollect", 72, 72, box => new MultiTapCollectGridTileIcon(box) { Priority = 30 }),
        [GridTileIconType.NoEmployees] = Sign("NoEmployees", 72, 72, box => new ButtonGridTileIcon(box, "tile/NoEmployees", 1) { Priority = 35 }),
        [GridTileIconType.MissingRoad] = Sign("MissingRoad", 72, 72, box => new ButtonGridTileIcon(box, "tile/MissingRoad", 2) { Priority = 40 }),
        [GridTileIconType.Activate] = Sign("Activate", 72, 72, box => new ButtonGridTileIcon(box, "tile/Activate") { Priority = 45 }),
        [GridTileIconType.Demolish] = Sign("Demolish", 72, 72, box => new DemolishGridTileIcon(box) { Priority = 50 }),
        [GridTileIconType.FishingMinigame] = Sign("FishingMinigame", 72, 72, box => new ButtonGridTileIcon(box, "tile/FishingMinigame") { Priority = 55 }),
        [GridTileIconType.Citizen] = Sign("Citizen", 72, 72, box => new ButtonGridTileIcon(box, "tile/Citizen") { Priority = 30 }),
        [GridTileIconType.talk] = Sign("talk", 72, 72, box => new TalkBuilding(box) { Priority = 5 }),
        [GridTileIconType.WalkerBalloon] = Sign("WalkerBalloon", 84, 84, box => new WalkerBalloonView(box) { Priority = 55 }, rise: WalkerBalloonView.Height),
        [GridTileIconType.OpeningBanner] = Sign("OpeningBanner", 96, 96, box => new OpeningBannerGridTileIcon(box) { Priority = 60 }, rise: -40)
    };

    public static Template GetAsset(GridTileIconType type) => Templates[type];

    /// <summary>Signs stand on the upper edge of the thing below them.</summary>
    static Template Sign<T>(string name, float width, float height, Func<SceneObject, T> layout, float rise = 0) where T : Component =>
        Ui.View(name, new Place(new Vector2(0.5f, 1), new Vector2(0.5f, 1), new Vector2(0.5f, 0), new Vector2(0, rise), new Vector2(width, height)), layout);
}
