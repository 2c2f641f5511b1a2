using Microsoft.Xna.Framework.Graphics;

namespace Lanting.Engine;

/// How a page is read, kept as its tag: painted pages have reduced copies. Without a tag: smoothly, as it is.
enum Sampling { Reduced, Repeating, Pixels }

/// Quads on their way to the GPU. A quad joins an earlier run of its page when nothing drawn since lies under it,
/// so a town from many pages still takes few GPU calls.
sealed class QuadQueue
{
    public const int MostQuads = 8192;
    const int Reach = 24;

    readonly GraphicsDevice _device;
    readonly RasterizerState _clipped = new() { CullMode = CullMode.None, ScissorTestEnable = true };
    readonly SamplerState _reduced = Levels(TextureAddressMode.Clamp), _repeating = Levels(TextureAddressMode.Wrap);
    readonly Shader _full, _plain;
    readonly Corner[] _corners = new Corner[MostQuads * 4], _sorted = new Corner[MostQuads * 4];
    readonly short[] _runOf = new short[MostQuads];
    readonly short[] _indices = new short[MostQuads * 6];
    readonly List<QuadRun> _runs = [];
    QuadRun? _last;
    Matrix _projection;
    Microsoft.Xna.Framework.Vector4 _light;
    Vector2 _toCell, _cellOrigin;
    bool _isFlat;
    int _used, _quads, _marked;
    short _lastIndex;

    public QuadQueue(GraphicsDevice device)
    {
        _device = device;
        (_full, _plain) = (new Shader(device, false), new Shader(device, true));
        for (int quad = 0; quad < MostQuads; quad++)
            for (int corner = 0; corner < 6; corner++)
                _indices[quad * 6 + corner] = (short)(quad * 4 + (corner < 3 ? corner : (corner - 1) % 4));
    }

    /// For measurements: everything is prepared, but the device gets nothing.
    public static bool IsDry { get; set; }

    /// While set, quads are kept there instead of being drawn at once.
    public FrameMemory? Memory { get; set; }

    public int Calls { get; private set; }
    public int Quads { get; private set; }

    /// The device refused something, so this frame has holes.
    public bool HasFailed { get; set; }

    public void Begin(in Matrix projection, float sun, Color light)
    {
        _light = new(sun, light.R / 255f, light.G / 255f, light.B / 255f);
        _projection = projection;
        _isFlat = projection.M34 == 0;
        Vector2 cells = new(QuadRun.Columns, QuadRun.Lines);
        _toCell = new Vector2(projection.M11, projection.M22) * 0.5f * cells;
        _cellOrigin = (new Vector2(projection.M41, projection.M42) * 0.5f + new Vector2(0.5f)) * cells;
        if (Memory == null) See(projection, _light, DepthStencilState.None);
    }

    /// What is sent next is seen like this.
    public void See(in Matrix projection, in Microsoft.Xna.Framework.Vector4 light, DepthStencilState stencil)
    {
        _full.See(projection, light);
        _plain.See(projection, light);
        _device.RasterizerState = _clipped;
        _device.DepthStencilState = stencil;
        _device.BlendState = BlendState.AlphaBlend;
    }

    public void ClearCounts() => (Calls, Quads) = (0, 0);

    /// From, to: the page at the upper left and the lower right corner. Look: share of grey, share of silhouette.
    public void Add(Texture2D page, in Corners at, Vector2 from, Vector2 to, Color upper, Color lower, Color look)
    {
        // Colours are premultiplied: this one adds nothing, however large.
        if (upper.PackedValue == 0 && lower.PackedValue == 0) return;
        if (_quads == MostQuads) Flush();
        PaintMeter.Current?.Add(at, _projection, upper, lower);
        // An earlier run is joined quad by quad: what was free under the one before may be covered here.
        if (_last?.Page != page || _lastIndex != _used - 1) FindRun(page, at);
        _last!.Count++;
        _last.HasLooks |= look != default;
        _runOf[_quads] = _lastIndex;
        Span<Corner> quad = _corners.AsSpan(_quads++ * 4, 4);
        quad[3] = new(at.UpperLeft, upper, from, look);
        quad[2] = new(at.UpperRight, upper, new(to.X, from.Y), look);
        quad[1] = new(at.LowerRight, lower, to, look);
        quad[0] = new(at.LowerLeft, lower, new(from.X, to.Y), look);
    }

    /// Makes sure that the next few quads go together; returns the number of the first.
    public int Reserve(int count)
    {
        if (_quads > MostQuads - count) Flush();
        return _quads;
    }

    /// Gives all quads from the first on their own places on the page, corner by corner.
    public void Texture(int first, Vector2 lowerLeft, Vector2 lowerRight, Vector2 upperRight, Vector2 upperLeft)
    {
        ReadOnlySpan<Vector2> spots = [lowerLeft, lowerRight, upperRight, upperLeft];
        for (int corner = first * 4; corner < _quads * 4; corner++) _corners[corner] = _corners[corner] with { Texture = spots[corner % 4] };
    }

    public void Flush()
    {
        try
        {
            if (Memory is { } memory) memory.Keep(_corners.AsSpan(0, _quads * 4), _runOf, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_runs)[.._used], _projection, _light);
            else SendAll(_used > 1 ? Sorted() : _corners);
        }
        catch (Exception error)
        {
            HasFailed = true;
            Log.Exception(error, "graphics device");
        }
        Calls += _used;
        Quads += _quads;
        for (int run = 0; run < _used; run++) _runs[run].Page = null;
        _quads = _used = _marked = 0;
        _last = null;
    }

    void FindRun(Texture2D page, in Corners at)
    {
        // What was covered matters only once another page comes along.
        for (; _marked < _quads; _marked++)
        {
            ReadOnlySpan<Corner> quad = _corners.AsSpan(_marked * 4, 4);
            Cells(quad[0].Position, quad[1].Position, quad[2].Position, quad[3].Position, out ulong taken, out int low, out int high);
            _runs[_runOf[_marked]].Cover(taken, low, high);
        }
        Cells(at.LowerLeft, at.LowerRight, at.UpperRight, at.UpperLeft, out ulong columns, out int from, out int to);
        int run = _used - 1, last = _isFlat ? Math.Max(0, _used - Reach) : _used;
        while (run >= last && _runs[run].Page != page && !_runs[run].Covers(columns, from, to)) run--;
        if (run < last || _runs[run].Page != page)
        {
            run = _used++;
            if (run == _runs.Count) _runs.Add(new QuadRun());
            _runs[run].Restart(page);
        }
        (_last, _lastIndex) = (_runs[run], (short)run);
    }

    void Cells(in Vector3 a, in Vector3 b, in Vector3 c, in Vector3 d, out ulong columns, out int from, out int to)
    {
        float left = MathF.Min(MathF.Min(a.X, b.X), MathF.Min(c.X, d.X)), right = MathF.Max(MathF.Max(a.X, b.X), MathF.Max(c.X, d.X));
        float low = MathF.Min(MathF.Min(a.Y, b.Y), MathF.Min(c.Y, d.Y)), high = MathF.Max(MathF.Max(a.Y, b.Y), MathF.Max(c.Y, d.Y));
        columns = ~0ul << Cell(left * _toCell.X + _cellOrigin.X, QuadRun.Columns) & ~0ul >> 63 - Cell(right * _toCell.X + _cellOrigin.X, QuadRun.Columns);
        from = Cell(low * _toCell.Y + _cellOrigin.Y, QuadRun.Lines);
        to = Cell(high * _toCell.Y + _cellOrigin.Y, QuadRun.Lines);
    }

    static int Cell(float at, int count) => Math.Clamp((int)at, 0, count - 1);

    /// The quads run by run; inside a run they keep their order.
    Corner[] Sorted()
    {
        for (int run = 0, first = 0; run < _used; first += _runs[run++].Count) _runs[run].Next = first;
        for (int quad = 0; quad < _quads; quad++) _corners.AsSpan(quad * 4, 4).CopyTo(_sorted.AsSpan(_runs[_runOf[quad]].Next++ * 4));
        return _sorted;
    }

    void SendAll(Corner[] corners)
    {
        for (int run = 0, first = 0; run < _used; first += _runs[run++].Count) Send(_runs[run].Page!, corners, first, _runs[run].Count, _runs[run].HasLooks);
    }

    /// <param name="hasLooks">Some of them are grey or flat.</param>
    public void Send(Texture2D page, Corner[] corners, int first, int count, bool hasLooks = false)
    {
        if (IsDry) return;
        ObjectDisposedException.ThrowIf(page.IsDisposed, page);
        Shader shader = hasLooks ? _full : _plain;
        shader.Page.SetValue(page);
        // MonoGame binds a new texture behind its own back; forgetting the slot makes it bind ours again.
        _device.Textures[0] = null;
        _device.SamplerStates[0] = page.Tag switch
        {
            Sampling.Reduced => _reduced,
            Sampling.Repeating => _repeating,
            Sampling.Pixels => SamplerState.PointClamp,
            _ => SamplerState.LinearClamp
        };
        shader.Pass.Apply();
        _device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, corners, first * 4, count * 4, _indices, 0, count * 2);
    }

    sealed class Shader
    {
        readonly EffectParameter _view, _sun;

        public Shader(GraphicsDevice device, bool isPlain)
        {
            Effect effect = QuadShader.Create(device, isPlain);
            (_view, _sun, Page, Pass) = (effect.Parameters["View"], effect.Parameters["Sun"], effect.Parameters["Page"], effect.CurrentTechnique.Passes[0]);
        }

        public EffectParameter Page { get; }
        public EffectPass Pass { get; }

        public void See(in Matrix projection, in Microsoft.Xna.Framework.Vector4 light)
        {
            _sun.SetValue(light);
            _view.SetValue(projection);
        }
    }

    /// Painted pages are mostly shown smaller than painted. A little less blur than the rule gives keeps roofs and signs crisp.
    static SamplerState Levels(TextureAddressMode edges) => new()
    {
        Filter = TextureFilter.Linear, AddressU = edges, AddressV = edges, MaxMipLevel = PagePacker.Levels - 1, MipMapLevelOfDetailBias = -0.5f
    };
}

/// Quads of one page that go to the GPU together, and the part of the view they cover, in cells.
sealed class QuadRun
{
    public const int Columns = 64, Lines = 40;

    readonly ulong[] _lines = new ulong[Lines];

    public Texture2D? Page { get; set; }
    public int Count { get; set; }
    public int Next { get; set; }

    /// Some of the quads are grey or flat.
    public bool HasLooks { get; set; }

    public void Restart(Texture2D page)
    {
        (Page, Count, HasLooks) = (page, 0, false);
        _lines.AsSpan().Clear();
    }

    public bool Covers(ulong columns, int from, int to)
    {
        for (int line = from; line <= to; line++)
            if ((_lines[line] & columns) != 0) return true;
        return false;
    }

    public void Cover(ulong columns, int from, int to)
    {
        for (int line = from; line <= to; line++) _lines[line] |= columns;
    }
}
