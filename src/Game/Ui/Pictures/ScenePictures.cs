using Lanting.Art;
using SkiaSharp;

namespace Lanting;

/// <summary>Large scenes, in pieces where something moves or windows have other shapes.</summary>
static class ScenePictures
{
    /// <summary>The first thing a player sees waits for nothing else.</summary>
    public const string FirstLight = "first light";

    /// <summary>The evening with the game's name, and the houses by the water: as much work again.</summary>
    public const string Opening = "opening", Banks = "banks";

    /// <summary>The groups of the opening scene, most urgent first.</summary>
    public static readonly string[] Title = [FirstLight, Opening, Banks];

    /// <summary>All that lies between the islands.</summary>
    public const string Map = "map";

    /// <summary>Painted while nobody shops, so that the keeper is there when one enters.</summary>
    public const string Shop = "shop";

    /// <summary>What money buys there. Few look at it, so it comes with the first who does.</summary>
    public const string Wares = "wares";

    /// <summary>In all other windows.</summary>
    public const string Windows = "scenes";

    public const int ChestLids = 8;

    public static void Register()
    {
        // The game opens on the water at dusk
        Add("scene/first light", 160, 720, a => Riverside.FirstLight(a, 160, 720), 0.25f, FirstLight);   // stretched over the window
        Add("scene/dusk", 1720, 720, a => Riverside.Evening(a, 1720, 720), 1.5f, Opening);  // sky, hills and lake; its middle 960 are always in view
        Add("scene/sky lantern", 64, 80, Riverside.SkyLantern, 1, Opening);
        Add("scene/title", 560, 320, Riverside.Title, 2, Opening);                  // the game's name in brush letters with its seal
        Add("scene/bank left", 560, 420, Riverside.LeftBank, 2, Banks);             // houses by the water; hang on the window's lower corners
        Add("scene/bank right", 560, 420, Riverside.RightBank, 2, Banks);
        Add("scene/boat", 200, 220, Riverside.Junk, 2, Banks);

        // World map; an island's picture is as wide as its shallows
        RectF sea = WorldMapView.Sea;
        SKPoint[] islands = [.. WorldMapIsland.Places.Select(place => new SKPoint(place.X - sea.X, sea.Max.Y - place.Y))];
        Add("scene/depths", sea.Width, sea.Height, a => Atlas.Depths(a, sea.Width, sea.Height, islands), 0.125f, Map);
        Pictures.Add(new Picture("scene/sea", 512, 512, canvas => Atlas.Sea(new Brush(canvas), 512)) { Tiles = true, Group = Map, Scale = 1 });
        for (int i = 0; i < 8; i++)
        {
            int island = i;
            Add($"scene/Island0{i + 1}", 820, 480, a => a.At(410, 280, 1, 0, isle => Atlas.Island(isle, island)), 1.5f, Map);
        }
        for (int i = 0; i < 3; i++)
        {
            int kind = i;
            Add("scene/cloud " + i, 400, 200, a => Atlas.Cloud(a, kind), 1, InterfacePictures.Group);     // close over the view, too
        }
        Add("scene/whale", 180, 96, Atlas.Whale, 1.5f, Map);
        Add("scene/rocks", 80, 48, Atlas.Rocks, 1.5f, Map);
        Add("scene/route", 34, 12, Atlas.Route, 1.5f, Map);
        Add("scene/compass", 300, 300, Atlas.Compass, 1.25f, Map);
        Add("scene/clouds", 512, 288, Atlas.Veil, 0.5f, InterfacePictures.Group);   // closes over the view while an island comes; enlarged

        // Fortune teller: a page for each pool of cards, the card's back
        foreach (var (pool, cloth) in new[] { ("gold", "#8A4A2E"), ("silver", "#4E4A86"), ("friend", "#8E3A62") })
            Add("scene/fortune " + pool, 1060, 440, a => Fortune.Tent(a, new SKRect(0, 0, 1060, 440), SKColor.Parse(cloth)));
        Add("scene/card back", 160, 236, Fortune.CardBack);

        // Wheel of fortune: lamps stand 292 from the middle; the disc is white, for slices of any colour
        Add("wheel/rim", 660, 660, Fortune.WheelRim);
        Add("wheel/disc", 528, 528, Fortune.WheelDisc, 1);
        Add("wheel/hub", 120, 120, Fortune.WheelHub);
        Add("wheel/pointer", 60, 100, Fortune.Pointer);
        InterfacePictures.AddIcon("wheel/blank", 72, Fortune.BlankLot, Windows);
        Add("wheel/lamp on", 48, 48, a => Fortune.Lamp(a, true));
        Add("wheel/lamp off", 48, 48, a => Fortune.Lamp(a, false));

        // Practice: the figure stands on the seat's upper middle, in a ring of beads
        Add("scene/practice", 500, 560, a => Practice.Valley(a, new SKRect(0, 0, 500, 560)));
        Add("scene/lotus seat", 340, 112, Practice.Seat);
        Add("ui/bead on", 32, 32, a => Practice.Bead(a, true));
        Add("ui/bead off", 32, 32, a => Practice.Bead(a, false));

        // Fishing
        Add("fishing/water", 900, 420, a => Pond.Water(a, new SKRect(0, 0, 900, 420)));
        for (int i = 0; i < 4; i++) InterfacePictures.AddIcon("fishing/fish " + i, 72, Pond.Fish(i), Windows);             // it flaps
        for (char i = '1'; i <= '4'; i++)
        {
            char number = i;
            Add("fishing/count " + i, 240, 130, a => Pond.Board(a, number));
        }
        Add("fishing/start", 240, 130, a => Pond.Board(a, null, Icons.Rod));
        Add("fishing/time up", 240, 130, a => Pond.Board(a, null, Icons.Clock));
        Add("fishing/float", 44, 104, Pond.Float);
        FramePictures.AddLooks("fishing/reel", 130, 130, (a, look) => Buttons.Disc(a, 65, 63, 58, Pond.Reel, look, Inks.JadeLight));

        // Gift packs and passes; their names are live text on the ribbon
        for (int i = 1; i <= 3; i++)
        {
            int rank = i;
            InterfacePictures.AddIcon("pack/libao" + i, 160, Icons.Pack(rank), Wares);
            InterfacePictures.AddIcon("pack/yueka" + i, 160, Icons.Pass(rank), Wares);
            foreach (string kind in new[] { "libaowenzi", "yuekawenzi" })
                Add($"pack/{kind}{i}", 220, 46, a => Frames.Ribbon(a, new SKRect(20, 3, 200, 35), rank switch { 1 => Inks.Jade, 2 => Inks.Indigo, _ => Inks.Plum }), group: Wares);
        }

        // The shop: its keeper, and what money buys
        Add("shop/shelves", ShopCounter.Width, ShopCounter.Height, ShopCounter.Shelves, group: Shop);
        InterfacePictures.Add("shop/niche", 100, 120, ShopCounter.Niche, new(14, 28, 14, 30), Shop);          // goods stand on its board, 26 above the lower edge
        Add("shop/keeper", ShopCounter.Width, 250, ShopCounter.Keeper, group: Shop);
        Add("shop/perch", 40, 124, ShopCounter.Perch, group: Shop);
        Add("shop/parrot", 80, 136, ShopCounter.Parrot, group: Shop);
        Add("shop/counter", ShopCounter.Width, ShopCounter.CounterHeight, ShopCounter.Counter, group: Shop);
        for (int i = 1; i <= 4; i++)
        {
            (Motif jade, Motif ingots) = (Icons.Hoard(Icons.InkJade, i), Icons.Hoard(Icons.Ingot, i));
            Add("pack/gold" + i, 200, 200, a => a.Icon(jade, 13, 8, 174), group: Wares);
            Add("pack/cash" + i, 200, 200, a => a.Icon(ingots, 13, 8, 174), group: Wares);
        }

        // Chests that open in a window, closed and seven times with a higher lid; those of a kind come together
        foreach (TreasureChestType type in Enum.GetValues<TreasureChestType>())
            for (int i = 0; i < ChestLids; i++)
            {
                Motif chest = TreasureBox.Paint((int)type, i / (ChestLids - 1f));
                InterfacePictures.Add($"chest/{type} {i}", TreasureBox.Width, TreasureBox.Height, chest, group: $"chest {type}", isEnlarged: true);
            }

        // Light and things that fall
        Add("scene/ribbon", 780, 150, a => Frames.Banner(a, 390, 76));                // head of a reward; gilded letters stand 10 above its middle
        Add("scene/rays", 512, 512, a => Vista.Rays(a, 256, 256, 254, SKColor.Parse("#FFE7A0"), 18), 1);   // turns slowly behind rewards
        foreach (var (name, colour) in new[] { ("", Inks.Blossom), (" gold", Inks.GoldLight), (" pale", SKColor.Parse("#FFD3DC")), (" jade", Inks.JadeLight) })
            Add("scene/petal" + name, 24, 24, Vista.Petal(colour));
    }

    static void Add(string name, float width, float height, Motif paint, float scale = 2, string group = Windows) =>
        InterfacePictures.Add(name, width, height, paint, default, group, scale);
}
