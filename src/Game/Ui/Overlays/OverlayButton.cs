namespace Lanting;

/// <summary>A button of an overlay that can be pressed or shows that it can't.</summary>
public sealed class OverlayButton(Button button, Image image, Sprite activeSprite, Sprite inactiveSprite) : Component
{
    Action? _onClick;

    public void Initialize(bool active, Action onClick)
    {
        _onClick = onClick;
        image.Sprite = active ? activeSprite : inactiveSprite;
        button.Interactable = active;
    }

    protected override void OnCreate() => button.Clicked += OnClick;

    public void OnClick() => _onClick?.Invoke();
}
