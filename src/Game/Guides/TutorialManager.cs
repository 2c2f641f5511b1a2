namespace Lanting;

/// <summary>Owns the guides and runs one at a time. It alone decides whose turn it is: the first whose moment has come, as soon as nobody else speaks.</summary>
public sealed class TutorialManager
{
    public const TutorialType FinalInitialTutorial = TutorialType.JianCai;

    const string ExpansionWarehouseTutorialsEnabledKey = "ExpansionWarehouseTutorialsEnabled", HasQuitKey = "HasQuit";
    const int MostBuildingsOfANewTown = 4, InitialTutorials = 6;

    /// <summary>Whoever wanted no guides and then rests so long doesn't know how to go on.</summary>
    const double SecondsAtALoss = 20;

    readonly Tutorial[] _tutorials;
    readonly TutorialTrigger[] _triggers;
    double _taughtAt = double.NegativeInfinity;

    public TutorialManager(StorageDictionary storage, Game game)
    {
        (Storage, PopupManager, WorldMap, IslandsManager) = (storage, game.PopupManager, game.WorldMap, game.IslandsManager);
        bool knowsNoGuides = !storage.Contains(ExpansionWarehouseTutorialsEnabledKey);
        if (knowsNoGuides) storage.Set(ExpansionWarehouseTutorialsEnabledKey, game.GameStats.NumberOfBuildings <= MostBuildingsOfANewTown && Dice.Value > 0.5f);
        _tutorials = AllGuides.Create(this, game, storage.Get(ExpansionWarehouseTutorialsEnabledKey, false));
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
            GuideMarks.TakeOver(this, game.GameState.Level);
            UpdateTriggers();
            TryStartTutorial();
        });
    }

    public event Action<Tutorial>? TutorialStartedEvent;
    public event Action<Tutorial>? TutorialStoppedEvent;
    public event Action<Tutorial>? TutorialFinishedEvent;

    public StorageDictionary Storage { get; }
    public PopupManager PopupManager { get; }
    public WorldMap WorldMap { get; }
    public IslandsManager IslandsManager { get; }

    public Tutorial? ActiveTutorial { get; private set; }

    /// <summary>The opening guide is over: gifts, chests and balloons may come.</summary>
    public bool InitialTutorialFinished => IsTutorialFinished(FinalInitialTutorial);
    public bool AllTutorialsFinished => Array.TrueForAll(_tutorials, tutorial => tutorial.IsCompleted);

    /// <summary>Since somebody last explained something.</summary>
    public double SecondsSinceLesson => Time.UnscaledNow - _taughtAt;

    /// <summary>The player wanted none of it.</summary>
    public bool HasQuit => Storage.Get(HasQuitKey, false);

    /// <summary>No guide speaks, and nobody needs one while he carries a house.</summary>
    bool IsFree => !Hands.AreFull && ActiveTutorial is null or { IsSilent: true } or { IsCompleted: true };

    public Tutorial? Find(TutorialType type) => Array.Find(_tutorials, tutorial => tutorial.TutorialType == type);

    public bool IsTutorialFinished(TutorialType type) => Find(type) is { IsCompleted: true };

    /// <summary>Whose turn is it? Asked whenever something has happened that may call for a guide, and all the while from the town.</summary>
    public void TryStartTutorial()
    {
        if (!IsFree) return;
        if (Array.Find(_tutorials, tutorial => (ActiveTutorial == null || !tutorial.IsSilent) && IsWelcome(tutorial) && tutorial.CanBegin) is { } first) Start(first);
        else if (!InitialTutorialFinished && !AllGuides.IsOpeningAhead(this)) EndOpening();
    }

    public void TryStartTutorial(TutorialType type)
    {
        if (IsFree && Find(type) is { CanBegin: true } tutorial && IsWelcome(tutorial)) Start(tutorial);
    }

    /// <summary>What can't be skipped for good is still no reason to interrupt somebody who has skipped all of it.</summary>
    bool IsWelcome(Tutorial tutorial) => !HasQuit || tutorial.CanQuit || tutorial is not (Guide or TreasureChestTutorial) || Hands.Rest >= SecondsAtALoss;

    /// <summary>This guide now, whatever runs and whether or not its moment has come. What has to make room may begin again.</summary>
    public void ForceTutorial(TutorialType type)
    {
        if (Find(type) is not { IsCompleted: false } tutorial) return;
        ActiveTutorial?.Stop();
        Start(tutorial);
    }

    public void StopTutorial()
    {
        Tutorial? stopped = ActiveTutorial;
        ActiveTutorial = null;
        if (stopped is { IsSilent: false }) _taughtAt = Time.UnscaledNow;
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
        Storage.Set(HasQuitKey, true);
        foreach (Tutorial tutorial in _tutorials)
        {
            if (tutorial.IsCompleted) continue;
            tutorial.Quit();
            TutorialFinishedEvent?.Invoke(tutorial);
        }
        ActiveTutorial = null;
        GameInfo.EndOpening();
        UpdateTriggers();
        TryStartTutorial();
    }

    /// <summary>The display, the first chest and the presents wait for its end, and it can't come to that any more: a ribbon was cut before its time, a level gained.</summary>
    void EndOpening()
    {
        foreach (Tutorial tutorial in _tutorials.Take(InitialTutorials).Where(tutorial => !tutorial.IsCompleted))
        {
            tutorial.IsCompleted = true;
            TutorialFinishedEvent?.Invoke(tutorial);
        }
        GameInfo.EndOpening();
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
