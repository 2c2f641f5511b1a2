namespace Lanting;

/// <summary>The card of a building that can be won, or was.</summary>
public sealed class LotteryBuilding : Component
{
    public const float Width = 190, Height = 214;

    public static readonly Template Template = Ui.View("LotteryBuilding", Place.TopLeft(Width, Height), box => new LotteryBuilding(box));

    readonly Image _card, _backdrop;
    readonly BuildingImage _buildingImage;
    readonly LocalizedText _name;
    PopupManager? _popupManager;

    public LotteryBuilding(SceneObject box)
    {
        _card = box.Add(new Image { Sprite = Pictures.Get("ui/card") });
        box.Add<Button>().Clicked += OnClick;
        SceneObject scene = Ui.Box(box, "Scene", Place.Fill(12, 11, 12, 46));
        scene.Add<ClipArea>();
        _backdrop = Pieces.Passive(Ui.Image(scene, "Backdrop", Place.Fill()));
        _buildingImage = Ui.Box(scene, "Building", Place.Fill(0, 6, 0, 4)).Add(new BuildingImage { AllowUpscale = true });
        _name = GameText.Title(box, "Name", Place.BottomStrip(26, 15, 19, 19), 17, Palette.Ink);
    }

    public BuildingProperties? Building { get; private set; }

    /// <summary>Its letters are made for the size at which the card is shown.</summary>
    public void SharpenFor(float scale)
    {
        _name.TextField.Rect.Set(Place.Bottom((Width - 38) * scale, 26 * scale, 28 - 13 * scale));
        _name.TextField.Size = 17 * scale;
        _name.Transform.LocalScale = new Vector3(1 / scale, 1 / scale, 1);
    }

    public void Initialize(PopupManager popupManager, BuildingProperties building)
    {
        (_popupManager, Building) = (popupManager, building);
        _card.Sprite = Pictures.Get(BuildingImage.RarityOf(building) is { } rarity ? "ui/card " + rarity : "ui/card");
        _backdrop.Sprite = BuildingImage.BackdropOf(building);
        _buildingImage.Initialize(building, 158);
        _name.LocalizedString = building.LocalizedName;
    }

    void OnClick()
    {
        if (Building != null) _popupManager?.RequestPopup(new BuildingPopupRequest1(Building, BuildingPopupContent.Preview));
    }
}
