namespace Lanting.Engine;

/// What a camera shows, in the order in which it is drawn: layer, order, depth with the farthest first, then as found in the tree.
sealed class DrawOrder
{
    const int IndexBits = 20, DepthBits = 20, OrderBits = 16, DigitBits = 8;

    ulong[] _keys = new ulong[4096], _spare = new ulong[4096];

    public int Count { get; private set; }

    /// The number of the renderer that comes there.
    public int this[int place] => (int)(_keys[place] & (1 << IndexBits) - 1);

    /// Hits are sorted by it too.
    public static ulong KeyOf(Renderer renderer)
    {
        ulong order = (ulong)(Math.Clamp(renderer.SortingOrder, short.MinValue, short.MaxValue) - short.MinValue);
        float depth = renderer.Transform.Position.Z;
        ulong nearness = depth == 0 ? 1 << DepthBits - 1 : (ulong)Math.Clamp((1 << DepthBits - 1) - depth * 64, 0, (1 << DepthBits) - 1);
        return ((ulong)renderer.SortingLayer << OrderBits | order) << DepthBits | nearness;
    }

    public void Clear() => Count = 0;

    /// <param name="number">Its place in the tree.</param>
    public void Add(Renderer renderer, int number)
    {
        if (Count == _keys.Length)
        {
            Array.Resize(ref _keys, _keys.Length * 2);
            Array.Resize(ref _spare, _keys.Length);
        }
        _keys[Count++] = KeyOf(renderer) << IndexBits | (uint)number;
    }

    /// Digit by digit from the lowest, which keeps what is equal in tree order. Digits that are the same everywhere are skipped,
    /// and in most views those are all but two.
    public void Sort()
    {
        ulong any = 0, all = ulong.MaxValue;
        foreach (ulong key in _keys.AsSpan(0, Count)) (any, all) = (any | key, all & key);
        for (int shift = IndexBits & ~(DigitBits - 1); shift < 64; shift += DigitBits)
            if (((any ^ all) >> shift & 0xFF) != 0) SortBy(shift);
    }

    /// The first place that belongs to a layer or one above it.
    public int FirstOf(SortingLayer layer)
    {
        int place = _keys.AsSpan(0, Count).BinarySearch((ulong)layer << OrderBits + DepthBits + IndexBits);
        return place < 0 ? ~place : place;
    }

    void SortBy(int shift)
    {
        Span<int> places = stackalloc int[1 << DigitBits];
        places.Clear();
        ReadOnlySpan<ulong> keys = _keys.AsSpan(0, Count);
        foreach (ulong key in keys) places[(byte)(key >> shift)]++;
        for (int digit = 0, next = 0; digit < places.Length; digit++) (places[digit], next) = (next, next + places[digit]);
        foreach (ulong key in keys) _spare[places[(byte)(key >> shift)]++] = key;
        (_keys, _spare) = (_spare, _keys);
    }
}
