namespace Lanting;

/// <summary>Runs the guides, one at a time. None has moved in yet, so nobody waits for the first steps to end.</summary>
public sealed class TutorialManager
{
    public event Action<Tutorial>? TutorialStartedEvent;
    public event Action<Tutorial>? TutorialStoppedEvent;
    public event Action<Tutorial>? TutorialFinishedEvent;

    public Tutorial? ActiveTutorial { get; set; }

    /// <summary>The opening guide is over: gifts, chests and balloons may come.</summary>
    public bool InitialTutorialFinished => true;

    public void StopTutorial()
    {
        Tutorial? stopped = ActiveTutorial;
        ActiveTutorial = null;
        if (stopped != null) TutorialStoppedEvent?.Invoke(stopped);
    }

    public void FinishTutorial(Tutorial tutorial)
    {
        StopTutorial();
        TutorialFinishedEvent?.Invoke(tutorial);
    }

    public void TryStartTutorial(TutorialType type)
    {
        if (ActiveTutorial != null) TutorialStartedEvent?.Invoke(ActiveTutorial);
    }
}
