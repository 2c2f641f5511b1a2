namespace Lanting;

/// <summary>The plain entry of a reward list: a picture and what it is.</summary>
public class RewardItem : RewardScrollRectItem
{
    readonly Image _image;
    readonly LocalizedText _text;

    public RewardItem(SceneObject box) : base(box)
    {
        _image = Ui.Image(Container, "Image", Place.Fill(bottom: 40));
        _image.KeepAspect = true;
        _text = GameText.Create(Container, "Text", Place.BottomStrip(36), 20, Palette.Ink);
    }

    public virtual void Initialize(RewardItemData data)
    {
        if (data.Sprite == null) Log.Error("Sprite is null");
        _image.Sprite = data.Sprite;
        _text.LocalizedString = data.Text;
    }
}
