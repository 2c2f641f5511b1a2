namespace Lanting;

public enum SplineAgentType { FishingBoat }

/// <summary>Travels to and fro along a spline laid over an island, at an even pace, and tells when it has come to an end.</summary>
public sealed class SplineAgent(MovingAgentLooks looks, MovingAgentSprite[] sprites) : GridAgent(looks, sprites)
{
    BezierSpline _spline = null!;
    float _moveSpeed, _travelledDistance;

    /// <summary>True at the start of the spline, false at its end.</summary>
    public event Action<SplineAgent, bool>? PathCompletedEvent;

    /// <param name="moveDuration">Seconds from one end to the other.</param>
    public void Initialize(IsometricGrid isometricGrid, Timing timing, BezierSpline spline, float moveDuration)
    {
        (_spline, Speed, _moveSpeed) = (spline, 0, spline.ArcLength / moveDuration);
        InitializeGridAgent(isometricGrid, timing);
    }

    public void StartMoving(bool reverse) => Speed = reverse ? -_moveSpeed : _moveSpeed;

    protected override void SetInitialPosition() { }

    protected override void UpdateGridPositionAndAngle(double deltaTime)
    {
        if (Speed == 0) return;
        _travelledDistance += Speed * (float)deltaTime;
        float share = _travelledDistance / _spline.ArcLength;
        CurrentAngle = AngleOf(_spline.GetUniformDirection(share) * MathF.Sign(Speed));
        GridPosition = IsometricGrid.GetGridPointForWorldPosition(_spline.GetUniformPoint(share));
        bool reverse = Speed < 0;
        if (reverse ? share > 0 : share < 1) return;
        Speed = 0;
        PathCompletedEvent?.Invoke(this, reverse);
    }

    /// <summary>Clockwise on the screen: 0 is up, 90 right. Streets count otherwise.</summary>
    internal static float AngleOf(Vector3 direction)
    {
        float angle = MathF.Acos(Math.Clamp(direction.Y / direction.Length(), -1, 1)) * 180 / MathF.PI;
        return direction.X < 0 ? 360 - angle : angle;
    }
}

public static class SplineAgentsAssetCollection
{
    const int Headings = 12, FisherKind = 1;

    static readonly Dictionary<SplineAgentType, Template> SplineAgentPrefabs = new()
    {
        [SplineAgentType.FishingBoat] = new Template("FishingBoat", () =>
        {
            SceneObject boat = new("FishingBoat");
            SpriteRenderer renderer = boat.AddChild("Picture").Add(new SpriteRenderer());
            Sprite[] streets = TownPictures.Boat(FisherKind);
            boat.Add(new SplineAgent(new MovingAgentLooks(renderer), [.. Enumerable.Range(0, Headings).Select(i => new MovingAgentSprite(streets[StreetHeading(i)]))]));
            return boat;
        })
    };

    public static Template GetAsset(SplineAgentType type) => SplineAgentPrefabs[type];

    /// <summary>The picture painted for the streets that looks the same way.</summary>
    static int StreetHeading(int heading)
    {
        (float sin, float cos) = MathF.SinCos((heading + 0.5f) / Headings * MathF.Tau);
        float degrees = 45 + MathF.Atan2(cos - sin / 2, -cos - sin / 2) * 180 / MathF.PI;
        return (int)((degrees + 360) % 360 / 360 * Headings);
    }
}

/// <summary>Puts agents on splines. They stand still until they are sent off.</summary>
public sealed class SplineAgentSpawner : Singleton<SplineAgentSpawner>
{
    public SplineAgent SpawnSplineAgent(SplineAgentType type, BezierSpline spline, float moveDuration, IsometricGrid grid, Timing timing)
    {
        SplineAgent agent = SplineAgentsAssetCollection.GetAsset(type).Create<SplineAgent>(grid.Owner);
        agent.Initialize(grid, timing, spline, moveDuration);
        return agent;
    }
}
