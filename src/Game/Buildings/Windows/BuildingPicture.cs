namespace Lanting;

/// <summary>
/// A building behind a gilded rim, on its own ground, with its plot's size and what it yields besides money. One that stands
/// shows its level in stars, a kind that doesn't yet whether the island has one. A landmark shines.
/// </summary>
public sealed class BuildingPicture : Component
{
    const int StarCount = 5;

    static readonly Color Halo = new(255, 226, 140, 190);

    readonly Image _backdrop, _material, _equipment;
    readonly SceneObject _landmarkGlow;
    readonly BuildingImage _image;
    readonly LocalizedText _size;
    readonly SceneObject _starPlate;
    readonly Image[] _stars;

    /// <param name="room">Where the building stands on its ground.</param>
    public BuildingPicture(SceneObject box, in Place room, bool showsStanding = false)
    {
        SceneObject scene = Ui.Box(box, "Scene", Place.Fill(5, 5, 5, 5));
        scene.Add(new ClipArea());
        _backdrop = Ui.Image(scene, "Backdrop", Place.Fill());
        Image glow = Ui.Image(scene, "LandmarkGlow", Place.Fill(-40, -40, -40, -40), "ui/glow");
        (_landmarkGlow, glow.Color) = (glow.Owner, Halo);
        _image = Ui.Box(scene, "Building", Place.Fill(10, 10, 12, 10)).Add(new BuildingImage { AllowUpscale = true, IsGrounded = true, Room = room, ShowsStanding = showsStanding });
        Ui.Image(box, "Rim", Place.Fill(), "ui/window").TakesPointer = false;
        _size = GameText.Create(box, "Size", Place.BottomRight(60, 24, 52, 18), 18, Palette.PaperLight, Align.Right);
        _size.Owner.Add(new Outline { Color = Palette.Ink, Width = 2 });

        SceneObject output = Ui.Box(box, "Output", Place.TopRight(100, 46, 14, 14));
        output.Add(new Row { Spacing = 6, ChildAlign = Align.Right });
        _material = Ui.Image(output, "Material", Place.Center(46, 46));
        _equipment = Ui.Image(output, "Equipment", Place.Center(46, 46));
        _starPlate = Ui.Image(box, "Stars", Place.Bottom(StarCount * 34 + 28, 42, 12), "ui/pill").Owner;
        _stars = [.. Enumerable.Range(0, StarCount).Select(i => Ui.Image(_starPlate, $"Star{i}", Place.Left(32, 32, 13 + i * 34, 1)))];
    }

    /// <param name="level">None for a kind that doesn't stand yet.</param>
    public void Show(BuildingProperties building, int? level)
    {
        _backdrop.Sprite = BuildingImage.BackdropOf(building);
        _landmarkGlow.Active = building is LandmarkBuildingProperties;
        _image.Initialize(building, float.MaxValue);
        _size.LocalizedString = Localization.Literal($"{building.Size.u}×{building.Size.v}");
        BuildingImage.ShowYield(_material, "material", building.SuiPianBuilding);
        BuildingImage.ShowYield(_equipment, "equipment", building.ZhuangBeiBuilding);
        _starPlate.Active = level != null && building.MaximumLevel > 0;
        if (!_starPlate.Active) return;
        int full = (int)MathF.Floor((float)level!.Value / building.MaximumLevel * StarCount);
        for (int i = 0; i < StarCount; i++) _stars[i].Sprite = Pictures.Get(i < full ? "icon/star" : "icon/star empty");
    }
}
