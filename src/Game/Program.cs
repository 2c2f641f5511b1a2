namespace Lanting;

public static class Program
{
    public static int Main(string[] arguments)
    {
        ProgramOptions options;
        try
        {
            options = ProgramOptions.Read(arguments);
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine(error.Message);
            return 2;
        }

        if (options.Screenshot is { } old) File.Delete(old);
        bool hasRun = WindowHost.Run(options.Host with { KeepsFolder = true, RemembersWindow = !options.HasSize }, () =>
        {
            Shanping.StartGame();
            if (options.Screenshot is { } file) Scenes.Always.Root.Add(new Photographer(file, options.After));
        });
        if (!hasRun) FolderTaken.Show(options.Host);
        return options.Screenshot == null || File.Exists(options.Screenshot) ? 0 : 1;
    }

    sealed class Photographer(string file, float after) : Component
    {
        protected override void OnStart() => Run(Photograph());

        IEnumerator Photograph()
        {
            yield return Wait.RealSeconds(after);
            yield return Screen.Capture(file);
            Desktop.Quit();
        }
    }
}
