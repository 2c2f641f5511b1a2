using System.Diagnostics;

namespace Lanting;

/// <summary>Figures of the game: dotnet run -c Release --project bench, or one of them with its name behind " -- ".</summary>
public static class BenchProgram
{
    static readonly string[] Usual = ["start", "frames", "town", "saves"];

    static readonly Dictionary<string, Action<string[]>> Benches = new()
    {
        ["start"] = _ => StartBench.Run(),
        ["first-picture"] = args => StartBench.ShowFirstPicture(args[0]),
        ["frames"] = _ => FrameBench.Run(),
        ["flights"] = _ => FlightBench.Run(),
        ["town"] = args => TownBench.Run(args.Length > 0 ? double.Parse(args[0]) : 0),
        ["screens"] = args => ScreensBench.Run(args.Length > 0 ? args[0] : "town"),
        ["travel"] = args => TravelBench.Run(args.Contains("new"), args.Contains("drawn")),
        ["island"] = _ => IslandBench.Run(),
        ["openings"] = OpeningsBench.Run,
        ["play"] = args => PlayBench.Run(args.ElementAtOrDefault(0) ?? "1280x720", [.. args.Skip(1)]),
        ["memory"] = args => PlayBench.RunMemory(args.ElementAtOrDefault(0) ?? "1920x1080", args.ElementAtOrDefault(1) ?? Path.Combine(Path.GetTempPath(), "lanting-bench-memory")),
        ["play-once"] = args => PlayBench.Play(args[0], args[1], args[2]),
        ["saves"] = _ => SaveBench.Run(),
        ["shop"] = _ => ShopBench.Run(),
        ["pictures"] = _ => PictureBench.Run(),
        ["soak"] = args => SoakBench.Run(args.Length > 0 ? double.Parse(args[0]) : 2),
        ["wild"] = args => WildBench.Run(args.Length > 0 ? double.Parse(args[0]) : 2, args.Length > 1 ? int.Parse(args[1]) : 3, args.Length > 2 ? int.Parse(args[2]) : 1),
        ["evening"] = args => EveningBench.Run(args.Length > 0 ? double.Parse(args[0]) : 2, args.Length > 1 ? int.Parse(args[1]) : 1),
        ["sound"] = args => SoundBench.Run(args.Length > 0 ? double.Parse(args[0]) : 10, args.ElementAtOrDefault(1)),
        ["month"] = args => MonthBench.Run(args.Length > 0 ? int.Parse(args[0]) : 30, args.Length > 1 ? int.Parse(args[1]) : 1, args.ElementAtOrDefault(2)),
        ["day"] = args => DayBench.Run(args[0]),
        ["kills"] = args => PlayKillBench.Run(args.Length > 0 ? int.Parse(args[0]) : 1000),
        ["play-until-killed"] = args => PlayKillBench.PlayUntilKilled(args[0], int.Parse(args[1])),
        ["damage-entries"] = args => DamageBench.RunEntries(args.Length > 0 ? int.Parse(args[0]) : 1),
        ["damage"] = args => DamageBench.Run(args.Length > 0 ? int.Parse(args[0]) : 1_000_000),
        ["clocks"] = args => ClockBench.Run(args.Length > 0 ? int.Parse(args[0]) : 200),
        ["save-kills"] = _ => KillBench.Run(),
        ["full-disk"] = args => FullDiskBench.Run(args.Length > 0 ? int.Parse(args[0]) : 100),
        ["play-on-full-disk"] = args => FullDiskBench.Play(args[0], int.Parse(args[1])),
        ["outages"] = args => OutageBench.Run(args.ElementAtOrDefault(0)),
        ["server"] = _ => ServerBench.Run(),
        ["save-until-killed"] = args => KillBench.SaveUntilKilled(args[0])
    };

    public static int Main(string[] args)
    {
        if (args.Length == 0)
        {
            foreach (string name in Usual) Benches[name]([]);
            return 0;
        }
        if (!Benches.TryGetValue(args[0], out Action<string[]>? bench))
        {
            Console.Error.WriteLine("bench " + string.Join(" | ", Benches.Keys));
            return 2;
        }
        bench(args[1..]);
        return 0;
    }

    public static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    /// <summary>Milliseconds of several runs. The first one, still cold, is told in processor time, which busy neighbours don't change.</summary>
    public static void Measure(string what, Action run, int times = 21)
    {
        TimeSpan before = Environment.CpuUsage.TotalTime;
        run();
        double first = (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
        double[] took = new double[times];
        for (int i = 0; i < times; i++)
        {
            long begin = Stopwatch.GetTimestamp();
            run();
            took[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
        Array.Sort(took);
        Console.WriteLine($"{what,-45} first {first,6:0.0} ms   best {took[0],6:0.0} ms   median {took[times / 2],6:0.0} ms");
    }
}
