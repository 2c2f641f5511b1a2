namespace Lanting.Art;

public enum Look { Up, Over, Pressed, Disabled }

/// <summary>Carved buttons. Jade means yes, gold means take it, red means it costs or cannot be undone, paper is everything else.</summary>
public static class Buttons
{
    static readonly SKColor Clay = SKColor.Parse("#B9AC98");

    /// <summary>The face stands on a dark lip and sinks onto it when pressed.</summary>
    public static void Wide(Brush brush, SKRect r, SKColor colour, Look look, float radius = 15)
    {
        colour = look switch { Look.Disabled => Clay, Look.Over => colour.Bright(.2f), _ => colour };
        const float lip = 5;
        float sink = look == Look.Pressed ? lip * .8f : 0;
        using (var foot = Brush.Box(r.Left, r.Top, r.Width, r.Height, radius))
        {
            brush.Shadow(r, radius, 0, 2, 1.8f, new SKColor(50, 18, 8, 130));
            if (look == Look.Over) brush.Line(foot, Inks.GoldLight.Veil(.85f), 7.6f);
            brush.Line(foot, Inks.Ink, 4.6f);
            brush.Fill(foot, colour.Dim(.48f));
        }
        var f = new SKRect(r.Left, r.Top + sink, r.Right, r.Bottom - lip + sink);
        using var face = Brush.Box(f.Left, f.Top, f.Width, f.Height, radius);
        if (look == Look.Pressed) brush.Wash(face, colour.Dim(.2f), colour, colour.Bright(.08f));
        else brush.Wash(face, colour.Bright(.36f), colour.Bright(.06f), colour.Dim(.1f));
        using (var rim = Brush.Box(f.Left + 2.6f, f.Top + 2.6f, f.Width - 5.2f, f.Height - 5.2f, radius - 2))
            brush.Line(rim, look == Look.Disabled ? SKColors.White.Veil(.25f) : Inks.GoldLight.Veil(.62f), 1.3f);
        brush.Line($"M{f.Left + radius} {f.Top + 2.4f} H{f.Right - radius}", SKColors.White.Veil(look == Look.Pressed ? .15f : .6f), 1.8f);
    }

    /// <summary>Menu disc: brass and wooden ring, paper heart, the icon standing a little over its rim.</summary>
    public static void Disc(Brush brush, float cx, float cy, float radius, Motif icon, Look look, SKColor? heart = null)
    {
        if (look == Look.Pressed) { cy += 1.5f; radius *= .95f; }
        bool grey = look == Look.Disabled;
        using (var all = Brush.Oval(cx, cy, radius, radius)) brush.Shadow(all, 0, 2.2f, 2, new SKColor(40, 14, 10, 150));
        if (look == Look.Over) brush.Dot(cx, cy, radius + 4, Inks.GoldLight.Veil(.85f));
        brush.Dot(cx, cy, radius + 2.2f, Inks.Ink);
        Ring(brush, cx, cy, radius, Inks.GoldLight, Inks.Gold, Inks.GoldDark);
        Ring(brush, cx, cy, radius - 2.2f, Inks.Wood, Inks.WoodDark, Inks.Wood);
        SKColor h = grey ? SKColor.Parse("#C9BDA8") : heart ?? Inks.Paper;
        if (look == Look.Over) h = h.Bright(.4f);
        Ring(brush, cx, cy, radius - 5.2f, h.Bright(.6f), h, h.Dim(.16f));
        brush.Line($"M{cx - radius * .55f} {cy - radius * .52f} Q{cx} {cy - radius * .95f} {cx + radius * .55f} {cy - radius * .52f}", SKColors.White.Veil(.7f), 2);
        float s = radius * 1.62f;
        brush.Icon(icon, cx - s / 2, cy - s / 2 - radius * .08f, s, grey);
    }

    static void Ring(Brush brush, float cx, float cy, float r, SKColor a, SKColor b, SKColor c)
    {
        using var shader = SKShader.CreateLinearGradient(new SKPoint(cx - r * .4f, cy - r), new SKPoint(cx + r * .4f, cy + r), [a, b, c], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        brush.Canvas.DrawCircle(cx, cy, r, paint);
    }

    /// <summary>The way out of every window.</summary>
    public static void Cross(Brush a)
    {
        a.Line("M32 36 L68 72 M68 36 L32 72", Inks.LacquerDark.Dim(.5f), 17);
        a.Line("M32 34 L68 70 M68 34 L32 70", Inks.PaperLight, 10);
    }

    /// <summary>Points the way a menu folds.</summary>
    public static Motif Chevron(float turn) => a => a.At(50, 54, 1, turn, k => k.Line("M-11 -24 L14 0 L-11 24", Inks.WoodDark, 17));

    /// <summary>Does at once what several single ones do.</summary>
    public static Motif Chevrons(float turn) => a => a.At(50, 54, 1, turn, k =>
    {
        k.Line("M-24 -22 L-3 0 L-24 22", Inks.WoodDark, 13);
        k.Line("M4 -22 L25 0 L4 22", Inks.WoodDark, 13);
    });

    /// <summary>Tabs hang like shop signs; the chosen one is lit paper, the others dark wood.</summary>
    public static void Tab(Brush brush, SKRect r, bool chosen, Look look = Look.Up)
    {
        if (!chosen) r.Top += 5;
        using var path = Brush.Svg($"M{r.Left} {r.Bottom} V{r.Top + 13} Q{r.Left + 2} {r.Top + 2} {r.Left + 14} {r.Top} H{r.Right - 14} Q{r.Right - 2} {r.Top + 2} {r.Right} {r.Top + 13} V{r.Bottom} Z");
        brush.Line(path, Inks.Ink, 4.4f);
        brush.Line(path, look == Look.Disabled ? Inks.Stone : look == Look.Over ? Inks.GoldLight : Inks.Gold, 2);
        if (chosen) brush.Wash(path, Inks.PaperLight, Inks.PaperLight, Inks.Paper);
        else if (look == Look.Disabled) brush.Wash(path, SKColor.Parse("#A3968A"), SKColor.Parse("#8A7D72"), SKColor.Parse("#75685E"));
        else
        {
            float light = look switch { Look.Over => .3f, Look.Pressed => .1f, _ => 0 };
            brush.Wash(path, Inks.Wood.Bright(light), Inks.WoodDark.Mix(Inks.Wood, .4f).Bright(light), Inks.WoodDark.Bright(light * .6f));
        }
        if (chosen) brush.Line($"M{r.Left + 16} {r.Top + 4} H{r.Right - 16}", Inks.Lacquer, 2.6f);
        else brush.Line($"M{r.Left + 14} {r.Top + 3} H{r.Right - 14}", Inks.GoldLight.Veil(.3f), 1.4f);
    }

    /// <summary>Track of a switch and its bead; on is right and bright.</summary>
    public static void Switch(Brush brush, float x, float y, bool on)
    {
        brush.Slab(x, y, 66, 30, 15, on ? Inks.Jade : SKColor.Parse("#B7A88F"), 2.4f, 0);
        brush.Line(on ? $"M{x + 14} {y + 15} l5 5 l9 -10" : $"M{x + 42} {y + 10} l10 10 m0 -10 l-10 10", Inks.PaperLight.Veil(.9f), 3);
        brush.Ball(x + (on ? 51 : 15), y + 15, 14.5f, 14.5f, on ? Inks.Gold : Inks.PaperShade, 2.4f, 3.5f);
        brush.Dot(x + (on ? 47 : 11), y + 10, 3.4f, SKColors.White.Veil(.8f), 2.2f);
    }

    /// <summary>A box to tick.</summary>
    public static void Check(Brush brush, SKRect r, bool on)
    {
        brush.Slab(r.Left, r.Top, r.Width, r.Height, 6, Inks.PaperLight, 2.4f, 2.5f);
        if (on) brush.Icon(Icons.Tick, r.Left - 1, r.Top - 4, r.Width + 6);
    }

    /// <summary>A hollow for the player's own words.</summary>
    public static void Field(Brush brush, SKRect r)
    {
        using var path = Brush.Box(r.Left, r.Top, r.Width, r.Height, 10);
        brush.Line(path, Inks.Ink, 4.4f);
        brush.Line(path, Inks.PaperDeep, 2.2f);
        brush.Wash(path, Inks.PaperShade, Inks.PaperLight, Inks.PaperLight);
        brush.Line($"M{r.Left + 9} {r.Top + 2.5f} H{r.Right - 9}", Inks.InkSoft.Veil(.4f), 2);
    }
}
