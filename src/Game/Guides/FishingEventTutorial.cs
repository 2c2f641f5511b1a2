namespace Lanting;

/// <summary>Leads the view to a spot where the water bubbles and waits until the player casts his line.</summary>
public sealed class FishingEventTutorial(TutorialManager manager, string key, FishingEvent fishingEvent) : Tutorial(manager, key)
{
    public enum TutorialState { None, FocusOnLocation, FocusOnLocationAnimation, Dialog }

    TutorialState _state;

    public override TutorialType TutorialType => TutorialType.FishingEvent;
    public override bool CanQuit => false;
    public override bool CanBegin => base.CanBegin && fishingEvent.CanFish && IsometricIsland.Current?.FishingLocationManager.HasLocation == true && !CinematicEffect.Instance.IsShowing;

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

    /// <summary>The spot in view.</summary>
    public FishingLocation? FishingLocation { get; private set; }

    /// <summary>The hour may be over before he gets there, and the fish gone.</summary>
    public bool CanGoOn => fishingEvent.CanFish && FishingLocation is null or { IsActive: true };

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
        if (island == null || !island.FishingLocationManager.FocusOnRandomLocation(OnFocussedOnLocation)) Stop();
    }

    protected override void StopListening() => _state = TutorialState.None;

    protected override void OnPopupOpened(PopupRequest request)
    {
        if (request is FishingMinigamePopupRequest) Finish();
    }

    void OnFocussedOnLocation(FishingLocation location)
    {
        FishingLocation = location;
        State = TutorialState.Dialog;
    }
}
