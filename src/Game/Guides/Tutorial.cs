namespace Lanting;

/// <summary>
/// One guide: a chain of numbered steps that watches the game and goes on when the player has done what it asks for. Which step
/// it is at isn't saved; cut off, it begins anew. What the player sees of it is its view's business.
/// </summary>
/// <param name="key">Its name in the save.</param>
public abstract class Tutorial(TutorialManager manager, string key)
{
    const string IsCompletedKey = "IsCompleted", HighestStepReachedKey = "HighestStepReached";

    readonly StorageDictionary _storage = manager.Storage.GetStorageDict(key);
    bool _isListening;

    public event Action? StateChangedEvent;

    /// <summary>None for a guide that nobody asks about.</summary>
    public abstract TutorialType TutorialType { get; }

    /// <summary>The player may skip it.</summary>
    public abstract bool CanQuit { get; }
    public virtual bool CanBegin => !IsCompleted;

    /// <summary>Nobody speaks for so many seconds before this step: there is something to look at.</summary>
    public virtual float Pause => 0;

    public bool IsCompleted { get => _storage.Get(IsCompletedKey, false); set => _storage.Set(IsCompletedKey, value); }
    public int HighestStepReached { get => _storage.Get(HighestStepReachedKey, 0); private set => _storage.Set(HighestStepReachedKey, value); }

    protected StorageDictionary Storage => _storage;
    protected TutorialManager Manager => manager;

    /// <summary>Subclasses call this first, then set their first step.</summary>
    public virtual void Begin()
    {
        // One that can't be skipped still listens when all were, and may begin again.
        if (_isListening) return;
        _isListening = true;
        manager.PopupManager.PopupOpenedEvent += OnPopupOpened;
        manager.PopupManager.PopupClosedEvent += OnPopupClosed;
        Listen();
    }

    public void Release()
    {
        if (!_isListening) return;
        _isListening = false;
        manager.PopupManager.PopupOpenedEvent -= OnPopupOpened;
        manager.PopupManager.PopupClosedEvent -= OnPopupClosed;
        StopListening();
    }

    public void Finish()
    {
        IsCompleted = true;
        Release();
        manager.FinishTutorial(this);
    }

    /// <summary>The player skips it for good, if it allows that.</summary>
    public void Quit()
    {
        if (!CanQuit) return;
        IsCompleted = true;
        Release();
    }

    /// <summary>Breaks the guide off: it can't go on now, and is offered again later.</summary>
    public void Stop()
    {
        Release();
        manager.StopTutorial();
    }

    protected void StateChanged(int stepNumber)
    {
        StateChangedEvent?.Invoke();
        if (stepNumber > HighestStepReached) HighestStepReached = stepNumber;
    }

    /// <summary>To what else the guide follows, once a run.</summary>
    protected virtual void Listen() { }
    protected virtual void StopListening() { }
    protected virtual void OnPopupOpened(PopupRequest request) { }
    protected virtual void OnPopupClosed(PopupRequest request, bool instant) { }
}

/// <summary>A guide for an island.</summary>
public abstract class IslandTutorial(TutorialManager manager, string key) : Tutorial(manager, key)
{
    public override bool CanBegin => base.CanBegin && !Manager.WorldMap.IsVisible && IsometricIsland.Current is { IsometricGrid.Stands: true };
}
