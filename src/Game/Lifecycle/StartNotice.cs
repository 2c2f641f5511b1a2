namespace Lanting;

/// <summary>
/// A small window of its own, for when the game can't have its data folder: names it and tells what to do. No text is loaded yet,
/// so it speaks both languages.
/// </summary>
public static class FolderNotice
{
    public static void Show(HostOptions options, FolderTrouble trouble)
    {
        (string chinese, string english) = TextOf(trouble);
        string folder = options.DataFolder ?? WindowHost.UsualFolder;
        Console.Error.WriteLine($"{chinese}\n{folder}\n{english}");
        // The folder itself is out of reach, and this window has nothing to keep.
        string own = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        WindowHost.Run(options with { DataFolder = own, Width = 760, Height = 428 }, () => Build(chinese, folder, english));
        if (Directory.Exists(own)) Directory.Delete(own, true);
    }

    static (string Chinese, string English) TextOf(FolderTrouble trouble) => trouble switch
    {
        FolderTrouble.Taken => ("澜汀已经开着了，只是没有应声。\n先把它关掉，再来开门。", "Lanting is open already, but doesn't answer.\nPlease close it first, then come back."),
        FolderTrouble.Full => ("磁盘满了，镇子没地方落脚。\n给这个文件夹所在的磁盘腾些地方，再来开门。", "The disk is full, and the town has no room to stand.\nPlease make some on the disk of this folder, then come back."),
        _ => ("镇子收在这个文件夹里，可是写不进去。\n请让自己能写入它，再来开门。", "The town is kept in this folder, but nothing can be written there.\nPlease give yourself the right to write in it, then come back.")
    };

    static void Build(string chinese, string folder, string english)
    {
        SceneObject canvas = Ui.Canvas(Scenes.Always.Root, "FolderNotice", CanvasOrder.Fade);
        Ui.Image(canvas, "Water", Place.Fill()).Color = Palette.Edge;
        Ui.Text(canvas, "Chinese", Place.TopStrip(200, 95, 60, 60), chinese, 44).Color = Palette.PaperLight;
        Ui.Image(canvas, "Strip", Place.TopStrip(90, 315)).Color = Palette.PaperLight;
        Text path = Ui.Text(canvas, "Folder", Place.TopStrip(90, 315, 60, 60), folder, 40);
        (path.Color, path.Rich, path.Fit) = (Palette.Ink, false, TextFit.Shrink);
        Ui.Text(canvas, "English", Place.TopStrip(200, 425, 60, 60), english, 38).Color = Palette.PaperLight;
    }
}
