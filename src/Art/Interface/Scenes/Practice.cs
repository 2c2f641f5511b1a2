namespace Lanting.Art;

/// <summary>Where the player's figure practises: mist, a lotus seat, a ring of beads.</summary>
public static class Practice
{
    static SKColor C(string hex) => SKColor.Parse(hex);

    public static void Valley(Brush brush, SKRect r)
    {
        using (var sky = Brush.Box(r.Left, r.Top, r.Width, r.Height)) brush.Wash(sky, C("#8CC9C4"), C("#6FB4B2"), C("#4D9C9B"), C("#2F7A7E"));
        brush.Glow(r.MidX, r.Top + r.Height * .42f, r.Width * .62f, C("#FFF6C9").Veil(.95f));
        for (int i = 0; i < 4; i++)
        {
            float height = r.Height * (.46f - i * .09f), step = 120 + i * 26;
            using var peak = Vista.Ridge(r.Left, r.Right, r.Bottom, x => height * (.3f + .7f * MathF.Pow(MathF.Abs(MathF.Sin((x - r.Left) / step + i * 1.9f)), 2.2f)));
            using var mist = SKShader.CreateLinearGradient(new SKPoint(0, r.Bottom - height), new SKPoint(0, r.Bottom), [C("#2F7478").Veil(.28f + i * .1f), C("#CFEFE4").Veil(.4f)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = mist, IsAntialias = true };
            brush.Canvas.DrawPath(peak, paint);
        }
        // Cranes above the mist.
        foreach (var (x, y, s) in new[] { (.17f, .21f, 1f), (.29f, .16f, .7f), (.82f, .22f, .8f) })
            brush.At(r.Left + r.Width * x, r.Top + r.Height * y, s, -8, b => b.Line("M-22 -6 Q-10 -14 0 0 Q10 -14 22 -8 M0 0 l10 4", SKColors.White.Veil(.9f), 3.4f));
        for (int i = 0; i < 5; i++)
            brush.Fill($"M{r.Left + i * r.Width * .22f - 40} {r.Bottom - 40 - i % 2 * 26} q60 -20 120 -2 q50 -12 100 6 q-60 18 -220 -4 Z", SKColors.White.Veil(.32f));
    }

    /// <summary>Lotus seat, 340 by 110, for a figure that stands on its upper middle.</summary>
    public static void Seat(Brush brush)
    {
        SKColor pink = C("#F7A9B4");
        brush.Glow(170, 50, 160, C("#FFF0C4").Veil(.55f));
        Row(7, 44, 140, .92f, pink.Dim(.1f));
        brush.Ball(170, 40, 112, 20, C("#F6D77E"), 2.6f, 5);
        for (int i = 0; i < 13; i++) brush.Dot(84 + i * 14.4f, 40 + MathF.Abs(i - 6) * -.8f + 4, 2.6f, C("#B98A2E"), 1.8f);
        Row(6, 66, 128, 1, pink);

        void Row(int count, float y, float reach, float scale, SKColor colour)
        {
            for (int i = 0; i < count; i++)
            {
                float t = i / (count - 1f) * 2 - 1;
                brush.At(170 + t * reach, y + 6 - MathF.Abs(t) * 12, scale, t * 26, p =>
                {
                    p.Form("M0 36 C-28 30 -32 4 0 -26 C32 4 28 30 0 36 Z", colour.Bright(.12f * (1 - MathF.Abs(t))), 2.6f, 6);
                    p.Line("M0 28 V-6 M-10 26 C-14 14 -10 4 -5 -6 M10 26 C14 14 10 4 5 -6", colour.Dim(.25f).Veil(.5f), 1.3f);
                });
            }
        }
    }

    /// <summary>One step of practice.</summary>
    public static void Bead(Brush brush, bool lit)
    {
        if (lit) brush.Glow(16, 16, 16, C("#9CFFD8"));
        brush.Ball(16, 16, 8.5f, 8.5f, lit ? C("#2FC59A") : C("#D9D2C2"), 2.2f, 2.6f);
        brush.Dot(13.4f, 12.8f, 2.2f, SKColors.White.Veil(.9f));
    }
}
