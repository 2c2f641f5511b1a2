namespace Lanting;

/// <summary>What a shower leaves on the streets: the clouds and the lamps look up from it. It lives in the rain's own object.</summary>
public sealed class Puddles(Camera camera, IsometricGrid grid) : Renderer
{
    /// <summary>The share of all street cells that lie a little lower than the rest.</summary>
    const float Hollows = 0.42f, Reach = 60;

    readonly Sprite[] _pictures = [.. Enumerable.Range(0, Art.Motes.Puddles).Select(which => Pictures.Get($"puddle {which}"))];

    /// <summary>How much water stands in them, 0 … 1.</summary>
    public float Strength { get; set; }

    public override RectF Bounds => camera.View;

    public override void Draw(Batch batch)
    {
        RectF view = camera.View, seen = new(view.X - Reach, view.Y - Reach, view.Width + 2 * Reach, view.Height + 2 * Reach);
        foreach (GridTile tile in grid.Tiles)
        {
            if (tile is not Road { RoadType: RoadType.Road or RoadType.Path } || Ripple.Scatter(tile.Index.u, tile.Index.v, 4) is var depth && depth > Hollows) continue;
            (float aside, float along) = (Ripple.Scatter(tile.Index.u, tile.Index.v, 5), Ripple.Scatter(tile.Index.u, tile.Index.v, 6));
            Vector2 at = IsometricGrid.GetPositionForGridPoint(new GridPoint(tile.Index.u + 0.3f + 0.4f * aside, tile.Index.v + 0.3f + 0.4f * along));
            if (!seen.Contains(at)) continue;
            // The deepest are there first, and grow.
            float full = Math.Clamp(Strength * 2 - depth / Hollows, 0, 1), size = (0.6f + 0.4f * full) * (0.75f + 0.5f * along);
            if (full > 0) new Ripple(at, default, 0, size).Draw(batch, _pictures[(int)(aside * _pictures.Length)], at, Vector2.UnitX, Vector2.UnitY, Color.White, full);
        }
    }
}

public sealed class PuddleTweenerTrack(Puddles puddles) : FloatTweenerTrack<Puddles>(puddles)
{
    protected override float Value { get => Component.Strength; set => Component.Strength = value; }
}
