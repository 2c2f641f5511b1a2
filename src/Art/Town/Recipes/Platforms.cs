namespace Lanting.Art;

/// <summary>Platforms to be looked at: opera in front of curtains, and fights in front of drums.</summary>
static class Platforms
{
    /// <summary>How deep the players' floor is; the eave would hide a backcloth any further back.</summary>
    const float Boards = 21;

    public static void Theatre(Site site)
    {
        float size = site.Size, x0 = size * 0.17f, x1 = size * 0.8f, y0 = size * 0.1f, y1 = size * 0.55f;
        const float floor = 13, height = 43;
        site.Plot.Add(x0 - 4, x1 + 4, y0, y1, floor + height, stage =>
        {
            Block.Paint(stage, x0 - 4, x1 + 4, y0, y1, 0, floor, Skin.Planks);
            using (Face skirt = stage.Front(x0 - 4, x1 + 4, y1, 0, floor))
                for (float x = 0; x < skirt.Width; x += 9) skirt.Rect(x % 18 < 9 ? Palette.Vermilion : Palette.Gold, x, 1, Math.Min(9, skirt.Width - x), 7);
            using (Face side = stage.Side(x1, y0, y1 - Boards, floor, floor + height)) Wall.Paint(side, Skin.Plaster, Palette.Vermilion, Bay.Plain, Bay.Lattice);
            using (Face back = stage.Front(x0, x1, y1 - Boards, floor, floor + height)) Wall.Paint(back, Skin.Plaster, Palette.Vermilion, Bay.Stage);
            float middle = (x0 + x1) / 2;
            People.Paint(stage, stage.At(middle - 15, y1 - 10, floor), Wear.Scholar, Heading.LowerRight, 1);
            People.Paint(stage, stage.At(middle + 12, y1 - 8, floor), Wear.Parasol, Heading.LowerLeft);
            foreach (float x in new[] { x0 + 2, x1 - 2 }) Solid.Cylinder(stage, Palette.Vermilion, x, y1 - 3, floor, 2.2f, height);
            (site.Roof with { Hip = 0.55f, Lift = 10, Overhang = 8 }).Raise(stage, x0, x1, y0, y1 - 3, floor + height + 4);
            ShopPlans.Summit(stage, site, middle, (y0 + y1) / 2, floor + height + 16);
            Signs.Board(stage, site.Sign, middle, y1 + 5, floor + height, size > 130 ? 13 : 11);
            Emblem(site, stage, middle, y1 + 2, floor + height + 19);
            foreach (float x in new[] { x0 - 2, x1 + 2 }) Signs.Lantern(stage, x, y1 + 5, floor + height, 4.6f);
        });
        for (float y = y1 + 22; y < size - 8; y += 17)
            for (float x = 18; x < size - 14; x += 17)
            {
                float at = x, row = y;
                site.Plot.Add(at - 6, at + 6, row - 4, row + 4, 0, stage => Guest(stage, at, row), shades: false); // an audience can be seen from afar
            }
        site.Banner(6, y1 + 9, 66);
    }

    static void Guest(Stage stage, float x, float y)
    {
        Block.Plain(stage, Palette.Plank, x - 6, x + 6, y - 2.5f, y + 2.5f, 0, 4);
        if (stage.Luck.Chance(0.7f)) People.Paint(stage, stage.At(x, y, 2), stage.Luck.Pick(Wear.Bun, Wear.StrawHat, Wear.Child, Wear.Monk), Heading.UpperRight);
    }

    public static void Arena(Site site)
    {
        float size = site.Size;
        Hall hall = site.Hall(size * 0.2f, size * 0.06f, size * 0.6f, size * 0.26f) with { Storeys = 1 + site.Added };
        site.Plot.Add(hall);
        Shops.Dress(site, hall);
        float from = size * 0.27f, to = size * 0.77f, back = hall.FrontY + 20, front = Math.Min(size - 8, back + size * 0.44f);
        site.Plot.Add(from, to, back, front, 8, stage =>
        {
            Block.Paint(stage, from, to, back, front, 0, 8, Skin.Stone);
            using (Face carpet = stage.Floor(from + 4, to - 4, back + 4, front - 4, 8))
            {
                carpet.Rect(Palette.Vermilion, 0, 0, carpet.Width, carpet.Height);
                carpet.Rect(Palette.Gold, 2, 2, carpet.Width - 4, carpet.Height - 4);
                carpet.Rect(new SKColor(0xE2, 0x5A, 0x3A), 3.4f, 3.4f, carpet.Width - 6.8f, carpet.Height - 6.8f);
                carpet.Write("武", carpet.Width / 2, carpet.Height / 2, Math.Min(carpet.Width, carpet.Height) * 0.62f, Palette.Gold);
            }
            People.Paint(stage, stage.At((from + to) / 2 - 11, (back + front) / 2, 8), Wear.Monk, Heading.LowerRight, 1);
            People.Paint(stage, stage.At((from + to) / 2 + 11, (back + front) / 2, 8), Wear.Scholar, Heading.LowerLeft, 1);
        });
        site.Plot.Add(Crafts.Drum, size * 0.14f, size * 0.62f);
        site.Plot.Add(Crafts.Weapons, size * 0.16f, size - 12);
        site.Plot.Add(site.Tree(), size - 12, size * 0.34f);
    }

    /// <summary>A board cut into the ice, with pieces as heavy as the players.</summary>
    public static void Chess(Site site)
    {
        float size = site.Size;
        Hall hall = site.Hall(size * 0.2f, size * 0.06f, size * 0.6f, size * 0.2f) with { Storeys = 1 + site.Added };
        site.Plot.Add(hall);
        Shops.Dress(site, hall);
        float from = size * 0.22f, to = size * 0.82f, back = hall.FrontY + 22, front = size - 12;
        site.Plot.Add(from, to, back, front, 0, stage =>
        {
            Block.Plain(stage, new SKColor(0xBE, 0xE4, 0xF4), from, to, back, front, 0, 5);
            using Face board = stage.Floor(from + 4, to - 4, back + 4, front - 4, 5);
            board.Rect(new SKColor(0xEC, 0xF8, 0xFF), 0, 0, board.Width, board.Height, 2);
            for (int i = 0; i <= 8; i++) board.Line(Palette.Indigo, 1.1f, 3 + (board.Width - 6) * i / 8, 3, 3 + (board.Width - 6) * i / 8, board.Height - 3);
            for (int i = 0; i <= 7; i++) board.Line(Palette.Indigo, 1.1f, 3, 3 + (board.Height - 6) * i / 7, board.Width - 3, 3 + (board.Height - 6) * i / 7);
        });
        foreach (var (x, y, letter, red) in (ReadOnlySpan<(float, float, string, bool)>)[(0.2f, 0.16f, "车", false), (0.5f, 0.12f, "将", false), (0.8f, 0.3f, "马", false), (0.34f, 0.5f, "卒", false), (0.62f, 0.58f, "兵", true), (0.22f, 0.84f, "炮", true), (0.52f, 0.88f, "帅", true)])
        {
            float px = from + (to - from) * x, py = back + (front - back) * y;
            site.Plot.Add(px - 7, px + 7, py - 7, py + 7, 6, stage =>
            {
                Solid.Cylinder(stage, Palette.Plank, px, py, 5, 8, 6);
                using Face top = stage.Floor(px - 8, px + 8, py - 8, py + 8, 11);
                top.Disc(Palette.Paper, 8, 8, 7);
                top.Ring(red ? Palette.Vermilion : Palette.Outline, 8, 8, 6, 1);
                top.Write(letter, 8, 8, 9, red ? Palette.Vermilion : Palette.Outline);
            });
        }
        site.Plot.Add(site.Tree(), size - 10, size * 0.3f);
    }

    /// <summary>Stands the trade's emblem upright, with a rim that lifts it off the roof.</summary>
    public static void Emblem(Site site, Stage stage, float x, float y, float z, float size = 1)
    {
        if (site.Trade.Emblem is not { } emblem) return;
        SKPoint foot = stage.At(x, y, z);
        stage.Rimmed(new SKRect(foot.X - 24 * size, foot.Y - 36 * size, foot.X + 24 * size, foot.Y + 6), () =>
        {
            stage.Canvas.Translate(foot.X, foot.Y);
            stage.Canvas.Scale(size);
            emblem(stage);
        });
    }
}
