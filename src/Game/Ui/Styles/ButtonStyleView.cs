namespace Lanting;

/// <summary>Gives a button its picture and its letters by the name of a style.</summary>
/// <param name="text">None for letters that look the same on each picture.</param>
public sealed class ButtonStyleView(Image buttonImage, TextStyleView? text = null, ButtonStyleType initialButtonStyle = ButtonStyleType.None) : Component
{
    public void ApplyStyle(ButtonStyleType type)
    {
        if (ButtonStyleAssetCollection.GetAsset(type) is { } style) ApplyStyle(style);
    }

    public void ApplyStyle(ButtonStyle style)
    {
        buttonImage.Sprite = style.ButtonImage;
        text?.ApplyStyle(style.TextStyleType);
    }

    protected override void OnStart() => ApplyStyle(initialButtonStyle);
}
