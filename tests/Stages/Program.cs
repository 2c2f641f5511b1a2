using System.Diagnostics;
using System.Threading;
using System.Threading.Tasks;

namespace Lanting;

/// <summary>Opens one stage in a window, or saves the pictures of one or all of them.</summary>
public static class StageProgram
{
    const string Usage = "Stages NAME [--screenshot FILE] [--size 1920x1080] [--language English]\nStages all --screenshots FOLDER\nStages sheets FOLDER [BUILDING …]\nStages neighbours FOLDER\nStages icon FOLDER";

    public static int Main(string[] args)
    {
        string? name = args.FirstOrDefault();
        if (name == "all" && Option(args, "--screenshots") is { } folder) return PhotographAll(folder, args[1..]);
        if (name == "sheets" && args.Length > 1)
        {
            ContactSheets.Save(args[1], args[2..]);
            return 0;
        }
        if (name == "icon" && args.Length > 1)
        {
            AppIcon.Save(args[1]);
            return 0;
        }
        if (name == "neighbours" && args.Length > 1)
        {
            NeighbourTowns.Save(args[1]);
            return 0;
        }
        if (name == null || Stage.Find(name) is not { } stage)
        {
            Console.Error.WriteLine($"{Usage}\n\nStages: {string.Join(", ", Stage.All.Select(known => known.Name))}");
            return 2;
        }
        Show(stage, args);
        return 0;
    }

    static void Show(Stage stage, string[] args)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-stage").FullName;
        string[] size = (Option(args, "--size") ?? "1280x720").Split('x');
        HostOptions options = new() { Title = stage.Name, DataFolder = folder, MadeFolder = Path.Combine(AppContext.BaseDirectory, "made"), Languages = [], Seed = 1, Width = int.Parse(size[0]), Height = int.Parse(size[1]) };
        WindowHost.Run(options, () =>
        {
            if (Option(args, "--language") is { } language) StorageController.DeviceRoot.GetStorageDict("Settings").Set("CultureIdentifier", language);
            StageDirector director = StageDirector.Begin(stage);
            if (Option(args, "--screenshot") is { } file) director.Owner.Add(new Photographer(director, Path.GetFullPath(file)));
        });
        try
        {
            Directory.Delete(folder, true);
        }
        catch (IOException)
        {
            // A last picture was still being stored.
        }
    }

    /// <summary>Each stage has a process of its own, so that one that falls doesn't take the others along.</summary>
    static int PhotographAll(string folder, string[] args)
    {
        Directory.CreateDirectory(folder);
        int failed = 0;
        // The first one paints what most of them show.
        Photograph(Stage.Find("Town")!);
        Parallel.ForEach(Stage.All, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4) }, stage =>
        {
            if (stage.Name != "Town") Photograph(stage);
        });
        return failed == 0 ? 0 : 1;

        void Photograph(Stage stage)
        {
            string file = Path.Combine(folder, stage.Name + ".png");
            using Process process = Process.Start(Environment.ProcessPath!, [stage.Name, "--screenshot", file, .. args]);
            process.WaitForExit();
            if (process.ExitCode == 0 && File.Exists(file)) return;
            Console.Error.WriteLine($"{stage.Name} gave no picture.");
            Interlocked.Increment(ref failed);
        }
    }

    static string? Option(string[] args, string name) => Array.IndexOf(args, name) is >= 0 and var i && i + 1 < args.Length ? args[i + 1] : null;

    sealed class Photographer(StageDirector director, string file) : Component
    {
        protected override void OnStart() => Run(Photograph());

        IEnumerator Photograph()
        {
            yield return Wait.Until(() => director.HasSettled);
            yield return Screen.Capture(file);
            Desktop.Quit();
        }
    }
}
