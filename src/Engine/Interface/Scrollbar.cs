namespace Lanting.Engine;

public enum BarDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>A handle that shows which part of something is in view. A press beside it brings it there.</summary>
public sealed class Scrollbar : Widget, IDragHandler
{
    RectTransform? _handle;
    BarDirection _direction;
    float _size = 1, _value, _grip;

    public RectTransform? Handle { get => _handle; set { _handle = value; Show(); } }
    public BarDirection Direction { get => _direction; set { _direction = value; Show(); } }

    /// <summary>Length of the handle, 0 … 1.</summary>
    public float Size
    {
        get => _size;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (value == _size) return;
            _size = value;
            Show();
        }
    }

    /// <summary>0 … 1</summary>
    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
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
        float along = Along(e), start = _value * (1 - _size);
        _grip = along >= start && along <= start + _size ? along - start : _size / 2;
        Follow(along);
    }

    public void OnDrag(PointerEvent e)
    {
        if (IsUsable) Follow(Along(e));
    }

    internal override bool FollowsPointer => true;

    bool IsUpright => _direction is BarDirection.BottomToTop or BarDirection.TopToBottom;
    bool IsTurned => _direction is BarDirection.RightToLeft or BarDirection.TopToBottom;

    float Along(PointerEvent e)
    {
        RectF area = Rect.Area;
        Vector2 point = Rect.Under(e) - area.Min;
        float share = IsUpright ? point.Y / area.Height : point.X / area.Width;
        return IsTurned ? 1 - share : share;
    }

    void Follow(float along)
    {
        if (_size < 1) Value = (along - _grip) / (1 - _size);
    }

    void Show()
    {
        if (_handle == null) return;
        // Without anything to scroll there is nothing to hold.
        _handle.Owner.Active = _size < 1;
        float start = (IsTurned ? 1 - _value : _value) * (1 - _size);
        (_handle.AnchorMin, _handle.AnchorMax) = IsUpright
            ? (new Vector2(0, start), new Vector2(1, start + _size))
            : (new Vector2(start, 0), new Vector2(start + _size, 1));
    }
}
