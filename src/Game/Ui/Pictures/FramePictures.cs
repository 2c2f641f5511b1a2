using Lanting.Art;
using SkiaSharp;

namespace Lanting;

/// <summary>What windows are made of. All of these stretch to any size; smaller than their corners they shrink as a whole.</summary>
static class FramePictures
{
    static readonly (string Name, SKColor Colour)[] Edges =
    [
        ("", Inks.PaperDeep), (" gold", Inks.Gold), (" jade", Inks.Jade), (" red", Inks.Lacquer), (" grey", Inks.Stone),
        (" common", Badges.Colour(Rarity.Common)), (" rare", Badges.Colour(Rarity.Rare)), (" epic", Badges.Colour(Rarity.Epic)),
        (" legend", Badges.Colour(Rarity.Legend)), (" limited", Badges.Colour(Rarity.Limited)),
    ];

    static readonly (string Suffix, Look Look)[] Looks = [("", Look.Up), (" hovered", Look.Over), (" pressed", Look.Pressed), (" disabled", Look.Disabled)];

    public static void Register()
    {
        // Windows
        Stretch("ui/panel", new(62, 60, 62, 70), new(8, 7, 8, 16), Frames.Panel);                       // wooden frame, paper inside; see Pieces.Sheet
        Add("ui/title", 92, 72, new(44, 0, 44, 0), a => Frames.Title(a, new(11, 7, 81, 62)));           // board for gilded letters on a window's upper edge
        Stretch("ui/dialogue", new(44, 42, 44, 48), new(11, 9, 11, 18), Frames.Dialogue);               // sheet people talk on
        Stretch("ui/notice", new(32, 30, 32, 34), new(6, 6, 6, 9), (a, r) => Frames.Notice(a, r, 0));   // small sheet over the town
        Stretch("ui/notice head", new(32, 44, 32, 34), new(6, 6, 6, 9), (a, r) => Frames.Notice(a, r, 32));     // the same with a red head, 38 high, for a name
        Stretch("ui/window", 20, 4, (a, r) => Frames.Window(a, r));                                     // gilded rim over a scene; empty inside
        Stretch("ui/twilight", MaskView.Twilight, 0, Frames.Twilight);                                  // dark outside, clear in its middle; takes any colour
        Add("ui/spotlight", 192, 192, default, a => Frames.Spotlight(a, new(0, 0, 192, 192)));          // the same, round
        Stretch("ui/bubble", new(24, 22, 24, 26), new(4, 4, 4, 8), Frames.Bubble);                      // speech bubble
        Add("ui/bubble tail", 32, 36, default, Frames.Tail);                                            // reaches 10 up into the bubble: Place.BottomLeft(32, 36, x, -26)

        // On paper, with an edge in gold jade red grey common rare epic legend limited
        foreach (var (edge, colour) in Edges)
        {
            StretchLooks("ui/card" + edge, new(20, 19, 20, 23), new(5, 4, 5, 8), (a, r, look) => Frames.Card(a, r, colour, look));
            Stretch("ui/slot" + edge, 20, 4, (a, r) => Frames.Slot(a, r, colour));                      // hollow for one thing
        }
        Stretch("ui/band", 11, 0, (a, r) => a.Slab(r.Left, r.Top, r.Width, r.Height, 9, Inks.PaperDeep.Veil(.28f), 0, 0));  // quiet ground for a row
        Stretch("ui/field", 16, 3, Buttons.Field);                                                      // the player's own words
        Add("ui/line", 12, 4, new(4, 0, 4, 0), a => a.Slab(0, .8f, 12, 2.4f, 1.2f, Inks.Gold, 0, 0));   // golden line that tabs stand on
        Add("ui/divider", 300, 12, default, a => Frames.Divider(a, 0, 6, 300));

        // Numbers and progress
        Stretch("ui/pill", new(20, 17, 20, 19), new(3, 3, 3, 5), (a, r) => Frames.Pill(a, r, 15));      // dark lacquer for counters
        Stretch("ui/plate", new(18, 16, 18, 18), new(3, 3, 3, 5), (a, r) => Frames.Pill(a, r, 10));     // the same, squarer, for larger boards
        Stretch("ui/price", 13, 0, (a, r) => a.Slab(r.Left, r.Top, r.Width, r.Height, 13, SKColor.Parse("#5B2A20"), 0, 0)); // money on a button
        Add("ui/news", 104, 30, new(50, 0, 50, 0), a => Frames.Band(a, new(0, 0, 104, 30), 50));        // shade behind a line of news; its ends run out
        Stretch("ui/bar", new(12, 9, 12, 9), 2, Frames.Groove);                                         // groove; its filling lies 3 inside
        foreach (var (name, colour) in new[] { ("", Inks.Jade), (" gold", Inks.Gold), (" red", Inks.Lacquer), (" blue", SKColor.Parse("#53B6F2")),
            (" water", SKColor.Parse("#2B86A0")), (" green", SKColor.Parse("#86CC46")) })
            Stretch("ui/bar fill" + name, new(8, 6, 8, 6), 0, (a, r) => Frames.Filling(a, r, colour));
        Add("ui/ring", 96, 96, default, a => Ring(a, SKColor.Parse("#5A2A20"), SKColor.Parse("#3A1815")));      // round progress, for ImageKind.FillRadial
        Add("ui/ring fill", 96, 96, default, a => Ring(a, SKColor.Parse("#7AD2FF"), SKColor.Parse("#2E7FC0")));
        Add("ui/ring fill jade", 96, 96, default, a => Ring(a, Inks.JadeLight, Inks.Jade));

        // Names and small signs
        foreach (var (name, colour) in new[] { ("", Inks.Lacquer), (" jade", Inks.Jade), (" gold", Inks.Gold.Dim(.22f)), (" purple", Inks.Plum) })
            Add("ui/ribbon" + name, 84, 46, new(40, 0, 40, 0), a => Frames.Ribbon(a, new(20, 3, 64, 35), colour));
        for (Rarity rarity = Rarity.Common; rarity <= Rarity.Limited; rarity++)                         // ui/tag common … limited: the word is live text in its upper 25
        {
            Rarity kind = rarity;
            Add("ui/tag " + kind.ToString().ToLowerInvariant(), 14 + Badges.Width(kind), 38, default, a => a.At(7, 3, 1, 0, tag => Badges.Tag(tag, kind)));
        }
        Add("ui/badge", 24, 24, default, a => Badges.Dot(a, new(3, 2, 21, 20)));                        // something new
        Add("ui/badge wide", 28, 25, new(12, 0, 12, 0), a => Badges.Dot(a, new(3, 2, 25, 21)));         // with its number
        Add("ui/badge pale", 24, 24, default, a => Badges.Dot(a, new(3, 2, 21, 20), isPale: true));     // seen, and still waiting
        Add("ui/badge wide pale", 28, 25, new(12, 0, 12, 0), a => Badges.Dot(a, new(3, 2, 25, 21), isPale: true));
        Add("ui/shield", 40, 36, default, Badges.Level);                                                // the player's level
        Add("ui/shield large", 116, 104, default, a => a.At(0, 0, 2.9f, 0, shield => Badges.Level(shield.Inked(.6f))));      // a level that was just reached
        Add("ui/light", 20, 20, default, a => a.Ball(10, 10, 7, 7, SKColors.White, 2, 0));              // small lamp, takes any colour
        Add("ui/seal done", 64, 64, default, a => a.At(0, 0, .64f, 0, s => Badges.Seal(s, "", t => t.Line("M-22 2 L-6 20 L24 -18", Inks.PaperLight, 11))));

        // Laid over others
        Pictures.Add(new Picture("ui/fibres", 256, 256, canvas => Fibres.Tile(canvas, 256)) { Tiles = true, Group = InterfacePictures.Group });  // paper's grain, tiled
        InterfacePictures.Add("ui/hills", 640, 150, a => Vista.Hills(a, new(0, 0, 640, 150)), isEnlarged: true);   // washed hills at the foot of a sheet
        InterfacePictures.Add("ui/glow", 128, 128, a => a.Glow(64, 64, 64, SKColor.Parse("#FFF3C4")), isEnlarged: true);   // soft light behind what matters
    }

    static void Add(string name, float width, float height, Border border, Motif paint) => InterfacePictures.Add(name, width, height, paint, border);

    /// <summary>Corners and little more: a middle that has to shrink would blur. The margins leave room for ink lines and shadows.</summary>
    internal static void Stretch(string name, Border corners, Border margins, Action<Brush, SKRect> paint)
    {
        const float middle = 4;
        float width = corners.Left + corners.Right + middle, height = corners.Top + corners.Bottom + middle;
        Add(name, width, height, corners, a => paint(a, new(margins.Left, margins.Top, width - margins.Right, height - margins.Bottom)));
    }

    internal static void StretchLooks(string name, Border corners, Border margins, Action<Brush, SKRect, Look> paint)
    {
        foreach (var (suffix, look) in Looks) Stretch(name + suffix, corners, margins, (a, r) => paint(a, r, look));
    }

    internal static void AddLooks(string name, float width, float height, Action<Brush, Look> paint, bool isEnlarged = false)
    {
        foreach (var (suffix, look) in Looks) InterfacePictures.Add(name + suffix, width, height, a => paint(a, look), isEnlarged: isEnlarged);
    }

    static void Ring(Brush brush, SKColor light, SKColor dark)
    {
        using var path = Brush.Oval(48, 48, 42, 42);
        brush.Line(path, Inks.Ink, 12);
        brush.Line(path, dark, 8);
        brush.Line(path, light, 5);
    }
}
