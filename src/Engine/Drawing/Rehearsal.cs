using Microsoft.Xna.Framework.Graphics;

namespace Lanting.Engine;

/// <summary>A driver that paints on the processor compiles a program for each kind of page, with and without looks, for the screen and for the
/// picture that is kept, with and without a choice by depth: 10 to 50 ms in the frame that needs it first, often the one in which a window opens.
/// Here each is used once, unseen, one a frame, soon after the start.</summary>
sealed class Rehearsal(GraphicsDevice device)
{
    /// How a page is read matters, how its colours are written, and whether its sides are powers of two.
    readonly Texture2D[] _pages =
    [
        new(device, 24, 24, true, SurfaceFormat.Color) { Tag = Sampling.Reduced }, new(device, 32, 32, true, SurfaceFormat.Color) { Tag = Sampling.Repeating },
        new(device, 24, 24, true, HalfColours.Format) { Tag = Sampling.Reduced }, new(device, 32, 32), new(device, 24, 24), new(device, 24, 24) { Tag = Sampling.Pixels }
    ];
    readonly Corner[] _nothing = new Corner[4];
    int _step;

    /// <param name="depth">Chooses parts of the kept picture; none: this is the screen.</param>
    public void Continue(QuadQueue queue, DepthStencilState? depth = null)
    {
        (int way, int target) = (_step / 3, _step % 3);
        if (way == _pages.Length * 2 || target == 0 != (depth == null)) return;
        queue.See(Matrix.Identity, default, target == 2 ? depth! : DepthStencilState.None);
        queue.Send(_pages[way / 2], _nothing, 0, 1, way % 2 == 1);
        _step++;
    }
}
