namespace Lanting.Art;

/// <summary>Paints one thing; icons are written in a box of 100 by 100 units.</summary>
public delegate void Motif(Brush brush);

/// <summary>The interface's brush: forms with an ink line, a lit and a shaded side. Light falls from the upper left.</summary>
/// <param name="ink">Weight of all ink lines; large pictures want less than 1.</param>
public readonly struct Brush(SKCanvas canvas, float ink = 1)
{
    public SKCanvas Canvas => canvas;

    /// <summary>Large pictures have room for strands, folds and stitches that would be dirt on a small one.</summary>
    public bool IsFine => ink < .8f;

    public Brush Inked(float weight) => new(canvas, ink * weight);

    public static SKPath Svg(string d) => SKPath.ParseSvgPathData(d)
        ?? throw new ArgumentException("Not a path: " + d);

    public static SKPath Oval(float cx, float cy, float rx, float ry)
    {
        using var b = new SKPathBuilder();
        b.AddOval(new SKRect(cx - rx, cy - ry, cx + rx, cy + ry));
        return b.Detach();
    }

    public static SKPath Box(float x, float y, float w, float h, float r = 0)
    {
        using var b = new SKPathBuilder();
        b.AddRoundRect(new SKRect(x, y, x + w, y + h), r, r);
        return b.Detach();
    }

    public static SKPath Poly(params SKPoint[] points)
    {
        using var b = new SKPathBuilder();
        b.AddPoly(points, true);
        return b.Detach();
    }

    public static SKPath Star(float cx, float cy, float outer, float inner, int tips, float turn = -90)
    {
        var p = new SKPoint[tips * 2];
        for (int i = 0; i < p.Length; i++)
        {
            double a = (turn + i * 180.0 / tips) * Math.PI / 180;
            float r = i % 2 == 0 ? outer : inner;
            p[i] = new SKPoint(cx + r * (float)Math.Cos(a), cy + r * (float)Math.Sin(a));
        }
        return Poly(p);
    }

    /// <summary>A solid form: ink outline, soft gradient, light on the upper left, shade on the lower right.</summary>
    public void Form(SKPath path, SKColor colour, float line = 3, float depth = 5)
    {
        var box = path.Bounds;
        using var paint = new SKPaint { IsAntialias = true };
        if (line > 0)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeJoin = SKStrokeJoin.Round;
            paint.StrokeWidth = line * 2 * ink;
            paint.Color = Inks.Ink.Mix(colour.Dim(.5f), .3f).WithAlpha(colour.Alpha);
            canvas.DrawPath(path, paint);
            paint.Style = SKPaintStyle.Fill;
        }
        using var fill = SKShader.CreateLinearGradient(new SKPoint(box.Left, box.Top), new SKPoint(box.Left + box.Width * .25f, box.Bottom),
            [colour.Bright(.22f), colour, colour.Dim(.10f)], SKShaderTileMode.Clamp);
        paint.Shader = fill;
        canvas.DrawPath(path, paint);
        paint.Shader = null;
        if (depth <= 0) return;

        canvas.Save();
        canvas.ClipPath(path, SKClipOperation.Intersect, true);
        Crescent(path, -depth * .6f, -depth, colour.Dim(.42f).Veil(.55f), paint);
        Crescent(path, depth * .35f, depth * .5f, colour.Bright(.85f).Veil(.6f), paint);
        canvas.Restore();
    }

    void Crescent(SKPath path, float dx, float dy, SKColor colour, SKPaint paint)
    {
        canvas.Save();
        using var moved = new SKPath(path);
        moved.Transform(SKMatrix.CreateTranslation(dx, dy));
        canvas.ClipPath(moved, SKClipOperation.Difference, true);
        paint.Color = colour;
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    public void Form(string d, SKColor colour, float line = 3, float depth = 5)
    {
        using var p = Svg(d);
        Form(p, colour, line, depth);
    }

    public void Ball(float cx, float cy, float rx, float ry, SKColor colour, float line = 3, float depth = 5)
    {
        using var p = Oval(cx, cy, rx, ry);
        Form(p, colour, line, depth);
    }

    public void Slab(float x, float y, float w, float h, float r, SKColor colour, float line = 3, float depth = 5)
    {
        using var p = Box(x, y, w, h, r);
        Form(p, colour, line, depth);
    }

    public void Fill(SKPath path, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawPath(path, paint);
    }

    public void Fill(string d, SKColor colour)
    {
        using var p = Svg(d);
        Fill(p, colour);
    }

    /// <summary>A smooth run of colours from top to bottom, without any line.</summary>
    public void Wash(SKPath path, params SKColor[] colours)
    {
        var box = path.Bounds;
        using var shader = SKShader.CreateLinearGradient(new SKPoint(0, box.Top), new SKPoint(0, box.Bottom), colours, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(path, paint);
    }

    public void Dot(float cx, float cy, float r, SKColor colour, float ry = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawOval(cx, cy, r, ry > 0 ? ry : r, paint);
    }

    public void Line(SKPath path, SKColor colour, float width)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = colour, Style = SKPaintStyle.Stroke, StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.DrawPath(path, paint);
    }

    public void Line(string d, SKColor colour, float width)
    {
        using var p = Svg(d);
        Line(p, colour, width);
    }

    /// <summary>A line with its own ink edge: stems, cords, rods.</summary>
    public void Rope(string d, SKColor colour, float width, float edge = 2.6f)
    {
        using var p = Svg(d);
        Line(p, Inks.Ink.Mix(colour.Dim(.5f), .3f), width + edge * 2 * ink);
        Line(p, colour, width);
        using var lit = new SKPath(p);
        lit.Transform(SKMatrix.CreateTranslation(-width * .18f, -width * .22f));
        Line(lit, colour.Bright(.6f).Veil(.7f), width * .3f);
    }

    public void Glow(float cx, float cy, float r, SKColor colour)
    {
        using var shader = SKShader.CreateRadialGradient(new SKPoint(cx, cy), r,
            [colour, colour.Veil(.45f), colour.WithAlpha(0)], [0, .45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawCircle(cx, cy, r, paint);
    }

    public void Shadow(SKPath path, float dx, float dy, float blur, SKColor colour)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, Color = colour, MaskFilter = filter };
        canvas.Save();
        canvas.Translate(dx, dy);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    /// <summary>Shadow of a rounded box: much faster than the one of a free path, so frames use it.</summary>
    public void Shadow(SKRect r, float radius, float dx, float dy, float blur, SKColor colour)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, Color = colour, MaskFilter = filter };
        r.Offset(dx, dy);
        canvas.DrawRoundRect(r, radius, radius, paint);
    }

    /// <summary>Paints a part turned and scaled about a point of its own.</summary>
    public void At(float x, float y, float scale, float turn, Motif part)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(scale);
        part(this);
        canvas.Restore();
    }

    /// <summary>Paints only where the form covers.</summary>
    public void Inside(SKPath form, Motif part)
    {
        canvas.Save();
        canvas.ClipPath(form, SKClipOperation.Intersect, true);
        part(this);
        canvas.Restore();
    }

    // Small pictures need stronger lines to stay readable, large ones finer lines to stay elegant.
    static float Weight(float pixels) => pixels < 56 ? 1 + (56 - pixels) / 56 : pixels > 180 ? Math.Max(.62f, 1 - (pixels - 180) / 700) : 1;

    /// <summary>Paints a 100-unit picture into a square of the given size.</summary>
    public void Icon(Motif icon, float x, float y, float size, bool grey = false)
    {
        var matrix = canvas.TotalMatrix;
        var brush = new Brush(canvas, Weight(size * MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY)));
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / 100);
        if (grey)
        {
            using var filter = SKColorFilter.CreateColorMatrix([
                .30f, .50f, .12f, 0, .04f, .28f, .50f, .12f, 0, .03f, .26f, .47f, .12f, 0, .01f, 0, 0, 0, .85f, 0]);
            using var paint = new SKPaint { ColorFilter = filter };
            canvas.SaveLayer(paint);
            icon(brush);
            canvas.Restore();
        }
        else icon(brush);
        canvas.Restore();
    }
}
