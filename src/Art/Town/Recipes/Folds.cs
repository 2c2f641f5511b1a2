namespace Lanting.Art;

/// <summary>Small stock needs no barn: each animal has the house that suits it.</summary>
static class Folds
{
    /// <summary>Hens sleep in a tower on a post, where the fox can't read the sign.</summary>
    public static void Coop(Site site)
    {
        float size = site.Size, x = size * 0.4f, y = size * 0.34f, half = size * 0.13f, foot = 24;
        site.Plot.Add(x - half, x + half, y - half, y + half, 60, stage =>
        {
            foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-0.7f, -0.7f), (0.7f, -0.7f), (-0.7f, 0.7f), (0.7f, 0.7f)]) stage.Line(Palette.Timber, 3.4f, stage.At(x + dx * half, y + dy * half), stage.At(x + dx * half, y + dy * half, foot));
            Block.Paint(stage, x - half - 4, x + half + 4, y - half - 3, y + half + 4, foot, foot + 3, Skin.Planks);
            float z = foot + 3;
            for (int floor = 0; floor < 2 + site.Added; floor++, z += 19)
            {
                using (Face side = stage.Side(x + half, y - half, y + half, z, z + 19)) Holes(side);
                using Face front = stage.Front(x - half, x + half, y + half, z, z + 19);
                Holes(front);
            }
            (site.Roof with { Hip = 1, Overhang = 8, Lift = 5, Pitch = 1.15f }).Raise(stage, x - half, x + half, y - half, y + half, z);
            // The hens' stairs.
            stage.Line(Palette.Plank, 4.4f, stage.At(x, y + half + 26, 1), stage.At(x, y + half + 4, foot + 2));
            for (int i = 1; i < 7; i++) stage.Line(Palette.TimberDark, 1.2f, stage.At(x - 2.4f, y + half + 26 - i * 3.1f, i * 3.4f + 1), stage.At(x + 2.4f, y + half + 26 - i * 3.1f, i * 3.4f + 1));
            Platforms.Emblem(site, stage, x + half + 3, y + half + 4, z - 16, 1.1f);
        });
        Yard(site, Household.Pumpkins, Stores.Hay);

        void Holes(Face face)
        {
            Wall.Cover(face, Skin.Planks, 0, 0, face.Width, face.Height);
            for (int i = 0; i < 3; i++)
            {
                float at = face.Width * (0.2f + i * 0.3f);
                face.Disc(Palette.Lacquer, at, 9, 3.4f);
                if (face.Luck.Chance(0.5f)) face.Disc(new SKColor(0xF8, 0xEE, 0xDC), at, 9.6f, 2.2f);
            }
            face.Rect(Palette.TimberDark, 0, face.Height - 3, face.Width, 1.6f);
        }
    }

    /// <summary>A roof on posts, a trough, and mud as deep as anybody could wish.</summary>
    public static void Sty(Site site)
    {
        float size = site.Size, x0 = size * 0.14f, x1 = size * 0.72f, y0 = size * 0.1f, y1 = size * 0.36f;
        site.Plot.Add(x0, x1, y0, y1, 30, stage =>
        {
            Block.Paint(stage, x0, x1, y0, y0 + 4, 0, 15, Skin.Stone);
            Block.Paint(stage, x0, x0 + 4, y0, y1, 0, 15, Skin.Stone);
            foreach (float x in (ReadOnlySpan<float>)[x0 + 2, (x0 + x1) / 2, x1 - 2]) stage.Line(Palette.Timber, 3.2f, stage.At(x, y0 + 2), stage.At(x, y0 + 2, 27));
            Beasts.Paint(stage, stage.At((x0 + x1) / 2 - 12, (y0 + y1) / 2), Beasts.Pig, Heading.LowerRight);
            Beasts.Paint(stage, stage.At((x0 + x1) / 2 + 14, (y0 + y1) / 2 + 4), Beasts.Pig, Heading.LowerLeft);
            foreach (float x in (ReadOnlySpan<float>)[x0 + 2, (x0 + x1) / 2, x1 - 2]) stage.Line(Palette.Timber, 3.2f, stage.At(x, y1), stage.At(x, y1, 27));
            (site.Roof with { Hip = 0, Overhang = 6, Lift = 4, Pitch = 0.75f }).Raise(stage, x0, x1, y0, y1, 28);
            Platforms.Emblem(site, stage, (x0 + x1) / 2, y1 + 7, 28, 1.1f);
        });
        site.Plot.Add(size * 0.3f, size * 0.8f, size * 0.48f, size * 0.76f, 0, stage =>
        {
            SKPoint at = stage.At(size * 0.52f, size * 0.62f);
            foreach (var (grow, colour) in (ReadOnlySpan<(float, SKColor)>)[(1.1f, new(0xA8, 0x78, 0x4A)), (1, new(0x7C, 0x52, 0x34)), (0.6f, new(0x96, 0x68, 0x44))])
                stage.Canvas.DrawOval(at.X, at.Y, size * 0.25f * grow, size * 0.115f * grow, stage.Fill(colour));
            Solid.Ball(stage, Beasts.Pig.Colour, new SKPoint(at.X - 8, at.Y - 2), 7, 0.7f);
            Solid.Ball(stage, Beasts.Pig.Colour.Towards(SKColors.White, 0.2f), new SKPoint(at.X - 15, at.Y - 2), 4, 0.9f);
            stage.Canvas.DrawOval(at.X - 18, at.Y - 1, 1.8f, 2.2f, stage.Fill(new SKColor(0xE0, 0x88, 0x88)));
        });
        site.Lodge(size * 0.76f, size * 0.1f, size * 0.18f, size * 0.2f);
        Yard(site, Household.Pumpkins, Stores.Barrels);
    }

    /// <summary>A ring of field stones with a gap for the dog to sit in.</summary>
    public static void Ring(Site site)
    {
        float size = site.Size, x = size * 0.48f, y = size * 0.48f, radius = size * 0.34f;
        void Stones(bool near) => site.Plot.Add(near ? x + 1 : size * 0.1f, near ? x + radius : x - radius + 6, near ? y + radius - 4 : size * 0.1f, near ? y + radius : size * 0.13f, 0, stage =>
        {
            for (int layer = 0; layer < 3; layer++)
                for (int i = 0; i < 34; i++)
                {
                    float angle = (i + layer % 2 * 0.5f) * MathF.Tau / 34;
                    var (sin, cos) = MathF.SinCos(angle);
                    if (sin + cos > 0 != near || MathF.Abs(angle - 1.35f) < 0.2f) continue;
                    Solid.Ball(stage, new SKColor(0xBC, 0xB4, 0xA4).Vary(stage.Luck, 0.16f), stage.At(x + cos * radius, y + sin * radius, 3 + layer * 4), 5, 0.72f);
                }
        });
        Stones(false);
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-0.34f, -0.1f), (0.12f, -0.4f), (0.3f, 0.06f), (-0.06f, 0.24f), (-0.3f, 0.36f)]) site.Plot.Add(Animals.Sheep, x + dx * radius * 1.4f, y + dy * radius * 1.4f);
        Stones(true);
        float hut = size * 0.84f;
        site.Plot.Add(hut - 12, hut + 12, size * 0.08f, size * 0.26f, 34, stage =>
        {
            Hall cabin = site.Hall(hut - 12, size * 0.08f, 24, size * 0.18f) with { Storeys = 1 + site.Added, Height = 22, Base = 3, Shrink = 2, Front = [Bay.Door], Side = [Bay.Shutter] };
            (cabin with { Roof = cabin.Roof with { Overhang = 5 } }).Paint(stage);
            Platforms.Emblem(site, stage, hut, size * 0.29f, 25, 1.1f);
        });
        site.Plot.Add(Animals.Dogs, size * 0.68f, size * 0.92f);
        site.Plot.Add(site.Tree(), size * 0.92f, size * 0.62f);
    }

    static void Yard(Site site, params ReadOnlySpan<Prop> extras)
    {
        float size = site.Size;
        Fences.Surround(site.Plot, Fence.Bamboo, size * 0.3f, size * 0.55f);
        if (site.Trade.Goods is [{ } animal, ..])
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.2f, 0.82f), (0.56f, 0.86f), (0.82f, 0.56f)]) site.Plot.Add(animal, size * x, size * y);
        site.Plot.Add(extras[0], size * 0.82f, size * 0.82f);
        site.Plot.Add(site.Tree(), size * 0.88f, size * 0.4f);
    }
}
