namespace Lanting;

/// <summary>How much of the screen is painted again and again in one frame of a resting island, and what the whole process works meanwhile.</summary>
static class ScreensBench
{
    const int Named = 9, SecondsAtRest = 8;

    /// <param name="what">"island", "town" or "rain"</param>
    public static void Run(string what)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-bench").FullName;
        WindowHost.Run(new HostOptions { Seed = 1, DataFolder = folder, MadeFolder = Path.Combine(Path.GetTempPath(), "lanting-bench-made") }, () =>
        {
            StageDirector director = StageDirector.Begin(new Rest(what != "island", what == "rain" ? 4 : 0));
            director.Owner.Add(new Look(director, what));
        });
        Directory.Delete(folder, true);
    }

    /// <summary>Told after the frame in which it is asked for.</summary>
    public static string Describe(Painter painter)
    {
        PaintMeter.Current = new PaintMeter();
        painter.DrawFrame();
        PaintMeter meter = PaintMeter.Current;
        PaintMeter.Current = null;
        return $"{meter.Screens:0.0} screens a frame: {string.Join(", ", meter.Most.Take(Named).Select(share => $"{share.Who} {share.Screens:0.00}"))}";
    }

    sealed class Look(StageDirector director, string what) : Component
    {
        protected override void OnStart() => Run(Play());

        IEnumerator Play()
        {
            yield return Wait.Until(() => director.HasSettled);
            WindowHost.AfterDrawing = (_, painter) =>
            {
                WindowHost.AfterDrawing = null;
                Console.WriteLine($"{what}: {Describe(painter)}");
            };
            yield return Wait.RealSeconds(1);
            (TimeSpan worked, double began, long frame, long garbage) = (Environment.CpuUsage.TotalTime, Time.Real, Time.Frame, GC.GetAllocatedBytesForCurrentThread());
            yield return Wait.RealSeconds(SecondsAtRest);
            garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
            double busy = (Environment.CpuUsage.TotalTime - worked).TotalSeconds, seconds = Time.Real - began;
            Console.WriteLine($"  {busy / seconds:0.00} processor cores at {(Time.Frame - frame) / seconds:0} frames a second, {busy * 1000 / (Time.Frame - frame):0.0} ms a frame, {garbage / (Time.Frame - frame)} bytes of garbage");
            Desktop.Quit();
        }
    }

    sealed class Rest(bool town, int weather = 0) : Stage
    {
        public override float SecondsToSettle => 8;

        public override IEnumerator Show(Model model)
        {
            if (town) yield return StreetsStage.Town(model).Weather(weather).Open();
        }
    }
}
