using System.Diagnostics;

namespace Lanting;

/// <summary>Hours of a full town in minutes, with restarts and outages; it throws when anything is lost.</summary>
static class SoakBench
{
    public static void Run(double hours)
    {
        Stopwatch watch = Stopwatch.StartNew();
        using (Soak soak = new(Environment.TickCount, Console.WriteLine)) soak.Run(hours * 3600, 600);
        Console.WriteLine($"played in {watch.Elapsed.TotalSeconds:0} s, {Environment.WorkingSet / 1e6:0} MB of the process");
    }
}
