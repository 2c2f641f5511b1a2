namespace Lanting.Art;

/// <summary>Tufts, flowers, pebbles and shells: what the eye finds when it comes close.</summary>
static class Undergrowth
{
    static readonly SKColor[] Flowers = [new(0xFF, 0xF6, 0xE8), new(0xFF, 0xD6, 0x48), new(0xF9, 0x8C, 0xA8), new(0xC9, 0x9A, 0xEE)];

    public static void Paint(SKCanvas canvas, GroundMap map, SKRect area)
    {
        for (int x = 0; x < map.Width; x++)
            for (int y = 0; y < map.Height; y++)
            {
                var corner = new SKPoint((x - y) * 50, (x + y) * 25);
                if (!map.IsSolid(x, y) || corner.X < area.Left - 60 || corner.X > area.Right + 60 || corner.Y < area.Top - 60 || corner.Y > area.Bottom + 10) continue;
                canvas.Save();
                canvas.Translate(corner.X, corner.Y + 50);
                using (var stage = new Stage(canvas, 1, new Luck(x * 131 + y * 7877 + 5))) Cell(stage, map[x, y]!.Value, Noise.Cloud(x * 0.43f, y * 0.43f, 77));
                canvas.Restore();
            }
    }

    /// <param name="wild">Blossoms and tufts keep together; between their patches the eye can rest.</param>
    static void Cell(Stage stage, Land land, float wild)
    {
        Luck luck = stage.Luck;
        float blossoms = Tint.Step(0.56f, 0.7f, wild) * 0.36f, pebbles = 0.06f + Tint.Step(0.5f, 0.68f, wild) * 0.4f;
        for (int i = 0; i < 3 + (int)(wild * 11); i++)
        {
            SKPoint at = stage.At(luck.Next() * 60, luck.Next() * 60);
            switch (land)
            {
                case Land.Grass or Land.Mud when luck.Chance(blossoms): Blossoms(stage, at); break;
                case Land.Grass or Land.Mud: Tuft(stage, at, new SKColor(0x6E, 0xA8, 0x3A)); break;
                case Land.Snow when luck.Chance(0.3f): stage.Canvas.DrawOval(at.X, at.Y, luck.Between(4, 11), luck.Between(1.5f, 3), stage.Fill(SKColors.White.Fade(0.8f))); break;
                case Land.Sand or Land.Beach when luck.Chance(0.12f): Tuft(stage, at, new SKColor(0xB0, 0xA4, 0x4E)); break;
                case Land.Beach when luck.Chance(0.008f): Starfish(stage, at); break;
                case Land.Sand or Land.Beach or Land.Rock when luck.Chance(pebbles): Pebble(stage, at); break;
            }
        }
    }

    static void Tuft(Stage stage, SKPoint at, SKColor colour)
    {
        int blades = 3 + stage.Luck.Below(3);
        for (int i = 0; i < blades; i++)
        {
            float lean = (i - blades / 2f) * 1.5f;
            stage.Line(colour.Vary(stage.Luck, 0.2f).Fade(0.8f), 1.1f, at, new SKPoint(at.X + lean, at.Y - stage.Luck.Between(2.5f, 5)));
        }
    }

    static void Blossoms(Stage stage, SKPoint at)
    {
        SKColor colour = stage.Luck.Pick(Flowers);
        for (int i = 0; i < 5; i++)
        {
            float x = at.X + stage.Luck.Between(-7, 7), y = at.Y + stage.Luck.Between(-3, 3);
            stage.Canvas.DrawCircle(x, y, 1.35f, stage.Fill(colour));
            stage.Canvas.DrawCircle(x + 0.2f, y + 0.2f, 0.5f, stage.Fill(new SKColor(0xE8, 0x9A, 0x2C)));
        }
    }

    static void Starfish(Stage stage, SKPoint at)
    {
        SKColor colour = stage.Luck.Chance(0.5f) ? new SKColor(0xF0, 0x78, 0x50) : new SKColor(0xF6, 0xB4, 0xB0);
        float turn = stage.Luck.Next() * MathF.Tau;
        for (int i = 0; i < 5; i++)
        {
            (float sin, float cos) = MathF.SinCos(turn + i * MathF.Tau / 5);
            stage.Line(colour, 1.7f, at, new SKPoint(at.X + cos * 4, at.Y + sin * 2.3f));
        }
    }

    static void Pebble(Stage stage, SKPoint at)
    {
        float size = stage.Luck.Between(1.2f, 3);
        stage.Canvas.DrawOval(at.X + 0.8f, at.Y + 0.6f, size, size * 0.55f, stage.Fill(new SKColor(0x50, 0x40, 0x50, 90)));
        stage.Canvas.DrawOval(at.X, at.Y, size, size * 0.6f, stage.Fill(new SKColor(0xD6, 0xCC, 0xBA).Vary(stage.Luck, 0.2f)));
    }
}
