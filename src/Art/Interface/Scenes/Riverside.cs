namespace Lanting.Art;

/// <summary>The water at dusk that the game opens on, in pieces: banks hang on the window's edges, boats and lanterns move.</summary>
public static class Riverside
{
    /// <summary>What the evening leaves of the colours on the banks.</summary>
    static readonly SKColor Dusk = C("#C4AACA");

    /// <summary>Where the water begins, as a share of the height.</summary>
    const float Shore = .64f;

    static SKColor C(string hex) => SKColor.Parse(hex);

    /// <summary>The colours of sky and lake alone: painted at once, they are there before the evening is.</summary>
    public static void FirstLight(Brush brush, float width, float height)
    {
        Sky(brush, width, height * Shore);
        Lake(brush, width, height * Shore, height);
    }

    /// <summary>Sky, hills and lake; the sun sinks right of the middle.</summary>
    public static void Evening(Brush brush, float width, float height)
    {
        float shore = height * Shore, sun = width / 2 + 250;
        Sky(brush, width, shore);
        Stars(brush, width);
        brush.Glow(sun, shore - 84, 470, C("#FFD08A").Veil(.95f));
        brush.Dot(sun, shore - 84, 52, C("#FFF3CC"));
        Clouds(brush, width, shore);
        for (int layer = 0; layer < 5; layer++)
        {
            float rise = 250 - layer * 46, step = 210 - layer * 16;
            using var hill = Vista.Ridge(0, width, shore + 2, x =>
            {
                float t = x / step + layer * 2.1f;
                return rise * (.14f + .6f * MathF.Pow(MathF.Abs(MathF.Sin(t)), 1.7f) + .26f * MathF.Abs(MathF.Sin(t * .37f + 2)));
            });
            SKColor tone = C("#A68AB8").Mix(C("#33517E"), layer / 4.2f);
            using var mist = SKShader.CreateLinearGradient(new SKPoint(0, shore - rise), new SKPoint(0, shore), [tone, tone.Mix(C("#FFB48C"), .62f)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = mist, IsAntialias = true };
            brush.Canvas.DrawPath(hill, paint);
        }
        Lake(brush, width, shore, height);
        Glitter(brush, sun, shore, height);
        Ripples(brush, width, shore, height);
        WaterLamps(brush, width, shore, height);
    }

    static void Sky(Brush brush, float width, float shore)
    {
        using var sky = Brush.Box(0, 0, width, shore + 10);
        brush.Wash(sky, C("#27407E"), C("#4F62A6"), C("#9A7DB4"), C("#E59294"), C("#FFBE7C"));
    }

    static void Lake(Brush brush, float width, float shore, float height)
    {
        using var lake = Brush.Box(0, shore, width, height - shore);
        brush.Wash(lake, C("#FFC48C"), C("#C993A8"), C("#6A80B0"), C("#3A6298"), C("#27477E"));
    }

    /// <summary>The moon is up before the sun is down.</summary>
    static void Stars(Brush brush, float width)
    {
        var random = new Random(12);
        for (int i = 0; i < 60; i++)
        {
            float high = random.NextSingle();
            brush.Dot(random.NextSingle() * width, high * high * 190, .7f + random.NextSingle() * 1.1f, C("#FFF6DC").Veil(.75f * (1 - high)));
        }
        float x = width / 2 - 350, y = 118;
        brush.Glow(x, y, 150, C("#FFF3D0").Veil(.5f));
        brush.Dot(x, y, 34, C("#FFF6DE"));
        foreach (var (dx, dy, r) in new[] { (-10f, -8f, 8f), (9f, 6f, 10f), (-7f, 14f, 5f), (13f, -13f, 4f) }) brush.Dot(x + dx, y + dy, r, C("#E9D9C4").Veil(.5f));
    }

    /// <summary>Wishes on the water, each with its light below it.</summary>
    static void WaterLamps(Brush brush, float width, float shore, float height)
    {
        var random = new Random(21);
        for (int i = 0; i < 44; i++)
        {
            float t = .12f + .8f * i / 44f, x = width / 2 + (random.NextSingle() - .5f) * width * .8f, y = shore + t * (height - shore), size = .25f + t * .75f;
            brush.Glow(x, y - 3 * size, 26 * size, C("#FFC060").Veil(.75f));
            for (int k = 1; k < 5; k++) brush.Line($"M{x - (7 - k) * size} {y + (3 + k * 5) * size} h{(14 - 2 * k) * size}", C("#FFCB78").Veil(.6f - k * .12f), 2 * size);
            brush.Fill($"M{x - 9 * size} {y} Q{x - 5 * size} {y - 7 * size} {x} {y - 4 * size} Q{x + 5 * size} {y - 7 * size} {x + 9 * size} {y} Q{x} {y + 6 * size} {x - 9 * size} {y} Z", C("#F08A94"));
            brush.Dot(x, y - 5 * size, 3.4f * size, C("#FFF3C0"));
        }
    }

    /// <summary>A paper lantern that somebody let fly, in a box of 64 by 80.</summary>
    public static void SkyLantern(Brush brush)
    {
        brush.Glow(32, 40, 32, C("#FFB85A").Veil(.6f));
        using var paper = Brush.Svg("M20 56 C14 40 14 18 32 16 C50 18 50 40 44 56 Z");
        brush.Wash(paper, C("#E8703C"), C("#FF9E4A"), C("#FFE08C"));
        brush.Fill("M32 16 C28 26 27 42 28 56 H36 C37 42 36 26 32 16 Z", C("#FFF0B0").Veil(.45f));
        brush.Fill("M20 56 H44 L42 60 H22 Z", C("#B4512C"));
    }

    static void Clouds(Brush brush, float width, float shore)
    {
        var random = new Random(8);
        for (int i = 0; i < 9; i++)
        {
            float x = random.NextSingle() * width, y = 40 + random.NextSingle() * (shore - 300), w = 120 + random.NextSingle() * 190;
            for (int k = 0; k < 3; k++)
                brush.Fill($"M{x + k * 34} {y + k * 9} q{w * .2f} {-16 + k * 4} {w * .45f} -3 q{w * .3f} -12 {w * .55f} 3 q{-w * .5f} 8 {-w} 0 Z", C("#FFC9B0").Veil(.34f - k * .07f));
        }
    }

    /// <summary>The sun's path on the water, broken by ripples.</summary>
    static void Glitter(Brush brush, float sun, float shore, float height)
    {
        var random = new Random(5);
        for (int i = 0; i < 46; i++)
        {
            float t = i / 46f, y = shore + 8 + t * t * (height - shore), w = 16 + 90 * (1 - t) + random.NextSingle() * 40, x = sun - w / 2 + (random.NextSingle() - .5f) * 60;
            brush.Line($"M{x} {y} q{w / 2} -2 {w} 0", C("#FFE6A8").Veil(.8f - t * .45f), 2 + t * 2);
        }
    }

    static void Ripples(Brush brush, float width, float shore, float height)
    {
        var random = new Random(9);
        for (int i = 0; i < 170; i++)
        {
            float t = random.NextSingle(), x = random.NextSingle() * width, y = shore + 14 + t * (height - shore), w = 10 + t * 34;
            brush.Line($"M{x} {y} q{w / 2} {-1 - t * 4} {w} 0", C("#FFE8DC").Veil(.08f + t * .12f), 1 + t * 1.6f);
        }
    }

    /// <summary>The left bank runs out to the right; its houses stand near the window's edge.</summary>
    public static void LeftBank(Brush brush) => brush.At(50, 280, .74f, 0, a => new Diorama(22, Oval(-60, 60, 560, 190)) { Evening = Dusk }
        .Put("paintings", -60, -60).Put("tavern", 150, -20).Put("pagoda", 10, 60).Put("teaHouse", 240, 90, 2).Put("house", -70, 150).Put("noodles", 190, 175, 1)
        .Put("willow", 330, 20, 1).Put("plumTree", 370, 110, 1).Put("plumTree", 100, 190, 1).Put("tree", 270, 195, 1).Put("lamp", 330, 160, 1).Put("sampan", 480, 190, 2, Land.Water)
        .Paint(a));

    public static void RightBank(Brush brush) => brush.At(430, 280, .74f, 0, a => new Diorama(22, Oval(60, 60, 560, 190)) { Evening = Dusk }
        .Put("drumTower", -20, -10, 3).Put("inn", -210, 40).Put("cloth", 100, 110).Put("bakery", -120, 140, 1).Put("lanterns", -30, 170, 2)
        .Put("maple", -300, 90, 1).Put("plumTree", -330, 20, 1).Put("bamboo", -180, -60, 1).Put("plumTree", -220, 180, 1).Put("lamp", -270, 150, 1)
        .Paint(a));

    static Func<float, float, Land?> Oval(float cx, float cy, float rx, float ry) => (x, y) =>
    {
        float far = MathF.Sqrt((x - cx) * (x - cx) / (rx * rx) + (y - cy) * (y - cy) / (ry * ry));
        return far > 1 ? null : far > .84f ? Land.Beach : Land.Grass;
    };

    /// <summary>The game's name in brush letters, with its seal and a red stroke, in a box of 560 by 320.</summary>
    public static void Title(Brush brush)
    {
        brush.Canvas.Save();
        brush.Canvas.Scale(1, .56f);
        brush.Glow(276, 262, 274, C("#FFD9A0").Veil(.4f));
        brush.Canvas.Restore();
        Letter(brush, '澜', 170, 130, 196);
        Letter(brush, '汀', 362, 142, 180);
        brush.At(450, 176, .64f, 0, seal => Badges.Seal(seal, "水上人家"));
        brush.Fill("M50 262 C180 242 360 276 506 250 C360 284 180 254 50 262 Z", Inks.Lacquer.Veil(.9f));
    }

    static void Letter(Brush brush, char character, float x, float y, float size)
    {
        using var path = Calligraphy.Character(character, x, y, size);
        brush.Shadow(path, 0, 0, 14, C("#FFC878"));
        brush.Line(path, C("#3A1D3C"), size * .085f);
        brush.Wash(path, C("#FFFDF0"), C("#FFF0C4"), C("#FFC562"));
        brush.Inside(path, a =>
        {
            // Dry brush: the strokes thin out towards their ends.
            var random = new Random(character);
            for (int i = 0; i < 46; i++)
            {
                float lx = x - size / 2 + random.NextSingle() * size, ly = y - size / 2 + random.NextSingle() * size, l = 16 + random.NextSingle() * 44;
                a.Line($"M{lx} {ly} q{l / 2} -3 {l} 2", C("#D0803C").Veil(.2f), 1.5f);
            }
        });
    }

    /// <summary>A junk under sail, in a box of 200 by 220.</summary>
    public static void Junk(Brush brush) => brush.At(100, 150, 1, 0, a => new Diorama(1, (_, _) => null) { Evening = Dusk }.Put("junk", 0, 0, 2, Land.Water).PaintThings(a));
}
