namespace Lanting;

/// <summary>
/// The view over the map: a camera straight above it that can be dragged, flung and brought closer. Its zoom is its height,
/// so larger values show more. It springs back from either end and never shows the edge of the sea.
/// </summary>
public sealed class WorldMapCameraOperator(Camera camera, RectF cameraBounds) : CameraOperator, IPointerClickHandler
{
    /// <summary>Interface with this mark may be dragged across: the map moves below it.</summary>
    public const string DraggableWorldMapTag = "DraggableWorldMap";

    public const float SoftMinZoom = 2000, SoftMaxZoom = 800, SoftCenterZoom = 1400;
    const float Aspect = 16f / 9, MinZoom = 2500, MaxZoom = 600, DragInteractingThreshold = 20, ZoomElasticity = 0.01155f, WheelStep = 0.1f;
    const int VelocitySampleMaxCount = 4;

    readonly List<Vector2> _velocitySamples = [];
    readonly List<Vector2> _touches = [], _previousTouches = [];
    readonly List<PointerHit> _hits = [];
    Vector2 _previousDragPosition;
    float _totalFingerDragDistance;
    bool _startedClickingOnUI, _inputEnabled = true;

    /// <summary>Shows every island. A narrow window looks from higher up.</summary>
    public static float WholeZoom => Math.Clamp(SoftCenterZoom * Aspect * Screen.Height / Screen.Width, SoftCenterZoom, SoftMinZoom);

    /// <summary>The gesture has become a drag, no tap any more.</summary>
    public bool Interacting { get; private set; }

    public override float Zoom
    {
        get => -camera.Transform.Position.Z;
        set
        {
            camera.Transform.Position = camera.Transform.Position with { Z = -value };
            RestrictCameraBounds();
        }
    }

    public override Vector2 CameraPosition
    {
        get => new(camera.Transform.Position.X, camera.Transform.Position.Y);
        set => camera.Transform.Position = new Vector3(value, camera.Transform.Position.Z);
    }

    public void Initialize(Timing timing)
    {
        InitializeCameraOperator(timing);
        Interacting = false;
        RestrictCameraBounds();
    }

    public void EnableInput() => _inputEnabled = true;

    public void DisableInput()
    {
        _inputEnabled = Interacting = _startedClickingOnUI = false;
        _totalFingerDragDistance = 0;
    }

    /// <summary>How far a zoom must go back to stand between its soft ends.</summary>
    public static float CalculateZoomOffset(float zoom) => zoom < SoftMaxZoom ? SoftMaxZoom - zoom : zoom > SoftMinZoom ? SoftMinZoom - zoom : 0;

    /// <summary>A tap on the open sea closes what hangs over the islands. Who can't drag the map comes back to its middle, from where he can reach them all.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (Interacting) return;
        GameEvents.Invoke(new UnemiShouldCloseEvent(this));
        if (!_inputEnabled) ScrollTo(cameraBounds.Center);
    }

    protected override void OnEnable()
    {
        Interacting = _startedClickingOnUI = false;
        _totalFingerDragDistance = 0;
        Mode = CameraAnimation.None;
        Screen.Resized += RestrictCameraBounds;
    }

    protected override void OnDisable()
    {
        Screen.Resized -= RestrictCameraBounds;
        AskForSmoothFrames(false);
    }

    protected override void OnUpdate()
    {
        ReadTouches();
        if (_inputEnabled)
        {
            HandleTouches();
            if (Input.WheelGlide != 0 && !HitsInterface(Input.Position)) ZoomAt(Input.Position, MathF.Pow(1 - WheelStep * MathF.Sign(Input.WheelGlide), MathF.Abs(Input.WheelGlide)));
        }
        _previousTouches.Clear();
        _previousTouches.AddRange(_touches);
    }

    protected override void OnLateUpdate()
    {
        if (!Interacting) SpringBack();
        if (_touches.Count > 0) Interacting = _totalFingerDragDistance > DragInteractingThreshold;
        else (Interacting, _totalFingerDragDistance) = (false, 0);
        if (HandleAnimations()) RestrictCameraBounds();
        AskForSmoothFrames(_touches.Count > 0 || Mode != CameraAnimation.None);
    }

    protected override void OnVelocityAnimation(Vector2 velocity, float deltaTime) => CameraPosition += velocity * deltaTime;

    protected override void OnDestinationAnimation(float progress, bool inProgress, Vector2 from, Vector2 to)
    {
        _velocitySamples.Clear();
        CameraPosition = inProgress ? Vector2.Lerp(from, to, progress) : to;
    }

    protected override void OnZoomAnimation(float progress, bool inProgress, float from, float to) => Zoom = inProgress ? MathHelper.Lerp(from, to, progress) : to;

    /// <summary>The right button moves the map as it moves the town, wherever it is pressed.</summary>
    void ReadTouches()
    {
        _touches.Clear();
        foreach (Touch touch in Input.Touches)
            if (touch.Phase != TouchPhase.Ended) _touches.Add(touch.Position);
        if (_touches.Count == 0 && Input.IsPanning) _touches.Add(Input.Position);
    }

    void HandleTouches()
    {
        if (_touches.Count == 0)
        {
            if (_previousTouches.Count > 0 && !_startedClickingOnUI) SetVelocity();
            _startedClickingOnUI = false;
            return;
        }
        bool pressed = _touches.Count != _previousTouches.Count;
        if (_touches.Count > _previousTouches.Count)
        {
            if (HitsInterface(_touches[^1])) _startedClickingOnUI = true;
            if (!_startedClickingOnUI) Mode = CameraAnimation.None;
        }
        if (_startedClickingOnUI) return;
        if (_touches.Count == 1)
        {
            Drag(_touches[0], pressed);
            return;
        }
        Drag((_touches[0] + _touches[1]) / 2, pressed);
        if (!pressed) PinchZoom(_touches[0], _touches[1]);
    }

    void Drag(Vector2 position, bool pressed)
    {
        if (pressed) _velocitySamples.Clear();
        else
        {
            Vector3 moved = camera.ToWorld(_previousDragPosition) - camera.ToWorld(position);
            Vector2 displacement = new(moved.X, moved.Y);
            CameraPosition += displacement;
            if (DeltaTime > 0) _velocitySamples.Add(displacement / DeltaTime);
            if (_velocitySamples.Count > VelocitySampleMaxCount) _velocitySamples.RemoveAt(0);
            _totalFingerDragDistance += Vector2.Distance(_previousDragPosition, position);
        }
        _previousDragPosition = position;
        RestrictCameraBounds();
    }

    void PinchZoom(Vector2 a, Vector2 b)
    {
        (Vector2 p, Vector2 q) = (_previousTouches[0], _previousTouches[1]);
        _totalFingerDragDistance += Vector2.Distance(a, p) + Vector2.Distance(b, q);
        // Fingers on one spot have no distance that could be compared.
        if (Vector2.Distance(a, b) > 1 && Vector2.Distance(p, q) > 1) Zoom *= Vector2.Distance(p, q) / Vector2.Distance(a, b);
    }

    /// <summary>What lies under the cursor stays there.</summary>
    void ZoomAt(Vector2 position, float factor)
    {
        if (Mode.HasFlag(CameraAnimation.Zoom) || Mode.HasFlag(CameraAnimation.Velocity)) Mode = CameraAnimation.None;
        Vector3 before = camera.ToWorld(position);
        Zoom = Math.Clamp(Zoom * factor, MaxZoom, SoftMinZoom);
        Vector3 moved = before - camera.ToWorld(position);
        CameraPosition += new Vector2(moved.X, moved.Y);
        RestrictCameraBounds();
    }

    void SetVelocity()
    {
        if (_velocitySamples.Count == 0) return;
        Vector2 sum = Vector2.Zero;
        foreach (Vector2 sample in _velocitySamples) sum += sample;
        Vector2 velocity = sum / _velocitySamples.Count;
        _velocitySamples.Clear();
        if (Mode == CameraAnimation.None && velocity.Length() >= VelocityStartMagnitudeThreshold) SetVelocityAnimation(velocity);
    }

    void SpringBack()
    {
        float zoom = Zoom, offset = CalculateZoomOffset(zoom);
        if (offset != 0) zoom += offset * (1 - MathF.Exp(-DeltaTime / ZoomElasticity));
        float clamped = Math.Clamp(zoom, MaxZoom, MinZoom);
        if (!KVOUtilities.Approximately(clamped, Zoom)) Zoom = clamped;
    }

    /// <summary>A view wider than the map stays on its middle.</summary>
    void RestrictCameraBounds()
    {
        RectF view = camera.View;
        CameraPosition += new Vector2(Shift(view.Min.X, view.Max.X, cameraBounds.Min.X, cameraBounds.Max.X), Shift(view.Min.Y, view.Max.Y, cameraBounds.Min.Y, cameraBounds.Max.Y));

        static float Shift(float min, float max, float least, float most) =>
            max - min > most - least ? (least + most - min - max) / 2 : Math.Max(0, least - min) + Math.Min(0, most - max);
    }

    bool HitsInterface(Vector2 position)
    {
        if (EventSystem.Current is not { } events) return false;
        _hits.Clear();
        events.HitAll(position, _hits);
        foreach (PointerHit hit in _hits)
            if (hit.IsGraphic && hit.Object?.Tag != DraggableWorldMapTag) return true;
        return false;
    }
}
