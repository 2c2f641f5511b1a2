using Lanting.Art;

namespace Lanting;

/// <summary>An island full of pictures, without the game behind it. Cells as in the game: u to the lower right, v to the lower left.</summary>
sealed class Postcard(SceneObject owner, Land?[,] land, int seed)
{
    readonly Dictionary<(int U, int V), string> _ways = [];
    readonly HashSet<(int, int)> _taken = [];
    readonly Random _luck = new(seed);

    public int Size { get; } = land.GetLength(0);
    public HashSet<string> Kinds { get; } = [];

    /// <summary>Of every house, whatever level is asked for.</summary>
    public int? Level { get; init; }
    public int Houses { get; private set; }

    /// <summary>Lamps burn.</summary>
    public bool IsLit { get; init; }
    public bool IsLand(int u, int v) => u >= 0 && v >= 0 && u < Size && v < Size && land[u, v] is not (null or Land.Water);
    public bool IsStreet(int u, int v) => _ways.TryGetValue((u, v), out string? way) && way != "River";
    public bool IsFree(int u, int v) => IsLand(u, v) && !_taken.Contains((u, v)) && !_ways.ContainsKey((u, v));

    /// <summary>A straight way; where it meets a river there is a bridge.</summary>
    public void Lay(string way, int u0, int v0, int u1, int v1)
    {
        for (int u = u0; u <= u1; u++)
            for (int v = v0; v <= v1; v++)
                if (IsLand(u, v) && !_taken.Contains((u, v)))
                    _ways[(u, v)] = _ways.TryGetValue((u, v), out string? old) && old != way && (old == "River" || way == "River") ? (old == "River" ? way : old) + "OverWater" : way;
    }

    public void Pave()
    {
        foreach (((int u, int v), string way) in _ways)
        {
            int joins = Joins(u, v, way, 0, 1, 1) | Joins(u, v, way, -1, 0, 2) | Joins(u, v, way, 0, -1, 4) | Joins(u, v, way, 1, 0, 8);
            bool bridge = way.EndsWith("OverWater");
            if (TownPictures.RiverBelow(way, joins) is { } river) Put(river, u, v, 0.5f).SortingLayer = SortingLayer.Background;
            SpriteRenderer ground = Put(TownPictures.Road(way, joins), u, v, 0.5f);
            if (!bridge) ground.SortingLayer = SortingLayer.Background;
            ground.SortingOrder = bridge ? (int)((u + v + 0.7f) * 100) : 1;
            if (TownPictures.Railing(way, joins) is { } railing) Put(railing, u, v, 0.5f).SortingOrder = (int)((u + v + 1.4f) * 100);
            if (way != "River") continue;
            foreach ((int du, int dv, int side) in (ReadOnlySpan<(int, int, int)>)[(0, 1, 4), (1, 0, 2), (0, -1, 1), (-1, 0, 8)])
                if (!IsLand(u + du, v + dv)) Put(TownPictures.RiverMouth(side), u + du, v + dv, 0.5f).SortingLayer = SortingLayer.Background;
        }
    }

    int Joins(int u, int v, string way, int du, int dv, int bit)
    {
        if (!_ways.TryGetValue((u + du, v + dv), out string? other)) return way == "River" && !IsLand(u + du, v + dv) ? bit : 0;
        return way == "River" == other.Contains("River") || way == "River" && other.EndsWith("OverWater") ? bit : 0;
    }

    public bool Fits(int u, int v, int size)
    {
        for (int i = 0; i < size * size; i++)
            if (!IsFree(u + i % size, v + i / size)) return false;
        return true;
    }

    /// <summary>A building with everything that moves on it, from its upper cell.</summary>
    public void Build(string key, int u, int v, int level = 0, bool mirrored = false)
    {
        (int size, level) = (BuildingLook.Of(key).Size, Level ?? level);
        for (int i = 0; i < size * size; i++) _taken.Add((u + i % size, v + i / size));
        int order = (u + v + size) * 100;
        SpriteRenderer house = Put(TownPictures.Building(key, level, mirrored), u + size - 1, v + size - 1, 1, mirrored);
        house.SortingOrder = order;
        Houses++;
        Kinds.Add(key);
        if (IsLit && TownPictures.LightsIn(house.Sprite!) is { } lights)
        {
            SpriteRenderer lamps = Put(lights, u + size - 1, v + size - 1, 1, mirrored);
            (lamps.SortingOrder, lamps.Material) = (order + 2, Material.Additive);
        }
        foreach (Sprite[] frames in TownPictures.Moving(key, level, mirrored))
        {
            SpriteRenderer part = Put(frames[0], u + size - 1, v + size - 1, 1, mirrored);
            part.SortingOrder = order + 1;
            part.Owner.Add(new AnimatedSprite(part, frames) { FPS = 8 });
        }
        if (TownPictures.Chimney(key, level, mirrored) is { } chimney) house.Owner.Add(new ChimneySmoke(house) { Place = chimney });
    }

    /// <summary>Sets one kind after the other wherever it can look at a street.</summary>
    public void Settle(IEnumerable<string> kinds, int size)
    {
        Queue<string> waiting = new(kinds);
        for (int sum = 0; sum < Size * 2 && waiting.Count > 0; sum++)
            for (int u = 0; u <= sum && waiting.Count > 0; u++)
            {
                int v = sum - u;
                if (!Fits(u, v, size)) continue;
                bool front = IsStreet(u, v + size) || IsStreet(u + 1, v + size), side = IsStreet(u + size, v) || IsStreet(u + size, v + 1);
                if (front || side) Build(waiting.Dequeue(), u, v, Houses * 3 % 11, !front || side && Houses % 3 == 0);
            }
    }

    public void Grow(float density, params string[] kinds)
    {
        for (int u = 0; u < Size; u++)
            for (int v = 0; v < Size; v++)
                if (IsFree(u, v) && IsLand(u + 1, v + 1) && IsLand(u - 1, v) && IsLand(u, v - 1) && _luck.NextSingle() < density)
                    for (int i = _luck.Next(1, 4); i > 0; i--)
                        Stand(TownPictures.Building(kinds[(u / 4 + v / 4 * 3 + _luck.Next(10) / 7) % kinds.Length]), u + _luck.NextSingle() * 0.7f - 0.35f, v + _luck.NextSingle() * 0.7f - 0.35f);
    }

    public void Crowd(float density)
    {
        foreach (((int u, int v), string way) in _ways)
        {
            if (way == "River")
            {
                if (_luck.NextSingle() < density) Stand(TownPictures.Boat(_luck.Next(TownPictures.Boats))[Street(u, v + 1)], u, v, 20, -0.85f);
                continue;
            }
            for (int i = 0; i < 3; i++)
                if (_luck.NextSingle() < density) Send(u + _luck.NextSingle() * 0.6f - 0.3f, v + _luck.NextSingle() * 0.6f - 0.3f);
            if (_luck.NextSingle() < density * 0.2f) Stand(TownPictures.Cart(_luck.Next(TownPictures.Carts))[Street(u, v + 1)][0], u, v, 20);
        }

        // Headings of 45 and 225, or of 135 and 315 degrees.
        int Street(int u, int v) => (_ways.ContainsKey((u, v)) ? 1 : 4) + _luck.Next(2) * 6;
    }

    void Send(float u, float v)
    {
        Walker walker = Walker.Next();
        walker.Heading = _luck.Next(4);
        walker.SortingOrder = (int)((u + v + 1) * 100);
        SceneObject place = new("Walker", new Vector2((u - v) * 50, -(u + v + 2) * 25 + 45));
        place.Add(walker);
        place.SetParent(owner);
    }

    public SpriteRenderer Stand(Sprite sprite, float u, float v, float above = 0, float order = 0)
    {
        SpriteRenderer thing = Put(sprite, u, v, 1);
        thing.SortingOrder = (int)((u + v + 1 + order) * 100);
        // Agents are painted round their place on the ground, the rest hangs from the corner of its cell.
        if (above > 0) thing.Transform.LocalPosition += new Vector3(0, 25 + above, 0);
        return thing;
    }

    SpriteRenderer Put(Sprite sprite, float u, float v, float scale, bool mirrored = false)
    {
        SceneObject place = new(sprite.Name, new Vector2((u - v) * 50, -(u + v + 2) * 25));
        place.Transform.LocalScale = new Vector3(mirrored ? -scale : scale, scale, 1);
        SpriteRenderer renderer = place.Add(new SpriteRenderer { Sprite = sprite });
        place.SetParent(owner);
        return renderer;
    }
}
