using System.Numerics;

namespace Lanting.Art;

/// <summary>Boards, banners, awnings and lanterns: the few loud colours of a house.</summary>
static class Signs
{
    /// <summary>The name of the house in gold, standing on the eave above the door.</summary>
    public static void Board(Stage stage, string text, float x, float y, float z, float size = 10)
    {
        float width = text.Length * size * 1.04f + 7, height = size + 6;
        Block.Plain(stage, Palette.Lacquer, x - width / 2, x + width / 2, y - 2, y, z, z + height);
        using Face face = stage.Front(x - width / 2, x + width / 2, y, z, z + height);
        face.Rect(Palette.Gold, 0, 0, width, height, 1.2f);
        face.Rect(Palette.Vermilion, 1, 1, width - 2, height - 2, 0.8f);
        face.Rect(Palette.Lacquer, 2, 2, width - 4, height - 4, 0.5f);
        face.Write(text, width / 2, height / 2, size, Palette.Gold);
    }

    /// <summary>The pole for a tall cloth with the one character that names the trade.</summary>
    public static void BannerPole(Stage stage, float x, float y, float height)
    {
        Solid.Cylinder(stage, Palette.Timber, x, y, 0, 1.5f, height);
        Solid.Ball(stage, Palette.Gold, x, y, height, 2.3f);
        stage.Line(Palette.TimberDark, 1.6f, stage.At(x - 1, y, height - 4), stage.At(x + 19, y, height - 4));
    }

    /// <summary>The cloth itself, in the wind.</summary>
    public static void BannerCloth(Stage stage, string text, SKColor cloth, float x, float y, float height, float phase)
    {
        const float width = 17;
        const int bands = 12;
        float drop = 15 + 15 * Math.Max(1, text.Length);
        float Sway(float share) => MathF.Sin((phase - share * 0.9f) * MathF.Tau) * 3.2f * share;
        using Face face = stage.Cloth(x + 1, x + 1 + width, y, height - 4 - drop, height - 4);
        var left = new SKPoint[bands + 1];
        var right = new SKPoint[bands + 1];
        for (int i = 0; i <= bands; i++)
        {
            float share = i / (float)bands, lift = share == 1 ? 0 : MathF.Abs(Sway(share)) * 0.2f;
            left[i] = new SKPoint(Sway(share), drop * share - lift);
            right[i] = new SKPoint(width + Sway(share), drop * share - lift);
        }
        for (int i = 0; i < bands; i++)
        {
            // The side of a fold that looks away from the sun is darker.
            float fold = Math.Clamp(1 + (left[i + 1].X - left[i].X) * 0.28f, 0.6f, 1.12f);
            using SKPath band = i == bands - 1
                ? Stage.Outline([left[i], right[i], right[i + 1], new((left[i].X + right[i].X) / 2, right[i].Y - 2), left[i + 1]])
                : Stage.Outline([left[i], right[i], new(right[i + 1].X, right[i + 1].Y + 0.4f), new(left[i + 1].X, left[i + 1].Y + 0.4f)]);
            face.Path(cloth.Lit(fold), band);
        }
        foreach (SKPoint[] edge in (SKPoint[][])[left, right])
            using (SKPath line = Stage.Outline(edge, false)) face.Stroke(Palette.Gold, 0.9f, line);
        for (int i = 0; i < text.Length; i++)
        {
            float middle = 10.5f + i * 15, shift = Sway(middle / drop);
            face.Disc(Palette.Paper, width / 2 + shift, middle, 7);
            face.Write(text[i].ToString(), width / 2 + shift, middle, 11.5f, cloth.Towards(Palette.Outline, 0.5f));
        }
    }

    /// <summary>Striped cloth over the counter, its hem cut in scallops.</summary>
    public static void Awning(Stage stage, SKColor cloth, float x0, float x1, float y, float z, float depth = 17)
    {
        const float stripe = 6.5f, drop = 8;
        int count = Math.Max(2, (int)MathF.Round((x1 - x0) / stripe));
        float width = (x1 - x0) / count, low = z - drop, light = stage.LightOn(new Vector3(0, drop, depth));
        for (int side = 0; side < 2; side++)
            stage.Line(Palette.TimberDark, 1.5f, stage.At(side == 0 ? x0 + 1 : x1 - 1, y + depth - 1, low), stage.At(side == 0 ? x0 + 1 : x1 - 1, y + depth - 1));
        for (int i = 0; i < count; i++)
        {
            SKColor colour = (i % 2 == 0 ? cloth : Palette.Paper).Lit(light);
            float a = x0 + i * width, b = a + width;
            stage.Polygon(colour, stage.At(a, y, z), stage.At(b, y, z), stage.At(b, y + depth, low), stage.At(a, y + depth, low));
            SKPoint left = stage.At(a, y + depth, low), right = stage.At(b, y + depth, low), dip = stage.At((a + b) / 2, y + depth, low - 7);
            var hem = new SKPathBuilder();
            hem.MoveTo(left);
            hem.QuadTo(dip, right);
            hem.Close();
            using SKPath path = hem.Detach();
            stage.Canvas.DrawPath(path, stage.Fill(colour.Lit(0.72f)));
        }
        stage.Line(SKColors.White.Fade(0.5f), 0.8f, stage.At(x0, y + depth, low), stage.At(x1, y + depth, low));
    }

    /// <summary>The lit paper of a lantern, without its hook and tassel.</summary>
    public static void Paper(Stage stage, SKColor colour, SKPoint at, float radius)
    {
        using var light = SKShader.CreateRadialGradient(new(at.X - radius * 0.2f, at.Y), radius * 1.25f,
            [new SKColor(0xFF, 0xD0, 0x60), colour, colour.Lit(0.5f)], [0, 0.55f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = light, IsAntialias = true };
        stage.Canvas.DrawOval(at.X, at.Y, radius, radius * 0.88f, paint);
    }

    public static void Lantern(Stage stage, float x, float y, float z, float radius = 4, SKColor? paper = null)
    {
        SKColor colour = paper ?? Palette.Lantern;
        SKPoint at = stage.At(x, y, z - radius * 1.4f);
        stage.Glow(at, radius * 3.4f, Palette.Glow.Fade(0.5f));
        stage.Line(Palette.TimberDark, 0.8f, stage.At(x, y, z + 2), at);
        Paper(stage, colour, at, radius);
        for (int i = -1; i <= 1; i += 2) stage.Canvas.DrawOval(at.X, at.Y, radius * 0.45f, radius * 0.88f, stage.Pen(colour.Lit(0.4f).Fade(0.5f), 0.5f));
        stage.Canvas.DrawRect(at.X - radius * 0.4f, at.Y - radius, radius * 0.8f, 1.2f, stage.Fill(Palette.Gold));
        stage.Canvas.DrawRect(at.X - radius * 0.4f, at.Y + radius * 0.72f, radius * 0.8f, 1.2f, stage.Fill(Palette.Gold));
        stage.Line(Palette.Gold, 0.9f, new SKPoint(at.X, at.Y + radius), new SKPoint(at.X, at.Y + radius * 1.9f));
    }
}
