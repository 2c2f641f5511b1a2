using Microsoft.Xna.Framework.Graphics;

namespace Lanting.Engine;

/// <summary>What a camera sees, as a picture: give it to <see cref="Camera.Target"/> and show its sprite in an Image.</summary>
public sealed class OffscreenImage
{
    readonly int _width, _height;
    RenderTarget2D? _target;

    public OffscreenImage(int width, int height)
    {
        (_width, _height) = (width, height);
        Sprite = new Sprite("offscreen", new Vector2(width, height), new Vector2(0.5f), default);
    }

    public Sprite Sprite { get; }

    internal int Width => _width;
    internal int Height => _height;

    /// Made with the first picture, and again when the graphics device has lost it.
    internal RenderTarget2D Open(GraphicsDevice device)
    {
        if (_target is { IsDisposed: false }) return _target;
        _target = new RenderTarget2D(device, _width, _height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        _target.SetData(new Color[_width * _height]);
        Sprite.Settle(_target, Vector2.Zero, Vector2.One);
        return _target;
    }
}
