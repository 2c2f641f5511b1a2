namespace Lanting;

/// <summary>
/// The open island. Every part of the game reaches its ground, camera, builders and buildings from here; it keeps the lists of
/// its buildings and tells when it has loaded.
/// </summary>
public sealed class IsometricIsland : Component
{
    const float DefaultDPI = 72;

    IslandServices? _services;
    LocalNotificationManager? _localNotificationManager;

    static IsometricIsland() => Statics.OnReset(() =>
    {
        Current = null;
        IslandLoadedEvent = null;
    });

    public static event Action<IsometricIsland>? IslandLoadedEvent;
    public event Action<bool>? CinematicPlayingChangedEvent;

    public static IsometricIsland? Current { get; private set; }

    public IslandId IslandId { get; private set; } = IslandId.None;
    public IslandInput IslandInput { get; private set; } = null!;
    public IslandCameraOperator CameraOperator { get; private set; } = null!;
    public Builder Builder { get; private set; } = null!;
    public RoadBuilder RoadBuilder { get; private set; } = null!;
    public KVOExpansions Expansions { get; private set; } = null!;
    public RectF IslandBounds { get; private set; }
    public IsometricGrid IsometricGrid => _services!.IsometricGrid;
    public KVOIslandState IslandState => _services!.IslandState;
    public OverlayManager OverlayManager => _services!.OverlayManager;

    /// <summary>In the order in which they came.</summary>
    public List<Building> BuildingsOnIsland { get; } = [];
    public float DPI { get; private set; }
    public bool CinematicPlaying { get; private set; }

    public void Initialize(IslandSetup setup, IslandInput input, IslandCameraOperator cameraOperator, IslandServices services,
        Builder builder, RoadBuilder roadBuilder, KVOExpansions expansions, LocalNotificationManager localNotificationManager)
    {
        Current = this;
        IslandId = setup.IslandId;
        (IslandInput, CameraOperator, _services, Builder, RoadBuilder, Expansions) = (input, cameraOperator, services, builder, roadBuilder, expansions);
        _localNotificationManager = localNotificationManager;
        IslandBounds = setup.IslandBounds;
        DPI = Screen.Dpi > 0 ? Screen.Dpi : DefaultDPI;
        builder.BuildingBuiltEvent += OnBuildingBuilt;
        IsometricGrid.GridTileRemovedEvent += OnTileDestroyed;
        BuildingsOnIsland.AddRange(IsometricGrid.FindAll<Building>());
        IslandState.LoadValuesFromBuildings();
        services.GameStats.SetCurrentIsland(this);
        IslandLoadedEvent?.Invoke(this);

        Const.Island = IslandId.ToString();
        ChangeCurSignLand();
    }

    public void SetCinematicPlaying(bool playing)
    {
        if (playing == CinematicPlaying) return;
        CinematicPlaying = playing;
        CinematicPlayingChangedEvent?.Invoke(playing);
    }

    protected override void OnDestroy()
    {
        if (_services == null) return;
        Builder.BuildingBuiltEvent -= OnBuildingBuilt;
        IsometricGrid.GridTileRemovedEvent -= OnTileDestroyed;
        _services.GameStats.SetCurrentIsland(null);
        if (Current == this) Current = null;
    }

    /// <summary>An island that was opened counts as unlocked.</summary>
    void ChangeCurSignLand()
    {
        int number = (int)IslandId + 1;
        if (IslandId < IslandId.Island09 && GameInfo.landUnlockNum < number) GameInfo.landUnlockNum = number;
    }

    void OnBuildingBuilt(GridTile tile, bool isNewBuilding)
    {
        if (tile is not Building building || BuildingsOnIsland.Contains(building)) return;
        BuildingsOnIsland.Add(building);
        MyGameServer.UpFileToServer();
    }

    void OnTileDestroyed(GridTile tile)
    {
        if (tile is Building building) BuildingsOnIsland.Remove(building);
    }
}
