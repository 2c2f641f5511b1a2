using Lanting.Art;

namespace Lanting;

/// <summary>
/// The player as a puppet: <c>new Puppet(PlayerFigure.Of(avatar), "ZB3")</c>, then <c>Play("idle", true)</c>. It stands on its origin,
/// 400 units high. "ZB1" to "ZB15" are the sets of the wardrobe, "ZB0" is everyday dress.
/// </summary>
public static class PlayerFigure
{
    const float UnitsPerStep = 2.2f, Breath = 3.2f;

    static readonly PuppetRig[] Rigs = [.. Enumerable.Range(0, Figure.Faces).Select(Rig)];

    /// <summary>Wears the chosen face. Behind an animal it is whoever begins.</summary>
    public static PuppetRig Of(int avatar) => Rigs[avatar >= 0 && avatar < Rigs.Length ? avatar : 0];

    internal static void RegisterPictures()
    {
        for (int face = 0; face < Figure.Faces; face++)
            for (int set = 0; set < Outfits.All.Length; set++)
                foreach (FigurePart part in Figure.Parts)
                {
                    (Outfit outfit, int wearer) = (Outfits.All[set], face);
                    string name = Name(face, "ZB" + set, part);
                    if (Figure.Wears(part, outfit) && !Pictures.Has(name)) InterfacePictures.Add(name, Figure.Width * UnitsPerStep, Figure.Height * UnitsPerStep,
                        a => a.At(0, 0, UnitsPerStep, 0, f => Figure.Paint(f, part, outfit, wearer)), default, GroupOf("ZB" + set));
                }
    }

    /// <summary>All that people look like in one outfit.</summary>
    public static string GroupOf(string skin) => "people in " + skin;

    static string Name(int face, string skin, FigurePart part) => $"figure/{(part.IsOfFace ? $"face {face}" : Figure.IsMan(face) ? "man" : "woman")} {skin} {part.Name}";

    static PuppetRig Rig(int face) => new([.. Array.ConvertAll(Figure.Parts, Joint)], [Idle(), Click()],
        (skin, part) => Name(face, skin, Array.Find(Figure.Parts, known => known.Name == part)!) is var name && Pictures.Has(name) ? name : null);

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
