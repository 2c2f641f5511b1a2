namespace Lanting;

/// <summary>Lifts every other building within its reach, as long as it stands finished and a road leads to it.</summary>
public sealed class KVOLandmarkBuilding : KVOBuilding
{
    internal const float ParticleMinWaitTime = 20, ParticleMaxWaitTime = 30, BuildingParticlesDelay = 0.5f, PulseDuration = 2;
    internal const string TilesKey = "CurrentBoostTiles";

    /// <summary>What is left of its light in the view from the greatest height.</summary>
    const float LightFromAfar = 0.35f;

    static readonly Color FullFlash = new(0.584f, 0.25f, 0.057f, 0);

    const string PercentageKey = "CurrentBoostPercentage", BoostedKey = "BoostedBuildingsIDs";

    HashSet<string> _boostedBuildingsIDs = [];
    bool _follows;

    /// <summary>From afar a quarter that glows as strongly as from near would seem to be on fire.</summary>
    internal static float ShareOfLight => IsometricIsland.Current is { CameraOperator.Zoom: var zoom }
        ? MathHelper.Lerp(1, LightFromAfar, Math.Clamp((zoom - IslandCameraOperator.DefaultZoomSize) / (IslandCameraOperator.FarthestZoom - IslandCameraOperator.DefaultZoomSize), 0, 1)) : 1;

    internal static Color Flash => FullFlash * ShareOfLight;

    public required BuildingParticles LandmarkParticles { get; init; }
    public required BoostUnderlay BoostUnderlay { get; init; }

    public LandmarkBuildingProperties LandmarkProperties => (LandmarkBuildingProperties)BuildingProperties;
    public int BoostPercentage { get; private set; }
    public int BoostTiles { get; private set; }
    public int ExtraBoostPercentageNextLevel => GetBoostPercentageForLevel(CurrentLevel + 1) - GetBoostPercentageForLevel(CurrentLevel);
    public int ExtraBoostTilesNextLevel => GetBoostTilesForLevel(CurrentLevel + 1) - GetBoostTilesForLevel(CurrentLevel);

    public int GetBoostPercentageForLevel(int level) => AtLevel(LandmarkProperties.BoostPercentagePerLevel, level);
    public int GetBoostTilesForLevel(int level) => AtLevel(LandmarkProperties.BoostTilesPerLevel, level);

    public override void Initialize(StorageDictionary storage, IslandServices services, GridTileProperties properties, GridIndex? index = null)
    {
        base.Initialize(storage, services, properties, index);
        BoostUnderlay.Owner.Active = Hidden;
        LandmarkParticles.PlayedEvent += OnParticlesPlayed;
        if (State == BuildingState.Normal) Begin();
        UpdateUnderlay();
    }

    public override void Deserialize(StorageDictionary storage)
    {
        base.Deserialize(storage);
        BoostPercentage = storage.Get(PercentageKey, GetBoostPercentageForLevel(CurrentLevel));
        BoostTiles = storage.Get(TilesKey, GetBoostTilesForLevel(CurrentLevel));
        _boostedBuildingsIDs = storage.Contains(BoostedKey) ? storage.GetHashSet<string>(BoostedKey) : [];
    }

    public override StorageDictionary Serialize()
    {
        StorageDictionary storage = base.Serialize();
        storage.Set(PercentageKey, BoostPercentage);
        storage.Set(TilesKey, BoostTiles);
        storage.Set(BoostedKey, _boostedBuildingsIDs);
        return storage;
    }

    /// <summary>Whether a footprint touches the landmark's own, widened by its reach.</summary>
    public bool IsInRange(GridIndex index, GridSize size)
    {
        GridSize own = Properties.Size;
        return index.u - size.u + 1 <= Index.u + BoostTiles && index.u >= Index.u - own.u - BoostTiles + 1
            && index.v - size.v + 1 <= Index.v + BoostTiles && index.v >= Index.v - own.v - BoostTiles + 1;
    }

    public override void OnAdjacentRoadsChanged(Road? road)
    {
        base.OnAdjacentRoadsChanged(road);
        if (State == BuildingState.Normal) UpdateBoosts();
    }

    public override void UpdateSortingOrder()
    {
        base.UpdateSortingOrder();
        LandmarkParticles.SetSortingOrder(SpriteRenderer.SortingOrder);
    }

    protected override void OnConstructionFinished()
    {
        (BoostPercentage, BoostTiles) = (GetBoostPercentageForLevel(CurrentLevel), GetBoostTilesForLevel(CurrentLevel));
        Begin();
        UpdateUnderlay();
        base.OnConstructionFinished();
    }

    protected override void OnDemolishStarted()
    {
        base.OnDemolishStarted();
        StopFollowing();
        LandmarkParticles.Stop();
        TakeBoostsBack();
    }

    protected override void OnDemolishCancelled()
    {
        base.OnDemolishCancelled();
        Begin();
    }

    protected override void OnUpgradeCompleted(double completionTime)
    {
        base.OnUpgradeCompleted(completionTime);
        BoostTiles = GetBoostTilesForLevel(CurrentLevel);
        UpdateUnderlay();
        IsometricGrid.OnceStanding(RaiseBoosts);
    }

    void RaiseBoosts()
    {
        if (HasRoad) BoostBuildingsInRange();
        int percentage = GetBoostPercentageForLevel(CurrentLevel);
        foreach (Building building in BoostedBuildings()) building.AddBoostPercentage(percentage - BoostPercentage);
        BoostPercentage = percentage;
    }

    protected override void OnHiddenChanged(bool hidden)
    {
        base.OnHiddenChanged(hidden);
        BoostUnderlay.Owner.Active = hidden;
        if (hidden) LandmarkParticles.Stop();
        else if (IsInitialized && State == BuildingState.Normal && HasRoad) LandmarkParticles.Play(ParticleMinWaitTime, ParticleMaxWaitTime);
    }

    protected override void OnDestroy()
    {
        StopFollowing();
        LandmarkParticles.PlayedEvent -= OnParticlesPlayed;
        base.OnDestroy();
    }

    void Begin()
    {
        if (!_follows)
        {
            IsometricGrid.GridTileAddedEvent += OnTileAdded;
            IsometricGrid.GridTileRemovedEvent += OnTileRemoved;
            _follows = true;
        }
        UpdateBoosts();
    }

    void StopFollowing()
    {
        if (!_follows) return;
        IsometricGrid.GridTileAddedEvent -= OnTileAdded;
        IsometricGrid.GridTileRemovedEvent -= OnTileRemoved;
        _follows = false;
    }

    void UpdateBoosts()
    {
        if (HasRoad)
        {
            BoostBuildingsInRange();
            LandmarkParticles.Play(ParticleMinWaitTime, ParticleMaxWaitTime);
        }
        else
        {
            TakeBoostsBack();
            LandmarkParticles.Stop();
        }
    }

    /// <summary>A building that was moved has found its place, or is back at the old one.</summary>
    void OnTileAdded(GridTile tile)
    {
        if (tile == this) IsometricGrid.OnceStanding(() => BoostedBuildings().ForEach(Judge));
        else if (tile is Building building) Judge(building);
    }

    /// <summary>What is only lifted keeps what it gives and gets until it lands: nobody moves out because the player thinks of moving a house.</summary>
    void OnTileRemoved(GridTile tile)
    {
        if (tile.Status != GridTileStatus.Destroyed) return;
        if (tile == this) TakeBoostsBack();
        else if (tile is Building building) TakeBoostBack(building);
    }

    void Judge(Building building)
    {
        if (HasRoad && IsInRange(building.Index, building.Properties.Size)) Boost(building);
        else TakeBoostBack(building);
    }

    void BoostBuildingsInRange()
    {
        foreach (Building building in IsometricGrid.FindInRange<Building>(this, BoostTiles)) Boost(building);
    }

    void Boost(Building building)
    {
        if (building is KVOLandmarkBuilding || !_boostedBuildingsIDs.Add(building.UniqueIdentifier)) return;
        building.AddBoostPercentage(BoostPercentage);
        Save();
    }

    void TakeBoostBack(Building building)
    {
        if (!_boostedBuildingsIDs.Remove(building.UniqueIdentifier)) return;
        building.AddBoostPercentage(-BoostPercentage);
        Save();
    }

    void TakeBoostsBack()
    {
        foreach (Building building in BoostedBuildings()) TakeBoostBack(building);
    }

    List<Building> BoostedBuildings()
    {
        List<Building> buildings = [];
        foreach (string id in _boostedBuildingsIDs)
        {
            if (IsometricGrid.GetGridTileByUniqueIdentifier(id) is Building building) buildings.Add(building);
            else Log.Warn("Invalid building id: " + id);
        }
        return buildings;
    }

    void UpdateUnderlay() => BoostUnderlay.SetData(Properties.Size.u + 2 * BoostTiles, Properties.Size.v);

    void OnParticlesPlayed()
    {
        PulseColor(Flash, PulseDuration);
        Run(FlashBoostedBuildings());
    }

    IEnumerator FlashBoostedBuildings()
    {
        yield return Wait.Seconds(BuildingParticlesDelay);
        foreach (Building building in BoostedBuildings())
            if (building.IsActive) building.PulseColor(Flash, PulseDuration);
    }

    static int AtLevel(IReadOnlyList<int> perLevel, int level) => perLevel[Math.Clamp(level, 0, perLevel.Count - 1)];
}
