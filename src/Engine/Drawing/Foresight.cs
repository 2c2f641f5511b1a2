using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics.X86;

namespace Lanting.Engine;

/// <summary>Objects lie scattered in memory, and to wait for each in turn takes longer than to draw it. So the processor hears early
/// which ones come next.</summary>
static class Foresight
{
    /// Less than a line of its memory, so that none is left out wherever an object begins.
    const int Step = 48;

    public static unsafe void Fetch(object soon)
    {
        if (!Sse.IsSupported) return;
        // Only a hint: should the object be moved meanwhile, nothing is read in its old place.
        byte* place = *(byte**)Unsafe.AsPointer(ref soon);
        Sse.Prefetch0(place);
        Sse.Prefetch0(place + Step);
        Sse.Prefetch0(place + 2 * Step);
    }
}
