using System.Numerics;

namespace Lanting.Art;

enum Cover { Tiles, Thatch, Flat }

/// <summary>What stands on the middle of a main ridge.</summary>
enum Adornment { None, Gourd, Openwork }

/// <summary>
/// A whole roof over a rectangle. <c>Hip</c> 0 is a plain gable, 1 a full hipped roof,
/// between them the gable sits on a skirt; on a square, 1 makes a pyramid.
/// </summary>
sealed record Roof(SKColor Colour, Cover Cover = Cover.Tiles)
{
    public float Hip { get; init; }
    public float Pitch { get; init; } = 0.95f;
    public float Overhang { get; init; } = 9;
    public float Lift { get; init; } = 7;
    public bool Snow { get; init; }
    public SKColor Gable { get; init; } = Palette.Plaster;

    public Adornment Adornment { get; init; }

    /// <summary>What the owner spent on its edges: 0 nothing, 1 and 2 white lime, 3 tiles of another glaze, with gold only where the ridge ends.</summary>
    public int Finish { get; init; }

    /// <summary>Warm roofs have cool edges, and blue and green ones each other's: a street of rich houses stays calm.</summary>
    public static SKColor Edge(SKColor tile) =>
        (tile.Red > tile.Blue + 20 ? Palette.JadeRoof : tile.Green > tile.Blue ? Palette.InkRoof : new SKColor(0x3F, 0x8F, 0x88)).Towards(Palette.Outline, 0.08f);

    public float HeightOver(float width, float depth) => (Math.Min(width, depth) / 2 + Overhang) * Pitch;

    /// <summary>The ridge follows the longer side.</summary>
    public void Raise(Stage stage, float x0, float x1, float y0, float y1, float z)
    {
        if (Cover == Cover.Flat)
        {
            FlatRoof.Raise(stage, x0, x1, y0, y1, z, Gable);
            return;
        }
        bool across = y1 - y0 > x1 - x0 + 0.1f;
        var frame = new Frame(x0 - Overhang, x1 + Overhang, y0 - Overhang, y1 + Overhang, z - Overhang * Pitch * 0.45f, across);
        float run = frame.Depth / 2, rise = run * Pitch, hip = run * Hip;

        Slope Long(float v, float inward) => new(frame.Point(0, v), frame.U, frame.Length, frame.V * inward, run, rise) { Hip = hip, Lift = Lift };
        Slope End(float u, float inward) => new(frame.Point(u, 0), frame.V, frame.Depth, frame.U * inward, run, rise) { Hip = run, Top = 1 - Hip, Lift = Lift };

        Slope back = Long(0, 1), front = Long(frame.Depth, -1), end = End(frame.Length, -1);
        using (var hidden = back.Whole(stage)) stage.Canvas.DrawPath(hidden, stage.Fill(Palette.TimberDark));
        if (Hip < 1) GableWall(stage, front, back, frame.Length - (Hip > 0 ? hip + 3 : Overhang));
        if (across)
        {
            Lay(stage, front);
            if (Hip > 0) Lay(stage, end);
        }
        else
        {
            if (Hip > 0) Lay(stage, end);
            Lay(stage, front);
        }
        Caps(stage, front, back, hip);
    }

    void Lay(Stage stage, Slope slope)
    {
        if (Cover == Cover.Thatch) Thatch.Lay(stage, slope, Colour);
        else Tiles.Lay(stage, slope, Colour);
        if (Finish > 2 && Cover == Cover.Tiles) Border(stage, slope);
        if (Snow) SnowCover.Lay(stage, slope);
    }

    /// <summary>The lowest rows in the glaze of the edges: it shows from afar that a roof was dear.</summary>
    void Border(Stage stage, Slope slope)
    {
        if (slope.Run < 12) return;
        float light = stage.LightOn(slope.Normal);
        SKColor glaze = Edge(Colour).Towards(SKColors.White, 0.12f).Lit(light);
        using (SKPath band = slope.Whole(stage, 0.74f, 0.97f)) stage.Canvas.DrawPath(band, stage.Fill(glaze.Fade(0.78f)));
        using (SKPath line = slope.Whole(stage, 0.71f, 0.74f)) stage.Canvas.DrawPath(line, stage.Fill(Palette.Plaster.Lit(light).Fade(0.7f)));
    }

    void GableWall(Stage stage, Slope front, Slope back, float s)
    {
        const int steps = 8;
        float top = Hip > 0 ? 1 - Hip : 0.84f;
        var points = new List<SKPoint>();
        for (int i = 0; i <= steps; i++) points.Add(stage.At(back.At(s, top * (steps - i) / steps)));
        for (int i = 1; i <= steps; i++) points.Add(stage.At(front.At(s, top * i / steps)));
        float light = stage.LightOn(front.Along);
        using var wall = Stage.Outline(points.ToArray());
        stage.Canvas.DrawPath(wall, stage.Fill(Gable.Lit(light)));
        SKPoint apex = stage.At(front.At(s, 0.05f)), foot = stage.At(front.At(s, 0) - Vector3.UnitZ * front.Rise * 0.75f);
        stage.Line(Palette.Timber.Lit(light), 2.4f, apex, foot);
        stage.Line(Palette.Timber.Lit(light), 2, stage.At(back.At(s, 0.5f)), stage.At(front.At(s, 0.5f)));
        using var soffit = back.Strip(stage, s, front.Length - (Hip > 0 ? front.Run * Hip : 0), 0, top);
        stage.Canvas.DrawPath(soffit, stage.Fill(Palette.TimberDark.Lit(light)));
    }

    void Caps(Stage stage, Slope front, Slope back, float hip)
    {
        SKColor cap = Finish > 2 ? Edge(Colour) : Snow ? Palette.Snow : Finish > 0 ? Palette.Plaster : Colour.Towards(Palette.Outline, 0.12f);
        float size = Math.Clamp(front.Run * 0.11f, 3, 6), length = front.Length, horn = size * (1.9f + Finish * 0.25f);
        if (Cover == Cover.Thatch)
        {
            Ridge.Cap(stage, Finish > 2 ? Edge(Colour) : Colour.Towards(Palette.Timber, 0.35f), size + 2, front.At(hip + 1, 0), front.At(length - hip - 1, 0));
            return;
        }
        if (Hip < 1)
        {
            Verge(stage, back, length - hip, cap, size);
            Verge(stage, front, length - hip, cap, size);
            Verge(stage, front, hip, cap, size);
        }
        if (Hip > 0)
        {
            Corner(stage, back, length, cap, size);
            Corner(stage, front, 0, cap, size);
            Corner(stage, front, length, cap, size);
        }
        if (length - 2 * hip < 2) return;
        Ridge.Cap(stage, cap, size * 1.25f, front.At(hip, 0), front.At(length - hip, 0));
        if (Adornment != Adornment.None) Ridge.Adorn(stage, Adornment, Finish > 2 ? Palette.Gold : cap, front.At(hip, 0), front.At(length - hip, 0), size);
        SKColor end = Finish > 2 ? Palette.Gold : cap;
        Ridge.Horn(stage, end, front.At(hip, 0), -front.Along, horn);
        Ridge.Horn(stage, end, front.At(length - hip, 0), front.Along, horn);
    }

    /// <summary>The edge of a gable, from the ridge down to the eave or to the skirt.</summary>
    void Verge(Stage stage, Slope slope, float s, SKColor cap, float size)
    {
        float end = Hip > 0 ? 1 - Hip : 1;
        Span<Vector3> points = stackalloc Vector3[7];
        for (int i = 0; i < 7; i++) points[i] = slope.At(s, end * i / 6);
        Ridge.Cap(stage, cap, size * 0.8f, points);
    }

    void Corner(Stage stage, Slope slope, float end, SKColor cap, float size)
    {
        Span<Vector3> points = stackalloc Vector3[8];
        for (int i = 0; i < 7; i++)
        {
            float t = 1 - Hip + Hip * i / 6, s = slope.Run * (1 - t);
            points[i] = slope.At(end == 0 ? s : slope.Length - s, t);
        }
        Vector3 outward = Vector3.Normalize(points[6] - points[5]);
        points[7] = points[6] + new Vector3(outward.X, outward.Y, 0) * 2.5f + Vector3.UnitZ * 3.5f;
        Ridge.Cap(stage, cap, size * 0.8f, points);
    }

    readonly record struct Frame(float X0, float X1, float Y0, float Y1, float Z, bool Across)
    {
        public float Length => Across ? Y1 - Y0 : X1 - X0;
        public float Depth => Across ? X1 - X0 : Y1 - Y0;
        public Vector3 U => Across ? Vector3.UnitY : Vector3.UnitX;
        public Vector3 V => Across ? Vector3.UnitX : Vector3.UnitY;
        public Vector3 Point(float u, float v) => new Vector3(X0, Y0, Z) + U * u + V * v;
    }
}
