namespace Lanting.Art;

/// <summary>The water at dawn that the game opens on, in pieces: banks hang on the window's edges, boats and petals move.</summary>
public static class Riverside
{
    static SKColor C(string hex) => SKColor.Parse(hex);

    /// <summary>Sky, hills and lake; the sun stands right of the middle.</summary>
    public static void Dawn(Brush brush, float width, float height)
    {
        float shore = height * .64f, sun = width / 2 + 250;
        using (var sky = Brush.Box(0, 0, width, shore + 10)) brush.Wash(sky, C("#6FB6CC"), C("#A9D8D4"), C("#E4EBCB"), C("#FFE3AE"), C("#FFC796"));
        brush.Glow(sun, shore - 130, 420, C("#FFF1BE").Veil(.95f));
        brush.Dot(sun, shore - 130, 58, C("#FFFBE6"));
        Clouds(brush, width, shore);
        for (int layer = 0; layer < 5; layer++)
        {
            float rise = 250 - layer * 46, step = 210 - layer * 16;
            using var hill = Vista.Ridge(0, width, shore + 2, x =>
            {
                float t = x / step + layer * 2.1f;
                return rise * (.14f + .6f * MathF.Pow(MathF.Abs(MathF.Sin(t)), 1.7f) + .26f * MathF.Abs(MathF.Sin(t * .37f + 2)));
            });
            SKColor tone = C("#B4D6CE").Mix(C("#3C7A76"), layer / 4.4f);
            using var mist = SKShader.CreateLinearGradient(new SKPoint(0, shore - rise), new SKPoint(0, shore), [tone, tone.Mix(C("#FFE9C8"), .78f)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = mist, IsAntialias = true };
            brush.Canvas.DrawPath(hill, paint);
        }
        using (var lake = Brush.Box(0, shore, width, height - shore)) brush.Wash(lake, C("#FFE0B4"), C("#9FD6C9"), C("#5DB5C0"), C("#3E97AE"), C("#2B7C98"));
        Glitter(brush, sun, shore, height);
        Ripples(brush, width, shore, height);
    }

    static void Clouds(Brush brush, float width, float shore)
    {
        var random = new Random(8);
        for (int i = 0; i < 9; i++)
        {
            float x = random.NextSingle() * width, y = 40 + random.NextSingle() * (shore - 300), w = 120 + random.NextSingle() * 190;
            for (int k = 0; k < 3; k++)
                brush.Fill($"M{x + k * 34} {y + k * 9} q{w * .2f} {-16 + k * 4} {w * .45f} -3 q{w * .3f} -12 {w * .55f} 3 q{-w * .5f} 8 {-w} 0 Z", SKColors.White.Veil(.26f - k * .05f));
        }
    }

    /// <summary>The sun's path on the water, broken by ripples.</summary>
    static void Glitter(Brush brush, float sun, float shore, float height)
    {
        var random = new Random(5);
        for (int i = 0; i < 46; i++)
        {
            float t = i / 46f, y = shore + 8 + t * t * (height - shore), w = 16 + 90 * (1 - t) + random.NextSingle() * 40, x = sun - w / 2 + (random.NextSingle() - .5f) * 60;
            brush.Line($"M{x} {y} q{w / 2} -2 {w} 0", C("#FFF7D6").Veil(.65f - t * .4f), 2 + t * 2);
        }
    }

    static void Ripples(Brush brush, float width, float shore, float height)
    {
        var random = new Random(9);
        for (int i = 0; i < 170; i++)
        {
            float t = random.NextSingle(), x = random.NextSingle() * width, y = shore + 14 + t * (height - shore), w = 10 + t * 34;
            brush.Line($"M{x} {y} q{w / 2} {-1 - t * 4} {w} 0", SKColors.White.Veil(.1f + t * .16f), 1 + t * 1.6f);
        }
    }

    /// <summary>The left bank runs out to the right; its houses stand near the window's edge.</summary>
    public static void LeftBank(Brush brush) => brush.At(50, 280, .74f, 0, a => new Diorama(22, Oval(-60, 60, 560, 190))
        .Put("paintings", -60, -60).Put("tavern", 150, -20).Put("pagoda", 10, 60).Put("teaHouse", 240, 90, 2).Put("house", -70, 150).Put("noodles", 190, 175, 1)
        .Put("willow", 330, 20, 1).Put("plumTree", 370, 110, 1).Put("plumTree", 100, 190, 1).Put("tree", 270, 195, 1).Put("lamp", 330, 160, 1).Put("sampan", 480, 190, 2, Land.Water)
        .Paint(a));

    public static void RightBank(Brush brush) => brush.At(430, 280, .74f, 0, a => new Diorama(22, Oval(60, 60, 560, 190))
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
        brush.Glow(276, 262, 274, C("#FFF7DA").Veil(.85f));
        brush.Canvas.Restore();
        Letter(brush, '澜', 170, 130, 196);
        Letter(brush, '汀', 362, 142, 180);
        brush.At(450, 176, .64f, 0, seal => Badges.Seal(seal, "水上人家"));
        brush.Fill("M50 262 C180 242 360 276 506 250 C360 284 180 254 50 262 Z", Inks.Lacquer.Veil(.9f));
    }

    static void Letter(Brush brush, char character, float x, float y, float size)
    {
        using var path = Calligraphy.Character(character, x, y, size);
        brush.Shadow(path, 0, 0, 10, C("#FFFBEA"));
        brush.Line(path, C("#FFF6DC"), size * .085f);
        brush.Wash(path, C("#1F5F62"), C("#27363F"), C("#3A1D1E"));
        brush.Inside(path, a =>
        {
            // Dry brush: the strokes thin out towards their ends.
            var random = new Random(character);
            for (int i = 0; i < 46; i++)
            {
                float lx = x - size / 2 + random.NextSingle() * size, ly = y - size / 2 + random.NextSingle() * size, l = 16 + random.NextSingle() * 44;
                a.Line($"M{lx} {ly} q{l / 2} -3 {l} 2", C("#FFF3D6").Veil(.16f), 1.5f);
            }
        });
    }

    /// <summary>A junk under sail, in a box of 200 by 220.</summary>
    public static void Junk(Brush brush) => brush.At(100, 150, 1, 0, a => new Diorama(1, (_, _) => null).Put("junk", 0, 0, 2, Land.Water).PaintThings(a));
}
