using Lanting.Art;

namespace Lanting;

/// Weather, light and everything that flies; particles name these pictures.
public static partial class TownPictures
{
    /// <summary>
    /// Declares, by plain names: "smoke", "dust", "steam", "glow", "sparkle", "star", "ember", "confetti red|gold|jade|rose", "petal", "leaf",
    /// "maple leaf", "splinter", "chip", "drop", "ring", "rain", "snowflake", "snow puff", "firecracker", the shades "cloud 0" to "cloud 2",
    /// and over the whole view "afternoon", "dusk", "overcast" and "mist", which are stretched to the screen.
    /// </summary>
    public static void Register()
    {
        foreach (var (name, size, paint) in Motes.All)
            Pictures.Add(new Picture(name, size, size, canvas =>
            {
                canvas.Translate(size / 2, size / 2);
                paint(canvas);
            }) { Group = Common });
        for (int i = 0; i < 3; i++)
        {
            int seed = i;
            Pictures.Add(new Picture($"cloud {i}", 640, 320, canvas => Sky.CloudShade(canvas, 640, seed)) { Group = Common, Scale = 0.25f });
        }
        foreach (Daylight light in Enum.GetValues<Daylight>())
            Pictures.Add(new Picture(light.ToString().ToLowerInvariant(), 1280, 720, () => new Painting(Sky.Light(light, 320, 180), new Vector2(160, 90), 0.25f)) { Group = Common });
    }
}
