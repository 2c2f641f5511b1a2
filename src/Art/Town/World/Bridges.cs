namespace Lanting.Art;

/// <summary>Ways over water. The near railing is a picture of its own, so walkers pass behind it.</summary>
static class Bridges
{
    const float Rise = 11;

    /// <summary>The arch and its far railing, without water: boats pass between the canal below and this.</summary>
    public static Painted Deck(Way upper, Arms along, int seed = 0) =>
        Easel.Paint(1, 30, seed, !LeadsToLowerRight(along), stage => Span(stage, upper));

    public static Painted Railing(Way upper, Arms along) =>
        Easel.Paint(1, 30, 0, !LeadsToLowerRight(along), stage => Rail(stage, Edge(upper)));

    /// <summary>How the upper way runs. One that nobody joined yet leads from the lower left to the upper right.</summary>
    public static bool LeadsToLowerRight(Arms along) =>
        (along & (Arms.LowerLeft | Arms.UpperRight)) == 0 && along != 0 || (along & (Arms.UpperLeft | Arms.LowerRight)) == (Arms.UpperLeft | Arms.LowerRight);

    static float Edge(Way upper) => upper == Way.Road ? 24 : 17;

    static float Height(float x) => Rise * MathF.Sin(MathF.PI * Math.Clamp(x / 60, 0, 1));

    static void Span(Stage stage, Way upper)
    {
        float half = Edge(upper), near = 30 + half, far = 30 - half;
        Arch(stage, near);
        const int planks = 20;
        for (int i = 0; i < planks; i++)
        {
            float a = i * 3f, b = a + 3;
            SKColor colour = (upper == Way.Road ? new SKColor(0xE6, 0xD6, 0xB6) : Palette.Plank).Vary(stage.Luck, 0.06f).Lit(1.1f - i * 0.014f);
            stage.Polygon(colour, stage.At(a, far, Height(a)), stage.At(b, far, Height(b)), stage.At(b, near, Height(b)), stage.At(a, near, Height(a)));
            stage.Line(Palette.Outline.Fade(0.25f), 0.6f, stage.At(b, far, Height(b)), stage.At(b, near, Height(b)));
        }
        Rail(stage, -half);
    }

    static void Arch(Stage stage, float y)
    {
        var builder = new SKPathBuilder();
        builder.MoveTo(stage.At(8, y, -8));
        builder.LineTo(stage.At(8, y));
        for (int i = 0; i <= 20; i++) builder.LineTo(stage.At(i * 3, y, Height(i * 3)));
        builder.LineTo(stage.At(52, y));
        builder.LineTo(stage.At(52, y, -8));
        for (int i = 0; i <= 16; i++)
        {
            float angle = MathF.PI * i / 16;
            builder.LineTo(stage.At(30 + MathF.Cos(angle) * 17, y, -8 + MathF.Sin(angle) * 14));
        }
        builder.Close();
        using SKPath side = builder.Detach();
        stage.Canvas.DrawPath(side, stage.Fill(new SKColor(0xC4, 0xB8, 0xA4).Lit(stage.LightOn(System.Numerics.Vector3.UnitY))));
    }

    static void Rail(Stage stage, float off)
    {
        float y = 30 + off;
        SKColor stone = new(0xE6, 0xDA, 0xC4);
        const int steps = 20;
        Span<SKPoint> slab = stackalloc SKPoint[steps * 2 + 2], top = stackalloc SKPoint[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            slab[i] = stage.At(i * 3, y, Height(i * 3) + 1);
            slab[^(i + 1)] = top[i] = stage.At(i * 3, y, Height(i * 3) + 7.5f);
        }
        // Slabs between the posts: bars would be white noise from afar.
        stage.Polygon(stone.Towards(Palette.StoneDark, 0.35f), slab);
        stage.Line(stone.Lit(0.35f), 2.8f, top);
        for (int i = 0; i <= steps; i++) top[i].Y -= 0.6f;
        stage.Line(stone.Towards(SKColors.White, 0.3f), 1.5f, top);
        for (int i = 0; i < 4; i++)
        {
            float x = 3 + i * 18;
            stage.Line(stone.Lit(0.3f), 3.6f, stage.At(x, y, Height(x)), stage.At(x, y, Height(x) + 9));
            stage.Line(stone, 2.2f, stage.At(x - 0.3f, y, Height(x)), stage.At(x - 0.3f, y, Height(x) + 9));
            Solid.Ball(stage, stone, x, y, Height(x) + 8.5f, 2);
        }
    }
}
