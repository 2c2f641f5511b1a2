namespace Lanting.Art;

/// <summary>Hills, light and petals that scenes share.</summary>
public static class Vista
{
    /// <summary>Far hills in washed ink: tall and pale behind, low and greener in front. Rounded, or they would look like a chart.</summary>
    public static void Hills(Brush brush, SKRect r)
    {
        for (int layer = 0; layer < 3; layer++)
        {
            float height = r.Height * (1 - layer * .27f);
            using var hill = Ridge(r.Left, r.Right, r.Bottom, x =>
            {
                float t = (x - r.Left) / r.Height + layer * 1.7f;
                return height * (.25f + .41f * MathF.Pow(MathF.Abs(MathF.Sin(t)), 1.4f) + .34f * MathF.Pow(MathF.Abs(MathF.Sin(t * .43f + 1)), 2));
            });
            using var shader = SKShader.CreateLinearGradient(new SKPoint(0, r.Bottom - height), new SKPoint(0, r.Bottom),
                [new SKColor(74, 128, 118, (byte)(34 + layer * 12)), new SKColor(74, 128, 118, 0)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader, IsAntialias = true };
            brush.Canvas.DrawPath(hill, paint);
        }
    }

    /// <summary>The land below a line of heights.</summary>
    public static SKPath Ridge(float left, float right, float foot, Func<float, float> height)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(left, foot);
        for (float x = left; x <= right + 6; x += 6) b.LineTo(x, foot - height(x));
        b.LineTo(right + 6, foot);
        b.Close();
        return b.Detach();
    }

    /// <summary>Rays about a middle, fading outwards.</summary>
    public static void Rays(Brush brush, float x, float y, float r, SKColor colour, int count)
    {
        using var shader = SKShader.CreateRadialGradient(new SKPoint(x, y), r, [colour, colour.Veil(.7f), colour.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        for (int i = 0; i < count; i++)
        {
            float a = i * MathF.Tau / count, half = MathF.PI / count * .5f;
            using var ray = Brush.Poly(new SKPoint(x, y), At(a - half), At(a + half));
            brush.Canvas.DrawPath(ray, paint);
        }

        SKPoint At(float angle) => new(x + r * MathF.Cos(angle), y + r * MathF.Sin(angle));
    }

    /// <summary>A petal in a box of 24.</summary>
    public static Motif Petal(SKColor colour) => a => a.Form("M12 3 C20 4 22 14 12 22 C4 16 4 6 12 3 Z", colour, 1, 2.5f);
}
