namespace Lanting;

/// <summary>A small window of its own, for when another game has the data folder and doesn't answer. No text is loaded yet, so it speaks both languages.</summary>
public static class FolderTaken
{
    const string Text = "澜汀已经开着了，只是没有应声。\n先把它关掉，再来开门。\n\nLanting is open already, but doesn't answer.\nPlease close it first, then come back.";

    public static void Show(HostOptions options)
    {
        Console.Error.WriteLine(Text);
        string folder = Directory.CreateTempSubdirectory("lanting").FullName;
        WindowHost.Run(options with { DataFolder = folder, Width = 720, Height = 405 }, Build);
        Directory.Delete(folder, true);
    }

    static void Build()
    {
        SceneObject canvas = Ui.Canvas(Scenes.Always.Root, "Taken", CanvasOrder.Fade);
        Ui.Image(canvas, "Water", Place.Fill()).Color = Palette.Edge;
        Ui.Text(canvas, "Text", Place.Fill(60, 60, 60, 60), Text, 40).Color = Palette.PaperLight;
    }
}
