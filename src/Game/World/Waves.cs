using Lanting.Art;

namespace Lanting;

/// <summary>What moves on the painted sea: foam runs up the shore and back, glints come and go farther out.</summary>
public sealed class Waves(Camera camera, GridSize size) : Renderer
{
    const float SurfSeconds = 5.2f, GlintSeconds = 3.4f, Beyond = 12, Reach = 60;
    static readonly Color Foam = new(255, 255, 255, 200), Glint = new(255, 255, 255, 180);

    readonly Sprite _surf = Pictures.Get("surf"), _glint = Pictures.Get("glint");
    Ripple[] _surfs = [], _glints = [];
    GroundPainter? _ground;

    public override RectF Bounds => camera.View;

    public void Initialize(GroundPainter ground) => _ground = ground;

    public override void Draw(Batch batch)
    {
        if (_ground is { } ground)
        {
            // Only who looks needs to know the shore.
            _ground = null;
            Run(Rise(ground));
        }
        RectF seen = camera.View.Grown(Reach);
        foreach (Ripple wave in _surfs)
        {
            if (!seen.Contains(wave.At)) continue;
            float rise = wave.Swell(SurfSeconds, batch.SlowTime);
            Vector2 along = new(wave.Along.Y, -wave.Along.X);
            wave.Draw(batch, _surf, wave.At + wave.Along * (rise * 9 - 5), along, wave.Along, Foam, rise);
        }
        foreach (Ripple wave in _glints)
        {
            if (!seen.Contains(wave.At)) continue;
            float rise = wave.Swell(GlintSeconds, batch.SlowTime);
            wave.Draw(batch, _glint, wave.At + new Vector2(rise * 5, 0), Vector2.UnitX, Vector2.UnitY, Glint, rise * rise);
        }
    }

    IEnumerator Rise(GroundPainter ground)
    {
        Task<(Ripple[], Ripple[])> search = Task.Run(() => FindShore(ground));
        yield return Wait.For(search);
        (_surfs, _glints) = search.Result;
    }

    (Ripple[] Surfs, Ripple[] Glints) FindShore(GroundPainter ground)
    {
        const float step = 0.62f, line = -0.26f, deep = -0.8f, apart = 5;
        List<Ripple> surfs = [], glints = [];
        for (float u = -Beyond; u < size.u + Beyond; u += step)
            for (float v = -Beyond; v < size.v + Beyond; v += step)
            {
                (float chance, float phase) = (Dice.Scatter(u, v, 1), Dice.Scatter(u, v, 2));
                Vector2 at = IsometricGrid.GetPositionForGridPoint(new GridPoint(u + chance * step, v + phase * step));
                float dry = Dry(at);
                if (dry > -0.02f) continue;
                if (dry < deep)
                {
                    if (chance < 0.16f) glints.Add(new Ripple(at, default, phase, 0.6f + Dice.Scatter(v, u, 3)));
                    continue;
                }
                Vector2 rise = new Vector2(Dry(at + new Vector2(apart, 0)) - Dry(at - new Vector2(apart, 0)), Dry(at + new Vector2(0, apart)) - Dry(at - new Vector2(0, apart))) / (2 * apart);
                if (rise.Length() < 0.004f) continue;
                at += rise * ((line - dry) / rise.LengthSquared());
                // Where two shores are near, the way led out of the water.
                if (Dry(at) is > -0.12f or < -0.5f) continue;
                // Neighbours come one after the other, so that a long wave runs along the shore.
                surfs.Add(new Ripple(at, Vector2.Normalize(rise), (at.X + at.Y) * 0.0022f % 1 + 1 + phase * 0.3f, 0.6f + chance * 0.45f));
            }
        return ([.. surfs], [.. glints]);

        float Dry(Vector2 place) => ground.Dry(place.X, -place.Y);
    }
}
