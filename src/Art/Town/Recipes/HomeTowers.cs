/*
 * Builds two kinds of tall house on a plot, one of stacked and narrowing tiers, the other a
 * straight shaft with a wider gallery on top. Both work out their measures from the site first,
 * then hand the plot a footprint and a callback that paints from the ground up, since later pieces
 * are laid over earlier ones. After that both call the same yard routine with the tower's left
 * edge and front, which adds fence, trees, goods and lanterns. Window and bedding helpers draw the
 * small details inside the callbacks.
 */
namespace Lanting.Art;

/// <summary>Tall houses for people. A pagoda is for prayers: here there are balconies, washing and no spire.</summary>
static class HomeTowers
{
    /// <summary>Floor upon floor under small roofs, a railing round each.</summary>
    public static void Tiers(Site site)
    {
        float size = site.Size, width = size * 0.42f, x0 = size * 0.25f, y0 = size * 0.18f;
        // Rank counts only above three, and added storeys come on top: rank 2 with 1 added gives
        // 4, rank 5 with 1 added gives 6.
        int storeys = Math.Max(3, site.Trade.Rank) + site.Added;
        site.Plot.Add(x0, x0 + width, y0, y0 + width, 90, stage =>
        {
            Block.Paint(stage, x0 - 6, x0 + width + 6, y0 - 6, y0 + width + 6, 0, 6 + site.Dress.Terrace, Skin.Stone);
            // Height reached so far, and how far the walls have drawn in. Both live inside the
            // callback, so every run of it starts again from the terrace.
            float z = 6 + site.Dress.Terrace, inset = 0;
            for (int storey = 0; storey < storeys; storey++)
            {
                bool last = storey == storeys - 1;
                float a = x0 + inset, b = x0 + width - inset, c = y0 + inset, d = y0 + width - inset, height = storey == 0 ? 31 : 25;
                using (Face side = stage.Side(b, c, d, z, z + height)) Wall.Paint(side, site.Wall, site.Post, Bay.Lattice, Bay.Open, Bay.Lattice);
                using (Face front = stage.Front(a, b, d, z, z + height)) Wall.Paint(front, site.Wall, site.Post, storey == 0 ? [Bay.Lattice, Bay.Door, Bay.Lattice] : [Bay.Open, Bay.Lattice, Bay.Open]);
                z += height;
                // The top storey takes the main roof and leaves the loop here, so no balcony is
                // laid over it.
                if (last)
                {
                    (site.Roof with { Hip = 0.55f, Overhang = 9, Lift = 10, Cover = Cover.Tiles }).Raise(stage, a, b, c, d, z);
                    break;
                }
                (site.Roof with { Hip = 1, Overhang = 7, Lift = 6, Pitch = 0.5f, Cover = Cover.Tiles }).Raise(stage, a, b, c, d, z);
                // Skirt roof and planks add 5 to a storey: the second starts 31 + 5 = 36 above the
                // first, later ones 25 + 5 = 30 above the one below.
                z += 3;
                Block.Plain(stage, Palette.Plank, a - 2, b + 3, c, d + 3, z, z + 2);
                ShopPlans.Rail(stage, a - 1, b + 2, c, d + 2, z + 2, 8);
                // The rail starts at z + 2 and is 8 high, so z + 10 hangs the quilts from its top.
                if (storey % 2 == 1) Quilts(stage, a, b, d + 3, z + 10);
                // Taken off both sides: at size 100 the width is 42, and every storey is about 2.4
                // narrower than the one below.
                inset += width * 0.028f;
                z += 2;
            }
        });
        Yard(site, x0, y0 + width);
    }

    /// <summary>Plain walls with small windows, and on top a gallery from which one sees robbers in time.</summary>
    public static void Keep(Site site)
    {
        float size = site.Size, width = size * 0.36f, x0 = size * 0.27f, y0 = size * 0.2f, x1 = x0 + width, y1 = y0 + width;
        int storeys = Math.Max(2, site.Trade.Rank - 1) + (size > 130 ? 1 : 0) + site.Added, crown = site.Recipe.Seed % 3;
        // Only the shaft changes plank or bamboo for plaster; the gallery still uses the site's
        // own wall.
        Skin skin = site.Wall is Skin.Planks or Skin.Bamboo ? Skin.Plaster : site.Wall;
        site.Plot.Add(x0, x1, y0, y1, 90, stage =>
        {
            Block.Paint(stage, x0 - 5, x1 + 5, y0 - 5, y1 + 5, 0, 7, Skin.Stone);
            const float floor = 25;
            float top = 7 + storeys * floor;
            using (Face side = stage.Side(x1, y0, y1, 7, top)) Wall.Cover(side, skin, 0, 0, side.Width, side.Height);
            using (Face front = stage.Front(x0, x1, y1, 7, top)) Wall.Cover(front, skin, 0, 0, front.Width, front.Height);
            for (int storey = 0; storey < storeys; storey++)
            {
                float z = 7 + storey * floor;
                for (int i = 0; i < 3; i++)
                {
                    float at = width * (0.2f + i * 0.3f);
                    // The middle place on the ground floor front is left free for the door painted
                    // below. The side wall has no door and keeps all three windows.
                    if (storey > 0 || i != 1)
                        using (Face window = stage.Front(x0 + at - 4, x0 + at + 4, y1 + 0.3f, z + 7, z + 19)) Slit(window, site.Post);
                    using Face dark = stage.Side(x1 + 0.3f, y0 + at - 4, y0 + at + 4, z + 7, z + 19);
                    Slit(dark, site.Post);
                }
                stage.Line(Palette.Stone.Lit(0.95f), 1.8f, stage.At(x0, y1, z + floor), stage.At(x1, y1, z + floor));
                stage.Line(Palette.Stone.Lit(0.4f), 1.8f, stage.At(x1, y1, z + floor), stage.At(x1, y0, z + floor));
            }
            using (Face door = stage.Front(x0 + width / 2 - 9, x0 + width / 2 + 9, y1 + 0.5f, 7, 31)) ShopPlans.Arch(door, Palette.Vermilion, true);

            // The gallery stands out over the walls on all sides.
            Block.Paint(stage, x0 - 8, x1 + 8, y0 - 8, y1 + 8, top, top + 4, Skin.Planks);
            using (Face side = stage.Side(x1 + 2, y0 - 2, y1 + 2, top + 4, top + 28)) Wall.Paint(side, site.Wall, site.Post, Bay.Open, Bay.Open, Bay.Open);
            using (Face front = stage.Front(x0 - 2, x1 + 2, y1 + 2, top + 4, top + 28)) Wall.Paint(front, site.Wall, site.Post, Bay.Open, Bay.Lattice, Bay.Open);
            ShopPlans.Rail(stage, x0 - 7, x1 + 7, y0 - 7, y1 + 7, top + 4, 9);
            Quilts(stage, x0 - 6, x1 + 6, y1 + 8, top + 13);
            // Crown 0 gives a hip of 0.55, 1 gives none, and 2 a full hip at a lower pitch, which
            // carries the little hall below.
            Roof roof = site.Roof with { Overhang = 8, Lift = 8, Cover = Cover.Tiles, Hip = crown == 0 ? 0.55f : crown == 1 ? 0 : 1, Pitch = crown == 2 ? 0.7f : 0.95f };
            roof.Raise(stage, x0 - 2, x1 + 2, y0 - 2, y1 + 2, top + 29);
            // Leaves only the painting callback; the yard is still laid out.
            if (crown != 2) return;
            float half = width * 0.2f, x = (x0 + x1) / 2, y = (y0 + y1) / 2;
            // Centred on the tower and 0.4 of its width: at size 100, 14.4 square. Its foot is 5
            // above the main roof's base, so it must be painted after that roof.
            Hall lantern = site.Hall(x - half, y - half, half * 2, half * 2) with { Foot = top + 34, Base = 2, Height = 19, Storeys = 1, Front = [Bay.Moon], Side = [Bay.Moon] };
            (lantern with { Roof = lantern.Roof with { Hip = 1, Overhang = 5, Lift = 6, Cover = Cover.Tiles } }).Paint(stage);
        });
        Yard(site, x0, y1);
    }

    static void Slit(Face window, SKColor post)
    {
        // Painted from back to front: frame, glowing pane, middle bar, then a sill that sticks out
        // 1.4 on both sides.
        window.Rect(post.Towards(Palette.Outline, 0.3f), 0, 0, window.Width, window.Height, 1);
        window.Rect(Palette.Glow, 1.4f, 1.6f, window.Width - 2.8f, window.Height - 3, 0.6f);
        window.Line(post, 0.9f, window.Width / 2, 1, window.Width / 2, window.Height - 1);
        window.Rect(Palette.Stone, -1.4f, window.Height - 0.6f, window.Width + 2.8f, 1.8f);
    }

    /// <summary>Bedding over the railing, the surest sign that somebody lives here.</summary>
    static void Quilts(Stage stage, float x0, float x1, float y, float z)
    {
        // A quilt is 8 wide, so stopping before x1 - 9 keeps it clear of the rail's end, and steps
        // of 13 or more leave gaps. A rail of 14 or less gets none.
        for (float x = x0 + 5; x < x1 - 9; x += stage.Luck.Between(13, 22))
        {
            SKColor cloth = stage.Luck.Pick(new SKColor(0xE2, 0x5A, 0x48), new SKColor(0xF4, 0xEE, 0xDD), new SKColor(0x4F, 0x92, 0xC9), new SKColor(0xF2, 0xB4, 0x3A), new SKColor(0xE8, 0x94, 0xA9));
            using Face quilt = stage.Cloth(x, x + 8, y, z - 10, z);
            quilt.Rect(cloth, 0, 0, 8, stage.Luck.Between(7, 10), 0.8f);
            // The pale stripe ends at 5.6, so it stays on even the shortest quilt, which is 7
            // long.
            quilt.Rect(cloth.Towards(SKColors.White, 0.4f), 0, 4.4f, 8, 1.2f);
        }
    }

    static void Yard(Site site, float x, float front)
    {
        float size = site.Size;
        Fences.Surround(site, size * 0.38f, size * 0.62f);
        foreach (var (across, deep) in (ReadOnlySpan<(float, float)>)[(0.86f, 0.2f), (0.13f, 0.72f)]) site.Plot.Add(site.Tree(), size * across, size * deep);
        site.Spread(size * 0.32f, size - 12, size - 17, site.Trade.Goods);
        site.Plot.Add(x, x + 30, front + 7, front + 9, 0, stage =>
        {
            // At size 100 the lanterns hang 12 and 28 to the right of the tower's left edge, 8 in
            // front of its wall.
            foreach (float off in (ReadOnlySpan<float>)[0.3f, 0.7f]) Signs.Lantern(stage, x + size * 0.4f * off, front + 8, 30, 3.6f);
        }, false);
    }
}
