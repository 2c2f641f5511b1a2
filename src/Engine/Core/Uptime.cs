using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Lanting.Engine;

/// <summary>Seconds since the machine started, its sleep included. Behind a closed lid a stopwatch runs on only on Windows.</summary>
static partial class Uptime
{
    const int LinuxBootTime = 7, MacMonotonic = 6;

    public static double Seconds
    {
        get
        {
            if (!OperatingSystem.IsWindows() && clock_gettime(OperatingSystem.IsMacOS() ? MacMonotonic : LinuxBootTime, out TimeSpec time) == 0)
                return time.Seconds + time.Nanoseconds * 1e-9;
            return Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
        }
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out TimeSpec time);

    struct TimeSpec
    {
        public nint Seconds, Nanoseconds;
    }
}
