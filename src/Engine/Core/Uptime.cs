using System.Runtime.InteropServices;

namespace Lanting.Engine;

/// <summary>Seconds since the machine started, its sleep included. A stopwatch stands still behind a closed lid.</summary>
static partial class Uptime
{
    const int LinuxBootTime = 7, MacMonotonic = 6;

    public static double Seconds
    {
        get
        {
            if (OperatingSystem.IsWindows()) return GetTickCount64() / 1000.0;
            if (clock_gettime(OperatingSystem.IsMacOS() ? MacMonotonic : LinuxBootTime, out TimeSpec time) == 0) return time.Seconds + time.Nanoseconds * 1e-9;
            return Environment.TickCount64 / 1000.0;
        }
    }

    [LibraryImport("kernel32")]
    private static partial ulong GetTickCount64();

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out TimeSpec time);

    struct TimeSpec
    {
        public nint Seconds, Nanoseconds;
    }
}
