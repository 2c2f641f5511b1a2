namespace Lanting.Art;

/// <summary>Small round things: jars, barrels, posts, balls. Light comes from the upper left.</summary>
static class Solid
{
    const float Wide = 1.18f, Flat = 0.59f;

    public static void Cylinder(Stage stage, SKColor colour, float x, float y, float z, float radius, float height, float topRadius = -1)
    {
        if (topRadius < 0) topRadius = radius;
        SKPoint foot = stage.At(x, y, z), top = stage.At(x, y, z + height);
        float r0 = radius * Wide, r1 = topRadius * Wide;
        var builder = new SKPathBuilder();
        builder.MoveTo(top.X - r1, top.Y);
        builder.LineTo(foot.X - r0, foot.Y);
        builder.ArcTo(new SKRect(foot.X - r0, foot.Y - radius * Flat, foot.X + r0, foot.Y + radius * Flat), 180, -180, false);
        builder.LineTo(top.X + r1, top.Y);
        builder.Close();
        using var path = builder.Detach();
        using var shader = Turning(colour, foot.X, Math.Max(r0, r1));
        stage.Canvas.DrawPath(path, stage.Fill(shader));
        stage.Canvas.DrawOval(top.X, top.Y, r1, topRadius * Flat, stage.Fill(colour.Towards(SKColors.White, 0.25f)));
    }

    public static void Ball(Stage stage, SKColor colour, float x, float y, float z, float radius, float squash = 1)
    {
        SKPoint at = stage.At(x, y, z + radius * squash);
        Ball(stage, colour, at, radius, squash);
    }

    public static void Ball(Stage stage, SKColor colour, SKPoint at, float radius, float squash = 1)
    {
        using var shader = SKShader.CreateRadialGradient(new(at.X - radius * 0.35f, at.Y - radius * squash * 0.4f), radius * 1.5f,
            [colour.Towards(SKColors.White, 0.45f), colour, colour.Lit(0.25f)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        stage.Canvas.DrawOval(at.X, at.Y, radius, radius * squash, stage.Fill(shader));
    }

    /// <summary>A turned vessel: belly and neck given as shares of the height.</summary>
    public static void Vessel(Stage stage, SKColor colour, float x, float y, float z, float radius, float height, float neck = 0.45f)
    {
        SKPoint foot = stage.At(x, y, z);
        float r = radius * Wide, n = r * neck, top = foot.Y - height;
        var builder = new SKPathBuilder();
        builder.MoveTo(foot.X - r * 0.55f, foot.Y);
        builder.CubicTo(foot.X - r * 1.25f, foot.Y - height * 0.35f, foot.X - r * 1.05f, foot.Y - height * 0.75f, foot.X - n, top + height * 0.12f);
        builder.LineTo(foot.X - n * 1.15f, top);
        builder.LineTo(foot.X + n * 1.15f, top);
        builder.LineTo(foot.X + n, top + height * 0.12f);
        builder.CubicTo(foot.X + r * 1.05f, foot.Y - height * 0.75f, foot.X + r * 1.25f, foot.Y - height * 0.35f, foot.X + r * 0.55f, foot.Y);
        builder.QuadTo(foot.X, foot.Y + radius * 0.35f, foot.X - r * 0.55f, foot.Y);
        using var path = builder.Detach();
        using var shader = Turning(colour, foot.X, r);
        stage.Canvas.DrawPath(path, stage.Fill(shader));
        stage.Canvas.DrawOval(foot.X, top, n * 1.15f, n * 0.5f, stage.Fill(colour.Lit(0.1f)));
    }

    static SKShader Turning(SKColor colour, float x, float radius) =>
        SKShader.CreateLinearGradient(new(x - radius, 0), new(x + radius, 0),
            [colour, colour.Towards(SKColors.White, 0.38f), colour, colour.Lit(0.15f)], [0, 0.25f, 0.5f, 1], SKShaderTileMode.Clamp);
}
