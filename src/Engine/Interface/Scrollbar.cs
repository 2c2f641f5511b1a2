namespace Lanting.Engine;

public enum BarDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>A handle that shows which part of something is in view. A press beside it brings it there.</summary>
public sealed class Scrollbar : Widget, IDragHandler
{
    const float ShortestHandle = 28;

    RectTransform? _handle;
    BarDirection _direction;
    float _size = 1, _value, _grip;

    public RectTransform? Handle { get => _handle; set { _handle = value; Show(); } }
    public BarDirection Direction { get => _direction; set { _direction = value; Show(); } }

    /// <summary>Length of the handle, 0 … 1. It stays long enough to be taken.</summary>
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
        float along = Along(e), length = HandleLength, start = _value * (1 - length);
        _grip = along >= start && along <= start + length ? along - start : length / 2;
        Follow(along);
    }

    public void OnDrag(PointerEvent e)
    {
        if (IsUsable) Follow(Along(e));
    }

    internal override bool FollowsPointer => true;

    bool IsUpright => _direction is BarDirection.BottomToTop or BarDirection.TopToBottom;
    bool IsTurned => _direction is BarDirection.RightToLeft or BarDirection.TopToBottom;

    float HandleLength
    {
        get
        {
            Vector2 size = OwnerOrNone?.Rect.Size ?? Vector2.Zero;
            float track = IsUpright ? size.Y : size.X;
            return track > 2 * ShortestHandle ? MathF.Max(_size, ShortestHandle / track) : _size;
        }
    }

    float Along(PointerEvent e)
    {
        RectF area = Rect.Area;
        Vector2 point = Rect.Under(e) - area.Min;
        float share = IsUpright ? point.Y / area.Height : point.X / area.Width;
        return IsTurned ? 1 - share : share;
    }

    void Follow(float along)
    {
        if (_size < 1) Value = (along - _grip) / (1 - HandleLength);
    }

    void Show()
    {
        if (_handle == null) return;
        // Without anything to scroll there is nothing to hold.
        _handle.Owner.Active = _size < 1;
        float length = HandleLength, start = (IsTurned ? 1 - _value : _value) * (1 - length);
        (_handle.AnchorMin, _handle.AnchorMax) = IsUpright
            ? (new Vector2(0, start), new Vector2(1, start + length))
            : (new Vector2(start, 0), new Vector2(start + length, 1));
    }
}
