using SkiaSharp;

namespace Lanting.Art;

public enum CartKind { Ox, Horse, Hand, Rickshaw, Sedan }

/// <summary>What rolls and is carried through the streets, round the middle of a one-cell stage.</summary>
static class Carts
{
    const float Middle = Stage.Cell / 2;

    public static Painted Paint(CartKind cart, Heading heading, int seed)
    {
        int way = heading.IsTowardsUs ? 1 : -1;
        return Easel.Paint(1, 40, seed, heading.IsFalling, stage => Draw(stage, cart, heading, way),
            stage => CastShadow.Round(stage, Middle, Middle, 15), swing: heading.Swing);
    }

    static void Draw(Stage stage, CartKind cart, Heading heading, int way)
    {
        void Puller()
        {
            SKPoint at = stage.At(Middle, Middle + way * 19);
            if (cart == CartKind.Ox) Beasts.Paint(stage, at, Beasts.Ox, heading);
            else if (cart == CartKind.Horse) Beasts.Paint(stage, at, Beasts.Bay, heading);
            else People.Paint(stage, at, Wear.StrawHat, heading);
        }
        void Bearer() => People.Paint(stage, stage.At(Middle, Middle - way * 19), Wear.StrawHat, heading, 1);

        if (way < 0) Puller();
        else if (cart == CartKind.Sedan) Bearer();
        Shafts(stage, way);
        if (cart == CartKind.Sedan) Sedan(stage);
        else Wagon(stage, cart, heading, Middle - way * 8);
        if (way > 0) Puller();
        else if (cart == CartKind.Sedan) Bearer();
    }

    static void Shafts(Stage stage, int way)
    {
        for (int side = -1; side <= 1; side += 2)
            stage.Line(Palette.Timber, 1.5f, stage.At(Middle + side * 4, Middle - way * 16, 9), stage.At(Middle + side * 4, Middle + way * 17, 8));
    }

    static void Wagon(Stage stage, CartKind cart, Heading heading, float y)
    {
        Wheel(stage, Middle - 9, y);
        Block.Plain(stage, Palette.Plank, Middle - 8, Middle + 8, y - 12, y + 11, 7, 12);
        if (cart == CartKind.Rickshaw)
        {
            People.Paint(stage, stage.At(Middle, y + 2, 8), Wear.Bun, heading);
            Canopy(stage, y);
        }
        else
        {
            for (int i = 0; i < 5; i++) Solid.Ball(stage, new SKColor(0xE6, 0xCC, 0x94).Vary(stage.Luck), Middle - 4 + i % 2 * 8, y - 7 + i / 2 * 7, 11, 5.4f, 0.85f);
            if (cart == CartKind.Hand) Solid.Vessel(stage, Palette.Clay, Middle, y + 6, 12, 4, 11);
        }
        Wheel(stage, Middle + 9, y);
    }

    static void Canopy(Stage stage, float y)
    {
        for (int i = 0; i < 7; i++)
            stage.Line((i % 2 == 0 ? Palette.Vermilion : Palette.Gold).Lit(stage.Turned ? 0.6f : 0.95f), 3.4f, stage.At(Middle - 8, y - 11 + i * 2.3f, 31 - MathF.Abs(i - 2) * 0.9f), stage.At(Middle + 8, y - 11 + i * 2.3f, 31 - MathF.Abs(i - 2) * 0.9f));
        for (int side = -1; side <= 1; side += 2) stage.Line(Palette.Timber, 1.1f, stage.At(Middle + side * 8, y - 10, 12), stage.At(Middle + side * 8, y - 10, 30));
    }

    static void Wheel(Stage stage, float x, float y)
    {
        using Face face = stage.Side(x, y - 9, y + 9, 0, 18);
        face.Ring(Palette.TimberDark, 9, 9, 7.6f, 2.4f);
        face.Ring(Palette.Plank, 9, 9, 7.6f, 1);
        for (int i = 0; i < 4; i++)
        {
            float angle = i * MathF.PI / 4;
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
