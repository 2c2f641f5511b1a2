namespace Lanting;

/// <summary>A chest on the shelf. What is done with it differs: the wooden one is free, the others take keys or money.</summary>
public abstract class ChestShopItem : ShopItem
{
    readonly Image _chestImage;
    readonly LocalizedText _chestNameLabel, _bannerText;
    readonly SceneObject _banner;

    protected ChestShopItem(SceneObject box, string edge)
    {
        box.Add(new Image { Sprite = Pictures.Get("ui/card " + edge) });
        FrameButton = box.Add<Button>();
        FrameButton.Clicked += OnItemClicked;
        Scene = Ui.Image(box, "Scene", Place.TopStrip(218, 12, 13, 13), "shop/niche").Owner;
        Pieces.Passive(Ui.Image(Scene, "Warmth", Place.Fill(6, 6, 6, 6), "ui/glow"));
        _chestImage = Pieces.Passive(Ui.Image(Scene, "Chest", Place.Center(146, 146, 0, -22)));
        _banner = Pieces.Passive(Ui.Image(box, "Banner", Place.Top(168, 46, 20), "ui/ribbon")).Owner;
        _bannerText = GameText.Create(_banner, "Text", Place.Fill(24, 0, 24, 12), 16, Palette.PaperLight);
        _bannerText.TextField.Fit = TextFit.Shrink;
        _chestNameLabel = GameText.Title(box, "Name", Place.TopStrip(34, 236, 12, 12), 20, Palette.Ink);
    }

    public abstract TreasureChestType TreasureChestType { get; }

    protected Button FrameButton { get; }
    protected SceneObject Scene { get; }
    protected Image ChestImage => _chestImage;

    protected static Template CreateTemplate<T>(Func<SceneObject, T> layout) where T : Component =>
        Ui.View(typeof(T).Name, Place.TopLeft(CurrencyIAPShopItem.Width, ShopPopup.ListHeight), layout);

    protected void Show(ILocalizedString name)
    {
        _chestNameLabel.LocalizedString = name;
        _chestImage.Sprite = Pictures.Get($"sign/{TreasureChestType}Chest");
    }

    /// <summary>Shows a word across the card; none hides it.</summary>
    protected void ShowBanner(string? key)
    {
        _banner.Active = key != null;
        if (key != null) _bannerText.LocalizedString = Localization.Key(key);
    }
}
