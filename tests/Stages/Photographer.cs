namespace Lanting;

/// <summary>Plays stages without a window and takes a picture of each, the same one whenever and beside whatever it is taken.</summary>
public sealed class Photographer(int width, int height, string? language) : IDisposable
{
    const float LongestWay = 60;

    readonly Darkroom _darkroom = new(MadeFolder, width, height);

    /// <summary>Painted pictures are kept there for the next time.</summary>
    public static string MadeFolder { get; } = Path.Combine(AppContext.BaseDirectory, "made");

    /// <summary>Before the game begins; none: Chinese.</summary>
    public static void Speak(string? language)
    {
        if (language != null) StorageController.DeviceRoot.GetStorageDict("Settings").Set("CultureIdentifier", language);
    }

    public void Photograph(Stage stage, string file)
    {
        using TestGame game = new(prepare: Prepare, options: new HostOptions { Darkroom = _darkroom });
        StageDirector director = StageDirector.Lead(stage);
        if (!game.Host.RunUntil(() => director.HasSettled, LongestWay)) Log.Error($"{stage.Name} never comes to rest.");
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        game.Host.Photograph(Path.GetFullPath(file));

        void Prepare()
        {
            Speak(language);
            stage.Prepare();
        }
    }

    public void Dispose() => _darkroom.Dispose();
}
