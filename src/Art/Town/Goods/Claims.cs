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

    /// <summary>The same board on a raft.</summary>
    public static readonly Prop BuySignAfloat = BuySign with { Paint = (stage, x, y) => OnRaft(stage, x, y, BuySign.Paint) };

    /// <summary>Planks and two barrels that carry something over water.</summary>
    public static void OnRaft(Stage stage, float x, float y, Action<Stage, float, float> load)
    {
        for (int i = -1; i <= 1; i += 2) stage.Line(new SKColor(0x9A, 0x66, 0x3E).Lit(0.6f), 7, stage.At(x - 22, y + i * 10, 1), stage.At(x + 22, y + i * 10, 1));
        for (int i = 0; i < 8; i++) Block.Plain(stage, Palette.Plank.Vary(stage.Luck, 0.14f), x - 24 + i * 6, x - 18.6f + i * 6, y - 13, y + 13, 3, 5);
        stage.Canvas.Save();
        stage.Canvas.Translate(0, -5);
        load(stage, x, y);
        stage.Canvas.Restore();
    }
}
