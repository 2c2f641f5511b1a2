namespace Lanting;

/// <summary>A plain row of buttons until the display is built.</summary>
public sealed class TownButtons : Component
{
    PopupManager _popupManager = null!;

    public TownButtons(SceneObject display)
    {
        SceneObject row = Ui.Box(display, "Buttons", Place.TopRight(216, 64, 16, 16));
        Ui.IconButton(row, "Settings", Place.Right(64, 64), "menu/settings", () => _popupManager.RequestPopup(new SettingsPopupRequest()));
        Ui.IconButton(row, "Roads", Place.Center(64, 64), "menu/road", () => _popupManager.RequestPopup(new RoadSelectionPopupRequest()));
        ModifyName rename = Panel.Create(display, box => new ModifyName(box));
        XinXiShow card = Panel.Create(display, box => new XinXiShow(box, rename));
        Ui.IconButton(row, "Player", Place.Left(64, 64), "menu/account", card.Show);
        Region = row.Add(new HUDRegion(HUDRegionType.SettingsButton, row.Add(new HUDRegionElement())));
    }

    public HUDRegion Region { get; }

    public void Initialize(PopupManager popupManager) => _popupManager = popupManager;
}
