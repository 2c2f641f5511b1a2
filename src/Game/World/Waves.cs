using Lanting.Art;

namespace Lanting;

/// <summary>What moves on the painted water: foam runs up the shore and back, glints come and go farther out, canals carry bright streaks along.</summary>
public sealed class Waves(Camera camera) : Renderer
{
    const float SurfSeconds = 5.2f, GlintSeconds = 3.4f, StreamSeconds = 4.6f, Beyond = 12, Reach = 60;
    static readonly Color Foam = new(255, 255, 255, 210), Glint = new(255, 255, 255, 190), Stream = new(255, 255, 255, 120);

    readonly record struct Wave(Vector2 At, Vector2 Ashore, float Phase, float Size);

    readonly Sprite _surf = Pictures.Get("surf"), _glint = Pictures.Get("glint");
    readonly List<Wave> _streams = [];
    Wave[] _surfs = [], _glints = [];
    GroundMap? _map;
    RoadBuilder? _roads;
    IsometricGrid _grid = null!;
    bool _isStale = true;

    public override RectF Bounds => camera.View;

    public void Initialize(GroundMap map, IsometricGrid grid, RoadBuilder roads)
    {
        (_map, _grid, _roads) = (map, grid, roads);
        roads.RoadBuiltEvent += MarkStale;
        roads.RoadRemovedEvent += MarkStale;
    }

    public override void Draw(Batch batch)
    {
        if (_map is { } map)
        {
            // To know the shore takes a while, and only who looks needs it.
            _map = null;
            Task.Run(() =>
            {
                (Wave[] surfs, Wave[] glints) = FindShore(map);
                MainThread.Post(() => (_surfs, _glints) = (surfs, glints));
            });
        }
        if (_isStale) FindStreams();
        RectF view = camera.View;
        RectF seen = new(view.X - Reach, view.Y - Reach, view.Width + 2 * Reach, view.Height + 2 * Reach);
        foreach (Wave wave in _surfs)
        {
            if (!seen.Contains(wave.At)) continue;
            (float rise, float share) = Swell(wave.Phase, SurfSeconds);
            Vector2 along = new(wave.Ashore.Y, -wave.Ashore.X);
            Stroke(batch, _surf, wave.At + wave.Ashore * (rise * 13 - 9), along * wave.Size, wave.Ashore * wave.Size, Foam, share);
        }
        foreach (Wave wave in _glints)
        {
            if (!seen.Contains(wave.At)) continue;
            (float rise, float share) = Swell(wave.Phase, GlintSeconds);
            Stroke(batch, _glint, wave.At + new Vector2(rise * 5, 0), new Vector2(wave.Size, 0), new Vector2(0, wave.Size), Glint, share * share);
        }
        foreach (Wave wave in _streams)
        {
            if (!seen.Contains(wave.At)) continue;
            (_, float share) = Swell(wave.Phase, StreamSeconds);
            Vector2 across = new(-wave.Ashore.Y, wave.Ashore.X);
            Stroke(batch, _glint, wave.At + wave.Ashore * ((Passed(wave.Phase, StreamSeconds) - 0.5f) * 46), wave.Ashore, across, Stream, share);
        }
    }

    protected override void OnDestroy()
    {
        if (_roads == null) return;
        _roads.RoadBuiltEvent -= MarkStale;
        _roads.RoadRemovedEvent -= MarkStale;
    }

    void MarkStale(Road road) => _isStale = true;

    static void Stroke(Batch batch, Sprite sprite, Vector2 at, Vector2 right, Vector2 up, Color color, float share)
    {
        if (share < 0.03f) return;
        right *= sprite.Size.X / 2;
        up *= sprite.Size.Y / 2;
        batch.Quad(sprite, new(at - right - up, 0), new(at + right - up, 0), new(at + right + up, 0), new(at - right + up, 0), color with { A = (byte)(color.A * share) });
    }

    static float Passed(float phase, float seconds) => (float)((Time.Now / seconds + phase) % 1);

    /// <summary>How far a wave has come, and how much of it is seen: it rises quickly and sinks away slowly.</summary>
    static (float Rise, float Share) Swell(float phase, float seconds)
    {
        float passed = Passed(phase, seconds), rise = MathF.Sin(MathF.Sqrt(passed) * MathF.PI);
        return (rise, rise);
    }

    /// <summary>Two streaks for each straight piece of a canal.</summary>
    void FindStreams()
    {
        _isStale = false;
        _streams.Clear();
        foreach (GridTile tile in _grid.Tiles)
        {
            if (tile is not Road { RoadType: RoadType.River } canal) continue;
            Vector2 along = canal.SpriteIndex switch
            {
                (int)(Direction.NE | Direction.SW) or (int)Direction.NE or (int)Direction.SW => IsometricGrid.GetPositionForGridPoint(new GridPoint(0, 1)),
                (int)(Direction.NW | Direction.SE) or (int)Direction.NW or (int)Direction.SE => IsometricGrid.GetPositionForGridPoint(new GridPoint(1, 0)),
                _ => default
            };
            if (along == default) continue;
            Vector2 middle = IsometricGrid.GetPositionForGridPoint(new GridPoint(canal.Index.u + 0.5f, canal.Index.v + 0.5f)) + new Vector2(0, -6), across = Vector2.Normalize(new Vector2(-along.Y, along.X));
            for (int i = 0; i < 2; i++)
                _streams.Add(new Wave(middle + across * (i * 12 - 6), Vector2.Normalize(along), Scatter(canal.Index.u, canal.Index.v, i), 1));
        }
    }

    static (Wave[] Surfs, Wave[] Glints) FindShore(GroundMap map)
    {
        const float line = -0.16f, step = 0.62f;
        List<Wave> surfs = [], glints = [];
        for (float u = -Beyond; u < map.Width + Beyond; u += step)
            for (float v = -Beyond; v < map.Height + Beyond; v += step)
            {
                (float chance, float phase) = (Scatter(u, v, 1), Scatter(u, v, 2));
                (float x, float y) = (u + chance * step, v + phase * step);
                float shore = map.Shore(x, y);
                // Around floating land lies no sea.
                if (shore >= 0 || map.Beyond != Art.Beyond.Sea && map.Open(x, y) > -0.4f) continue;
                if (shore > -0.5f)
                {
                    Vector2 rise = new(map.Shore(x + 0.2f, y) - map.Shore(x - 0.2f, y), map.Shore(x, y + 0.2f) - map.Shore(x, y - 0.2f));
                    if (rise.LengthSquared() < 0.01f) continue;
                    Vector2 ashore = Vector2.Normalize(rise), at = new Vector2(x, y) + ashore * (line - shore);
                    Vector2 onScreen = IsometricGrid.GetPositionForGridPoint(new GridPoint(ashore.X, ashore.Y));
                    // A wave lies along the shore as it is seen, and that is not square to the way up.
                    Vector2 along = IsometricGrid.GetPositionForGridPoint(new GridPoint(ashore.Y, -ashore.X));
                    Vector2 up = Vector2.Normalize(new Vector2(along.Y, -along.X));
                    if (Vector2.Dot(up, onScreen) < 0) up = -up;
                    surfs.Add(new Wave(IsometricGrid.GetPositionForGridPoint(new GridPoint(at.X, at.Y)), up, (at.X + at.Y) * 0.11f % 1 + 1 + phase * 0.35f, 0.7f + chance * 0.5f));
                }
                else if (chance < 0.16f) glints.Add(new Wave(IsometricGrid.GetPositionForGridPoint(new GridPoint(x, y)), default, phase, 0.6f + Scatter(v, u, 3)));
            }
        return ([.. surfs], [.. glints]);
    }

    /// <summary>From 0 to 1, without a pattern from place to place.</summary>
    static float Scatter(float u, float v, int which)
    {
        float noise = MathF.Sin(u * 12.9898f + v * 78.233f + which * 37.719f) * 43758.547f;
        return noise - MathF.Floor(noise);
    }
}
