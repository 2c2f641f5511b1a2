namespace Lanting;

/// <summary>A newcomer's way over the map: the tale's opening on the boat, then the hand at the island that waits for him, and at the button that leads there.</summary>
public sealed class WorldMapNewIslandTutorialView : Component
{
    const float CloseView = 1400, ScrollSeconds = 0.6f, Glance = 0.7f;

    /// <summary>The island they talk about stands over their sheet, beside who speaks first.</summary>
    static readonly Vector2 WhileTheyTalk = new(320, -240);

    TutorialManager _guides = null!;
    WorldMapView? _worldMapView;
    PopupManagerView _popupManagerView = null!;
    TutorialPointer _tutorialPointer = null!;
    WorldMapIsland? _worldMapIsland;

    /// <summary>The newcomer is being led: from the first word on the boat to the landing.</summary>
    public bool IsLeading { get; private set; }

    /// <summary>Only for the first steps: later the player knows his way about.</summary>
    bool IsNewcomer => UserInfo.level <= 1 && !_guides.InitialTutorialFinished;

    public void Initialize(TutorialManager guides, WorldMapView worldMapView, PopupManagerView popupManagerView, TutorialPointer tutorialPointer)
    {
        (_guides, _worldMapView, _popupManagerView, _tutorialPointer) = (guides, worldMapView, popupManagerView, tutorialPointer);
        worldMapView.VisibilityChangedEvent += OnWorldMapVisibilityChanged;
        worldMapView.NewIslandUnlockedEvent += OnNewIslandUnlocked;
        popupManagerView.PopupShownEvent += OnPopupShown;
        popupManagerView.PopupHiddenEvent += OnPopupHidden;
        if (worldMapView.NewlyUnlockedIsland is { } island) OnNewIslandUnlocked(island);
        else OnWorldMapVisibilityChanged(worldMapView.IsVisible);
    }

    public void OnNewIslandUnlocked(WorldMapIsland worldMapIsland)
    {
        if (IsNewcomer) Run(Lead(worldMapIsland));
    }

    protected override void OnDestroy()
    {
        if (_worldMapView == null) return;
        ReleaseWorldMapIsland();
        _worldMapView.VisibilityChangedEvent -= OnWorldMapVisibilityChanged;
        _worldMapView.NewIslandUnlockedEvent -= OnNewIslandUnlocked;
        _popupManagerView.PopupShownEvent -= OnPopupShown;
        _popupManagerView.PopupHiddenEvent -= OnPopupHidden;
    }

    /// <summary>Nobody speaks from behind the clouds, or the loading screen.</summary>
    IEnumerator Lead(WorldMapIsland island)
    {
        yield return null;
        yield return Wait.While(() => Loader.IsLoading || CinematicEffect.Instance.IsShowing);
        yield return Wait.Seconds(Glance); // at all the islands
        if (!_worldMapView!.IsVisible || !IsNewcomer) yield break;
        IsLeading = true;
        if (StoryQuests.Number == 0 && island.IslandId == StoryQuests.Island)
        {
            _worldMapView.CameraOperator.ScrollAndZoom(island.MapPosition + WhileTheyTalk, CloseView, null, ScrollSeconds);
            StoryLine.Show(0, () =>
            {
                GameInfo.SetQuestNum((int)StoryQuests.Island, 1);
                Follow(island);
            });
        }
        else if (StoryQuests.Number > 0) Follow(island);
    }

    /// <summary>The player finds the way alone.</summary>
    public void Leave()
    {
        IsLeading = false;
        ReleaseWorldMapIsland();
        ToggleMask(false);
    }

    void Follow(WorldMapIsland island)
    {
        ReleaseWorldMapIsland();
        _worldMapIsland = _worldMapView!.Guided = island;
        island.IslandOverlayToggledEvent += OnIslandOverlayToggled;
        _worldMapView.CameraOperator.ScrollAndZoom(island.MapPosition, CloseView, null, ScrollSeconds);
        ToggleMask(HasSelection);
    }

    bool HasSelection => _worldMapIsland?.IslandButtons.Exists() == true;

    void ToggleMask(bool overlayActive)
    {
        if (!_worldMapView!.IsVisible || _popupManagerView.IsShowingPopup || CinematicEffect.Instance.IsShowing || _worldMapIsland is not { } island) _tutorialPointer.Hide(this);
        else if (overlayActive) _tutorialPointer.ShowOnWorldMap(this, island.IslandButtons!.OpenButton.Rect, Camera.Main!, 0, true, island.IslandButtons.Card);
        else _tutorialPointer.ShowOnWorldMap(this, island.MaskTransform, Camera.Main!, 0, true);
    }

    void ReleaseWorldMapIsland()
    {
        if (_worldMapIsland != null) _worldMapIsland.IslandOverlayToggledEvent -= OnIslandOverlayToggled;
        _worldMapIsland = _worldMapView!.Guided = null;
    }

    void OnWorldMapVisibilityChanged(bool visible)
    {
        Leave();
        // Whoever was here before and didn't stay to the end of the guide is led back to it.
        if (visible && IsNewcomer && _guides.WorldMap.NewlyUnlockedIslandId == IslandId.None && _worldMapView!.GetWorldMapIsland(StoryQuests.Island) is { } home) Run(Lead(home));
    }

    void OnIslandOverlayToggled(Overlay overlay, bool active) => ToggleMask(active && HasSelection);
    void OnPopupShown(Popup popup) => ToggleMask(false);
    void OnPopupHidden(Popup popup) => ToggleMask(HasSelection);
}
