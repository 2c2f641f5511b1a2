/*
 * Ties the open island together: Initialize stores the parts, collects the buildings already on
 * the grid and announces the island through a static event. From then on, events of the builder
 * and the grid keep the building list up to date. Changes to that list ask for one rearrangement
 * event at the end of the frame. Reminders, talk and the building counts all read the same list.
 * Initialize has to run before the properties that pass on services are used, and OnDestroy undoes
 * its subscriptions.
 */
namespace Lanting;

/// <summary>
/// The open island. Every part of the game reaches its ground, camera, builders and buildings from here; it knows its buildings,
/// lets its people speak and tells when it has loaded.
/// </summary>
public sealed class IsometricIsland : Component, IHasNotification
{
    const float DefaultDPI = 72, SecondsBetweenTalks = 10;
    const int SoonestReminder = 300, ReminderDelay = 60, ShopsWorthAReminder = 5;

    IslandServices? _services;
    LocalNotificationManager? _localNotificationManager;
    bool _isRearranged;

    /// <summary>
    /// Static members outlive a session, so a reset has to drop the old island and its listeners.
    /// </summary>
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
    public FishingLocationManager FishingLocationManager { get; private set; } = null!;
    public RectF IslandBounds { get; private set; }
    /// <summary>
    /// This and the next two throw until Initialize has stored the services.
    /// </summary>
    public IsometricGrid IsometricGrid => _services!.IsometricGrid;
    public KVOIslandState IslandState => _services!.IslandState;
    public OverlayManager OverlayManager => _services!.OverlayManager;

    /// <summary>In the order in which they came, with the one that is being moved.</summary>
    public List<Building> BuildingsOnIsland { get; } = [];
    public int kVOCommunityBuildingsOnIsland => Count<KVOCommunityBuilding>();
    public int kVOResidentialBuildingsOnIsland => Count<KVOResidentialBuilding>();
    public int kVOCommercialBuildingsOnIsland => Count<KVOCommercialBuilding>();
    public float DPI { get; private set; }
    public bool CinematicPlaying { get; private set; }

    /// <param name="localNotificationManager">None for a friend's island: it reminds nobody, and its people keep to themselves.</param>
    public void Initialize(IslandSetup setup, IslandInput input, IslandCameraOperator cameraOperator, IslandServices services,
        Builder builder, RoadBuilder roadBuilder, KVOExpansions expansions, FishingLocationManager fishingLocationManager, LocalNotificationManager? localNotificationManager)
    {
        Current = this;
        IslandId = setup.IslandId;
        (IslandInput, CameraOperator, _services, Builder, RoadBuilder, Expansions) = (input, cameraOperator, services, builder, roadBuilder, expansions);
        FishingLocationManager = fishingLocationManager;
        _localNotificationManager = localNotificationManager;
        IslandBounds = setup.IslandBounds;
        DPI = Screen.Dpi > 0 ? Screen.Dpi : DefaultDPI;
        builder.BuildingBuiltEvent += OnBuildingBuilt;
        IsometricGrid.GridTileRemovedEvent += OnTileRemoved;
        // Takes over what already stands on the grid, so the grid must have loaded its tiles by
        // now; later buildings arrive through OnBuildingBuilt.
        BuildingsOnIsland.AddRange(IsometricGrid.FindAll<Building>());
        localNotificationManager?.HasNotification(this);
        IslandState.LoadValuesFromBuildings();
        services.GameStats.SetCurrentIsland(this);
        // Raised once the fields and the list are filled, so listeners can use the whole island.
        // The rearrangement event follows at the end of the frame and also reaches those who
        // subscribe to it here.
        IslandLoadedEvent?.Invoke(this);

        ChangeCurSignLand();
        JudgeJB();
        ThirdManager.Chaxun();
    }

    public void SetCinematicPlaying(bool playing)
    {
        if (playing == CinematicPlaying) return;
        CinematicPlaying = playing;
        CinematicPlayingChangedEvent?.Invoke(playing);
    }

    /// <summary>Has the fetters judged anew, once for all that happens in a frame.</summary>
    public void JudgeJB()
    {
        // The flag stays up until the routine runs, so three buildings placed in one frame lead to
        // one event.
        if (_isRearranged) return;
        _isRearranged = true;
        Run(TellAtFrameEnd());
    }

    /// <summary>Full tills and finished exchanges, told when the slowest one is ready.</summary>
    public PlannedNotification[] GetNotifications()
    {
        int shops = 0;
        double profit = 0, exchange = 0;
        foreach (Building building in BuildingsOnIsland)
        {
            if (building is not KVOCommercialBuilding shop) continue;
            if (shop.CurrencyConversionProcess != null)
            {
                // Shops busy with an exchange count only here, not towards the number that a
                // profit reminder needs. The longest time wins, so that all are ready when the
                // reminder comes.
                exchange = Math.Max(exchange, shop.ProfitTimeLeft);
                continue;
            }
            shops++;
            profit = Math.Max(profit, shop.ProfitTimeLeft);
        }
        List<PlannedNotification> planned = [];
        // Shops whose time has run out still count towards the five, but at least one must have
        // time left.
        if (shops >= ShopsWorthAReminder && profit > 0) planned.Add(Remind(profit, "notification_commercial_buildings_ready", 1));
        if (exchange > 0) planned.Add(Remind(exchange, "notification_currency_exchange_ready", 5));
        return [.. planned];

        // Adds a minute to the time left, but never goes below 300 seconds: 100 seconds left gives
        // 160 and becomes 300, while 500.7 gives 560.7 and is cut to 560.
        static PlannedNotification Remind(double timeLeft, string key, int id) =>
            new((int)Math.Max(SoonestReminder, timeLeft + ReminderDelay), Localization.Key(key), Sound: false, id);
    }

    /// <summary>Somebody on the island says something: houses, shops and everyone on the road in equal parts.</summary>
    public void ShowBuildingPaoPao()
    {
        // One group is drawn first and a speaker within it second, so a group with many members
        // speaks no more often than a small one. If the pick is null, nobody speaks this time.
        switch (Dice.Range(0, 7))
        {
            case 0: Talk(BuildingsOnIsland.OfType<KVOCommunityBuilding>(), 5); break;
            case 1: Talk(BuildingsOnIsland.OfType<KVOResidentialBuilding>(), 3); break;
            case 2: Talk(BuildingsOnIsland.OfType<KVOCommercialBuilding>(), 4); break;
            case 3: Talk(BuildingsOnIsland.OfType<KVOLandmarkBuilding>(), 6); break;
            case 4: Scenes.FindAll<Car>().PickRandom()?.Show_talk(1); break;
            case 5: Scenes.FindAll<Boat>().PickRandom()?.Show_talk(2); break;
            default: Scenes.FindAll<Pedestrian>().PickRandom()?.Show_talk(0); break;
        }

        // Nobody serves guests on a building site.
        static void Talk(IEnumerable<Building> buildings, int table)
        {
            if (buildings.Where(building => building.State == BuildingState.Normal).ToList().PickRandom()?.GridTileIconManager is { } icons) icons.SetIcon<TalkBuilding>(GridTileIconType.talk).Show(table, icons);
        }
    }

    protected override void OnStart()
    {
        if (_localNotificationManager != null) Every(SecondsBetweenTalks, SecondsBetweenTalks, ShowBuildingPaoPao);
    }

    protected override void OnDestroy()
    {
        // Without services Initialize never ran, so there is nothing to unsubscribe.
        if (_services == null) return;
        _localNotificationManager?.NoLongerHasNotification(this);
        Builder.BuildingBuiltEvent -= OnBuildingBuilt;
        IsometricGrid.GridTileRemovedEvent -= OnTileRemoved;
        _services.GameStats.SetCurrentIsland(null);
        // Another island may have made itself current already, and it must stay so.
        if (Current == this) Current = null;
    }

    /// <summary>An island that was opened counts as unlocked.</summary>
    void ChangeCurSignLand()
    {
        // The number is the id's value plus one, and the stored number only ever rises: value 2
        // gives 3, which replaces 1 but leaves 5 alone. Ids from Island09 on don't count.
        int number = (int)IslandId + 1;
        if (IslandId < IslandId.Island09 && GameInfo.landUnlockNum < number) GameInfo.landUnlockNum = number;
    }

    void OnBuildingBuilt(GridTile tile, bool isNewBuilding)
    {
        if (tile is not Building building) return;
        StorageController.Save(); // one that was moved stays where it was put, too
        // A moved building never left the list, so it ends here and is not entered twice.
        if (BuildingsOnIsland.Contains(building)) return;
        BuildingsOnIsland.Add(building);
        JudgeJB();
    }

    void OnTileRemoved(GridTile tile)
    {
        // The grid raises this event for lifted tiles too. Only a destroyed building leaves the
        // list, and only one that was in it has the island judged anew.
        if (tile is not Building { Status: GridTileStatus.Destroyed } building || !BuildingsOnIsland.Remove(building)) return;
        JudgeJB();
    }

    IEnumerator TellAtFrameEnd()
    {
        yield return Wait.EndOfFrame;
        // Lowered before the event, so that a listener calling JudgeJB gets another round instead
        // of being ignored.
        _isRearranged = false;
        GameEvents.Invoke(new IslandRearrangedEvent(this));
    }

    /// <summary>
    /// Counts afresh on each call, including derived types and a building that is being moved.
    /// </summary>
    int Count<T>() where T : Building
    {
        int count = 0;
        foreach (Building building in BuildingsOnIsland)
            if (building is T) count++;
        return count;
    }
}
