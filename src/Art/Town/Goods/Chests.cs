namespace Lanting.Art;

/// <summary>A box with an arched lid, thirty units wide, closed or as far open as asked: what lies on land that waits for a buyer.</summary>
static class Chests
{
    const float Half = 15, Deep = 9.5f, Rim = 13;

    static readonly SKColor Wood = new(0xA8, 0x3C, 0x2A), Metal = Palette.Gold;

    /// <param name="open">0 closed, 1 wide open.</param>
    public static void Paint(Stage stage, float x, float y, float open)
    {
        float tilt = open * 1.9f;
        if (open > 0) Lid(stage, x, y, tilt);
        Box(stage, x, y, open);
        if (open <= 0) Lid(stage, x, y, 0);
        Seal(stage, x, y, open);
    }

    static void Box(Stage stage, float x, float y, float open)
    {
        using (Face side = stage.Side(x + Half, y - Deep, y + Deep, 0, Rim)) Boards(side);
        using (Face front = stage.Front(x - Half, x + Half, y + Deep, 0, Rim)) Boards(front);
        using Face top = stage.Floor(x - Half, x + Half, y - Deep, y + Deep, Rim);
        top.Rect(Wood.Lit(0.15f), 0, 0, top.Width, top.Height, 0.6f);
        if (open <= 0) return;
        top.Rect(Palette.Lacquer, 1.4f, 1.4f, top.Width - 2.8f, top.Height - 2.8f, 0.6f);
        for (int i = 0; i < 60; i++)
            top.Disc(Palette.Gold.Vary(stage.Luck, 0.28f), stage.Luck.Between(3, top.Width - 3), stage.Luck.Between(3, top.Height - 3), stage.Luck.Between(1, 1.8f));
        stage.Glow(stage.At(x, y, Rim + 2), 24, Palette.Glow.Fade(0.75f * open));
    }

    static void Boards(Face face)
    {
        face.Rect(Wood, 0, 0, face.Width, face.Height);
        for (int board = 0; board < 4; board++)
        {
            face.Rect(Wood.Vary(face.Luck, 0.1f), 0, board * face.Height / 4 + 0.25f, face.Width, face.Height / 4 - 0.5f);
            for (int grain = 0; grain < 3; grain++)
            {
                float from = face.Luck.Between(1, face.Width * 0.6f), at = (board + face.Luck.Between(0.25f, 0.8f)) * face.Height / 4;
                face.Line(Wood.Lit(0.5f).Fade(0.35f), 0.25f, from, at, from + face.Luck.Between(3, face.Width * 0.35f), at);
            }
        }
        foreach (float y in (ReadOnlySpan<float>)[0, face.Height - 2.2f]) Band(face, 0, y, face.Width, 2.2f);
        foreach (float x in (ReadOnlySpan<float>)[0, face.Width / 2 - 1.7f, face.Width - 3.4f]) Band(face, x, 0, 3.4f, face.Height);
        face.Veil(Palette.Outline, 0, face.Height * 0.4f, face.Width, face.Height * 0.6f, 0, 0.35f);
    }

    static void Band(Face face, float x, float y, float width, float height)
    {
        face.Rect(Metal.Lit(0.6f), x, y, width, height);
        face.Rect(Metal, x + 0.3f, y + 0.3f, width - 0.6f, height - 0.6f);
        int rivets = Math.Max(2, (int)(Math.Max(width, height) / 4));
        for (int i = 0; i < rivets; i++)
        {
            float share = (i + 0.5f) / rivets, at = width > height ? x + width * share : x + width / 2, low = width > height ? y + height / 2 : y + height * share;
            face.Disc(Metal.Lit(0.35f), at + 0.15f, low + 0.15f, 0.62f);
            face.Disc(Metal.Towards(SKColors.White, 0.6f), at, low, 0.45f);
        }
    }

    /// <summary>Half a barrel that turns about the back edge of the box.</summary>
    static void Lid(Stage stage, float x, float y, float tilt)
    {
        const int ribs = 14;
        const float reach = Deep + 0.5f, height = 9;
        var (sin, cos) = MathF.SinCos(tilt);
        SKPoint At(float along, float angle)
        {
            float dy = reach - MathF.Cos(angle) * reach, dz = MathF.Sin(angle) * height;
            return stage.At(along, y - reach + dy * cos - dz * sin, Rim + dy * sin + dz * cos);
        }
        float left = x - Half - 0.6f, right = x + Half + 0.6f;
        if (tilt > 0.8f)
        {
            // The inside: dark red silk.
            stage.Polygon(Palette.Lacquer, At(left, 0), At(right, 0), At(right, MathF.PI), At(left, MathF.PI));
            stage.Polygon(new SKColor(0x8E, 0x2A, 0x34), At(left + 2, 0.15f), At(right - 2, 0.15f), At(right - 2, MathF.PI - 0.15f), At(left + 2, MathF.PI - 0.15f));
        }
        else
            for (int i = 0; i < ribs; i++)
            {
                float a = MathF.PI * i / ribs, b = MathF.PI * (i + 1) / ribs, light = Math.Clamp(0.5f + 0.65f * MathF.Sin((a + b) / 2 * 0.8f + 0.35f - tilt * 0.5f), 0.1f, 1.15f);
                stage.Polygon(Wood.Vary(stage.Luck, 0.05f).Lit(light), At(left, a), At(right, a), At(right, b), At(left, b));
                foreach (float band in (ReadOnlySpan<float>)[left + 2, x, right - 2])
                    stage.Polygon(Metal.Lit(light), At(band - 1.8f, a), At(band + 1.8f, a), At(band + 1.8f, b), At(band - 1.8f, b));
            }
        Span<SKPoint> end = stackalloc SKPoint[ribs + 1];
        for (int i = 0; i <= ribs; i++) end[i] = At(right, MathF.PI * i / ribs);
        stage.Polygon(Wood.Lit(0.25f), end);
        stage.Line(Metal, 1.5f, end);
        stage.Line(Metal.Towards(SKColors.White, 0.3f), 1.2f, At(left, MathF.PI), At(right, MathF.PI));
    }

    static void Seal(Stage stage, float x, float y, float open)
    {
        SKPoint at = stage.At(x, y + Deep + 1, open > 0 ? 8.5f : 12);
        Solid.Ball(stage, Palette.Jade, at, 3.9f);
        stage.Canvas.DrawCircle(at.X, at.Y, 4, stage.Pen(Metal.Lit(0.7f), 1.2f));
        stage.Canvas.DrawRect(at.X - 0.6f, at.Y - 1.2f, 1.2f, 2.6f, stage.Fill(Palette.Lacquer));
    }
}
