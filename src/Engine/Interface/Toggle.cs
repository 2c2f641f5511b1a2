namespace Lanting.Engine;

/// <summary>On or off. The mark pops in and out.</summary>
public sealed class Toggle : Widget, IPointerClickHandler
{
    const float MarkTime = 0.12f;

    Drawable? _mark;
    bool _isOn;
    Routine? _showing;

    /// <summary>Shown while on.</summary>
    public Drawable? Mark
    {
        get => _mark;
        set
        {
            _mark = value;
            ShowMark(_isOn ? 1 : 0);
        }
    }

    /// <summary>Raises Changed when it differs.</summary>
    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            _isOn = value;
            StopRoutine(_showing);
            if (IsActive && _mark != null) _showing = Run(MoveMark());
            else ShowMark(value ? 1 : 0);
            Guard.Raise(Changed, value, this);
        }
    }

    public event Action<bool>? Changed;

    public void OnPointerClick(PointerEvent e)
    {
        if (IsUsable) IsOn = !IsOn;
    }

    internal override void SwitchedOff()
    {
        base.SwitchedOff();
        ShowMark(_isOn ? 1 : 0);
    }

    IEnumerator MoveMark()
    {
        for (float time = 0; time < MarkTime; time += Time.UnscaledDelta)
        {
            float part = time / MarkTime;
            ShowMark(_isOn ? Curves.Pop.At(part) : 1 - part);
            yield return null;
        }
        ShowMark(_isOn ? 1 : 0);
    }

    void ShowMark(float size)
    {
        if (_mark == null) return;
        _mark.Enabled = size > 0;
        _mark.Transform.LocalScale = new Vector3(size, size, 1);
    }
}
