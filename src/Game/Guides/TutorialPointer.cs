namespace Lanting;

/// <summary>
/// A hand that taps what the player should tap, while everything else is dimmed; or a gilded frame round what a text speaks of.
/// It follows its target wherever that moves. It belongs to whoever showed it last, and nobody else can take it away.
/// </summary>
public sealed class TutorialPointer : Component
{
    const float Margin = 8, HandSize = 104, TapSeconds = 0.9f;

    /// <summary>A click that was sooner by so little meant what the hand points at now.</summary>
    const double SecondsToCome = 0.2;

    /// <summary>Above a roof on the island: ribbons and other signs can be tapped, too.</summary>
    const float SignHeight = 70;

    /// <summary>From the edge of something large: the finger leaves name and price in its middle free.</summary>
    const float Reach = 52;

    /// <summary>The tip of the finger in its picture.</summary>
    static readonly Vector2 Fingertip = new(0.29f, 0.95f);

    readonly SceneObject _pointer, _hand, _highlightFrame, _cover;
    readonly MaskView _maskView, _highlightBackground;
    readonly List<object> _blockers = [];
    object? _owner;
    SceneObject? _target, _lit;
    Sprite? _picture;
    Camera? _camera;    // none on the island, whose camera may change
    Vector2 _clicked;
    double _clickedAt = double.NegativeInfinity;
    bool _showing, _clickableMask, _isHeld;

    public TutorialPointer(SceneObject box)
    {
        _pointer = Ui.Box(box, "Pointer", Place.Center(0, 0));
        SceneObject hole = Ui.Box(_pointer, "Mask", Place.Center(0, 0));
        _maskView = hole.Add(new MaskView(hole));
        _maskView.ClickedBeside += () => ClickedBeside?.Invoke(_owner);
        Image cover = Ui.Image(hole, "Cover", Place.Fill());
        cover.Color = Color.Transparent;
        _cover = cover.Owner;
        _cover.Add(new ClickArea(Press));
        _hand = Ui.Box(_pointer, "Hand", Place.Center(0, 0));
        Image hand = Pieces.Passive(Ui.Image(_hand, "Picture", new Place(new(0.5f, 0.5f), new(0.5f, 0.5f), Fingertip, Vector2.Zero, new(HandSize, HandSize)), "icon/hand"));
        _hand.Add(new Tweener(
            new AnchoredPositionTweenerTrack(hand.Rect) { From = new Vector2(5, -5), To = new Vector2(22, -24), Duration = TapSeconds, Curve = Curves.Swell },
            new TransformScaleTweenerTrack(hand.Transform) { From = Vector3.One * 0.94f, To = Vector3.One * 1.04f, Duration = TapSeconds, Curve = Curves.Swell }) { Loop = true, PlayOnStart = true });

        _highlightFrame = Ui.Box(box, "HighlightFrame", Place.Center(0, 0));
        SceneObject background = Ui.Box(_highlightFrame, "Background", Place.Center(0, 0));
        _highlightBackground = background.Add(new MaskView(background));
        Image frame = Pieces.Passive(Ui.Image(_highlightFrame, "Frame", Place.Fill(-6, -6, -6, -6), "ui/window"));
        frame.Owner.Add(new Tweener(new TransformScaleTweenerTrack(frame.Transform) { From = Vector3.One, To = new Vector3(1.03f, 1.05f, 1), Duration = 1, Curve = Curves.Swell }) { Loop = true, PlayOnStart = true });
        _pointer.Active = _highlightFrame.Active = false;
    }

    /// <summary>The player clicked into the shade round the target that this owner points at.</summary>
    public event Action<object?>? ClickedBeside;

    /// <summary>So far up an advisor's sheet covers the screen: there the hand comes from above.</summary>
    public float Floor { get; set; }

    /// <summary>At a part of the interface.</summary>
    /// <param name="clickableMask">Only the target can be tapped. Otherwise the town stays bright and in the player's hands.</param>
    public void Show(object owner, RectTransform? target, float rotation, bool clickableMask) => Show(owner, target?.Owner, null, Camera.Interface, rotation, clickableMask);

    /// <summary>At a rectangle that lies in the world of the map.</summary>
    /// <param name="lit">What stays bright around the target: the sheet whose button it is.</param>
    public void ShowOnWorldMap(object owner, RectTransform? target, Camera mapCamera, float rotation, bool clickableMask, RectTransform? lit = null)
    {
        Show(owner, target?.Owner, null, mapCamera, rotation, clickableMask);
        _lit = lit?.Owner;
    }

    /// <summary>At something on the island, as large as its picture. A tap in its frame is for it, whoever else looks in there.</summary>
    /// <param name="isHeld">It is to be taken in the hand: the finger must reach it.</param>
    public void ShowOnIsland(object owner, SceneObject? target, Sprite? sprite, float rotation, bool clickableMask, bool isHeld = false)
    {
        Show(owner, target, sprite, null, rotation, clickableMask);
        _isHeld = isHeld;
        _cover.Active = !isHeld;
    }

    /// <summary>The frame in place of the hand.</summary>
    public void ShowOnIsland_gaoguang(object owner, RectTransform? target, float rotation, bool clickableMask)
    {
        if (target == null || !target.Owner.Exists())
        {
            Hide(owner);
            return;
        }
        (_owner, _target, _camera, _clickableMask, _showing) = (owner, target.Owner, Camera.Interface, false, false);
        _highlightFrame.Transform.LocalAngles = new Vector3(0, 0, rotation);
        _maskView.Hide();
        _pointer.Active = false;
        _highlightFrame.Active = _blockers.Count == 0;
        Follow();
    }

    /// <summary>Whoever clicks the house, the sign or the island while he is still being told of it needn't do it again when the hand comes. In windows he might pay.</summary>
    public void TakeClick() => (_clicked, _clickedAt) = (Input.Position, Time.UnscaledNow);

    public bool IsShown => _pointer.Active || _highlightFrame.Active;

    /// <summary>Somebody's hand is at something that can be seen.</summary>
    public bool PointsFor(object owner) => _owner == owner && _target is { IsActive: true };

    public void Hide(object owner)
    {
        if (owner != _owner) return;
        _maskView.Hide();
        _highlightBackground.Hide();
        _pointer.Active = _highlightFrame.Active = _showing = false;
        (_owner, _target, _picture, _lit) = (null, null, null, null);
    }

    public void Hide_Gaoguang(object owner) => Hide(owner);

    /// <summary>Keeps the pointer out of sight until everybody who asked for it is done.</summary>
    public void RegisterBlocker(object blocker)
    {
        _blockers.Add(blocker);
        _pointer.Active = _highlightFrame.Active = false;
    }

    public void UnregisterBlocker(object blocker)
    {
        _blockers.Remove(blocker);
        if (_blockers.Count > 0 || _owner == null) return;
        _pointer.Active = _showing;
        _highlightFrame.Active = !_showing;
        Follow();
    }

    protected override void OnLateUpdate()
    {
        if (_owner == null || _blockers.Count > 0) return;
        Follow();
        LeadThere();
        if (Time.UnscaledNow - _clickedAt > SecondsToCome || !_showing || _isHeld || _camera == Camera.Interface || Target() is not { } area || !area.Contains(_clicked)) return;
        _clickedAt = double.NegativeInfinity;
        Press();
    }

    void Show(object owner, SceneObject? target, Sprite? picture, Camera? camera, float rotation, bool clickableMask)
    {
        if (!target.Exists())
        {
            Hide(owner);
            return;
        }
        _highlightBackground.Hide();
        _highlightFrame.Active = false;
        if (_target != target) _maskView.Restart();
        (_owner, _target, _picture, _lit, _camera, _clickableMask, _showing) = (owner, target, picture, null, camera, clickableMask, true);
        _cover.Active = _isHeld = false;
        _pointer.Active = _blockers.Count == 0;
        _pointer.Transform.LocalAngles = new Vector3(0, 0, rotation);
        Follow();
    }

    /// <summary>Whatever has moved the view away from it: nobody is left before a dark screen without a light.</summary>
    void LeadThere()
    {
        if (_camera != null || !_showing || !_clickableMask || !_target.Exists() || Rect.Area.Contains(Flat(_pointer.Transform.LocalPosition))) return;
        if (IsometricIsland.Current is { CameraOperator: { IsUnderWay: false } view }) view.ScrollTo(_target);

        static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
    }

    /// <summary>The first click on a shop with a full bag would only collect, and the guide waits for its window.</summary>
    void Press()
    {
        _target?.Get<KVOCommercialBuilding>()?.CollectAll();
        if (_target.Exists()) EventSystem.Press(_target);
    }

    void Follow()
    {
        if (Target() is not { } area)
        {
            // Its shade would stay and take every click.
            if (!_target.Exists()) Hide(_owner!);
            return;
        }
        area = OnCanvas(area);
        Vector2 center = area.Center, size = area.Max - area.Min;
        if (_showing)
        {
            // Beside a sheet there is no margin: a click there would be for what lies behind it.
            RectF hole = OnWholePixels(_lit.Exists() ? OnCanvas(OnScreen(_camera!, _lit.Rect.WorldArea), 0) : area);
            _pointer.Transform.LocalPosition = new Vector3(center, 0);
            _maskView.Transform.LocalPosition = new Vector3(hole.Center - center, 0);
            bool isPart = _camera == Camera.Interface || _lit != null;
            _maskView.Show(hole.Max - hole.Min, _clickableMask, isLight: !_clickableMask, isRound: !isPart);
            // The hand reaches over from the middle of the screen and is never cut by its edge.
            RectF screen = Rect.Area;
            Vector2 from = new(center.X > screen.Center.X + screen.Width / 4 ? -1 : 1, center.Y < screen.Y + Floor + HandSize * 1.4f ? -1 : 1);
            _hand.Transform.LocalScale = new Vector3(from, 1);
            // Houses and islands are shown from the side: the hand is as large as they are. Beside a house stands the next one, so there the finger touches the wall.
            Vector2 aside = isPart ? Vector2.Max(Vector2.Zero, size / 2 - new Vector2(Reach)) : new Vector2(_camera == null ? size.X / 8 : size.X / 2 - Margin, 0);
            // From below it would cover the word of a round button: there it comes from the side.
            if (isPart && from.Y > 0 && _target!.Find("Word") != null) aside = new Vector2(size.X / 2, -size.Y / 4);
            _hand.Transform.LocalPosition = new Vector3(aside.X * from.X, -aside.Y * from.Y, 0);
        }
        else
        {
            RectF frame = OnWholePixels(area);
            _highlightFrame.Transform.LocalPosition = new Vector3(frame.Center, 0);
            _highlightFrame.Rect.Size = frame.Max - frame.Min;
            _highlightBackground.Show(frame.Max - frame.Min, false);
        }
    }

    /// <summary>With a margin. The canvas may be narrower than the window asks for, so its own measure counts.</summary>
    RectF OnCanvas(in RectF screen, float margin = Margin)
    {
        Vector3 low = Transform.ToLocal(new Vector3(screen.Min, 0)), high = Transform.ToLocal(new Vector3(screen.Max, 0));
        return RectF.Around(new Vector2(low.X, low.Y), new Vector2(high.X, high.Y)).Grown(margin);
    }

    /// <summary>Twilight and shade meet there, round the hole: between pixels a bright seam would show.</summary>
    RectF OnWholePixels(in RectF hole)
    {
        Vector2 twilight = new(MaskView.Twilight);
        Vector2 low = Whole(hole.Min - twilight) + twilight, high = Whole(hole.Max + twilight) - twilight;
        return RectF.Around(low, high);

        Vector2 Whole(Vector2 canvas)
        {
            Vector3 pixel = Transform.ToLocal(Vector3.Round(Transform.ToWorld(new Vector3(canvas, 0))));
            return new Vector2(pixel.X, pixel.Y);
        }
    }

    /// <summary>In pixels of the screen; none once the target is gone.</summary>
    RectF? Target()
    {
        if (!_target.Exists()) return null;
        if (_camera != null)
        {
            RectF area = _target.Rect.WorldArea;
            // The word below a round button belongs to it.
            if (_target.Find("Caption") is { } caption && caption.Rect.WorldArea is var word && word.Y < area.Y) area = RectF.Around(new Vector2(area.X, word.Y), area.Max);
            // So do the plates on the upper edge of a button with a price.
            if (_target.Find("Duration") is { Active: true } plate) area = RectF.Around(area.Min, new Vector2(area.Max.X, plate.Rect.WorldArea.Max.Y));
            return OnScreen(_camera, area);
        }
        if (Camera.Main is not { } island || _picture == null) return null;
        RectF picture = _picture.Painted;
        Vector3 foot = _target.Transform.Position;
        float size = MathF.Abs(_target.Transform.LocalScale.Y);
        return OnScreen(island, new RectF(foot.X + picture.X * size, foot.Y + picture.Y * size, picture.Width * size, picture.Height * size + SignHeight));
    }

    static RectF OnScreen(Camera camera, in RectF world) =>
        RectF.Around(camera.ToScreen(new Vector3(world.Min, 0)), camera.ToScreen(new Vector3(world.Max, 0)));
}
