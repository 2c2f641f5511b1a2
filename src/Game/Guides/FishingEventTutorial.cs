namespace Lanting;

/// <summary>What the guide to fishing needs to know of it. Handed to <see cref="TutorialManager.SetFishingSpots"/> once there are fish.</summary>
public interface IFishingSpots
{
    event Action? QuestStartedEvent;

    /// <summary>The fish bite, and their quest runs.</summary>
    bool IsQuestActive { get; }

    /// <summary>Takes the view to a spot of the open island and calls back when it is there; false when none is to be seen.</summary>
    bool FocusOnRandomLocation(Action<SceneObject, Sprite> focussed);

    /// <summary>The player has cast his line.</summary>
    bool IsMinigame(PopupRequest request);
}

/// <summary>Leads the view to a spot where the water bubbles and waits until the player casts his line.</summary>
public sealed class FishingEventTutorial(StorageDictionary storage, TutorialManager manager) : Tutorial(storage, manager)
{
    public enum TutorialState { None, FocusOnLocation, FocusOnLocationAnimation, Dialog }

    TutorialState _state;

    public override TutorialType TutorialType => TutorialType.FishingEvent;
    public override bool CanQuit => false;
    public override bool CanBegin => base.CanBegin && Manager.FishingSpots is { IsQuestActive: true };

    public TutorialState State
    {
        get => _state;
        private set
        {
            if (_state == value) return;
            _state = value;
            StateChanged((int)value);
        }
    }

    /// <summary>The spot in view and its picture.</summary>
    public (SceneObject Spot, Sprite Picture)? FishingLocation { get; private set; }

    public override void Begin()
    {
        base.Begin();
        State = TutorialState.FocusOnLocation;
    }

    /// <summary>On the map, and on an island without a visible spot, there is nothing to show.</summary>
    public void OnIslandChanged(IsometricIsland? island)
    {
        FishingLocation = null;
        State = TutorialState.FocusOnLocationAnimation;
        if (island == null || !Manager.FishingSpots!.FocusOnRandomLocation(OnFocussedOnLocation)) Stop();
    }

    protected override void StopListening() => _state = TutorialState.None;

    protected override void OnPopupOpened(PopupRequest request)
    {
        if (Manager.FishingSpots!.IsMinigame(request)) Finish();
    }

    void OnFocussedOnLocation(SceneObject spot, Sprite picture)
    {
        FishingLocation = (spot, picture);
        State = TutorialState.Dialog;
    }
}
