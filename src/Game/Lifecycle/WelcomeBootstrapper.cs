namespace Lanting;

/// <summary>Wires the welcome scene to the model that was built under the splash.</summary>
public sealed class WelcomeBootstrapper : Component
{
    readonly AudioManager _audioManager;
    readonly WelcomeView _welcomeView;
    readonly SessionRestarter _sessionRestarter;
    readonly AutoSaver _autoSaver;
    readonly SceneLoader _sceneLoader;
    Model? _model;

    WelcomeBootstrapper(SceneObject root)
    {
        _audioManager = root.Add<AudioManager>();
        _sessionRestarter = root.Add<SessionRestarter>();
        _autoSaver = root.Add<AutoSaver>();
        _sceneLoader = root.Add<SceneLoader>();
        SceneObject canvas = Ui.Canvas(root, "WelcomeScreen", CanvasOrder.Hud);
        _welcomeView = canvas.Add(new WelcomeView(canvas));
    }

    public static IEnumerator Build(SceneObject root)
    {
        root.Add(new WelcomeBootstrapper(root));
        yield break;
    }

    protected override void OnStart()
    {
        if (Loader.LastSceneRequest is not WelcomeSceneRequest { Model: { Game: { } game } model } request)
        {
            Log.Error("Scene was not loaded using Scene Loader!");
            return;
        }
        // Buttons without a sky look broken; the banks come up by themselves.
        PictureLoad[] scenery = [Pictures.Load(ScenePictures.Opening), Pictures.Load(InterfacePictures.Group)];
        request.FirstSight = Wait.While(() => scenery.Any(static load => load.KeepWaiting));
        _model = model;
        _audioManager.Initialize(model.Device.Settings);
        _welcomeView.Initialize(model, _sceneLoader);
        _sessionRestarter.Initialize(model, _sceneLoader);
        _autoSaver.Initialize();
        Run(TownForesight.Prepare(game, StorageController.GameRoot));
    }

    protected override void OnPause(bool paused)
    {
        if (_model == null) return;
        _autoSaver.ApplicationPause(paused);
        _sessionRestarter.ApplicationPause(paused);
    }

    protected override void OnQuit()
    {
        if (_model == null) return;
        _autoSaver.ApplicationQuit();
        _model.Release();
        _model = null;
    }
}
