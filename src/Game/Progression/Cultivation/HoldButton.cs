namespace Lanting;

/// <summary>Works as long as it is held down.</summary>
public sealed class HoldButton : Button
{
    bool _isHeld;

    public event Action<bool>? HeldChanged;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (IsUsable) Set(true);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        Set(false);
    }

    /// <summary>Whatever takes the button away, or the eyes off it, lets go.</summary>
    protected override void OnDisable() => Set(false);

    protected override void OnFocus(bool focus)
    {
        if (!focus) Set(false);
    }

    public void Set(bool isHeld)
    {
        if (_isHeld == isHeld) return;
        _isHeld = isHeld;
        HeldChanged?.Invoke(isHeld);
    }
}
