namespace Lanting;

/// <summary>
/// Leads from one town into another: to a friend's and back. The houses of the one are gone before the other is opened, so that
/// none of them ever meets a save that isn't its own. A town that can't be built leads home.
/// </summary>
public static class TownSwitch
{
    /// <summary>The friend's save lies ready.</summary>
    public static void Visit(Model model, int player)
    {
        model.Game!.LocalNotificationManager.ScheduleNotifications(); // the open island knows when its shops are full
        StorageController.Save();
        Load(new OtherGameSceneRequest(model, () => OpenFriend(model, player)));
    }

    public static void GoHome(Model model) => Load(WayHome(model));

    /// <summary>Behind the clouds between two towns one of them couldn't be built.</summary>
    /// <returns>Where to go instead. None when the player's own can't be opened either.</returns>
    public static SceneRequest? Instead(SceneRequest request)
    {
        if (request is OtherGameSceneRequest { Model: { } model })
        {
            Const.ShowDescPanel("", "visit.closed", null);
            return WayHome(model);
        }
        Const.ShowDescPanel("save.trouble", "start_failed", KVOApp.Quit);
        return null;
    }

    /// <summary>The open town, or an island of it, can't be built. A visitor goes home; the player's own town is offered as it was last good.</summary>
    /// <param name="scene">Where the offer stands.</param>
    public static void OnFailed(Model model, SceneObject scene)
    {
        if (model.Game == null)
        {
            GoHome(model);
            Const.ShowDescPanel("", "visit.closed", null);
            return;
        }
        Const.isEnterGame = false; // half a town must not go to the server
        SceneObject canvas = Ui.Canvas(scene, "TownFailure", CanvasOrder.Fade);
        Ui.Image(canvas, "Shade", Place.Fill()).Color = Color.Transparent; // nothing below takes a click
        canvas.Add(new StartFailure(canvas, () =>
        {
            model.Release();
            Load(new WelcomeSceneRequest());
        }));
    }

    static SceneRequest WayHome(Model model) => new GameSceneRequest(model, () => OpenOwn(model));

    /// <summary>The own town is saved and on its way to the server before the other takes its place.</summary>
    static void OpenFriend(Model model, int player)
    {
        Belongings.IsAway = true;
        StorageController.Save();
        StorageController.Finish();
        Const.lixianshouyi = Const.isVisting = true;
        StorageController.NewStorageController(player);
        model.StartVisit();
    }

    static void OpenOwn(Model model)
    {
        Const.isVisting = Belongings.IsAway = false;
        StorageController.NewStorageController(-1);
        if (!model.StartOwnGame()) throw new InvalidOperationException("None of the player's saves can be opened.");
    }

    static void Load(SceneRequest request) => Scenes.FindFirst<SceneLoader>()!.LoadScene(request);
}
