using Microsoft.Xna.Framework.Graphics;

namespace Lanting;

/// <summary>How much of the screen is painted again and again in one frame of a resting island, and what the whole process works meanwhile.</summary>
static class ScreensBench
{
    const int Named = 9, SecondsAtRest = 8;

    /// <summary>Held until the window goes: its textures can't be collected after that, and the process would wait for them for ever.</summary>
    static Painter? _other;

    /// <param name="what">"island", "town", "mist", "evening" or "rain"</param>
    public static void Run(string what)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-bench").FullName;
        WindowHost.Run(new HostOptions { Seed = 1, DataFolder = folder, MadeFolder = Path.Combine(Path.GetTempPath(), "lanting-bench-made") }, () =>
        {
            StageDirector director = StageDirector.Begin(new Rest(what != "island", what switch { "mist" => 2, "evening" => 3, "rain" => 4, _ => 0 }));
            director.Owner.Add(new Look(director, what));
        });
        Directory.Delete(folder, true);
    }

    /// <summary>Told after the frame in which it is asked for.</summary>
    public static string Describe(Painter painter)
    {
        PaintMeter all = Measure(painter), moving = Measure(painter, all);
        return $"{all.Screens:0.0} screens a frame: {Tell(all)}\n  {moving.Screens:0.00} of them moving: {Tell(moving)}";

        static string Tell(PaintMeter meter) => string.Join(", ", meter.Most.Take(Named).Select(share => $"{share.Who} {share.Screens:0.00}"));
    }

    static PaintMeter Measure(Painter painter, PaintMeter? before = null)
    {
        if (before != null) Frame.Advance(1 / 30.0);
        PaintMeter meter = PaintMeter.Current = new PaintMeter(before);
        painter.DrawFrame();
        PaintMeter.Current = null;
        return meter;
    }

    /// <summary>What is left from earlier frames must look like what is painted anew.</summary>
    static string Compare(GraphicsDevice device, Painter painter)
    {
        painter.DrawFrame();
        Color[] remembered = Read(device);
        _other = new Painter(device, remembers: true);
        _other.DrawFrame();
        Color[] fresh = Read(device);
        int different = 0, most = 0;
        for (int i = 0; i < fresh.Length; i++)
        {
            int by = Math.Max(Math.Abs(fresh[i].R - remembered[i].R), Math.Max(Math.Abs(fresh[i].G - remembered[i].G), Math.Abs(fresh[i].B - remembered[i].B)));
            if (by > 0) different++;
            most = Math.Max(most, by);
        }
        return $"{different} of {fresh.Length} pixels differ from a picture painted anew, by {most} of 255 at most";
    }

    /// <summary>What a second costs at some rate, also on a machine that is too busy to reach it.</summary>
    static string Pace(GraphicsDevice device, Painter painter, int rate)
    {
        const int seconds = 5;
        double share = 0;
        Read(device);
        TimeSpan before = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < seconds * rate; i++)
        {
            Frame.Advance(1.0 / rate);
            painter.DrawFrame();
            device.Present();
            Frame.End();
            share += painter.Share;
            // The game's clock must not run ahead: it would stand still afterwards.
            while (Time.UnscaledNow > Time.Real) Thread.Sleep(1);
        }
        Read(device);
        return $"keep {(Environment.CpuUsage.TotalTime - before).TotalSeconds / seconds:0.00} processor cores busy; {share / seconds / rate:0.00} of the screen painted anew";
    }

    static Color[] Read(GraphicsDevice device)
    {
        Color[] pixels = new Color[device.PresentationParameters.BackBufferWidth * device.PresentationParameters.BackBufferHeight];
        device.GetBackBufferData(pixels);
        return pixels;
    }

    sealed class Look(StageDirector director, string what) : Component
    {
        protected override void OnStart() => Run(Play());

        IEnumerator Play()
        {
            bool isPaced = false;
            yield return Wait.Until(() => director.HasSettled);
            WindowHost.AfterDrawing = (device, painter) =>
            {
                WindowHost.AfterDrawing = null;
                Console.WriteLine(Compare(device, painter));
                Console.WriteLine($"{what}: {Describe(painter)}");
            };
            yield return Wait.RealSeconds(1);
            WindowHost.AfterDrawing = (device, painter) =>
            {
                WindowHost.AfterDrawing = null;
                foreach (int rate in (int[])[10, 20]) Console.WriteLine($"  {rate} frames a second {Pace(device, painter, rate)}");
                isPaced = true;
            };
            yield return Wait.Until(() => isPaced);
            double share = 0;
            WindowHost.AfterDrawing = (_, painter) => share += painter.Share;
            (TimeSpan worked, double began, long frame, long garbage) = (Environment.CpuUsage.TotalTime, Time.Real, Time.Frame, GC.GetAllocatedBytesForCurrentThread());
            yield return Wait.RealSeconds(SecondsAtRest);
            WindowHost.AfterDrawing = null;
            garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
            double busy = (Environment.CpuUsage.TotalTime - worked).TotalSeconds, seconds = Time.Real - began;
            Console.WriteLine($"  {busy / seconds:0.00} processor cores at {(Time.Frame - frame) / seconds:0} frames a second, "
                + $"{busy * 1000 / (Time.Frame - frame):0.0} ms a frame, {garbage / (Time.Frame - frame)} bytes of garbage; "
                + $"{share / (Time.Frame - frame):0.00} of the screen painted anew");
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
