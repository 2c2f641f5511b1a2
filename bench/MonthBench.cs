using System.Diagnostics;

namespace Lanting;

/// <summary>Weeks of the game as somebody plays it, in minutes: a line a day. It throws when anything is lost over a restart.</summary>
static class MonthBench
{
    public static void Run(int days, int seed, string? folder)
    {
        Stopwatch watch = Stopwatch.StartNew();
        using (LongPlay play = new(seed, Console.WriteLine, folder)) play.Run(days);
        Console.WriteLine($"played in {watch.Elapsed.TotalSeconds:0} s");
    }
}
