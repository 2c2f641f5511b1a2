using Microsoft.Xna.Framework.Graphics;

namespace Lanting.Engine;

/// <summary>A driver that paints on the processor compiles a program for each kind of page, with and without looks and stencil: 10 to 50 ms
/// in the frame that needs it first, often the one in which a window opens. Here each is used once, unseen, one a frame, soon after the start.</summary>
sealed class Rehearsal(GraphicsDevice device)
{
    /// How a page is read matters, and whether its sides are powers of two.
    readonly Texture2D[] _pages =
    [
        new(device, 24, 24, true, SurfaceFormat.Color) { Tag = Sampling.Reduced }, new(device, 32, 32, true, SurfaceFormat.Color) { Tag = Sampling.Repeating },
        new(device, 32, 32), new(device, 24, 24), new(device, 24, 24) { Tag = Sampling.Pixels }
    ];
    readonly Corner[] _nothing = new Corner[4];
    int _step;

    public bool IsOver => _step == _pages.Length * 4;

    /// <param name="stencil">Of the parts of the screen that stay.</param>
    public void Continue(QuadQueue queue, DepthStencilState stencil)
    {
        queue.See(Matrix.Identity, default, _step % 2 == 0 ? DepthStencilState.None : stencil);
        queue.Send(_pages[_step / 4], _nothing, 0, 1, _step / 2 % 2 == 1);
        _step++;
    }
}
