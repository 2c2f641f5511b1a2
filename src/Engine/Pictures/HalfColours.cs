using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace Lanting.Engine;

/// Colours in half the memory, for pictures without holes. What a pixel loses, its neighbours make up for, so that soft colours show no steps.
static unsafe class HalfColours
{
    public const SurfaceFormat Format = SurfaceFormat.Bgr565;

    /// Lines that one thread turns at a time.
    const int Band = 128;
    const float Red = 31, Green = 63, Blue = 31;

    /// Replaces pixels of four bytes.
    public static nint Take(nint pixels, int width, int height)
    {
        nint halved = (nint)NativeMemory.Alloc((nuint)(width * height), sizeof(ushort));
        Parallel.For(0, (height + Band - 1) / Band, band =>
        {
            int begin = band * Band * width;
            Turn((uint*)pixels + begin, (ushort*)halved + begin, width, Math.Min(Band, height - band * Band));
        });
        NativeMemory.Free((void*)pixels);
        return halved;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Turn(uint* from, ushort* to, int width, int height)
    {
        // One more on each side, so that the edges need no care.
        Vector4[] here = new Vector4[width + 2], below = new Vector4[width + 2];
        for (int y = 0; y < height; y++)
        {
            Vector4 ahead = default;
            for (int x = 0; x < width; x++, from++, to++)
            {
                uint pixel = *from;
                Vector4 wanted = new Vector4(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255, 0) / 255 + ahead + here[x + 1];
                int red = Nearest(wanted.X, Red), blue = Nearest(wanted.Z, Blue);
                float redder = wanted.X - red / Red, bluer = wanted.Z - blue / Blue;
                // Eyes notice brightness first. Green has most of it, and the finest steps.
                int green = Nearest(wanted.Y + redder * 0.5f + bluer * 0.2f, Green);
                *to = (ushort)(red << 11 | green << 5 | blue);
                Vector4 lost = new Vector4(redder, wanted.Y - green / Green, bluer, 0) / 16;
                ahead = lost * 7;
                below[x] += lost * 3;
                below[x + 1] += lost * 5;
                below[x + 2] = lost;
            }
            (here, below) = (below, here);
            below[0] = below[1] = default;
        }
    }

    static int Nearest(float share, float most) => (int)(Math.Clamp(share, 0, 1) * most + 0.5f);
}
