namespace Lanting.Engine;

public enum WidgetState { Normal, Hovered, Pressed, Disabled }

/// <summary>
/// Reacts to the pointer and shows it. What is pressed gives way a little and springs back; this happens only in the picture,
/// so neither layouts, tweeners nor the pointer notice.
/// </summary>
public abstract class Widget : Component, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler
{
    const float PressTime = 0.05f, ReturnTime = 0.12f;
    const float DeepestPress = 0.05f, PressInUnits = 6;
    const float Lit = 0.1f, LightPerSecond = 2.5f;

    static readonly List<Widget> Moving = [];
    static readonly string[] StateNames = ["", " hovered", " pressed", " disabled"];

    bool _interactable = true, _hovered, _dips, _moves, _grey;
    PointerEvent? _press;
    WidgetState _state;
    long _releasedIn;
    float _depth, _returned = 1, _light, _lightGoal;

    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            Wake();
        }
    }

    /// <summary>Interactable, active, and no group above forbids it.</summary>
    public bool IsUsable => IsActive && IsAllowed;

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (!IsUsable) return;
        _press = e;
        _dips = true;
        Wake();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (_press != null && IsWithin(e.Hit.Object)) _releasedIn = Time.Frame;
        _press = null;
        Wake();
    }

    /// <summary>A finger that presses something else lights nothing on its way.</summary>
    public virtual void OnPointerEnter(PointerEvent e)
    {
        if (e is { Pressed: not null }) return;
        _hovered = true;
        Wake();
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        _hovered = false;
        Wake();
    }

    /// <summary>
    /// Called at every change, also by a group above. Shows the picture painted for the state ("ui/button pressed" beside "ui/button");
    /// without one everything in the widget is lit, dimmed or greyed.
    /// </summary>
    protected virtual void ShowState(WidgetState state, bool instant)
    {
        Image? image = Owner.Get<Image>();
        Sprite? painted = image?.Sprite is { } sprite && Pictures.Has(sprite.Name + StateNames[^1]) ? sprite : null;
        if (image != null) image.StateSprite = painted == null || state == WidgetState.Normal ? null : Pictures.Get(painted.Name + StateNames[(int)state]);
        _grey = state == WidgetState.Disabled && painted == null;
        _lightGoal = painted != null ? 0 : state switch { WidgetState.Hovered => Lit, WidgetState.Pressed => -Lit, _ => 0 };
        if (instant) _light = _lightGoal;
    }

    /// The picture beside it has changed; its state has not.
    internal void ShowStateAgain() => Guard.Call(this, static widget => ((Widget)widget).ShowState(((Widget)widget)._state, true));

    /// The finger that holds the widget down.
    internal PointerEvent? Press => _press;

    /// What follows the finger stays pressed wherever it goes; the others let go when they can no longer be clicked.
    internal virtual bool FollowsPointer => false;

    internal WidgetLook Look
    {
        get
        {
            if (_depth == 0) return new WidgetLook(Vector2.Zero, 1, _light, _grey);
            RectF area = Rect.WorldArea;
            float give = MathF.Min(DeepestPress, PressInUnits / MathF.Max(Rect.Size.X, Rect.Size.Y));
            return new WidgetLook(area.Center, 1 - _depth * give, _light, _grey);
        }
    }

    internal static void MoveAll()
    {
        for (int i = Moving.Count - 1; i >= 0; i--)
            if (i < Moving.Count) Moving[i].Move(Time.UnscaledDelta);
    }

    /// Whatever happened to it, the widget shows the outcome once, in this frame.
    internal void Wake()
    {
        if (_moves || OwnerOrNone is not { IsActive: true }) return;
        _moves = true;
        Moving.Add(this);
    }

    internal override void SwitchedOn()
    {
        _state = StateNow;
        ShowStateAgain();
    }

    internal override void SwitchedOff()
    {
        (_press, _hovered, _dips, _depth, _returned) = (null, false, false, 0, 1);
        if (_moves) Rest();
    }

    bool IsAllowed
    {
        get
        {
            if (!_interactable) return false;
            for (SceneObject? at = Owner; at != null; at = at.Parent)
                if (at.Get<CanvasGroup>() is { Enabled: true, Interactable: false }) return false;
            return true;
        }
    }

    WidgetState StateNow
    {
        get
        {
            if (!IsAllowed) return WidgetState.Disabled;
            if (IsHeld) return WidgetState.Pressed;
            // The pointer module tells of hovering again one frame after a release.
            return _hovered || _releasedIn == Time.Frame ? WidgetState.Hovered : WidgetState.Normal;
        }
    }

    bool IsHeld => _press != null && (FollowsPointer || _press.CanClick && IsWithin(_press.Hit.Object));

    bool IsWithin(SceneObject? item)
    {
        while (item != null && item != Owner) item = item.Parent;
        return item != null;
    }

    void Move(float seconds)
    {
        if (_press != null && !IsDown(_press.Id)) _press = null;
        WidgetState state = StateNow;
        if (state != _state)
        {
            _state = state;
            Guard.Call(this, static widget => ((Widget)widget).ShowState(((Widget)widget)._state, false));
        }
        MovePress(seconds);
        float step = seconds * LightPerSecond;
        _light = _light < _lightGoal ? MathF.Min(_lightGoal, _light + step) : MathF.Max(_lightGoal, _light - step);
        if (_press == null && _depth == 0 && _light == _lightGoal && _releasedIn != Time.Frame) Rest();
    }

    /// Even the shortest tap goes all the way down, then springs back slightly too far.
    void MovePress(float seconds)
    {
        if (_dips || _state == WidgetState.Pressed)
        {
            _depth = MathF.Min(1, _depth + seconds / PressTime);
            _returned = 0;
            if (_depth == 1) _dips = false;
        }
        else if (_returned < 1)
        {
            _returned = MathF.Min(1, _returned + seconds / ReturnTime);
            float left = 1 - _returned;
            _depth = _returned == 1 ? 0 : left * left * (2.7f * left - 1.7f);
        }
    }

    void Rest()
    {
        _moves = false;
        Moving.Remove(this);
    }

    /// A press ends without a word when the event system is switched off.
    static bool IsDown(int finger)
    {
        IReadOnlyList<Touch> touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
            if (touches[i].Id == finger) return true;
        return false;
    }
}

/// What a widget does to everything drawn in it: smaller about its centre, lighter or darker, grey.
readonly record struct WidgetLook(Vector2 Center, float Scale, float Light, bool IsGrey)
{
    public static readonly WidgetLook None = new(Vector2.Zero, 1, 0, false);
}
