namespace Lanting;

/// <summary>Puts the open island into the scene and takes the old one away, behind closed clouds.</summary>
public sealed class IslandsManagerView : Component
{
    const int FramesBehindClouds = 3;

    Model? _model;
    SceneObject? _currentIslandObject;
    Routine? _loading;

    public event Action<IslandId>? IslandLoadingStartedEvent;

    /// <summary>None after an island has left.</summary>
    public event Action<IsometricIsland?>? IslandChangedEvent;

    public IslandsManager IslandsManager { get; private set; } = null!;
    public bool IsLoading { get; private set; }

    /// <summary>False once a load has broken off, too.</summary>
    public bool IsAtWork => IsLoading && _loading is { IsRunning: true };

    public void Initialize(Model model)
    {
        _model = model;
        IslandsManager = model.Town.IslandsManager;
        IslandsManager.IslandChangedEvent += OnIslandChanged;
        LoadIsland(IslandsManager.CurrentIsland, animateIn: false);
    }

    public void LoadIsland(IslandId id, bool animateIn)
    {
        _loading = Run(LoadIslandRoutine(id, animateIn));
        IslandLoadingStartedEvent?.Invoke(id);
    }

    /// <summary>A save can be read and still hold what no island can be built from. Whatever has broken off the way there is in the log.</summary>
    protected override void OnUpdate()
    {
        if (!IsLoading || _loading is not { IsRunning: false }) return;
        _loading = null;
        SpinnerManager.PopSpinnerRequest(this);
        TownSwitch.OnFailed(_model!, Owner.Scene!.Root);
    }

    protected override void OnDestroy()
    {
        if (_model != null) IslandsManager.IslandChangedEvent -= OnIslandChanged;
        SpinnerManager.PopSpinnerRequest(this);
    }

    void OnIslandChanged(IslandId id, bool isVisiting)
    {
        if (IsLoading) return;
        Whereabouts.NoteView();
        if (id == IslandId.None) _loading = Run(UnloadCurrentIslandRoutine());
        else LoadIsland(id, animateIn: true);
    }

    IEnumerator LoadIslandRoutine(IslandId id, bool animateIn)
    {
        if (!id.IsValid()) yield break;
        IsLoading = true;
        if (animateIn && !IsCovered) yield return CinematicEffect.Instance.ShowAnimated(true);
        else CinematicEffect.Instance.ShowInstant();
        if (!Loader.IsLoading) SpinnerManager.PushSpinnerRequest(this); // the loading screen has its bar

        if (_currentIslandObject.Exists()) yield return DestroyIslandRoutine();
        Template template = IslandsAssetCollection.GetAsset(id);
        IslandBootstrapper island = template.Create<IslandBootstrapper>(Owner);
        _currentIslandObject = island.Owner;
        island.Initialize(_model!.Town);
        Show(island.IsometricIsland);

        yield return island.PicturesLoaded();
        // The clouds hide the pause.
        Pictures.Tidy();
        // The first frames of a new view are slow, so they are drawn before the way down begins.
        island.IsometricIsland.CameraOperator.Zoom = IslandCameraOperator.FarthestZoom;
        for (int i = 0; i < FramesBehindClouds; i++) yield return Wait.EndOfFrame;
        IsLoading = false;
        SpinnerManager.PopSpinnerRequest(this);
        if (CatchUp(id)) yield break;
        island.IsometricIsland.CameraOperator.Descend(Whereabouts.ViewOf(id));
        yield return CinematicEffect.Instance.HideAnimated(true);
        if (_model!.Game != null) StorageController.EndRestoring();
    }

    IEnumerator UnloadCurrentIslandRoutine()
    {
        IsLoading = true;
        PictureLoad map = Pictures.Load(ScenePictures.Map);
        if (IsCovered) CinematicEffect.Instance.ShowInstant();
        else yield return CinematicEffect.Instance.ShowAnimated(false);
        yield return DestroyIslandRoutine();
        yield return map;
        yield return CinematicEffect.Instance.HideAnimated(false);
        IsLoading = false;
        CatchUp(IslandId.None);
    }

    /// <summary>Clouds that are closed stay so: below the loading screen, or when the player has changed his mind.</summary>
    static bool IsCovered => Loader.IsLoading || CinematicEffect.Instance.IsShowing;

    /// <summary>The player may have turned elsewhere while the clouds were closed.</summary>
    bool CatchUp(IslandId shown)
    {
        if (IslandsManager.CurrentIsland == shown) return false;
        OnIslandChanged(IslandsManager.CurrentIsland, _model!.Game == null);
        return true;
    }

    void Show(IsometricIsland? island)
    {
        _model!.Town.WorldMap.ToggleWorldMap(!IslandsManager.CurrentIsland.IsValid());
        IslandChangedEvent?.Invoke(island);
    }

    /// <summary>The old island is gone before the new one is made: they share their place in the save.</summary>
    IEnumerator DestroyIslandRoutine()
    {
        if (!_currentIslandObject.Exists()) yield break;
        _currentIslandObject.DestroyNow();
        _currentIslandObject = null;
        Show(null);
        yield return null;
    }
}
