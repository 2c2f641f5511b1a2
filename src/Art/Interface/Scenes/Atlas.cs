namespace Lanting.Art;

/// <summary>The eight islands as the world map shows them, and the sea and clouds between them.</summary>
public static class Atlas
{
    static SKColor C(string hex) => SKColor.Parse(hex);

    /// <summary>Island 0 … 7 around the brush's origin, about 800 by 400 with its shallows: its own lands, its landmark and a few of its trades.</summary>
    public static void Island(Brush brush, int number) => (number switch
    {
        0 => Isle(Land.Grass, Land.Beach).Put("pagoda", -10, -60).Put("teaHouse", -150, -30).Put("tavern", 130, -20).Put("noodles", 30, 70, 1).Put("house", -90, 60)
            .Put("plumTree", 90, 60, 1).Put("willow", -210, 30, 1).Put("plumTree", 200, 40, 1).Put("tree", 0, 110, 1).Put("bamboo", -60, -110, 1),
        1 => Isle(Land.Snow, Land.Rock).Put("drumTower", 0, -50, 3).Put("furs", -170, 10, 2, Land.Snow).Put("inn", 150, 20, 2, Land.Snow).Put("snowPine", -90, -90, 1, Land.Snow)
            .Put("snowPine", 90, 90, 1, Land.Snow).Put("snowman", 10, 90, 1, Land.Snow).Put("snowPine", -230, -20, 1, Land.Snow).Put("snowPine", 220, -30, 1, Land.Snow).Put("snowPine", -60, 80, 1, Land.Snow),
        2 => Isle(Land.Mud, Land.Beach, Land.Grass).Put("floatingPeak", 10, -60, 3).Put("bookshop", -160, 0).Put("mill", 150, 20).Put("willow", -70, 90, 1).Put("bamboo", 80, 90, 1)
            .Put("maple", -220, 40, 1).Put("maple", 220, -20, 1).Put("pine", -80, -90, 1),
        3 => Isle(Land.Grass, Land.Rock).Put("hotSpring", 0, 30, 2).Put("pharmacy", -150, -20).Put("paintings", 130, -40).Put("pine", -60, -90, 1).Put("pine", 50, -110, 1)
            .Put("rockery", 160, 70, 1).Put("willow", -120, 80, 1).Put("plumTree", 90, 90, 1).Put("pine", 230, 0, 1),
        4 => Isle(Land.Sand, Land.Beach).Put("cityGate", 0, -50, 3).Put("carpets", -160, 20, 2, Land.Sand).Put("camels", 150, 30, 2, Land.Sand).Put("palm", -70, 90, 1, Land.Sand)
            .Put("palm", 60, 100, 1, Land.Sand).Put("palm", 230, -20, 1, Land.Sand).Put("palm", -230, -30, 1, Land.Sand),
        5 => Isle(Land.Grass, Land.Beach).Put("skyport", 0, -50, 3).Put("shipwright", -160, 20).Put("pearlBeds", 240, 100, 2, Land.Water).Put("inn", 140, -10).Put("palm", 40, 90, 1)
            .Put("palm", -60, 100, 1).Put("plumTree", -220, -20, 1).Put("tree", 90, 70, 1),
        6 => Isle(Land.Snow, Land.Rock, Land.Rock).Put("roundTemple", 0, -50, 3).Put("glass", -160, 10, 2, Land.Snow).Put("arch", 150, 20, 2, Land.Snow).Put("snowPine", 80, 90, 1, Land.Snow)
            .Put("snowPine", -70, 90, 1, Land.Snow).Put("rockery", 220, -30, 1, Land.Rock).Put("snowPine", -220, -40, 1, Land.Snow),
        _ => Isle(Land.Sand, Land.Mud).Put("beacon", 0, -50, 3).Put("gambling", -160, 20, 2, Land.Sand).Put("theatre", 150, 10, 2, Land.Sand).Put("palm", 70, 90, 1, Land.Sand)
            .Put("palm", -70, 90, 1, Land.Sand).Put("rockery", -230, -20, 1, Land.Sand).Put("palm", 230, -40, 1, Land.Sand),
    }).Paint(brush);

    static Diorama Isle(Land heart, Land rim, Land? side = null) => new(13, (x, y) =>
    {
        // A coast that swings in and out, never the same oval twice.
        float angle = MathF.Atan2(y * 2, x), wave = 1 + .09f * MathF.Sin(angle * 3 + (int)heart) + .06f * MathF.Sin(angle * 5 + (int)rim * 2);
        float far = MathF.Sqrt(x * x / (290 * 290) + y * y / (142 * 142)) / wave;
        return far > 1 ? null : far > .8f ? rim : side is { } other && x > 60 ? other : heart;
    });

    /// <summary>The sea between the islands in broad washes: jade over the shallows, blue where it is deep, mist at the ends of the world.</summary>
    /// <param name="islands">Middles of the islands, from the upper left.</param>
    public static void Depths(Brush brush, float width, float height, params ReadOnlySpan<SKPoint> islands)
    {
        using (var all = Brush.Box(0, 0, width, height)) brush.Fill(all, C("#3C9FB8"));
        var random = new Random(11);
        for (int i = 0; i < 46; i++)
        {
            SKColor colour = (i % 4) switch { 0 => C("#2C86A8"), 1 => C("#2F93AE"), 2 => C("#55B7C0"), _ => C("#3A93B5") };
            brush.Glow(random.NextSingle() * width, random.NextSingle() * height, 380 + random.NextSingle() * 520, colour.Veil(.55f));
        }
        for (int i = 1; i < islands.Length; i++)
            brush.Glow((islands[i - 1].X + islands[i].X) / 2, (islands[i - 1].Y + islands[i].Y) / 2, 430, C("#5FC3C4").Veil(.4f));
        foreach (SKPoint island in islands)
        {
            brush.Glow(island.X, island.Y + 20, 620, C("#66CBC6").Veil(.6f));
            brush.Glow(island.X, island.Y + 20, 430, C("#9BE3D2").Veil(.6f));
        }
        // The far ends are still to be drawn: paper shows through the mist.
        for (int i = 0; i < 90; i++)
        {
            float along = i / 90f * 2 * (width + height), x = along < width ? along : along < width + height ? width : along < 2 * width + height ? 2 * width + height - along : 0;
            float y = along < width ? 0 : along < width + height ? along - width : along < 2 * width + height ? height : 2 * (width + height) - along;
            brush.Glow(x, y, 300 + random.NextSingle() * 240, C("#E9F1E6").Veil(.5f));
        }
    }

    /// <summary>Long swells over the depths, made to repeat.</summary>
    public static void Sea(Brush brush, float size)
    {
        var random = new Random(4);
        for (int i = 0; i < 34; i++)
        {
            float x = random.NextSingle() * size, y = random.NextSingle() * size, w = 18 + random.NextSingle() * 38;
            SKColor colour = i % 3 == 0 ? C("#1F7396").Veil(.2f) : SKColors.White.Veil(.2f);
            // What crosses an edge comes in again on the other side.
            foreach (var (dx, dy) in new[] { (0f, 0f), (-size, 0f), (0f, -size), (-size, -size) })
                brush.Line($"M{x + dx} {y + dy} q{w / 4} -6 {w / 2} 0 q{w / 4} 6 {w / 2} 0", colour, 2.4f);
        }
    }

    /// <summary>One dash of a pilot's route, 34 by 12.</summary>
    public static void Route(Brush brush)
    {
        brush.Line("M7 7 H27", C("#1C5D7C").Veil(.35f), 7);
        brush.Line("M7 5.5 H27", C("#FFF6DC").Veil(.95f), 6);
    }

    /// <summary>The geomancer's needle: brass rings on lacquer, the red end points south as it should. 300 by 300.</summary>
    public static void Compass(Brush brush) => brush.At(150, 150, 1, 0, a =>
    {
        a.Glow(0, 10, 148, C("#1C5D7C").Veil(.45f));
        a.Ball(0, 0, 124, 124, C("#A9542F"), 4, 10);
        a.Ball(0, 0, 104, 104, Inks.Paper, 3, 5);
        for (int i = 0; i < 24; i++)
        {
            float angle = i * MathF.Tau / 24, inner = i % 3 == 0 ? 84 : 92;
            a.Line($"M{MathF.Cos(angle) * inner:0.#} {MathF.Sin(angle) * inner:0.#} L{MathF.Cos(angle) * 100:0.#} {MathF.Sin(angle) * 100:0.#}", i % 3 == 0 ? Inks.Lacquer : Inks.InkSoft, i % 3 == 0 ? 5 : 2.6f);
        }
        using (var star = Brush.Star(0, 0, 78, 20, 8)) a.Form(star, Inks.PaperDeep, 2.2f, 4);
        using (var star = Brush.Star(0, 0, 86, 24, 4)) a.Form(star, Inks.Gold, 2.8f, 6);
        a.Form("M-11 0 L0 76 L11 0 Z", Inks.Lacquer, 2.8f, 4);
        a.Form("M-11 0 L0 -76 L11 0 Z", Inks.Indigo, 2.8f, 4);
        a.Ball(0, 0, 14, 14, Inks.Gold, 2.8f, 4);
        a.Dot(-4, -5, 4, SKColors.White.Veil(.8f), 2);
    });

    /// <summary>He has been smiling since the islands were charted. 180 by 96.</summary>
    public static void Whale(Brush brush) => brush.At(80, 66, 1, 0, a =>
    {
        a.Line("M-6 -38 C-8 -58 -26 -58 -28 -46 M-4 -38 C-2 -60 18 -58 18 -46", SKColors.White.Veil(.9f), 5);
        a.Form("M52 4 C60 -8 58 -20 50 -30 C64 -30 70 -24 72 -16 C78 -22 88 -22 94 -16 C86 -8 78 4 68 10 Z", C("#4E7FA8"), 3, 4);
        a.Form("M-58 8 C-62 -22 -34 -38 -6 -36 C26 -34 42 -12 66 0 C58 12 30 16 0 16 C-24 16 -46 14 -58 8 Z", C("#4E7FA8"), 3, 6);
        a.Form("M-57 2 C-40 8 -16 8 4 -2 C4 8 0 14 -6 16 C-28 16 -50 14 -57 2 Z", Inks.PaperLight, 2, 0);
        a.Line("M-34 -12 q4 -5 8 0", Inks.Ink, 3);
        a.Line("M-76 14 q10 8 20 0 q10 8 20 0 q10 8 20 0 q10 8 20 0 q10 8 20 0 q10 8 20 0 q10 8 20 0", SKColors.White.Veil(.85f), 4);
    });

    /// <summary>Reefs between the islands, 80 by 48.</summary>
    public static void Rocks(Brush brush) => brush.At(38, 28, 1, 0, a =>
    {
        a.Line("M-34 10 Q0 24 38 8", SKColors.White.Veil(.6f), 5);
        a.Form("M-28 8 C-26 -12 -12 -16 -8 -2 C0 -26 20 -24 18 -4 C26 -10 34 0 32 8 C12 14 -12 14 -28 8 Z", C("#A79C8C"), 2.8f, 4);
        a.Form("M-22 0 C-20 -10 -12 -12 -9 -3 Z", Inks.Leaf, 1.6f, 1);
    });

    /// <summary>A bank of cloud, 400 by 200, as porcelain painters draw it: heaps of billows, small ones below, each with its own light and shade.</summary>
    public static void Cloud(Brush brush, int kind)
    {
        var random = new Random(kind * 7 + 2);
        // From the back: the tall heap, the shoulders, then what rolls out in front. The belly hangs lowest in the middle.
        (float X, float Y, float R)[] puffs = [.. Billows.Select(puff => (kind == 1 ? 400 - puff.X : puff.X, puff.Y, puff.R))
            .Select(puff => (puff.Item1 + random.Next(-9, 10), puff.Y + random.Next(-6, 7), puff.R * (.9f + random.NextSingle() * .2f)))];
        SKPath shape = new();
        foreach (var (x, y, r) in puffs)
        {
            using SKPath puff = Brush.Oval(x, y, r, r * .86f), before = shape;
            shape = before.Op(puff, SKPathOp.Union);
        }
        using (shape)
        {
            brush.Line(shape, C("#8FB6D0"), 4);
            brush.Fill(shape, C("#E3EEF6"));
            brush.Inside(shape, a =>
            {
                for (int i = 0; i < puffs.Length; i++)
                {
                    var (x, y, r) = puffs[i];
                    using SKPath puff = Brush.Oval(x, y, r, r * .86f);
                    // A soft seam where one billow stands before another.
                    a.Shadow(puff, 0, -2, 6, C("#8AA8D0").Veil(.42f));
                    using var volume = SKShader.CreateRadialGradient(new SKPoint(x - r * .3f, y - r * .6f), r * 1.9f,
                        [C("#FFFFFF"), C("#FFFCF4"), C("#E4ECF7"), C("#B9CCE8")], [0, .42f, .7f, 1], SKShaderTileMode.Clamp);
                    using var paint = new SKPaint { Shader = volume, IsAntialias = true };
                    a.Canvas.DrawPath(puff, paint);
                    if (Swirls.Contains(i))
                        a.Line($"M{x - r * .62f} {y + r * .12f} C{x - r * .62f} {y - r * .6f} {x + r * .4f} {y - r * .6f} {x + r * .36f} {y} C{x + r * .32f} {y + r * .36f} {x - r * .12f} {y + r * .34f} {x - r * .06f} {y - r * .02f}", C("#94B2D6").Veil(.8f), 2.4f);
                }
                a.Wash(shape, SKColors.Transparent, SKColors.Transparent, C("#9DB4DC").Veil(.1f), C("#9DB4DC").Veil(.5f));
            });
        }
    }

    static readonly (float X, float Y, float R)[] Billows =
    [
        (146, 84, 44), (212, 70, 55), (278, 92, 41), (94, 116, 35), (176, 112, 47), (252, 114, 45), (318, 122, 31),
        (56, 138, 20), (126, 142, 32), (206, 146, 36), (284, 144, 30), (344, 138, 19)
    ];

    static readonly int[] Swirls = [1, 3, 9, 10];

    /// <summary>The cream-white bank that closes over the view while an island comes, 512 by 288; drawn many times enlarged, so nothing in it is sharp.</summary>
    public static void Veil(Brush brush)
    {
        brush.Canvas.SaveLayer();
        var random = new Random(12);
        for (int i = 0; i < 110; i++)
        {
            float x = random.NextSingle() * 512, y = random.NextSingle() * 288, r = 80 + random.NextSingle() * 70;
            float edge = Math.Clamp(Math.Min(Math.Min(x, 512 - x) / 110, Math.Min(y, 288 - y) / 80), 0, 1);
            brush.Glow(x, y + r * .16f, r, C("#E4EBEC").Veil(edge * .34f));
            brush.Glow(x, y, r, C("#FFFBF0").Veil(edge * .62f));
        }
        // Its own edge runs out too, so that it can open over a bright map.
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12);
        using var shape = new SKPaint { MaskFilter = soft };
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstIn };
        brush.Canvas.SaveLayer(cut);
        brush.Canvas.DrawOval(256, 150, 168, 72, shape);
        for (int i = 0; i < 11; i++)
        {
            float angle = i * MathF.Tau / 11;
            brush.Canvas.DrawCircle(256 + 158 * MathF.Cos(angle), 148 + 62 * MathF.Sin(angle), 44 + i * 5 % 14, shape);
        }
        brush.Canvas.Restore();
        brush.Canvas.Restore();
    }
}
