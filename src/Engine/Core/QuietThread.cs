using System.Runtime.InteropServices;

namespace Lanting.Engine;

/// <summary>Work beside the game that nobody waits for.</summary>
public static partial class QuietThread
{
    const int Thread = 0, Self = 0, Patience = 10;

    /// <summary>From now on the calling thread lets all others go first.</summary>
    public static void GiveWay()
    {
        System.Threading.Thread.CurrentThread.Priority = ThreadPriority.BelowNormal;
        // There .NET leaves all threads equal.
        if (OperatingSystem.IsLinux()) setpriority(Thread, Self, Patience);
    }

    [LibraryImport("libc")]
    private static partial int setpriority(int which, int who, int priority);
}
