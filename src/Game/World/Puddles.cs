namespace Lanting;

/// <summary>What a shower leaves on the streets: the clouds and the lamps look up from it. It lives in the rain's own object.</summary>
public sealed class Puddles : Renderer
{
    /// <summary>The share of all street cells that lie a little lower than the rest.</summary>
    const float Hollows = 0.42f, Reach = 60;

    readonly Camera _camera;
    readonly IsometricGrid _grid;
    readonly Sprite[] _pictures = [.. Enumerable.Range(0, Art.Motes.Puddles).Select(which => Pictures.Get($"puddle {which}"))];
    readonly List<(Vector2 At, float Depth, float Size, Sprite Picture)> _hollows = [];
    bool _isStale = true;

    public Puddles(Camera camera, IsometricGrid grid)
    {
        (_camera, _grid) = (camera, grid);
        grid.GridTileAddedEvent += _ => _isStale = true;
        grid.GridTileRemovedEvent += _ => _isStale = true;
    }

    /// <summary>How much water stands in them, 0 … 1.</summary>
    public float Strength { get; set; }

    public override RectF Bounds => _camera.View;

    public override void Draw(Batch batch)
    {
        if (_isStale) FindHollows();
        RectF seen = _camera.View.Grown(Reach);
        foreach ((Vector2 at, float depth, float size, Sprite picture) in _hollows)
        {
            // The deepest are there first, and grow.
            float full = Math.Clamp(Strength * 2 - depth, 0, 1);
            if (full > 0 && seen.Contains(at)) new Ripple(at, default, 0, (0.6f + 0.4f * full) * size).Draw(batch, picture, at, Vector2.UnitX, Vector2.UnitY, Color.White, full);
        }
    }

    void FindHollows()
    {
        _isStale = false;
        _hollows.Clear();
        foreach (GridTile tile in _grid.Tiles)
        {
            (int u, int v) = (tile.Index.u, tile.Index.v);
            if (tile is not Road { RoadType: RoadType.Road or RoadType.Path } || Dice.Scatter(u, v, 4) is var depth && depth > Hollows) continue;
            (float aside, float along) = (Dice.Scatter(u, v, 5), Dice.Scatter(u, v, 6));
            _hollows.Add((IsometricGrid.GetPositionForGridPoint(new GridPoint(u + 0.3f + 0.4f * aside, v + 0.3f + 0.4f * along)), depth / Hollows, 0.75f + 0.5f * along, _pictures[(int)(aside * _pictures.Length)]));
        }
    }
}

public sealed class PuddleTweenerTrack(Puddles puddles) : FloatTweenerTrack<Puddles>(puddles)
{
    protected override float Value { get => Component.Strength; set => Component.Strength = value; }
}
