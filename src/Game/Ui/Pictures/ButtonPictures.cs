/*
 * Registers the pictures of everything that can be pressed or switched: wide buttons, round menu
 * buttons, tabs, switches, check boxes and slider parts. Two tables drive the loops in Register,
 * and single calls add the rest. FramePictures supplies the helpers that multiply a painter by the
 * four looks or make it stretch; all of it ends in InterfacePictures.Add. The painters are only
 * stored here and run later, when a picture is painted.
 */
using Lanting.Art;
using SkiaSharp;

namespace Lanting;

/// <summary>Everything to press, each with its looks " hovered", " pressed" and " disabled".</summary>
static class ButtonPictures
{
    /// <summary>At most one gold and one jade button compete in a window.</summary>
    static readonly (string Name, SKColor Colour)[] Colours =
    [
        ("ui/button", SKColor.Parse("#3FA889")),            // jade: yes, go on
        ("ui/button gold", SKColor.Parse("#F3AE35")),       // take or pay; dark letters
        ("ui/button red", SKColor.Parse("#CF4230")),        // enter, remove, log out
        ("ui/button clay", SKColor.Parse("#BE6B53")),       // no, not now: nobody should reach for it first
        ("ui/button paper", SKColor.Parse("#EBCB93")),      // everything else; dark letters
        ("ui/button purple", SKColor.Parse("#9A62BE")),
        ("ui/button grey", SKColor.Parse("#B9AC98")),       // looks disabled, yet answers
    ];

    /// <summary>Round buttons with their icon, 72 wide; the word stands below in live text.</summary>
    static readonly (string Name, Motif Icon, SKColor? Heart)[] Menu =
    [
        ("road", Icons.Road, null), ("warehouse", Icons.Crate, null), ("map", Icons.Map, null),
        ("quests", Icons.Scroll, null), ("friends", Icons.Friends, null), ("mail", Icons.Mail, null), ("settings", Icons.Gear, null),
        ("fishing", Icons.Fishing, SKColor.Parse("#BDE7EE")), ("lottery", Icons.Lottery, null), ("fetters", Icons.Fetter, null),
        ("cultivation", Icons.Lotus, null), ("ranking", Icons.Trophy, null), ("gift", Icons.Gift, null),
        ("chest", Icons.Chest(Rarity.Epic), null), ("notice", Icons.Horn, null), ("account", Icons.People, null), ("keys", Icons.Keys, null),
        ("move", Icons.Move, null), ("flip", Icons.Flip, null), ("store", Icons.Crate, null),
        ("demolish", Icons.Demolish, SKColor.Parse("#F5B6A0")), ("accept", Icons.Tick, SKColor.Parse("#D8F0DA")), ("cancel", Icons.RedCross, SKColor.Parse("#F8D6C6")),
        ("glass", Icons.Glass, null), ("levels", Icons.LevelShield, null), ("home", Icons.House, SKColor.Parse("#FFD877")), ("like", Icons.Thumb, SKColor.Parse("#F8D6C6")),
        ("wheel", Icons.FortuneWheel, null), ("bag", Icons.Pack(1), null), ("crane", Icons.Crane, null), ("sale", Icons.Discount, null), ("start", Icons.RedPacket, null),
        ("card", Icons.Card, null), ("ingots", Icons.Ingot, null),
        ("back", Buttons.Chevron(180), null), ("next", Buttons.Chevron(0), null), ("up", Buttons.Chevron(-90), null), ("down", Buttons.Chevron(90), null),
        ("all up", Buttons.Chevrons(-90), null), ("all down", Buttons.Chevrons(90), null),
        ("plain", _ => { }, null), // for a picture that changes
    ];

    public static void Register()
    {
        // Each colour yields four pictures, such as "ui/button gold pressed". The source is only
        // as large as its corners plus 4: 20 + 20 + 4 = 44 wide and 20 + 26 + 4 = 50 high, painted
        // from (4, 4) to (40, 44).
        foreach (var (name, colour) in Colours)
            FramePictures.StretchLooks(name, new(20, 20, 20, 26), new(4, 4, 4, 6), (a, r, look) => Buttons.Wide(a, r, colour, look));
        // The table's name becomes part of the key, so "road" is asked for as "menu/road";
        // renaming a row breaks whoever asks for it. A null heart is handed on to Disc as it is.
        foreach (var (name, icon, heart) in Menu)
            FramePictures.AddLooks("menu/" + name, 72, 72, (a, look) => Buttons.Disc(a, 36, 35, 30, icon, look, heart), isEnlarged: name == "map");     // the display's second largest
        FramePictures.AddLooks("menu/build large", 112, 112, (a, look) => Buttons.Disc(a, 56, 54, 48, Icons.Build, look, SKColor.Parse("#FFD877")));    // the display's main button
        FramePictures.AddLooks("ui/close", 56, 56, (a, look) => Buttons.Disc(a, 28, 27, 22, Buttons.Cross, look, Inks.Lacquer));
        // Only pressed and disabled differ here; hovered paints the same as up. Pressed shrinks
        // the icon from 30 to 28 and moves it from 1 to 2, so its middle stays at 16 across while
        // its upper edge stays put.
        FramePictures.AddLooks("ui/plus", 32, 32, (a, look) => a.Icon(Icons.Plus, look == Look.Pressed ? 2 : 1, 1, look == Look.Pressed ? 28 : 30, look == Look.Disabled));

        // The lower margin is 0, so the tab is painted down to the picture's edge and leaves no
        // gap to what it stands on.
        FramePictures.StretchLooks("ui/tab", new(20, 20, 20, 8), new(3, 3, 3, 0), (a, r, look) => Buttons.Tab(a, r, false, look));
        // Registered once, without looks: no "ui/tab chosen hovered" exists to ask for.
        FramePictures.Stretch("ui/tab chosen", new(20, 20, 20, 8), new(3, 3, 3, 0), (a, r) => Buttons.Tab(a, r, true));

        // On and off share one size, so changing the sprite moves nothing.
        InterfacePictures.Add("ui/switch on", 72, 36, a => Buttons.Switch(a, 3, 3, true));
        InterfacePictures.Add("ui/switch off", 72, 36, a => Buttons.Switch(a, 3, 3, false));
        InterfacePictures.Add("ui/check on", 36, 36, a => Buttons.Check(a, new SKRect(4, 6, 30, 32), true));
        InterfacePictures.Add("ui/check off", 36, 36, a => Buttons.Check(a, new SKRect(4, 6, 30, 32), false));
        // The group is given because AddIcon would otherwise file the knob under the icons.
        InterfacePictures.AddIcon("ui/knob", 40, Icons.Ingot, InterfacePictures.Group);                                                 // handle of a slider
        // Corners of 4 make a 12 by 12 source, and the slab keeps 1 clear on each side.
        FramePictures.Stretch("ui/scroll", 4, 0, (a, r) => a.Slab(r.Left + 1, r.Top + 1, r.Width - 2, r.Height - 2, 4, Inks.WoodLight, 1, 1));
    }
}
