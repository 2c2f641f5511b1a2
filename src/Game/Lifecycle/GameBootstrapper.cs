namespace Lanting;

/// <summary>Wires the player's own town: hands the managers of the game to the views, in a fixed order.</summary>
public sealed class GameBootstrapper : Component
{
    readonly GameScene _scene;
    readonly SessionRestarter _sessionRestarter;
    readonly AutoSaver _autoSaver;
    readonly GameQuitter _gameQuitter;
    readonly PurchaseHandler _purchaseHandler;
    Model? _model;

    GameBootstrapper(SceneObject root, GameScene scene)
    {
        _scene = scene;
        _sessionRestarter = root.Add<SessionRestarter>();
        _autoSaver = root.Add<AutoSaver>();
        _gameQuitter = root.Add<GameQuitter>();
        _purchaseHandler = root.Add<PurchaseHandler>();
        root.Add<BuDan>();
    }

    /// <summary>The town is open: from its first sight until its player leaves it.</summary>
    public bool IsOpen => _model != null;

    public static IEnumerator Build(SceneObject root)
    {
        GameScene scene = new(root);
        yield return scene.BuildPopups();
        root.Add(new GameBootstrapper(root, scene));
    }

    protected override void OnStart()
    {
        if (Loader.LastSceneRequest is not GameSceneRequest { Model: { Game: { } game } model } request)
        {
            Log.Error("Scene was not loaded using Scene Loader!");
            return;
        }
        Const.model = _model = model;
        try
        {
            Open(model, game);
            request.FirstSight = _scene.FirstSight();
        }
        catch (Exception error)
        {
            Log.Exception(error, "the player's town");
            TownSwitch.OnFailed(model, Owner);
        }
    }

    void Open(Model model, Game game)
    {
        game.PendingRewards.ClaimAll();
        _scene.InitializeTown(model);
        _scene.HUDView.Initialize(game);
        _scene.PopupManagerView.Initialize(game);
        _sessionRestarter.Initialize(model, _scene.SceneLoader);
        _purchaseHandler.Initialize(model.GameServer.IAPStore, game);
        foreach (IAPPopup popup in _scene.PopupManagerView.GetPopups<IAPPopup>()) popup.Initialize(_purchaseHandler);
        _scene.RandomEvents.Initialize(game);
        _scene.TutorialManagerView.Initialize(game, _scene.PopupManagerView, _scene.WorldMapView, _scene.IslandsManagerView, _scene.HUDView);
        _scene.KuoJian.Initialize(game);
        _gameQuitter.Initialize(_scene.PopupManagerView, _scene.WorldMapView, _scene.TutorialManagerView);
        _autoSaver.Initialize();
        game.GameState.ResumeLevels();
        if (StorageController.TakeNews() is { } news) Const.ShowDescPanel(news.Title.Translate(), news.Text.Translate(), null);
        game.OwnTown.Open();
        Run(TownForesight.PaintWindows(game));
        IslandId island = FirstIsland(game);
        if (game.IslandsManager.IsUnlocked(island)) game.IslandsManager.OpenIsland(island);
    }

    protected override void OnUpdate()
    {
        if (OwnTown.IsLivedIn || !Const.isEnterGame || Loader.IsLoading || CinematicEffect.Instance.IsShowing) return;
        OwnTown.IsLivedIn = true;
        StorageController.Save();
    }

    /// <summary>
    /// From a visit or another language the player comes back to where he was, from the gate to his own street. None leads to the
    /// map: there a newcomer's tale begins, and there a new island waits.
    /// </summary>
    static IslandId FirstIsland(Game game)
    {
        bool isArrival = Loader.LastSceneRequest is GameSceneRequest { IsArrival: true };
        return isArrival && !game.WorldMap.Airship.AwaitsPlayer && !Const.curLandId.IsValid() ? TownForesight.LastIsland(game) : Const.curLandId;
    }

    protected override void OnPause(bool paused)
    {
        if (_model is not { Game: { } game }) return;
        if (paused) Whereabouts.NoteView();
        game.SessionManager.ApplicationPause(paused);
        _autoSaver.ApplicationPause(paused);
        game.EngagementTracker.ApplicationPause(paused);
        if (paused) MyGameServer.SendEverything();
        if (_sessionRestarter.ApplicationPause(paused)) _model = null;
    }

    protected override void OnQuit()
    {
        if (_model is not { Game: { } game }) return;
        Whereabouts.NoteView();
        game.SessionManager.ApplicationQuit();
        _autoSaver.ApplicationQuit();
        game.EngagementTracker.ApplicationQuit();
        MyGameServer.SendEverything();
        _model.Release();
        _model = null;
    }
}
