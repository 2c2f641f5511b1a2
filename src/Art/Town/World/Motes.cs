namespace Lanting.Art;

/// <summary>What flies, falls and glitters, each painted alone in the middle of a small picture.</summary>
public static class Motes
{
    /// <summary>Name, size in units, and how to paint it round (0, 0). Empty edges are painted, too, hundreds of times: keep them narrow.</summary>
    public static readonly IReadOnlyList<(string Name, float Width, float Height, Action<SKCanvas> Paint)> All =
    [
        ("smoke", 40, 40, canvas => Puff(canvas, new(0xFF, 0xFB, 0xF2), 0.75f)),
        ("dust", 40, 40, canvas => Puff(canvas, new(0xD8, 0xB4, 0x80), 0.8f)),
        ("dust streak", 120, 28, canvas =>
        {
            canvas.Scale(1, 0.2f);
            Soft(canvas, 58, new(0xE8, 0xC8, 0x94), 0.5f);
        }),
        ("snow puff", 40, 40, canvas => Puff(canvas, new(0xF4, 0xF9, 0xFF), 0.9f)),
        ("steam", 40, 40, canvas => Puff(canvas, SKColors.White, 0.4f)),
        ("glow", 80, 80, canvas => Soft(canvas, 40, new(0xFF, 0xD0, 0x70), 0.85f)),
        ("light", 80, 80, canvas => Soft(canvas, 40, SKColors.White, 0.85f)),
        ("sparkle", 24, 24, canvas => Star(canvas, 4, 11, 2.2f, new(0xFF, 0xF4, 0xC0))),
        ("star", 24, 24, canvas => Star(canvas, 5, 10, 4.6f, Palette.Gold)),
        ("ember", 10, 10, canvas => Soft(canvas, 5, new(0xFF, 0xA0, 0x38), 1)),
        ("confetti red", 12, 12, canvas => Paper(canvas, Palette.Lantern)),
        ("confetti gold", 12, 12, canvas => Paper(canvas, Palette.Gold)),
        ("confetti jade", 12, 12, canvas => Paper(canvas, Palette.Jade)),
        ("confetti rose", 12, 12, canvas => Paper(canvas, new(0xF9, 0x8C, 0xA8))),
        ("petal", 12, 12, canvas => Petal(canvas, new(0xFF, 0xB4, 0xCC))),
        ("leaf", 14, 14, canvas => Petal(canvas, new(0x8C, 0xBC, 0x42), 1.25f)),
        ("maple leaf", 14, 14, canvas => Petal(canvas, new(0xE8, 0x70, 0x2C), 1.25f)),
        ("splinter", 14, 14, Splinter),
        ("chip", 10, 10, canvas => Stone(canvas)),
        ("drop", 10, 10, canvas => Drop(canvas)),
        ("ring", 60, 60, Ring),
        ("rain", 4, 40, Rain),
        ("puddle 0", 72, 36, canvas => Puddle(canvas, 3)),
        ("puddle 1", 72, 36, canvas => Puddle(canvas, 11)),
        ("puddle 2", 72, 36, canvas => Puddle(canvas, 20)),
        ("surf", 48, 16, Surf),
        ("glint", 24, 8, canvas =>
        {
            canvas.Scale(1, 0.16f);
            Soft(canvas, 11, SKColors.White, 1);
        }),
        ("coin", 6, 6, Coin),
        ("snowflake", 12, 12, canvas => Soft(canvas, 5, SKColors.White, 1)),
        ("firecracker", 12, 12, Firecracker),
        ("balloon red", 40, 40, canvas => Balloon(canvas, Palette.Lantern)),
        ("balloon gold", 40, 40, canvas => Balloon(canvas, Palette.Gold)),
        ("balloon jade", 40, 40, canvas => Balloon(canvas, Palette.Jade)),
    ];

    /// <summary>How many there are to choose from.</summary>
    public const int Puddles = 3;

    /// <summary>Water in a hollow of the street: damp stone round it, the bright sky in it.</summary>
    static void Puddle(SKCanvas canvas, int seed)
    {
        using SKPath damp = Hollow(32, 14.5f), water = Hollow(26, 11);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.2f);
        using (var stain = new SKPaint { Color = new SKColor(0x30, 0x2C, 0x50, 84), MaskFilter = blur }) canvas.DrawPath(damp, stain);
        using var sky = SKShader.CreateLinearGradient(new(-14, -9), new(10, 11), [new SKColor(0xF6, 0xFC, 0xFF, 235), new SKColor(0xB4, 0xD2, 0xE4, 225), new SKColor(0x74, 0x9A, 0xBC, 215)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using (var paint = new SKPaint { IsAntialias = true, Shader = sky }) canvas.DrawPath(water, paint);
        // A lantern stands on its head in it, drawn out by the ripples.
        canvas.Save();
        canvas.ClipPath(water, SKClipOperation.Intersect, true);
        float at = seed % 9 - 4;
        using (var shine = new SKPaint { Color = new SKColor(0xFF, 0xB4, 0x50, 150), MaskFilter = blur }) canvas.DrawOval(at, -3, 7, 8, shine);
        using (var flame = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF, 0xE2, 0x90, 220) })
            for (int i = 0; i < 4; i++) canvas.DrawOval(at + (i % 2 - 0.5f) * 1.4f, -7 + i * 2.7f, 4.4f - i * 0.8f, 0.8f, flame);
        canvas.Restore();
        // The near edge of the hollow catches the light.
        canvas.Save();
        canvas.ClipPath(water, SKClipOperation.Difference, true);
        canvas.Translate(0.4f, 1);
        using (var edge = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(130) }) canvas.DrawPath(water, edge);
        canvas.Restore();

        SKPath Hollow(float width, float height)
        {
            const int corners = 22;
            var points = new SKPoint[corners];
            for (int i = 0; i < corners; i++)
            {
                float angle = i * MathF.Tau / corners, reach = 0.76f + 0.14f * MathF.Sin(angle * 2 + seed) + 0.1f * MathF.Cos(angle * 3 - seed * 2);
                points[i] = new SKPoint(MathF.Cos(angle) * width * reach, MathF.Sin(angle) * height * reach);
            }
            using var outline = new SKPathBuilder();
            outline.MoveTo((points[^1].X + points[0].X) / 2, (points[^1].Y + points[0].Y) / 2);
            for (int i = 0; i < corners; i++)
            {
                SKPoint next = points[(i + 1) % corners];
                outline.QuadTo(points[i].X, points[i].Y, (points[i].X + next.X) / 2, (points[i].Y + next.Y) / 2);
            }
            outline.Close();
            return outline.Detach();
        }
    }

    static void Coin(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Outline };
        canvas.DrawCircle(0, 0, 2.8f, paint);
        paint.Color = Palette.Gold;
        canvas.DrawCircle(0, 0, 2.2f, paint);
        paint.Color = Palette.TimberDark;
        canvas.DrawRect(-0.6f, -0.6f, 1.2f, 1.2f, paint);
    }

    static void Soft(SKCanvas canvas, float radius, SKColor colour, float alpha)
    {
        using var shader = SKShader.CreateRadialGradient(SKPoint.Empty, radius, [colour.Fade(alpha), colour.Fade(alpha * 0.5f), colour.Fade(0)], [0, 0.4f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawCircle(0, 0, radius, paint);
    }

    static void Puff(SKCanvas canvas, SKColor colour, float alpha)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.6f);
        foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(3, 3, 12), (-6, 2, 9), (7, -4, 8), (-2, -6, 9)])
        {
            using var shader = SKShader.CreateRadialGradient(new(x - r * 0.3f, y - r * 0.5f), r * 1.5f,
                [colour.Towards(SKColors.White, 0.5f).Fade(alpha), colour.Fade(alpha), colour.Lit(0.55f).Fade(alpha * 0.8f)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Shader = shader };
            canvas.DrawCircle(x, y, r, paint);
        }
    }

    static void Star(SKCanvas canvas, int points, float reach, float waist, SKColor colour)
    {
        Soft(canvas, reach, colour, 0.5f);
        var corners = new SKPoint[points * 2];
        for (int i = 0; i < corners.Length; i++)
        {
            float angle = i * MathF.PI / points - MathF.PI / 2, r = i % 2 == 0 ? reach : waist;
            corners[i] = new SKPoint(MathF.Cos(angle) * r, MathF.Sin(angle) * r);
        }
        Fill(canvas, colour, corners);
        using var heart = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawCircle(0, 0, waist * 0.6f, heart);
    }

    static void Paper(SKCanvas canvas, SKColor colour)
    {
        Fill(canvas, colour.Lit(0.6f), new(-4, -2), new(4.4f, -2.6f), new(4, 3), new(-4.4f, 2.4f));
        Fill(canvas, colour, new(-4, -2), new(4.4f, -2.6f), new(2, 0.6f), new(-4.2f, 0.4f));
    }

    static void Petal(SKCanvas canvas, SKColor colour, float size = 1)
    {
        canvas.Scale(size);
        canvas.RotateDegrees(-28);
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawOval(0, 0, 4.6f, 2.3f, paint);
        paint.Color = colour.Towards(SKColors.White, 0.55f);
        canvas.DrawOval(-0.8f, -0.7f, 2.6f, 0.9f, paint);
    }

    static void Splinter(SKCanvas canvas)
    {
        Fill(canvas, Palette.Plank, new(-6, -0.6f), new(5.4f, -2), new(6, 0.8f), new(-5, 1.8f));
        Fill(canvas, Palette.Plank.Towards(SKColors.White, 0.35f), new(-6, -0.6f), new(5.4f, -2), new(5, -0.9f), new(-5.6f, 0.2f));
    }

    static void Stone(SKCanvas canvas)
    {
        Fill(canvas, Palette.StoneDark, new(-3.6f, 1), new(-1, -3.2f), new(3.4f, -1.6f), new(3, 2.4f), new(-1.6f, 3.2f));
        Fill(canvas, Palette.Stone.Towards(SKColors.White, 0.3f), new(-3.6f, 1), new(-1, -3.2f), new(3.4f, -1.6f), new(0, 0));
    }

    static void Drop(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xBC, 0xEE, 0xF4) };
        canvas.DrawOval(0, 0.6f, 2.4f, 3.2f, paint);
        paint.Color = SKColors.White;
        canvas.DrawCircle(-0.7f, -0.5f, 0.9f, paint);
    }

    /// <summary>A wave that runs outwards over the ground: landings, ripples.</summary>
    static void Ring(SKCanvas canvas)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.1f);
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3, Color = new SKColor(0xFF, 0xF6, 0xDC, 220), MaskFilter = blur };
        canvas.DrawOval(0, 0, 26, 13, paint);
    }

    /// <summary>Foam of one small wave, running upwards.</summary>
    static void Surf(SKCanvas canvas)
    {
        using var foam = new SKPathBuilder();
        foam.MoveTo(-22, 5);
        foam.QuadTo(-11, -6, 2, -4.4f);
        foam.QuadTo(13, -4.6f, 22, 4);
        foam.QuadTo(12, 0.6f, 1, 1);
        foam.QuadTo(-10, 0, -22, 5);
        foam.Close();
        using SKPath wave = foam.Detach();
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.7f);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(235), MaskFilter = blur };
        canvas.DrawPath(wave, paint);
    }

    /// <summary>A streak that falls straight down.</summary>
    static void Rain(SKCanvas canvas)
    {
        using var fade = SKShader.CreateLinearGradient(new(0, -18), new(0, 18), [new SKColor(0xF2, 0xFA, 0xFF, 0), new SKColor(0xF2, 0xFA, 0xFF)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2, StrokeCap = SKStrokeCap.Round, Shader = fade };
        canvas.DrawLine(0, -18, 0, 18, paint);
    }

    static void Firecracker(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Lantern };
        canvas.DrawRoundRect(-2, -4.4f, 4, 9, 1, 1, paint);
        paint.Color = Palette.Gold;
        canvas.DrawRect(-2, -3.4f, 4, 1, paint);
        canvas.DrawRect(-2, 2.6f, 4, 1, paint);
    }

    static void Balloon(SKCanvas canvas, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.1f, Color = Palette.Lacquer };
        canvas.DrawLine(0, 6, 1.5f, 18, paint);
        Fill(canvas, colour.Lit(0.6f), new(-2.4f, 8.4f), new(0, 5), new(2.4f, 8.4f));
        using (var round = SKShader.CreateRadialGradient(new(-3, -9), 16, [colour.Towards(SKColors.White, 0.45f), colour, colour.Lit(0.75f)], [0, 0.5f, 1], SKShaderTileMode.Clamp))
        using (var skin = new SKPaint { IsAntialias = true, Shader = round })
            canvas.DrawOval(0, -5, 9.4f, 11, skin);
        paint.StrokeWidth = 1.4f;
        canvas.DrawOval(0, -5, 9.4f, 11, paint);
        using var shine = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(190) };
        canvas.DrawOval(-3.6f, -10, 1.7f, 2.7f, shine);
    }

    static void Fill(SKCanvas canvas, SKColor colour, params ReadOnlySpan<SKPoint> corners)
    {
        using SKPath path = Stage.Outline(corners);
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawPath(path, paint);
    }
}
