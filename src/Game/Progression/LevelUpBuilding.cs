/*
 * Builds the card of one kind for the list in LevelUpPopup. All of it is set in the constructor
 * from the kind and the level reached, so each celebration makes new cards instead of refilling
 * old ones.
 */
namespace Lanting;

/// <summary>A building that the new level allows. A tap shows more of it.</summary>
public sealed class LevelUpBuilding : RewardScrollRectItem
{
    public const float Width = 226, Height = 256;

    readonly PopupManager _popupManager;
    readonly BuildingProperties _buildingProperties;

    public LevelUpBuilding(SceneObject box, PopupManager popupManager, int level, BuildingProperties building) : base(box)
    {
        (_popupManager, _buildingProperties) = (popupManager, building);
        box.Name = $"{nameof(LevelUpBuilding)}:{building.BaseKey}";
        SceneObject card = Ui.IconButton(Container, "Card", Place.Fill(), building.IsGoldBuilding ? "ui/card jade" : "ui/card gold", OnClick).Owner;
        Image backdrop = Ui.Image(card, "Backdrop", Place.TopStrip(180, 11, 12, 12));
        backdrop.Sprite = BuildingImage.BackdropOf(building);
        // The backdrop lies on the card's button and would otherwise catch the tap meant for it.
        backdrop.TakesPointer = false;
        BuildingImage image = Ui.Box(card, "Building", Place.TopStrip(176, 12, 16, 16)).Add(new BuildingImage { AllowUpscale = true });
        image.Initialize(building, 176);
        GameText.Title(card, "Name", Place.BottomStrip(44, 12, 12, 12), 18, Palette.Ink).LocalizedString = building.LocalizedName;
        NameIsland(card, building);
        // Needs at least one unlock level; LevelUpPopup passes over kinds without any before it
        // makes a card.
        if (building.UnlockLevels[0] == level) Ui.Image(card, "New", Place.TopRight(24, 24, 6, 5), "ui/badge").TakesPointer = false;
    }

    /// <summary>What can't be built on the open island waits on another one.</summary>
    static void NameIsland(SceneObject card, BuildingProperties building)
    {
        // A kind whose ground is found on the open island needs no plate.
        if (ShopGroundBar.IsFoundHere(building.SurfaceType)) return;
        SceneObject plate = Pieces.Passive(Ui.Image(card, "Island", Place.TopStrip(30, 160, 18, 18), "ui/pill")).Owner;
        Pieces.Passive(Ui.Image(plate, "Map", Place.Left(24, 24, 8), "icon/map"));
        // The number is padded to two digits to match the text keys: 3 gives "island.03.name".
        LocalizedText name = GameText.Create(plate, "Name", Place.Fill(36, 0, 10, 3), $"island.{building.BuildXuLie:00}.name", 15, Palette.PaperLight);
        name.TextField.Fit = TextFit.Shrink;
    }

    void OnClick() => _popupManager.RequestPopup(new BuildingPopupRequest1(_buildingProperties, BuildingPopupContent.Preview));
}
