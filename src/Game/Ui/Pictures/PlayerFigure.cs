using Lanting.Art;

namespace Lanting;

/// <summary>
/// The player as a puppet: <c>new Puppet(PlayerFigure.Of(avatar), "ZB3")</c>, then <c>Play("idle", true)</c>. It stands on its origin,
/// 400 units high. "ZB1" to "ZB15" are the sets of the wardrobe, "ZB0" is everyday dress.
/// </summary>
public static class PlayerFigure
{
    const float UnitsPerStep = 2.2f, Breath = 3.2f;

    /// <summary>The chosen face decides who wears the clothes. Behind an animal it is whoever begins.</summary>
    static readonly int[] MenAmongAvatars = [3, 4, 6, 7];

    static readonly PuppetRig Woman = Rig("woman"), Man = Rig("man");

    public static PuppetRig Of(int avatar) => Array.IndexOf(MenAmongAvatars, avatar) >= 0 ? Man : Woman;

    internal static void RegisterPictures()
    {
        foreach (string who in new[] { "woman", "man" })
            for (int set = 0; set < Outfits.All.Length; set++)
                foreach (FigurePart part in Figure.Parts)
                {
                    Outfit outfit = Outfits.All[set];
                    if (!Figure.Wears(part, outfit)) continue;
                    InterfacePictures.Add(Name(who, "ZB" + set, part.Name), Figure.Width * UnitsPerStep, Figure.Height * UnitsPerStep,
                        a => a.At(0, 0, UnitsPerStep, 0, f => Figure.Paint(f, part, outfit, who == "man")), default, "people");
                }
    }

    static string Name(string who, string skin, string part) => $"figure/{who} {skin} {part}";

    static PuppetRig Rig(string who) => new([.. Array.ConvertAll(Figure.Parts, Joint)], [Idle(), Click()],
        (skin, part) => Pictures.Has(Name(who, skin, part)) ? Name(who, skin, part) : null);

    static PuppetPart Joint(FigurePart part)
    {
        // Layers share one box, so a joint's place follows from the box alone.
        Vector2 here = new(part.Joint.X, part.Joint.Y), origin = new(50, 190);
        if (part.Parent != null && Array.Find(Figure.Parts, other => other.Name == part.Parent) is { } parent) origin = new(parent.Joint.X, parent.Joint.Y);
        Vector2 at = (here - origin) * UnitsPerStep;
        return new PuppetPart(part.Name, part.Parent, new((here.X + 20) / Figure.Width, 1 - (here.Y + 20) / Figure.Height), new(at.X, -at.Y));
    }

    /// <summary>Breath lifts the body; sleeves, hair and ribbons follow one another a little late.</summary>
    static PuppetClip Idle() => new("idle", Breath * 2,
        new PuppetKeys("body", Y: Wave(1.8f, 0)), new PuppetKeys("skirt", Wave(0.5f, 0.5f)), new PuppetKeys("head", Wave(1.4f, 0.3f, 2)),
        new PuppetKeys("near sleeve", Wave(2.6f, 0.35f)), new PuppetKeys("far sleeve", Wave(-1.8f, 0.35f)),
        new PuppetKeys("hair", Wave(1.6f, 0.7f)), new PuppetKeys("cape", Wave(1.8f, 0.7f)));

    /// <summary>Draws breath, swings both sleeves up over the head, and lets them sink again.</summary>
    static PuppetClip Click() => new("Click", 0.9f,
        new PuppetKeys("body", Y: Curves.Of((0, 0, 0, 0), (0.15f, -9, 0, 0), (0.35f, 14, 0, 0), (0.6f, 6, 0, 0), (0.9f, 0, 0, 0))),
        new PuppetKeys("skirt", Curves.Of((0, 0, 0, 0), (0.35f, -2, 0, 0), (0.6f, 2, 0, 0), (0.9f, 0, 0, 0))),
        new PuppetKeys("head", Curves.Of((0, 0, 0, 0), (0.15f, 6, 0, 0), (0.35f, -7, 0, 0), (0.9f, 0, 0, 0))),
        new PuppetKeys("near sleeve", Curves.Of((0, 0, 0, 0), (0.15f, -16, 0, 0), (0.35f, 58, 0, 0), (0.6f, 50, 0, 0), (0.9f, 0, 0, 0))),
        new PuppetKeys("far sleeve", Curves.Of((0, 0, 0, 0), (0.15f, 12, 0, 0), (0.35f, -96, 0, 0), (0.6f, -86, 0, 0), (0.9f, 0, 0, 0))),
        new PuppetKeys("hair", Curves.Of((0, 0, 0, 0), (0.4f, -7, 0, 0), (0.9f, 0, 0, 0))), new PuppetKeys("cape", Curves.Of((0, 0, 0, 0), (0.4f, -9, 0, 0), (0.9f, 0, 0, 0))));

    /// <summary>Runs through whole breaths, so that the clip's end meets its beginning.</summary>
    static Curve Wave(float height, float late, int breaths = 1)
    {
        Curve curve = new();
        for (int i = 0; i <= 16; i++)
        {
            float time = i * Breath / 8;
            curve.Keys.Add(new Microsoft.Xna.Framework.CurveKey(time, height * MathF.Sin((time - late) * MathF.Tau / (Breath * breaths))));
        }
        curve.ComputeTangents(Microsoft.Xna.Framework.CurveTangent.Smooth);
        return curve;
    }
}
