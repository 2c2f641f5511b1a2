namespace Lanting.Engine;

/// <summary>A value along its rectangle's width. The handle keeps the spot where it was taken.</summary>
public class Slider : Widget, IDragHandler
{
    RectTransform? _handle;
    Image? _bar;
    float _min, _max = 1, _value, _grip;
    bool _wholeNumbers;

    public RectTransform? Handle { get => _handle; set { _handle = value; Show(); } }

    /// <summary>Its Fill follows.</summary>
    public Image? Bar { get => _bar; set { _bar = value; Show(); } }

    public float Min { get => _min; set { _min = value; Value = _value; Show(); } }
    public float Max { get => _max; set { _max = value; Value = _value; Show(); } }
    public bool WholeNumbers { get => _wholeNumbers; set { _wholeNumbers = value; Value = _value; } }

    public float Value
    {
        get => _value;
        set
        {
            if (_wholeNumbers) value = MathF.Round(value);
            value = MathF.Max(_min, MathF.Min(_max, value));
            if (value == _value) return;
            _value = value;
            Show();
            Guard.Raise(Changed, value, this);
        }
    }

    public event Action<float>? Changed;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!IsUsable) return;
        Vector2 point = Rect.Under(e);
        bool onHandle = _handle != null && _handle.WorldArea.Contains(new Vector2(e.PressHit.World.X, e.PressHit.World.Y));
        _grip = onHandle ? point.X - Rect.Area.X - Share * Rect.Size.X : 0;
        Follow(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (IsUsable) Follow(e);
    }

    internal override bool FollowsPointer => true;

    float Share => _max > _min ? (_value - _min) / (_max - _min) : 0;

    void Follow(PointerEvent e)
    {
        float width = Rect.Size.X;
        if (width > 0) Value = MathHelper.Lerp(_min, _max, Math.Clamp((Rect.Under(e).X - Rect.Area.X - _grip) / width, 0, 1));
    }

    void Show()
    {
        if (_bar != null) _bar.Fill = Share;
        if (_handle == null) return;
        _handle.AnchorMin = _handle.AnchorMin with { X = Share };
        _handle.AnchorMax = _handle.AnchorMax with { X = Share };
        _handle.AnchoredPosition = _handle.AnchoredPosition with { X = 0 };
    }
}
