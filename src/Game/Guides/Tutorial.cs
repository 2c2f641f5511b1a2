namespace Lanting;

/// <summary>
/// One guide: a chain of numbered steps that watches the game and goes on when the player has done what it asks for. Which step
/// it is at isn't saved; cut off, it begins anew. What the player sees of it is its view's business.
/// </summary>
public abstract class Tutorial(StorageDictionary storage, TutorialManager manager)
{
    const string IsCompletedKey = "IsCompleted", HighestStepReachedKey = "HighestStepReached";

    bool _isListening;

    public event Action? StateChangedEvent;

    public abstract TutorialType TutorialType { get; }

    /// <summary>The player may skip it.</summary>
    public abstract bool CanQuit { get; }
    public virtual bool CanBegin => !IsCompleted && !Const.isVisting;

    /// <summary>Nobody shows it, so it makes room for those that speak.</summary>
    public virtual bool IsSilent => false;

    /// <summary>No other guide has taken its place.</summary>
    public bool IsInFront => manager.ActiveTutorial is not { } active || active == this;

    public bool IsCompleted { get => storage.Get(IsCompletedKey, false); set => storage.Set(IsCompletedKey, value); }
    public int HighestStepReached { get => storage.Get(HighestStepReachedKey, 0); private set => storage.Set(HighestStepReachedKey, value); }

    protected StorageDictionary Storage => storage;
    protected TutorialManager Manager => manager;

    /// <summary>Subclasses call this first, then set their first step.</summary>
    public virtual void Begin()
    {
        // Pushed aside by another guide it still listens, and may begin again.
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
public abstract class IslandTutorial(StorageDictionary storage, TutorialManager manager) : Tutorial(storage, manager)
{
    public override bool CanBegin => base.CanBegin && !Manager.WorldMap.IsVisible;
}

/// <summary>A guide for the map of all islands.</summary>
public abstract class WorldMapTutorial(StorageDictionary storage, TutorialManager manager) : Tutorial(storage, manager)
{
    public override bool CanBegin => base.CanBegin && Manager.WorldMap.IsVisible;
}
