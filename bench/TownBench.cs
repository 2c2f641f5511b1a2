using Microsoft.Xna.Framework.Graphics;

namespace Lanting;

/// <summary>A full town in the rain: what a frame costs, and what an evening there leaves to the collector.</summary>
static class TownBench
{
    const int Warmup = 40, Frames = 200;

    static readonly List<double> Logic = [], Drawing = [];
    static readonly List<long> Garbage = [];
    static Painter? _painter;
    static int _frame, _collections;
    static bool _isReady;

    /// <param name="seconds">How long somebody lives there afterwards.</param>
    public static void Run(double seconds)
    {
        WindowHost.AfterDrawing = Measure;
        // Pictures and sounds are made by the first run only.
        string folder = Directory.CreateTempSubdirectory("lanting-bench").FullName;
        WindowHost.Run(new HostOptions { Seed = 1, DataFolder = folder, MadeFolder = Path.Combine(Path.GetTempPath(), "lanting-bench-made") }, () =>
        {
            StageDirector director = StageDirector.Begin(new BusyTown());
            director.Owner.Add(new Evening(director, seconds));
        });
        Directory.Delete(folder, true);
    }

    /// Everything is sent, as to a graphics card.
    static void Measure(GraphicsDevice device, Painter shown)
    {
        if (!_isReady || ++_frame < Warmup) return;
        _painter ??= new Painter(device);
        if (_frame == Warmup) _collections = GC.CollectionCount(2);
        long before = GC.GetAllocatedBytesForCurrentThread();
        (double logic, double drawing) = ProcessorTime.OfFrame(_painter);
        Garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        Drawing.Add(drawing);
        Logic.Add(logic);
        if (Logic.Count < Frames) return;
        Report(_painter);
        WindowHost.AfterDrawing = null;
        _isReady = false;
    }

    static void Report(Painter painter) => Console.WriteLine($"""
        Full town in the rain: {IsometricIsland.Current!.BuildingsOnIsland.Count} buildings, {Scenes.FindAll<RoadAgent>().Count} agents
          {painter.Batch.Quads} quads in {painter.Batch.Calls} calls, median of {Frames} frames
          updates, waits, layout       {BenchProgram.Median(Logic):0.00} ms
          collecting, sorting, drawing {BenchProgram.Median(Drawing):0.00} ms, sending to the device included
          garbage                      {Garbage.Order().ElementAt(Frames / 2)} bytes a frame, {Garbage.Average():0} on average
          collections                  {GC.CollectionCount(2) - _collections} of the second generation
          {ScreensBench.Describe(painter)}
        """);

    sealed class Evening(StageDirector director, double seconds) : Component
    {
        protected override void OnStart() => Run(Play());

        IEnumerator Play()
        {
            yield return Wait.Until(() => director.HasSettled);
            while (AudioSource.CanBeHeard && Directory.GetFiles(Files.MadeFolder, "music 1.wav", SearchOption.AllDirectories).Length == 0) yield return Wait.RealSeconds(1);
            _isReady = true;
            yield return Wait.Until(() => !_isReady);
            if (seconds > 0) yield return KeepShop();
            Desktop.Quit();
        }

        /// <summary>A profit is taken each second. Where none is ready something else is worth an upload.</summary>
        IEnumerator KeepShop()
        {
            // A processor that draws in place of a graphics card would leave few frames to be counted.
            QuadQueue.IsDry = true;
            (long frame, long garbage, TimeSpan paused, double end) = (Time.Frame, GC.GetTotalAllocatedBytes(), GC.GetTotalPauseDuration(), Time.Real + seconds);
            int[] collections = [.. Enumerable.Range(0, 3).Select(GC.CollectionCount)];
            int taken = 0;
            while (Time.Real < end)
            {
                yield return Wait.RealSeconds(1);
                if (IsometricIsland.Current!.BuildingsOnIsland.Find(IsReady) is not { } shop)
                {
                    StorageController.Save();
                    continue;
                }
                shop.OnBuildingPressed();
                taken++;
            }
            StorageController.Finish();
            Console.WriteLine($"""
                Lived in for {seconds:0} seconds, {Time.Frame - frame} frames, {taken} profits taken, a save of {new FileInfo(StorageController.OwnPath).Length >> 10} KB
                  garbage                      {(GC.GetTotalAllocatedBytes() - garbage) / 1e6:0} MB, all threads
                  collections                  {string.Join(", ", collections.Select((before, generation) => GC.CollectionCount(generation) - before))} of generation 0, 1 and 2
                  pauses for them              {(GC.GetTotalPauseDuration() - paused).TotalMilliseconds:0} ms together
                """);
        }

        static bool IsReady(Building building) => building is KVOCommercialBuilding { ProfitRoutineState: KVOCommercialBuilding.ProfitRoutineStateType.WaitForCollect };
    }

    sealed class BusyTown : Stage
    {
        public override float SecondsToSettle => 4;

        public override IEnumerator Show(Model model)
        {
            yield return StreetsStage.Town(model, full: true).Ripen().Weather(4).Open();
            IsometricIsland.Current!.CameraOperator.Zoom = IslandCameraOperator.FarthestZoom;
        }
    }
}
