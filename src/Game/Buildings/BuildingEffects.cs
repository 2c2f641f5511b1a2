namespace Lanting;

/// <summary>Looks of the particles that buildings show about themselves.</summary>
static class BuildingEffects
{
    static readonly Color[] DustColors = [new(236, 214, 170, 0), new(236, 214, 170, 150), new(236, 214, 170, 0)];

    public static ParticleLook YardDust(GridSize size) => new()
    {
        Picture = "dust", Rate = 4 * size.u, Loops = true, Life = (0.9f, 1.8f), Speed = (8, 26), Angle = (60, 120), Size = (0.6f, 1.4f),
        Area = new Vector2(70 * size.u, 30 * size.v), Colors = DustColors
    };

    /// <summary>A ring of dust when something heavy is set down.</summary>
    public static ParticleLook Thump(GridSize size) => new()
    {
        Picture = "dust", Burst = 10 * size.u, Duration = 0.1f, Life = (0.35f, 0.8f), Speed = (60, 170), Angle = (0, 360), Size = (0.6f, 1.5f), Drag = 0.95f,
        Area = new Vector2(60 * size.u, 26 * size.v), Colors = DustColors
    };

    /// <summary>The pride of a house at its highest level.</summary>
    public static ParticleLook MaxLevel(GridSize size) => new()
    {
        Picture = "sparkle", Rate = 9, Duration = 1.6f, Life = (0.5f, 1.1f), Speed = (6, 22), Angle = (70, 110), Size = (0.5f, 1.1f), Material = Material.Additive,
        Area = new Vector2(70 * size.u, 60 * size.v), Colors = [new Color(255, 230, 140, 0), new Color(255, 230, 140), new Color(255, 230, 140, 0)]
    };

    /// <summary>Golden light that rises round a landmark.</summary>
    public static ParticleLook Landmark(GridSize size) => new()
    {
        Picture = "glow", Rate = 16, Duration = 2, Life = (1.2f, 2.2f), Speed = (18, 48), Angle = (80, 100), Size = (0.3f, 0.8f), Material = Material.Additive,
        Area = new Vector2(90 * size.u, 44 * size.v), Colors = [new Color(255, 214, 120, 0), new Color(255, 214, 120, 150), new Color(255, 214, 120, 0)]
    };

    /// <summary>The last board is nailed on.</summary>
    public static readonly ParticleLook Bang = new()
    {
        Picture = "splinter", Burst = 26, Duration = 0.1f, Life = (0.4f, 0.9f), Speed = (120, 300), Angle = (20, 160), Size = (0.6f, 1.4f), Spin = (-500, 500),
        Gravity = new Vector2(0, -500), Colors = [Color.White, Color.White, new Color(255, 255, 255, 0)]
    };

    public static readonly ParticleLook[] Confetti = [.. new[] { "red", "gold", "jade", "rose" }.Select(colour => new ParticleLook
    {
        Picture = "confetti " + colour, Burst = 12, Duration = 0.1f, Life = (0.9f, 1.6f), Speed = (130, 330), Angle = (40, 140), Size = (0.7f, 1.3f), Spin = (-400, 400),
        Gravity = new Vector2(0, -340), Drag = 0.7f, Colors = [Color.White, Color.White, new Color(255, 255, 255, 0)]
    })];
}
