using Lanting.Art;

namespace Lanting;

/// <summary>
/// The pictures that lie over the town, asked for by name: <c>Ui.Image(box, "Purse", place, "icon/gift")</c>.
/// Each file declares one kind; its table says what a name shows, so look there first.
///
/// <code>
/// ui/…         frames, boards, bars, tabs, cards, badges: they stretch                       FramePictures
/// ui/button …  buttons with their four looks; menu/… round ones with their icon              ButtonPictures
/// icon/…       plain icons                                                                   IconPictures
/// currency/TYPE SIZE    tile/TYPE    sign/TYPE    quest/TYPE    surface/TYPE PART             SignPictures
///              TYPE, SIZE and PART are the words of the game's own enumerations
/// material/0 … 26    equipment/0 … 44    avatar/0 … 9     portrait/PERSON MOOD    figure/…    PeoplePictures
/// scene/…      whole scenes and their pieces: log-in, world map, fortune teller, practice    ScenePictures
/// wheel/…    fishing/…    pack/…    shop/…    chest/…                                        ScenePictures
/// </code>
///
/// A button's other looks are called like it, followed by " hovered", " pressed" and " disabled"; widgets change them by themselves.
/// </summary>
public static class InterfacePictures
{
    /// <summary>Frames and menus, wanted from the first scene on. Everything else is painted when it is first seen.</summary>
    public const string Group = "interface";

    /// <summary>Wanted all the time in a town.</summary>
    public const string Icons = "icons";

    public static void Register()
    {
        FramePictures.Register();
        ButtonPictures.Register();
        IconPictures.Register();
        SignPictures.Register();
        PeoplePictures.Register();
        ScenePictures.Register();
    }

    /// <param name="isEnlarged">Windows show it larger than this, too.</param>
    internal static void Add(string name, float width, float height, Motif paint, Border border = default, string group = Group, float scale = 2, bool isEnlarged = false) =>
        Pictures.Add(new Picture(name, width, height, canvas => paint(new Brush(canvas)))
        {
            Border = border, Group = group, Scale = scale, Closest = isEnlarged ? float.PositiveInfinity : 1, IsStill = true
        });

    /// <summary>An icon is painted in a box of 100 by 100, whatever its size; a little air lets its ink line stand over the box.</summary>
    internal static void AddIcon(string name, float size, Motif icon, string group = Icons) =>
        Add(name, size, size, brush => brush.Icon(icon, size * .05f, size * .05f, size * .9f), default, group, isEnlarged: size <= 64 || group != Icons);
}
