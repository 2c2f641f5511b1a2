using SkiaSharp;

namespace Lanting.Art;

/// <summary>What stands on land the player does not own yet.</summary>
static class Claims
{
    /// <summary>A board that offers the block for sale.</summary>
    public static readonly Prop BuySign = new(40, 10, 20, (stage, x, y) =>
    {
        foreach (float at in new[] { x - 14, x + 14 }) Solid.Cylinder(stage, Palette.Timber, at, y, 0, 2.2f, 47);
        Block.Plain(stage, Palette.Plank, x - 20, x + 20, y - 1.5f, y + 2, 15, 38);
        using (Face board = stage.Front(x - 20, x + 20, y + 2, 15, 38))
        {
            board.Rect(Palette.Timber, 0, 0, 40, 23, 1);
            board.Rect(Palette.Paper, 2, 2, 36, 19, 1);
            board.Write("售", 11.5f, 11.5f, 15, Palette.Vermilion);
            board.Disc(new SKColor(0xC0, 0x7C, 0x1C), 28.4f, 12, 7.4f);
            board.Disc(Palette.Gold, 28, 11.5f, 6.8f);
            board.Rect(new SKColor(0x8A, 0x50, 0x18), 26, 9.5f, 4, 4);
        }
        new Roof(Palette.RustRoof) { Overhang = 3, Pitch = 0.85f, Lift = 4 }.Raise(stage, x - 20, x + 20, y - 4, y + 5, 48);
        for (int i = 0; i < 3; i++) Foliage.Clump(stage, Palette.Leaf, stage.At(x - 16 + i * 15, y + 6), 5, 3.2f);
    });

    /// <summary>The box that waits on some blocks.</summary>
    public static readonly Prop Chest = new(34, 24, 18, (stage, x, y) =>
    {
        SKColor wood = new(0xA8, 0x3C, 0x2A);
        Block.Plain(stage, wood, x - 15, x + 15, y - 9, y + 9, 0, 13);
        using (Face front = stage.Front(x - 15, x + 15, y + 9, 0, 13)) Bands(front);
        using (Face side = stage.Side(x + 15, y - 9, y + 9, 0, 13)) Bands(side);
        const int ribs = 12;
        for (int i = 0; i < ribs; i++)
        {
            float a = MathF.PI * i / ribs, b = MathF.PI * (i + 1) / ribs, light = 0.5f + 0.65f * MathF.Sin((a + b) / 2 * 0.8f + 0.35f);
            SKPoint Rim(float at, float angle) => stage.At(at, y - MathF.Cos(angle) * 9.6f, 13 + MathF.Sin(angle) * 9);
            stage.Polygon(wood.Lit(light), Rim(x - 15.6f, a), Rim(x + 15.6f, a), Rim(x + 15.6f, b), Rim(x - 15.6f, b));
            foreach (float band in new[] { x - 12f, x, x + 12f })
                stage.Polygon(Palette.Gold.Lit(light), Rim(band - 2, a), Rim(band + 2, a), Rim(band + 2, b), Rim(band - 2, b));
        }
        var end = new SKPoint[ribs + 1];
        for (int i = 0; i <= ribs; i++) end[i] = stage.At(x + 15.6f, y - MathF.Cos(MathF.PI * i / ribs) * 9.6f, 13 + MathF.Sin(MathF.PI * i / ribs) * 9);
        stage.Polygon(wood.Lit(0.25f), end);
        stage.Line(Palette.Gold, 1.6f, end);
        SKPoint seal = stage.At(x, y + 10, 12);
        Solid.Ball(stage, Palette.Jade, seal, 4.2f);
        stage.Canvas.DrawCircle(seal.X, seal.Y, 4.4f, stage.Pen(Palette.Gold, 1.3f));
        stage.Glow(stage.At(x, y, 16), 26, Palette.Glow.Fade(0.4f));
    });

    static void Bands(Face face)
    {
        face.Rect(Palette.Gold, 0, 0, face.Width, 2);
        face.Rect(Palette.Gold, 0, face.Height - 2, face.Width, 2);
        for (float x = 1; x < face.Width; x += (face.Width - 6) / 2) face.Rect(Palette.Gold, x, 0, 4, face.Height);
        face.Veil(Palette.Outline, 0, face.Height * 0.4f, face.Width, face.Height * 0.6f, 0, 0.35f);
    }
}
