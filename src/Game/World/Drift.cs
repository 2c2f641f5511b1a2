namespace Lanting;

/// <summary>What a <see cref="Drift"/> is made of. Lengths are units of a view of 720 units' height.</summary>
public sealed record DriftLook(params string[] Pictures)
{
    public int Count { get; init; } = 16;
    public Vector2 Speed { get; init; }
    public (float From, float To) Size { get; init; } = (1, 1);

    /// <summary>How far it swings to the sides, about once in four seconds.</summary>
    public float Sway { get; init; }

    /// <summary>Degrees a second, at most.</summary>
    public float Spin { get; init; }

    /// <summary>Degrees by which the pictures are turned, where they don't spin.</summary>
    public float Turn { get; init; }
    public Color Color { get; init; } = Color.White;

    /// <summary>They end in a point, like drops.</summary>
    public bool IsPointed { get; init; }

    /// <summary>So much that nothing in the view stays as it is.</summary>
    public bool IsEverywhere => Count >= 100;
}

/// <summary>
/// Rain, snow, petals: small pictures that cross the view without end. They always fill it, however the camera jumps or zooms, and
/// stay behind a little when it pans, the nearer ones less.
/// </summary>
public sealed class Drift(DriftLook look) : Renderer
{
    const float Margin = 40, SwaysPerSecond = 0.25f;

    struct Mote
    {
        public Vector2 At;
        public float Nearness, Size, Phase, Spin;
    }

    readonly Sprite[] _sprites = [.. look.Pictures.Select(Pictures.Get)];
    readonly Mote[] _motes = new Mote[look.Count];
    RectF _lastView;
    float _time;

    /// <summary>The share that is in the air, 0 … 1.</summary>
    public float Strength { get; set; } = 1;

    public override RectF Bounds
    {
        get
        {
            RectF area = Area;
            Vector3 lower = Transform.ToWorld(new Vector3(area.Min, 0)), upper = Transform.ToWorld(new Vector3(area.Max, 0));
            return RectF.Around(new Vector2(lower.X, lower.Y), new Vector2(upper.X, upper.Y));
        }
    }

    /// <summary>The rectangle it lies in, or the view in the sky of an island.</summary>
    RectF Area
    {
        get
        {
            if (Transform is RectTransform rect) return rect.Area;
            float width = IslandSky.Height * Screen.Width / Screen.Height;
            return new RectF(-width / 2, -IslandSky.Height / 2, width, IslandSky.Height);
        }
    }

    public override void Draw(Batch batch)
    {
        RectF area = Area;
        Vector3 origin = Transform.ToWorld(new Vector3(area.Min, 0));
        Vector3 right = Transform.ToWorld(new Vector3(area.X + 1, area.Y, 0)) - origin, up = Transform.ToWorld(new Vector3(area.X, area.Y + 1, 0)) - origin;
        int shown = (int)MathF.Ceiling(_motes.Length * Math.Clamp(Strength, 0, 1));
        if (look.IsEverywhere && shown > 0) batch.KeepBelow();
        for (int i = 0; i < shown; i++)
        {
            ref Mote mote = ref _motes[i];
            Sprite sprite = _sprites[i % _sprites.Length];
            (float sin, float cos) = MathF.SinCos(mote.Spin == 0 ? MathHelper.ToRadians(look.Turn) : mote.Phase + mote.Spin * _time);
            Vector2 half = sprite.Size * mote.Size / 2;
            Vector3 across = (right * cos + up * sin) * half.X, upwards = (up * cos - right * sin) * half.Y;
            float sway = look.Sway * MathF.Sin(mote.Phase + _time * SwaysPerSecond * MathF.Tau);
            Vector3 at = origin + right * (mote.At.X - Margin + sway) + up * (mote.At.Y - Margin);
            (Vector3 lowerLeft, Vector3 lowerRight, Vector3 upperRight, Vector3 upperLeft) = (at - across - upwards, at + across - upwards, at + across + upwards, at - across + upwards);
            if (look.IsPointed) batch.Spike(sprite, lowerLeft, lowerRight, upperRight, upperLeft, look.Color, Material);
            else batch.Quad(sprite, lowerLeft, lowerRight, upperRight, upperLeft, look.Color, Material);
        }
        if (look.IsEverywhere && shown > 0) batch.KeepAbove();
    }

    protected override void OnCreate()
    {
        for (int i = 0; i < _motes.Length; i++)
        {
            float nearness = Dice.Range(0.6f, 1.2f);
            _motes[i] = new Mote
            {
                At = new Vector2(Dice.Value, Dice.Value) * 4096, Nearness = nearness, Size = nearness * Dice.Range(look.Size.From, look.Size.To),
                Phase = Dice.Range(0, MathF.Tau), Spin = MathHelper.ToRadians(Dice.Range(-look.Spin, look.Spin))
            };
        }
    }

    protected override void OnLateUpdate()
    {
        _time += Time.Delta;
        RectF area = Area;
        float width = area.Width + 2 * Margin, height = area.Height + 2 * Margin;
        Vector2 step = look.Speed * Time.Delta - PanOfCamera();
        for (int i = 0; i < _motes.Length; i++)
        {
            ref Mote mote = ref _motes[i];
            Vector2 at = mote.At + step * mote.Nearness;
            mote.At = new Vector2(at.X - width * MathF.Floor(at.X / width), at.Y - height * MathF.Floor(at.Y / height));
        }
    }

    Vector2 PanOfCamera()
    {
        if (Camera.Main is not { } camera) return Vector2.Zero;
        RectF before = _lastView;
        _lastView = camera.View;
        return before.Height > 0 ? (_lastView.Center - before.Center) * (IslandSky.Height / _lastView.Height) : Vector2.Zero;
    }
}

public sealed class DriftStrengthTweenerTrack(Drift drift) : FloatTweenerTrack<Drift>(drift)
{
    protected override float Value { get => Component.Strength; set => Component.Strength = value; }
}
