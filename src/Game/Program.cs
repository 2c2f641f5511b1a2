using System.Threading;

namespace Lanting;

public static class Program
{
    /// <summary>Some desktops take a message away together with its program.</summary>
    const int SecondsToReadOfCrash = 9;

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
        FolderTrouble? trouble;
        try
        {
            trouble = WindowHost.Run(options.Host with { KeepsFolder = true, RemembersWindow = !options.HasSize }, () =>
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
            for (int i = 0; i < SecondsToReadOfCrash * 10; i++)
            {
                Thread.Sleep(100);
                Notifier.ShowDue();
            }
            return 1;
        }
        if (trouble is { } reason) FolderNotice.Show(options.Host, reason);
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
