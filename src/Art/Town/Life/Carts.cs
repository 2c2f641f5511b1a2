namespace Lanting.Art;

public enum CartKind { Ox, Horse, Hand, Rickshaw, Sedan }

/// <summary>What rolls and is carried through the streets, round the middle of a one-cell stage.</summary>
static class Carts
{
    const float Middle = Stage.Cell / 2;

    /// <param name="step">0 or 1: two moments on the way.</param>
    public static Painted Paint(CartKind cart, Heading heading, int seed, int step)
    {
        int way = heading.IsTowardsUs ? 1 : -1;
        return Easel.Paint(1, 40, seed, heading.IsFalling, stage => Draw(stage, cart, heading, way, step),
            stage => CastShadow.Round(stage, Middle, Middle, 15), swing: heading.Swing);
    }

    static void Draw(Stage stage, CartKind cart, Heading heading, int way, int step)
    {
        void Puller()
        {
            SKPoint at = stage.At(Middle, Middle + way * 19);
            if (cart == CartKind.Ox) Beasts.Paint(stage, at, Beasts.Ox, heading, step * 2 - 1);
            else if (cart == CartKind.Horse) Beasts.Paint(stage, at, Beasts.Bay, heading, step * 2 - 1);
            else Walk(stage, at, Wear.StrawHat, 3 + (int)cart, heading, step);
        }
        void Bearer() => Walk(stage, stage.At(Middle, Middle - way * 19), Wear.StrawHat, 9, heading, 1 - step);

        if (way < 0) Puller();
        else if (cart == CartKind.Sedan) Bearer();
        Shafts(stage, way);
        if (cart == CartKind.Sedan) Sedan(stage);
        else Wagon(stage, cart, heading, Middle - way * 8, step);
        if (way > 0) Puller();
        else if (cart == CartKind.Sedan) Bearer();
    }

    /// <summary>The same one whichever way he turns, with both hands free.</summary>
    static void Walk(Stage stage, SKPoint at, Wear wear, int number, Heading heading, int step) =>
        People.Paint(stage, at, Villager.Of(wear, number) with { Burden = Burden.None }, heading, new Pose(step, 30, step == 0 ? 24 : 12));

    static void Shafts(Stage stage, int way)
    {
        for (int side = -1; side <= 1; side += 2)
            stage.Line(Palette.Timber, 1.5f, stage.At(Middle + side * 4, Middle - way * 16, 9), stage.At(Middle + side * 4, Middle + way * 17, 8));
    }

    static void Wagon(Stage stage, CartKind cart, Heading heading, float y, int step)
    {
        Wheel(stage, Middle - 9, y, step);
        Block.Plain(stage, Palette.Plank, Middle - 8, Middle + 8, y - 12, y + 11, 7, 12);
        if (cart == CartKind.Rickshaw)
        {
            Walk(stage, stage.At(Middle, y + 2, 8), Wear.Bun, 2, heading, 0);
            Canopy(stage, y);
        }
        else
        {
            for (int i = 0; i < 6; i++)
            {
                (float x, float back) = (Middle - 4 + i % 2 * 8, y - 7 + i / 2 * 7);
                if (cart == CartKind.Ox) Solid.Ball(stage, new SKColor(0xE6, 0xCC, 0x94).Vary(stage.Luck), x, back, 11, 5.4f, 0.85f);
                else if (cart == CartKind.Horse) Solid.Ball(stage, i % 3 == 1 ? new SKColor(0x8E, 0xBE, 0x3E) : new SKColor(0xF4, 0x8C, 0x2C), x, back, 11, 5, 0.85f);
                else Solid.Vessel(stage, i % 3 == 1 ? Palette.Indigo : Palette.Porcelain, x, back, 12, 4, 10);
            }
        }
        Wheel(stage, Middle + 9, y, step);
    }

    static void Canopy(Stage stage, float y)
    {
        for (int i = 0; i < 7; i++)
            stage.Line((i % 2 == 0 ? Palette.Vermilion : Palette.Gold).Lit(stage.Turned ? 0.6f : 0.95f), 3.4f, stage.At(Middle - 8, y - 11 + i * 2.3f, 31 - MathF.Abs(i - 2) * 0.9f), stage.At(Middle + 8, y - 11 + i * 2.3f, 31 - MathF.Abs(i - 2) * 0.9f));
        for (int side = -1; side <= 1; side += 2) stage.Line(Palette.Timber, 1.1f, stage.At(Middle + side * 8, y - 10, 12), stage.At(Middle + side * 8, y - 10, 30));
    }

    static void Wheel(Stage stage, float x, float y, int step)
    {
        using Face face = stage.Side(x, y - 9, y + 9, 0, 18);
        face.Ring(Palette.TimberDark, 9, 9, 7.6f, 2.4f);
        face.Ring(Palette.Plank, 9, 9, 7.6f, 1);
        for (int i = 0; i < 4; i++)
        {
            float angle = (i + step * 0.5f) * MathF.PI / 4;
            face.Line(Palette.Timber, 1.1f, 9 - MathF.Cos(angle) * 7, 9 - MathF.Sin(angle) * 7, 9 + MathF.Cos(angle) * 7, 9 + MathF.Sin(angle) * 7);
        }
        face.Disc(Palette.Gold, 9, 9, 1.8f);
    }

    static void Sedan(Stage stage)
    {
        var box = new Hall(Middle - 8, Middle - 9, 16, 18)
        {
            Foot = 4, Base = 1, Height = 19, Post = Palette.Vermilion, Front = [Bay.Moon], Side = [Bay.Lattice],
            Roof = new Roof(Palette.GoldRoof) { Hip = 1, Overhang = 2.5f, Lift = 3, Pitch = 0.9f }, Finial = false,
        };
        box.Paint(stage);
        Solid.Ball(stage, Palette.Gold, Middle, Middle, 32, 2);
    }
}
