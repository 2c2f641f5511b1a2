namespace Lanting;

/// <summary>Notes what each frame of the window cost the main thread, in processor time and garbage.</summary>
static class FrameMeter
{
    static readonly List<(double Cost, long Garbage)> Frames = [];
    static double _before;
    static long _garbageBefore;

    public static event Action? FrameDrawn;

    /// <summary>In processor time of the main thread.</summary>
    public static double FrameBegan => _before;

    public static void Start() => WindowHost.AfterDrawing = (_, painter) =>
    {
        (double now, long garbage) = (ProcessorTime.Now, GC.GetAllocatedBytesForCurrentThread());
        Frames.Add((now - _before, garbage - _garbageBefore));
        if (painter.Batch.Quads > 0) FrameDrawn?.Invoke();
        (_before, _garbageBefore) = (ProcessorTime.Now, GC.GetAllocatedBytesForCurrentThread());
    };

    public static void Forget() => Frames.Clear();

    /// <summary>Tells about the frames since the last call and forgets them.</summary>
    public static void Report(string what)
    {
        if (Frames.Count == 0) return;
        double[] costs = [.. Frames.Select(frame => frame.Cost).Order()];
        Console.WriteLine($"{what,-34} {costs.Length,5} frames   median {costs[costs.Length / 2],6:0.0} ms   95 % {costs[costs.Length * 95 / 100],6:0.0} "
            + $"  worst {string.Join(", ", costs.TakeLast(3).Reverse().Select(cost => cost.ToString("0.0"))),-20} "
            + $"  garbage {Frames.Select(frame => frame.Garbage).Order().ElementAt(Frames.Count / 2),7} bytes");
        Frames.Clear();
    }
}
