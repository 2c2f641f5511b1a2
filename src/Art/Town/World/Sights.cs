using System.Numerics;

namespace Lanting.Art;

/// <summary>Pagodas on the hills, ships on the sea, water that falls from the rocks.</summary>
sealed class Sights(Relief relief, IReadOnlyList<Sight> sights)
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public void Paint(SKCanvas canvas, SKRect area)
    {
        foreach (Sight sight in sights.OrderBy(sight => sight.X + sight.Y))
        {
            var foot = new SKPoint((sight.X - sight.Y) * 50, (sight.X + sight.Y) * 25);
            float up = relief.At(foot.X, foot.Y * 2, out _, out _, out _), reach = sight.Size * 50 + 130;
            if (!area.IntersectsWith(new SKRect(foot.X - reach, foot.Y - up - Math.Max(reach * 1.5f, relief.Tallest), foot.X + reach, foot.Y + reach))) continue;
            if (sight.Look == Sight.Waterfall) Fall(canvas, foot, sight.Size * 13);
            else if (Enum.TryParse(sight.Look, true, out BoatKind boat)) Stamp(canvas, TownPainter.Boat(boat, new Heading(135), (int)foot.X), new SKPoint(foot.X, foot.Y + 25));
            else Stamp(canvas, TownPainter.Building(new Recipe(sight.Look, Ground(foot), sight.Size)), new SKPoint(foot.X, foot.Y - up + sight.Size * 25));
        }
    }

    Land Ground(SKPoint foot)
    {
        relief.At(foot.X, foot.Y * 2, out _, out _, out Crest? crest);
        return crest?.Foot ?? Land.Grass;
    }

    static void Stamp(SKCanvas canvas, Painted painted, SKPoint foot)
    {
        if (painted.Shadow is { } shadow) Draw(shadow, painted.ShadowPivot, Painted.ShadowDensity);
        Draw(painted.Body, painted.Pivot, Painted.Density);

        void Draw(SKImage image, SKPoint pivot, float density)
        {
            using (image) canvas.DrawImage(image, SKRect.Create(foot.X - pivot.X / density, foot.Y - pivot.Y / density, image.Width / density, image.Height / density), Smooth);
        }
    }

    /// <summary>Follows the rock from its foot up to the ledge where the water springs.</summary>
    void Fall(SKCanvas canvas, SKPoint foot, float wide)
    {
        var course = new List<SKPoint>();
        float highest = 0;
        for (float y = foot.Y * 2; y > relief.Back; y -= 2)
        {
            float up = relief.At(foot.X, y, out Vector2 fall, out _, out _);
            if (up > relief.Tallest * 0.7f || up < highest - 30) break;
            if (up < highest + 1) continue;
            highest = up;
            course.Add(new SKPoint(foot.X + MathF.Sin(up * 0.045f) * wide * 0.25f, y / 2 - up));
        }
        if (course.Count < 2) return;
        var luck = new Luck((int)foot.X);
        using var stage = new Stage(canvas, 1, luck);
        for (int strand = 0; strand < 26; strand++)
        {
            float aside = luck.Between(-1, 1), from = luck.Next() * luck.Next() * 0.5f;
            SKColor water = strand < 9 ? new SKColor(0x6F, 0xC6, 0xDE) : new SKColor(0xC8, 0xF0, 0xF8).Towards(SKColors.White, luck.Next());
            SKPoint[] line = [.. course.Take((int)(course.Count * (1 - from))).Select((at, i) => new SKPoint(at.X + aside * wide * (0.5f - 0.28f * i / course.Count), at.Y))];
            if (line.Length > 1) stage.Line(water, strand < 9 ? wide * 0.24f : luck.Between(1.2f, 3.4f), line);
        }
        for (int i = 0; i < 34; i++)
            stage.Canvas.DrawOval(foot.X + luck.Between(-1, 1) * wide * 1.1f, course[0].Y + luck.Between(-5, 7), luck.Between(3, 9), luck.Between(2, 5), stage.Fill(SKColors.White.Fade(luck.Between(0.35f, 0.9f))));
    }
}
