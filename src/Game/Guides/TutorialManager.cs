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
    double _taughtAt = double.NegativeInfinity;

    public TutorialManager(StorageDictionary storage, Game game)
    {
        (Storage, PopupManager, WorldMap, IslandsManager) = (storage, game.PopupManager, game.WorldMap, game.IslandsManager);
        bool knowsNoGuides = !storage.Contains(ExpansionWarehouseTutorialsEnabledKey);
        if (knowsNoGuides) storage.Set(ExpansionWarehouseTutorialsEnabledKey, game.GameStats.NumberOfBuildings <= MostBuildingsOfANewTown && Dice.Value > 0.5f);
        _tutorials = AllGuides.Create(this, game);
        // A town that grew up before there were guides needs none, and must not wait for their end.
        if (knowsNoGuides && game.GameState.Level > 1)
            for (int i = 0; i < InitialTutorials; i++) _tutorials[i].IsCompleted = true;
        game.FishingEvent.QuestStartedEvent += () => TryStartTutorial(TutorialType.FishingEvent); // before the view sets out for another spot
        game.OwnTown.WhenStanding(() =>
        {
            GuideMarks.TakeOver(this, game.GameState.Level);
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
    bool IsFree => !Hands.AreFull && ActiveTutorial is null or { IsCompleted: true };

    public Tutorial? Find(TutorialType type) => Array.Find(_tutorials, tutorial => tutorial.TutorialType == type);

    public bool IsTutorialFinished(TutorialType type) => Find(type) is { IsCompleted: true };

    /// <summary>Whose turn is it? Asked whenever something has happened that may call for a guide, and all the while from the town.</summary>
    public void TryStartTutorial()
    {
        if (!IsFree) return;
        if (InitialTutorialFinished) GameInfo.EndOpening(); // also when its last lesson was skipped, or the server missed it
        if (Array.Find(_tutorials, tutorial => IsWelcome(tutorial) && tutorial.CanBegin) is { } first) Start(first);
        else if (!InitialTutorialFinished && !AllGuides.IsOpeningAhead(this)) EndOpening();
    }

    public void TryStartTutorial(TutorialType type)
    {
        if (IsFree && Find(type) is { CanBegin: true } tutorial && IsWelcome(tutorial)) Start(tutorial);
    }

    /// <summary>What can't be skipped for good is still no reason to interrupt somebody who has skipped all of it. The hour of the fish he has started himself.</summary>
    bool IsWelcome(Tutorial tutorial) => !HasQuit || tutorial.CanQuit || tutorial is FishingEventTutorial || Hands.Rest >= SecondsAtALoss;

    /// <summary>This guide now, whether or not its moment has come. One that has begun isn't interrupted, though, and over the map nobody teaches: then it waits for its moment.</summary>
    /// <returns>Whether it teaches.</returns>
    public bool ForceTutorial(TutorialType type)
    {
        if (IsFree && !WorldMap.IsVisible && Find(type) is { IsCompleted: false } tutorial) Start(tutorial);
        return ActiveTutorial?.TutorialType == type;
    }

    public void StopTutorial()
    {
        Tutorial? stopped = ActiveTutorial;
        ActiveTutorial = null;
        if (stopped == null) return;
        _taughtAt = Time.UnscaledNow;
        TutorialStoppedEvent?.Invoke(stopped);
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
        if (ActiveTutorial != null) TutorialStartedEvent?.Invoke(ActiveTutorial);
    }
}
