namespace Lanting;

/// <summary>The plain entry of a reward list: a picture and what it is.</summary>
public class RewardItem : RewardScrollRectItem
{
    readonly BuildingImage _image;

    public RewardItem(SceneObject box) : base(box)
    {
        _image = Ui.Box(Container, "Image", Place.Fill(bottom: 40)).Add(new BuildingImage { AllowUpscale = true });
        Text = GameText.Create(Container, "Text", Place.BottomStrip(36), 20, Palette.Ink);
        Text.TextField.Fit = TextFit.Shrink;
    }

    protected LocalizedText Text { get; }
    protected virtual float MaxImageWidth => 175;

    public virtual void Initialize(RewardItemData data)
    {
        if (data.BuildingProperties is { } building)
        {
            _image.Initialize(building, MaxImageWidth);
            Text.LocalizedString = building.LocalizedName;
            return;
        }
        if (data.Sprite == null) Log.Error("Sprite is null");
        _image.Initialize(data.Sprite, null, MaxImageWidth);
        Text.LocalizedString = data.Text;
    }
}
