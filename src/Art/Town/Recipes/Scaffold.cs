using SkiaSharp;

namespace Lanting.Art;

/// <summary>A building yard: bamboo poles tied together round something that grows inside.</summary>
static class Scaffold
{
    /// <param name="progress">0 to 2: poles only, a frame of timber, a roof without tiles.</param>
    public static Painted Paint(int cells, int progress, int seed)
    {
        var plot = new Plot(cells, new Luck(seed));
        float size = plot.Size, from = size * 0.16f, to = size * 0.8f, height = 24 + cells * 8 + progress * 10;
        plot.Add(from, to, from, to, height, stage =>
        {
            Frame(stage, from + 7, to - 7, progress, height - 12);
            Poles(stage, from, to, height);
        });
        plot.Add(Crafts.Planks, size * 0.3f, size - 12);
        if (cells > 1)
        {
            plot.Add(Stores.Crates, size * 0.72f, size - 14);
            plot.Add(12, 16, size - 34, size - 30, 8, stage => People.Paint(stage, stage.At(14, size - 32), Wear.Porter, Heading.LowerRight, 1));
        }
        return Easel.Paint(cells, 60 + height, seed, false, plot.Paint, plot.PaintShadows, stage => Paving.Plot(stage, Floor.Dirt, new SKColor(0x8F, 0xA8, 0x48)));
    }

    static void Frame(Stage stage, float from, float to, int progress, float height)
    {
        Block.Paint(stage, from, to, from, to, 0, 5, Skin.Stone);
        if (progress == 0) return;
        using (Face side = stage.Side(to, from, to, 5, height * 0.55f)) Wall.Cover(side, Skin.Brick, 0, 0, side.Width, side.Height);
        using (Face front = stage.Front(from, to, to, 5, height * 0.4f)) Wall.Cover(front, Skin.Brick, 0, 0, front.Width, front.Height);
        for (float at = from; at <= to + 0.1f; at += (to - from) / 3)
        {
            stage.Line(Palette.Plank, 3.4f, stage.At(at, to, 5), stage.At(at, to, height));
            stage.Line(Palette.Plank.Lit(0.4f), 3.4f, stage.At(to, at, 5), stage.At(to, at, height));
        }
        stage.Line(Palette.Plank, 3.4f, stage.At(from, to, height), stage.At(to, to, height), stage.At(to, from, height));
        if (progress < 2) return;
        float middle = (from + to) / 2, ridge = height + (to - from) * 0.36f;
        for (float at = from; at <= to + 0.1f; at += (to - from) / 7) stage.Line(Palette.Plank, 2, stage.At(at, middle, ridge), stage.At(at, to + 5, height - 3));
        for (int i = 0; i < 5; i++) stage.Line(Palette.Plank.Towards(SKColors.White, 0.2f), 1.4f, stage.At(from, middle + i * (to - middle) / 4, ridge + (height - ridge) * i / 4), stage.At(to, middle + i * (to - middle) / 4, ridge + (height - ridge) * i / 4));
        stage.Line(Palette.Timber, 3.4f, stage.At(from, middle, ridge), stage.At(to, middle, ridge));
    }

    static void Poles(Stage stage, float from, float to, float height)
    {
        void Cane(SKPoint a, SKPoint b, float width, float light)
        {
            stage.Line(Palette.Bamboo.Lit(light * 0.5f), width, a, b);
            stage.Line(Palette.Bamboo.Lit(light), width * 0.55f, new SKPoint(a.X - 0.4f, a.Y - 0.3f), new SKPoint(b.X - 0.4f, b.Y - 0.3f));
        }
        float step = (to - from) / MathF.Max(2, MathF.Round((to - from) / 22));
        for (float z = 15; z < height; z += 17)
        {
            Cane(stage.At(to, to + 3, z), stage.At(to, from - 3, z), 2.4f, 0.7f);
            Cane(stage.At(from - 3, to, z), stage.At(to + 3, to, z), 2.4f, 1.05f);
            stage.Polygon(Palette.Plank.Lit(0.95f), stage.At(from, to - 5, z), stage.At(to, to - 5, z), stage.At(to, to + 1, z), stage.At(from, to + 1, z));
        }
        for (float at = from; at <= to + 0.1f; at += step)
        {
            Cane(stage.At(to, at), stage.At(to, at, height + stage.Luck.Between(0, 9)), 2.6f, 0.7f);
            Cane(stage.At(at, to), stage.At(at, to, height + stage.Luck.Between(0, 9)), 2.6f, 1.05f);
            for (float z = 15; z < height; z += 17) stage.Canvas.DrawCircle(stage.At(at, to, z), 1.5f, stage.Fill(Palette.Vermilion));
        }
        Cane(stage.At(from, to), stage.At(to, to, height), 1.9f, 1);
        Cane(stage.At(to, to), stage.At(to, from, height), 1.9f, 0.65f);
    }
}
