namespace Lanting;

/// <summary>
/// A house, shop or other building: built and pulled down in time, with or without a road, boosted by landmarks. Each class
/// above it adds one layer; all of them save into the tile's node whenever their state changes.
/// </summary>
public abstract partial class Building : GridTile, IPointerClickHandler, IPointerDownHandler, IPointerUpHandler
{
    /// <summary>Seconds after which a press is no click any more.</summary>
    public const float LongPressDelay = 0.35f;

    const string StateKey = "State", HasRoadKey = "HasRoad", BoostedPercentageKey = "BoostedPercentage",
        ConstructionProcessKey = "ConstructionUpspeedableProcess", DemolishProcessKey = "DemolishUpspeedableProcess";

    BuildingState _state;
    bool _hasRoad;
    int _totalBoostedPercentage;

    public event Action<double>? ConstructionFinishedEvent;
    public event Action<double>? DestroyedEvent;

    /// <summary>What its template gives every building besides its class.</summary>
    public required BuildingParts Parts { get; init; }
    public override bool IsHouse => true;
    public PolygonCollider Collider => Parts.Collider;
    public PolygonCollider FloorCollider => Parts.FloorCollider;
    public GridTileIconManager GridTileIconManager => Parts.Icons;
    public PlingManager PlingManager => Parts.Plings;

    public BuildingProperties BuildingProperties { get; private set; } = null!;

    /// <summary>Paid with experience and counted when it is finished. A building from the warehouse was already.</summary>
    protected bool GivesXpOnConstruction { get; private set; } = true;

    public BuildingState State
    {
        get => _state;
        set
        {
            if (_state == value) return;
            _state = value;
            Save();
        }
    }

    /// <summary>The finger that is down on it.</summary>
    public PointerEvent? HeldBy { get; set; }

    public double ConstructionTimeLeft => _constructionProcess?.TimeLeft ?? BuildingProperties.ConstructionDurationSeconds;

    /// <summary>The sum of what landmarks give may leave 0 … 100.</summary>
    public int ClampedBoostPercentage => Math.Clamp(_totalBoostedPercentage, 0, 100);

    /// <summary>The numbers in an open popup change by themselves.</summary>
    public virtual bool InfoRequiresFrequentRefresh => false;
    public virtual bool CanDemolish => BuildingProperties.Destructible;
    public virtual bool CanMoveToWarehouse => BuildingProperties.Movable;

    public virtual bool HasRoad
    {
        get => !BuildingProperties.CheckForRoad || _hasRoad;
        set
        {
            if (_hasRoad == value) return;
            _hasRoad = value;
            Save();
        }
    }

    public override void Initialize(StorageDictionary storage, IslandServices services, GridTileProperties properties, GridIndex? index = null)
    {
        BuildingProperties = (BuildingProperties)properties;
        GridTileIconManager.Initialize(services.OverlayManager);
        PlingManager.Initialize(services.OverlayManager);
        base.Initialize(storage, services, properties, index);
        Parts.CurrencySource.Initialize(this);
        switch (_state)
        {
            case BuildingState.Constructing: SetConstructingState(); break;
            case BuildingState.WaitingForConstructionFinish: SetWaitingForConstructionFinishState(); break;
            case BuildingState.Normal: SetNormalState(); break;
            case BuildingState.Demolishing: SetDemolishingState(); break;
        }
    }

    public override void Deserialize(StorageDictionary storage)
    {
        base.Deserialize(storage);
        if (storage.Contains(StateKey)) _state = (BuildingState)storage.Get(StateKey, 0);
        _hasRoad = storage.Get(HasRoadKey, HasRoad);
        _totalBoostedPercentage = storage.Get(BoostedPercentageKey, _totalBoostedPercentage);
        if (_state == BuildingState.Constructing) _constructionProcess = LoadProcess(storage, ConstructionProcessKey);
        if (_state == BuildingState.Demolishing) _demolishProcess = LoadProcess(storage, DemolishProcessKey);
    }

    public override StorageDictionary Serialize()
    {
        StorageDictionary storage = base.Serialize();
        storage.Set(StateKey, (int)_state);
        storage.Set(HasRoadKey, HasRoad);
        storage.Set(BoostedPercentageKey, _totalBoostedPercentage);
        storage.SetOrRemove(ConstructionProcessKey, _constructionProcess);
        storage.SetOrRemove(DemolishProcessKey, _demolishProcess);
        return storage;
    }

    /// <summary>A building that isn't finished counts it when it is.</summary>
    public void AddBoostPercentage(int amount)
    {
        int before = ClampedBoostPercentage;
        _totalBoostedPercentage += amount;
        Save();
        if (amount != 0 && Status != GridTileStatus.Destroyed && _state == BuildingState.Normal) OnBoostedPercentageChanged(before, FetterPercent);
    }

    public bool CheckForRoad() => !BuildingProperties.CheckForRoad || IsometricGrid.GetNeighbourTiles(this).Exists(tile => tile is Road);

    /// <param name="road">None when the building itself has moved.</param>
    public virtual void OnAdjacentRoadsChanged(Road? road)
    {
        HasRoad = CheckForRoad();
        UpdateMissingRoadIcon();
        IsometricIsland.Current?.JudgeJB();
    }

    public void OnPointerDown(PointerEvent e)
    {
        // A press holds the gliding view on to the house under it, or the tap would miss.
        Owner.GetInParents<IslandInput>()?.OnPointerDown(e);
        HeldBy = e;
        if (!IsPending(Hold)) After(LongPressDelay, Hold);
    }

    public void OnPointerUp(PointerEvent e)
    {
        HeldBy = null;
        Cancel(Hold);
    }

    public void OnPointerClick(PointerEvent e) => OnBuildingPressed();

    protected virtual void OnBuildingLongPressed() { }

    /// <summary>A finger that moved on holds nothing.</summary>
    void Hold()
    {
        if (HeldBy is { IsDragging: false }) OnBuildingLongPressed();
    }

    public virtual void OnBuildingPressed()
    {
        switch (_state)
        {
            case BuildingState.Constructing when _constructionProcess != null:
                RequestSpeedup(_constructionProcess, "constructing_verb", "wait", null, UISpriteType.WaitIcon, UISpriteType.Crane, "building_construction");
                break;
            case BuildingState.WaitingForConstructionFinish:
                Open();
                Save();
                break;
            case BuildingState.Demolishing when _demolishProcess != null:
                RequestSpeedup(_demolishProcess, "demolishing", "stop", CancelDemolishment, UISpriteType.DemolishCancelIcon, UISpriteType.DemolishIcon, "building_demolish");
                break;
        }
    }

    protected void RequestSpeedup(UpspeedableProcess process, string subtitleKey, string cancelKey, Action? cancel, UISpriteType cancelIcon, UISpriteType smallIcon, string analyticsName)
    {
        Services.PopupManager.RequestPopup(new SpeedupPopupRequest(process, BuildingProperties.LocalizedName, Localization.Key(subtitleKey),
            new ButtonSettings(Localization.Key(cancelKey), null, cancel, UISpriteAssetCollection.GetAsset(cancelIcon)), BuildingProperties, UISpriteAssetCollection.GetAsset(smallIcon), analyticsName));
    }

    /// <summary>What a fetter adds to people, jobs and happiness.</summary>
    protected virtual int FetterPercent => 0;

    /// <summary>By landmarks or a fetter.</summary>
    protected virtual void OnBoostedPercentageChanged(int boostBefore, int fetterBefore) { }

    /// <summary>
    /// The tile's node in the save is the building's memory. What the player has seen done shall survive whatever comes, so the
    /// file follows; what moves by itself only calls <see cref="Serialize"/>.
    /// </summary>
    protected void Save()
    {
        Serialize();
        StorageController.Save();
    }

    protected override void OnStatusChanged(GridTileStatus before)
    {
        base.OnStatusChanged(before);
        switch (Status)
        {
            case GridTileStatus.Preview or GridTileStatus.Moving:
                GridTileIconManager.HideIcon();
                break;
            case GridTileStatus.Created:
                if (before == GridTileStatus.Moving) OnAdjacentRoadsChanged(null);
                else if (before == GridTileStatus.Preview)
                {
                    HasRoad = CheckForRoad();
                    StartConstructing();
                }
                GridTileIconManager.ShowIcon();
                break;
            case GridTileStatus.Destroyed:
                // A building that only leaves the screen keeps its cranes; one that is gone gives them back.
                Services.CraneManager.FinishTracking(this);
                break;
        }
    }

    protected override void OnHiddenChanged(bool hidden)
    {
        bool replaced = _constructionYard.Exists();
        base.OnHiddenChanged(hidden || replaced);
        Collider.Enabled = !hidden && !replaced;
        // Whoever can't wait taps the site, long before there is a house to tap.
        FloorCollider.Enabled = !hidden && replaced;
        if (replaced) _constructionYard!.OnHiddenChanged(hidden);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        StopRoutine(ref _constructionRoutine);
        StopRoutine(ref _demolishRoutine);
    }

    /// <summary>Starts on the game's runner, so that it goes on while the building's own object is hidden.</summary>
    protected void StartRoutine(ref IEnumerator? routine, IEnumerator steps)
    {
        StopRoutine(ref routine);
        routine = steps;
        Services.RoutineRunner.StartRoutine(steps);
    }

    protected void StopRoutine(ref IEnumerator? routine)
    {
        if (routine == null) return;
        Services.RoutineRunner.StopRoutine(routine);
        routine = null;
    }

    protected UpspeedableProcess? LoadProcess(StorageDictionary storage, string key) =>
        storage.Contains(key) ? new UpspeedableProcess(storage.GetStorageDict(key), Services.Timing, Services.Multipliers, Services.GameState) { Ended = Save } : null;

    protected UpspeedableProcess NewProcess(double seconds, CurrenciesSpentReason reason) =>
        new(Services.Timing, Services.Multipliers, Services.GameState, seconds, reason) { Ended = Save };

    void UpdateMissingRoadIcon()
    {
        if (HasRoad || _state == BuildingState.Constructing) GridTileIconManager.RemoveIcon(GridTileIconType.MissingRoad);
        else GridTileIconManager.SetIcon<ButtonGridTileIcon>(GridTileIconType.MissingRoad).Init(OnBuildingPressed);
    }
}
