using System.Numerics;

namespace Lanting.Art;

/// <summary>One flat surface of a building. Everything painted on it lies in its plane and takes its light.</summary>
readonly struct Face : IDisposable
{
    readonly Stage stage;
    readonly int mark;

    public Face(Stage stage, Vector3 origin, Vector3 right, Vector3 down, Vector3 normal, float width, float height)
    {
        this.stage = stage;
        Width = width;
        Height = height;
        Light = stage.LightOn(normal);
        SKPoint o = stage.At(origin), u = stage.At(origin + right) - o, v = stage.At(origin + down) - o;
        Mirrored = u.X < 0;
        mark = stage.Canvas.Save();
        stage.Canvas.Concat(new SKMatrix(u.X, v.X, o.X, u.Y, v.Y, o.Y, 0, 0, 1));
    }

    public float Width { get; }
    public float Height { get; }
    public float Light { get; init; }
    public bool Mirrored { get; }
    public SKCanvas Canvas => stage.Canvas;
    public Luck Luck => stage.Luck;

    public void Rect(SKColor colour, float x, float y, float width, float height, float round = 0) =>
        Canvas.DrawRoundRect(x, y, width, height, round, round, stage.Fill(stage.Lit(colour, Light)));

    public void Disc(SKColor colour, float x, float y, float radius) =>
        Canvas.DrawCircle(x, y, radius, stage.Fill(stage.Lit(colour, Light)));

    public void Ring(SKColor colour, float x, float y, float radius, float width) =>
        Canvas.DrawCircle(x, y, radius, stage.Pen(stage.Lit(colour, Light), width));

    public void Line(SKColor colour, float width, float x0, float y0, float x1, float y1) =>
        Canvas.DrawLine(x0, y0, x1, y1, stage.Pen(stage.Lit(colour, Light), width));

    public void Path(SKColor colour, SKPath path) => Canvas.DrawPath(path, stage.Fill(stage.Lit(colour, Light)));

    public void Stroke(SKColor colour, float width, SKPath path) => Canvas.DrawPath(path, stage.Pen(stage.Lit(colour, Light), width));

    /// <summary>The outline of a gate or niche as large as the face, round above.</summary>
    public SKPath Arch()
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, Height);
        builder.LineTo(0, Width / 2);
        builder.ArcTo(new SKRect(0, 0, Width, Width), 180, 180, false);
        builder.LineTo(Width, Height);
        builder.Close();
        return builder.Detach();
    }

    /// <summary>Colour that fades downwards (or upwards, with the alphas swapped): dirt, damp, shade under eaves.</summary>
    public void Veil(SKColor colour, float x, float y, float width, float height, float alphaTop, float alphaBottom)
    {
        if (stage.Night && !colour.IsLamp()) return;
        using var shader = SKShader.CreateLinearGradient(new(0, y), new(0, y + height),
            [colour.Fade(alphaTop), colour.Fade(alphaBottom)], SKShaderTileMode.Clamp);
        using var veil = new SKPaint { Shader = shader };
        Canvas.DrawRect(x, y, width, height, veil);
    }

    /// <summary>Writing always reads from left to right, whichever way the wall runs.</summary>
    public void Write(string text, float x, float y, float size, SKColor colour, bool downwards = false)
    {
        if (stage.Night) return;
        if (stage.Far && size < 16)
        {
            Hint(text.Length, x, y, size, colour, downwards);
            return;
        }
        Canvas.Save();
        Canvas.Translate(x, y);
        if (Mirrored) Canvas.Scale(-1, 1);
        Lettering.Draw(Canvas, text, size, colour.Lit(Math.Max(0.75f, Light)), downwards);
        Canvas.Restore();
    }

    /// <summary>From afar nobody can read it, but he sees that something is written there.</summary>
    void Hint(int letters, float x, float y, float size, SKColor colour, bool downwards)
    {
        for (int i = 0; i < letters; i++)
        {
            float along = (i - (letters - 1) / 2f) * size * 1.04f;
            Rect(colour.Lit(0.8f), x + (downwards ? 0 : along) - size * 0.32f, y + (downwards ? along : 0) - size * 0.32f, size * 0.64f, size * 0.64f, size * 0.2f);
        }
    }

    public void Dispose() => stage.Canvas.RestoreToCount(mark);
}
