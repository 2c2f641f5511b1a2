namespace Lanting;

/// <summary>
/// Tells why the game can't open and what to do: in a small window of its own when only the data folder is missing, else in a box of
/// the system's. No text is loaded yet, so it speaks both languages.
/// </summary>
public static class StartNotice
{
    /// <param name="isWatched">Without anybody to close it no window opens.</param>
    public static void Show(HostOptions options, StartTrouble trouble, bool isWatched)
    {
        (string chinese, string english) = TextOf(trouble);
        bool isOfFolder = trouble is StartTrouble.Taken or StartTrouble.Full or StartTrouble.Closed;
        string folder = options.DataFolder ?? WindowHost.UsualFolder;
        Console.Error.WriteLine(isOfFolder ? $"{chinese}\n{folder}\n{english}" : $"{chinese}\n{english}");
        if (!isWatched) return;
        if (!isOfFolder)
        {
            WindowHost.Tell(options.Title, $"{chinese}\n\n{english}");
            return;
        }
        // The folder itself is out of reach, and this window has nothing to keep.
        string own = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        WindowHost.Run(options with { DataFolder = own, Width = 760, Height = 428, EndsProcess = true, NeedsDisplay = true }, () => Build(chinese, folder, english));
        try
        {
            if (Directory.Exists(own)) Directory.Delete(own, true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{own} stays: {error.Message}"); // the system tidies up there, too
        }
    }

    static (string Chinese, string English) TextOf(StartTrouble trouble) => trouble switch
    {
        StartTrouble.Taken => ("澜汀已经开着了，只是没有应声。\n先把它关掉，再来开门。", "Lanting is open already, but doesn't answer.\nPlease close it first, then come back."),
        StartTrouble.Full => ("磁盘满了，镇子没地方落脚。\n给这个文件夹所在的磁盘腾些地方，再来开门。", "The disk is full, and the town has no room to stand.\nPlease make some on the disk of this folder, then come back."),
        StartTrouble.NoDisplay => ("这里没有屏幕，镇子没法露面。\n请在桌面上打开澜汀。", "There is no screen here for the town to show itself.\nPlease open Lanting on a desktop."),
        StartTrouble.NoGraphics => ("这台电脑的显卡画不出镇子。\n请更新显卡驱动，再来开门。", "This computer's graphics can't draw the town.\nPlease update the graphics driver, then come back."),
        _ => ("镇子收在这个文件夹里，可是写不进去。\n请让自己能写入它，再来开门。", "The town is kept in this folder, but nothing can be written there.\nPlease give yourself the right to write in it, then come back.")
    };

    static void Build(string chinese, string folder, string english)
    {
        SceneObject canvas = Ui.Canvas(Scenes.Always.Root, "StartNotice", CanvasOrder.Fade);
        Ui.Image(canvas, "Water", Place.Fill()).Color = Palette.Edge;
        Ui.Text(canvas, "Chinese", Place.TopStrip(200, 95, 60, 60), chinese, 44).Color = Palette.PaperLight;
        Ui.Image(canvas, "Strip", Place.TopStrip(90, 315)).Color = Palette.PaperLight;
        Text path = Ui.Text(canvas, "Folder", Place.TopStrip(90, 315, 60, 60), folder, 40);
        (path.Color, path.Rich, path.Fit) = (Palette.Ink, false, TextFit.Shrink);
        Ui.Text(canvas, "English", Place.TopStrip(200, 425, 60, 60), english, 38).Color = Palette.PaperLight;
    }
}
