using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lanting.Engine;

/// The C library of Linux keeps what large pictures leave behind. Asked to, it gives a good hundred megabytes back.
static partial class NativeHeap
{
    const int MapFrom = -3, TrimFrom = -1, MostHeaps = -8, QuietMilliseconds = 2000;

    static long _usedAt = long.MaxValue;

    /// Large blocks get pages of their own and leave no gaps when they go. Left to itself, the library stops doing so after the first of them.
    /// A house's picture is such a block. Anything a driver takes anew for each frame must stay below, or frames take ten times as long.
    /// What lies at the end of the heap stays until it is much: a driver that draws without a graphics card needs it again in the next frame.
    /// Otherwise each thread would have a heap of its own, and keep some megabytes of it after its last picture.
    public static void KeepLargeBlocksApart() => Call(static () => mallopt(MapFrom, 256 << 10) + mallopt(TrimFrom, 32 << 20) + mallopt(MostHeaps, 4));

    /// The next frame fetches all its memory anew, some milliseconds of work.
    public static void Trim() => Call(static () => malloc_trim(0));

    /// Somebody has painted or read pictures, which leaves many small gaps.
    public static void NoteUse() => _usedAt = Environment.TickCount64;

    /// For moments in which a slow frame doesn't show.
    public static void TrimAfterUse()
    {
        if (Environment.TickCount64 - _usedAt < QuietMilliseconds) return;
        _usedAt = long.MaxValue;
        Task.Run(static () =>
        {
            // Letters and shapes that painting may need again, but hardly does: they are on pages now.
            SKGraphics.PurgeAllCaches();
            Trim();
        });
    }

    static void Call(Func<int> function)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            function();
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries keep less and have no such calls.
        }
    }

    [LibraryImport("libc")]
    private static partial int malloc_trim(nuint pad);

    [LibraryImport("libc")]
    private static partial int mallopt(int option, int value);
}
