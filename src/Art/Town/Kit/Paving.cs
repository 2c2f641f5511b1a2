namespace Lanting.Art;

enum Floor { Slabs, Cobbles, Dirt, Boards, Lawn, Sand, Snow }

/// <summary>What lies under a building's feet. Its edge is never a straight line.</summary>
static class Paving
{
    /// <summary>The floor of a whole plot, grown over at the rim by whatever grows there.</summary>
    /// <param name="finish">From 1 on it has a kerb, at 3 an inlaid band as well.</param>
    public static void Plot(Stage stage, Floor floor, SKColor tuft, int finish = 0)
    {
        Luck luck = stage.Luck;
        float from = 3, to = stage.Size - 3;
        using (SKPath edge = Ragged(stage, from, to, finish > 0 ? 0.2f : 1.1f))
        {
            stage.Canvas.DrawPath(edge, stage.Pen(Base(floor).Lit(0.35f).Fade(0.45f), 2.5f));
            stage.Canvas.Save();
            stage.Canvas.ClipPath(edge, SKClipOperation.Intersect, true);
            using (Face face = stage.Floor(0, stage.Size, 0, stage.Size)) Cover(face, floor);
            stage.Canvas.Restore();
        }
        if (finish > 0) Kerb(stage, floor, from, to, finish);
        int tufts = (int)(stage.Size / (finish > 0 ? 9 : 3.2f));
        for (int side = 0; side < 4; side++)
            for (int i = 0; i < tufts; i++)
            {
                float along = luck.Between(from, to), off = luck.Between(-1.5f, 1.8f);
                SKPoint at = side switch
                {
                    0 => stage.At(along, from + off), 1 => stage.At(from + off, along),
                    2 => stage.At(along, to + off), _ => stage.At(to + off, along),
                };
                if (tuft.Red > 0xE8)
                {
                    stage.Canvas.DrawOval(at.X, at.Y, luck.Between(2, 5), luck.Between(1, 2.2f), stage.Fill(tuft));
                    continue;
                }
                for (int blade = -1; blade <= 1; blade++)
                    stage.Line(tuft.Vary(luck, 0.15f), 1.1f, at, new SKPoint(at.X + blade * 1.7f, at.Y - luck.Between(1.5f, 3.6f)));
            }
    }

    public static void Cover(Face face, Floor floor)
    {
        SKColor colour = Base(floor);
        switch (floor)
        {
            case Floor.Slabs: Slabs(face, colour, 12, 10); break;
            case Floor.Cobbles: Cobbles(face, colour); break;
            case Floor.Boards: Slabs(face, colour, 38, 5); break;
            default: Earth(face, colour); break;
        }
    }

    public static SKColor Base(Floor floor) => floor switch
    {
        Floor.Slabs => new SKColor(0xD6, 0xCB, 0xB2),
        Floor.Cobbles => new SKColor(0xB9, 0xB1, 0xA2),
        Floor.Dirt => new SKColor(0xD2, 0xA8, 0x70),
        Floor.Boards => Palette.Plank,
        Floor.Sand => new SKColor(0xF2, 0xD5, 0x98),
        Floor.Snow => new SKColor(0xE4, 0xEE, 0xF8),
        _ => new SKColor(0x93, 0xC2, 0x4C),
    };

    static void Kerb(Stage stage, Floor floor, float from, float to, int finish)
    {
        SKColor stone = floor == Floor.Boards ? Palette.Timber.Towards(Palette.Vermilion, 0.35f) : new SKColor(0xEE, 0xE6, 0xD4);
        Band(stone.Lit(0.6f), 4.6f, 1.6f);
        Band(stone, 3.2f, 1.2f);
        if (finish < 3) return;
        Band(SKColors.White.Fade(0.28f), 9, 8);
        Band(new SKColor(0x8C, 0x93, 0x9C), 3.6f, 9);
        Band(stone, 1.2f, 9);

        void Band(SKColor colour, float width, float inset)
        {
            float a = from + inset, b = to - inset;
            using SKPath line = Stage.Outline([stage.At(a, a), stage.At(b, a), stage.At(b, b), stage.At(a, b)]);
            stage.Canvas.DrawPath(line, stage.Pen(colour, width));
        }
    }

    static SKPath Ragged(Stage stage, float from, float to, float roughness)
    {
        const int steps = 14;
        var points = new SKPoint[steps * 4];
        for (int i = 0; i < steps; i++)
        {
            float along = from + (to - from) * (i + 0.5f) / steps;
            points[i] = stage.At(along, from + Off());
            points[i + steps] = stage.At(to + Off(), along);
            points[i + steps * 2] = stage.At(to + from - along, to + Off());
            points[i + steps * 3] = stage.At(from + Off(), to + from - along);
        }
        return Stage.Outline(points);
        float Off() => stage.Luck.Between(-roughness, roughness);
    }

    static void Slabs(Face face, SKColor colour, float width, float height)
    {
        face.Rect(colour.Towards(Palette.Outline, 0.28f), 0, 0, face.Width, face.Height);
        int row = 0;
        for (float y = 0; y < face.Height - 0.5f; y += height, row++)
            for (float x = -(row * 0.37f % 1) * width; x < face.Width; x += width)
            {
                float from = Math.Max(0, x), to = Math.Min(face.Width, x + width - 0.7f);
                if (to <= from) continue;
                float drop = Math.Min(height - 0.7f, face.Height - y);
                SKColor slab = colour.Vary(face.Luck, 0.1f);
                face.Rect(slab, from, y, to - from, drop, 0.8f);
                face.Line(SKColors.White.Fade(0.3f), 0.5f, from + 0.6f, y + 0.5f, to - 0.6f, y + 0.5f);
            }
    }

    static void Cobbles(Face face, SKColor colour)
    {
        face.Rect(colour.Towards(Palette.Outline, 0.3f), 0, 0, face.Width, face.Height);
        for (float y = 0; y < face.Height; y += 5.4f)
            for (float x = 0; x < face.Width; x += 6.4f)
            {
                float shift = (int)(y / 5.4f) % 2 * 3.2f;
                face.Rect(colour.Vary(face.Luck, 0.16f), x + shift - 3, y, face.Luck.Between(4.8f, 5.9f), 4.7f, 2);
            }
    }

    static void Earth(Face face, SKColor colour)
    {
        face.Rect(colour, 0, 0, face.Width, face.Height);
        for (int i = 0; i < face.Width * face.Height / 55; i++)
        {
            float r = face.Luck.Between(0.5f, 4.5f);
            face.Disc(colour.Vary(face.Luck, 0.13f).Fade(0.5f), face.Luck.Next() * face.Width, face.Luck.Next() * face.Height, r);
        }
    }
}
