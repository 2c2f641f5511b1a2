namespace Lanting;

/// <summary>How a switch looks: one picture and one colour of its caption for on, another for off.</summary>
public sealed class ToggleButton(Image buttonImage, LocalizedText text) : Component
{
    public Sprite EnabledButtonSprite { get; init; } = Pictures.Get("ui/switch on");
    public Sprite DisabledButtonSprite { get; init; } = Pictures.Get("ui/switch off");
    public Color EnabledTextColor { get; init; } = Palette.Ink;
    public Color DisabledTextColor { get; init; } = Palette.InkSoft;

    public void SetState(bool isEnabled, ILocalizedString caption)
    {
        text.LocalizedString = caption;
        text.TextField.Color = isEnabled ? EnabledTextColor : DisabledTextColor;
        buttonImage.Sprite = isEnabled ? EnabledButtonSprite : DisabledButtonSprite;
    }
}
