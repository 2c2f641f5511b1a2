namespace Lanting;

/// <summary>Wires a friend's town, opened from the friend's save: nothing is saved, restarted or bought there.</summary>
public sealed class OtherGameBootstrapper(TownScene scene) : Component
{
    SessionManager? _sessionManager;

    public static IEnumerator Build(SceneObject root)
    {
        TownScene scene = new(root);
        yield return scene.BuildPopups();
        root.Add(new OtherGameBootstrapper(scene));
    }

    protected override void OnStart()
    {
        if (Loader.LastSceneRequest is not OtherGameSceneRequest { Model: { Game: { } game } model })
        {
            Log.Error("Scene was not loaded using Scene Loader!");
            return;
        }
        try
        {
            Open(model, game);
        }
        catch (Exception error)
        {
            Log.Exception(error, "a friend's town");
            TownSwitch.OnFailed(model, Owner);
        }
    }

    void Open(Model model, Game game)
    {
        scene.AudioManager.Initialize(model.Device.Settings);
        scene.TimingView.Initialize(game.Timing);
        scene.IslandsManagerView.Initialize(model);
        scene.WorldMapView.Initialize(model, scene.IslandsManagerView);
        scene.CurrencyAnimator.Initialize(game.GameState, game.BuildingWarehouseManager, game.CraneManager, game.Timing);
        scene.HUDView.Initialize(model, scene.SceneLoader);
        scene.PopupManagerView.Initialize(game.PopupManager, model);
        scene.PopupManagerView.GetPopup<SettingsPopup>()!.Initialize(scene.SceneLoader);
        scene.WorldMapView.Reveal();
        _sessionManager = game.SessionManager;
    }

    protected override void OnPause(bool paused) => _sessionManager?.ApplicationPause(paused);
    protected override void OnQuit() => _sessionManager?.ApplicationQuit();
}
