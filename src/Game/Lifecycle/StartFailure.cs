namespace Lanting;

/// <summary>
/// What the player sees when the own town can't be opened: where the save and the log lie, the way to both, and the last good
/// town, or else a new one. Nothing has been changed yet. One press is enough: should that town fail as well, the one before it follows.
/// </summary>
public sealed class StartFailure : Component
{
    readonly Action _retry;

    /// <param name="retry">Opens the town anew, after another one has taken its place.</param>
    public static void Offer(SceneObject canvas, Action retry)
    {
        if (StorageController.IsRestoring && StorageController.Restore()) retry();
        else if (StorageController.IsBeginningAnew) BeginAnew(retry);
        else canvas.Add(new StartFailure(canvas, retry));
    }

    StartFailure(SceneObject canvas, Action retry)
    {
        _retry = retry;
        SceneObject box = Ui.Box(canvas, "Failure", Place.Center(760, 400, y: -134));
        Ui.Image(box, "Panel", Place.Fill(), "ui/panel");
        GameText.Create(box, "Text", Place.TopStrip(70, 40, 52, 52), "start_failed", 20, Palette.Ink);
        Folder(box, "Saves", 126, "start_failed.saves", StorageController.StoragePath);
        Folder(box, "Log", 182, "start_failed.log", Files.DataFolder);
        SceneObject buttons = Ui.Box(box, "Buttons", Place.Bottom(660, 70, 44));
        buttons.Add(new Row { Spacing = 28, ChildAlign = Align.Center });
        if (StorageController.LastGood is { } copy)
        {
            GameText.Create(box, "Good", Place.TopStrip(30, 244, 52, 52), 18, Palette.Ink).LocalizedString = SaveNews.WithTime("start_failed.good", copy.Written);
            Button(buttons, "Restore", 300, "ui/button gold", "start_failed.restore", Restore);
        }
        else
        {
            GameText.Create(box, "None", Place.TopStrip(30, 244, 52, 52), "start_failed.none", 18, Palette.Ink).TextField.Fit = TextFit.Shrink;
            Button(buttons, "Anew", 300, "ui/button gold", "start_failed.anew", () =>
            {
                Owner.Find("Failure")!.Destroy();
                BeginAnew(_retry);
            });
        }
        Button(buttons, "Quit", 200, "ui/button", "start_failed.quit", KVOApp.Quit);
    }

    void Restore()
    {
        Owner.Find("Failure")!.Destroy();
        if (StorageController.Restore()) _retry();
    }

    /// <summary>The server may still have a good town. When it was asked already, or isn't there, a new one begins.</summary>
    static void BeginAnew(Action retry)
    {
        bool asksServer = Const.islogin && MyGameServer.IsTownFromHere;
        StorageController.BeginAnew(giveWay: Const.islogin && !asksServer);
        MyGameServer.IsTownFromHere = false;
        if (!asksServer) retry();
        else MyGameServer.CheckFriendFile(UserInfo.userID, new Patience(retry, answers: 2), _ => retry());
    }

    static void Button(SceneObject row, string name, float width, string picture, string caption, Action clicked) =>
        GameText.Caption(Ui.IconButton(row, name, Place.Center(width, 64), picture, clicked), caption);

    /// <summary>A path may be longer than the sheet is wide.</summary>
    static void Folder(SceneObject box, string name, float top, string caption, string path)
    {
        SceneObject row = Ui.IconButton(box, name, Place.TopStrip(48, top, 52, 52), "ui/button paper", () => Desktop.OpenFolder(path)).Owner;
        GameText.Create(row, "Caption", Place.Left(80, 40, 18, 3), caption, 18, Palette.Lacquer, Align.Left);
        Text text = Ui.Text(row, "Path", Place.Fill(104, 2, 18, 8), path, 17, Align.Left);
        (text.Color, text.Rich, text.Fit) = (Palette.Ink, false, TextFit.Shrink);
    }
}
