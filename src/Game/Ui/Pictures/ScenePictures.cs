using Lanting.Art;
using SkiaSharp;

namespace Lanting;

/// <summary>Large scenes, in pieces where something moves or windows have other shapes.</summary>
static class ScenePictures
{
    public static void Register()
    {
        // The game opens on the water at dawn
        Add("scene/dawn", 1720, 720, a => Riverside.Dawn(a, 1720, 720), 1.5f);     // sky, hills and lake; its middle 960 are always in view
        Add("scene/bank left", 560, 420, Riverside.LeftBank);                       // houses by the water; hang on the window's lower corners
        Add("scene/bank right", 560, 420, Riverside.RightBank);
        Add("scene/boat", 200, 220, Riverside.Junk);
        Add("scene/title", 560, 320, Riverside.Title);                              // the game's name in brush letters with its seal

        // World map
        for (int i = 0; i < 8; i++)
        {
            int island = i;
            Add($"scene/Island0{i + 1}", 660, 400, a => a.At(330, 220, 1, 0, isle => Atlas.Island(isle, island)));
        }
        Pictures.Add(new Picture("scene/sea", 512, 512, canvas => Atlas.Sea(new Brush(canvas), 512)) { Tiles = true, Group = "scenes", Scale = 1 });
        for (int i = 0; i < 3; i++)
        {
            int kind = i;
            Add("scene/cloud " + i, 400, 200, a => Atlas.Cloud(a, kind));
        }
        Add("scene/clouds", 512, 288, Atlas.Veil, 0.5f);                            // closes over the view while an island comes; enlarged

        // Light and things that fall
        Add("scene/rays", 512, 512, a => Vista.Rays(a, 256, 256, 254, SKColor.Parse("#FFE7A0"), 18), 1);   // turns slowly behind rewards
        foreach (var (name, colour) in new[] { ("", Inks.Blossom), (" gold", Inks.GoldLight), (" pale", SKColor.Parse("#FFD3DC")), (" jade", Inks.JadeLight) })
            Add("scene/petal" + name, 24, 24, Vista.Petal(colour));
    }

    static void Add(string name, float width, float height, Motif paint, float scale = 2) => InterfacePictures.Add(name, width, height, paint, default, "scenes", scale);
}
