namespace Lanting.Art;

/// <summary>Leaves in clumps: dark below right, sunlit dabs above left.</summary>
static class Foliage
{
    public static void Clump(Stage stage, SKColor leaf, SKPoint at, float width, float height)
    {
        Luck luck = stage.Luck;
        int dabs = (int)(width * height / 4.6f) + 8;
        stage.Canvas.DrawOval(at.X, at.Y, width * 0.92f, height * 0.9f, stage.Fill(leaf.Lit(0.3f)));
        for (int i = 0; i < dabs; i++)
        {
            float angle = luck.Next() * MathF.Tau, reach = MathF.Sqrt(luck.Next());
            float dx = MathF.Cos(angle) * reach, dy = MathF.Sin(angle) * reach;
            float sun = Math.Clamp(0.62f - 0.42f * dx - 0.6f * dy + luck.Between(-0.2f, 0.2f), 0.22f, 1.3f);
            float size = luck.Between(1.5f, 3.1f);
            stage.Canvas.DrawOval(at.X + dx * width, at.Y + dy * height, size, size * 0.72f, stage.Fill(leaf.Vary(luck, 0.06f).Lit(sun)));
        }
        for (int i = 0; i < dabs / 6; i++)
        {
            float dx = luck.Between(-0.7f, 0.25f), dy = luck.Between(-0.85f, -0.1f);
            stage.Canvas.DrawOval(at.X + dx * width, at.Y + dy * height, 1.2f, 0.8f, stage.Fill(leaf.Towards(new SKColor(0xFF, 0xF6, 0xA8), 0.55f)));
        }
    }

    public static void Trunk(Stage stage, SKColor bark, SKPoint foot, SKPoint top, float width, float bend = 0)
    {
        var middle = new SKPoint((foot.X + top.X) / 2 + bend, (foot.Y + top.Y) / 2);
        var builder = new SKPathBuilder();
        builder.MoveTo(foot.X - width * 0.8f, foot.Y + 0.6f);
        builder.QuadTo(middle.X - width * 0.5f, middle.Y, top.X - width * 0.25f, top.Y);
        builder.LineTo(top.X + width * 0.25f, top.Y);
        builder.QuadTo(middle.X + width * 0.5f, middle.Y, foot.X + width * 0.8f, foot.Y + 0.6f);
        builder.Close();
        using SKPath path = builder.Detach();
        using var shader = SKShader.CreateLinearGradient(new(foot.X - width, 0), new(foot.X + width, 0),
            [bark.Towards(SKColors.White, 0.25f), bark, bark.Lit(0.1f)], SKShaderTileMode.Clamp);
        stage.Canvas.DrawPath(path, stage.Fill(shader));
    }
}
