namespace Lanting.Art;

/// <summary>A building yard, cell by cell: trodden earth below, bamboo poles along the edges.</summary>
static class Yard
{
    /// <summary>How much one layer of scaffolding stands above the one below.</summary>
    const float Layer = 25;

    static readonly SKColor Earth = new(0xC6, 0x9C, 0x66);

    /// <param name="outer">The sides on which the yard ends.</param>
    public static Painted Floor(Arms outer, int seed) => Easel.Paint(1, 20, seed, false, stage => Clutter(stage, outer, seed), null, stage =>
    {
        using (SKPath edge = Ragged(stage, outer)) stage.Canvas.DrawPath(edge, stage.Fill(Earth));
        stage.Canvas.Save();
        using (SKPath edge = Ragged(stage, outer)) stage.Canvas.ClipPath(edge, SKClipOperation.Intersect, true);
        using (Face face = stage.Floor(0, Stage.Cell, 0, Stage.Cell))
            for (int i = 0; i < 70; i++)
                face.Disc(Earth.Vary(stage.Luck, 0.16f).Fade(0.55f), stage.Luck.Next() * 60, stage.Luck.Next() * 60, stage.Luck.Between(0.6f, 5));
        stage.Canvas.Restore();
    });

    static SKPath Ragged(Stage stage, Arms outer)
    {
        const int steps = 6;
        var luck = new Luck(5);
        var points = new List<SKPoint>();
        float Off(Arms side) => outer.HasFlag(side) ? luck.Between(2, 5.5f) : -0.4f;
        for (int i = 0; i < steps; i++) points.Add(stage.At(Stage.Cell * i / steps, Off(Arms.UpperRight)));
        for (int i = 0; i < steps; i++) points.Add(stage.At(Stage.Cell - Off(Arms.LowerRight), Stage.Cell * i / steps));
        for (int i = steps; i > 0; i--) points.Add(stage.At(Stage.Cell * i / steps, Stage.Cell - Off(Arms.LowerLeft)));
        for (int i = steps; i > 0; i--) points.Add(stage.At(Off(Arms.UpperLeft), Stage.Cell * i / steps));
        return Stage.Outline(points.ToArray());
    }

    static void Clutter(Stage stage, Arms outer, int seed)
    {
        if (outer != Arms.None && seed % 3 != 0) return;
        Prop heap = stage.Luck.Pick(Crafts.Planks, Stores.Sacks, Crafts.Logs, Stores.Barrels);
        heap.Paint(stage, stage.Luck.Between(24, 36), stage.Luck.Between(24, 36));
    }

    /// <summary>Scaffolding on one side of one cell.</summary>
    /// <param name="stage">0 to 2: poles, rails, planks to walk on.</param>
    public static Painted Scaffold(Arms side, int stage) => Easel.Paint(1, 80, 3, false, s => Poles(s, side, stage));

    static void Poles(Stage stage, Arms side, int progress)
    {
        bool frontal = side is Arms.LowerLeft or Arms.UpperRight;
        float at = side is Arms.LowerLeft or Arms.LowerRight ? 56 : 4, light = frontal ? 1.05f : 0.68f, top = progress == 0 ? Layer + 6 : Layer * 2 + 5;
        SKPoint Spot(float along, float z, float off = 0) => frontal ? stage.At(along, at + off, z) : stage.At(at + off, along, z);
        void Cane(SKPoint a, SKPoint b, float width)
        {
            stage.Line(Palette.Bamboo.Lit(light * 0.5f), width, a, b);
            stage.Line(Palette.Bamboo.Lit(light), width * 0.55f, new SKPoint(a.X - 0.4f, a.Y - 0.3f), new SKPoint(b.X - 0.4f, b.Y - 0.3f));
        }
        for (float z = Layer; z <= Layer * 2 && progress > 0; z += Layer)
        {
            if (progress == 2) stage.Polygon(Palette.Plank.Lit(light * 0.9f), Spot(0, z - 1, -5), Spot(60, z - 1, -5), Spot(60, z - 1, 2), Spot(0, z - 1, 2));
            Cane(Spot(-1, z), Spot(61, z), 2.4f);
        }
        if (progress == 2) Cane(Spot(3, 2, 1), Spot(57, Layer * 2 - 2, 1), 1.8f);
        foreach (float along in (ReadOnlySpan<float>)[3, 30, 57])
        {
            Cane(Spot(along, 0), Spot(along, top), 2.8f);
            for (float z = Layer; z <= Layer * 2 && progress > 0; z += Layer) stage.Canvas.DrawCircle(Spot(along, z), 1.6f, stage.Fill(Palette.Vermilion));
        }
    }
}
