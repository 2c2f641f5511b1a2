/*
 * Draws one kind as a card: its ground, picture, name, type and size and, where the picture counts
 * as locked, the level that frees it. The constructor lays out empty parts, and Initialize fills
 * them; until then a tap does nothing. FetterPopup makes these cards from the template both for
 * the grid of its collection and for its bond pages.
 */
namespace Lanting;

/// <summary>A kind in the collection: what it is, and whether the island has it. A tap shows it closer.</summary>
public sealed class FetterBuilding : Component
{
    public const float Width = 204, Height = 222;

    const float MaxImageWidth = 170;

    public static readonly Template Template = Ui.View("FetterBuilding", Place.TopLeft(Width, Height), box => new FetterBuilding(box));

    readonly Image _backdrop;
    readonly BuildingImage _buildingImage;
    readonly LocalizedText _name, _kind, _size, _level;
    readonly SceneObject _lock;
    PopupManager? _popupManager;
    BuildingProperties? _buildingProperties;

    FetterBuilding(SceneObject box)
    {
        box.Add(new Image { Sprite = Pictures.Get("ui/card") });
        box.Add<Button>().Clicked += OnClick;
        SceneObject scene = Ui.Box(box, "Scene", Place.TopStrip(128, 11, 12, 12));
        scene.Add<ClipArea>();
        _backdrop = Pieces.Passive(Ui.Image(scene, "Backdrop", Place.Fill()));
        _buildingImage = Ui.Box(scene, "Building", Place.Fill(0, 4, 0, 4)).Add(new BuildingImage { ShowsStanding = true, IsSmall = true });
        _name = GameText.Title(box, "Name", Place.TopStrip(24, 137, 10, 10), 17, Palette.Ink);
        _kind = Line(box, "Kind", Place.TopStrip(17, 161, 10, 10), Align.Center);
        _size = Line(box, "Size", Place.TopStrip(17, 177, 10, 10), Align.Center);
        _lock = Ui.Box(box, "Level", Place.TopStrip(17, 193, 10, 10));
        _level = Line(_lock, "Words", Place.Fill(), Align.Center);
        _level.TextField.Color = Palette.Lacquer;
    }

    /// <summary>
    /// Can run again on a card that already showed another kind: it sets each part that depends on
    /// the kind, the lock included, so nothing of the last one stays visible.
    /// </summary>
    public void Initialize(PopupManager popupManager, BuildingProperties buildingProperties)
    {
        (_popupManager, _buildingProperties) = (popupManager, buildingProperties);
        Owner.Name = buildingProperties.BaseKey;
        // Kinds that fit any land have no ground of their own and borrow the grass; the others
        // name their picture by their surface type.
        _backdrop.Sprite = Pictures.Get($"surface/{(buildingProperties.SurfaceType == SurfaceType.AnyTypeOfLand ? SurfaceType.Grass : buildingProperties.SurfaceType)} Background");
        _buildingImage.Initialize(buildingProperties, MaxImageWidth);
        _name.LocalizedString = buildingProperties.LocalizedName;
        _kind.LocalizedString = Localization.Key($"fetter.type.{buildingProperties.Type}");
        _size.LocalizedString = Localization.Format(Localization.Key("fetter.size"), Localization.Integer(buildingProperties.Size.u), Localization.Integer(buildingProperties.Size.v));
        // Asked after the picture got its kind, since its Type decides. The level is only worked
        // out for a locked card; on others the old words stay, hidden.
        _lock.Active = _buildingImage.Type == 1;
        if (_lock.Active) _level.LocalizedString = Localization.Format(Localization.Key("fetter.unlocklevel"), Localization.Integer(ShopBuildings.FirstLevel(buildingProperties)));
    }

    public void OnClick()
    {
        // Both fields are set together, so this one check covers the popup manager too.
        if (_buildingProperties != null) _popupManager!.RequestPopup(new BuildingPopupRequest1(_buildingProperties, BuildingPopupContent.Preview));
    }

    static LocalizedText Line(SceneObject box, string name, in Place place, Align align)
    {
        LocalizedText line = GameText.Create(box, name, place, 14, Palette.InkSoft, align);
        line.TextField.Fit = TextFit.Shrink;
        return line;
    }
}
