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

    public static void Register()
    {
        // Windows
        Add("ui/panel", 176, 176, new Border(62, 60, 62, 70), a => Frames.Panel(a, new SKRect(8, 7, 168, 160)));            // wooden frame, paper inside: content begins 36 from the edge
        Add("ui/title", 160, 72, new Border(44, 0, 44, 0), a => Frames.Title(a, new SKRect(11, 7, 149, 62)));               // board for gilded letters on a window's upper edge
        Add("ui/dialogue", 120, 112, new Border(44, 42, 44, 48), a => Frames.Dialogue(a, new SKRect(11, 9, 109, 94)));      // sheet people talk on
        Add("ui/notice", 96, 96, new Border(32, 30, 32, 34), a => Frames.Notice(a, new SKRect(6, 6, 90, 87), 0));           // small sheet over the town
        Add("ui/notice head", 96, 112, new Border(32, 44, 32, 34), a => Frames.Notice(a, new SKRect(6, 6, 90, 103), 32));   // the same with a red head, 38 high, for a name
        Add("ui/window", 60, 60, 20, a => Frames.Window(a, new SKRect(4, 4, 56, 56)));                                      // gilded rim over a scene; empty inside
        Add("ui/bubble", 64, 60, new Border(24, 22, 24, 26), a => Frames.Bubble(a, new SKRect(4, 4, 60, 52)));              // speech bubble
        Add("ui/bubble tail", 32, 36, default, Frames.Tail);                                                                // hangs 6 up into the bubble's lower edge

        // On paper
        foreach (var (edge, colour) in Edges)                                                                               // edges: gold jade red grey common rare epic legend limited
        {
            AddLooks("ui/card" + edge, 60, 60, new Border(20, 19, 20, 23), (a, look) => Frames.Card(a, new SKRect(5, 4, 55, 52), colour, look));
            Add("ui/slot" + edge, 60, 60, 20, a => Frames.Slot(a, new SKRect(4, 4, 56, 56), colour));                       // hollow for one thing
        }
        Add("ui/slot empty", 60, 60, 20, a => Frames.Slot(a, new SKRect(4, 4, 56, 56), Inks.PaperDeep, true));
        Add("ui/band", 32, 32, 11, a => a.Slab(0, 0, 32, 32, 9, Inks.PaperDeep.Veil(.28f), 0, 0));                          // quiet ground for a row
        Add("ui/divider", 300, 12, default, a => Frames.Divider(a, 0, 6, 300));
        Add("ui/line", 24, 4, new Border(4, 0, 4, 0), a => a.Slab(0, .8f, 24, 2.4f, 1.2f, Inks.Gold, 0, 0));                // golden line that tabs stand on
        Add("ui/field", 60, 44, 16, a => Buttons.Field(a, new SKRect(3, 3, 57, 41)));                                       // the player's own words

        // Numbers and progress
        Add("ui/pill", 48, 40, new Border(20, 18, 20, 20), a => Frames.Pill(a, new SKRect(3, 3, 45, 35), 15));              // dark lacquer for counters
        Add("ui/plate", 48, 48, new Border(18, 18, 18, 20), a => Frames.Pill(a, new SKRect(3, 3, 45, 43), 10));             // the same, squarer, for larger boards
        Add("ui/price", 32, 28, 13, a => a.Slab(0, 0, 32, 28, 13, SKColor.Parse("#5B2A20"), 0, 0));                         // money on a button
        Add("ui/light", 20, 20, default, a => a.Ball(10, 10, 7, 7, SKColors.White, 2, 0));                                  // small lamp, takes any colour
        Add("ui/bar", 40, 20, new Border(12, 9, 12, 9), a => Frames.Groove(a, new SKRect(2, 2, 38, 18)));                   // groove; its filling lies 3 inside
        foreach (var (name, colour) in new[] { ("", Inks.Jade), (" gold", Inks.Gold), (" red", Inks.Lacquer), (" blue", SKColor.Parse("#53B6F2")) })
            Add("ui/bar fill" + name, 32, 14, new Border(8, 6, 8, 6), a => Frames.Filling(a, new SKRect(0, 0, 32, 14), colour));
        Add("ui/ring", 96, 96, default, a => Ring(a, SKColor.Parse("#5A2A20"), SKColor.Parse("#3A1815")));                  // for ImageKind.FillRadial
        Add("ui/ring fill", 96, 96, default, a => Ring(a, SKColor.Parse("#7AD2FF"), SKColor.Parse("#2E7FC0")));
        Add("ui/ring fill jade", 96, 96, default, a => Ring(a, Inks.JadeLight, Inks.Jade));

        // Names and small signs
        foreach (var (name, colour) in new[] { ("", Inks.Lacquer), (" jade", Inks.Jade), (" gold", Inks.Gold.Dim(.22f)), (" grey", SKColor.Parse("#7D8C9C")), (" purple", Inks.Plum) })
            Add("ui/ribbon" + name, 112, 46, new Border(40, 0, 40, 0), a => Frames.Ribbon(a, new SKRect(20, 3, 92, 35), colour));
        for (Rarity rarity = Rarity.Common; rarity <= Rarity.Limited; rarity++)                                             // ui/tag common … limited: the word is live text in its upper 25
        {
            Rarity kind = rarity;
            Add("ui/tag " + kind.ToString().ToLowerInvariant(), 68, 38, default, a => a.At(7, 3, 1, 0, tag => Badges.Tag(tag, kind)));
        }
        Add("ui/badge", 24, 24, default, a => Badges.Dot(a, new SKRect(3, 2, 21, 20)));                                     // something new
        Add("ui/badge wide", 32, 25, new Border(12, 0, 12, 0), a => Badges.Dot(a, new SKRect(3, 2, 29, 21)));               // with its number
        Add("ui/shield", 40, 36, default, Badges.Level);                                                                    // the player's level
        Add("ui/tassel", 20, 52, default, a => a.At(10, 5, 1, 0, Badges.Tassel));
        Add("ui/seal", 64, 64, default, a => a.At(0, 0, .64f, 0, s => Badges.Seal(s, "澜汀")));
        Add("ui/seal done", 64, 64, default, a => a.At(0, 0, .64f, 0, s => Badges.Seal(s, "", t => t.Line("M-22 2 L-6 20 L24 -18", Inks.PaperLight, 11))));

        // Laid over others
        Pictures.Add(new Picture("ui/fibres", 256, 256, canvas => Fibres.Tile(canvas, 256)) { Tiles = true, Group = InterfacePictures.Group });  // paper's grain, ImageKind.Tiled over panels, alpha 107
        Add("ui/hills", 640, 150, default, a => Vista.Hills(a, new SKRect(0, 0, 640, 150)));                              // washed hills at the foot of a sheet
        Add("ui/glow", 128, 128, default, a => a.Glow(64, 64, 64, SKColor.Parse("#FFF3C4")));                               // soft light behind what matters
    }

    static void Add(string name, float width, float height, Border border, Motif paint) => InterfacePictures.Add(name, width, height, paint, border);

    internal static void AddLooks(string name, float width, float height, Border border, Action<Brush, Look> paint)
    {
        foreach (var (suffix, look) in new[] { ("", Look.Up), (" hovered", Look.Over), (" pressed", Look.Pressed), (" disabled", Look.Disabled) })
            InterfacePictures.Add(name + suffix, width, height, brush => paint(brush, look), border);
    }

    static void Ring(Brush brush, SKColor light, SKColor dark)
    {
        using var path = Brush.Oval(48, 48, 42, 42);
        brush.Line(path, Inks.Ink, 12);
        brush.Line(path, dark, 8);
        brush.Line(path, light, 5);
    }
}
