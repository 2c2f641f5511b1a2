using Microsoft.Xna.Framework.Graphics;

namespace Lanting.Engine;

/// <summary>Pixels set by code, such as one for each cell of an island. They have sharp edges unless asked for otherwise. (0, 0) is the lower left.</summary>
public sealed class PixelTexture
{
    readonly Color[] _pixels;
    bool _changed = true;

    public PixelTexture(int width, int height)
    {
        (Width, Height) = (width, height);
        _pixels = new Color[width * height];
        Sprite = new Sprite("pixels", new Vector2(width, height), new Vector2(0.5f), default);
    }

    public bool Smooth { get; init; }
    public int Width { get; }
    public int Height { get; }

    public Color this[int x, int y]
    {
        get => _pixels[IndexOf(x, y)];
        set
        {
            ref Color pixel = ref _pixels[IndexOf(x, y)];
            if (pixel == value) return;
            pixel = value;
            _changed = true;
        }
    }

    public void Fill(Color color)
    {
        Array.Fill(_pixels, color);
        _changed = true;
    }

    internal Sprite Sprite { get; }

    internal void Upload(GraphicsDevice device)
    {
        if (!_changed && Sprite.Page is { IsDisposed: false }) return;
        _changed = false;
        Texture2D page = Sprite.Page is { IsDisposed: false } kept ? kept : new Texture2D(device, Width, Height) { Tag = Smooth ? null : Sampling.Pixels };
        Color[] premultiplied = System.Buffers.ArrayPool<Color>.Shared.Rent(_pixels.Length);
        for (int i = 0; i < _pixels.Length; i++) premultiplied[i] = Color.FromNonPremultiplied(_pixels[i].R, _pixels[i].G, _pixels[i].B, _pixels[i].A);
        page.SetData(premultiplied, 0, _pixels.Length);
        System.Buffers.ArrayPool<Color>.Shared.Return(premultiplied);
        // rows go from the bottom up
        Sprite.Settle(page, new Vector2(0, 1), new Vector2(1, 0));
    }

    int IndexOf(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height ? y * Width + x
        : throw new ArgumentOutOfRangeException(nameof(x), $"({x}, {y}) lies outside of {Width} × {Height} pixels");
}
