namespace Lanting.Engine;

/// <summary>A ribbon behind a moving object that narrows and fades towards its end.</summary>
public sealed class Trail : Renderer
{
    const int Most = 64;

    readonly (Vector2 At, double Time)[] _points = new (Vector2, double)[Most];
    int _first, _count;

    public Trail() => SortingLayer = SortingLayer.Effects;

    public float Seconds { get; set; } = 0.5f;
    public float Width { get; set; } = 8;

    public void Clear() => _count = 0;

    public override RectF Bounds
    {
        get
        {
            if (_count == 0) return new RectF(Transform.Position.X, Transform.Position.Y, 0, 0);
            Vector2 min = Point(0).At, max = min;
            for (int i = 1; i < _count; i++)
            {
                min = Vector2.Min(min, Point(i).At);
                max = Vector2.Max(max, Point(i).At);
            }
            return RectF.Around(min - new Vector2(Width / 2), max + new Vector2(Width / 2));
        }
    }

    public override void Draw(Batch batch)
    {
        float depth = Transform.Position.Z;
        Vector2 side = default;
        for (int i = 1; i < _count; i++)
        {
            Vector2 from = Point(i - 1).At, to = Point(i).At, along = to - from;
            if (along == Vector2.Zero) continue;
            Vector2 next = Vector2.Normalize(new Vector2(-along.Y, along.X)) * (Width / 2);
            if (side == Vector2.Zero) side = next;
            float old = Strength(i - 1), young = Strength(i);
            Vector2 tail = side * old, head = next * young;
            batch.Blend(new Corners(new(from - tail, depth), new(from + tail, depth), new(to + head, depth), new(to - head, depth)), Faded(young), Faded(old), Material);
            side = next;
        }
    }

    protected override void OnEnable() => Clear();

    protected override void OnLateUpdate()
    {
        while (_count > 0 && Time.Now - Point(0).Time > Seconds)
        {
            _first = (_first + 1) % Most;
            _count--;
        }
        Vector3 at = Transform.Position;
        Vector2 here = new(at.X, at.Y);
        if (_count > 0 && Point(_count - 1).At == here) return;
        if (_count == Most)
        {
            _first = (_first + 1) % Most;
            _count--;
        }
        _points[(_first + _count++) % Most] = (here, Time.Now);
    }

    ref (Vector2 At, double Time) Point(int index) => ref _points[(_first + index) % Most];

    float Strength(int index) => Math.Clamp(1 - (float)(Time.Now - Point(index).Time) / Seconds, 0, 1);

    Color Faded(float strength) => Color with { A = (byte)(Color.A * strength) };
}
