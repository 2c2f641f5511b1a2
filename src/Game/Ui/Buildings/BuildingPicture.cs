/*
 * Layers a backdrop, a BuildingImage, a rim and a plate of stars once in the constructor; Show
 * then refills the same parts for each kind and moves the building up or down, depending on
 * whether stars are shown.
 */
namespace Lanting;

/// <summary>A building behind a gilded rim, on its own ground, with its plot's size and, once it stands, its level in stars.</summary>
public sealed class BuildingPicture : Component
{
    const int StarCount = 5;
    /// <summary>
    /// BuildingImage takes the smaller of this and its room. In a box 372 wide the room is 372 - 10
    /// - 32 = 330, so this limit decides.
    /// </summary>
    const float MaxImageWidth = 300;

    static readonly Place AboveStars = Place.Fill(16, 20, 16, 44), OnMeadow = Place.Fill(16, 62, 16, 8);

    readonly Image _backdrop;
    readonly BuildingImage _image;
    readonly LocalizedText _size;
    readonly SceneObject _starPlate;
    readonly Image[] _stars;

    public BuildingPicture(SceneObject box)
    {
        SceneObject scene = Ui.Box(box, "Scene", Place.Fill(5, 5, 5, 5));
        scene.Add(new ClipArea());
        _backdrop = Ui.Image(scene, "Backdrop", Place.Fill());
        _image = Ui.Box(scene, "Building", AboveStars).Add(new BuildingImage { AllowUpscale = true });
        Ui.Image(box, "Rim", Place.Fill(), "ui/window").TakesPointer = false;
        _size = GameText.Create(box, "Size", Place.TopRight(150, 26, 14, 12), 18, Palette.PaperLight, Align.Right);
        _size.Owner.Add(new Outline { Color = Palette.Ink, Width = 2 });
        _starPlate = Ui.Image(box, "Stars", Place.Bottom(StarCount * 34 + 28, 42, 12), "ui/pill").Owner;
        // Star i starts at 13 + 34 × i, so the five start at 13, 47, 81, 115 and 149 on a plate
        // 198 wide.
        _stars = [.. Enumerable.Range(0, StarCount).Select(i => Ui.Image(_starPlate, $"Star{i}", Place.Left(32, 32, 13 + i * 34, 1)))];
    }

    /// <param name="level">None for a kind that doesn't stand yet.</param>
    public void Show(BuildingProperties building, int? level)
    {
        _backdrop.Sprite = Pictures.Get($"surface/{(building.SurfaceType == SurfaceType.AnyTypeOfLand ? SurfaceType.Grass : building.SurfaceType)} Background");
        bool hasStars = level != null && building.MaximumLevel > 0;
        // Has to come before Initialize, which scales the building to the room it finds.
        _image.Rect.Set(hasStars ? AboveStars : OnMeadow);
        _image.Initialize(building, MaxImageWidth);
        _size.LocalizedString = Localization.Format(Localization.Key("info.size"), Localization.Literal($"{building.Size.u}×{building.Size.v}"));
        _starPlate.Active = hasStars;
        if (!hasStars) return;
        // Rounds down: level 3 of 10 gives 1.5 and so one full star, and only the highest level
        // fills all five. The cast avoids whole-number division, and hasStars has ruled out a
        // maximum of zero.
        int full = (int)MathF.Floor((float)level!.Value / building.MaximumLevel * StarCount);
        for (int i = 0; i < StarCount; i++) _stars[i].Sprite = Pictures.Get(i < full ? "icon/star" : "icon/star empty");
    }
}
