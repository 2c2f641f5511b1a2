/*
 * Measures the processor time of frames full of flying icons and running counters, and of frames
 * when they have come to rest. Build sets up the display; WindowHost then calls Measure after
 * drawing, and Measure advances and draws one more frame of its own between two readings of the
 * clock. Frames are grouped in rounds, each begun by Launch, and after the last one Report prints
 * medians and the window closes.
 */
using Microsoft.Xna.Framework.Graphics;

namespace Lanting;

/// <summary>Sixty icons on their way and twenty counters counting, against the same display at rest.</summary>
static class FlightBench
{
    /// <summary>
    /// Except for Flights and Counters these are frames or rounds. A round lasts 90 frames, 1.5
    /// seconds at the step used here, and 6 + 24 rounds make 2700 frames.
    /// </summary>
    const int Flights = 60, Counters = 20, RoundLength = 90, InTheAir = 32, WarmupRounds = 6, Rounds = 24;

    static readonly List<NumberTweenHelper> Numbers = [];
    static readonly List<double> Resting = [], Flying = [];
    static CurrencyAnimationTarget _target = null!;
    static SceneObject? _canvas;
    static long _garbage;
    static int _frame;

    public static void Run()
    {
        // Set before Run, which comes back only when the window has closed.
        WindowHost.AfterDrawing = Measure;
        WindowHost.Run(new HostOptions { Seed = 1, DataFolder = Directory.CreateTempSubdirectory("lanting-bench").FullName }, () =>
        {
            InterfacePictures.Register();
            TownPictures.Register();
            Scenes.Register("Bench", Build);
            Scenes.Load("Bench");
        });
        Directory.Delete(Files.DataFolder, true);
    }

    static IEnumerator Build(SceneObject root)
    {
        yield return Pictures.Load(InterfacePictures.Group);
        yield return Pictures.Load(InterfacePictures.Icons);
        SceneObject canvas = Ui.Canvas(root, "Display", CanvasOrder.Hud);
        for (int i = 0; i < Counters; i++)
        {
            // Five to a row: counter 7 stands at 30 + 2 × 200 = 430 and 20 + 1 × 60 = 80.
            Text text = Pieces.Counter(canvas, "Counter", Place.TopLeft(160, 40, 30 + i % 5 * 200, 20 + i / 5 * 60), "currency/Cash Medium").TextField;
            Numbers.Add(text.Owner.Add(new NumberTweenHelper(text)));
        }
        SceneObject purse = Ui.Box(canvas, "Purse", Place.TopLeft(40, 40, 30, 20));
        _target = purse.Add(new CurrencyAnimationTarget(purse.Rect, CurrencyType.Cash));
        // Comes last because Measure waits for it: counters and target must exist before the first
        // launch.
        _canvas = canvas;
    }

    /// A round begins with a new swarm; its first frame, which makes the icons, is not counted. The last frames rest.
    static void Measure(GraphicsDevice device, Painter painter)
    {
        if (_canvas is not { IsActive: true }) return;
        // Frame 585 is step 45 of round 6. The count goes up only once the display is there, so
        // loading takes nothing from the warmup.
        int round = _frame / RoundLength, step = _frame++ % RoundLength;
        if (round == WarmupRounds + Rounds)
        {
            Report();
            Desktop.Quit();
            return;
        }
        // Launched before the readings begin, so making the icons is in neither time nor garbage.
        if (step == 0) Launch();
        long before = GC.GetAllocatedBytesForCurrentThread();
        double begin = ProcessorTime.Now;
        Frame.Advance(1 / 60.0);
        painter.DrawFrame();
        Frame.End();
        double took = ProcessorTime.Now - begin;
        if (round < WarmupRounds) return;
        // Takes steps 2 to 31, 30 in a round and 720 in all. The last 7 steps count as rest, and
        // those between belong to neither, since some icons may still be on their way.
        if (step is > 1 and < InTheAir)
        {
            Flying.Add(took);
            _garbage += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        else if (step > RoundLength - 8) Resting.Add(took);
    }

    static void Launch()
    {
        // The remainder by 3 spreads the flights evenly over three currency types, 20 of each.
        for (int i = 0; i < Flights; i++)
            FlyingCurrency.Templates[(CurrencyType)(i % 3)].Create<FlyingCurrency>(_canvas!).PlayAnimation(new Currency("Cash", 1), new Vector3(Dice.Range(100f, 1200f), Dice.Range(50f, 500f), 0), _target);
        foreach (NumberTweenHelper number in Numbers) number.TweenTo(Dice.Range(0, 1000), (decimal)Dice.Range(100000, 9999999));
    }

    static void Report()
    {
        // The median keeps single slow frames from shifting the result; the slowest of a hundred
        // shows them instead. Of 720 sorted times it is the one at index 712.
        double resting = BenchProgram.Median(Resting), flying = BenchProgram.Median(Flying);
        Console.WriteLine($"""
            {Flights} icons in flight, {Counters} counters running, {Flying.Count} frames
              frame at rest                {resting:0.00} ms
              frame with all of it         {flying:0.00} ms, slowest of a hundred {Flying.Order().ElementAt(Flying.Count * 99 / 100):0.00} ms
              garbage                      {_garbage / Flying.Count} bytes a frame
            """);
    }
}
