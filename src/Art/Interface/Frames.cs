namespace Lanting.Art;

/// <summary>Lacquered wood, warm paper and brass: what windows and counters are made of.
/// Every frame stretches, so it keeps its ornaments in the corners and stays plain in between.</summary>
public static class Frames
{
    static readonly SKColor Shade = new(40, 14, 10, 130);
    static readonly SKColor LacquerTop = SKColor.Parse("#5B2A20"), LacquerMiddle = SKColor.Parse("#3A1815"), LacquerFoot = SKColor.Parse("#4A201A");

    /// <summary>Rectangle with rounded inward corners, the old window-lattice shape.</summary>
    public static SKPath Notched(SKRect r, float notch)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(r.Left + notch, r.Top);
        b.LineTo(r.Right - notch, r.Top);
        b.ArcTo(notch, notch, 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, r.Right, r.Top + notch);
        b.LineTo(r.Right, r.Bottom - notch);
        b.ArcTo(notch, notch, 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, r.Right - notch, r.Bottom);
        b.LineTo(r.Left + notch, r.Bottom);
        b.ArcTo(notch, notch, 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, r.Left, r.Bottom - notch);
        b.LineTo(r.Left, r.Top + notch);
        b.ArcTo(notch, notch, 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, r.Left + notch, r.Top);
        b.Close();
        return b.Detach();
    }

    static SKPath Round(SKRect r, float radius) => Brush.Box(r.Left, r.Top, r.Width, r.Height, radius);

    static SKRect In(SKRect r, float by) => SKRect.Inflate(r, -by, -by);

    /// <summary>The big window: wooden frame with a gold inlay, paper inside, brass clouds in the corners.</summary>
    public static void Panel(Brush brush, SKRect r)
    {
        using var outer = Round(r, 20);
        brush.Shadow(r, 20, 0, 6, 6, Shade);
        brush.Line(outer, Inks.Ink, 5);
        brush.Wash(outer, Inks.WoodLight, Inks.Wood, Inks.Wood.Dim(.25f));
        using (var lit = Round(In(r, 2.2f), 18)) brush.Line(lit, Inks.WoodLight.Bright(.45f).Veil(.55f), 1.6f);
        // Grain that follows the frame survives any stretching.
        foreach (var (depth, dark) in new[] { (3.6f, .16f), (5, .3f), (6.1f, .14f), (11.2f, .3f), (12.6f, .18f) })
            using (var grain = Round(In(r, depth), 20 - depth * .7f)) brush.Line(grain, Inks.WoodDark.Veil(dark), .9f);
        using (var inlay = Round(In(r, 8.5f), 14))
        {
            brush.Line(inlay, Inks.WoodDark.Veil(.7f), 3.6f);
            brush.Line(inlay, Inks.Gold, 1.7f);
        }
        var inner = In(r, 15);
        using (var edge = Round(inner, 10)) brush.Line(edge, Inks.WoodDark, 5);
        Paper(brush, inner, 10);
        using (var line = Notched(In(inner, 9), 13)) brush.Line(line, Inks.PaperDeep.Veil(.75f), 1.4f);
        using (var line = Notched(In(inner, 12.5f), 13)) brush.Line(line, Inks.PaperDeep.Veil(.4f), .9f);
        foreach (var (x, y, sx, sy) in new[] { (r.Left, r.Top, 1, 1), (r.Right, r.Top, -1, 1), (r.Left, r.Bottom, 1, -1), (r.Right, r.Bottom, -1, -1) })
            Fitting(brush, x, y, sx, sy);
    }

    /// <summary>A sheet with a browned edge. Its fibres are a tile of their own: stretched they would smear.</summary>
    public static void Paper(Brush brush, SKRect r, float radius)
    {
        using var path = Round(r, radius);
        brush.Wash(path, Inks.PaperLight, Inks.Paper, Inks.Paper.Mix(Inks.PaperShade, .55f));
        brush.Canvas.Save();
        brush.Canvas.ClipPath(path, SKClipOperation.Intersect, true);
        // A stack of thin veils: a blur of this size would cost more than all the rest.
        for (int i = 1; i <= 9; i++) brush.Line(path, new SKColor(150, 88, 36, 13), i * 4.4f);
        brush.Canvas.Restore();
    }

    // One brass cloud, mirrored into every corner.
    static void Fitting(Brush brush, float x, float y, float sx, float sy)
    {
        brush.Canvas.Save();
        brush.Canvas.Translate(x, y);
        brush.Canvas.Scale(sx, sy);
        using var path = Brush.Svg("M-3 18 C-4 4 4 -4 18 -3 L44 -3 C49 -3 51 4 47 8 C44 12 38 11 37 8 C34 15 27 16 23 13 C24 19 19 24 13 23 C16 27 15 34 8 37 C11 38 12 44 8 47 C4 51 -3 49 -3 44 Z");
        brush.Line(path, Inks.Ink, 4);
        // The light stays above, however the cloud is mirrored.
        using (var shader = SKShader.CreateLinearGradient(new SKPoint(0, sy > 0 ? 0 : 46), new SKPoint(14, sy > 0 ? 46 : 0),
            [Inks.GoldLight, Inks.Gold, Inks.GoldDark], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = shader, IsAntialias = true })
            brush.Canvas.DrawPath(path, paint);
        brush.Line("M6 22 C6 12 12 6 22 6 M26 6 H38 M6 26 V38", Inks.GoldDark.Veil(.85f), 1.8f);
        brush.Line("M1 20 C1 8 8 1 20 1 H40", Inks.PaperLight.Veil(.8f), 1.3f);
        brush.Dot(14, 14, 3.1f, Inks.GoldDark);
        brush.Dot(13.4f, 13.2f, 2f, Inks.GoldLight);
        brush.Canvas.Restore();
    }

    /// <summary>Board for a window's title: dark lacquer in a gilded, waisted rim.</summary>
    public static void Title(Brush brush, SKRect r)
    {
        float cy = r.MidY;
        using var path = Brush.Svg(
            $"M{r.Left + 16} {r.Top} H{r.Right - 16} Q{r.Right - 14} {r.Top + 9} {r.Right + 4} {r.Top + 7} Q{r.Right - 6} {cy} {r.Right + 4} {r.Bottom - 7} Q{r.Right - 14} {r.Bottom - 9} {r.Right - 16} {r.Bottom} H{r.Left + 16} Q{r.Left + 14} {r.Bottom - 9} {r.Left - 4} {r.Bottom - 7} Q{r.Left + 6} {cy} {r.Left - 4} {r.Top + 7} Q{r.Left + 14} {r.Top + 9} {r.Left + 16} {r.Top} Z");
        brush.Shadow(path, 0, 3, 3, Shade);
        brush.Line(path, Inks.Ink, 10);
        brush.Line(path, Inks.GoldDark, 7.5f);
        brush.Line(path, Inks.Gold, 5);
        brush.Wash(path, Inks.LacquerDark.Mix(Inks.Lacquer, .55f), Inks.LacquerDark, Inks.LacquerDark.Dim(.35f));
        brush.Line($"M{r.Left + 22} {r.Top + 5} H{r.Right - 22}", Inks.LacquerLight.Veil(.5f), 1.6f);
        for (int s = -1; s <= 1; s += 2)
        {
            float x = s < 0 ? r.Left + 14 : r.Right - 14;
            brush.Line($"M{x} {cy - 8} q{-s * 7} 8 0 16", Inks.Gold.Veil(.7f), 1.6f);
            brush.Dot(x - s * 6, cy, 1.8f, Inks.Gold);
        }
    }

    /// <summary>The sheet people talk on: paper in a slim wooden rim.</summary>
    public static void Dialogue(Brush brush, SKRect r)
    {
        using var path = Round(r, 18);
        brush.Shadow(r, 18, 0, 5, 6, new SKColor(20, 8, 12, 170));
        brush.Line(path, Inks.Ink, 13);
        brush.Line(path, Inks.Wood, 9.5f);
        brush.Line(path, Inks.Gold, 2);
        Paper(brush, r, 16);
        using var line = Notched(In(r, 9), 13);
        brush.Line(line, Inks.PaperDeep.Veil(.8f), 1.5f);
    }

    /// <summary>A small sheet that stays over the town; its lacquered head holds a name.</summary>
    public static void Notice(Brush brush, SKRect r, float head)
    {
        using var path = Round(r, 12);
        brush.Shadow(r, 12, 0, 3, 3.5f, Shade);
        brush.Line(path, Inks.Ink, 7.5f);
        brush.Line(path, Inks.Wood, 5);
        Paper(brush, r, 12);
        if (head <= 0) return;
        brush.Canvas.Save();
        brush.Canvas.ClipPath(path, SKClipOperation.Intersect, true);
        using (var band = Brush.Box(r.Left, r.Top, r.Width, head)) brush.Wash(band, Inks.Lacquer.Bright(.12f), Inks.Lacquer, Inks.Lacquer.Dim(.12f));
        brush.Line($"M{r.Left} {r.Top + head} H{r.Right}", Inks.Gold, 2.2f);
        brush.Canvas.Restore();
    }

    /// <summary>A card on paper; the coloured edge carries rarity or choice.</summary>
    public static void Card(Brush brush, SKRect r, SKColor edge, Look look = Look.Up)
    {
        const float radius = 12;
        if (look == Look.Disabled) edge = SKColor.Parse("#A89B88");
        using var path = Round(r, radius);
        brush.Shadow(r, radius, 0, 2.5f, 2.5f, new SKColor(90, 40, 14, 110));
        brush.Line(path, Inks.Ink.Mix(edge, .25f), 6.4f);
        brush.Line(path, look == Look.Over ? edge.Bright(.35f) : edge, 3.8f);
        SKColor top = look == Look.Disabled ? Inks.PaperShade.Bright(.35f) : Inks.PaperLight, foot = look == Look.Over ? Inks.Paper : Inks.PaperShade;
        brush.Wash(path, top, top.Mix(Inks.Paper, .5f), look == Look.Disabled ? Inks.PaperShade.Dim(.06f) : foot);
        using var inner = Round(In(r, 4), radius - 3);
        brush.Line(inner, edge.Veil(.35f), 1.2f);
    }

    /// <summary>A hollow in the paper for one thing: rewards, materials, equipment.</summary>
    public static void Slot(Brush brush, SKRect r, SKColor edge)
    {
        using var path = Round(r, 11);
        brush.Line(path, Inks.Ink.Mix(edge, .3f), 5.6f);
        brush.Line(path, edge, 3.2f);
        brush.Wash(path, edge.Mix(Inks.PaperShade, .62f), edge.Mix(Inks.PaperLight, .72f));
        brush.Canvas.Save();
        brush.Canvas.ClipPath(path, SKClipOperation.Intersect, true);
        brush.Glow(r.MidX, r.MidY, r.Width * .6f, Inks.PaperLight.Veil(.9f));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
        using var paint = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 6, Color = edge.Dim(.5f).Veil(.45f), MaskFilter = blur, IsAntialias = true };
        brush.Canvas.Translate(1, 2);
        brush.Canvas.DrawPath(path, paint);
        brush.Canvas.Restore();
    }

    /// <summary>A gilded opening for a scene: buildings on their hill, the fortune teller's stage.</summary>
    public static void Window(Brush brush, SKRect r, float radius = 12)
    {
        using var path = Round(r, radius);
        brush.Line(path, Inks.Ink, 5);
        brush.Line(path, Inks.Gold, 2.6f);
        using var inner = Round(In(r, 2.4f), radius - 2);
        brush.Line(inner, Inks.Ink.Veil(.35f), 1.6f);
    }

    /// <summary>Falls softly from the clear middle to full white at its edges.</summary>
    public static void Twilight(Brush brush, SKRect r) => Gloom(brush, r, 0);

    /// <summary>The same round a pool of light that takes up so much of its width.</summary>
    public static void Spotlight(Brush brush, SKRect r) => Gloom(brush, r, 0.6f);

    static void Gloom(Brush brush, SKRect r, float clear)
    {
        SKColor[] steps = [.. Enumerable.Range(0, 9).Select(i => SKColors.White.Veil(MathF.Pow(MathF.Sin(i / 8f * MathF.PI / 2), 2)))];
        using var shader = SKShader.CreateRadialGradient(new SKPoint(r.MidX, r.MidY), r.Width / 2, steps, [.. Enumerable.Range(0, steps.Length).Select(i => clear + (1 - clear) * i / (steps.Length - 1))], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        brush.Canvas.DrawRect(r, paint);
    }

    /// <summary>Dark lacquer for numbers and short words over the town.</summary>
    public static void Pill(Brush brush, SKRect r, float radius)
    {
        using var path = Round(r, radius);
        brush.Shadow(r, radius, 0, 2, 1.6f, Shade);
        brush.Line(path, Inks.Ink, 4.6f);
        brush.Line(path, Inks.GoldDark.Mix(Inks.Gold, .6f), 2.2f);
        brush.Wash(path, LacquerTop, LacquerMiddle, LacquerFoot);
        brush.Line($"M{r.Left + radius} {r.Top + 2.4f} H{r.Right - radius}", SKColor.Parse("#FFD9A0").Veil(.28f), 1.3f);
    }

    /// <summary>A shade whose ends run out: for a line of news over the town.</summary>
    public static void Band(Brush brush, SKRect r, float ends)
    {
        SKColor dark = new(43, 24, 24, 205);
        using var shader = SKShader.CreateLinearGradient(new SKPoint(r.Left, 0), new SKPoint(r.Right, 0), [dark.WithAlpha(0), dark, dark, dark.WithAlpha(0)], [0, ends / r.Width, 1 - ends / r.Width, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        brush.Canvas.DrawRect(r, paint);
    }

    /// <summary>What a progress bar runs in.</summary>
    public static void Groove(Brush brush, SKRect r)
    {
        using var path = Round(r, r.Height / 2);
        brush.Line(path, Inks.Ink, 4);
        brush.Wash(path, SKColor.Parse("#4A2620"), SKColor.Parse("#6B3D2C"));
    }

    /// <summary>The filled part: round ends and a light along its upper edge.</summary>
    public static void Filling(Brush brush, SKRect r, SKColor colour)
    {
        float radius = r.Height / 2;
        using var path = Round(r, radius);
        brush.Wash(path, colour.Bright(.45f), colour, colour.Dim(.2f));
        brush.Line($"M{r.Left + radius} {r.Top + r.Height * .26f} H{r.Right - radius}", SKColors.White.Veil(.6f), r.Height * .13f);
    }

    /// <summary>Speech bubble without its tail, which points anywhere and so is drawn apart.</summary>
    public static void Bubble(Brush brush, SKRect r)
    {
        using var path = Round(r, 15);
        brush.Shadow(r, 15, 0, 2.5f, 2.5f, Shade);
        brush.Line(path, Inks.Ink, 4.4f);
        brush.Wash(path, Inks.PaperLight, Inks.PaperLight, Inks.Paper);
        brush.Line($"M{r.Left + 14} {r.Top + 4} H{r.Right - 14}", SKColors.White, 2);
    }

    /// <summary>Its upper edge covers the bubble's lower line.</summary>
    public static void Tail(Brush brush)
    {
        const string Shape = "M4 4 Q12 14 8 32 Q22 16 28 4";
        brush.Line(Shape, Inks.Ink, 4.4f);
        brush.Fill("M4 0 V4 Q12 14 8 32 Q22 16 28 4 V0 Z", Inks.Paper);
    }

    /// <summary>Ribbon for names and new things.</summary>
    public static void Ribbon(Brush brush, SKRect r, SKColor colour)
    {
        var (l, t, right, b, cy) = (r.Left, r.Top, r.Right, r.Bottom, r.MidY);
        brush.Form($"M{l - 16} {t + 6} H{l + 14} V{b + 6} H{l - 16} L{l - 7} {cy + 6} Z", colour.Dim(.3f), 2, 0);
        brush.Form($"M{right + 16} {t + 6} H{right - 14} V{b + 6} H{right + 16} L{right + 7} {cy + 6} Z", colour.Dim(.3f), 2, 0);
        brush.Form($"M{l} {t} H{right} V{b} H{l} Z", colour, 2.2f, 3);
        brush.Line($"M{l + 5} {b - 4} H{right - 5} M{l + 5} {t + 4} H{right - 5}", Inks.GoldLight.Veil(.6f), 1.3f);
    }

    /// <summary>The great arched ribbon above a reward.</summary>
    public static void Banner(Brush brush, float x, float y) => brush.At(x, y, 1, 0, a =>
    {
        a.Form("M-330 -8 H-190 V52 H-330 L-304 22 Z M330 -8 H190 V52 H330 L304 22 Z", Inks.LacquerDark, 4, 5);
        a.Form("M-240 -42 Q0 -74 240 -42 V34 Q0 2 -240 34 Z", Inks.Lacquer, 4.5f, 7);
        a.Line("M-228 -32 Q0 -63 228 -32 M-228 23 Q0 -8 228 23", Inks.Gold, 2.6f);
        for (int s = -1; s <= 1; s += 2) a.Icon(Icons.Fetter, s * 205 - 17, -30, 34);
    });

    /// <summary>Fine divider: a brushed line with a small lozenge.</summary>
    public static void Divider(Brush brush, float x, float y, float w)
    {
        brush.Fill($"M{x} {y} Q{x + w / 2} {y - 1.8f} {x + w} {y} Q{x + w / 2} {y + 1.8f} {x} {y} Z", Inks.PaperDeep);
        brush.Fill($"M{x + w / 2 - 7} {y} L{x + w / 2} {y - 4} L{x + w / 2 + 7} {y} L{x + w / 2} {y + 4} Z", Inks.Lacquer);
    }

    /// <summary>A round paper ground for one large icon.</summary>
    public static void Medallion(Brush brush, SKRect r)
    {
        using var path = Brush.Oval(r.MidX, r.MidY, r.Width / 2, r.Height / 2);
        brush.Canvas.Save();
        brush.Canvas.ClipPath(path, SKClipOperation.Intersect, true);
        brush.Wash(path, Inks.PaperLight, Inks.JadeLight.Mix(Inks.Paper, .55f));
        Vista.Rays(brush, r.MidX, r.MidY, r.Width * .55f, Inks.Gold.Veil(.22f), 12);
        brush.Glow(r.MidX, r.MidY, r.Width * .42f, Inks.PaperLight);
        brush.Canvas.Restore();
        brush.Line(path, Inks.Ink, 6);
        brush.Line(path, Inks.Gold, 3);
        using var inner = Brush.Oval(r.MidX, r.MidY, r.Width / 2 - 6, r.Height / 2 - 6);
        brush.Line(inner, Inks.PaperDeep.Veil(.8f), 1.4f);
    }
}
