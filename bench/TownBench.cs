using Microsoft.Xna.Framework.Graphics;

namespace Lanting;

/// <summary>A full town in the rain: what a frame costs.</summary>
static class TownBench
{
    const int Warmup = 300, Frames = 900;

    static readonly List<double> Logic = [], Drawing = [];
    static readonly List<long> Garbage = [];
    static int _frame, _collections;
    static bool _isReady;

    public static void Run()
    {
        WindowHost.AfterDrawing = Measure;
        StageDirector director = null!;
        WindowHost.Run(new HostOptions { Seed = 1, DataFolder = Directory.CreateTempSubdirectory("lanting-bench").FullName }, () =>
        {
            director = StageDirector.Begin(new FullTownStage());
            director.Owner.Add(new Watch(director));
        });
        Directory.Delete(Files.DataFolder, true);
    }

    static void Measure(GraphicsDevice device, Painter painter)
    {
        if (!_isReady || ++_frame < Warmup) return;
        if (_frame == Warmup + Frames)
        {
            Report(painter.Batch);
            Desktop.Quit();
            return;
        }
        if (_frame == Warmup) _collections = GC.CollectionCount(2);
        long before = GC.GetAllocatedBytesForCurrentThread();
        (double logic, double drawing) = ProcessorTime.OfFrame(painter);
        Garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        Drawing.Add(drawing);
        Logic.Add(logic);
    }

    static void Report(Batch batch) => Console.WriteLine($"""
        Full town in the rain: {IsometricIsland.Current!.BuildingsOnIsland.Count} buildings, {Scenes.FindAll<RoadAgent>().Count} agents, {batch.Quads} quads in {batch.Calls} calls, median of {Frames} frames
          updates, waits, layout       {Median(Logic):0.00} ms
          collecting, sorting, drawing {Median(Drawing):0.00} ms, sending to the device included
          garbage                      {Garbage.Order().ElementAt(Frames / 2)} bytes a frame, {Garbage.Average():0} on average
          collections                  {GC.CollectionCount(2) - _collections} of the second generation
        """);

    static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    sealed class Watch(StageDirector director) : Component
    {
        protected override void OnUpdate() => _isReady = director.HasSettled;
    }
}
