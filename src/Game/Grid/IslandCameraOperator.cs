namespace Lanting;

/// <summary>
/// The view over the open island. It follows the pinch, stretches a little beyond its zoom limits and springs back, glides on
/// after a quick release, and never shows the edge of the world.
/// </summary>
public sealed class IslandCameraOperator(Camera camera) : CameraOperator
{
    public const float DefaultZoomSize = 650, FarthestZoom = 1000;
    internal const float LowDPIScreenMinZoom = 400;
    const float HighDPIScreenMaxZoom = 250, ZoomElasticity = 0.6f, ZoomStiffness = 1.5f;
    const float ScreensASecond = 1.2f, OpeningSeconds = 1.2f, ScreenInchesOfDefaultZoom = 15.297966f;

    readonly List<object> _disableInputRequests = [];
    IslandInput? _islandInput;
    KVOExpansions? _expansions;
    IsometricGrid? _grid;
    RectF _bounds;
    bool _pinching;
    bool _inputEnabled = true;
    float _pinchingOrthoSize, _centerZoom;

    /// <summary>Pixels from the middle of the view; zooming turns about it.</summary>
    Vector2 _pinchPlace;

    /// <summary>The closest view: half the visible height in units.</summary>
    public float MaxZoom { get; private set; } = LowDPIScreenMinZoom;

    public override float Zoom
    {
        get => camera.OrthographicSize;
        set
        {
            camera.OrthographicSize = value;
            RestrictToBounds();
        }
    }

    public override Vector2 CameraPosition
    {
        get => new(camera.Transform.Position.X, camera.Transform.Position.Y);
        set => camera.Transform.Position = new Vector3(value, camera.Transform.Position.Z);
    }

    public void Initialize(IslandInput islandInput, RectF islandBounds, KVOExpansions expansions, IsometricGrid grid, Timing timing)
    {
        InitializeCameraOperator(timing);
        (_islandInput, _bounds, _expansions, _grid) = (islandInput, islandBounds, expansions, grid);
        MaxZoom = ClosestZoom(Screen.Width, Screen.Height, KVOGameConstants.CurrentDPI);
        _centerZoom = (MaxZoom + FarthestZoom) * 0.5f;
        SetPosition(OwnedLand());
        Descend();
        islandInput.BeginPinchEvent += OnBeginPinch;
        islandInput.PinchEvent += OnPinch;
        islandInput.EndPinchEvent += OnEndPinch;
        islandInput.PointerDownEvent += OnPointerDown;
        Screen.Resized += RestrictToBounds;
    }

    public static float ClosestZoom(int width, int height, float dpi) => Math.Clamp(
        MathF.Sqrt(width * width + height * height) / dpi / ScreenInchesOfDefaultZoom * DefaultZoomSize, HighDPIScreenMaxZoom, LowDPIScreenMinZoom);

    /// <summary>From far above down to the owned land, or to what the player saw last: how every island is entered.</summary>
    public void Descend((Vector2 Place, float Zoom)? last = null)
    {
        (Vector2 place, float zoom) = last ?? (OwnedLand(), _centerZoom);
        ScrollAndZoom(last == null ? place : Ashore(place, zoom), zoom, FarthestZoom, OpeningSeconds);
    }

    public void SetPosition(Vector2 position)
    {
        Mode = CameraAnimation.None;
        CameraPosition = position;
        RestrictToBounds();
    }

    public void AlignWithCamera(Camera other)
    {
        camera.Transform.Position = other.Transform.Position;
        camera.Transform.LocalAngles = other.Transform.LocalAngles;
        Zoom = other.OrthographicSize;
    }

    public void PushDisableInputRequest(object requester)
    {
        _disableInputRequests.Add(requester);
        _pinching = false;
        _inputEnabled = false;
    }

    public void PopDisableInputRequest(object requester)
    {
        if (_disableInputRequests.Remove(requester)) _inputEnabled = _disableInputRequests.Count == 0;
    }

    /// <summary>Lets the player move the view whoever has forbidden it.</summary>
    public void Move() => _inputEnabled = true;

    protected override void OnLateUpdate()
    {
        if (_islandInput == null) return;
        if (!_pinching) SpringBack();
        if (HandleAnimations()) RestrictToBounds();
        AskForSmoothFrames(Steer() || _pinching || Mode != CameraAnimation.None);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Screen.Resized -= RestrictToBounds;
        if (_islandInput == null) return;
        _islandInput.BeginPinchEvent -= OnBeginPinch;
        _islandInput.PinchEvent -= OnPinch;
        _islandInput.EndPinchEvent -= OnEndPinch;
        _islandInput.PointerDownEvent -= OnPointerDown;
    }

    protected override void OnVelocityAnimation(Vector2 velocity, float deltaTime) => CameraPosition -= UnitsOf(velocity * deltaTime);

    protected override void OnDestinationAnimation(float progress, bool inProgress, Vector2 from, Vector2 to) =>
        CameraPosition = inProgress ? Vector2.Lerp(from, to, progress) : to;

    protected override void OnZoomAnimation(float progress, bool inProgress, float from, float to) =>
        Zoom = inProgress ? MathHelper.Lerp(from, to, progress) : to;

    /// <summary>Who saw more sea than town last, after an hour of fishing say, comes back so far towards his town that land fills the view.</summary>
    Vector2 Ashore(Vector2 place, float zoom)
    {
        const int Steps = 12;
        if (IsAshore(place)) return place; // the shore is as good a place as any
        Vector2 town = OwnedLand();
        for (int step = 0; step < Steps; step++)
        {
            Vector2 middle = Vector2.Lerp(place, town, step / (float)Steps);
            if (IsAshore(middle) && IsAshore(middle - new Vector2(0, zoom / 2))) return middle;
        }
        return town;
    }

    /// <summary>On land, be it still for sale, or over a house on the water.</summary>
    bool IsAshore(Vector2 place)
    {
        GridIndex index = new(_grid!.GetGridPointForWorldPosition(new Vector3(place, 0)));
        return _grid.IsWithinBounds(index) && _grid[index] is { } cell && (cell.Type.IsLand() || cell is { Unlocked: true, Tile: not null });
    }

    /// <summary>The middle of all owned blocks.</summary>
    Vector2 OwnedLand()
    {
        Vector2 sum = Vector2.Zero;
        int owned = 0;
        foreach (ExpansionBlock block in _expansions!.AllBlocks)
        {
            if (!block.Unlocked) continue;
            sum += new Vector2(block.Origin.u + block.Size.u * 0.5f, block.Origin.v + block.Size.v * 0.5f);
            owned++;
        }
        if (owned == 0) return _bounds.Center;
        Vector3 middle = _grid!.GetWorldPositionForGridPoint(new GridPoint(sum.X / owned, sum.Y / owned));
        return new Vector2(middle.X, middle.Y);
    }

    void RestrictToBounds()
    {
        float aspect = camera.Aspect, height = 2 * camera.OrthographicSize, width = height * aspect;
        if (width > _bounds.Width) (width, height) = (_bounds.Width, _bounds.Width / aspect);
        if (height > _bounds.Height) (width, height) = (_bounds.Height * aspect, _bounds.Height);
        camera.OrthographicSize = height / 2;

        Vector2 half = new Vector2(width, height) / 2;
        CameraPosition = Vector2.Min(Vector2.Max(CameraPosition, _bounds.Min + half), _bounds.Max - half);
    }

    void OnPointerDown(PointerEvent e)
    {
        if (_inputEnabled) Mode = CameraAnimation.None;
    }

    void OnBeginPinch(PinchEventData e)
    {
        if (!_inputEnabled) return;
        _pinching = true;
        _pinchingOrthoSize = camera.OrthographicSize;
        Mode = CameraAnimation.None;
    }

    void OnPinch(PinchEventData e)
    {
        if (!_inputEnabled || !_pinching) return;
        _pinchingOrthoSize /= e.ScaleDelta;
        _pinchPlace = e.Center - new Vector2(camera.PixelWidth, camera.PixelHeight) / 2;
        CameraPosition -= UnitsOf(e.Delta);
        float overstretch = Overstretch(_pinchingOrthoSize);
        ZoomAboutPinch(_pinchingOrthoSize + overstretch - Damped(overstretch));
    }

    void OnEndPinch(PinchEventData e)
    {
        if (!_inputEnabled || !_pinching) return;
        if (Mode == CameraAnimation.None && e.Velocity.Length() >= VelocityStartMagnitudeThreshold) SetVelocityAnimation(e.Velocity);
        _pinching = false;
    }

    /// <summary>The arrow keys and WASD move the view. Not under a window, where letters may be meant for its field, nor under a talk.</summary>
    bool Steer()
    {
        if (!_inputEnabled || Panel.IsAnyShading || TalkView.IsAvailable && TalkView.Instance.IsTalking) return false;
        if (PopupManagerView.IsAvailable && PopupManagerView.Instance.TopPopup is { } popup && (!Hands.AreFull || popup.Request is { ShowModalBackground: true })) return false;
        Vector2 way = new(Pull(Keys.Right, Keys.D) - Pull(Keys.Left, Keys.A), Pull(Keys.Up, Keys.W) - Pull(Keys.Down, Keys.S));
        if (way == Vector2.Zero) return false;
        Mode = CameraAnimation.None;
        CameraPosition += UnitsOf(way * camera.PixelHeight * ScreensASecond * DeltaTime);
        RestrictToBounds();
        return true;

        static int Pull(Keys arrow, Keys letter) => Input.IsDown(arrow) || Input.IsDown(letter) ? 1 : 0;
    }

    /// <summary>How far a size must go back to stand within the limits.</summary>
    float Overstretch(float size) => size < MaxZoom ? MaxZoom - size : size > FarthestZoom ? FarthestZoom - size : 0;

    /// <summary>Grows ever more slowly and never reaches the range.</summary>
    float Damped(float overstretch)
    {
        if (KVOUtilities.Approximately(overstretch, 0)) return 0;
        float range = (FarthestZoom - MaxZoom) * (overstretch >= 0 ? 1 : 0.5f);
        return (1 - 1 / (Math.Abs(overstretch) / (range * ZoomStiffness) + 1)) * range * Math.Sign(overstretch);
    }

    /// <summary>One step of a critically damped spring towards the limit, begun anew in every frame.</summary>
    void SpringBack()
    {
        float size = camera.OrthographicSize, offset = Overstretch(size);
        if (KVOUtilities.Approximately(offset, 0)) return;
        float omega = 2 / ZoomElasticity, x = omega * DeltaTime, decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        float change = -offset, step = omega * change * DeltaTime;
        float velocity = -omega * step * decay, next = size + offset + (change + step) * decay;
        if (offset > 0 == next > size + offset) (next, velocity) = (size + offset, 0);
        ZoomAboutPinch(next + velocity);
    }

    /// <summary>The ground stays under the fingers, also while the view springs back: a wheel turned on at the limit moves nothing.</summary>
    void ZoomAboutPinch(float size)
    {
        CameraPosition += UnitsOf(_pinchPlace) * (1 - size / camera.OrthographicSize);
        camera.OrthographicSize = size;
        RestrictToBounds();
    }

    Vector2 UnitsOf(Vector2 pixels)
    {
        float height = 2 * camera.OrthographicSize;
        return new Vector2(pixels.X * height * camera.Aspect / camera.PixelWidth, pixels.Y * height / camera.PixelHeight);
    }
}
