namespace Lanting.Engine;

/// <summary>Fades, disables or hides from the pointer everything below it.</summary>
public sealed class CanvasGroup : Component
{
    bool _interactable = true;
    float _alpha = 1;

    /// <summary>From 0 to 1. The last step of a fade may ask for less than nothing, which would light up for a frame.</summary>
    public float Alpha
    {
        get => _alpha;
        set => _alpha = Math.Clamp(value, 0, 1);
    }

    /// <summary>While false, the widgets below are disabled.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            TellWidgets();
        }
    }

    /// <summary>While false, the pointer falls through.</summary>
    public bool TakesPointer { get; set; } = true;

    /// <summary>When it came into sight.</summary>
    internal double Since { get; private set; } = double.NegativeInfinity;

    internal override void SwitchedOn()
    {
        Since = Time.UnscaledNow;
        TellWidgets();
    }

    internal override void SwitchedOff() => TellWidgets();

    void TellWidgets()
    {
        if (OwnerOrNone is not { IsActive: true }) return;
        List<Widget> widgets = [];
        Owner.Collect(widgets);
        foreach (Widget widget in widgets) widget.Wake();
    }
}
