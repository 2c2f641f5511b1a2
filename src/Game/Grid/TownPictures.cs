using System.Reflection;
using Lanting.Art;

namespace Lanting;

/// <summary>
/// The town's pictures, painted by code. Each method gives the sprite of one thing and declares its picture when it is asked for
/// the first time; what has a plain name is declared by <see cref="Register"/>, once, before the first scene.
///
/// Buildings, trees, signs and yards hang from the bottom corner of their footprint, which is <c>GridElement.Origin</c>.
/// A mirrored tile has the scale −1; its picture is painted turned and stored back to front, so signs read and light comes from the left.
///
/// Roads: <c>Road(key, joins)</c> takes the tile's key and the OR of the <c>Direction</c> bits, which name places on the screen as
/// lower left 1, upper left 2, upper right 4, lower right 8. The pictures are 200 × 100 units, for tiles drawn at scale 0.5.
/// A bridge is three pictures: <c>RiverBelow</c> in the background, boats, then <c>Road</c> (the deck), walkers, <c>Railing</c> in the foreground.
/// </summary>
public static partial class TownPictures
{
    /// <summary>Small things that every island shows.</summary>
    public const string Common = "town";

    const string OfBuildings = "buildings", OfLights = "lights", OfFar = "far";

    /// <summary>Once painted they stay until the game ends: the way between two islands is short. What only a friend has goes with his town.</summary>
    public static string Buildings => GroupOf(OfBuildings);

    /// <summary>Lit windows and lanterns of the houses that have seen an evening.</summary>
    public static string Lights => GroupOf(OfLights);

    /// <summary>Simple pictures for the view from afar, painted when somebody looks from there.</summary>
    public static string Far => GroupOf(OfFar);

    sealed record House(Sprite Picture, Sprite[][] Moving, Vector2? Chimney);

    /// <summary>A saved town asks for the same few kinds hundreds of times.</summary>
    static readonly Dictionary<(string Key, int Growth, bool Mirrored), House> Houses = [];

    /// <summary>How each picture of a building was painted.</summary>
    static readonly Dictionary<Sprite, (string Name, Recipe Recipe)> Recipes = [];

    /// <summary>Its lights and its simple picture.</summary>
    static readonly Dictionary<(Sprite Building, string Kind), Sprite> Others = [];

    static readonly Dictionary<Sprite, (Company, Vector2)[]> Gathered = [];

    static TownPictures() => Statics.OnReset(() =>
    {
        ForgetHouses();
        _folk = null;
    });

    /// <summary>The guest goes home.</summary>
    public static void LeaveFriend()
    {
        foreach (string group in (string[])[Buildings, Lights, Far]) Pictures.Forget(group);
        ForgetHouses();
    }

    static void ForgetHouses()
    {
        Houses.Clear();
        Recipes.Clear();
        Others.Clear();
        Gathered.Clear();
    }

    static string GroupOf(string pictures) => Const.isVisting ? $"a friend's {pictures}" : pictures;

    /// <param name="key">The building's base key.</param>
    /// <param name="level">A house grows three times on its way to the highest level.</param>
    public static Sprite Building(string key, int level = 0, bool mirrored = false) => HouseOf(key, level, mirrored).Picture;

    /// <summary>
    /// The banners, wheels and sails of a building, each in several pictures that follow each other about eight times a second.
    /// They lie over the building at the same place.
    /// </summary>
    public static Sprite[][] Moving(string key, int level = 0, bool mirrored = false) => HouseOf(key, level, mirrored).Moving;

    /// <summary>Where <see cref="ChimneySmoke"/> rises, from the building's corner; none for houses without a fire.</summary>
    public static Vector2? Chimney(string key, int level = 0, bool mirrored = false) => HouseOf(key, level, mirrored).Chimney;

    /// <summary>What shines in the given picture of a building, to be added to it; none in other pictures.</summary>
    public static Sprite? LightsIn(Sprite building) => Other(building, OfLights, TownPainter.Lights);

    /// <summary>The same building in few strokes; none for other pictures.</summary>
    public static Sprite? FromAfar(Sprite building) => Other(building, OfFar, TownPainter.FromAfar);

    /// <summary>Tables and hens in the given picture of a building, from its corner, y up; none in other pictures.</summary>
    public static (Company Who, Vector2 At)[] CompaniesIn(Sprite building)
    {
        if (Gathered.TryGetValue(building, out var companies)) return companies;
        return Recipes.TryGetValue(building, out var house) ? Gathered[building] = [.. TownPainter.Companies(house.Recipe).Select(one => (one.Who, new Vector2(one.At.X, -one.At.Y)))] : [];
    }

    static Sprite? Other(Sprite building, string kind, Func<Recipe, Painted> paint)
    {
        // Asked for each house again and again.
        if (Others.TryGetValue((building, kind), out Sprite? other)) return other;
        return Recipes.TryGetValue(building, out var house) ? Others[(building, kind)] = Declare(house.Name, house.Recipe, kind, paint) : null;
    }

    static Sprite Declare(string building, Recipe recipe, string kind, Func<Recipe, Painted> paint)
    {
        string name = $"{building} {kind}";
        return Ask(Footprint(name, recipe.Size, TownPainter.Headroom(recipe.Size), () => paint(recipe), recipe.Turned) with { Group = GroupOf(kind) });
    }

    static House HouseOf(string key, int level, bool mirrored)
    {
        Recipe recipe = BuildingLook.Of(key).At(level, mirrored);
        if (Houses.TryGetValue((key, recipe.Growth, mirrored), out House? house)) return house;
        string name = NameOf(key, recipe);
        Sprite[][] moving = [.. Enumerable.Range(0, TownPainter.CountMoving(recipe)).Select(which => Frames(TownPainter.Phases, phase => Ask(Moving(name, recipe, which, phase))))];
        Vector2? chimney = TownPainter.Chimney(recipe) is { } top ? new Vector2(mirrored ? -top.X : top.X, -top.Y) : null;
        Sprite picture = Ask(Still(name, recipe));
        Recipes[picture] = (name, recipe);
        return Houses[(key, recipe.Growth, mirrored)] = new House(picture, moving, chimney);
    }

    /// <summary>What a building and all that moves on it will be painted as. Nothing is declared, so no town loads them.</summary>
    public static IEnumerable<Picture> Foresee(string key, int level, bool mirrored)
    {
        Recipe recipe = BuildingLook.Of(key).At(level, mirrored);
        string name = NameOf(key, recipe);
        yield return Still(name, recipe);
        for (int which = 0; which < TownPainter.CountMoving(recipe); which++)
            for (int phase = 0; phase < TownPainter.Phases; phase++) yield return Moving(name, recipe, which, phase);
    }

    static Picture Still(string name, Recipe recipe) => Part(name, recipe, () => TownPainter.Building(recipe));
    static Picture Moving(string name, Recipe recipe, int which, int phase) => Part($"{name} moving {which} {phase}", recipe, () => TownPainter.Moving(recipe, which, phase));

    static Picture Part(string name, Recipe recipe, Func<Painted> paint) =>
        Footprint(name, recipe.Size, TownPainter.Headroom(recipe.Size), paint, recipe.Turned) with { Group = Buildings };

    /// <summary>A building that stays sharp when a window shows it large. Its picture is a group of its own, to be loaded and released by whoever shows it.</summary>
    /// <param name="pixelsPerUnit">As many as the screen has; none is given where the island's own picture has enough.</param>
    public static Sprite? Portrait(string key, float pixelsPerUnit)
    {
        int fineness = (int)MathF.Ceiling(pixelsPerUnit / Painted.Density - 0.1f);
        if (fineness < 2) return null;
        Recipe recipe = BuildingLook.Of(key).At(0, false);
        string name = $"{NameOf(key, recipe)} {fineness} times as fine";
        return Ask(Footprint(name, recipe.Size, TownPainter.Headroom(recipe.Size), () => TownPainter.Building(recipe, fineness)) with { Group = name, Closest = float.PositiveInfinity });
    }

    /// <summary>All that the picture depends on, because finished pictures are kept by name.</summary>
    static string NameOf(string key, Recipe recipe) => $"building {key} {recipe.Look} {recipe.Land} {recipe.Size} {recipe.Growth} {recipe.Sign}{(recipe.Turned ? " mirrored" : "")}";

    public static Sprite Road(string key, int joins) => Street($"{key} {joins}", () => TownPainter.Road(Enum.Parse<RoadKind>(key), (Arms)joins));

    /// <summary>Asks for what stands all over a town, so that it is loaded together and lies on one page: changing pages costs.</summary>
    public static void AskForPictures()
    {
        foreach (string key in (string[])["Road", "Path", "River"])
            for (int joins = 0; joins < 16; joins++) Road(key, joins);
        foreach (string bridge in (string[])["RoadOverWater", "PathOverWater"])
            foreach (int joins in (int[])[5, 10])
                _ = (Road(bridge, joins), Railing(bridge, joins));
        for (int side = 1; side < 16; side *= 2) RiverMouth(side);
        _ = (LevelBoard(true), LevelBoard(false));
        for (int digit = 0; digit < 10; digit++) WorldNumber.Digit(digit);
        _ = (BuySign(true), BuySign(false), LandChest(true), LandChest(false), AirshipPlatform(), Airship(), Crane(), FishingSpot());
        LandBorder.AskForPicture();
    }

    /// <summary>Drawn over whoever walks on a bridge; none for other roads.</summary>
    public static Sprite? Railing(string key, int joins) =>
        key is "RoadOverWater" or "PathOverWater" ? Street($"{key} {joins} railing", () => TownPainter.Railing(Enum.Parse<RoadKind>(key), (Arms)joins)) : null;

    /// <summary>The canal under a bridge; none for other roads.</summary>
    public static Sprite? RiverBelow(string key, int joins) =>
        key is "RoadOverWater" or "PathOverWater" ? Road("River", TownPainter.LeadsToLowerRight((Arms)joins) ? 5 : 10) : null;

    /// <summary>For the first cell of open water below a river; the side is the one the river comes from.</summary>
    public static Sprite RiverMouth(int side) => Street($"river mouth {side}", () => TownPainter.RiverMouth((Arms)side));

    /// <summary>Scenery, the sign of land for sale and the chest, by the tile's key.</summary>
    public static Sprite Scenery(string key, bool mirrored = false)
    {
        string name = mirrored ? key + " mirrored" : key;
        return Ask(Footprint(name, 1, TownPainter.SceneryHeadroom, () => TownPainter.Scenery(key, mirrored ? 2 : 1), mirrored) with { Closest = ClosestView * Lanting.Scenery.MostEnlarged });
    }

    static Sprite Ask(Picture picture)
    {
        if (!Pictures.Has(picture.Name)) Pictures.Add(picture);
        return Pictures.Get(picture.Name);
    }

    static Sprite Street(string name, Func<Painted> paint) => Ask(Footprint(name, 1, 30, paint, false, 2));

    /// <summary>Pixels a unit in a window 720 high.</summary>
    const float ClosestView = 720 / (2 * IslandCameraOperator.LowDPIScreenMinZoom);

    /// <summary>The whole area a thing may fill; what it leaves empty costs nothing.</summary>
    static Picture Footprint(string name, int cells, float headroom, Func<Painted> paint, bool mirrored = false, float enlarged = 1)
    {
        float side = cells * 50 + 45, height = cells * 50 + headroom + 30;
        return new Picture(name, side * 2 * enlarged, height * enlarged, () => Convert(mirrored ? paint().Mirrored() : paint(), enlarged))
        {
            Pivot = new(0.5f, 30 / height), Group = Common, Painter = Painters, Closest = ClosestView / enlarged,
        };
    }

    /// <summary>What they painted lasts over changes of the game around them.</summary>
    internal static Assembly Painters { get; } = typeof(TownPainter).Assembly;

    static Painting Convert(Painted p, float enlarged = 1) => new(p.Body, new(p.Pivot.X, p.Pivot.Y), Painted.Density * p.Fineness / enlarged)
    {
        Shadow = p.Shadow is { } shadow ? new Painting(shadow, new(p.ShadowPivot.X, p.ShadowPivot.Y), Painted.ShadowDensity / enlarged) : null,
    };
}
