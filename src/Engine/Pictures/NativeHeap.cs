using System.Runtime.InteropServices;

namespace Lanting.Engine;

/// The C library of Linux keeps what large pictures leave behind. Asked to, it gives a good hundred megabytes back.
static partial class NativeHeap
{
    public static void Trim()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            malloc_trim(0);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries keep less and have no such call.
        }
    }

    [LibraryImport("libc")]
    private static partial int malloc_trim(nuint pad);
}
