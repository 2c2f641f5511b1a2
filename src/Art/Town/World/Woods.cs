using System.Numerics;

namespace Lanting.Art;

/// <summary>The trees on the slopes. They are smaller than those in the streets, so the mountains look larger.</summary>
sealed class Woods
{
    const float Size = 0.72f;

    readonly record struct Tree(float X, float Y, Prop Kind, int Seed)
    {
        public SKRect Crown => new(X - 45, Y - 75, X + 45, Y + 12);
    }

    readonly Tree[] trees;

    /// <param name="lowest">Units above the ground below which nothing grows.</param>
    public Woods(Relief relief, IReadOnlyList<Sight> clearings, float lowest)
    {
        var all = new List<Tree>();
        foreach (Massif massif in relief.Massifs)
        {
            if (massif.Crest.Plants.Length == 0) continue;
            var luck = new Luck((int)(massif.Left * 3 + massif.Front));
            int tries = (int)(massif.Crest.Wooded * (massif.Right - massif.Left) * (massif.Front - massif.Back) / 1e4f);
            for (int i = 0; i < tries; i++)
            {
                float x = luck.Between(massif.Left, massif.Right), y = luck.Between(massif.Back, massif.Front);
                int seed = luck.Below(10000);
                Prop kind = luck.Pick(massif.Crest.Plants);
                float up = relief.At(x, y, out Vector2 fall, out _, out Crest? crest);
                if (up < lowest || crest != massif.Crest || up > relief.Tallest * crest.TreeLine || fall.Length() > crest.Steepest || Noise.At(x * 0.009f, y * 0.009f, 231) < 0.52f || clearings.Any(sight => IsNear(sight, x, y)) || relief.Hides(x, y, up)) continue;
                all.Add(new Tree(x, y / 2 - up, kind, seed));
            }
        }
        trees = [.. all.OrderBy(tree => tree.Y)];
    }

    static bool IsNear(Sight sight, float x, float y)
    {
        float dx = (sight.X - sight.Y) * 50 - x, dy = (sight.X + sight.Y) * 50 - y, clear = sight.Size * 55;
        return dx * dx + dy * dy < clear * clear;
    }

    public void Paint(SKCanvas canvas, SKRect area, float density)
    {
        // A rim needs neighbours: two pixels more on each side.
        area = SKRect.Inflate(area, 2 / density, 2 / density);
        Tree[] near = [.. trees.Where(tree => tree.Crown.IntersectsWith(area))];
        if (near.Length == 0) return;
        SKRect grown = near.Select(tree => tree.Crown).Aggregate(SKRect.Union);
        // Whole pixels of the tile.
        area = new SKRect(Math.Max(area.Left, MathF.Floor(grown.Left)), Math.Max(area.Top, MathF.Floor(grown.Top)), Math.Min(area.Right, grown.Right), Math.Min(area.Bottom, grown.Bottom));
        var size = new SKImageInfo((int)MathF.Ceiling(area.Width * density), (int)MathF.Ceiling(area.Height * density), SKColorType.Rgba8888, SKAlphaType.Premul);
        using SKBitmap body = new(size), whole = new(size);
        body.Erase(SKColors.Transparent);
        whole.Erase(SKColors.Transparent);
        using (var brush = new SKCanvas(body))
        {
            brush.Scale(density);
            brush.Translate(-area.Left, -area.Top);
            using var stage = new Stage(brush, 1, new Luck(0));
            SKPoint foot = stage.At(30, 30);
            foreach (Tree tree in near)
            {
                brush.Save();
                brush.Translate(tree.X, tree.Y);
                brush.Scale(Size);
                brush.Translate(-foot.X, -foot.Y);
                stage.Luck.Restart(tree.Seed);
                tree.Kind.Paint(stage, 30, 30);
                brush.Restore();
            }
        }
        Rim.Lay(whole, body);
        using SKImage image = SKImage.FromBitmap(whole);
        canvas.DrawImage(image, SKRect.Create(area.Left, area.Top, size.Width / density, size.Height / density), SKSamplingOptions.Default);
    }
}
