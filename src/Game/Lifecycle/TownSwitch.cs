namespace Lanting;

/// <summary>Leads from one town into another: to a friend's and back. A town that can't be built leads home.</summary>
public static class TownSwitch
{
    /// <summary>The friend's save lies ready. The own town is saved and on its way to the server before the other takes its place.</summary>
    public static void Visit(Model model, int player)
    {
        Belongings.IsAway = true;
        if (!Const.isVisting) model.Game!.LocalNotificationManager.ScheduleNotifications();
        StorageController.Save();
        StorageController.Finish();
        Const.lixianshouyi = Const.isVisting = true;
        try
        {
            StorageController.NewStorageController(player);
            model.StartGame();
        }
        catch (Exception error)
        {
            Log.Exception(error, $"town of player {player}");
            GoHome(model);
            Const.ShowDescPanel("", "visit.closed", null);
            return;
        }
        Load(new OtherGameSceneRequest(model));
    }

    public static void GoHome(Model model)
    {
        Const.isVisting = Belongings.IsAway = false;
        StorageController.NewStorageController(-1);
        if (model.StartOwnGame()) Load(new GameSceneRequest(model));
        else Const.ShowDescPanel("save.trouble", "start_failed", KVOApp.Quit);
    }

    /// <summary>The open town, or an island of it, can't be built. A visitor goes home; the player's own town is offered as it was last good.</summary>
    /// <param name="scene">Where the offer stands.</param>
    public static void OnFailed(Model model, SceneObject scene)
    {
        if (Const.isVisting)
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

    static void Load(SceneRequest request) => Scenes.FindFirst<SceneLoader>()!.LoadScene(request);
}
