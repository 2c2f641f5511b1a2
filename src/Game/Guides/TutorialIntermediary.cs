namespace Lanting;

/// <summary>Speaks for the guides to those who are built before them: nothing is guided until the manager is there.</summary>
public sealed class TutorialIntermediary
{
    TutorialManager? _tutorialManager;

    public event Action<Tutorial>? TutorialStartedEvent;
    public event Action<Tutorial>? TutorialStoppedEvent;
    public event Action<Tutorial>? TutorialFinishedEvent;

    public bool InitialTutorialFinished => _tutorialManager is { InitialTutorialFinished: true };
    public bool HasActiveTutorial => _tutorialManager is { ActiveTutorial: not null };

    public void SetTutorialManager(TutorialManager tutorialManager)
    {
        if (_tutorialManager is { } before)
        {
            before.TutorialStartedEvent -= OnTutorialStarted;
            before.TutorialStoppedEvent -= OnTutorialStopped;
            before.TutorialFinishedEvent -= OnTutorialFinished;
        }
        _tutorialManager = tutorialManager;
        tutorialManager.TutorialStartedEvent += OnTutorialStarted;
        tutorialManager.TutorialStoppedEvent += OnTutorialStopped;
        tutorialManager.TutorialFinishedEvent += OnTutorialFinished;
    }

    void OnTutorialStarted(Tutorial tutorial) => TutorialStartedEvent?.Invoke(tutorial);
    void OnTutorialStopped(Tutorial tutorial) => TutorialStoppedEvent?.Invoke(tutorial);
    void OnTutorialFinished(Tutorial tutorial) => TutorialFinishedEvent?.Invoke(tutorial);
}
