using Microsoft.Xna.Framework.Graphics;

namespace Lanting.Engine;

/// <summary>Pixels set by code, such as one for each cell of an island. They have sharp edges unless asked for otherwise. (0, 0) is the lower left.</summary>
public sealed class PixelTexture
{
    const int BlockSide = 4;

    readonly Color[] _pixels;
    readonly List<RectF> _filled = [];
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

    /// Where there is anything to see, as fractions from the lower left. The rest would be painted for nothing.
    internal ReadOnlySpan<RectF> Filled => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_filled);

    internal void Upload(GraphicsDevice device)
    {
        if (!_changed && Sprite.Page is { IsDisposed: false }) return;
        _changed = false;
        FindFilled();
        Texture2D page = Sprite.Page is { IsDisposed: false } kept ? kept : new Texture2D(device, Width, Height) { Tag = Smooth ? null : Sampling.Pixels };
        Color[] premultiplied = System.Buffers.ArrayPool<Color>.Shared.Rent(_pixels.Length);
        for (int i = 0; i < _pixels.Length; i++) premultiplied[i] = Color.FromNonPremultiplied(_pixels[i].R, _pixels[i].G, _pixels[i].B, _pixels[i].A);
        page.SetData(premultiplied, 0, _pixels.Length);
        FrameMemory.Repaints++;
        System.Buffers.ArrayPool<Color>.Shared.Return(premultiplied);
        // rows go from the bottom up
        Sprite.Settle(page, new Vector2(0, 1), new Vector2(1, 0));
    }

    /// Rows of blocks, each as long as it goes on.
    void FindFilled()
    {
        _filled.Clear();
        for (int y = 0; y < Height; y += BlockSide)
            for (int x = 0; x < Width; x += BlockSide)
            {
                int from = x;
                while (x < Width && HasColor(x, y)) x += BlockSide;
                if (x == from) continue;
                int right = Math.Min(x, Width), top = Math.Min(y + BlockSide, Height);
                _filled.Add(new RectF(from / (float)Width, y / (float)Height, (right - from) / (float)Width, (top - y) / (float)Height));
            }
    }

    /// A smooth pixel reaches half way into the next.
    bool HasColor(int left, int low)
    {
        int beyond = Smooth ? 1 : 0;
        for (int y = Math.Max(0, low - beyond); y < Math.Min(Height, low + BlockSide + beyond); y++)
            for (int x = Math.Max(0, left - beyond); x < Math.Min(Width, left + BlockSide + beyond); x++)
                if (_pixels[y * Width + x].A > 0) return true;
        return false;
    }

    int IndexOf(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height ? y * Width + x
        : throw new ArgumentOutOfRangeException(nameof(x), $"({x}, {y}) lies outside of {Width} × {Height} pixels");
}
