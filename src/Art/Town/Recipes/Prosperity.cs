namespace Lanting.Art;

/// <summary>
/// What any building gains with its levels besides a storey and a better roof: lanterns over the street, flowers, flags, lions.
/// It is content with the room that the plan has left.
/// </summary>
static class Prosperity
{
    public static void Add(Site site)
    {
        if (site.Growth == 0 || site.Trade.Afloat || site.Trade.Kind == Kind.Decoration) return;
        Kind kind = site.Trade.Kind;
        // Neighbours show their wealth in different ways.
        int taste = site.Recipe.Seed % 3;
        if (site.Growth > 2)
            for (int i = 0; i < 2; i++) Put(site, taste == 0 ? Street.Lion : taste == 1 ? Street.StoneLamp : Street.FlowerBed);
        if (kind == Kind.Landmark)
            for (int i = site.Growth; i > 0; i--) Put(site, Street.Column);
        if (kind is Kind.Shop or Kind.Community)
        {
            if (taste < 2) Garland(site, taste == 1);
            else for (int i = 0; i < 2; i++) Put(site, Street.LampPost);
        }
        for (int i = Math.Min(2, site.Growth); i > 0; i--) Put(site, kind == Kind.Shop ? Street.FlowerPot : Street.FlowerBed);
        if (kind is Kind.Home or Kind.Landmark) Put(site, Street.LampPost);
    }

    /// <summary>A string along the street: flags in the house's colour, or lanterns, with flags between them once there is money for it.</summary>
    static void Garland(Site site, bool flags)
    {
        const float height = 37, from = 4;
        const int hooks = 8;
        float to = site.Size - 3;
        site.Plot.Add(from - 1, to + 1, to + 0.6f, to + 1.6f, 0, stage =>
        {
            foreach (float end in (ReadOnlySpan<float>)[from, to])
            {
                stage.Line(Palette.Vermilion.Lit(0.5f), 2.2f, stage.At(end, to), stage.At(end, to, height));
                stage.Line(Palette.Vermilion, 1.1f, stage.At(end, to), stage.At(end, to, height));
                Solid.Ball(stage, Palette.Gold, end, to, height - 1, 1.9f);
            }
            var rope = new SKPoint[hooks * 2 + 1];
            for (int i = 0; i < rope.Length; i++)
            {
                float share = i / (hooks * 2f);
                rope[i] = stage.At(from + (to - from) * share, to, height - 2 - MathF.Sin(share * MathF.PI) * 8);
            }
            stage.Line(Palette.TimberDark, 0.9f, rope);
            for (int i = 1; i < rope.Length - 1; i++)
            {
                SKPoint hook = rope[i], next = rope[i + 1];
                if (!flags && i % 2 == 0)
                {
                    Signs.Paper(stage, Palette.Lantern, new SKPoint(hook.X, hook.Y + 4.6f), 3.4f);
                    stage.Line(Palette.Gold, 0.9f, new SKPoint(hook.X, hook.Y + 7), new SKPoint(hook.X, hook.Y + 10));
                }
                else if (flags || site.Growth > 2)
                {
                    SKPoint half = new((next.X - hook.X) * 0.4f, (next.Y - hook.Y) * 0.4f);
                    stage.Polygon(i % 4 == 1 ? site.Trade.Cloth : Palette.Paper, hook - half, hook + half, new(hook.X, hook.Y + 9));
                }
            }
        });
    }

    static void Put(Site site, Prop prop)
    {
        if (site.Plot.Room(prop.Width, prop.Depth) is { } at) site.Plot.Add(prop, at.X, at.Y);
    }
}
