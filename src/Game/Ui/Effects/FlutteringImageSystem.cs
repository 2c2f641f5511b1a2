namespace Lanting;

public enum FlutterDirection { Left, Right, Up, Down }

/// <summary>A stream of small pictures across a rectangle: petals, coins, sparkles behind a reward. It begins as if it had always been there.</summary>
public sealed class FlutteringImageSystem(Template template, FlutterDirection direction = FlutterDirection.Up) : Component
{
    const float ShortestDelay = 1 / 60f;

    readonly Queue<FlutteringImage> _flutteringImagesPool = [];
    readonly List<FlutteringImage> _activeFlutteringImages = [];
    Timing? _timing;
    double _nextSpawn;
    bool _isPlaying;

    /// <summary>Units a second.</summary>
    public float Speed { get; init; } = 100;
    public float SpawnDelayMin { get; init; } = 0.1f;
    public float SpawnDelayMax { get; init; } = 0.6f;

    /// <summary>Called once, before the first <see cref="Play"/>.</summary>
    public void Initialize(Timing timing)
    {
        _timing = timing;
        int poolSize = (int)MathF.Ceiling(GetTravelTime() / MathF.Max(ShortestDelay, SpawnDelayMin));
        for (int i = 0; i < poolSize; i++) Put(InstantiateNewFlutteringImage());
    }

    public void Play()
    {
        if (_isPlaying) return;
        _isPlaying = true;
        Prewarm(GetTravelTime());
        _nextSpawn = _timing!.AnimationTime + DrawDelay();
    }

    public void Stop()
    {
        _isPlaying = false;
        for (int i = _activeFlutteringImages.Count - 1; i >= 0; i--) ReturnToPool(i);
    }

    protected override void OnUpdate()
    {
        if (!_isPlaying) return;
        if (_timing!.AnimationTime >= _nextSpawn)
        {
            Spawn();
            _nextSpawn = _timing.AnimationTime + DrawDelay();
        }
        float seconds = _timing.GetDeltaTime(DeltaTimeType.Unscaled);
        for (int i = _activeFlutteringImages.Count - 1; i >= 0; i--) Move(i, seconds);
    }

    Vector2 Way => direction switch
    {
        FlutterDirection.Left => new Vector2(-1, 0),
        FlutterDirection.Right => new Vector2(1, 0),
        FlutterDirection.Up => new Vector2(0, 1),
        _ => new Vector2(0, -1)
    };

    /// <summary>From fully outside one edge to fully outside the other.</summary>
    float GetTravelTime()
    {
        Vector2 way = Rect.Size + 2 * template.Sample.Need<FlutteringImage>().Extents;
        return (Way.X != 0 ? way.X : way.Y) / Speed;
    }

    float DrawDelay() => MathF.Max(ShortestDelay, Dice.Range(SpawnDelayMin, SpawnDelayMax));

    void Prewarm(float seconds)
    {
        while (seconds > 0)
        {
            Spawn();
            seconds -= DrawDelay();
            if (seconds > 0) Move(_activeFlutteringImages.Count - 1, seconds);
        }
    }

    void Spawn()
    {
        FlutteringImage image = GetFromPool();
        RectF area = Rect.Area;
        Vector2 from = area.Center - Way * (new Vector2(area.Width, area.Height) / 2 + image.Extents);
        if (Way.X != 0) from.Y = area.Y + area.Height * Dice.Value;
        else from.X = area.X + area.Width * Dice.Value;
        image.Transform.LocalPosition = new Vector3(from, 0);
    }

    void Move(int index, float seconds)
    {
        FlutteringImage image = _activeFlutteringImages[index];
        Vector3 position = image.Transform.LocalPosition + new Vector3(Way * Speed * seconds, 0);
        RectF area = Rect.Area;
        Vector2 extents = image.Extents;
        bool hasLeft = direction switch
        {
            FlutterDirection.Left => position.X + extents.X <= area.X,
            FlutterDirection.Right => position.X - extents.X >= area.Max.X,
            FlutterDirection.Up => position.Y - extents.Y >= area.Max.Y,
            _ => position.Y + extents.Y <= area.Y
        };
        if (hasLeft) ReturnToPool(index);
        else image.Transform.LocalPosition = position;
    }

    FlutteringImage GetFromPool()
    {
        if (!_flutteringImagesPool.TryDequeue(out FlutteringImage? image))
        {
            Log.Warn($"There were not enough {template.Name} instances available in the pool.");
            image = InstantiateNewFlutteringImage();
        }
        image.Owner.Active = true;
        _activeFlutteringImages.Add(image);
        return image;
    }

    void ReturnToPool(int index)
    {
        FlutteringImage image = _activeFlutteringImages[index];
        _activeFlutteringImages.RemoveAt(index);
        Put(image);
    }

    void Put(FlutteringImage image)
    {
        image.Owner.Active = false;
        _flutteringImagesPool.Enqueue(image);
    }

    FlutteringImage InstantiateNewFlutteringImage()
    {
        FlutteringImage image = template.Create<FlutteringImage>(Owner);
        image.Initialize();
        return image;
    }
}
