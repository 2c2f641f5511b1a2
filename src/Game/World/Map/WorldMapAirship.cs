namespace Lanting;

/// <summary>The player's airship over the island it reached last. When that changes it flies there, though the island is his at once.</summary>
public sealed class WorldMapAirship : Component
{
    const float FlightSeconds = 2.2f, Height = 90, Arc = 180, Scale = 1.7f, BobSeconds = 4, Bob = 9;

    WorldMapView _map = null!;
    SpriteRenderer _ship = null!, _shadow = null!;
    Vector2 _from, _to;
    float _flown = 1;

    public void Initialize(WorldMapView map)
    {
        _map = map;
        _shadow = Add("Shadow", 0);
        (_shadow.Color, _shadow.Material) = (new Color(0.1f, 0.2f, 0.4f, 0.25f), Material.GreyTinted);
        _ship = Add("Ship", 1);
        _from = _to = Berth;
        // A friend's ship is out with the friend.
        _ship.Enabled = _shadow.Enabled = !Const.isVisting;
    }

    Vector2 Berth => _map.GetWorldMapIslandPosition(IslandExtensions.GetIsland(GameInfo.CurrentAirshipLand) is var island && island is >= 0 and < IslandId.Island09 ? island : IslandId.Island01)
        + new Vector2(-245, 10);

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
        float way = Curves.EaseInOut.At(_flown), rise = MathF.Sin(way * MathF.PI);
        Vector2 ground = Vector2.Lerp(_from, _to, way);
        float bob = MathF.Sin((float)(Time.Now % BobSeconds) / BobSeconds * MathF.Tau) * Bob;
        float facing = _flown < 1 && _to.X < _from.X ? -1 : 1;
        _ship.Transform.LocalPosition = new Vector3(ground.X, ground.Y + Height + rise * Arc + bob, 0);
        _ship.Transform.LocalScale = new Vector3(Scale * facing, Scale, 1);
        _ship.Transform.LocalAngles = new Vector3(0, 0, -6 * facing * MathF.Sin(way * MathF.Tau));
        _shadow.Transform.LocalPosition = new Vector3(ground.X + 60, ground.Y - 20, 0);
        _shadow.Transform.LocalScale = new Vector3(Scale * 0.8f * facing, Scale * 0.35f, 1);
    }

    SpriteRenderer Add(string name, int order)
    {
        SceneObject part = new(name);
        SpriteRenderer renderer = part.Add(new SpriteRenderer { Sprite = TownPictures.Airship(), SortingLayer = SortingLayer.GridObjects, SortingOrder = 1000 + order });
        part.SetParent(Owner);
        return renderer;
    }
}
