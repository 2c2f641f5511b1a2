namespace Lanting.Art;

/// <summary>The one door to the town's pictures. Everything here may be called on any thread and always paints the same picture for the same arguments.</summary>
public static class TownPainter
{
    /// <summary>A building without what moves on it; see <see cref="Moving"/>.</summary>
    /// <param name="fineness">More than 1 for a building that is looked at from near, in a window.</param>
    public static Painted Building(Recipe recipe, int fineness = 1)
    {
        Site site = Layout(recipe);
        return Easel.Paint(recipe.Size, Headroom(recipe.Size), recipe.Seed, recipe.Turned,
            stage => Raised(stage, site, site.Plot.Paint),
            site.Plot.PaintShadows,
            site.Floor is null ? null : stage => Ground(stage, site, site.Floor.Value), fineness: fineness);
    }

    /// <summary>A building without its smallest things, for a view of half a pixel a unit or less. It has no shadow of its own.</summary>
    public static Painted FromAfar(Recipe recipe)
    {
        Site site = Layout(recipe);
        return Easel.PaintFar(recipe.Size, Headroom(recipe.Size), recipe.Seed, recipe.Turned,
            stage => Raised(stage, site, site.Plot.Paint),
            site.Floor is null ? null : stage => Ground(stage, site, site.Floor.Value));
    }

    /// <summary>What shines on a building in the evening: to be added to its picture, not laid over it.</summary>
    public static Painted Lights(Recipe recipe)
    {
        Site site = Layout(recipe);
        return Easel.PaintLights(recipe.Size, Headroom(recipe.Size), recipe.Seed, recipe.Turned, stage => Raised(stage, site, site.Plot.Paint));
    }

    /// <summary>Where smoke rises, in units from the lower corner of the plot.</summary>
    public static SKPoint? Chimney(Recipe recipe) => Layout(recipe) is { Plot.Vent: { } vent } site ? Stage.Project(vent, site.Size, recipe.Turned) : null;

    /// <summary>Tables with guests and places with hens, in units from the lower corner of the plot.</summary>
    public static (Company Who, SKPoint At)[] Companies(Recipe recipe)
    {
        Site site = Layout(recipe);
        float floor = site.Dress.Stilts && !site.Trade.Afloat ? Deck.Height : 0;
        return [.. site.Plot.Companies.Select(company => (company.Who, Stage.Project(company.At with { Z = company.At.Z + floor }, site.Size, recipe.Turned)))];
    }

    /// <summary>How many things move on a building: banners, wheels, sails.</summary>
    public static int CountMoving(Recipe recipe) => Layout(recipe).Plot.Moving;

    /// <summary>One moving thing in one of <see cref="Phases"/> pictures, to be drawn over its building.</summary>
    public static Painted Moving(Recipe recipe, int which, int phase)
    {
        Site site = Layout(recipe);
        return Easel.PaintPart(recipe.Size, Headroom(recipe.Size), recipe.Seed, recipe.Turned,
            stage => Raised(stage, site, s => site.Plot.PaintMoving(s, which, phase / (float)Phases)),
            stage => Raised(stage, site, s => site.Plot.PaintBefore(s, which)), !site.Plot.IsSoft(which));
    }

    public const int Phases = 6;

    /// <summary>Units above the upper corner of a footprint that no building outgrows.</summary>
    public static float Headroom(int size) => 120 + size * 28;

    static Site Layout(Recipe recipe)
    {
        Trade trade = Looks.Of(recipe.Look);
        var site = new Site(recipe, trade);
        trade.Plan(site);
        Prosperity.Add(site);
        return site;
    }

    static void Ground(Stage stage, Site site, Floor floor)
    {
        if (site.Dress.Stilts) Deck.Piles(stage);
        Raised(stage, site, s => Paving.Plot(s, floor, site.Dress.Tuft, site.Growth));
    }

    /// <summary>A plain road, path or river cell by the sides on which it is joined.</summary>
    public static Painted Road(RoadKind kind, Arms arms, int seed = 0) => kind switch
    {
        RoadKind.Road => Roads.Paint(Way.Road, arms, seed),
        RoadKind.Path => Roads.Paint(Way.Path, arms, seed),
        RoadKind.River => Roads.Paint(Way.River, arms, seed),
        RoadKind.RoadOverPath => Roads.Crossing(arms, seed),
        RoadKind.RoadOverWater => Bridges.Deck(Way.Road, arms, seed),
        _ => Bridges.Deck(Way.Path, arms, seed),
    };

    /// <summary>How the upper way of a crossing or bridge runs when it is joined on the given sides.</summary>
    public static bool LeadsToLowerRight(Arms joined) => Bridges.LeadsToLowerRight(joined);

    /// <summary>The near railing of a bridge, to be drawn over whoever walks there.</summary>
    public static Painted Railing(RoadKind kind, Arms arms) => Bridges.Railing(kind == RoadKind.RoadOverWater ? Way.Road : Way.Path, arms);

    /// <summary>The first cell of open water below a river that comes from the given side.</summary>
    public static Painted RiverMouth(Arms from) => Canals.Mouth(from);

    public const float SceneryHeadroom = 95;

    public static IEnumerable<string> SceneryNames => Sceneries.All.Keys;

    /// <summary>A tree, a rock or a lamp on its own, standing in the middle of a cell.</summary>
    public static Painted Scenery(string name, int seed)
    {
        Prop prop = Sceneries.All[name];
        return Easel.Paint(1, SceneryHeadroom, seed, false,
            stage => prop.Paint(stage, Stage.Cell / 2, Stage.Cell / 2),
            prop.Height > 0 ? stage => CastShadow.Round(stage, Stage.Cell / 2, Stage.Cell / 2, Math.Max(8, prop.Height * 0.4f)) : null);
    }

    /// <summary>Somebody as he stands there; in the game people are put together from their parts.</summary>
    public static Painted Walker(Villager who, Heading heading, int step) => Easel.Paint(1, 10, 1, false,
        stage => People.Paint(stage, stage.At(Stage.Cell / 2, Stage.Cell / 2), who, heading, new Pose(step, step == 0 ? 14 : 38, step == 0 ? -10 : -26)),
        stage => CastShadow.Round(stage, Stage.Cell / 2, Stage.Cell / 2, 5));

    /// <summary>What any part of a person may fill, in units round the joint that holds it, y down.</summary>
    public static SKRect RoomForPart { get; } = new(-17, -20, 17, 14);

    /// <param name="which">For legs, the garment times <see cref="Villager.Strides"/> and how far the stride is.</param>
    public static Painted Part(VillagerPart part, int which, bool back = false) => part switch
    {
        VillagerPart.Head => Easel.PaintPiece(RoomForPart, which, stage => Heads.Paint(stage, which, back)),
        VillagerPart.Garment => Easel.PaintPiece(RoomForPart, which, stage => Garments.Paint(stage, which, back)),
        // An arm lies before the body: a dark rim would cut it off.
        VillagerPart.Sleeve => Easel.PaintPiece(RoomForPart, which, stage => Garments.Sleeve(stage, which), rim: 0.5f),
        VillagerPart.Legs => Easel.PaintPiece(RoomForPart, which, stage => Garments.Legs(stage, which / Villager.Strides, Villager.StrideOf(which % Villager.Strides)),
            stage => CastShadow.Round(stage, -1.5f, 1.5f, 5.6f, 0.42f)),
        _ => Easel.PaintPiece(RoomForPart, which, stage => Burdens.Paint(stage, (Burden)which)),
    };

    /// <summary>How many colours each animal comes in. The last hen is a chick.</summary>
    public const int PetCoats = Pets.Coats;

    public static Painted Pet(Pet pet, int coat) => Easel.PaintPiece(RoomForPart, 1, stage => Pets.Paint(stage, pet, coat), stage => CastShadow.Round(stage, -1.2f, 1.2f, 4, 0.4f));

    /// <param name="step">0 or 1: two moments on the way.</param>
    public static Painted Cart(CartKind cart, Heading heading, int seed, int step = 0) => Carts.Paint(cart, heading, seed, step);

    public static Painted Boat(BoatKind boat, Heading heading, int seed) => Boats.Paint(boat, heading, seed);

    /// <param name="beat">0 to 3: wings from high to low.</param>
    public static Painted Crane(int beat) => Easel.Paint(1, 60, 3, false, stage => Birds.Crane(stage, stage.At(Stage.Cell / 2, Stage.Cell / 2), 1.1f - beat * 0.42f));

    public static Painted YardFloor(Arms outer, int seed) => Yard.Floor(outer, seed);

    public static Painted Scaffold(Arms side, int progress) => Yard.Scaffold(side, progress);

    public static Painted CarriedFloor(Land land, int cells) => Marks.Plot(land, cells);

    public static Painted CarriedHole(Land land, int cells) => Marks.Hole(land, cells);

    public static Painted Arrow(Arms side) => Marks.Arrow(side);

    public static Painted BoostedCell() => Marks.Boost();

    public static Painted LevelBoard(bool fresh) => Marks.LevelBoard(fresh);

    public static Painted HasteBadge() => Marks.HasteBadge();

    public static Painted FishingSpot(int frame) => Marks.FishingSpot(frame);

    public static Painted Airship() => Skyport.CloudBoat(4);

    /// <param name="open">0 closed, 1 wide open.</param>
    public static Painted LandChest(float open, bool afloat) => Easel.Paint(1, 60, 3, false, stage =>
    {
        void Box(Stage s, float x, float y) => Chests.Paint(s, x, y, open);
        if (afloat) Claims.OnRaft(stage, Stage.Cell / 2, Stage.Cell / 2, Box);
        else Box(stage, Stage.Cell / 2, Stage.Cell / 2);
    }, afloat ? null : stage => CastShadow.Box(stage, 15, 45, 20, 40, 18));

    static void Raised(Stage stage, Site site, Action<Stage> paint)
    {
        stage.Canvas.Save();
        if (site.Dress.Stilts && !site.Trade.Afloat) stage.Canvas.Translate(0, -Deck.Height);
        paint(stage);
        stage.Canvas.Restore();
    }
}
