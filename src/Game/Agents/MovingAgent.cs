namespace Lanting;

/// <summary>
/// Something that travels over an island. It moves by the game time that has passed since it was last looked at, shows the pictures
/// of its heading, and fades away when it is removed.
/// </summary>
public abstract class MovingAgent(params MovingAgentSprite[] sprites) : Component
{
    const float RemoveAnimationTime = 2, Height = 20;

    /// <summary>Of two agents on one tile the nearer covers the other.</summary>
    const float DepthPerUnit = 0.01f;

    Timing _timing = null!;
    double? _lastPositionUpdateTime;
    Routine? _removeRoutine;
    MovingAgentSprite? _shown;

    /// <summary>The agent is gone, not only out of sight.</summary>
    public event Action<MovingAgent>? RemovedEvent;

    /// <summary>In the agent's own unit of length, a second of game time.</summary>
    public float Speed { get; set; }
    public virtual bool CanUpdate => _removeRoutine == null;

    /// <summary>On the island's ground.</summary>
    public Vector2 Position
    {
        get
        {
            UpdatePositionAndAngle();
            return CurrentPosition;
        }
    }

    /// <summary>The heading in degrees, 0 … 360.</summary>
    public float Angle
    {
        get
        {
            UpdatePositionAndAngle();
            return CurrentAngle;
        }
    }

    protected Vector2 CurrentPosition { get; set; }
    protected float CurrentAngle { get; set; }

    protected void InitializeMovingAgent(Timing timing)
    {
        _timing = timing;
        UpdateWorldPosition();
    }

    /// <summary>Lets the agent fade away. One that nobody sees is gone at once.</summary>
    public void Remove()
    {
        if (!Owner.IsActive) RemoveNow();
        else _removeRoutine ??= Run(FadeOut());
    }

    public void RemoveNow()
    {
        Owner.Destroy();
        RemovedEvent?.Invoke(this);
    }

    protected abstract void SetInitialPosition();
    protected abstract void UpdatePositionAndAngle(double deltaTime);
    protected abstract void SetSprites(MovingAgentSprite set);
    protected abstract void SetAlpha(float alpha);

    protected override void OnUpdate()
    {
        if (CanUpdate) UpdateWorldPosition();
    }

    /// <summary>Nobody would end the fading of an agent that is switched off.</summary>
    protected override void OnDisable()
    {
        if (_removeRoutine != null) Owner.Destroy();
    }

    void UpdatePositionAndAngle()
    {
        double now = _timing.GameTime;
        if (_lastPositionUpdateTime is not { } last) SetInitialPosition();
        else if (now > last) UpdatePositionAndAngle(now - last);
        _lastPositionUpdateTime = now;
    }

    void UpdateWorldPosition()
    {
        UpdatePositionAndAngle();
        Transform.LocalPosition = new Vector3(CurrentPosition.X, CurrentPosition.Y + Height, CurrentPosition.Y * DepthPerUnit);
        MovingAgentSprite set = sprites[(int)(CurrentAngle / 360 * sprites.Length) % sprites.Length];
        if (set != _shown) SetSprites(set);
        _shown = set;
    }

    IEnumerator FadeOut()
    {
        double start = Time.Now;
        while (Time.Now < start + RemoveAnimationTime)
        {
            SetAlpha(1 - (float)(Time.Now - start) / RemoveAnimationTime);
            yield return null;
        }
        _removeRoutine = null;
        RemoveNow();
    }
}

/// <summary>How an agent looks while it heads one way: still or in several pictures, its parts too.</summary>
public sealed record MovingAgentSprite(params Sprite[] Sprites)
{
    /// <summary>One entry for each further part of the agent.</summary>
    public Sprite[][] ChildSprites { get; init; } = [];
    public bool IsFlipped { get; init; }
}
