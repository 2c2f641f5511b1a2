/*
 * Describes particle looks as plain data; playing them is left to whoever hands a look to a
 * particle system. The methods that take a GridSize build a new look at each call and scale it
 * with the plot, while balloons and confetti have a fixed size and are built once, when the class
 * is first initialised. Bang puts a flash and splinters round the looks of Wave and Thump, so a
 * change to either of those also changes the finish of a building. Angles are in degrees, with 90
 * pointing up.
 */
namespace Lanting;

/// <summary>Looks of the particles that buildings show about themselves.</summary>
static class BuildingEffects
{
    /// <summary>
    /// Only the alpha changes, from 0 to 150 and back, so dust has no hard start or end. The clear
    /// entries repeat the same red, green and blue; with black there, a blend between entries would
    /// darken. Each look from YardDust refers to this one array, so writing to an entry would
    /// change them together.
    /// </summary>
    static readonly Color[] DustColors = [new(236, 214, 170, 0), new(236, 214, 170, 150), new(236, 214, 170, 0)];

    /// <summary>
    /// The one look here that sets Loops, so it has to be stopped from outside. The rate grows with
    /// u but the area with u and v: a plot of 3 by 3 gets a rate of 12 instead of 4 on nine times
    /// the area, so the dust lies thinner on large plots.
    /// </summary>
    public static ParticleLook YardDust(GridSize size) => new()
    {
        Picture = "dust", Rate = 4 * size.u, Loops = true, Life = (0.9f, 1.8f), Speed = (8, 26), Angle = (60, 120), Size = (0.6f, 1.4f),
        Area = new Vector2(70 * size.u, 30 * size.v), Colors = DustColors
    };

    /// <summary>A ring of dust when something heavy is set down.</summary>
    public static ParticleLook Thump(GridSize size) => new()
    {
        Picture = "dust", Burst = 14 * size.u, Duration = 0.05f, Life = (0.4f, 0.9f), Speed = (60, 190), Angle = (0, 360), Size = (0.5f, 1.3f), Drag = 0.93f,
        Area = new Vector2(80 * size.u, 24 * size.v), Colors = [new Color(255, 246, 226, 190), new Color(255, 246, 226, 110), new Color(255, 246, 226, 0)]
    };

    /// <summary>The blow runs outwards over the ground.</summary>
    public static ParticleLook Wave(GridSize size) => new()
    {
        Picture = "ring", Burst = 1, Duration = 0.05f, Life = (0.42f, 0.42f), Speed = (0, 0), Size = (2.1f * size.u, 2.1f * size.u),
        SizeOverLife = Curves.Of((0, 0.45f, 0, 1.6f), (1, 1.15f, 0.2f, 0)), Colors = [new Color(255, 255, 255, 170), new Color(255, 255, 255, 90), new Color(255, 255, 255, 0)]
    };

    /// <summary>Earth that trickles from a building as it is lifted.</summary>
    public static ParticleLook Crumbs(GridSize size) => new()
    {
        Picture = "dust", Burst = 12 * size.u, Duration = 0.1f, Life = (0.35f, 0.7f), Speed = (10, 50), Angle = (200, 340), Size = (0.25f, 0.7f), Gravity = new Vector2(0, -200),
        Area = new Vector2(90 * size.u, 20 * size.v), Colors = [new Color(176, 128, 84, 230), new Color(176, 128, 84, 0)]
    };

    /// <summary>A new building appears in the hand.</summary>
    public static ParticleLook Appearance(GridSize size) => new()
    {
        Picture = "sparkle", Burst = 10 * size.u, Duration = 0.1f, Life = (0.4f, 0.8f), Speed = (40, 140), Size = (0.5f, 1.2f), Drag = 0.8f, Material = Material.Additive,
        Area = new Vector2(80 * size.u, 60 * size.v), Colors = [new Color(255, 236, 170), new Color(255, 236, 170, 0)]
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

    /// <summary>The last board is nailed on: a flash, the blow, dust and splinters.</summary>
    public static ParticleLook[] Bang(GridSize size) =>
    [
        new()
        {
            // Both ends of each range are equal, so the flash looks the same each time. On a plot
            // 2 wide its size is 4.8 against 4.2 for the ring, and it is gone after 0.24 seconds
            // while the ring lasts 0.42.
            Picture = "light", Burst = 1, Duration = 0.05f, Life = (0.24f, 0.24f), Speed = (0, 0), Size = (2.4f * size.u, 2.4f * size.u), Material = Material.Additive,
            Colors = [new Color(255, 244, 206, 230), new Color(255, 236, 180, 0)]
        },
        Wave(size),
        Thump(size),
        new()
        {
            Picture = "splinter", Burst = 20 * size.u, Duration = 0.05f, Life = (0.6f, 1.2f), Speed = (160, 430), Angle = (15, 165), Size = (1.2f, 2.6f), Spin = (-500, 500),
            Area = new Vector2(56 * size.u, 28 * size.v), Gravity = new Vector2(0, -520), Colors = [Color.White, Color.White, new Color(255, 255, 255, 0)]
        }
    ];

    /// <summary>
    /// Each entry is also the picture name of the look at the same index in FlyingBalloons. Static
    /// fields are initialised from top to bottom, so this one must stay above FlyingBalloons; below
    /// it, Select would get null and the class would fail to initialise.
    /// </summary>
    public static readonly string[] Balloons = ["balloon red", "balloon gold", "balloon jade"];

    /// <summary>Let go, it rises faster and faster.</summary>
    public static readonly ParticleLook[] FlyingBalloons = [.. Balloons.Select(colour => new ParticleLook
    {
        Picture = colour, Burst = 1, Duration = 0.1f, Life = (1.5f, 2.4f), Speed = (30, 80), Angle = (65, 115), Spin = (-14, 14),
        Gravity = new Vector2(0, 80), Colors = [Color.White, Color.White, Color.White, new Color(255, 255, 255, 0)]
    })];

    /// <summary>
    /// One look for each colour, because a look holds a single picture; playing the four together
    /// throws 48 pieces. The colour completes the picture name, so a new one needs a picture called
    /// "confetti " and that colour.
    /// </summary>
    public static readonly ParticleLook[] Confetti = [.. new[] { "red", "gold", "jade", "rose" }.Select(colour => new ParticleLook
    {
        Picture = "confetti " + colour, Burst = 12, Duration = 0.1f, Life = (0.9f, 1.6f), Speed = (130, 330), Angle = (40, 140), Size = (0.7f, 1.3f), Spin = (-400, 400),
        Gravity = new Vector2(0, -340), Drag = 0.7f, Colors = [Color.White, Color.White, new Color(255, 255, 255, 0)]
    })];
}
