using System.Diagnostics;

namespace Lanting;

/// <summary>From the start of the game's process to its first picture, in fresh processes on a warm disk.</summary>
static class StartBench
{
    const int Starts = 7;

    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("lanting-bench").FullName;
        Start(folder);
        (double Passed, double Worked)[] starts = [.. Enumerable.Range(0, Starts).Select(_ => Start(folder)).Order()];
        Directory.Delete(folder, true);
        Console.WriteLine($"process start to first picture   {starts[Starts / 2].Passed:0.00} s, median of {Starts} from {starts[0].Passed:0.00} to {starts[^1].Passed:0.00}; "
            + $"the main thread worked {starts.Min(start => start.Worked):0.00} s of it");
    }

    public static void ShowFirstPicture(string folder)
    {
        WindowHost.AfterDrawing = static (_, painter) =>
        {
            if (painter.Batch.Quads == 0) return;
            using Process self = Process.GetCurrentProcess();
            Console.WriteLine($"first picture {(DateTime.Now - self.StartTime).TotalSeconds} {ProcessorTime.Now / 1000}");
            WindowHost.AfterDrawing = null;
            Desktop.Quit();
        };
        WindowHost.Run(new HostOptions { DataFolder = folder }, Shanping.StartGame);
    }

    static (double Passed, double Worked) Start(string folder)
    {
        using Process process = Process.Start(new ProcessStartInfo("dotnet", [typeof(StartBench).Assembly.Location, "first-picture", folder]) { RedirectStandardOutput = true })!;
        string[] told = process.StandardOutput.ReadToEnd().Split("first picture ")[1].Split([' ', '\n']);
        process.WaitForExit();
        return (double.Parse(told[0]), double.Parse(told[1]));
    }
}
