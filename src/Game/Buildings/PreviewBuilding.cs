using Lanting.Art;

namespace Lanting;

/// <summary>
/// The likeness of a building that is carried over the ground. It floats over its plot, follows the finger inside the cell,
/// clicks from cell to cell and turns red where it doesn't fit.
/// </summary>
public sealed class PreviewBuilding : GridTile, IBeginDragHandler, IDragHandler, IEndDragHandler, IPinchHandler, IPointerEnterHandler
{
    public static readonly Template Template = new("PreviewBuilding", Build);

    const float Hover = 26, ArrowGap = 12;
    static readonly Color Unfit = new(255, 96, 84);

    readonly SceneObject _plot, _hover;
    readonly SpriteRenderer _floor, _hole;
    readonly PolygonCollider _collider;
    readonly (Transform Arrow, Direction Side)[] _arrows;
    readonly Tweener _buildIntro, _moveIntro, _idle, _outro, _flipIntro, _flipOutro;
    Builder _builder = null!;
    KVOBuilding _building = null!;
    Action? _landed;
    bool _canTakeOverPress = true, _dragging, _hasPlace;

    PreviewBuilding(SceneObject owner, SceneObject hover, PolygonCollider collider)
    {
        (_hover, _collider) = (hover, collider);
        _plot = owner.AddChild("Plot");
        _floor = _plot.AddChild("Floor").Add(new SpriteRenderer { SortingLayer = SortingLayer.BuildingPreview, SortingOrder = -3 });
        _hole = _plot.AddChild("Hole").Add(new SpriteRenderer { SortingLayer = SortingLayer.BuildingPreview, SortingOrder = -2 });
        _arrows = [.. new[] { Direction.NE, Direction.SE, Direction.SW, Direction.NW }.Select(side =>
        {
            SceneObject arrow = owner.AddChild($"Arrow{side}");
            arrow.Add(new SpriteRenderer { Sprite = TownPictures.Arrow((int)side), SortingLayer = SortingLayer.BuildingPreview, SortingOrder = -1 });
            return (arrow.Transform, side);
        })];

        Transform body = hover.Transform;
        _buildIntro = Motion(owner, new TransformScaleTweenerTrack(body) { From = new Vector3(0.5f, 0.5f, 1), To = Vector3.One, Duration = 0.3f, Curve = Curves.Pop });
        _moveIntro = Motion(owner, new TransformScaleTweenerTrack(body) { From = new Vector3(1.06f, 0.9f, 1), To = Vector3.One, Duration = 0.25f, Curve = Curves.Pop });
        _idle = owner.Add(new Tweener(
            new TransformScaleTweenerTrack(body) { From = Vector3.One, To = new Vector3(0.985f, 1.02f, 1), Duration = 0.7f },
            new TransformScaleTweenerTrack(body) { From = new Vector3(0.985f, 1.02f, 1), To = Vector3.One, Duration = 0.7f, Delay = 0.7f }) { Loop = true });
        // Falls, is squashed, stands.
        _outro = owner.Add(new Tweener(
            new TransformLocalPositionTweenerTrack(body) { DynamicFrom = true, To = Vector3.Zero, Duration = 0.12f, Curve = Curves.Linear },
            new TransformScaleTweenerTrack(body) { From = Vector3.One, To = new Vector3(1.09f, 0.84f, 1), Duration = 0.07f, Delay = 0.12f },
            new TransformScaleTweenerTrack(body) { From = new Vector3(1.09f, 0.84f, 1), To = Vector3.One, Duration = 0.18f, Delay = 0.19f, Curve = Curves.Pop }));
        _flipIntro = Motion(owner, new TransformScaleTweenerTrack(body) { From = Vector3.One, To = new Vector3(0.06f, 1.04f, 1), Duration = 0.09f });
        _flipOutro = Motion(owner, new TransformScaleTweenerTrack(body) { From = new Vector3(0.06f, 1.04f, 1), To = Vector3.One, Duration = 0.14f, Curve = Curves.Pop });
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
        _outro.FinishedPlaying += _ => LandNow();
        AudioManager.Play(isNewBuilding ? Clip.NewBuilding : Clip.LiftBuilding);
        _hover.Transform.LocalPosition = new Vector3(0, Hover, 0);
        UpdatePosition(startIndex, Vector2.Zero, false);
        building.Owner.Active = false;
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
    public void UpdatePosition(GridIndex newIndex, Vector2 offset, bool moving)
    {
        if (newIndex != Index && Status != GridTileStatus.None && !Index.isInvalid && _hasPlace) AudioManager.Play(Clip.MoveBuilding);
        _hasPlace = true;
        Index = newIndex;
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

    /// <summary>Falls onto its place; the building itself stands there already.</summary>
    public void FinishBuild(Action landed)
    {
        _landed = landed;
        _idle.StopIfPlaying();
        _flipIntro.StopIfPlaying();
        _flipOutro.StopIfPlaying();
        foreach ((Transform arrow, _) in _arrows) arrow.Owner.Active = false;
        _outro.Play();
    }

    /// <summary>Ends the landing, also when its last part was not shown.</summary>
    public void LandNow()
    {
        if (_landed == null) return;
        Action landed = _landed;
        _landed = null;
        if (IsActive)
        {
            AudioManager.Play(Clip.DropBuilding);
            ParticlesAssetCollection.Spawn(BuildingEffects.Thump(Properties.Size), Owner.Parent!, Transform.Position + new Vector3(0, Properties.Size.v * IsometricGrid.ElementSize.Y / 2, 0));
        }
        landed();
        if (Owner.Exists()) Owner.Destroy();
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
        if (_landed != null) return;
        Vector3 position = e.Hit.Camera is { } camera ? camera.ToWorld(e.Position) : e.Hit.World;
        position.Y -= IsometricGrid.ElementSize.Y * Properties.Size.v * 0.5f;
        GridIndex index = new(IsometricGrid.GetGridPointForWorldPosition(position));
        if (!IsometricGrid.IsWithinBounds(index)) return;
        Vector3 cell = IsometricGrid.GetWorldPositionForGridIndex(index);
        UpdatePosition(index, new Vector2(position.X - cell.X, position.Y - cell.Y), true);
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
        if (!_canTakeOverPress || e.Pressed == null) return;
        _canTakeOverPress = false;
        (e.Pressed, e.Dragged, e.PressHit) = (Owner, Owner, e.Hit);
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

    void Flip()
    {
        Mirrored = !Mirrored;
        UpdateTransform();
        _flipOutro.StopIfPlaying();
        _flipOutro.Play();
    }

    void LayOutPlot(GridTileProperties properties)
    {
        float cells = properties.Size.u;
        _plot.Transform.LocalScale = new Vector3(cells / 2, properties.Size.v / 2f, 1);
        Land land = Enum.TryParse(properties.SurfaceType.ToString(), out Land ground) ? ground : Land.Grass;
        _floor.Sprite = TownPictures.CarriedFloor(land);
        _hole.Sprite = TownPictures.CarriedHole(land);
        Vector2 half = IsometricGrid.ElementSize * cells / 2, gap = new(ArrowGap * 2, ArrowGap);
        foreach ((Transform arrow, Direction side) in _arrows)
        {
            Vector2 way = new(side is Direction.SW or Direction.NW ? 1 : -1, side is Direction.SE or Direction.SW ? 1 : -1);
            arrow.LocalPosition = new Vector3(way * (half / 2 + gap) + new Vector2(0, half.Y - IsometricGrid.ElementSize.Y / 2), 0);
        }
    }

    static Tweener Motion(SceneObject owner, TweenerTrackBase track) => owner.Add(new Tweener(track));
}
