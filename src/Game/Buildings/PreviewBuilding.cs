using Lanting.Art;

namespace Lanting;

/// <summary>
/// The likeness of a building that is carried over the ground. It floats over its plot, follows the finger inside the cell,
/// clicks from cell to cell and turns red where it doesn't fit.
/// </summary>
public sealed class PreviewBuilding : GridTile, IPointerClickHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IPinchHandler, IPointerEnterHandler
{
    public static readonly Template Template = new("PreviewBuilding", Build);

    const float Hover = 26, FadeSeconds = 0.3f;
    static readonly Color Unfit = new(255, 96, 84);
    static readonly Curve Fall = Curves.Of((0, 0, 0, 0), (1, 1, 2, 0)), ToAndFro = Curves.Of((0, 0, 0, 6), (0.2f, 1, 0, 0), (0.5f, -0.8f, 0, 0), (0.8f, 0.4f, 0, 0), (1, 0, 0, 0));

    /// <summary>Where the arrows stand round a plot of 2 × 2 cells, and how far their pictures keep away from it.</summary>
    static readonly (Direction Side, Vector2 Place)[] Arrows =
        [(Direction.SE, new(-50, 75)), (Direction.SW, new(50, 75)), (Direction.NE, new(-50, 25)), (Direction.NW, new(50, 25))];
    static readonly Vector2 ArrowGap = new(28, 14), ArrowMiddle = new(0, 15);

    readonly SceneObject _plot, _hover;
    readonly SpriteRenderer _floor, _hole;
    readonly PolygonCollider _collider;
    readonly Transform[] _arrows;
    readonly BoostUnderlay _reach;
    readonly Tweener _buildIntro, _moveIntro, _idle, _outro, _squash, _flipIntro, _flipOutro, _refusal;
    Builder _builder = null!;
    KVOBuilding _building = null!;
    Action? _landed;
    bool _canTakeOverPress = true, _dragging;

    PreviewBuilding(SceneObject owner, SceneObject hover, PolygonCollider collider)
    {
        (_hover, _collider) = (hover, collider);
        _plot = owner.AddChild("Plot");
        _floor = _plot.AddChild("Floor").Add(new SpriteRenderer { SortingLayer = SortingLayer.BuildingPreview, SortingOrder = -3 });
        _hole = _plot.AddChild("Hole").Add(new SpriteRenderer { SortingLayer = SortingLayer.BuildingPreview, SortingOrder = -2 });
        _arrows = [.. Arrows.Select(arrow =>
        {
            SceneObject place = owner.AddChild($"Arrow{arrow.Side}"), picture = place.AddChild("Picture");
            Vector2 outwards = new(Math.Sign(arrow.Place.X), Math.Sign(arrow.Place.Y - IsometricGrid.ElementSize.Y));
            picture.Transform.LocalPosition = new Vector3(outwards * ArrowGap - ArrowMiddle, 0);
            picture.Add(new SpriteRenderer { Sprite = TownPictures.Arrow((int)arrow.Side), SortingLayer = SortingLayer.BuildingPreview, SortingOrder = -1 });
            return place.Transform;
        })];
        foreach (SpriteRenderer dark in _arrows.Select(arrow => arrow.Owner.Child(0).Need<SpriteRenderer>()).Concat([_floor, _hole, hover.Need<SpriteRenderer>()]))
            dark.Owner.AddChild("Light").Add(new LightInHand(dark));
        _reach = BoostUnderlay.Create(owner);

        Transform body = hover.Transform;
        _buildIntro = Motion(owner, Scaling.Pop(body, 0.5f, 0.3f));
        _moveIntro = Motion(owner, new TransformScaleTweenerTrack(body) { From = new Vector3(1.06f, 0.9f, 1), To = Vector3.One, Duration = 0.25f, Curve = Curves.Pop });
        _idle = owner.Add(new Tweener(
            new TransformScaleTweenerTrack(body) { From = Vector3.One, To = new Vector3(0.985f, 1.02f, 1), Duration = 0.7f },
            new TransformScaleTweenerTrack(body) { From = new Vector3(0.985f, 1.02f, 1), To = Vector3.One, Duration = 0.7f, Delay = 0.7f }) { Loop = true });
        _outro = Motion(owner, new TransformLocalPositionTweenerTrack(body) { DynamicFrom = true, To = Vector3.Zero, Duration = 0.14f, Curve = Fall });
        _squash = owner.Add(new Tweener(
            new TransformScaleTweenerTrack(body) { From = Vector3.One, To = new Vector3(1.1f, 0.8f, 1), Duration = 0.07f },
            new TransformScaleTweenerTrack(body) { From = new Vector3(1.1f, 0.8f, 1), To = Vector3.One, Duration = 0.18f, Delay = 0.07f, Curve = Curves.Pop }));
        _flipIntro = Motion(owner, new TransformScaleTweenerTrack(body) { From = Vector3.One, To = new Vector3(0.06f, 1.04f, 1), Duration = 0.09f });
        _flipOutro = Motion(owner, new TransformScaleTweenerTrack(body) { From = new Vector3(0.06f, 1.04f, 1), To = Vector3.One, Duration = 0.14f, Curve = Curves.Pop });
        _refusal = Motion(owner, new TransformLocalPositionXTweenerTrack(body) { To = 12, Duration = 0.4f, Curve = ToAndFro });
    }

    static SceneObject Build()
    {
        SceneObject owner = new("PreviewBuilding") { HitLayer = HitLayer.Default };
        SceneObject hover = owner.AddChild("Building");
        SpriteRenderer renderer = hover.Add(new SpriteRenderer());
        GridTileSpriteRenderer looks = hover.Add(new PreviewGridTileSpriteRenderer(renderer, hover.Add(new AnimatedSprite(renderer, []) { Enabled = false })));
        PolygonCollider collider = owner.Add(new PolygonCollider { HitsLike = renderer });
        owner.Add(new PreviewBuilding(owner, hover, collider) { GridTileSpriteRenderer = looks, CanHide = false });
        return owner;
    }

    public bool IsDragged => _dragging;

    public void Initialize(IslandServices services, KVOBuilding building, bool isNewBuilding, GridIndex startIndex, Builder builder)
    {
        (_builder, _building) = (builder, building);
        Initialize(new StorageDictionary(), services, building.Properties);
        Mirrored = building.Mirrored;
        CopyGridTilePrefab(building);
        Owner.Name = "(PREVIEW) " + building.Owner.Name;
        _collider.CopyPathsFrom(building.Collider);
        LayOutPlot(building.Properties);

        Status = building.Status = isNewBuilding ? GridTileStatus.Preview : GridTileStatus.Moving;
        Tweener intro = isNewBuilding ? _buildIntro : _moveIntro;
        intro.FinishedPlaying += _ => _idle.PlayIfStopped();
        intro.Play();
        _flipIntro.FinishedPlaying += _ => Flip();
        _outro.FinishedPlaying += _ => Thud();
        _squash.FinishedPlaying += _ => LandNow(softly: true);
        AudioManager.Play(isNewBuilding ? Clip.NewBuilding : Clip.LiftBuilding);
        UpdatePosition(startIndex, Vector2.Zero, false);
        Puff(isNewBuilding ? BuildingEffects.Appearance(Properties.Size) : BuildingEffects.Crumbs(Properties.Size));
        building.Owner.Active = false;
        if (isNewBuilding) ConstructionYard.LoadPictures(Properties.Size);
        // Turned it may be seen at any moment, and nobody wants to carry an empty plot.
        if (Properties.CanMirror && building.BuildingProperties.CheckForRoad) Pictures.PaintAhead(TownPictures.Foresee(Properties.BaseKey, building.CurrentLevel, !Mirrored));
    }

    public void UpdateMirrored(bool mirrored)
    {
        if (mirrored == Mirrored) return;
        _flipIntro.StopIfPlaying();
        _flipOutro.StopIfPlaying();
        _flipIntro.Play();
        AudioManager.Play(Clip.FlipBuilding);
    }

    /// <param name="offset">Where the finger is inside the cell.</param>
    public void UpdatePosition(GridIndex newIndex, Vector2 offset, bool moving, bool isQuiet = false)
    {
        if (newIndex != Index && !isQuiet) AudioManager.Play(Clip.MoveBuilding);
        Index = newIndex;
        if (!moving && _builder.FindTurn(newIndex) is { } turned && turned != Mirrored) Turn();
        _builder.ShowPlot();
        UpdateColor(_builder.CanBuild());
        _hover.Transform.LocalPosition = moving
            ? new Vector3(Mirrored ? -offset.X : offset.X, offset.Y + 2 * Hover, 0)
            : new Vector3(0, Hover, 0);
    }

    public void UpdateColor(bool canBeBuilt)
    {
        Color color = canBeBuilt ? Color.White : Unfit;
        SetColor(color);
        _floor.Color = _hole.Color = color;
    }

    /// <summary>Shakes its head: here it can't stand.</summary>
    public void Refuse()
    {
        _refusal.Restart();
        AudioManager.Play(Clip.Refusal);
    }

    /// <summary>Falls onto its place; the building itself stands there already.</summary>
    public void FinishBuild(Action landed)
    {
        _landed = landed;
        _idle.StopIfPlaying();
        _flipIntro.StopIfPlaying();
        _flipOutro.StopIfPlaying();
        foreach (Transform arrow in _arrows) arrow.Owner.Active = false;
        _outro.Play();
    }

    /// <summary>Ends the landing, also when its last part was not shown.</summary>
    /// <param name="softly">A house that is still to be built fades into its yard.</param>
    public void LandNow(bool softly = false)
    {
        if (_landed == null) return;
        Action landed = _landed;
        _landed = null;
        landed();
        if (softly && _building.Exists() && _building.State == BuildingState.Constructing) Run(FadeAway());
        else if (Owner.Exists()) Owner.Destroy();
    }

    public void CancelBuild()
    {
        AudioManager.Play(Clip.DropBuilding);
        Owner.Destroy();
    }

    public void OnBeginDrag(PointerEvent e)
    {
        _dragging = true;
        if (FPSLimiter.IsAvailable) FPSLimiter.Instance.PushUnlimitedFPSRequest(this);
    }

    public void OnDrag(PointerEvent e)
    {
        if (_landed == null) MoveTo(e, true);
    }

    /// <summary>Whoever clicks on what he carries wants it to stand there: the bar knows what that takes. Where it can't, he means the ground that it hides.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (_landed != null) return;
        if (_builder.CanBuild())
        {
            _builder.SetDown();
            return;
        }
        GridIndex place = Index;
        _builder.BringTo(e);
        if (Index == place && _building is not KVODecoration) Refuse();
    }

    /// <summary>
    /// Its plot's middle comes to where the ground is pointed at, or to the place near there that was meant. Dragged it is held by its
    /// picture, which floats above, and goes just where the hand goes.
    /// </summary>
    public void MoveTo(PointerEvent e, bool dragged) => MoveTo(e.Hit.Camera is { } camera ? camera.ToWorld(e.Position) : e.Hit.World, dragged);

    public void MoveTo(Vector3 position, bool dragged, bool isQuiet = false)
    {
        position.Y -= IsometricGrid.ElementSize.Y * (dragged ? Properties.Size.v : Properties.Size.v - 1) * 0.5f;
        GridPoint point = IsometricGrid.GetGridPointForWorldPosition(position);
        if (!IsometricGrid.IsWithinBounds(new GridIndex(point))) return;
        GridIndex index = dragged ? new GridIndex(point) : _builder.FindPlaceNear(point);
        Vector3 cell = IsometricGrid.GetWorldPositionForGridIndex(index);
        UpdatePosition(index, dragged ? new Vector2(position.X - cell.X, position.Y - cell.Y) : Vector2.Zero, dragged, isQuiet);
    }

    public void OnEndDrag(PointerEvent e)
    {
        StopDragging();
        if (_landed == null) UpdatePosition(Index, Vector2.Zero, false);
    }

    /// <summary>Pinches that begin on the building belong to it, so that the ground rests while it is carried.</summary>
    public void OnPinch(PinchEventData e) { }

    /// <summary>A press that began on a shop's card goes on here without the finger being lifted, once.</summary>
    public void OnPointerEnter(PointerEvent e)
    {
        if (_canTakeOverPress && e.Pressed != null) TakeOver(e);
    }

    public void TakeOver(PointerEvent finger)
    {
        _canTakeOverPress = false;
        (finger.Pressed, finger.Dragged, finger.PressHit) = (Owner, Owner, finger.Hit with { Object = Owner });
    }

    /// <summary>From afar the arrows keep their size on the screen, and show where in the crowd it stands.</summary>
    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (Camera.Main is not { } camera) return;
        float scale = Math.Max(1, camera.View.Height / IslandSky.Height);
        foreach (Transform arrow in _arrows) arrow.LocalScale = new Vector3(scale, scale, 1);
    }

    protected override void OnMirroredChanged(bool mirrored) => BuildingView.Show(GridTileSpriteRenderer, Properties.BaseKey, _building?.CurrentLevel ?? 0, mirrored);

    protected override void OnDestroy()
    {
        StopDragging();
        LandNow();
        base.OnDestroy();
    }

    void StopDragging()
    {
        if (_dragging && FPSLimiter.IsAvailable) FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
        _dragging = false;
    }

    /// <summary>It is heard and seen when it hits the ground, not when it has come to rest.</summary>
    void Thud()
    {
        AudioManager.Play(Clip.DropBuilding);
        foreach (ParticleLook look in new[] { BuildingEffects.Wave(Properties.Size), BuildingEffects.Thump(Properties.Size) }) Puff(look);
        _squash.Play();
    }

    IEnumerator FadeAway()
    {
        _plot.Active = _collider.Enabled = false;
        for (float left = 1; left > 0; left -= Time.Delta / FadeSeconds)
        {
            SetColor(new Color(255, 255, 255, (int)(left * 255)));
            yield return null;
        }
        Owner.Destroy();
    }

    void Puff(ParticleLook look) =>
        ParticlesAssetCollection.Spawn(look, Owner.Parent!, Transform.Position + new Vector3(0, Properties.Size.v * IsometricGrid.ElementSize.Y * 0.4f, 0));

    void Turn()
    {
        Mirrored = !Mirrored;
        UpdateTransform();
    }

    void Flip()
    {
        Turn();
        _flipOutro.Restart();
    }

    void LayOutPlot(GridTileProperties properties)
    {
        Vector2 scale = new(properties.Size.u / 2f, properties.Size.v / 2f);
        _plot.Transform.LocalScale = new Vector3(scale, 1);
        Land land = Enum.TryParse(properties.SurfaceType.ToString(), out Land ground) ? ground : Land.Grass;
        _floor.Sprite = TownPictures.CarriedFloor(land);
        _hole.Sprite = TownPictures.CarriedHole(land);
        for (int i = 0; i < _arrows.Length; i++) _arrows[i].LocalPosition = new Vector3(Arrows[i].Place * scale, 0);
        if (_building is KVOLandmarkBuilding landmark) _reach.SetData(properties.Size.u + 2 * landmark.BoostTiles, properties.Size.v);
        else _reach.Owner.Active = false;
    }

    /// <summary>At night what is carried keeps the colours of the day, or it would be lost among a hundred dark roofs.</summary>
    sealed class LightInHand(SpriteRenderer dark) : Component
    {
        const float Strength = 0.6f;

        readonly SpriteRenderer _light = new() { Material = Material.Additive, Enabled = false };

        protected override void OnCreate() => Owner.Add(_light);

        protected override void OnLateUpdate()
        {
            float dusk = TownPictures.Folk.Dusk;
            _light.Enabled = dark.Enabled && dusk > 0;
            if (!_light.Enabled) return;
            (_light.Sprite, _light.SortingLayer, _light.SortingOrder) = (dark.Sprite, dark.SortingLayer, dark.SortingOrder);
            _light.Color = dark.Color with { A = (byte)(dark.Color.A * dusk * Strength) };
        }
    }

    static Tweener Motion(SceneObject owner, TweenerTrackBase track) => owner.Add(new Tweener(track));
}
