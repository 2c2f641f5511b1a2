namespace Lanting.Art;

static partial class Landmarks
{
    /// <summary>Three decks, a dragon in front and a phoenix behind.</summary>
    public static void DragonShip(Site site)
    {
        float size = site.Size, middle = size / 2, length = size * 0.45f;
        site.Plot.Add(middle - length, middle + length, middle - 26, middle + 26, 70, stage =>
        {
            Plumes(stage, middle - length * 0.86f, middle);
            Boats.Hull(stage, Palette.Vermilion, middle, middle, length, 30, 17);
            for (int i = 0; i < 9; i++) stage.Line(Palette.Plank, 2, stage.At(middle - length * 0.6f + i * length * 0.15f, middle + 24, 17), stage.At(middle - length * 0.66f + i * length * 0.15f, middle + 46, -2));
            Hall decks = site.Hall(middle - length * 0.66f, middle - 20, length * 1.22f, 38) with
            {
                Foot = 17, Base = 1, Height = 26, Storeys = 3 + site.Added, Shrink = 6, Post = Palette.Vermilion, Skin = Skin.Planks, Finial = true,
                Front = [Bay.Lattice, Bay.Moon, Bay.Door, Bay.Lattice, Bay.Moon, Bay.Lattice], Side = [Bay.Door, Bay.Lattice], Upper = [Bay.Lattice, Bay.Moon, Bay.Lattice, Bay.Moon, Bay.Lattice],
            };
            (decks with { Roof = decks.Roof with { Hip = 0.6f, Cover = Cover.Tiles, Overhang = 8, Lift = 12 } }).Paint(stage);
            for (int i = 0; i < 10; i++) Signs.Lantern(stage, middle - length * 0.68f + i * length * 0.14f, middle + 29, 42, 3.8f);
            for (int i = 0; i < site.Growth * 5; i++) Signs.Lantern(stage, middle - length * 0.62f + i * length * 1.3f / (site.Growth * 5), middle + 30, 26, 3.4f, i % 2 == 0 ? Palette.Gold : null);
            for (int i = 0; i < 3; i++) stage.Line(Palette.Timber, 2, stage.At(middle - length * 0.4f + i * length * 0.42f, middle, 96), stage.At(middle - length * 0.4f + i * length * 0.42f, middle, 136 - i % 2 * 12));
            Dragon(stage, middle + length * 0.84f, middle);
        });
        site.Plot.Move(middle - length, middle + length, middle + 27, middle + 28, (stage, phase) =>
        {
            for (int i = 0; i < 3; i++)
            {
                float x = middle - length * 0.4f + i * length * 0.42f;
                SKPoint top = stage.At(x, middle, 134 - i % 2 * 12);
                SKColor silk = i == 1 ? Palette.Gold : Palette.Lantern;
                var cloth = new SKPoint[14];
                for (int k = 0; k < 7; k++)
                {
                    float wave = MathF.Sin((phase - k * 0.16f) * MathF.Tau) * k * 0.8f;
                    cloth[k] = new SKPoint(top.X + k * 5, top.Y + wave + k);
                    cloth[^(k + 1)] = new SKPoint(top.X + k * 5, top.Y + wave + 10 - k * 0.6f);
                }
                stage.Polygon(silk, cloth);
            }
        });
    }

    static void Dragon(Stage stage, float x, float y)
    {
        SKColor green = new(0x2E, 0xA8, 0x7C);
        SKPoint foot = stage.At(x, y, 22), head = new(foot.X + 13, foot.Y - 44);
        for (int i = 0; i < 15; i++)
        {
            float share = i / 14f;
            SKPoint at = new(foot.X + MathF.Sin(share * 2.6f) * 15, foot.Y - share * 44);
            Solid.Ball(stage, green.Vary(stage.Luck, 0.06f), at, 10 - share * 2.6f);
            stage.Canvas.DrawOval(at.X + 4, at.Y + 2, 4.6f, 2.2f, stage.Fill(Palette.Gold));
            if (i % 2 == 0) stage.Polygon(Palette.Lantern, new(at.X - 9, at.Y - 2), new(at.X - 15, at.Y - 8), new(at.X - 7, at.Y - 7));
        }
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * (0.55f + i * 0.1f));
            stage.Line(Palette.Gold, 3, head, new SKPoint(head.X + cos * 19, head.Y - sin * 17));
        }
        Solid.Ball(stage, green, head, 10.4f);
        Solid.Ball(stage, green.Towards(SKColors.White, 0.2f), new SKPoint(head.X + 11, head.Y + 3), 7.4f, 0.8f);
        stage.Line(Palette.Lantern, 3, new SKPoint(head.X + 8, head.Y + 9), new SKPoint(head.X + 18, head.Y + 8));
        foreach (float off in (ReadOnlySpan<float>)[-4, 3]) stage.Line(Palette.Paper, 3, new SKPoint(head.X + off, head.Y - 8), new SKPoint(head.X + off - 8, head.Y - 22), new SKPoint(head.X + off - 5, head.Y - 27));
        stage.Canvas.DrawCircle(head.X + 4, head.Y - 4, 3.2f, stage.Fill(SKColors.White));
        stage.Canvas.DrawCircle(head.X + 5, head.Y - 4, 1.6f, stage.Fill(Palette.Outline));
        foreach (float lift in (ReadOnlySpan<float>)[-4, 5]) stage.Line(Palette.Gold, 1.5f, new SKPoint(head.X + 16, head.Y + 2), new SKPoint(head.X + 25, head.Y + lift), new SKPoint(head.X + 30, head.Y + lift - 5));
        Solid.Ball(stage, new SKColor(0xFF, 0xF0, 0xB0), new SKPoint(head.X + 26, head.Y + 10), 4);
    }

    static void Plumes(Stage stage, float x, float y)
    {
        SKPoint root = stage.At(x, y, 22);
        SKColor[] feathers = [Palette.Lantern, Palette.Gold, new(0x2E, 0xA0, 0xB0), Palette.Plum, Palette.Gold];
        for (int i = 0; i < 9; i++)
        {
            float angle = MathF.PI * (0.5f + i * 0.055f), reach = 66 - MathF.Abs(i - 4) * 5;
            var (sin, cos) = MathF.SinCos(angle);
            SKPoint tip = new(root.X + cos * reach, root.Y - sin * reach);
            using var builder = new SKPathBuilder();
            builder.MoveTo(root);
            builder.QuadTo(root.X + cos * reach * 0.4f + 10, root.Y - sin * reach * 0.7f, tip.X, tip.Y);
            using SKPath quill = builder.Detach();
            stage.Canvas.DrawPath(quill, stage.Pen(feathers[i % 5].Lit(0.8f), 6));
            stage.Canvas.DrawPath(quill, stage.Pen(feathers[i % 5].Towards(SKColors.White, 0.3f), 2));
            Solid.Ball(stage, feathers[i % 5], tip, 6);
            Solid.Ball(stage, Palette.Indigo, tip, 2.8f);
        }
    }
}
