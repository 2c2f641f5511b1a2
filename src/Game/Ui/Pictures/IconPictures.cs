/*
 * Registers the plain icons under "icon/" and their name, from one table that pairs each name with
 * its painter. Register hands every row to InterfacePictures.AddIcon, which scales the painter's
 * box to the icon's size.
 */
using Lanting.Art;

namespace Lanting;

/// <summary>Plain icons, 64 by 64; good from 18 up.</summary>
static class IconPictures
{
    /// <summary>
    /// The name is the key that callers use and may differ from the motif: "lantern" paints
    /// Icons.Lottery.
    /// </summary>
    static readonly (string Name, Motif Paint)[] All =
    [
        ("smile", Icons.Smile), ("people", Icons.People), ("jobs", Icons.Jobs), ("demolish", Icons.Demolish), ("house", Icons.House), ("build", Icons.Build),
        ("map", Icons.Map), ("scroll", Icons.Scroll), ("mail", Icons.Mail), ("trophy", Icons.Trophy),
        ("lantern", Icons.Lottery), ("knot", Icons.Fetter), ("lotus", Icons.Lotus),
        ("lock", Icons.Lock), ("tick", Icons.Tick), ("plus", Icons.Plus), ("clock", Icons.Clock), ("gift", Icons.Gift),
        ("horn", Icons.Horn), ("arrow", Icons.Arrow), ("flower", Icons.Bloom),
        ("video", Icons.Video), ("star", Icons.GoldStar), ("star empty", Icons.EmptyStar), ("exclamation", Icons.Exclamation), ("smoke", Icons.Smoke),
        ("scissors", Icons.Scissors), ("hand", Icons.Hand), ("thumb", Icons.Thumb), ("compass", Icons.Compass), ("keys", Icons.Keys),
        ("place 1", Icons.Medal(1)), ("place 2", Icons.Medal(2)), ("place 3", Icons.Medal(3)),
    ];

    public static void Register()
    {
        // At 64 the motif is painted 57.6 wide, 3.2 from the edges, and AddIcon still marks it as
        // enlarged; in this group a larger size would lose that.
        foreach (var (name, paint) in All) InterfacePictures.AddIcon("icon/" + name, 64, paint);
    }
}
