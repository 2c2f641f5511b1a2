namespace Lanting;

/// <summary>The plain entry of a reward list: a picture and what it is.</summary>
public class RewardItem : RewardScrollRectItem
{
    readonly BuildingImage _image;
    readonly LocalizedText _text;

    public RewardItem(SceneObject box) : base(box)
    {
        _image = Ui.Box(Container, "Image", Place.Fill(bottom: 40)).Add(new BuildingImage { AllowUpscale = true });
        _text = GameText.Create(Container, "Text", Place.BottomStrip(36), 20, Palette.Ink);
        _text.TextField.Fit = TextFit.Shrink;
    }

    protected virtual float MaxImageWidth => 175;

    public virtual void Initialize(RewardItemData data)
    {
        if (data.BuildingProperties is { } building)
        {
            _image.Initialize(building, MaxImageWidth);
            _text.LocalizedString = building.LocalizedName;
            return;
        }
        if (data.Sprite == null) Log.Error("Sprite is null");
        _image.Initialize(data.Sprite, null, MaxImageWidth);
        _text.LocalizedString = data.Text;
    }
}
