using Lanting.Art;

namespace Lanting;

/// Weather, light and everything that flies; particles name these pictures.
public static partial class TownPictures
{
    /// <summary>For chimneys, kilns and kettles.</summary>
    public static readonly ParticleLook ChimneySmoke = new()
    {
        Picture = "smoke", Loops = true, Rate = 1.6f, Life = (3, 4.4f), Speed = (13, 19), Angle = (62, 84), Size = (0.28f, 0.42f), Spin = (-14, 14), Max = 12,
        SizeOverLife = Curves.Of((0, 0.5f, 0, 1.6f), (1, 2.1f, 0.8f, 0)), Colors = [new Color(255, 255, 255, 190), new Color(255, 255, 255, 120), new Color(255, 255, 255, 0)],
    };

    /// <summary>Declares all <see cref="Motes"/>, the shades "cloud 0" to "cloud 2", "mist 0" to "mist 2", and "haze", which is stretched over the whole view.</summary>
    public static void Register()
    {
        foreach (var (name, width, height, paint) in Motes.All)
            Pictures.Add(new Picture(name, width, height, canvas =>
            {
                canvas.Translate(width / 2, height / 2);
                paint(canvas);
            }) { Group = Common, Painter = Painters });
        for (int i = 0; i < Mist.Banks; i++)
        {
            int seed = i;
            Pictures.Add(new Picture($"cloud {i}", 640, 320, canvas => Sky.CloudShade(canvas, 640, seed)) { Group = Common, Scale = 0.25f, Painter = Painters });
            Pictures.Add(new Picture($"mist {i}", 720, 200, () => new Painting(Sky.Mist(180, 50, seed), new Vector2(90, 25), 0.25f)) { Group = Common, Painter = Painters });
        }
        Pictures.Add(new Picture("haze", 1280, 720, () => new Painting(Sky.Haze(320, 180), new Vector2(160, 90), 0.25f)) { Group = Common, Painter = Painters });
    }
}
