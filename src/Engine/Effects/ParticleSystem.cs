namespace Lanting.Engine;

/// <summary>Throws small pictures: sparks, smoke, leaves. Costs nothing while none is alive.</summary>
public sealed class ParticleSystem : Renderer
{
    struct Particle
    {
        public Vector2 At, Speed;
        public float Age, Life, Size, Angle, Spin;
    }

    readonly Sprite _sprite;
    readonly Vector2 _reach;
    Particle[] _particles = [];
    RectF _bounds;
    float _emitted, _due, _scale = 1;
    int _count;
    bool _emits;

    public ParticleSystem(ParticleLook look)
    {
        Look = look;
        _sprite = Pictures.Get(look.Picture);
        _reach = new Vector2(_sprite.Size.Length());
        SortingLayer = SortingLayer.Effects;
    }

    public ParticleLook Look { get; }
    public bool PlayOnStart { get; set; }
    public float RateFactor { get; set; } = 1;
    public float Duration => Look.Duration;
    public float MaxLife => Look.Life.To;
    public bool IsPlaying => _emits || _count > 0;

    public void Play(bool withChildren = true)
    {
        (_emits, _emitted, _due) = (true, 0, 0);
        Emit(Look.Burst);
        // Seen in the very frame in which it starts.
        _bounds = Surround();
        if (withChildren) ForChildren(Owner, static system => system.Play(false));
    }

    public void Stop(bool withChildren = true, bool clear = false)
    {
        _emits = false;
        if (clear) _count = 0;
        if (!withChildren) return;
        if (clear) ForChildren(Owner, static system => system.Stop(false, true));
        else ForChildren(Owner, static system => system.Stop(false));
    }

    public override RectF Bounds => _bounds;

    public override void Draw(Batch batch)
    {
        if (_count == 0) return;
        Vector3 origin = Transform.Position;
        Vector2 right = Vector2.UnitX, up = Vector2.UnitY;
        if (!Look.InWorld) Transform.Axes(out origin, out right, out up);
        for (int i = 0; i < _count; i++)
        {
            ref Particle particle = ref _particles[i];
            float part = particle.Age / particle.Life, size = particle.Size;
            if (Look.SizeOverLife is { } curve) size *= curve.At(part * curve.Length());
            (float sin, float cos) = MathF.SinCos(MathHelper.ToRadians(particle.Angle));
            Vector2 at = Look.InWorld ? particle.At : new Vector2(origin.X, origin.Y) + right * particle.At.X + up * particle.At.Y;
            Vector2 across = (right * cos + up * sin) * size, upwards = (up * cos - right * sin) * size;
            batch.Draw(_sprite, new Vector3(at, origin.Z), across, upwards, ColorAt(part), Look.Material);
        }
    }

    protected override void OnStart()
    {
        if (PlayOnStart) Play(false);
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying) return;
        float passed = Time.Delta;
        Fly(passed);
        if (_emits) EmitDue(passed);
        _bounds = Surround();
    }

    void EmitDue(float passed)
    {
        // The last frame of emission counts only as far as the duration goes.
        float share = Look.Loops ? passed : MathF.Min(passed, Look.Duration - _emitted);
        _emitted += passed;
        _due += share * Look.Rate * RateFactor;
        int whole = (int)_due;
        _due -= whole;
        Emit(whole);
        if (!Look.Loops && _emitted >= Look.Duration) _emits = false;
    }

    void Emit(int number)
    {
        // A town has many systems, and most of them are never seen at work.
        if (number > 0 && _particles.Length == 0) _particles = new Particle[Look.Max];
        Transform.Axes(out Vector3 origin, out Vector2 right, out Vector2 up);
        _scale = Look.InWorld ? up.Length() : 1;
        for (; number > 0 && _count < _particles.Length; number--)
        {
            Vector2 at = new(Dice.Range(-Look.Area.X / 2, Look.Area.X / 2), Dice.Range(-Look.Area.Y / 2, Look.Area.Y / 2));
            (float sin, float cos) = MathF.SinCos(MathHelper.ToRadians(Draw(Look.Angle)));
            Vector2 speed = new Vector2(cos, sin) * Draw(Look.Speed);
            float size = Draw(Look.Size);
            if (Look.InWorld)
            {
                at = new Vector2(origin.X, origin.Y) + right * at.X + up * at.Y;
                speed = right * speed.X + up * speed.Y;
                size *= _scale;
            }
            _particles[_count++] = new Particle { At = at, Speed = speed, Size = size, Life = MathF.Max(Draw(Look.Life), 0.001f), Spin = Draw(Look.Spin) };
        }

        static float Draw((float From, float To) range) => range.From == range.To ? range.From : Dice.Range(range.From, range.To);
    }

    void Fly(float passed)
    {
        float kept = MathF.Pow(1 - Math.Clamp(Look.Drag, 0, 1), passed);
        // On a large screen a canvas throws faster; what falls must do so, too, or it would rise higher.
        Vector2 fall = Look.Gravity * (_scale * passed);
        for (int i = 0; i < _count; i++)
        {
            ref Particle particle = ref _particles[i];
            particle.Age += passed;
            if (particle.Age >= particle.Life)
            {
                particle = _particles[--_count];
                i--;
                continue;
            }
            particle.Speed = particle.Speed * kept + fall;
            particle.At += particle.Speed * passed;
            particle.Angle += particle.Spin * passed;
        }
    }

    RectF Surround()
    {
        if (_count == 0) return new RectF(Transform.Position.X, Transform.Position.Y, 0, 0);
        Vector2 min = _particles[0].At, max = min;
        float largest = 0;
        for (int i = 0; i < _count; i++)
        {
            min = Vector2.Min(min, _particles[i].At);
            max = Vector2.Max(max, _particles[i].At);
            largest = MathF.Max(largest, _particles[i].Size);
        }
        Vector2 edge = _reach * largest;
        return Look.InWorld ? RectF.Around(min - edge, max + edge) : Transform.Cover(RectF.Around(min - edge, max + edge));
    }

    Color ColorAt(float part)
    {
        Color[] steps = Look.Colors;
        float at = part * (steps.Length - 1);
        int first = Math.Min((int)at, steps.Length - 1), next = Math.Min(first + 1, steps.Length - 1);
        Color color = Color.Lerp(steps[first], steps[next], at - first);
        return Color == Color.White ? color : new Color(color.ToVector4() * Color.ToVector4());
    }

    static void ForChildren(SceneObject item, Action<ParticleSystem> call)
    {
        for (int i = 0; i < item.ChildCount; i++)
        {
            if (item.Child(i).Get<ParticleSystem>() is { } system) call(system);
            ForChildren(item.Child(i), call);
        }
    }
}
