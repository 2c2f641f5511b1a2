namespace Lanting;

/// <summary>
/// Stands in a building's place while it is being built: scaffolding rises round a covered plot, a bang, and the house stands
/// among the poles until they come down. Driven by the time left, so it goes on where it was after a restart.
/// </summary>
public sealed class ConstructionYard : Component
{
    public static readonly Template Template = new("ConstructionYard", () =>
    {
        SceneObject owner = new("ConstructionYard");
        owner.Add(new ConstructionYard(owner));
        return owner;
    });

    const int MaxScaffoldingLayers = 3, ScaffoldingHeight = 100, Stages = 3, FloorLooks = 3;
    const double MaxBuildDurationSeconds = 60, ShakeDuration = 0.5;
    const int BehindBuilding = 1, BuildingOffset = 3;
    const float ShakeReach = 2, LayerRise = 25;

    readonly SceneObject _floorParent, _scaffoldingParent;
    readonly GridTileSpriteRenderer _buildingRenderer;
    readonly PolygonCollider _collider;
    readonly List<List<Scaffolding>> _scaffolding = [];
    Building _building = null!;
    Timing _timing = null!;
    RoutineRunner _routineRunner = null!;
    ParticleSystem _smoke = null!;
    IEnumerator? _routine;

    ConstructionYard(SceneObject owner)
    {
        owner.HitLayer = HitLayer.GridObjects;
        _floorParent = owner.AddChild("Floor");
        _scaffoldingParent = owner.AddChild("Scaffolding");
        SceneObject copy = owner.AddChild("Building");
        SpriteRenderer renderer = copy.Add(new SpriteRenderer());
        _buildingRenderer = copy.Add(new GridTileSpriteRenderer(renderer, copy.Add(new AnimatedSprite(renderer, []) { Enabled = false })));
        _collider = owner.Add(new PolygonCollider { HitsLike = renderer });
    }

    public void Initialize(Building building, Timing timing, RoutineRunner routineRunner)
    {
        (_building, _timing, _routineRunner) = (building, timing, routineRunner);
        GridSize size = building.Properties.Size;
        int order = building.SpriteRenderer.SortingOrder;
        _buildingRenderer.Copy(building.GridTileSpriteRenderer);
        _buildingRenderer.SetSortingOrder(order + BuildingOffset);
        _buildingRenderer.SetPaused(true);
        _collider.CopyPathsFrom(building.Collider);

        CreateFloor(size, order);
        int layers = Math.Clamp((int)(building.SpriteRenderer.Bounds.Height / ScaffoldingHeight), 1, MaxScaffoldingLayers);
        for (int layer = 0; layer < layers; layer++) _scaffolding.Add(CreateLayer(size, layer, order));
        SceneObject smoke = Owner.AddChild("Smoke");
        smoke.Transform.LocalPosition = new Vector3(PositionOf(size.u / 2f, size.v / 2f), 0);
        _smoke = smoke.Add(new ParticleSystem(BuildingEffects.YardDust(size)) { SortingLayer = SortingLayer.GridObjects, SortingOrder = order + BehindBuilding });
        if (CultivationRank.Current.BuildSpeed > 0) ShowBonus(size, order);
        StartRoutine();
    }

    /// <summary>What a yard of this size will show is painted while its building is still in the hand.</summary>
    public static void LoadPictures(GridSize size)
    {
        for (int u = 0; u < size.u; u++)
            for (int v = 0; v < size.v; v++)
                for (int look = 0; look < FloorLooks; look++) TownPictures.YardFloor((int)OuterSides(size, u, v), look);
        foreach (Direction side in new[] { Direction.NE, Direction.SE, Direction.SW, Direction.NW }) TownPictures.Scaffold((int)side);
        Pictures.Load(TownPictures.Common);
    }

    public void ResetAnimation()
    {
        StopRoutine();
        StartRoutine();
    }

    public void OnHiddenChanged(bool hidden) => Owner.Active = !hidden;

    protected override void OnDestroy() => StopRoutine();

    void StartRoutine() => _routineRunner.StartRoutine(_routine = Play());

    void StopRoutine()
    {
        if (_routine != null) _routineRunner.StopRoutine(_routine);
        _routine = null;
    }

    /// <summary>Cell (0, 0) is the lowest of the footprint; u leads to the upper right, v to the upper left.</summary>
    static Vector2 PositionOf(float u, float v) => new((u - v) * IsometricGrid.ElementSize.X / 2, (u + v) * IsometricGrid.ElementSize.Y / 2);

    void CreateFloor(GridSize size, int order)
    {
        for (int u = 0; u < size.u; u++)
            for (int v = 0; v < size.v; v++)
                Picture(_floorParent, TownPictures.YardFloor((int)OuterSides(size, u, v), Dice.Range(0, FloorLooks)), PositionOf(u, v), order);
    }

    static Direction OuterSides(GridSize size, int u, int v) =>
        (v == 0 ? Direction.NW : 0) | (u == 0 ? Direction.NE : 0) | (u == size.u - 1 ? Direction.SW : 0) | (v == size.v - 1 ? Direction.SE : 0);

    /// <summary>Tells whoever has practised that this work goes faster.</summary>
    void ShowBonus(GridSize size, int order) =>
        Picture(Owner, TownPictures.HasteBadge(), BuildingParts.SignPosition(size.u), order + BuildingOffset + _buildingRenderer.ChildSpriteRenderers.Count + 4)
            .Transform.LocalScale = new Vector3(_building.Mirrored ? -1 : 1, 1, 1);

    /// <summary>Poles along all four sides; those at the lower sides stand before the building.</summary>
    List<Scaffolding> CreateLayer(GridSize size, int layer, int order)
    {
        List<Scaffolding> tiles = [];
        int before = order + BuildingOffset + _buildingRenderer.ChildSpriteRenderers.Count + 2;
        for (int v = size.v - 1; v >= 0; v--) Add(Direction.SW, size.u - 1, v, order + 1);
        for (int u = size.u - 1; u >= 0; u--) Add(Direction.NW, u, 0, before);
        for (int v = 0; v < size.v; v++) Add(Direction.NE, 0, v, before + 1);
        for (int u = 0; u < size.u; u++) Add(Direction.SE, u, size.v - 1, order + 2);
        return tiles;

        void Add(Direction side, int u, int v, int sortingOrder) =>
            tiles.Add(new Scaffolding(Picture(_scaffoldingParent, null, PositionOf(u, v) + new Vector2(0, LayerRise * layer), sortingOrder), TownPictures.Scaffold((int)side)));
    }

    IEnumerator Play()
    {
        _smoke.Play();
        double total = _building.BuildingProperties.ConstructionDurationSeconds, ends = Math.Min(MaxBuildDurationSeconds, total * 0.5);
        ShowBuilding(false);
        yield return Apply(BuildUp(), total - _building.ConstructionTimeLeft, ends - ShakeDuration);

        ShowBuilding(true);
        GridSize size = _building.Properties.Size;
        Vector3 middle = Transform.Position + new Vector3(PositionOf(size.u / 2f, size.v / 2f), 0);
        foreach (ParticleLook look in BuildingEffects.Bang(size)) ParticlesAssetCollection.Spawn(look, Owner.Parent!.Parent!, middle);
        _floorParent.Active = false;
        yield return Shake();
        yield return new WaitForGameTimeSeconds(_timing, _building.ConstructionTimeLeft - ends);
        yield return Apply(BuildDown(), ends - _building.ConstructionTimeLeft, ends);
        _smoke.Stop();
        _routine = null;
    }

    void ShowBuilding(bool shown)
    {
        _buildingRenderer.SetHidden(!shown);
        _collider.Enabled = shown;
    }

    List<Step> BuildUp()
    {
        List<Step> steps = [];
        foreach (List<Scaffolding> layer in _scaffolding)
        {
            foreach (Scaffolding tile in layer) tile.Set(0, false);
            for (int stage = 0; stage < Stages; stage++)
                foreach (Scaffolding tile in layer) steps.Add(new Step(tile, stage, true));
        }
        return steps;
    }

    List<Step> BuildDown()
    {
        List<Step> steps = [];
        for (int i = _scaffolding.Count - 1; i >= 0; i--)
        {
            foreach (Scaffolding tile in _scaffolding[i]) tile.Set(Stages - 1, true);
            for (int stage = Stages - 2; stage >= 0; stage--)
                foreach (Scaffolding tile in _scaffolding[i]) steps.Add(new Step(tile, stage, true));
            foreach (Scaffolding tile in _scaffolding[i]) steps.Add(new Step(tile, 0, false));
        }
        return steps;
    }

    /// <summary>Spreads the steps evenly over the duration. Those that are due already are done at once.</summary>
    IEnumerator Apply(List<Step> steps, double timePassed, double duration)
    {
        // A yard of a second or less has no time for single steps.
        double interval = Math.Max(0, duration) / steps.Count;
        int next = interval > 0 ? (int)Math.Clamp(Math.Floor(timePassed / interval), 0, steps.Count) : steps.Count;
        for (int i = 0; i < next; i++) steps[i].Apply();
        double due = _timing.GameTime + (next + 1) * interval - timePassed;
        for (; next < steps.Count; next++, due += interval)
        {
            while (_timing.GameTime < due) yield return null;
            steps[next].Apply();
        }
        while (_timing.GameTime < due) yield return null;
    }

    IEnumerator Shake()
    {
        Vector3 rest = Transform.LocalPosition;
        for (double left = ShakeDuration; left > 0; left -= _timing.GetDeltaTime(DeltaTimeType.Game))
        {
            Transform.LocalPosition = rest + new Vector3(Dice.Range(-ShakeReach, ShakeReach), Dice.Range(-ShakeReach, ShakeReach), 0);
            yield return null;
        }
        Transform.LocalPosition = rest;
    }

    static SpriteRenderer Picture(SceneObject parent, Sprite? sprite, Vector2 position, int sortingOrder)
    {
        SceneObject tile = new(sprite?.Name ?? "Pole", position);
        SpriteRenderer renderer = tile.Add(new SpriteRenderer { Sprite = sprite, SortingOrder = sortingOrder });
        tile.SetParent(parent);
        return renderer;
    }

    sealed record Scaffolding(SpriteRenderer Renderer, Sprite[] Sprites)
    {
        public void Set(int stage, bool active)
        {
            Renderer.Owner.Active = active;
            Renderer.Sprite = Sprites[Math.Clamp(stage, 0, Sprites.Length - 1)];
        }
    }

    readonly record struct Step(Scaffolding Tile, int Stage, bool Active)
    {
        public void Apply() => Tile.Set(Stage, Active);
    }
}
