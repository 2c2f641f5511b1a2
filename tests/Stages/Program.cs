using System.Diagnostics;

namespace Lanting;

/// <summary>Opens one stage in a window, or saves pictures of some or all of them.</summary>
public static class StageProgram
{
    const string Usage = "Stages NAME [--screenshot FILE] [--size 1920x1080] [--language English]\nStages all|NAME … --screenshots FOLDER\n"
        + "Stages sheets FOLDER [BUILDING …]\nStages neighbours FOLDER [NAME …]\nStages icon FOLDER";

    public static int Main(string[] args)
    {
        string? name = args.FirstOrDefault();
        if (name == PhotographerCrew.Word && args.Length > 1)
        {
            using Photographer photographer = Hire(args);
            PhotographerCrew.Serve(photographer, args[1]);
            return 0;
        }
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
            NeighbourTowns.Save(args[1], args[2..]);
            return 0;
        }
        string[] names = [.. args.TakeWhile(argument => !argument.StartsWith('-'))];
        Stage?[] stages = names is ["all"] ? [.. Stage.All] : [.. names.Select(Stage.Find)];
        if (HasNoDisplay && !stages.Contains(null) && args.Any(argument => argument.StartsWith("--screenshot"))) return RunOnVirtualScreen(args);
        if (stages.Length > 0 && !stages.Contains(null) && Option(args, "--screenshots") is { } folder)
            return PhotographerCrew.Photograph(stages!, folder, args[names.Length..]) == 0 ? 0 : 1;
        if (stages is not [{ } stage])
        {
            Console.Error.WriteLine($"{Usage}\n\nStages: {string.Join(", ", Stage.All.Select(known => known.Name))}");
            return 2;
        }
        if (Option(args, "--screenshot") is { } file)
        {
            using Photographer photographer = Hire(args);
            photographer.Photograph(stage, file);
            return 0;
        }
        Show(stage, args);
        return 0;
    }

    static void Show(Stage stage, string[] args)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-stage").FullName;
        (int width, int height) = SizeIn(args);
        HostOptions options = new() { Title = stage.Name, DataFolder = folder, MadeFolder = Photographer.MadeFolder, Languages = [], Seed = 1, Width = width, Height = height };
        WindowHost.Run(options, () =>
        {
            Photographer.Speak(Option(args, "--language"));
            StageDirector.Begin(stage);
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

    static bool HasNoDisplay => OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "" && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null or "";

    /// <summary>Without any screen no more than a corner of a picture is painted.</summary>
    static int RunOnVirtualScreen(string[] args)
    {
        using Process screen = Process.Start("xvfb-run", ["-a", "-s", "-screen 0 3840x2160x24", "dotnet", typeof(StageProgram).Assembly.Location, .. args]);
        screen.WaitForExit();
        return screen.ExitCode;
    }

    static Photographer Hire(string[] args)
    {
        (int width, int height) = SizeIn(args);
        return new Photographer(width, height, Option(args, "--language"));
    }

    static (int Width, int Height) SizeIn(string[] args)
    {
        string[] size = (Option(args, "--size") ?? "1280x720").Split('x');
        return (int.Parse(size[0]), int.Parse(size[1]));
    }

    static string? Option(string[] args, string name) => Array.IndexOf(args, name) is >= 0 and var i && i + 1 < args.Length ? args[i + 1] : null;
}
