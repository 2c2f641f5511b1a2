namespace Lanting.Engine;

/// <summary>Beyond the ends of the content: on without limit, back with a soft pull, or no step further.</summary>
public enum ScrollEdge { Free, Elastic, Clamped }

/// <summary>Shows a part of something larger. It follows the finger, glides on, and springs back from its ends.</summary>
public class ScrollView : Component, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    const float GlideKept = 0.05f, Slowest = 5, SpringTime = 0.1f, Notch = 90, WheelTime = 0.06f, Negligible = 0.01f;

    RectTransform? _viewport, _content;
    Scrollbar? _horizontalBar, _verticalBar;
    Vector2 _grabbed, _start, _last, _lastSize, _wheel;
    bool _isDragging, _showsBars;

    /// <summary>Its own rectangle unless set. Clips what it shows.</summary>
    public RectTransform Viewport
    {
        get => _viewport ?? Rect;
        set => _viewport = value;
    }

    public RectTransform Content
    {
        get => _content ?? throw new InvalidOperationException($"{OwnerOrNone} has no content to scroll");
        set => _content = value;
    }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollEdge Edge { get; set; } = ScrollEdge.Elastic;
    public bool Inertia { get; set; } = true;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>(0, 0) = left and bottom. Content that fits counts as left and top.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            (RectF view, RectF content) = Areas();
            return new Vector2(
                content.Width > view.Width ? (view.X - content.X) / (content.Width - view.Width) : 0,
                content.Height > view.Height ? (view.Y - content.Y) / (content.Height - view.Height) : 1);
        }
        set
        {
            Stop();
            (RectF view, RectF content) = Areas();
            Vector2 room = Vector2.Max(Vector2.Zero, new Vector2(content.Width - view.Width, content.Height - view.Height));
            Vector2 wanted = view.Min - value * room;
            Content.AnchoredPosition += new Vector2(Horizontal ? wanted.X - content.X : 0, Vertical && room.Y > 0 ? wanted.Y - content.Y : 0);
            Tell();
        }
    }

    public Scrollbar? HorizontalBar
    {
        get => _horizontalBar;
        set => Follow(ref _horizontalBar, value, FollowHorizontalBar);
    }

    public Scrollbar? VerticalBar
    {
        get => _verticalBar;
        set => Follow(ref _verticalBar, value, FollowVerticalBar);
    }

    /// <summary>It shows another part of its content, or there is more or less of that.</summary>
    public event Action<Vector2>? Moved;

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (HandOver(e)) return;
        Stop();
        _isDragging = true;
        _grabbed = Viewport.Under(e);
        _start = Content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!_isDragging) return;
        Vector2 moved = Viewport.Under(e) - _grabbed, wanted = _start + new Vector2(Horizontal ? moved.X : 0, Vertical ? moved.Y : 0);
        Vector2 over = Overshoot(wanted - Content.AnchoredPosition);
        if (Edge != ScrollEdge.Free) wanted -= over;
        if (Edge == ScrollEdge.Elastic) wanted += new Vector2(Stretch(over.X, Viewport.Size.X), Stretch(over.Y, Viewport.Size.Y));
        Content.AnchoredPosition = wanted;
    }

    public virtual void OnEndDrag(PointerEvent e) => _isDragging = false;

    public virtual void OnScroll(PointerEvent e)
    {
        (RectF view, RectF content) = Areas();
        bool moves = Vertical && content.Height > view.Height || Horizontal && content.Width > view.Width;
        if (!moves && Outer is { } outer)
        {
            outer.OnScroll(e);
            return;
        }
        Velocity = Vector2.Zero;
        _wheel += Vertical ? new Vector2(0, -e.Scroll * Notch) : new Vector2(e.Scroll * Notch, 0);
    }

    /// <summary>Its own movement; overriders call base first.</summary>
    protected override void OnLateUpdate()
    {
        if (_content == null) return;
        float seconds = Time.UnscaledDelta;
        if (!_isDragging && seconds > 0) Glide(seconds);
        else if (_isDragging && Inertia && seconds > 0)
            Velocity = Vector2.Lerp(Velocity, (_content.AnchoredPosition - _last) / seconds, MathF.Min(1, seconds * 15));
        if (_content.AnchoredPosition != _last || _content.Size != _lastSize) Tell();
        ShowBars();
    }

    internal override void Joined()
    {
        if (Viewport.Owner.Get<ClipArea>() == null) Viewport.Owner.Add<ClipArea>();
    }

    internal override void SwitchedOn() => _last = _content?.AnchoredPosition ?? default;

    internal override void SwitchedOff()
    {
        _isDragging = false;
        Stop();
    }

    /// A finger laid on a gliding list holds it.
    bool IsTouched
    {
        get
        {
            IReadOnlyList<Touch> touches = Input.Touches;
            for (int i = 0; i < touches.Count; i++)
                if (touches[i].Phase == TouchPhase.Began && Viewport.WorldArea.Contains(touches[i].Position)) return true;
            return false;
        }
    }

    ScrollView? Outer => Owner.Parent?.GetInParents<ScrollView>();

    /// A list inside a list moves only along its own way.
    bool HandOver(PointerEvent e)
    {
        Vector2 way = e.Position - e.PressPosition;
        bool isOurs = MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical;
        if (isOurs || Outer is not { IsActive: true } outer) return false;
        e.Dragged = outer.Owner;
        outer.OnBeginDrag(e);
        return true;
    }

    void Glide(float seconds)
    {
        if (Velocity != Vector2.Zero && IsTouched) Stop();
        if (_wheel != Vector2.Zero) Roll(seconds);
        Vector2 over = Edge == ScrollEdge.Free ? Vector2.Zero : Overshoot(Vector2.Zero);
        if (over == Vector2.Zero && Velocity == Vector2.Zero) return;

        Vector2 at = Content.AnchoredPosition, speed = Inertia ? Velocity : Vector2.Zero;
        (at.X, speed.X) = Glide(at.X, speed.X, over.X, seconds);
        (at.Y, speed.Y) = Glide(at.Y, speed.Y, over.Y, seconds);
        Content.AnchoredPosition = at;
        Velocity = speed;
    }

    (float At, float Speed) Glide(float at, float speed, float over, float seconds)
    {
        if (over != 0)
        {
            if (Edge == ScrollEdge.Clamped || MathF.Abs(over) < 0.1f) return (at - over, 0);
            // What shoots over the end is braked first and then pulled back.
            speed *= MathF.Exp(-seconds / SpringTime * 2);
            return (at + speed * seconds - over * (1 - MathF.Exp(-seconds / SpringTime)), MathF.Abs(speed) < Slowest ? 0 : speed);
        }
        speed *= MathF.Pow(GlideKept, seconds);
        return MathF.Abs(speed) < Slowest ? (at, 0) : (at + speed * seconds, speed);
    }

    /// Notches are spread over a few frames and stop at the ends.
    void Roll(float seconds)
    {
        Vector2 step = _wheel * (1 - MathF.Exp(-seconds / WheelTime));
        if (_wheel.LengthSquared() < 1) step = _wheel;
        _wheel -= step;
        Vector2 over = Overshoot(step);
        if (over != Vector2.Zero) _wheel = Vector2.Zero;
        Content.AnchoredPosition += step - over;
    }

    void Stop() => (Velocity, _wheel) = (Vector2.Zero, Vector2.Zero);

    void Tell()
    {
        (_last, _lastSize) = (Content.AnchoredPosition, Content.Size);
        Guard.Raise(Moved, NormalizedPosition, this);
    }

    /// How far the content stands away from where it belongs after a step. Content that fits belongs to the upper left.
    Vector2 Overshoot(Vector2 step)
    {
        (RectF view, RectF content) = Areas();
        float left = content.X + step.X, top = content.Max.Y + step.Y;
        float x = content.Width <= view.Width ? left - view.X : MathF.Max(0, left - view.X) + MathF.Min(0, left + content.Width - view.Max.X);
        float y = content.Height <= view.Height ? top - view.Max.Y : MathF.Min(0, top - view.Max.Y) + MathF.Max(0, top - content.Height - view.Y);
        return new Vector2(Horizontal && MathF.Abs(x) > Negligible ? x : 0, Vertical && MathF.Abs(y) > Negligible ? y : 0);
    }

    /// Both in the units of the viewport. Whatever scale a popup opens with above them plays no part.
    (RectF View, RectF Content) Areas()
    {
        RectF area = Content.Area;
        Vector2 min = area.Min, max = area.Max;
        for (Transform at = Content; at != Viewport && at.Owner.Parent is { } parent; at = parent.Transform)
        {
            Vector2 place = new(at.LocalPosition.X, at.LocalPosition.Y), scale = new(at.LocalScale.X, at.LocalScale.Y);
            (min, max) = (place + min * scale, place + max * scale);
        }
        return (Viewport.Area, RectF.Around(min, max));
    }

    /// The farther, the harder: never more than half the view.
    static float Stretch(float over, float view) => over == 0 || view <= 0 ? 0 : MathF.Sign(over) * view * (1 - 1 / (MathF.Abs(over) * 0.55f / view + 1));

    void ShowBars()
    {
        if (_horizontalBar == null && _verticalBar == null) return;
        (RectF view, RectF content) = Areas();
        Vector2 place = NormalizedPosition;
        _showsBars = true;
        if (_horizontalBar != null) Show(_horizontalBar, view.Width, content.Width, content.X - view.X, place.X);
        if (_verticalBar != null) Show(_verticalBar, view.Height, content.Height, content.Max.Y - view.Max.Y, place.Y);
        _showsBars = false;
    }

    /// The handle shortens while the content is pulled beyond its end.
    static void Show(Scrollbar bar, float view, float content, float pulled, float place)
    {
        float beyond = place < 0 || place > 1 ? MathF.Min(MathF.Abs(pulled), view) : 0;
        bar.Size = content > 0 ? MathF.Min(1, view / content) * (1 - beyond / view) : 1;
        bar.Value = place;
    }

    void Follow(ref Scrollbar? field, Scrollbar? bar, Action<float> follow)
    {
        if (field != null) field.Changed -= follow;
        field = bar;
        if (bar != null) bar.Changed += follow;
    }

    void FollowHorizontalBar(float value)
    {
        if (!_showsBars) NormalizedPosition = NormalizedPosition with { X = value };
    }

    void FollowVerticalBar(float value)
    {
        if (!_showsBars) NormalizedPosition = NormalizedPosition with { Y = value };
    }
}
