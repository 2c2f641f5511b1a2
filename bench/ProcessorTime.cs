using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Lanting;

/// <summary>Milliseconds this thread has worked, so that a busy machine doesn't spoil the figures. Elsewhere than on Linux: time passed.</summary>
static partial class ProcessorTime
{
    const int ThreadClock = 3;

    public static double Now => OperatingSystem.IsLinux() && clock_gettime(ThreadClock, out TimeSpec time) == 0
        ? time.Seconds * 1e3 + time.Nanoseconds * 1e-6
        : Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency;

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out TimeSpec time);

    struct TimeSpec
    {
        public nint Seconds, Nanoseconds;
    }

    /// <summary>Plays one frame: what its updates took, and what its drawing.</summary>
    public static (double Logic, double Drawing) OfFrame(Painter painter)
    {
        double begin = Now;
        Frame.Advance(1 / 60.0);
        double updated = Now;
        painter.DrawFrame();
        double drawn = Now;
        Frame.End();
        return (updated - begin + Now - drawn, drawn - updated);
    }
}
