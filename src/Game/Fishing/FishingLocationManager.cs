namespace Lanting;

/// <summary>Opens and closes the fishing spots of an island, as many as the fishing hour allows.</summary>
public sealed class FishingLocationManager : Component
{
    readonly List<FishingLocation> _inactiveLocations = [], _activeLocations = [];
    FishingEvent? _fishingEvent;

    /// <summary>The view is on its way to a spot.</summary>
    public bool IsAnimating { get; private set; }

    /// <summary>One is to be seen.</summary>
    public bool HasLocation => _activeLocations.Count > 0;

    public void Initialize(IslandSetup setup, FishingEvent fishingEvent, PopupManager popupManager, OverlayManager overlayManager)
    {
        _fishingEvent = fishingEvent;
        foreach (Vector3 position in setup.FishingLocations)
        {
            FishingLocation location = FishingLocation.Template.Create<FishingLocation>(Owner);
            location.Initialize(fishingEvent, popupManager, overlayManager, position);
            _inactiveLocations.Add(location);
        }
        fishingEvent.IsActiveChangedEvent += OnEventIsActiveChanged;
        fishingEvent.ActiveLocationsChangedEvent += OnActiveLocationsChanged;
        fishingEvent.QuestStartedEvent += OnQuestStarted;
        fishingEvent.QuestAchievedEvent += OnQuestAchieved;
        fishingEvent.QuestStoppedEvent += UpdateVisibleLocations;
        UpdateVisibleLocations();
    }

    public void UpdateVisibleLocations()
    {
        if (_fishingEvent is not { IsActive: true, FishingQuest: { Quest.State: QuestState.InProgress } quest })
        {
            while (_activeLocations.Count > 0) HideLocation(0);
            return;
        }
        while (_activeLocations.Count < _fishingEvent.ActiveLocations && _inactiveLocations.Count > 0)
        {
            FishingLocation next = Dice.Pick(_inactiveLocations);
            next.SetActive(true);
            next.SetIcon(quest.IsActive);
            _inactiveLocations.Remove(next);
            _activeLocations.Add(next);
        }
        while (_activeLocations.Count > Math.Max(0, _fishingEvent.ActiveLocations))
        {
            int played = _activeLocations.FindLastIndex(static location => location.HasPlayed);
            HideLocation(played >= 0 ? played : _activeLocations.Count - 1);
        }
    }

    /// <summary>Takes the view to one of the spots and calls back when it is there; false when none is to be seen.</summary>
    public bool FocusOnRandomLocation(Action<FishingLocation> animationFinishedCallback)
    {
        if (_activeLocations.PickRandom() is not { } location) return false;
        IsAnimating = true;
        location.ZoomTo(spot =>
        {
            IsAnimating = false;
            animationFinishedCallback(spot);
        });
        return true;
    }

    protected override void OnDestroy()
    {
        if (_fishingEvent == null) return;
        _fishingEvent.IsActiveChangedEvent -= OnEventIsActiveChanged;
        _fishingEvent.ActiveLocationsChangedEvent -= OnActiveLocationsChanged;
        _fishingEvent.QuestStartedEvent -= OnQuestStarted;
        _fishingEvent.QuestAchievedEvent -= OnQuestAchieved;
        _fishingEvent.QuestStoppedEvent -= UpdateVisibleLocations;
        _fishingEvent = null;
    }

    void HideLocation(int index)
    {
        FishingLocation location = _activeLocations[index];
        _activeLocations.RemoveAt(index);
        location.SetActive(false);
        location.SetIcon(false);
        _inactiveLocations.Add(location);
    }

    void OnEventIsActiveChanged(bool isActive) => UpdateVisibleLocations();
    void OnActiveLocationsChanged(int count) => UpdateVisibleLocations();

    /// <summary>Whoever starts in the middle of the town is taken to the water.</summary>
    void OnQuestStarted()
    {
        SetIcons(true);
        if (IsAnimating || Camera.Main is not { } camera || IsometricIsland.Current is not { } island) return;
        Vector2 middle = camera.View.Center;
        if (!_activeLocations.Exists(location => camera.View.Contains(PlaceOf(location))) && _activeLocations.MinBy(location => Vector2.Distance(PlaceOf(location), middle)) is { } next)
            island.CameraOperator.ScrollTo(next.Owner);

        static Vector2 PlaceOf(FishingLocation location) => new(location.Transform.Position.X, location.Transform.Position.Y);
    }

    void OnQuestAchieved() => SetIcons(false);

    void SetIcons(bool show)
    {
        foreach (FishingLocation location in _activeLocations) location.SetIcon(show);
    }
}
