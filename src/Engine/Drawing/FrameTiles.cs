using System.Numerics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Lanting.Engine;

/// <summary>The kept picture in small tiles, each known by a mark of all quads in it. Tells which tiles look different from the last frame,
/// and from which quad on: those below stand still, and their picture can be used again.</summary>
sealed class FrameTiles
{
    public const int Size = 1 << Bits;

    /// Instead of a quad's number.
    public const int None = -1;

    const int Bits = 3;

    /// Where more has changed, choosing costs more than it spares.
    const float MostParts = 0.8f;

    /// The same for a picture in which quads are painted whole.
    const float MostWhole = 0.25f;

    const ulong Mix = 0x9E37_79B9_7F4A_7C15;

    struct Tile
    {
        /// Of all quads, now and in the last frame.
        public ulong Mark, LastMark;

        /// Of the quads below the first new one.
        public ulong Steady;

        /// Of the quads whose picture is kept.
        public ulong Still;

        /// The first new quad, and the first that isn't in the kept picture.
        public int FirstNew, AfterStill;
    }

    readonly Tile[] _tiles;
    HashSet<ulong> _quads = [], _lastQuads = [];

    public FrameTiles(int width, int height)
    {
        (Columns, Lines) = ((width + Size - 1) / Size, (height + Size - 1) / Size);
        _tiles = new Tile[Columns * Lines];
        (Changing, Still, Filled) = (new int[_tiles.Length], new int[_tiles.Length], new int[_tiles.Length]);
    }

    public int Columns { get; }
    public int Lines { get; }

    /// For each tile the first quad that has to be painted, or <see cref="None"/>.
    public int[] Changing { get; }

    /// For each tile the first quad above what stands still, or <see cref="None"/> where the picture of that is there already or isn't needed.
    public int[] Still { get; }

    /// For each tile 0 if anything was drawn there, or <see cref="None"/>.
    public int[] Filled { get; }

    public bool HasUnsettled { get; private set; }

    /// The share of tiles that look different.
    public double Share { get; private set; }

    public void Clear(ulong mark)
    {
        foreach (ref Tile tile in _tiles.AsSpan()) (tile.Mark, tile.FirstNew, tile.AfterStill) = (mark, None, tile.Still == mark ? 0 : None);
        _quads.Clear();
    }

    /// <param name="quad">Which one it is, counted from the first of the frame.</param>
    /// <param name="mayStandStill">Otherwise it is painted each time something in its tile changes.</param>
    public void Add(in Rectangle area, int quad, ulong mark, bool mayStandStill)
    {
        _quads.Add(mark);
        bool isNew = !mayStandStill || !_lastQuads.Contains(mark);
        (int left, int count, int top, int bottom) = Cover(area);
        for (int line = top; line <= bottom; line++)
            foreach (ref Tile tile in _tiles.AsSpan(line * Columns + left, count))
            {
                if (isNew && tile.FirstNew == None) (tile.FirstNew, tile.Steady) = (quad, tile.Mark);
                tile.Mark = (BitOperations.RotateLeft(tile.Mark, 5) ^ mark) * Mix;
                if (tile.Mark == tile.Still) tile.AfterStill = quad + 1;
            }
    }

    /// <param name="end">How many quads there were.</param>
    /// <param name="isLost">Nothing that is kept can be used.</param>
    public void Compare(int end, bool isLost)
    {
        HasUnsettled = false;
        int changed = 0;
        foreach (ref readonly Tile tile in _tiles.AsSpan())
            if (tile.Mark != tile.LastMark) changed++;
        if (isLost || changed > _tiles.Length * MostParts) changed = _tiles.Length;
        for (int i = 0; i < _tiles.Length; i++)
        {
            ref Tile tile = ref _tiles[i];
            Changing[i] = Still[i] = None;
            if (changed == _tiles.Length) tile.Still = 0;
            else if (tile.Mark != tile.LastMark)
            {
                if (tile.AfterStill == None)
                {
                    // Where nothing is new, something has gone.
                    (tile.AfterStill, tile.Still) = tile.FirstNew == None ? (end, tile.Mark) : (tile.FirstNew, tile.Steady);
                    Still[i] = tile.AfterStill;
                    HasUnsettled = true;
                }
                Changing[i] = tile.AfterStill;
            }
            tile.LastMark = tile.Mark;
        }
        Share = changed / (double)_tiles.Length;
        (_quads, _lastQuads) = (_lastQuads, _quads);
    }

    /// For a picture without depths: a quad that touches a change is painted whole, and with it all that touches it in turn.
    /// <param name="isLost">The picture has to be painted anew.</param>
    /// <returns>False when so much changes that it isn't worth keeping.</returns>
    public bool CompareWhole(ReadOnlySpan<(Rectangle Area, int Order)> quads, bool isLost)
    {
        for (int i = 0; i < _tiles.Length; i++)
        {
            ref Tile tile = ref _tiles[i];
            Changing[i] = tile.Mark == tile.LastMark ? None : 0;
            Filled[i] = tile.Mark == 0 ? None : 0;
            tile.LastMark = tile.Mark;
        }
        for (bool spreads = true; spreads;)
        {
            spreads = false;
            foreach ((Rectangle area, int order) in quads)
                if (area is { Width: > 0, Height: > 0 } && IsChanging(area, order)) spreads |= Change(area);
        }
        Share = 1 - Changing.AsSpan().Count(None) / (double)_tiles.Length;
        if (Share > MostWhole) return false;
        if (!isLost) return true;
        Changing.AsSpan().Clear();
        Share = 1;
        return true;
    }

    /// <returns>Whether anything in it was thought to stay.</returns>
    bool Change(in Rectangle area)
    {
        (int left, int count, int top, int bottom) = Cover(area);
        bool isNew = false;
        for (int line = top; line <= bottom; line++)
        {
            Span<int> part = Changing.AsSpan(line * Columns + left, count);
            isNew |= part.Contains(None);
            part.Clear();
        }
        return isNew;
    }

    /// Whether a quad has to be painted because something at or below it changes.
    public bool IsChanging(in Rectangle area, int quad)
    {
        (int left, int count, int top, int bottom) = Cover(area);
        for (int line = top; line <= bottom; line++)
            foreach (int first in Changing.AsSpan(line * Columns + left, count))
                if ((uint)first <= quad) return true;
        return false;
    }

    /// Whether a quad has to be painted into the picture of what stands still.
    public bool IsStill(in Rectangle area, int quad)
    {
        (int left, int count, int top, int bottom) = Cover(area);
        for (int line = top; line <= bottom; line++)
            foreach (int end in Still.AsSpan(line * Columns + left, count))
                if (end > quad) return true;
        return false;
    }

    static (int Left, int Count, int Top, int Bottom) Cover(in Rectangle area)
    {
        int left = area.X >> Bits;
        return (left, (area.Right - 1 >> Bits) - left + 1, area.Y >> Bits, area.Bottom - 1 >> Bits);
    }
}
