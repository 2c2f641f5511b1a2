namespace Lanting;

/// <summary>Keeps a rectangle within the part of the screen that nothing covers.</summary>
public sealed class SafeAreaRect(RectTransform rectTransform, bool activateOnStart = true) : ScreenFitter
{
    bool _started;

    public bool IsApplied { get; private set; }

    public void Enable()
    {
        IsApplied = true;
        // Nothing reaches into a window, so all of it is safe.
        SetSafeArea(Vector2.Zero, Vector2.One);
    }

    public void Disable()
    {
        if (IsApplied) SetSafeArea(Vector2.Zero, Vector2.One);
        IsApplied = false;
    }

    /// <summary>In fractions of the parent.</summary>
    public void SetSafeArea(Vector2 position, Vector2 size) => (rectTransform.AnchorMin, rectTransform.AnchorMax) = (position, position + size);

    protected override void Fit()
    {
        if (IsApplied || activateOnStart && !_started) Enable();
        _started = true;
    }
}
