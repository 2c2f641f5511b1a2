/*
 * Runs the game in the window host as the command line asks and turns the outcome into an exit
 * code: 0 for help or a good end, 2 for unreadable arguments, 1 for everything else. When a
 * screenshot is wanted, a Photographer joins the lasting scene, waits, takes the picture and quits
 * the game; Main then looks for the file.
 */
namespace Lanting;

public static class Program
{
    /// <summary>Some desktops take a message away together with its program.</summary>
    const int SecondsToReadOfCrash = 9;

    public static int Main(string[] arguments)
    {
        // Help is recognised only as the first argument; further back, ProgramOptions.Read treats
        // it like any other word.
        if (arguments is ["--help" or "-h", ..])
        {
            Console.WriteLine($"Options: {ProgramOptions.Known}");
            return 0;
        }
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

        bool isWatched = options.Screenshot == null;
        // This has to come before the run: it removes an older picture, so that File.Exists at the
        // end speaks for the new one.
        if (options.Screenshot is { } picture && !MakeRoom(picture)) return 1;
        StartTrouble? trouble;
        try
        {
            trouble = WindowHost.Run(options.Host with { KeepsFolder = true, EndsProcess = true, RemembersWindow = !options.HasSize, NeedsDisplay = isWatched }, () =>
            {
                Shanping.StartGame();
                if (options.Screenshot is { } file) Scenes.Always.Root.Add(new Photographer(file, options.After));
            });
        }
        catch (Exception error)
        {
            Log.Exception(error, "the program");
            if (!Desktop.CanNotify) return 1;
            ExceptionReporter.TellCrash();
            // 90 rounds of 100 milliseconds make the 9 seconds. ShowDue is called in each, because
            // the run that could have done it has ended.
            for (int i = 0; i < SecondsToReadOfCrash * 10; i++)
            {
                Thread.Sleep(100);
                Notifier.ShowDue();
            }
            return 1;
        }
        if (trouble is not { } reason) return isWatched || File.Exists(options.Screenshot) ? 0 : 1;
        StartNotice.Show(options.Host, reason, isWatched);
        return 1;
    }

    /// <summary>An old picture must not pass for the new one, and nobody waits for one that can't be written.</summary>
    static bool MakeRoom(string picture)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(picture) ?? picture);
            // Creating the file tests whether it can be written, and deleting it leaves the place
            // empty, whatever was there before.
            File.Create(picture).Dispose();
            File.Delete(picture);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"No picture can be written there: {error.Message}");
            return false;
        }
    }

    sealed class Photographer(string file, float after) : Component
    {
        protected override void OnStart() => Run(Photograph());

        IEnumerator Photograph()
        {
            yield return Wait.RealSeconds(after);
            // The routine waits for the capture here; quitting sooner could end the game before
            // the file is written.
            yield return Screen.Capture(file);
            Desktop.Quit();
        }
    }
}
