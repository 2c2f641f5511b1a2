namespace Lanting.Engine;

/// <summary>Counts what a frame paints, in screens: each quad's part in view, and whose it was. Nothing tells so well what a machine without a graphics card pays.</summary>
/// <param name="before">The frame before: then only what differs from it counts.</param>
sealed class PaintMeter(PaintMeter? before = null)
{
    readonly Dictionary<string, double> _shares = [];
    readonly HashSet<(Corners, Color, Color)> _seen = [];
    readonly List<Vector2> _shape = [], _cut = [];

    /// While set, everything drawn is counted.
    public static PaintMeter? Current { get; set; }

    public Drawable? Painting { get; set; }
    public double Screens { get; private set; }
    public IEnumerable<(string Who, double Screens)> Most => _shares.OrderByDescending(share => share.Value).Select(share => (share.Key, share.Value));

    public void Add(in Corners at, in Matrix view, Color upper, Color lower)
    {
        _seen.Add((at, upper, lower));
        if (before?._seen.Contains((at, upper, lower)) == true) return;
        _shape.Clear();
        foreach (Vector3 corner in (ReadOnlySpan<Vector3>)[at.LowerLeft, at.LowerRight, at.UpperRight, at.UpperLeft])
        {
            Microsoft.Xna.Framework.Vector4 seen = Microsoft.Xna.Framework.Vector4.Transform(new Microsoft.Xna.Framework.Vector4(corner, 1), view);
            _shape.Add(new Vector2(seen.X, seen.Y) / seen.W);
        }
        foreach (Vector2 side in (ReadOnlySpan<Vector2>)[new(1, 0), new(-1, 0), new(0, 1), new(0, -1)]) Cut(side);
        double area = 0;
        for (int i = 0; i < _shape.Count; i++)
        {
            (Vector2 from, Vector2 to) = (_shape[i], _shape[(i + 1) % _shape.Count]);
            area += from.X * to.Y - to.X * from.Y;
        }
        // The view measures two by two.
        double screens = Math.Abs(area) / 8;
        Screens += screens;
        string who = Painting == null ? "" : NameOf(Painting.Owner);
        _shares[who] = _shares.GetValueOrDefault(who) + screens;
    }

    /// Keeps what lies on the inner side of one edge of the view.
    void Cut(Vector2 side)
    {
        _cut.Clear();
        for (int i = 0; i < _shape.Count; i++)
        {
            (Vector2 from, Vector2 to) = (_shape[i], _shape[(i + 1) % _shape.Count]);
            float here = 1 - Vector2.Dot(from, side), there = 1 - Vector2.Dot(to, side);
            if (here >= 0) _cut.Add(from);
            if (here < 0 != there < 0) _cut.Add(Vector2.Lerp(from, to, here / (here - there)));
        }
        _shape.Clear();
        _shape.AddRange(_cut);
    }

    /// Numbered things count together.
    static string NameOf(SceneObject owner)
    {
        int number = owner.Name.AsSpan().IndexOfAnyInRange('0', '9');
        string name = number > 0 ? owner.Name[..number] : owner.Name;
        return owner.Parent == null ? name : $"{owner.Parent.Name}/{name}";
    }
}
