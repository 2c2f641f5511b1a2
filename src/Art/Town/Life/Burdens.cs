namespace Lanting.Art;

/// <summary>Things in people's hands and on their backs, painted round the place where they are held.</summary>
static class Burdens
{
    /// <summary>What a customer takes home, by the first word of the shop's look; all else is wrapped up.</summary>
    static readonly Dictionary<string, Burden> Sold = new()
    {
        ["teaHouse"] = Burden.Cup, ["tavern"] = Burden.Jar, ["winery"] = Burden.Jar, ["cloth"] = Burden.Cloth, ["dyeWorks"] = Burden.Cloth, ["carpets"] = Burden.Cloth, ["riceShop"] = Burden.Bowl, ["noodles"] = Burden.Bowl,
        ["beanCurd"] = Burden.Bowl, ["market"] = Burden.Basket, ["grocery"] = Burden.Basket, ["fishmonger"] = Burden.Fish, ["wharf"] = Burden.Fish, ["flowerShop"] = Burden.Flowers, ["greengrocer"] = Burden.Greens, ["cropField"] = Burden.Greens,
        ["bakery"] = Burden.Buns, ["sweets"] = Burden.HawStick, ["bookshop"] = Burden.Book, ["umbrellas"] = Burden.BlueParasol, ["lanterns"] = Burden.Lantern, ["henFarm"] = Burden.Basket, ["orchard"] = Burden.Basket, ["granary"] = Burden.Sack,
    };

    public static Burden SoldBy(string look) => Sold.GetValueOrDefault(look.Split(' ')[0], Burden.Parcel);

    /// <summary>On the back, over the shoulder, or else in the hand.</summary>
    public static bool IsOnBack(Burden burden) => burden is Burden.BackBasket or Burden.Sack;

    /// <summary>Held before the chest, not hanging from the hand.</summary>
    public static bool IsHeldUp(Burden burden) => burden is Burden.Parasol or Burden.BlueParasol or Burden.Fan or Burden.Book or Burden.HawStick or Burden.Pinwheel or Burden.Bowl or Burden.Greens or Burden.Flowers or Burden.Cloth or Burden.Buns or Burden.Cup;

    public static void Paint(Stage stage, Burden burden)
    {
        switch (burden)
        {
            case Burden.Parasol: Parasol(stage, new(0xE8, 0x6A, 0x56)); break;
            case Burden.BlueParasol: Parasol(stage, new(0x5E, 0xA0, 0xC8)); break;
            case Burden.Yoke: Yoke(stage); break;
            case Burden.Basket:
                stage.Canvas.DrawOval(0, 1.4f, 2.6f, 2.6f, stage.Pen(Palette.Straw.Lit(0.6f), 0.7f));
                for (int i = 0; i < 4; i++) Solid.Ball(stage, i % 2 == 0 ? new SKColor(0xF0, 0x5A, 0x2A) : new SKColor(0x7D, 0xB5, 0x3A), new SKPoint(-1.9f + i * 1.25f, 2.2f - i % 2 * 0.6f), 1.2f);
                stage.Polygon(Palette.Straw, new(-3.2f, 2.4f), new(3.2f, 2.4f), new(2.3f, 5), new(-2.3f, 5));
                stage.Line(Palette.Straw.Lit(0.5f), 0.5f, new SKPoint(-2.8f, 3.7f), new SKPoint(2.8f, 3.7f));
                break;
            case Burden.Lantern:
                stage.Line(Palette.Timber, 0.7f, new SKPoint(-1, 0.6f), new SKPoint(3, -1.4f), new SKPoint(3, 0.4f));
                Solid.Ball(stage, Palette.Lantern, new SKPoint(3, 2.6f), 2.1f, 1.05f);
                stage.Canvas.DrawRect(2.1f, 0.2f, 1.8f, 0.6f, stage.Fill(Palette.Gold));
                stage.Line(Palette.Gold, 0.6f, new SKPoint(3, 4.8f), new SKPoint(3, 6.2f));
                break;
            case Burden.Fan:
                stage.Line(Palette.Timber, 0.7f, new SKPoint(0, 0), new SKPoint(0.6f, -2));
                stage.Canvas.DrawCircle(1, -3.8f, 2.3f, stage.Fill(Palette.Porcelain));
                stage.Canvas.DrawCircle(0.6f, -3.6f, 0.8f, stage.Fill(new SKColor(0xF0, 0x7E, 0x96)));
                break;
            case Burden.Birdcage:
                stage.Line(Palette.Timber, 0.6f, new SKPoint(0, 0), new SKPoint(0, 1.6f));
                stage.Canvas.DrawRoundRect(-2.4f, 1.6f, 4.8f, 5.4f, 2.2f, 2.2f, stage.Fill(Palette.Bamboo.Towards(SKColors.White, 0.5f)));
                Solid.Ball(stage, Palette.Gold, new SKPoint(0.2f, 4.8f), 1.2f);
                foreach (float bar in (ReadOnlySpan<float>)[-1.6f, 0, 1.6f]) stage.Line(Palette.Timber, 0.5f, new SKPoint(bar, 1.9f), new SKPoint(bar, 6.8f));
                stage.Line(Palette.Timber, 0.8f, new SKPoint(-2.4f, 6.8f), new SKPoint(2.4f, 6.8f));
                break;
            case Burden.Staff:
                stage.Line(Palette.Timber, 1, new SKPoint(0, 7), new SKPoint(-0.3f, -5));
                stage.Canvas.DrawCircle(-0.5f, -5.2f, 0.9f, stage.Fill(Palette.Timber));
                break;
            case Burden.Book:
                stage.Polygon(Palette.Porcelain, new(-2.2f, -2), new(0, -1.4f), new(2.2f, -2.4f), new(2.2f, 0.4f), new(0, 1.2f), new(-2.2f, 0.6f));
                stage.Line(Palette.Indigo, 0.8f, new SKPoint(-2.2f, 1), new SKPoint(0, 1.6f), new SKPoint(2.2f, 0.8f));
                stage.Line(Palette.TimberDark, 0.4f, new SKPoint(0, -1.4f), new SKPoint(0, 1.2f));
                break;
            case Burden.BackBasket:
                stage.Polygon(Palette.Straw.Lit(0.85f), new(-3.4f, -2.4f), new(3.4f, -2.4f), new(2.5f, 5), new(-2.5f, 5));
                foreach (float band in (ReadOnlySpan<float>)[0, 2.4f]) stage.Line(Palette.Straw.Lit(0.4f), 0.6f, new SKPoint(-3, band), new SKPoint(3, band));
                for (int i = 0; i < 5; i++) Solid.Ball(stage, i % 2 == 0 ? new SKColor(0x6E, 0xB0, 0x3C) : new SKColor(0xF8, 0xF4, 0xE4), new SKPoint(-2.8f + i * 1.4f, -3 - i % 2 * 0.8f), 1.5f);
                break;
            case Burden.Sack:
                Solid.Ball(stage, Palette.Paper.Lit(0.9f), new SKPoint(0, -1), 3.6f, 1.1f);
                stage.Line(Palette.Timber, 0.8f, new SKPoint(-1.6f, -4.2f), new SKPoint(1.6f, -4.2f));
                break;
            case Burden.HawStick:
                stage.Line(Palette.Bamboo, 0.6f, new SKPoint(0, 0.6f), new SKPoint(0.8f, -6.6f));
                for (int i = 0; i < 4; i++) Solid.Ball(stage, new SKColor(0xE2, 0x26, 0x2A), new SKPoint(0.2f + i * 0.2f, -1.6f - i * 1.6f), 1.1f);
                break;
            case Burden.Pinwheel:
                stage.Line(Palette.Bamboo, 0.6f, new SKPoint(0, 0.6f), new SKPoint(0.6f, -4.6f));
                for (int i = 0; i < 4; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 4 + 0.4f);
                    stage.Polygon(i % 2 == 0 ? Palette.Lantern : Palette.Gold, new(0.6f, -4.8f), new(0.6f + cos * 2.7f, -4.8f + sin * 2.7f), new(0.6f + cos * 1.6f - sin * 1.5f, -4.8f + sin * 1.6f + cos * 1.5f));
                }
                break;
            case Burden.Parcel:
                stage.Line(Palette.Timber, 0.5f, new SKPoint(0, 0), new SKPoint(0, 1));
                stage.Polygon(new SKColor(0xE8, 0xC8, 0x8C), new(-2.4f, 1), new(2.4f, 1), new(2.4f, 4.8f), new(-2.4f, 4.8f));
                stage.Line(Palette.Lantern, 0.8f, new SKPoint(0, 1), new SKPoint(0, 4.8f));
                stage.Line(Palette.Lantern, 0.8f, new SKPoint(-2.4f, 2.9f), new SKPoint(2.4f, 2.9f));
                break;
            case Burden.Bowl:
                stage.Polygon(Palette.Porcelain, new(-2.5f, -1.6f), new(2.5f, -1.6f), new(1.4f, 0.8f), new(-1.4f, 0.8f));
                stage.Canvas.DrawOval(0, -1.6f, 2.4f, 0.9f, stage.Fill(new SKColor(0xF4, 0xC8, 0x6C)));
                stage.Line(Palette.Indigo, 0.5f, new SKPoint(-2, -0.6f), new SKPoint(2, -0.6f));
                stage.Line(Palette.Timber, 0.5f, new SKPoint(0.4f, -1.7f), new SKPoint(2.6f, -4));
                break;
            case Burden.Jar:
                Solid.Ball(stage, Palette.Clay, new SKPoint(0, 2.6f), 2.3f, 1.05f);
                stage.Canvas.DrawRect(-1.2f, -0.3f, 2.4f, 1.3f, stage.Fill(Palette.Lantern));
                stage.Polygon(Palette.Paper, new(-1, 1.8f), new(0, 1.2f), new(1, 1.8f), new(0, 3.4f));
                break;
            case Burden.Fish:
                stage.Line(Palette.Straw, 0.6f, new SKPoint(0, 0), new SKPoint(0, 1.6f));
                stage.Canvas.DrawOval(0, 4, 1.7f, 3, stage.Fill(new SKColor(0xF0, 0x86, 0x4C)));
                stage.Canvas.DrawOval(0.5f, 4, 0.9f, 2.5f, stage.Fill(new SKColor(0xFF, 0xE2, 0xC4)));
                stage.Polygon(new SKColor(0xF0, 0x86, 0x4C), new(0, 6.2f), new(-1.7f, 8.2f), new(1.7f, 8.2f));
                break;
            case Burden.Greens:
                foreach (float lean in (ReadOnlySpan<float>)[-2.2f, 0, 2.2f]) stage.Line(new SKColor(0x58, 0xA4, 0x3A), 1.8f, new SKPoint(0, 0.6f), new SKPoint(lean, -3.4f + MathF.Abs(lean) * 0.4f));
                stage.Line(new SKColor(0xF6, 0xF6, 0xE6), 2, new SKPoint(0, 1), new SKPoint(0, 3.4f));
                break;
            case Burden.Flowers:
                foreach (float lean in (ReadOnlySpan<float>)[-2, 0, 2]) stage.Line(Palette.Leaf, 0.8f, new SKPoint(0, 2), new SKPoint(lean, -2.4f));
                for (int i = 0; i < 5; i++) Solid.Ball(stage, i % 2 == 0 ? new SKColor(0xF4, 0x6A, 0x8C) : Palette.Gold, new SKPoint(-2.6f + i * 1.3f, -2.8f - i % 2 * 1.5f), 1.3f);
                break;
            case Burden.Cloth:
                stage.Polygon(new SKColor(0xC8, 0x3C, 0x70), new(-3, -1.6f), new(2.6f, -2.4f), new(3, 0.6f), new(-2.6f, 1.4f));
                stage.Line(new SKColor(0xF4, 0xA4, 0xB8), 0.8f, new SKPoint(-2.6f, -0.2f), new SKPoint(2.7f, -0.9f));
                stage.Canvas.DrawOval(2.8f, -0.9f, 0.7f, 1.5f, stage.Fill(new SKColor(0xF4, 0xC8, 0xD4)));
                break;
            case Burden.Buns:
                stage.Canvas.DrawOval(0, 1, 3.2f, 1.5f, stage.Fill(Palette.Bamboo));
                foreach (float bun in (ReadOnlySpan<float>)[-1.5f, 1.5f, 0]) Solid.Ball(stage, new SKColor(0xFF, 0xF2, 0xDA), new SKPoint(bun, bun == 0 ? -1.5f : -0.1f), 1.5f, 0.85f);
                break;
            case Burden.Cup:
                stage.Polygon(Palette.Porcelain, new(-1.3f, -1.6f), new(1.3f, -1.6f), new(0.8f, 0.6f), new(-0.8f, 0.6f));
                stage.Line(Palette.Jade, 0.5f, new SKPoint(-1.1f, -0.8f), new SKPoint(1.1f, -0.8f));
                break;
            case Burden.Shuttlecock:
                foreach (float lean in (ReadOnlySpan<float>)[-1.7f, 0, 1.7f]) stage.Line(lean == 0 ? Palette.Gold : new SKColor(0xF4, 0x4A, 0x6C), 1.4f, new SKPoint(0, 0.6f), new SKPoint(lean, -3.4f + MathF.Abs(lean) * 0.3f));
                stage.Canvas.DrawOval(0, 1, 1.3f, 0.8f, stage.Fill(Palette.TimberDark));
                break;
            case Burden.Broom:
                stage.Line(Palette.Bamboo, 0.9f, new SKPoint(-1.4f, -6), new SKPoint(1.6f, 4.4f));
                stage.Polygon(Palette.Straw.Lit(0.8f), new(1.1f, 3.4f), new(2.2f, 3.2f), new(4.2f, 7.4f), new(0.4f, 7.6f));
                break;
        }
    }

    static void Parasol(Stage stage, SKColor paper)
    {
        stage.Line(Palette.Timber, 0.9f, new SKPoint(0, 0.6f), new SKPoint(-1, -13));
        for (int i = 0; i < 6; i++)
        {
            float a = -12.6f + i * 4;
            stage.Polygon((i % 2 == 0 ? paper : paper.Towards(Palette.Paper, 0.5f)).Lit(1.05f - i * 0.11f), new SKPoint(-1, -17.4f), new SKPoint(a, -10 - MathF.Abs(i - 2.5f) * 0.3f + 1), new SKPoint(a + 4.1f, -10 - MathF.Abs(i - 1.5f) * 0.3f + 1));
        }
        stage.Canvas.DrawCircle(-1, -17.6f, 0.8f, stage.Fill(Palette.Gold));
    }

    static void Yoke(Stage stage)
    {
        stage.Line(Palette.Timber, 1.3f, new SKPoint(-10.5f, 1.2f), new SKPoint(0, -0.4f), new SKPoint(10.5f, 1.2f));
        for (int i = -1; i <= 1; i += 2)
        {
            stage.Line(Palette.Straw, 0.6f, new SKPoint(i * 10 - 2.6f, 8), new SKPoint(i * 10, 1.4f), new SKPoint(i * 10 + 2.6f, 8));
            for (int k = 0; k < 5; k++) Solid.Ball(stage, i < 0 ? new SKColor(0xF0, 0x5A, 0x2A) : new SKColor(0x7D, 0xB5, 0x3A), new SKPoint(i * 10 - 2.4f + k * 1.2f, 8 - k % 2), 1.3f);
            stage.Polygon(Palette.Straw.Lit(0.75f), new(i * 10 - 3.5f, 8.2f), new(i * 10 + 3.5f, 8.2f), new(i * 10 + 2.4f, 10.8f), new(i * 10 - 2.4f, 10.8f));
        }
    }
}
