namespace Lanting;

/// <summary>A landmark has a page of its own: it comes out of the light, and there is time to look at it.</summary>
public sealed class TreasureChestPopupLandmarkView
{
    readonly SceneObject _root;
    readonly BuildingImage _buildingImage;
    readonly LocalizedText _buildingName, _story;
    readonly Tweener _flashTweener, _showTweener;

    public TreasureChestPopupLandmarkView(SceneObject view, Action onContinue)
    {
        _root = Ui.Box(view, "Landmark", Place.Fill());
        SceneObject stage = Ui.Box(_root, "Stage", Place.Center(620, 340, 0, 18));
        _buildingImage = Ui.Box(stage, "Building", Place.Fill()).Add(new BuildingImage { AllowUpscale = true });
        SceneObject plate = Ui.Box(_root, "Plate", Place.Bottom(760, 92, 116));
        _buildingName = Words(plate, "Name", Place.TopStrip(48), 38, Palette.Gilded);
        _buildingName.TextField.Typeface = Typeface.Title;
        _story = Words(plate, "Story", Place.BottomStrip(34), 19, Palette.Paper);
        WayOn = Ui.IconButton(_root, "Continue", Place.Bottom(220, 66, 34), "ui/button gold", () =>
        {
            AudioManager.Play(Clip.ButtonClick);
            onContinue();
        });
        GameText.Caption(WayOn, "chest.continue", 26);

        Image flash = Pieces.Passive(Ui.Image(_root, "Flash", Place.Fill(-400, -400, -400, -400)));
        flash.Color = new Color(255, 240, 206);
        _flashTweener = flash.Owner.Add(new Tweener(new ImageAlphaTweenerTrack(flash) { From = 0.85f, To = 0, Duration = 0.9f }));
        _showTweener = stage.Add(new Tweener(
            Scaling.Pop(stage.Transform, 0.5f, 0.7f),
            Scaling.Pop(plate.Transform, 0, 0.35f, 0.5f)));
    }

    public Button WayOn { get; }

    public void Initialize(BuildingProperties building)
    {
        _root.Active = true;
        _buildingImage.Initialize(building, 560);
        _buildingName.LocalizedString = building.LocalizedName;
        _story.LocalizedString = Localization.Key(building.StringReference + ".line");
        _flashTweener.Restart();
        _showTweener.Restart();
        AudioManager.Play(Clip.TreasureChestItemDrop, delay: 0.3f);
    }

    public void SetActive(bool active) => _root.Active = active;

    static LocalizedText Words(SceneObject parent, string name, in Place place, float size, Color color)
    {
        LocalizedText text = GameText.Create(parent, name, place, size, color);
        text.TextField.Fit = TextFit.Shrink;
        text.Owner.Add(new Outline { Color = Palette.Edge, Width = 2.6f });
        return text;
    }
}
