namespace Lanting;

/// <summary>
/// Owns the guides and runs one at a time: whenever something has happened that may call for one, the first that can begin does.
/// Some are asked for by name instead, when the player meets something new, and push aside what runs.
/// </summary>
public sealed class TutorialManager
{
    public const TutorialType FinalInitialTutorial = TutorialType.JianCai;

    const string ExpansionWarehouseTutorialsEnabledKey = "ExpansionWarehouseTutorialsEnabled", HasQuitKey = "HasQuit";
    const int MostBuildingsOfANewTown = 4, InitialTutorials = 6;

    readonly StorageDictionary _storage;
    readonly Tutorial[] _tutorials;
    readonly TutorialTrigger[] _triggers;

    public TutorialManager(StorageDictionary storage, Game game)
    {
        (_storage, PopupManager, WorldMap, IslandsManager) = (storage, game.PopupManager, game.WorldMap, game.IslandsManager);
        bool knowsNoGuides = !storage.Contains(ExpansionWarehouseTutorialsEnabledKey);
        if (knowsNoGuides) storage.Set(ExpansionWarehouseTutorialsEnabledKey, game.GameStats.NumberOfBuildings <= MostBuildingsOfANewTown && Dice.Value > 0.5f);
        bool teachesLand = storage.Get(ExpansionWarehouseTutorialsEnabledKey, false);

        // Their places in this list are their names in the save, and who begins first.
        int place = 0;
        _tutorials =
        [
            new StartTutorial(Node(), this),
            new BuildResidentialTutorial(Node(), this),
            new BuildRoadTutorial(Node(), this),
            new BuildCommercialTutorial(Node(), this),
            new BuildCommunityTutorial(Node(), this),
            new JianCaiTutorial(Node(), this),
            new MoveTutorial(Node(), this),
            new TianGongLuTutorial(Node(), this),
            new WorldMapStartTutorial(Node(), this),
            new WorldMapUnlockIslandTutorial(Node(), this),
            new WorldMapWrapUpTutorial(Node(), this),
            new WarehouseTutorial(Node(), this, game.BuildingWarehouseManager),
            new CurrencyConversionTutorial(Node(), this),
            new TreasureChestTutorial(Node(), this, game.TreasureChestManager),
            new FishingEventTutorial(Node(), this, game.FishingEvent),
            new ExpansionTutorial(Node(), this, game.GameState, game.GameStats, teachesLand),
            new BigWarehouseTutorial(Node(), this, game.GameStats, game.BuildingWarehouseManager, teachesLand),
            new CangKuTutorial(Node(), this),
            new ShangyeTutorial(Node(), this),
            new SheShiTutorial(Node(), this),
            new WatchTutorial(Node(), this),
            new XiuLianTutorial(Node(), this),
            new HaoYouTutorial(Node(), this)
        ];
        // A town that grew up before there were guides needs none, and must not wait for their end.
        if (knowsNoGuides && game.GameState.Level > 1)
            for (int i = 0; i < InitialTutorials; i++) _tutorials[i].IsCompleted = true;

        _triggers =
        [
            new WorldMapTutorialTrigger(this, game.WorldMap),
            new BuildCountTutorialTrigger(this, game.CraneManager, 0),
            new WarehouseBuildingAddedTutorialTrigger(this, game.BuildingWarehouseManager),
            new LevelUpTutorialTrigger(this, game.GameState),
            new TreasureChestAvailableTrigger(this, game.TreasureChestManager),
            new FishingEventTutorialTrigger(this, game.FishingEvent),
            new BuildingBuiltTutorialTrigger(this, game.GameStats)
        ];
        game.OwnTown.WhenStanding(() =>
        {
            UpdateTriggers();
            TryStartTutorial();
        });

        StorageDictionary Node() => storage.GetStorageDict($"{++place}");
    }

    public event Action<Tutorial>? TutorialStartedEvent;
    public event Action<Tutorial>? TutorialStoppedEvent;
    public event Action<Tutorial>? TutorialFinishedEvent;

    public PopupManager PopupManager { get; }
    public WorldMap WorldMap { get; }
    public IslandsManager IslandsManager { get; }

    public Tutorial? ActiveTutorial { get; private set; }

    /// <summary>The opening guide is over: gifts, chests and balloons may come.</summary>
    public bool InitialTutorialFinished => IsTutorialFinished(FinalInitialTutorial);
    public bool AllTutorialsFinished => Array.TrueForAll(_tutorials, tutorial => tutorial.IsCompleted);

    /// <summary>The player wanted none of it.</summary>
    public bool HasQuit => _storage.Get(HasQuitKey, false);

    /// <summary>No guide speaks, so one may begin.</summary>
    bool IsFree => ActiveTutorial is null or { IsSilent: true };

    public bool IsTutorialFinished(TutorialType type) => Find(type) is { IsCompleted: true };

    public void TryStartTutorial()
    {
        if (IsFree && Array.Find(_tutorials, tutorial => tutorial.CanBegin && (ActiveTutorial == null || !tutorial.IsSilent)) is { } first) Start(first);
    }

    public void TryStartTutorial(TutorialType type)
    {
        if (IsFree && Find(type) is { CanBegin: true } tutorial) Start(tutorial);
    }

    /// <summary>Asks for this guide whatever runs now. What is pushed aside stays unfinished and may begin again.</summary>
    public void ForceTutorial(TutorialType type)
    {
        ActiveTutorial = null;
        TryStartTutorial(type);
    }

    /// <summary>The player meets something for the first time. Its flag is set even if the guide can't begin now: nobody is asked twice.</summary>
    /// <param name="flag">In <see cref="Const.xinshouyindao"/>.</param>
    public void Introduce(TutorialType type, int flag)
    {
        Const.dianji = true;
        ForceTutorial(type);
        Const.xinshouyindao[flag] = 1;
    }

    public void StopTutorial()
    {
        Tutorial? stopped = ActiveTutorial;
        ActiveTutorial = null;
        UpdateTriggers();
        if (stopped != null) TutorialStoppedEvent?.Invoke(stopped);
    }

    public void FinishTutorial(Tutorial tutorial)
    {
        StopTutorial();
        TutorialFinishedEvent?.Invoke(tutorial);
        TryStartTutorial();
    }

    /// <summary>The player wants no more guides: all that allow it are done.</summary>
    public void QuitTutorial()
    {
        _storage.Set(HasQuitKey, true);
        foreach (Tutorial tutorial in _tutorials)
        {
            if (tutorial.IsCompleted) continue;
            tutorial.Quit();
            TutorialFinishedEvent?.Invoke(tutorial);
        }
        ActiveTutorial = null;
        UpdateTriggers();
        TryStartTutorial();
    }

    void Start(Tutorial tutorial)
    {
        ActiveTutorial = tutorial;
        tutorial.Begin();
        // It may have ended at once, and the next one begun.
        if (ActiveTutorial == null) return;
        UpdateTriggers();
        TutorialStartedEvent?.Invoke(ActiveTutorial);
    }

    Tutorial? Find(TutorialType type) => Array.Find(_tutorials, tutorial => tutorial.TutorialType == type);

    void UpdateTriggers()
    {
        bool enabled = IsFree && !AllTutorialsFinished;
        foreach (TutorialTrigger trigger in _triggers)
        {
            if (enabled) trigger.Enable();
            else trigger.Disable();
        }
    }
}
