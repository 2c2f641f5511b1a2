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
        Whereabouts.NoteView();
        model.Game?.LocalNotificationManager.ScheduleNotifications(); // the open island knows when its shops are full
        StorageController.Save();
        Load(new OtherGameSceneRequest(model, () => OpenFriend(model, player)));
    }

    public static void GoHome(Model model) => Load(WayHome(model));

    /// <summary>The player has logged in, and his town lies ready. Behind a minimised window the gate may have begun anew since he set out.</summary>
    public static void Enter(Model model)
    {
        if (!model.IsReleased) Load(WayIn(model));
    }

    /// <summary>The town that is open, its scene built anew: for another language, say.</summary>
    public static void Reopen()
    {
        if (Loader.LastSceneRequest is TownSceneRequest { Model: var model }) Load(model.Game == null ? new OtherGameSceneRequest(model) : new GameSceneRequest(model));
    }

    /// <summary>Below the loading screen the town couldn't be built. A visitor goes home; the player's own town is offered as it was last good.</summary>
    /// <param name="canvas">Where the offer stands.</param>
    /// <param name="goOn">Loads another town below the same screen.</param>
    public static void OnFailed(TownSceneRequest request, SceneObject canvas, Action<SceneRequest> goOn)
    {
        if (request is OtherGameSceneRequest)
        {
            Const.ShowDescPanel("", "visit.closed", null);
            goOn(WayHome(request.Model));
            return;
        }
        Const.isEnterGame = false;
        StartFailure.Offer(canvas, () => goOn(WayIn(request.Model)));
    }

    /// <summary>The same of a town that is open already, or an island of it.</summary>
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
        StartFailure.Offer(canvas, () => Enter(model));
    }

    static SceneRequest WayIn(Model model) => new GameSceneRequest(model, () => TownEntrance.Open(model)) { IsArrival = true };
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
        if (Const.isVisting) TownPictures.LeaveFriend();
        Const.isVisting = Belongings.IsAway = false;
        StorageController.NewStorageController(-1);
        _ = model.StartOwnGame() ?? throw new InvalidOperationException("None of the player's saves can be opened.");
    }

    static void Load(SceneRequest request) => Scenes.FindFirst<SceneLoader>()!.LoadScene(request);
}
