namespace Lanting;

/// <summary>
/// Adds the pinch to the standard pointer events. Dragging fingers make one, so does the wheel, softly and at the cursor,
/// and so does a drag with the right or middle button.
/// </summary>
public sealed class MultiTouchInputModule : PointerModule
{
    const float ScrollScaleFactor = 0.1f;

    static readonly List<PointerHit> Hits = [];

    /// <summary>Fingers in the gesture. One that joins takes the place of one that left.</summary>
    readonly List<PointerEvent?> _fingers = [];
    readonly PinchEventData _pinch = new();
    CenterVelocity _velocity;
    Hand _hand;

    /// <summary>What makes the present gesture: never two at once.</summary>
    enum Hand { None, Fingers, Wheel, PanButton }

    /// <summary>Notches of this frame, up is positive.</summary>
    public static float ScrollDelta => Input.Wheel;

    public override void Process()
    {
        base.Process();
        for (int i = 0; i < Input.Touches.Count; i++) Follow(Input.Touches[i]);
        if (_hand == Hand.Fingers) Move(Center(), Distance());
        FollowMouse();
    }

    protected override void OnDisable() => End();

    void Follow(Touch touch)
    {
        if (Pointer(touch.Id) is not { } finger)
        {
            int left = _fingers.FindIndex(known => known?.Id == touch.Id);
            if (left < 0) return;
            _fingers[left] = null;
            Recount();
            return;
        }
        // Drags are recognised even where nothing but the pinch wants them.
        if (touch.Phase == TouchPhase.Began && finger.Dragged == null) finger.Dragged = HandlerOf<IPinchHandler>(finger.Hit.Object);
        if (!finger.IsDragging || _fingers.Contains(finger)) return;

        if (_hand != Hand.Fingers) End();
        int free = _fingers.IndexOf(null);
        if (free >= 0) _fingers[free] = finger;
        else _fingers.Add(finger);
        if (_hand != Hand.Fingers) Begin(Hand.Fingers, finger.PressHit.Object, Center());
        else Recount();
    }

    void Recount()
    {
        int count = 0;
        foreach (PointerEvent? finger in _fingers)
            if (finger != null) count++;
        _pinch.Pointers = count;
        _pinch.Center = Center();
        _pinch.Delta = Vector2.Zero;
        _pinch.Distance = Distance();
        _pinch.ScaleDelta = 1;
        if (count > 0) _velocity.Clear();
        else if (_hand == Hand.Fingers) End();
    }

    void FollowMouse()
    {
        if (_hand == Hand.Fingers) return;
        if (Input.IsPanning)
        {
            if (_hand == Hand.Wheel) End();
            if (_hand == Hand.None) Begin(Hand.PanButton, Under(Input.Position), Input.Position);
            else Move(Input.Position, 0);
        }
        else if (_hand == Hand.PanButton)
        {
            End();
        }
        else if (Input.WheelGlide != 0)
        {
            if (_hand == Hand.None)
            {
                // What is left of a turn over a list isn't meant for the town behind its window.
                if (Input.Wheel == 0) return;
                SceneObject? under = Under(Input.Position);
                if (HandlerOf<IScrollHandler>(under) != null) return;
                Begin(Hand.Wheel, under, Input.Position);
            }
            (_pinch.Center, _pinch.Delta, _pinch.ScaleDelta) = (Input.Position, Vector2.Zero, MathF.Exp(ScrollScaleFactor * Input.WheelGlide));
            Send<IPinchHandler, PinchEventData>(_pinch.Target, _pinch, static (handler, e) => handler.OnPinch(e));
        }
        else if (_hand == Hand.Wheel)
        {
            End();
        }
    }

    void Begin(Hand hand, SceneObject? under, Vector2 center)
    {
        _hand = hand;
        // A carried building holds the finger on it; the wheel and the pan button still move the view.
        _pinch.Target = (hand == Hand.Fingers ? HandlerOf<IPinchHandler>(under) : HandlerOf<IBeginPinchHandler>(under)) ?? under;
        (_pinch.Pointers, _pinch.Center, _pinch.Delta, _pinch.Velocity, _pinch.Distance, _pinch.ScaleDelta) = (1, center, Vector2.Zero, Vector2.Zero, 0, 1);
        _velocity.Clear();
        Send<IBeginPinchHandler, PinchEventData>(_pinch.Target, _pinch, static (handler, e) => handler.OnBeginPinch(e));
    }

    void Move(Vector2 center, float distance)
    {
        (Vector2 before, float distanceBefore) = (_pinch.Center, _pinch.Distance);
        (_pinch.Center, _pinch.Distance) = (center, distance);
        _velocity.Add(center, Time.UnscaledNow);
        // Also while the hand rests: letting go then must not throw the view.
        _pinch.Velocity = _velocity.Value;
        if (Vector2.DistanceSquared(center, before) < 1e-10f && KVOUtilities.Approximately(distance, distanceBefore)) return;

        _pinch.Delta = center - before;
        _pinch.ScaleDelta = distance > 1e-9f && distanceBefore > 1e-9f ? distance / distanceBefore : 1;
        Send<IPinchHandler, PinchEventData>(_pinch.Target, _pinch, static (handler, e) => handler.OnPinch(e));
    }

    void End()
    {
        if (_hand == Hand.None) return;
        _hand = Hand.None;
        _fingers.Clear();
        (_pinch.Pointers, _pinch.Center, _pinch.Delta, _pinch.Distance, _pinch.ScaleDelta) = (0, Vector2.Zero, Vector2.Zero, 0, 1);
        Send<IEndPinchHandler, PinchEventData>(_pinch.Target, _pinch, static (handler, e) => handler.OnEndPinch(e));
    }

    Vector2 Center()
    {
        (PointerEvent? first, PointerEvent? second) = FirstTwo();
        return first == null ? Vector2.Zero : second == null ? first.Position : (first.Position + second.Position) / 2;
    }

    float Distance() => FirstTwo() is ({ } first, { } second) ? Vector2.Distance(first.Position, second.Position) : 0;

    (PointerEvent?, PointerEvent?) FirstTwo()
    {
        PointerEvent? first = null;
        foreach (PointerEvent? finger in _fingers)
        {
            if (finger == null) continue;
            if (first != null) return (first, finger);
            first = finger;
        }
        return (first, null);
    }

    static SceneObject? Under(Vector2 position)
    {
        Hits.Clear();
        EventSystem.Current!.HitAll(position, Hits);
        return Hits.Count > 0 ? Hits[0].Object : null;
    }
}
