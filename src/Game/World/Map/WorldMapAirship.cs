namespace Lanting;

/// <summary>The player's airship over the island it reached last. When that changes it flies there, though the island is his at once.</summary>
public sealed class WorldMapAirship : Component
{
    const float FlightSeconds = 2.2f, Nearly = 0.8f, TurnSeconds = 0.4f, Thinnest = 0.35f, Height = 90, Arc = 180, Scale = 1.7f, BobSeconds = 4, Bob = 9, WakeInFlight = 7;

    /// <summary>It rides on clouds, and leaves some of them behind.</summary>
    static readonly ParticleLook Wake = new()
    {
        Picture = "smoke", Loops = true, Rate = 5, Life = (0.9f, 1.7f), Speed = (5, 20), Angle = (190, 350), Area = new Vector2(120, 14), Size = (0.5f, 0.9f), Spin = (-20, 20),
        SizeOverLife = Curves.Of((0, 0.5f, 0, 1), (1, 1.5f, 0.6f, 0)), Colors = [new Color(255, 255, 255, 0), new Color(255, 255, 255, 210), new Color(255, 255, 255, 0)], Max = 70
    };

    static readonly Vector2 Keel = new(-12, 58);

    WorldMapView _map = null!;
    SpriteRenderer _ship = null!, _shadow = null!;
    ParticleSystem _wake = null!;
    Vector2 _from, _to;
    float _flown = 1, _facing = 1;

    /// <param name="isOut">A friend's ship is out with the friend.</param>
    public void Initialize(WorldMapView map, bool isOut)
    {
        _map = map;
        _shadow = Add("Shadow", 0);
        (_shadow.Color, _shadow.Material) = (new Color(0.1f, 0.2f, 0.4f, 0.25f), Material.GreyTinted);
        _wake = Owner.AddChild("Wake").Add(new ParticleSystem(Wake) { SortingLayer = SortingLayer.GridObjects, SortingOrder = 1001, PlayOnStart = true });
        _ship = Add("Ship", 2);
        _from = _to = Berth;
        _ship.Enabled = _shadow.Enabled = _wake.Enabled = !isOut;
    }

    /// <summary>Still on its way to the island, and not nearly there.</summary>
    public bool ComesTo(IslandId island) => _flown < Nearly && island == Goal;

    static IslandId Goal => IslandExtensions.GetIsland(GameInfo.CurrentAirshipLand) is var island && island is >= 0 and < IslandId.Island09 ? island : IslandId.Island01;

    Vector2 Berth => _map.GetWorldMapIslandPosition(Goal) + new Vector2(-245, 10);

    protected override void OnUpdate()
    {
        if (!_ship.Exists()) return;
        Vector2 berth = Berth;
        if (berth != _to)
        {
            (_from, _to, _flown) = (_to, berth, 0);
            AudioManager.Play(Clip.Woosh);
        }
        if (_flown < 1) _flown = Math.Min(1, _flown + Time.Delta / FlightSeconds);
        // It turns to where it flies, and at the berth back to the island.
        float ahead = _flown < 1 && _to.X < _from.X ? -1 : 1, turn = 2 * Time.Delta / TurnSeconds;
        _facing += Math.Clamp(ahead - _facing, -turn, turn);
        // Seen from its end it is still a ship.
        float width = MathF.CopySign(Math.Max(MathF.Abs(_facing), Thinnest), _facing);
        float way = Curves.EaseInOut.At(_flown), rise = MathF.Sin(way * MathF.PI);
        Vector2 ground = Vector2.Lerp(_from, _to, way);
        float bob = MathF.Sin((float)(Time.Now % BobSeconds) / BobSeconds * MathF.Tau) * Bob;
        Vector3 place = new(ground.X, ground.Y + Height + rise * Arc + bob, 0);
        _ship.Transform.LocalPosition = place;
        _ship.Transform.LocalScale = new Vector3(Scale * width, Scale, 1);
        _ship.Transform.LocalAngles = new Vector3(0, 0, -6 * _facing * MathF.Sin(way * MathF.Tau));
        _wake.Transform.LocalPosition = place + new Vector3(Keel.X * _facing, Keel.Y, 0);
        _wake.RateFactor = _flown < 1 ? WakeInFlight : 1;
        _shadow.Transform.LocalPosition = new Vector3(ground.X + 60, ground.Y - 20, 0);
        _shadow.Transform.LocalScale = new Vector3(Scale * 0.8f * width, Scale * 0.35f, 1) * (1 - 0.25f * rise);
        _shadow.Opacity = 1 - 0.4f * rise;
    }

    SpriteRenderer Add(string name, int order)
    {
        SceneObject part = new(name);
        SpriteRenderer renderer = part.Add(new SpriteRenderer { Sprite = TownPictures.Airship(), SortingLayer = SortingLayer.GridObjects, SortingOrder = 1000 + order });
        part.SetParent(Owner);
        return renderer;
    }
}
