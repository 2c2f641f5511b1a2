using Lanting.Art;

namespace Lanting;

/// What stands on a plot besides houses.
public static partial class TownPictures
{
    /// <summary>One cell of a building yard; the sides on which the yard ends are joined as for roads. A yard's south is at the bottom.</summary>
    public static Sprite YardFloor(int outer, int look = 0) => Plot($"yard floor {outer} {look}", 1, 20, () => TownPainter.YardFloor((Arms)outer, look));

    /// <summary>Scaffolding on one side of a cell, in three stages; each layer stands 25 units above the one below.</summary>
    public static Sprite[] Scaffold(int side) => Frames(3, stage => Plot($"scaffold {side} {stage}", 1, 80, () => TownPainter.Scaffold((Arms)side, stage)));

    /// <summary>The bright plot below a house that is carried about, 2 × 2 cells.</summary>
    public static Sprite CarriedFloor(Land land) => Plot($"carried floor {land}", 2, 4, () => TownPainter.CarriedFloor(land, 2));

    /// <summary>The hole that a carried house would fill, 2 × 2 cells.</summary>
    public static Sprite CarriedHole(Land land) => Plot($"carried hole {land}", 2, 4, () => TownPainter.CarriedHole(land, 2));

    public static Sprite Arrow(int side) => Plot($"arrow {side}", 1, 6, () => TownPainter.Arrow((Arms)side));

    /// <summary>One cell of the area that a landmark lifts.</summary>
    public static Sprite BoostedCell() => Plot("boosted cell", 1, 4, TownPainter.BoostedCell);

    /// <summary>The board for a building's level; a new house has a sprout on it instead of a number.</summary>
    public static Sprite LevelBoard(bool fresh) => Plot($"level board {fresh}", 1, 30, () => TownPainter.LevelBoard(fresh));

    /// <summary>Stands before a building site whose work goes faster than usual.</summary>
    public static Sprite HasteBadge() => Plot("haste badge", 1, 40, TownPainter.HasteBadge);

    public static Sprite BuySign(bool onWater) => Scenery(onWater ? "BuySign afloat" : "BuySign");

    /// <summary>The chest on land that waits for a buyer: closed, then five pictures of its lid going up.</summary>
    public static Sprite[] LandChest(bool onWater) => Frames(6, i => Plot($"land chest {onWater} {i}", 1, 60, () => TownPainter.LandChest(i / 5f, onWater)));

    /// <summary>The round terrace of 3 × 3 cells where the airship lands.</summary>
    public static Sprite AirshipPlatform() => Plot("airship platform", 3, 120, () => TownPainter.Building(new Recipe("skyport", Size: 3)));

    public static Sprite Airship() => Plot("airship", 3, 120, TownPainter.Airship);

    /// <summary>A fish that leaps through rings of water.</summary>
    public static Sprite[] FishingSpot() => Frames(6, i => Plot($"fishing spot {i}", 1, 30, () => TownPainter.FishingSpot(i)));

    static Sprite Plot(string name, int cells, float headroom, Func<Painted> paint) => Ask(Footprint(name, cells, headroom, paint));
}
