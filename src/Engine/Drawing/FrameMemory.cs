using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using Vector4 = Microsoft.Xna.Framework.Vector4;

namespace Lanting.Engine;

/// <summary>Without a graphics card each painted pixel costs work, and most of a resting town looks as it did a moment ago. Here the
/// last picture is kept, and only what differs from it is painted again: small tiles, each known by a mark of all quads in it. A stencil
/// keeps the others as they are. What changes everywhere in each frame, such as rain, is painted over the kept picture.</summary>
sealed class FrameMemory(GraphicsDevice device)
{
    const int TileBits = 3, Tile = 1 << TileBits;

    /// Where more has changed, looking at the stencil costs more than it spares.
    const float MostParts = 0.8f;
    const ulong Mix = 0x9E37_79B9_7F4A_7C15;

    readonly List<Stretch> _stretches = [];
    readonly List<(Texture2D Page, int End, bool HasLooks)> _runs = [];
    readonly DepthStencilState _open = new() { DepthBufferEnable = false, StencilEnable = true, StencilPass = StencilOperation.Replace, ReferenceStencil = 1 };
    readonly DepthStencilState _stay = new() { DepthBufferEnable = false, StencilEnable = true, StencilFunction = CompareFunction.Equal, ReferenceStencil = 1 };
    readonly Rehearsal _rehearsal = new(device);
    Corner[] _corners = new Corner[4096], _chosen = new Corner[4096];
    Rectangle[] _areas = new Rectangle[1024];
    ulong[] _marks = [], _lastMarks = [];
    bool[] _stale = [];
    RenderTarget2D? _picture;
    Color _background;
    int _quads, _columns, _lines, _kept;
    bool _isLost;
    int _seenRepaints;

    /// Counts how often a page in use got other pixels, which its quads don't tell.
    public static int Repaints { get; set; }

    /// The share of the kept picture that the last frame painted anew.
    public double Share { get; private set; }

    ReadOnlySpan<Stretch> Below => CollectionsMarshal.AsSpan(_stretches)[..Math.Min(_kept, _stretches.Count)];

    public void Forget() => _isLost = true;

    public void Begin()
    {
        (int width, int height) = (device.PresentationParameters.BackBufferWidth, device.PresentationParameters.BackBufferHeight);
        if (_picture is not { IsDisposed: false } || _picture.Width != width || _picture.Height != height)
        {
            _picture?.Dispose();
            _picture = new RenderTarget2D(device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8, 0, RenderTargetUsage.PreserveContents) { Tag = Sampling.Pixels };
            (_columns, _lines) = ((width + Tile - 1) / Tile, (height + Tile - 1) / Tile);
            (_marks, _lastMarks, _stale, _isLost) = (new ulong[_columns * _lines], new ulong[_columns * _lines], new bool[_columns * _lines], true);
        }
    }

    /// Covers whatever was drawn before.
    public void Clear(Color background)
    {
        _stretches.Clear();
        _runs.Clear();
        (_quads, _kept) = (0, int.MaxValue);
        _background = background;
        _marks.AsSpan().Fill(background.PackedValue);
    }

    /// What has come so far is the picture to keep.
    public void KeepBelow() => _kept = Math.Min(_kept, _stretches.Count);

    /// <param name="corners">Four for each quad, in the order in which they were drawn.</param>
    /// <param name="runOf">The run that each quad goes with.</param>
    public void Keep(ReadOnlySpan<Corner> corners, ReadOnlySpan<short> runOf, ReadOnlySpan<QuadRun> runs, in Matrix view, in Vector4 sun)
    {
        Stretch stretch = new(view, sun, device.Viewport, device.ScissorRectangle, 0);
        ulong mark = Mark(MemoryMarshal.AsBytes(new ReadOnlySpan<Stretch>(in stretch)), 0);
        int count = corners.Length / 4, next = _quads;
        Grow(ref _corners, (_quads + count) * 4);
        Grow(ref _areas, _quads + count);
        foreach (QuadRun run in runs)
        {
            run.Next = next;
            _runs.Add((run.Page!, next += run.Count, run.HasLooks));
        }
        for (int quad = 0; quad < count; quad++)
        {
            ReadOnlySpan<Corner> four = corners.Slice(quad * 4, 4);
            QuadRun run = runs[runOf[quad]];
            Rectangle area = stretch.Cover(four);
            four.CopyTo(_corners.AsSpan(run.Next * 4));
            _areas[run.Next++] = area;
            if (_kept == int.MaxValue && area is { Width: > 0, Height: > 0 }) MarkTiles(area, Mark(MemoryMarshal.AsBytes(four), mark + (ulong)RuntimeHelpers.GetHashCode(run.Page)));
        }
        _quads += count;
        _stretches.Add(stretch with { End = _runs.Count });
    }

    /// Brings the picture up to date and onto the screen.
    public void Show(QuadQueue queue)
    {
        FindStale();
        if (Share > 0)
        {
            device.SetRenderTarget(_picture);
            try
            {
                Paint(queue, Share >= 1);
            }
            catch (Exception error)
            {
                queue.HasFailed = true;
                Log.Exception(error, "graphics device");
            }
            device.SetRenderTarget(null);
        }
        Rectangle all = _picture!.Bounds;
        device.Viewport = new Viewport(all);
        device.ScissorRectangle = all;
        queue.See(Matrix.Identity, default, DepthStencilState.None);
        device.BlendState = BlendState.Opaque;
        Write(0, all, Color.White);
        queue.Send(_picture, _chosen, 0, 1);
        PaintAbove(queue);
        (_marks, _lastMarks) = (_lastMarks, _marks);
    }

    void Paint(QuadQueue queue, bool isWhole)
    {
        if (isWhole) device.Clear(_background);
        else
        {
            device.Clear(ClearOptions.Stencil, Color.Black, 1, 0);
            Open(queue);
        }
        int run = 0, quad = 0;
        foreach (ref readonly Stretch stretch in Below)
        {
            See(queue, stretch, isWhole ? DepthStencilState.None : _stay);
            for (; run < stretch.End; quad = _runs[run++].End) Send(queue, _runs[run], quad);
        }
        _rehearsal.Continue(queue, _stay);
    }

    void PaintAbove(QuadQueue queue)
    {
        int run = Below.Length > 0 ? (int)Below[^1].End : 0, quad = run > 0 ? _runs[run - 1].End : 0;
        foreach (ref readonly Stretch stretch in CollectionsMarshal.AsSpan(_stretches)[Below.Length..])
        {
            See(queue, stretch, DepthStencilState.None);
            for (; run < stretch.End; quad = _runs[run++].End) queue.Send(_runs[run].Page, _corners, quad, _runs[run].End - quad, _runs[run].HasLooks);
        }
        _rehearsal.Continue(queue);
    }

    void See(QuadQueue queue, in Stretch stretch, DepthStencilState stencil)
    {
        device.Viewport = stretch.Viewport;
        device.ScissorRectangle = stretch.Clip;
        queue.See(stretch.View, stretch.Sun, stencil);
    }

    void FindStale()
    {
        bool isLost = _isLost || _seenRepaints != Repaints;
        (_isLost, _seenRepaints) = (false, Repaints);
        int stale = 0;
        for (int tile = 0; tile < _marks.Length; tile++)
            if (_stale[tile] = isLost || _marks[tile] != _lastMarks[tile]) stale++;
        if (stale > _marks.Length * MostParts)
        {
            _stale.AsSpan().Fill(true);
            stale = _marks.Length;
        }
        Share = stale / (double)_marks.Length;
    }

    /// Empties the stale tiles and lets the stencil pass there.
    void Open(QuadQueue queue)
    {
        device.ScissorRectangle = _picture!.Bounds;
        queue.See(Matrix.Identity, default, _open);
        int count = 0;
        for (int line = 0; line < _lines; line++)
            for (int column = 0; column < _columns; column++)
            {
                int from = column;
                while (column < _columns && _stale[line * _columns + column]) column++;
                if (column == from) continue;
                Write(count++, new Rectangle(from * Tile, line * Tile, (column - from) * Tile, Tile), _background);
                if (count < QuadQueue.MostQuads) continue;
                queue.Send(Sprite.White.Page!, _chosen, 0, count);
                count = 0;
            }
        if (count > 0) queue.Send(Sprite.White.Page!, _chosen, 0, count);
    }

    /// A quad over some pixels of the picture.
    void Write(int quad, in Rectangle area, Color color)
    {
        Grow(ref _chosen, (quad + 1) * 4);
        Vector2 size = new Vector2(_picture!.Width, _picture.Height) / 2;
        float left = area.X / size.X - 1, right = area.Right / size.X - 1, top = 1 - area.Y / size.Y, bottom = 1 - area.Bottom / size.Y;
        Span<Corner> four = _chosen.AsSpan(quad * 4, 4);
        four[0] = new(new(left, bottom, 0.5f), color, new(0, 1), default);
        four[1] = new(new(right, bottom, 0.5f), color, new(1, 1), default);
        four[2] = new(new(right, top, 0.5f), color, new(1, 0), default);
        four[3] = new(new(left, top, 0.5f), color, new(0, 0), default);
    }

    void Send(QuadQueue queue, (Texture2D Page, int End, bool HasLooks) run, int from)
    {
        int count = 0;
        for (int quad = from; quad < run.End; quad++)
        {
            if (!IsStale(_areas[quad])) continue;
            Grow(ref _chosen, (count + 1) * 4);
            _corners.AsSpan(quad * 4, 4).CopyTo(_chosen.AsSpan(count++ * 4));
        }
        if (count > 0) queue.Send(run.Page, _chosen, 0, count, run.HasLooks);
    }

    bool IsStale(in Rectangle area)
    {
        if (area.Width <= 0 || area.Height <= 0) return false;
        int left = area.X >> TileBits, right = area.Right - 1 >> TileBits, bottom = area.Bottom - 1 >> TileBits;
        for (int line = area.Y >> TileBits; line <= bottom; line++)
            if (_stale.AsSpan(line * _columns + left, right - left + 1).Contains(true)) return true;
        return false;
    }

    void MarkTiles(in Rectangle area, ulong mark)
    {
        int right = area.Right - 1 >> TileBits, bottom = area.Bottom - 1 >> TileBits;
        for (int line = area.Y >> TileBits; line <= bottom; line++)
            foreach (ref ulong tile in _marks.AsSpan(line * _columns + (area.X >> TileBits), right - (area.X >> TileBits) + 1))
                tile = (BitOperations.RotateLeft(tile, 5) ^ mark) * Mix;
    }

    static ulong Mark(ReadOnlySpan<byte> bytes, ulong seed)
    {
        ulong mark = seed;
        foreach (ulong part in MemoryMarshal.Cast<byte, ulong>(bytes)) mark = (BitOperations.RotateLeft(mark, 23) ^ part) * Mix;
        return mark ^ mark >> 32;
    }

    static void Grow<T>(ref T[] items, int count)
    {
        if (count > items.Length) Array.Resize(ref items, Math.Max(count, items.Length * 2));
    }

    /// Quads that were drawn with one view, up to the run before End.
    readonly record struct Stretch(Matrix View, Vector4 Sun, Viewport Viewport, Rectangle Clip, long End)
    {
        /// The pixels that a quad may touch.
        public Rectangle Cover(ReadOnlySpan<Corner> quad)
        {
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (ref readonly Corner corner in quad)
            {
                Vector3 at = corner.Position;
                float depth = at.X * View.M14 + at.Y * View.M24 + at.Z * View.M34 + View.M44;
                if (depth <= 0) return Clip;
                Vector2 seen = new Vector2(at.X * View.M11 + at.Y * View.M21 + at.Z * View.M31 + View.M41, at.X * View.M12 + at.Y * View.M22 + at.Z * View.M32 + View.M42) / depth;
                (low, high) = (Vector2.Min(low, seen), Vector2.Max(high, seen));
            }
            int left = Pixel(low.X, Viewport.Width), right = Pixel(high.X, Viewport.Width) + 1, top = Pixel(-high.Y, Viewport.Height), bottom = Pixel(-low.Y, Viewport.Height) + 1;
            return Rectangle.Intersect(new Rectangle(Viewport.X + left, Viewport.Y + top, right - left, bottom - top), Clip);
        }

        static int Pixel(float seen, int size) => (int)((Math.Clamp(seen, -1.1f, 1.1f) + 1) / 2 * size);
    }
}
