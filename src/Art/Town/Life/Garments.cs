namespace Lanting.Art;

enum Tailoring { Robe, Dress, Jacket, Wide, Habit, Gown, Smock, Apron }

/// <param name="Trim">Jacket over a skirt, trousers, vest or hem.</param>
sealed record Garment(Tailoring Tailoring, SKColor Cloth, SKColor Trim);

/// <summary>What people wear from the neck down, painted from the place where they stand.</summary>
static class Garments
{
    static readonly SKColor Skin = new(0xFB, 0xD2, 0xA6), Tan = new(0xE4, 0xAC, 0x7C);

    /// <summary>Clear colours: a green or a brown one would vanish on grass and earth.</summary>
    static readonly SKColor Red = new(0xF0, 0x50, 0x3A), Blue = new(0x42, 0x90, 0xE0), Jade = new(0x3C, 0xC0, 0xAE), Amber = new(0xFF, 0xBC, 0x3A), Violet = new(0xBC, 0x70, 0xD0), Cream = new(0xFF, 0xF8, 0xE8), Rose = new(0xFA, 0x8E, 0xAC),
        Navy = new(0x40, 0x5E, 0xA0), Hemp = new(0xE8, 0xCC, 0x98), Earth = new(0xA8, 0x6C, 0x46), Orange = new(0xF4, 0x8A, 0x3C), Lilac = new(0xAE, 0xB8, 0xDC), Saffron = new(0xF4, 0xA0, 0x2C), Sky = new(0x9E, 0xD8, 0xF6), Wine = new(0xB4, 0x3C, 0x5E);

    static readonly Garment[] All =
    [
        new(Tailoring.Dress, Rose, Cream), new(Tailoring.Dress, Jade, Amber), new(Tailoring.Dress, Red, Sky), new(Tailoring.Dress, Amber, Wine), new(Tailoring.Dress, Violet, Cream), new(Tailoring.Dress, Sky, Rose), new(Tailoring.Dress, Cream, Jade),
        new(Tailoring.Robe, Blue, Navy), new(Tailoring.Robe, Jade, Cream), new(Tailoring.Robe, Cream, Blue), new(Tailoring.Robe, Red, Wine), new(Tailoring.Wide, Violet, Amber), new(Tailoring.Wide, Orange, Earth), new(Tailoring.Robe, Lilac, Cream), new(Tailoring.Wide, Navy, Red),
        new(Tailoring.Jacket, Blue, Earth), new(Tailoring.Jacket, Hemp, Navy), new(Tailoring.Jacket, new(0xC8, 0x6C, 0x42), Hemp), new(Tailoring.Jacket, Orange, Earth), new(Tailoring.Jacket, Cream, Lilac),
        new(Tailoring.Habit, Saffron, Wine), new(Tailoring.Habit, Lilac, Navy),
        new(Tailoring.Gown, Wine, Amber), new(Tailoring.Gown, Lilac, Cream), new(Tailoring.Gown, Earth, Hemp),
        new(Tailoring.Smock, Red, Amber), new(Tailoring.Smock, Amber, Red), new(Tailoring.Smock, Sky, Blue), new(Tailoring.Smock, Jade, Cream),
        new(Tailoring.Apron, Blue, Cream), new(Tailoring.Apron, new(0xC8, 0x6C, 0x42), Cream), new(Tailoring.Apron, Jade, Cream), new(Tailoring.Apron, Lilac, Navy),
    ];

    public static readonly int[] Dresses = [0, 1, 2, 3, 4, 5, 6], Robes = [7, 8, 9, 10, 11, 12, 13, 14], Jackets = [15, 16, 17, 18, 19], Habits = [20, 21], Gowns = [22, 23, 24], Smocks = [25, 26, 27, 28], Aprons = [29, 30, 31, 32];

    public static int Count => All.Length;

    public static void Paint(Stage stage, int which, bool back)
    {
        var (cut, cloth, trim) = All[which];
        switch (cut)
        {
            case Tailoring.Dress: Dress(stage, cloth, trim, back); break;
            case Tailoring.Jacket: Jacket(stage, cloth, back); break;
            default: Robe(stage, cut, cloth, trim, back); break;
        }
    }

    static void Robe(Stage stage, Tailoring cut, SKColor cloth, SKColor trim, bool back)
    {
        float belly = cut == Tailoring.Wide ? 1.5f : cut == Tailoring.Smock ? 0.7f : 0, hem = cut == Tailoring.Gown ? -1.2f : cut == Tailoring.Smock ? -3 : -2;
        Body(stage, cloth, 2.6f + belly * 0.3f, 4.3f + belly, 4.5f + belly * 0.5f, hem);
        stage.Line(trim, 0.9f, new SKPoint(-4.2f - belly * 0.5f, hem - 0.9f), new SKPoint(0, hem + 0.2f), new SKPoint(4.2f + belly * 0.5f, hem - 0.9f));
        if (cut == Tailoring.Habit)
        {
            stage.Line(trim, 1.8f, new SKPoint(2, -12.4f), new SKPoint(-3.6f, -6));
            return;
        }
        if (cut == Tailoring.Gown && !back) stage.Polygon(trim, new(-0.9f, -13), new(0.9f, -13), new(1.2f, -2), new(-1.2f, -2));
        stage.Canvas.DrawRect(-3.6f - belly, -8.6f, 7.2f + belly * 2, 1.5f, stage.Fill(cut == Tailoring.Wide ? trim : Palette.Lacquer));
        if (back) return;
        stage.Line(Palette.Paper, 0.9f, new SKPoint(-1.5f, -13), new SKPoint(0.3f, -10.4f), new SKPoint(1.7f, -13));
        stage.Line(trim.Lit(0.8f), 0.9f, new SKPoint(1, -7.4f), new SKPoint(1.5f, -4.4f));
        if (cut == Tailoring.Apron) stage.Polygon(trim, new(-2.5f, -10.6f), new(2.7f, -10.6f), new(3.7f, -2.8f), new(-3.5f, -2.8f));
    }

    /// <summary>A short jacket, a wide skirt tied high, and a scarf.</summary>
    static void Dress(Stage stage, SKColor cloth, SKColor trim, bool back)
    {
        Body(stage, cloth, 2.3f, 3.4f, 5.2f, -1.6f);
        stage.Line(cloth.Lit(0.55f), 0.6f, new SKPoint(-1, -8.6f), new SKPoint(-2, -2));
        stage.Line(cloth.Lit(0.55f), 0.6f, new SKPoint(1.2f, -8.6f), new SKPoint(2, -2));
        stage.Polygon(trim, new(-2.5f, -13.3f), new(2.5f, -13.3f), new(3, -9.6f), new(-3, -9.6f));
        stage.Line(cloth.Lit(0.45f), 1.2f, new SKPoint(-2.9f, -9.6f), new SKPoint(2.9f, -9.6f));
        if (back) return;
        stage.Line(Palette.Paper, 0.8f, new SKPoint(-1.3f, -13.2f), new SKPoint(0.4f, -11), new SKPoint(1.6f, -13.2f));
        stage.Line(trim, 0.9f, new SKPoint(0.2f, -9), new SKPoint(-0.4f, -5.6f));
        stage.Line(trim, 0.9f, new SKPoint(0.5f, -9), new SKPoint(1.2f, -6));
    }

    static void Jacket(Stage stage, SKColor cloth, bool back)
    {
        Body(stage, cloth, 2.8f, 3.5f, 3.9f, -5.4f);
        stage.Line(Palette.TimberDark, 1.1f, new SKPoint(-3.4f, -8), new SKPoint(3.4f, -8));
        if (back) return;
        stage.Polygon(Tan, new(-1.2f, -13.2f), new(1.5f, -13.2f), new(0.4f, -10.6f));
        stage.Line(cloth.Lit(0.4f), 0.7f, new SKPoint(0.4f, -10.6f), new SKPoint(0.6f, -5.6f));
    }

    static void Body(Stage stage, SKColor cloth, float shoulders, float waist, float hem, float foot)
    {
        var builder = new SKPathBuilder();
        builder.MoveTo(-shoulders, -13.4f);
        builder.QuadTo(-waist, -7, -hem, foot - 0.4f);
        builder.QuadTo(0, foot + 1.2f, hem, foot - 0.4f);
        builder.QuadTo(waist, -7, shoulders, -13.4f);
        builder.Close();
        using SKPath path = builder.Detach();
        using var shader = SKShader.CreateLinearGradient(new(-4, 0), new(5, 0), [cloth.Towards(SKColors.White, 0.3f), cloth, cloth.Lit(0.55f)], SKShaderTileMode.Clamp);
        stage.Canvas.DrawPath(path, stage.Fill(shader));
    }

    /// <summary>Hanging from the shoulder.</summary>
    public static void Sleeve(Stage stage, int which)
    {
        var (cut, cloth, trim) = All[which];
        SKColor colour = (cut == Tailoring.Dress ? trim : cloth).Towards(SKColors.White, 0.14f);
        float cuff = cut switch { Tailoring.Jacket or Tailoring.Apron => 1.2f, Tailoring.Smock => 1.3f, _ => 1.9f }, end = cut == Tailoring.Jacket ? 3.4f : 5;
        if (cut == Tailoring.Jacket) stage.Line(Tan, 1.7f, new SKPoint(0, 2), new SKPoint(0, 5.4f));
        stage.Canvas.DrawCircle(0, Villager.ArmLength, 1.15f, stage.Fill(cut == Tailoring.Jacket ? Tan : Skin));
        stage.Polygon(colour, new(-1.2f, -0.6f), new(1.2f, -0.6f), new(cuff, end), new(-cuff, end));
        stage.Canvas.DrawCircle(0, -0.4f, 1.2f, stage.Fill(colour));
        stage.Line(cut == Tailoring.Jacket ? cloth.Lit(0.5f) : trim, 0.6f, new SKPoint(-cuff, end - 0.2f), new SKPoint(cuff, end - 0.2f));
    }

    /// <summary>The first garment whose legs look the same: those under robes all do.</summary>
    public static int LegsLike(int which) => Array.FindIndex(All, garment => TrousersOf(garment) == TrousersOf(All[which]));

    static SKColor? TrousersOf(Garment garment) => garment.Tailoring == Tailoring.Jacket ? garment.Trim : null;

    /// <summary>From the place where one stands; robes hide most of them.</summary>
    /// <param name="stride">From −1 to 1.</param>
    public static void Legs(Stage stage, int which, float stride)
    {
        Leg(-1);
        Leg(1);

        void Leg(int side)
        {
            stage.Canvas.Save();
            stage.Canvas.Translate(side * 1.5f, -Villager.Hip);
            stage.Canvas.RotateDegrees(-side * stride * 20);
            if (TrousersOf(All[which]) is { } trousers)
            {
                stage.Line(trousers, 2.7f, new SKPoint(0, 0), new SKPoint(0.1f, 3.4f));
                stage.Line(Tan, 1.8f, new SKPoint(0.1f, 4), new SKPoint(0.1f, 4.6f));
            }
            else stage.Line(Palette.Lacquer, 1.8f, new SKPoint(0.1f, 1), new SKPoint(0.1f, 4.6f));
            stage.Line(Palette.Lacquer, 1.7f, new SKPoint(0, 5), new SKPoint(1, 5));
            stage.Canvas.Restore();
        }
    }
}
