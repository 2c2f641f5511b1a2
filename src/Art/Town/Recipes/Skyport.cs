namespace Lanting.Art;

/// <summary>The round terrace where the cloud boat ties up between two islands.</summary>
static class Skyport
{
    public static void Platform(Site site)
    {
        float size = site.Size, middle = size / 2, radius = size * 0.36f;
        site.Plot.Add(middle, middle, radius * 1.16f, 10, stage =>
        {
            // It stands on grass, sand and snow alike, so it brings no floor but a broad step.
            Solid.Cylinder(stage, Palette.Stone, middle, middle, 0, radius * 1.16f, 2.5f);
            Solid.Cylinder(stage, Palette.Stone, middle, middle, 2.5f, radius, 3.5f);
            Solid.Cylinder(stage, Palette.Stone, middle, middle, 6, radius * 0.86f, 5);
            using Face top = stage.Floor(middle - radius, middle + radius, middle - radius, middle + radius, 11);
            top.Disc(new SKColor(0xE9, 0xDD, 0xC4), radius, radius, radius * 0.84f);
            top.Ring(Palette.Gold, radius, radius, radius * 0.76f, 1.8f);
            for (int i = 0; i < 8; i++)
            {
                float angle = i * MathF.PI / 4, dx = MathF.Cos(angle), dy = MathF.Sin(angle);
                for (int line = 0; line < 3; line++)
                {
                    float at = radius * (0.5f + line * 0.08f), half = radius * 0.13f;
                    top.Line(Palette.Vermilion, 1.7f, radius + dx * at - dy * half, radius + dy * at + dx * half, radius + dx * at + dy * half, radius + dy * at - dx * half);
                }
            }
            top.Disc(Palette.Lacquer, radius, radius, radius * 0.34f);
            top.Disc(Palette.Jade, radius, radius, radius * 0.31f);
            top.Write("云", radius, radius, radius * 0.4f, Palette.Porcelain);
        });
        site.Plot.Add(Street.LampPost, size * 0.12f, size * 0.5f);
        site.Plot.Add(Street.LampPost, size * 0.5f, size * 0.9f);
        site.Plot.Add(Stores.Crates, size * 0.86f, size * 0.86f);
    }

    /// <summary>Flies above the platform; a picture of its own, so that it can bob and leave.</summary>
    public static Painted CloudBoat(int seed) => Easel.Paint(2, 90, seed, false, stage =>
    {
        Puffs(stage, 60, 62, 1);
        Boats.Hull(stage, Palette.Vermilion, 60, 60, 46, 15, 12);
        new Hall(36, 51, 40, 18)
        {
            Foot = 12, Base = 1, Height = 18, Post = Palette.Vermilion, Front = [Bay.Lattice, Bay.Moon, Bay.Lattice], Side = [Bay.Door],
            Roof = new Roof(Palette.JadeRoof) { Hip = 0.6f, Overhang = 5, Lift = 8, Pitch = 1 },
        }.Paint(stage);
        for (int i = 0; i < 4; i++) Signs.Lantern(stage, 34 + i * 15, 75, 30, 3);
        stage.Line(Palette.Gold, 2, stage.At(98, 60, 20), stage.At(108, 60, 34));
        Puffs(stage, 64, 80, 0.85f);
    });

    static void Puffs(Stage stage, float x, float y, float size)
    {
        SKPoint at = stage.At(x, y);
        for (int i = 0; i < 15; i++)
        {
            float along = i / 14f * 2 - 1;
            Solid.Ball(stage, new SKColor(0xF2, 0xF8, 0xFF), new SKPoint(at.X + along * 44 * size, at.Y + along * 18 * size + stage.Luck.Between(-4, 4)), stage.Luck.Between(7, 13) * size * (1.1f - MathF.Abs(along) * 0.5f), 0.78f);
        }
    }
}
