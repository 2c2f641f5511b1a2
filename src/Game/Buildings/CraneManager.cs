namespace Lanting;

/// <summary>Counts the cranes that building sites hold. A job that needs more than are free can hire them for gold; hired ones go again with the job.</summary>
public sealed class CraneManager : IKeeper
{
    const int InitialCraneCount = 5, HireCost = 1;
    const string CraneCountKey = "craneCount", BuildingsKey = "Buildings";

    readonly StorageDictionary _storage;
    readonly Timing _timing;
    readonly PopupManager _popupManager;
    readonly GameState _gameState;
    readonly Dictionary<string, BuildInfo> _jobs;

    public CraneManager(StorageDictionary storage, Timing timing, PopupManager popupManager, GameState gameState)
    {
        (_storage, _timing, _popupManager, _gameState) = (storage, timing, popupManager, gameState);
        _jobs = storage.GetDictionaryModels(BuildingsKey, node => new BuildInfo(node));
        MaxBuildCount = storage.Get(CraneCountKey, InitialCraneCount);
    }

    /// <summary>Cranes in use and cranes owned.</summary>
    public event Action<int, int>? BuildCountChangedEvent;
    public event Action<int>? CraneCountChangedEvent;
    public event Action? CraneHireCanceledEvent;

    public int MaxBuildCount { get; private set; }

    /// <summary>A job gives its cranes back at its end, even before anyone has looked after it.</summary>
    public int CurrentBuildCount
    {
        get
        {
            int count = 0;
            foreach (BuildInfo job in _jobs.Values)
                if (job.FinishTime > _timing.GameTime) count += job.CraneCount;
            return count;
        }
    }

    public void Serialize()
    {
        _storage.Set(BuildingsKey, _jobs);
        _storage.Set(CraneCountKey, MaxBuildCount);
    }

    public void StartTracking(Building building, double finishTime, int craneCount)
    {
        BuildInfo job = new(building.UniqueIdentifier, finishTime, craneCount);
        if (_jobs.TryGetValue(job.UniqueIdentifier, out BuildInfo? known))
            Log.Error($"The building '{building.BuildingProperties.BaseKey}' is already being tracked! The current entry will be replaced (finishTime, craneCount): {known} -> {job}");
        _jobs[job.UniqueIdentifier] = job;
        FireBuildCountChanged();
    }

    public void FinishTracking(Building building)
    {
        if (_jobs.Remove(building.UniqueIdentifier)) FireBuildCountChanged();
    }

    /// <summary>What a job costs besides its own price, invalid while enough cranes stand idle.</summary>
    public Currency HirePrice(int requiredCraneCount) => CurrentBuildCount + requiredCraneCount <= MaxBuildCount ? Currency.Invalid : Currency.GoldCurrency(HireCost);

    /// <summary>
    /// Calls back with an invalid currency when enough cranes are free, or with the price of hiring after the player has agreed.
    /// The caller charges it together with the rest.
    /// </summary>
    public void CheckCraneAvailable(Action<Currency>? craneAvailableAction, Action? cancelAction, int requiredCraneCount)
    {
        Currency hire = HirePrice(requiredCraneCount);
        if (!hire.IsValid)
        {
            craneAvailableAction?.Invoke(hire);
            return;
        }
        _popupManager.RequestPopup(new GenericPopupRequest("crane_hire", false) { WantsClick = true }
            .SetTexts(Localization.Key("build"), KVOUtilities.WithGoldInPurse(Localization.Format(Localization.Key("too_many_builds"), Localization.Integer(MaxBuildCount)), _gameState))
            .SetDismissable(true, Cancel)
            .SetGreenButton(Localization.Format(Localization.Key("hire_extra_crane"), Localization.Integer(hire.Value)),
                action: () => craneAvailableAction?.Invoke(HirePrice(requiredCraneCount))) // one may stand idle by now
            .SetRedCancelButton(Cancel)
            .SetIcon(UISpriteAssetCollection.GetAsset(UISpriteType.Crane)));

        void Cancel()
        {
            cancelAction?.Invoke();
            CraneHireCanceledEvent?.Invoke();
        }
    }

    public void AddCranes(int count)
    {
        MaxBuildCount += count;
        FireBuildCountChanged();
        CraneCountChangedEvent?.Invoke(count);
    }

    void FireBuildCountChanged() => BuildCountChangedEvent?.Invoke(CurrentBuildCount, MaxBuildCount);

    /// <summary>One job: the building, the game time at which it ends, and the cranes it holds until then.</summary>
    sealed record BuildInfo(string UniqueIdentifier, double FinishTime, int CraneCount) : IStorable
    {
        public BuildInfo(StorageDictionary storage)
            : this(storage.Get("UniqueIdentifier", ""), storage.Get("FinishTime", 0.0), storage.Get("craneCount", 0)) { }

        public StorageDictionary Serialize()
        {
            StorageDictionary storage = new();
            storage.Set("UniqueIdentifier", UniqueIdentifier);
            storage.Set("FinishTime", FinishTime);
            storage.Set("craneCount", CraneCount);
            return storage;
        }

        public override string ToString() => $"({FinishTime}, {CraneCount})";
    }
}
