/*
 * Compares At with the framework's own Evaluate before, between and after the keys, which lie from
 * 0 to 1.5, for three ways of looping, and requires that At allocates nothing.
 */
using Microsoft.Xna.Framework;

namespace Lanting.Engine.Tests;

public class CurveTests
{
    [Theory, InlineData(CurveLoopType.Constant), InlineData(CurveLoopType.Cycle), InlineData(CurveLoopType.Oscillate)]
    public void Values_are_those_of_the_curve_without_its_garbage(CurveLoopType loop)
    {
        Curve curve = Curves.Of((0, 0.4f, 0, 2.4f), (0.65f, 1.1f, 0, 0), (1.5f, 1, 0.3f, 0));
        (curve.PreLoop, curve.PostLoop) = (loop, loop);
        for (float time = -4; time < 6; time += 0.0371f) Assert.Equal(curve.Evaluate(time), curve.At(time), 0.001f);
        // At has run above, so what it may set up on first use isn't counted.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) curve.At(i * 0.01f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
