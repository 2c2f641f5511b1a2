using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using Vector4 = Microsoft.Xna.Framework.Vector4;

namespace Lanting.Engine;

/// <summary>Without a graphics card each painted pixel costs work, and most of a resting town looks as it did a moment ago. Here the
/// last picture is kept, and only tiles that differ from it are painted again. What stands still below the first change in a tile is kept
/// as a picture, too, so that somebody who walks by doesn't have the street painted at each step. Quads know their place in the frame as
/// their depth, and a depth buffer tells for each tile which of them are wanted. What changes everywhere in each frame, such as rain, is
/// painted over the kept picture, and what lies over that, such as the display with its buttons, is kept as a second one.</summary>
sealed class FrameMemory(GraphicsDevice device)
{
    /// So many steps has the depth buffer; half of them are for quads, the other half lies above them all.
    const int Depths = 1 << 17;
    const ulong Mix = 0x9E37_79B9_7F4A_7C15;

    readonly List<Stretch> _stretches = [];
    readonly List<(Texture2D Page, int End, bool HasLooks)> _runs = [];
    readonly DepthStencilState _open = new() { DepthBufferFunction = CompareFunction.Always };
    readonly DepthStencilState _chooses = new() { DepthBufferWriteEnable = false, DepthBufferFunction = CompareFunction.Less };
    readonly Rehearsal _rehearsal = new(device);
    Corner[] _corners = new Corner[4096], _chosen = new Corner[4096];
    (Rectangle Area, int Order)[] _places = new (Rectangle, int)[1024];
    FrameTiles _tiles = new(0, 0), _overTiles = new(0, 0);
    RenderTarget2D? _picture, _still, _over;
    Color _background;
    int _quads, _keptQuads, _kept, _firstOver, _firstQuadOver;
    bool _isLost, _isOverLost, _isOverCalm;
    int _seenRepaints;

    /// Counts how often a page in use got other pixels, which its quads don't tell.
    public static int Repaints { get; set; }

    /// The share of the kept picture that the last frame painted anew.
    public double Share => _tiles.Share;

    /// How many stretches belong to the kept picture.
    int Below => Math.Min(_kept, _stretches.Count);

    public void Forget() => _isLost = true;

    public void Begin()
    {
        (int width, int height) = (device.PresentationParameters.BackBufferWidth, device.PresentationParameters.BackBufferHeight);
        if (_picture is { IsDisposed: false } && _picture.Width == width && _picture.Height == height) return;
        _picture?.Dispose();
        _still?.Dispose();
        (_picture, _still) = (Surface(DepthFormat.Depth24), Surface(DepthFormat.Depth24));
        (_tiles, _overTiles, _isLost) = (new FrameTiles(width, height), new FrameTiles(width, height), true);
        _over?.Dispose();
        _over = null;
    }

    RenderTarget2D Surface(DepthFormat depth) =>
        new(device, device.PresentationParameters.BackBufferWidth, device.PresentationParameters.BackBufferHeight, false, SurfaceFormat.Color, depth, 0, RenderTargetUsage.PreserveContents) { Tag = Sampling.Pixels };

    /// Covers whatever was drawn before.
    public void Clear(Color background)
    {
        _stretches.Clear();
        _runs.Clear();
        (_quads, _keptQuads, _kept, _firstOver) = (0, 0, int.MaxValue, int.MaxValue);
        _background = background;
        _tiles.Clear(background.PackedValue);
    }

    /// What has come so far is the picture to keep.
    public void KeepBelow() => (_kept, _firstOver) = (Math.Min(_kept, _stretches.Count), int.MaxValue);

    /// What comes from here on is kept as a picture of its own.
    public void KeepAbove()
    {
        (_firstOver, _firstQuadOver) = (_stretches.Count, _quads);
        _overTiles.Clear(0);
    }

    /// <param name="corners">Four for each quad, in the order in which they were drawn.</param>
    /// <param name="runOf">The run that each quad goes with.</param>
    public void Keep(ReadOnlySpan<Corner> corners, ReadOnlySpan<short> runOf, ReadOnlySpan<QuadRun> runs, in Matrix view, in Vector4 sun)
    {
        Stretch stretch = new(view, sun, device.Viewport, device.ScissorRectangle, 0);
        ulong mark = Mark(MemoryMarshal.AsBytes(new ReadOnlySpan<Stretch>(in stretch)), 0);
        FrameTiles? tiles = _kept == int.MaxValue ? _tiles : _firstOver < int.MaxValue ? _overTiles : null;
        bool isFlat = stretch.IsFlat;
        int count = corners.Length / 4, next = _quads;
        Grow(ref _corners, (_quads + count) * 4);
        Grow(ref _places, _quads + count);
        foreach (QuadRun run in runs)
        {
            run.Next = next;
            _runs.Add((run.Page!, next += run.Count, run.HasLooks));
        }
        for (int quad = 0; quad < count; quad++)
        {
            ReadOnlySpan<Corner> four = corners.Slice(quad * 4, 4);
            QuadRun run = runs[runOf[quad]];
            int order = _quads + quad;
            Rectangle area = stretch.Cover(four);
            Span<Corner> own = _corners.AsSpan(run.Next * 4, 4);
            four.CopyTo(own);
            if (isFlat)
                foreach (ref Corner corner in own) corner = corner with { Position = new Vector3(corner.Position.X, corner.Position.Y, order + 0.5f) };
            _places[run.Next++] = (area, order);
            if (tiles != null && area is { Width: > 0, Height: > 0 }) tiles.Add(area, order, Mark(MemoryMarshal.AsBytes(four), mark + (ulong)RuntimeHelpers.GetHashCode(run.Page)), isFlat);
        }
        _quads += count;
        if (_kept == int.MaxValue) _keptQuads = _quads;
        _stretches.Add(stretch.ByOrder() with { End = _runs.Count });
    }

    /// Brings the pictures up to date and onto the screen.
    public void Show(QuadQueue queue)
    {
        bool isLost = _isLost || _seenRepaints != Repaints, isOverKept = false;
        (_isLost, _seenRepaints) = (false, Repaints);
        _tiles.Compare(_keptQuads, isLost || _keptQuads > Depths / 2);
        try
        {
            if (Share == 1) PaintWhole(queue);
            else if (Share > 0) PaintParts(queue);
            isOverKept = KeepOver(queue, isLost);
        }
        catch (Exception error)
        {
            queue.HasFailed = true;
            Log.Exception(error, "graphics device");
        }
        device.SetRenderTarget(null);
        SeePixels(queue, DepthStencilState.None, BlendState.Opaque);
        Write(0, _picture!.Bounds, Color.White, 0);
        queue.Send(_picture, _chosen, 0, 1);
        if (isOverKept)
        {
            PaintAll(queue, Below, _firstOver);
            SeePixels(queue, DepthStencilState.None, BlendState.AlphaBlend);
            Fill(queue, _overTiles.Filled, _over!, Color.White);
        }
        else PaintAll(queue, Below, _stretches.Count);
        _rehearsal.Continue(queue);
    }

    void PaintWhole(QuadQueue queue)
    {
        device.SetRenderTarget(_picture);
        device.Clear(_background);
        PaintAll(queue, 0, Below);
    }

    void PaintParts(QuadQueue queue)
    {
        if (_tiles.HasUnsettled) PaintParts(queue, _still!, isStill: true);
        PaintParts(queue, _picture!, isStill: false);
        _rehearsal.Continue(queue, _chooses);
    }

    /// Either what stands still, or the picture itself from there on.
    void PaintParts(QuadQueue queue, RenderTarget2D target, bool isStill)
    {
        device.SetRenderTarget(target);
        // Another depth than 0 is not cleared to on every machine.
        device.Clear(ClearOptions.DepthBuffer, Color.Black, 0, 0);
        // Tiles are emptied, or filled with what stands still there; their depth tells which quads come next.
        SeePixels(queue, _open, BlendState.Opaque);
        if (isStill) Fill(queue, _tiles.Still, Sprite.White.Page!, _background, 0, 1);
        else Fill(queue, _tiles.Changing, _still!, Color.White, 1, -1);
        int run = 0, quad = 0;
        foreach (ref readonly Stretch stretch in CollectionsMarshal.AsSpan(_stretches)[..Below])
        {
            See(queue, isStill ? stretch : stretch.LastFirst(), _chooses);
            for (; run < stretch.End; quad = _runs[run++].End) SendChosen(queue, _runs[run], quad, _tiles, isStill);
        }
    }

    /// Brings the picture of what lies over the rain up to date.
    /// <returns>False where there is none, or so much of it moves that it costs less to be painted onto the screen.</returns>
    bool KeepOver(QuadQueue queue, bool isLost)
    {
        if (_firstOver == int.MaxValue)
        {
            _over?.Dispose();
            _over = null;
            return false;
        }
        _isOverLost |= isLost || _over == null;
        // One still frame between two ticks of something large isn't worth a new picture.
        bool wasCalm = _isOverCalm;
        _isOverCalm = _overTiles.CompareWhole(_places.AsSpan(_firstQuadOver.._quads), _isOverLost);
        if (!_isOverCalm || _isOverLost && !wasCalm)
        {
            _isOverLost = true;
            return false;
        }
        if (_overTiles.Share == 0) return true;
        _isOverLost = true;
        device.SetRenderTarget(_over ??= Surface(DepthFormat.None));
        SeePixels(queue, DepthStencilState.None, BlendState.Opaque);
        Fill(queue, _overTiles.Changing, Sprite.White.Page!, Color.Transparent);
        int run = RunsBefore(_firstOver), quad = _firstQuadOver;
        for (int stretch = _firstOver; stretch < _stretches.Count; stretch++)
        {
            See(queue, _stretches[stretch], DepthStencilState.None);
            for (; run < _stretches[stretch].End; quad = _runs[run++].End) SendChosen(queue, _runs[run], quad, _overTiles, isStill: false);
        }
        _isOverLost = false;
        return true;
    }

    int RunsBefore(int stretch) => stretch > 0 ? (int)_stretches[stretch - 1].End : 0;

    void PaintAll(QuadQueue queue, int from, int to)
    {
        int run = RunsBefore(from), quad = run > 0 ? _runs[run - 1].End : 0;
        foreach (ref readonly Stretch stretch in CollectionsMarshal.AsSpan(_stretches)[from..to])
        {
            See(queue, stretch, DepthStencilState.None);
            for (; run < stretch.End; quad = _runs[run++].End) queue.Send(_runs[run].Page, _corners, quad, _runs[run].End - quad, _runs[run].HasLooks);
        }
    }

    void See(QuadQueue queue, in Stretch stretch, DepthStencilState depth)
    {
        device.Viewport = stretch.Viewport;
        device.ScissorRectangle = stretch.Clip;
        queue.See(stretch.View, stretch.Sun, depth);
    }

    /// Positions are those of the view, from -1 to 1.
    void SeePixels(QuadQueue queue, DepthStencilState depth, BlendState blend)
    {
        Rectangle all = _picture!.Bounds;
        device.Viewport = new Viewport(all);
        device.ScissorRectangle = all;
        queue.See(Matrix.Identity, default, depth);
        device.BlendState = blend;
    }

    /// <param name="quads">For each tile a quad, whose depth is written there, or <see cref="FrameTiles.None"/>.</param>
    void Fill(QuadQueue queue, int[] quads, Texture2D page, Color color, float depthOfFirst = 0, float perDepth = 0)
    {
        int count = 0;
        for (int line = 0; line < _tiles.Lines; line++)
            for (int column = 0, end; column < _tiles.Columns; column = end)
            {
                ReadOnlySpan<int> rest = quads.AsSpan(line * _tiles.Columns + column, _tiles.Columns - column);
                int first = rest[0], alike = rest.IndexOfAnyExcept(first);
                end = alike < 0 ? _tiles.Columns : column + alike;
                if (first == FrameTiles.None) continue;
                Write(count++, new Rectangle(column * FrameTiles.Size, line * FrameTiles.Size, (end - column) * FrameTiles.Size, FrameTiles.Size), color, depthOfFirst + perDepth * DepthOf(first));
                if (count < QuadQueue.MostQuads) continue;
                queue.Send(page, _chosen, 0, count);
                count = 0;
            }
        if (count > 0) queue.Send(page, _chosen, 0, count);
    }

    /// A quad over some pixels of the picture, which shows the same pixels of its page.
    void Write(int quad, in Rectangle area, Color color, float depth)
    {
        Grow(ref _chosen, (quad + 1) * 4);
        float left = area.X / (float)_picture!.Width, right = area.Right / (float)_picture.Width, top = area.Y / (float)_picture.Height, bottom = area.Bottom / (float)_picture.Height;
        Span<Corner> four = _chosen.AsSpan(quad * 4, 4);
        four[0] = At(left, bottom);
        four[1] = At(right, bottom);
        four[2] = At(right, top);
        four[3] = At(left, top);

        Corner At(float x, float y) => new(new(x * 2 - 1, 1 - y * 2, depth), color, new(x, y), default);
    }

    void SendChosen(QuadQueue queue, (Texture2D Page, int End, bool HasLooks) run, int from, FrameTiles tiles, bool isStill)
    {
        int count = 0;
        for (int quad = from; quad < run.End; quad++)
        {
            (Rectangle area, int order) = _places[quad];
            if (area.Width <= 0 || area.Height <= 0 || !(isStill ? tiles.IsStill(area, order) : tiles.IsChanging(area, order))) continue;
            Grow(ref _chosen, (count + 1) * 4);
            _corners.AsSpan(quad * 4, 4).CopyTo(_chosen.AsSpan(count++ * 4));
        }
        if (count > 0) queue.Send(run.Page, _chosen, 0, count, run.HasLooks);
    }

    static float DepthOf(int quad) => quad / (float)Depths;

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
        public bool IsFlat => View.M34 == 0;

        /// Depth tells the place of quads in the frame. Those seen in perspective need their own, and never count as standing still.
        public Stretch ByOrder() => IsFlat
            ? this with { View = View with { M13 = 0, M23 = 0, M33 = DepthOf(1), M43 = 0 } }
            : this with { Viewport = Viewport with { MinDepth = 0.5f, MaxDepth = 0.5f } };

        /// The other way round, so that the same test chooses those above a quad.
        public Stretch LastFirst() => IsFlat ? this with { View = View with { M33 = -View.M33, M43 = 1 } } : this;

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
