/*
 * Lays out the sea in layers, depths at the bottom, then waves, then compass, rocks and whales,
 * and moves the waves and whales with one shared nine-second cycle. OnCreate builds everything and
 * remembers where each whale rests; OnUpdate sets positions from the clock and those resting
 * places. DrawRoute is called from outside, once for each connection, and adds its dashes at the
 * level of the rocks.
 */
using Lanting.Sound;

namespace Lanting;

/// <summary>Water that is never quite still, and what swims in it.</summary>
public sealed class WorldMapSea : Component
{
    const float WaveSize = 512, Sway = 26, SwaySeconds = 9;

    static readonly (string Picture, float X, float Y, float Size)[] Things =
    [
        ("scene/compass", 1010, 560, 1), ("scene/whale", 520, 330, 1), ("scene/rocks", -640, -330, 0.9f), ("scene/rocks", 690, -270, 1.2f), ("scene/rocks", 120, 300, 0.8f),
        ("scene/rocks", -1400, 120, 1.3f), ("scene/rocks", 1480, -560, 1.1f), ("scene/whale", -1700, -700, 0.8f), ("scene/rocks", -560, 820, 1)
    ];

    /// <summary>
    /// The resting place is kept beside the transform, so the bobbing is added to a fixed point and
    /// can't wander off.
    /// </summary>
    readonly List<(Transform Whale, Vector3 Place)> _whales = [];
    SceneObject _waves = null!;

    protected override void OnCreate()
    {
        RectF sea = WorldMapView.Sea;
        Add("Depths", new SpriteRenderer { Sprite = Pictures.Get("scene/depths"), SortingOrder = -3 }, sea.Center, 1);
        // One wave tile, 512 units, is added on each side. The sway of 26 therefore never brings
        // the edge of the water into the sea's area.
        Vector2 size = sea.Max - sea.Min + new Vector2(WaveSize * 2);
        MeshRenderer waves = new(Pictures.Get("scene/sea"), size / WaveSize) { SortingLayer = SortingLayer.Background, SortingOrder = -2 };
        _waves = Add("Waves", waves, Vector2.Zero, 1);
        Vector2 half = size / 2;
        waves.SetQuad(-half, new Vector2(half.X, -half.Y), half, new Vector2(-half.X, half.Y));
        foreach (var (picture, x, y, scale) in Things)
        {
            SceneObject thing = Add(picture, new SpriteRenderer { Sprite = Pictures.Get(picture), SortingOrder = -1 }, new Vector2(x, y), scale);
            if (picture == "scene/whale") _whales.Add((thing.Transform, thing.Transform.LocalPosition));
        }
    }

    protected override void OnUpdate()
    {
        Ambience.Hear(PlaceSound.Water, 1);
        float turn = (float)(Time.Now % SwaySeconds) / SwaySeconds * MathF.Tau;
        // A flat figure of eight, 26 units to each side and 6.5 up and down. Both sines complete
        // whole turns in nine seconds, so the cycle restarts without a jump.
        _waves.Transform.LocalPosition = new Vector3(MathF.Sin(turn) * Sway, MathF.Sin(turn * 2) * Sway / 4, 0);
        foreach (var (whale, place) in _whales)
        {
            // The X of the resting place shifts the phase, so the whales don't rise together. The
            // cosine below tilts a whale most at middle height and leaves it level at the top and
            // bottom.
            whale.LocalPosition = place + new Vector3(0, MathF.Sin(turn + place.X) * 9, 0);
            whale.LocalAngles = new Vector3(0, 0, MathF.Cos(turn + place.X) * 4);
        }
    }

    /// <summary>A row of dashes from one island to the other, as a pilot would draw them.</summary>
    public void DrawRoute(IslandId from, IslandId to)
    {
        const float dash = 44, clearance = 280, bend = 0.12f;
        (Vector2 start, Vector2 end) = (WorldMapIsland.Places[(int)from], WorldMapIsland.Places[(int)to]);
        // The control point of a curve, set off sideways by 0.12 of the distance. Even
        // destinations bend to the left of the way, odd ones to the right.
        Vector2 along = end - start, middle = (start + end) / 2 + new Vector2(-along.Y, along.X) * ((int)to % 2 == 0 ? bend : -bend);
        // Counted along the straight line: from (-940, -450) to (-290, -600) it is about 667
        // units, which gives 15 steps.
        int steps = (int)(along.Length() / dash);
        for (int step = 0; step <= steps; step++)
        {
            float t = step / (float)steps;
            // Blending the two blends gives the point on the quadratic curve. The second value is
            // its direction there; only the angle is used, so its length doesn't matter.
            Vector2 at = Vector2.Lerp(Vector2.Lerp(start, middle, t), Vector2.Lerp(middle, end, t), t), way = Vector2.Lerp(middle - start, end - middle, t);
            // Keeps dashes off both islands. Height counts 1.7 times: 150 units straight up count
            // as 255 and are left out, 170 count as 289 and get a dash.
            if (Squashed(at - start) < clearance || Squashed(at - end) < clearance) continue;
            SceneObject mark = Add($"ConnectionFrom{from}To{to}", new SpriteRenderer { Sprite = Pictures.Get("scene/route"), SortingOrder = -1 }, at, 1);
            mark.Transform.LocalAngles = new Vector3(0, 0, MathHelper.ToDegrees(MathF.Atan2(way.Y, way.X)));
        }

        // Islands are seen from the side: wider than deep.
        static float Squashed(Vector2 offset) => new Vector2(offset.X, offset.Y * 1.7f).Length();
    }

    SceneObject Add(string name, Renderer renderer, Vector2 place, float scale)
    {
        // Sets the layer for every part, so callers choose only the order within it.
        renderer.SortingLayer = SortingLayer.Background;
        SceneObject thing = new(name, place);
        thing.Transform.LocalScale = new Vector3(scale, scale, 1);
        thing.Add(renderer);
        thing.SetParent(Owner);
        return thing;
    }
}
