namespace Lanting;

/// <summary>Wires a friend's town, opened from the friend's save: nothing is saved, restarted or bought there.</summary>
public sealed class OtherGameBootstrapper(FriendScene scene) : Component
{
    Settings? _settings;

    public static IEnumerator Build(SceneObject root)
    {
        FriendScene scene = new(root);
        yield return scene.BuildPopups();
        root.Add(new OtherGameBootstrapper(scene));
        root.Add<GameQuitter>().Initialize(scene.PopupManagerView, scene.WorldMapView);
    }

    protected override void OnStart()
    {
        if (Loader.LastSceneRequest is not OtherGameSceneRequest { Model: { } model } request)
        {
            Log.Error("Scene was not loaded using Scene Loader!");
            return;
        }
        _settings = model.Device.Settings;
        try
        {
            scene.InitializeTown(model);
            scene.GuestDisplay.Initialize(model.Town);
            scene.PopupManagerView.Initialize(model.Town);
            // Who has one island shows it at once; among more the guest chooses.
            if (model.Town.IslandsManager.IslandsUnlocked == 1) model.Town.IslandsManager.OpenIsland(IslandId.Island01);
            request.FirstSight = scene.FirstSight();
        }
        catch (Exception error)
        {
            Log.Exception(error, "a friend's town");
            TownSwitch.OnFailed(model, Owner);
        }
    }

    protected override void OnPause(bool paused)
    {
        if (paused) KeepReminders();
    }

    protected override void OnQuit() => KeepReminders();

    /// <summary>A friend's shops are no concern of the player's. His own were planned when he went.</summary>
    void KeepReminders()
    {
        if (_settings == null) return;
        if (_settings.NotificationsEnabled) Notifier.ForgetPassed();
        else Notifier.CancelAllNotifications();
    }
}
