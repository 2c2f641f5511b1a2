namespace Lanting;

/// <summary>
/// One guide: a chain of numbered steps that watches the game and goes on when the player has done what it asks for. Which step
/// it is at isn't saved; cut off, it begins anew. What the player sees of it is its view's business.
/// </summary>
public abstract class Tutorial(StorageDictionary storage, TutorialManager tutorialManager, IslandsManager islandsManager, PopupManager popupManager)
{
    const string IsCompletedKey = "IsCompleted", HighestStepReachedKey = "HighestStepReached";

    bool _isListening;

    public event Action? StateChangedEvent;

    public abstract TutorialType TutorialType { get; }

    /// <summary>The player may skip it.</summary>
    public abstract bool CanQuit { get; }
    public virtual bool CanBegin => !IsCompleted && !Const.isVisting;

    public bool IsCompleted { get => storage.Get(IsCompletedKey, false); set => storage.Set(IsCompletedKey, value); }
    public int HighestStepReached { get => storage.Get(HighestStepReachedKey, 0); set => storage.Set(HighestStepReachedKey, value); }

    protected StorageDictionary Storage => storage;
    protected TutorialManager TutorialManager => tutorialManager;
    protected IslandsManager IslandsManager => islandsManager;
    protected PopupManager PopupManager => popupManager;

    /// <summary>Subclasses call this first, then listen to what they follow, then set their first step.</summary>
    public virtual void Begin()
    {
        // Pushed aside by another guide it still listens, and may begin again.
        if (_isListening) return;
        _isListening = true;
        popupManager.PopupOpenedEvent += OnPopupOpened;
        popupManager.PopupClosedEvent += OnPopupClosed;
    }

    /// <summary>Stops listening. Subclasses drop their own events, then call this.</summary>
    public virtual void Release()
    {
        _isListening = false;
        popupManager.PopupOpenedEvent -= OnPopupOpened;
        popupManager.PopupClosedEvent -= OnPopupClosed;
    }

    public virtual void Finish()
    {
        IsCompleted = true;
        Release();
        tutorialManager.FinishTutorial(this);
    }

    /// <summary>Skipped for good, if it allows that.</summary>
    public void Quit()
    {
        if (!CanQuit) return;
        IsCompleted = true;
        Release();
    }

    /// <summary>It can't go on now and is offered again later.</summary>
    public void Stop()
    {
        Release();
        tutorialManager.StopTutorial();
    }

    protected void StateChanged(int stepNumber)
    {
        StateChangedEvent?.Invoke();
        if (stepNumber > HighestStepReached) HighestStepReached = stepNumber;
    }

    protected virtual void OnPopupOpened(PopupRequest request) { }
    protected virtual void OnPopupClosed(PopupRequest request, bool instant) { }
}
