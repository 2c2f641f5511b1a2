using System.Collections.Concurrent;
using System.Diagnostics;

namespace Lanting;

/// <summary>Several photographers share the stages. Each has a process of its own and is told one stage after the other; who falls is replaced.</summary>
static class PhotographerCrew
{
    public const string Word = "photographer";
    const string Done = "The picture is taken.";

    /// <summary>Fewer wouldn't pay for a process of their own.</summary>
    const int StagesForOne = 10;

    /// <returns>How many stages gave no picture.</returns>
    public static int Photograph(IReadOnlyList<Stage> stages, string folder, string[] options)
    {
        ConcurrentQueue<Stage> waiting = new(stages);
        int failed = 0;
        // The first one paints what most of them show, with all cores; the others find it painted.
        using ManualResetEventSlim isPainted = new();
        int size = Math.Clamp(stages.Count / StagesForOne, 1, Math.Max(1, Environment.ProcessorCount / 2));
        Task[] crew = [.. Enumerable.Range(0, size).Select(number => Task.Factory.StartNew(() => Work(number), TaskCreationOptions.LongRunning))];
        Task.WaitAll(crew);
        return failed;

        void Work(int number)
        {
            if (number > 0) isPainted.Wait();
            Process? photographer = null;
            while (waiting.TryDequeue(out Stage? stage))
            {
                string file = Path.Combine(folder, stage.Name + ".png");
                if (File.Exists(file)) File.Delete(file);
                photographer ??= Process.Start(new ProcessStartInfo("dotnet", [typeof(PhotographerCrew).Assembly.Location, Word, folder, .. options]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
                photographer.StandardInput.WriteLine(stage.Name);
                if (!HearsDone(photographer, stage))
                {
                    photographer.Dispose();
                    photographer = null;
                }
                if (!File.Exists(file))
                {
                    Console.Error.WriteLine($"{stage.Name} gave no picture.");
                    Interlocked.Increment(ref failed);
                }
                isPainted.Set();
            }
            photographer?.StandardInput.Close();
            photographer?.WaitForExit();
            photographer?.Dispose();
        }
    }

    static bool HearsDone(Process photographer, Stage stage)
    {
        while (photographer.StandardOutput.ReadLine() is { } line)
        {
            if (line == Done) return true;
            if (line.StartsWith(nameof(LogLevel.Error))) Console.Error.WriteLine($"{stage.Name}: {line}");
        }
        return false;
    }

    /// <summary>The other end: takes names until there are no more.</summary>
    public static void Serve(Photographer photographer, string folder)
    {
        while (Console.ReadLine() is { } name)
        {
            photographer.Photograph(Stage.Find(name)!, Path.Combine(folder, name + ".png"));
            Console.WriteLine(Done);
        }
    }
}
