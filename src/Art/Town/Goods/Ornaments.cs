namespace Lanting.Art;

/// <summary>Small things that people set up only because they are beautiful, or funny.</summary>
static class Ornaments
{
    static readonly SKColor Ice = new(0xB4, 0xE2, 0xF4);

    public static readonly Prop IceCarp = new(26, 22, 26, (stage, x, y) =>
    {
        Block.Plain(stage, Ice.Lit(0.8f), x - 10, x + 10, y - 8, y + 8, 0, 6);
        SKPoint at = stage.At(x, y, 20);
        stage.Polygon(Ice.Lit(0.75f), new(at.X + 5, at.Y + 5), new(at.X + 15, at.Y + 1), new(at.X + 12, at.Y + 8), new(at.X + 15, at.Y + 15));
        stage.Canvas.Save();
        stage.Canvas.RotateDegrees(38, at.X, at.Y);
        Solid.Ball(stage, Ice, at, 13, 0.58f);
        for (int i = 0; i < 4; i++) stage.Canvas.DrawArc(new SKRect(at.X - 4 + i * 4, at.Y - 6, at.X + 2 + i * 4, at.Y + 6), 270, 180, false, stage.Pen(SKColors.White.Fade(0.8f), 1));
        stage.Polygon(Ice.Towards(SKColors.White, 0.5f), new(at.X - 3, at.Y - 6), new(at.X + 3, at.Y - 14), new(at.X + 7, at.Y - 6));
        stage.Canvas.DrawCircle(at.X - 8, at.Y - 2, 1.4f, stage.Fill(Palette.Indigo));
        stage.Canvas.Restore();
        stage.Glow(new SKPoint(at.X - 4, at.Y - 5), 10, SKColors.White.Fade(0.5f));
    });

    /// <summary>A guardian of packed snow with a ribbon round its neck.</summary>
    public static readonly Prop SnowLion = new(28, 28, 36, (stage, x, y) =>
    {
        Block.Paint(stage, x - 13, x + 13, y - 13, y + 13, 0, 8, Skin.Stone);
        SKColor snow = new(0xF6, 0xFA, 0xFF), shade = new(0xC6, 0xDA, 0xF2);
        SKPoint At(float dx, float dy, float up) => stage.At(x + dx, y + dy, 8 + up);
        Solid.Ball(stage, shade, At(2, -7, 6), 7.4f);
        SKPoint tail = At(5, -8, 8);
        for (int i = 0; i < 6; i++) Solid.Ball(stage, i % 2 == 0 ? shade : snow, new SKPoint(tail.X + i % 2 * 2, tail.Y - i * 2.8f), 3.6f - i * 0.25f);
        Solid.Ball(stage, snow, At(0, -2, 10), 9.4f, 1.2f);
        foreach (float leg in (ReadOnlySpan<float>)[-5.4f, 5.4f])
        {
            stage.Line(shade, 6.2f, At(leg, 6, 2), At(leg * 0.8f, 3, 12));
            stage.Line(snow, 3.4f, At(leg - 0.8f, 6, 2.4f), At(leg * 0.8f - 0.8f, 3, 12));
            Solid.Ball(stage, snow, At(leg, 7.4f, 0), 3.3f, 0.75f);
        }
        SKPoint head = At(0, 3, 26);
        for (int ring = 0; ring < 2; ring++)
            for (int i = 0; i < 13; i++)
            {
                var (sin, cos) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / 13);
                float reach = 9.2f - ring * 2.4f;
                Solid.Ball(stage, ring == 0 ? shade : snow, new SKPoint(head.X + cos * reach, head.Y + 0.6f + sin * reach), 2.9f);
            }
        Solid.Ball(stage, snow, head, 6.6f);
        Solid.Ball(stage, snow, new SKPoint(head.X - 0.6f, head.Y + 3), 4, 0.72f);
        stage.Polygon(Palette.Outline.Lit(0.9f), new(head.X - 2, head.Y + 0.9f), new(head.X + 0.8f, head.Y + 0.9f), new(head.X - 0.6f, head.Y + 2.4f));
        stage.Line(Palette.Outline, 0.7f, new SKPoint(head.X - 3.4f, head.Y + 4), new SKPoint(head.X - 0.6f, head.Y + 3.4f), new SKPoint(head.X + 2.2f, head.Y + 4));
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
        {
            stage.Canvas.DrawOval(head.X - 0.4f + way * 2.9f, head.Y - 1.6f, 0.9f, 1.2f, stage.Fill(Palette.Outline));
            stage.Line(shade.Lit(0.7f), 1.2f, new SKPoint(head.X - 0.4f + way * 1.6f, head.Y - 3.4f), new SKPoint(head.X - 0.4f + way * 4.4f, head.Y - 4));
        }
        SKPoint neck = At(0, 5, 17);
        stage.Line(Palette.Lantern, 2.4f, new SKPoint(neck.X - 7, neck.Y - 1), new SKPoint(neck.X, neck.Y + 2), new SKPoint(neck.X + 7, neck.Y - 1));
        Solid.Ball(stage, Palette.Gold, new SKPoint(neck.X, neck.Y + 4), 2.4f);
    });

    /// <summary>Blocks of ice with a flame inside.</summary>
    public static readonly Prop IceLanterns = new(40, 24, 18, (stage, x, y) =>
    {
        foreach (var (dx, dy, size) in (ReadOnlySpan<(float, float, float)>)[(-13, -5, 14), (2, -6, 19), (13, 1, 12), (-4, 7, 10)])
        {
            SKColor glow = stage.Luck.Pick(new SKColor(0xFF, 0xC8, 0x60), new SKColor(0xFF, 0x90, 0x90), new SKColor(0x90, 0xE8, 0xC0));
            Block.Plain(stage, Ice.Towards(glow, 0.3f), x + dx - 4, x + dx + 4, y + dy - 4, y + dy + 4, 0, size);
            SKPoint flame = stage.At(x + dx, y + dy + 4, size * 0.45f);
            stage.Glow(flame, size * 0.85f, glow.Fade(0.95f));
            stage.Canvas.DrawOval(flame.X, flame.Y, 1.4f, 2.8f, stage.Fill(SKColors.White));
        }
    });

    public static readonly Prop Scarecrow = new(24, 14, 26, (stage, x, y) =>
    {
        stage.Line(Palette.Timber, 2.4f, stage.At(x, y), stage.At(x, y, 32));
        SKPoint chest = stage.At(x, y, 20);
        stage.Line(Palette.Timber, 2, new SKPoint(chest.X - 16, chest.Y + 1), new SKPoint(chest.X + 16, chest.Y - 1));
        stage.Polygon(new SKColor(0x3F, 0x86, 0xC9), new(chest.X - 14, chest.Y - 2), new(chest.X + 14, chest.Y - 4), new(chest.X + 13, chest.Y + 4), new(chest.X + 6, chest.Y + 3), new(chest.X + 7, chest.Y + 14), new(chest.X - 7, chest.Y + 15), new(chest.X - 6, chest.Y + 4), new(chest.X - 13, chest.Y + 5));
        stage.Canvas.DrawRect(chest.X - 3, chest.Y + 4, 5, 5, stage.Fill(Palette.Lantern));
        for (int i = -2; i <= 2; i++) foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Line(Palette.Straw, 1.1f, new SKPoint(chest.X + way * 14, chest.Y + 1), new SKPoint(chest.X + way * 19, chest.Y + 2 + i * 1.7f));
        Solid.Ball(stage, Palette.Straw.Towards(SKColors.White, 0.3f), new SKPoint(chest.X, chest.Y - 9), 5.4f);
        foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Canvas.DrawCircle(chest.X + way * 2, chest.Y - 9.4f, 0.9f, stage.Fill(Palette.Outline));
        stage.Line(Palette.Outline, 0.8f, new SKPoint(chest.X - 2, chest.Y - 6.4f), new SKPoint(chest.X + 2, chest.Y - 6.4f));
        Works.Hat(stage, new SKColor(0xE6, 0xB4, 0x4C), x, y, 31, 9, 8);
        stage.Line(Palette.Lacquer, 2.4f, new SKPoint(chest.X + 11, chest.Y - 5), new SKPoint(chest.X + 15, chest.Y - 8));
    });

    public static readonly Prop Daisies = new(34, 28, 14, (stage, x, y) =>
    {
        Street.Stone(stage, stage.At(x - 8, y - 6), 12, 17);
        Street.Stone(stage, stage.At(x + 9, y - 2), 9, 11);
        for (int i = 0; i < 22; i++)
        {
            SKPoint at = stage.At(x + stage.Luck.Between(-14, 14), y + stage.Luck.Between(-3, 12), stage.Luck.Between(2, 9));
            stage.Line(Palette.Leaf.Lit(0.7f), 0.9f, at, new SKPoint(at.X, at.Y + 4));
            Street.Flower(stage, i % 3 == 0 ? new SKColor(0xFA, 0xD2, 0x48) : SKColors.White, at, 3.2f);
        }
    });

    public static readonly Prop SandPit = new(46, 42, 10, (stage, x, y) =>
    {
        foreach (float way in (ReadOnlySpan<float>)[-1, 1]) Block.Plain(stage, Palette.Plank, x - 22, x + 22, y + way * 19 - 1.5f, y + way * 19 + 1.5f, 0, 4);
        foreach (float way in (ReadOnlySpan<float>)[-1, 1]) Block.Plain(stage, Palette.Plank, x + way * 21 - 1.5f, x + way * 21 + 1.5f, y - 20, y + 20, 0, 4);
        using (Face sand = stage.Floor(x - 20, x + 20, y - 18, y + 18, 2)) Paving.Cover(sand, Floor.Sand);
        SKColor wet = new(0xE4, 0xBC, 0x78);
        Solid.Cylinder(stage, wet, x - 6, y - 5, 2, 8, 8);
        foreach (var (dx, dy, height) in (ReadOnlySpan<(float, float, float)>)[(-12, -9, 15), (0, -11, 18), (-13, 3, 13), (2, 1, 14)])
        {
            Solid.Cylinder(stage, wet, x + dx, y + dy, 2, 3.6f, height);
            Works.Hat(stage, wet.Towards(Palette.Clay, 0.3f), x + dx, y + dy, 2 + height, 4.6f, 6);
        }
        SKPoint flag = stage.At(x, y - 11, 27);
        stage.Polygon(Palette.Lantern, flag, new(flag.X + 8, flag.Y + 2), new(flag.X, flag.Y + 5));
        Solid.Cylinder(stage, Palette.Vermilion, x + 12, y + 10, 2, 3, 5, 3.8f);
        People.Paint(stage, stage.At(x + 13, y - 4, 2), Wear.Child, Heading.LowerLeft);
    });

    /// <summary>Raked gravel round a few stones: a sea for people who have none.</summary>
    public static readonly Prop DryGarden = new(100, 96, 0, (stage, x, y) =>
    {
        using (Face gravel = stage.Floor(x - 50, x + 50, y - 48, y + 48, 0.5f))
        {
            gravel.Rect(Palette.StoneDark, 0, 0, 100, 96, 4);
            gravel.Rect(new SKColor(0xF0, 0xEA, 0xDC), 3, 3, 94, 90, 3);
            gravel.Canvas.Save();
            gravel.Canvas.ClipRect(new SKRect(3, 3, 97, 93));
            for (float line = 6; line < 92; line += 4) gravel.Line(new SKColor(0xCE, 0xC4, 0xB2), 0.9f, 3, line, 97, line);
            foreach (var (cx, cy) in (ReadOnlySpan<(float, float)>)[(30, 34), (68, 62)])
                for (int ring = 5; ring > 0; ring--)
                {
                    gravel.Disc(new SKColor(0xF0, 0xEA, 0xDC), cx, cy, ring * 4 + 8);
                    gravel.Ring(new SKColor(0xCE, 0xC4, 0xB2), cx, cy, ring * 4 + 8, 0.9f);
                }
            gravel.Canvas.Restore();
        }
        foreach (var (dx, dy, size) in (ReadOnlySpan<(float, float, float)>)[(-24, -18, 13), (-13, -12, 8), (14, 10, 8), (22, 17, 12)])
        {
            Street.Stone(stage, stage.At(x + dx, y + dy), size, size * 1.5f);
            Foliage.Clump(stage, new SKColor(0x7C, 0xA8, 0x4A), stage.At(x + dx, y + dy + 3), size * 0.8f, 2.6f);
        }
    });

    /// <summary>A speck of land with a pine, a hut and an angler who is never at home.</summary>
    public static readonly Prop Islet = new(84, 76, 20, (stage, x, y) =>
    {
        SKPoint at = stage.At(x, y);
        foreach (var (grow, drop, colour) in (ReadOnlySpan<(float, float, SKColor)>)[(1.14f, 5, SKColors.White.Fade(0.6f)), (1.05f, 4, new(0xB0, 0x84, 0x54)), (1, 0, new(0xF4, 0xDC, 0xA4)), (0.84f, -2, new(0x9A, 0xC8, 0x54))])
            stage.Canvas.DrawOval(at.X, at.Y + drop, 54 * grow, 25 * grow, stage.Fill(colour));
        Street.Rocks.Paint(stage, x - 28, y - 16);
        Trees.Pine.Paint(stage, x - 18, y - 16);
        new Hall(x - 2, y - 26, 28, 22) { Base = 2, Height = 18, Skin = Skin.Bamboo, Front = [Bay.Shutter, Bay.Door], Side = [Bay.Shutter], Roof = new Roof(Palette.Straw, Cover.Thatch) { Overhang = 5, Hip = 1 } }.Paint(stage);
        People.Paint(stage, stage.At(x - 6, y + 18), Wear.StrawHat, Heading.LowerLeft);
        SKPoint hand = stage.At(x - 6, y + 20, 10);
        stage.Line(Palette.Bamboo, 1.3f, hand, new SKPoint(hand.X - 24, hand.Y - 10));
        stage.Line(SKColors.White.Fade(0.8f), 0.6f, new SKPoint(hand.X - 24, hand.Y - 10), new SKPoint(hand.X - 27, hand.Y + 17));
        Solid.Ball(stage, Palette.Lantern, new SKPoint(hand.X - 27, hand.Y + 17), 1.6f);
    });

    /// <summary>A man, one wheel and a mountain of pots: the fastest of them wins a goose.</summary>
    public static readonly Prop Barrow = new(30, 14, 14, (stage, x, y) =>
    {
        using (Face wheel = stage.Front(x - 8, x + 8, y + 2, 0, 16))
        {
            wheel.Ring(Palette.TimberDark, 8, 8, 6.6f, 2.4f);
            for (int i = 0; i < 4; i++) wheel.Line(Palette.Plank, 1.1f, 8 - MathF.Cos(i * 0.8f) * 6, 8 - MathF.Sin(i * 0.8f) * 6, 8 + MathF.Cos(i * 0.8f) * 6, 8 + MathF.Sin(i * 0.8f) * 6);
        }
        stage.Line(Palette.Timber, 2, stage.At(x - 10, y + 3, 8), stage.At(x + 17, y + 3, 12));
        for (int i = 0; i < 4; i++) Solid.Ball(stage, stage.Luck.Pick(Palette.Clay, Palette.Straw, Palette.Indigo), x - 6 + i % 2 * 8, y + i / 2 * 4 - 2, 12, 4.4f, 0.85f);
        People.Paint(stage, stage.At(x + 20, y + 3), Wear.StrawHat, Heading.UpperLeft, 1);
    });
}
