/*
 * Paints the town's pictures and saves them as labelled PNG sheets. Save makes either one sheet of
 * the buildings asked for or the full set: three sheets for each class of building, then those of
 * Small for streets, plots and life. Items are handed over as a label and a function that paints,
 * so nothing is painted until Sheet runs the functions in parallel. Sheet then draws the results
 * one after another on a single canvas, through Place.
 */
using Lanting.Art;
using SkiaSharp;

namespace Lanting;

/// <summary>All pictures of the town side by side, as they stand in the shop's order: what looks alike here looks alike to a buyer.</summary>
static class ContactSheets
{
    static readonly SKColor Meadow = new(0x9A, 0xC8, 0x5C);

    /// <summary>Levels at which a building looks different.</summary>
    static readonly int[] Levels = [0, 3, 5, 10];

    /// <param name="keys">Only these buildings, large, each at all its levels and turned; all sheets without any. A look in quotes is painted as well, with "Land:size:" before it if need be.</param>
    public static void Save(string folder, string[] keys)
    {
        Directory.CreateDirectory(folder);
        if (keys.Length > 0)
        {
            bool many = keys.Length > 8;
            // Five columns, four levels and the turned look, so each key fills one row: two keys
            // make a sheet of 2100 by 800. Beyond eight keys the cells are smaller.
            Sheet(Path.Combine(folder, "look.png"), Levels.Length + 1, many ? 240 : 420, many ? 220 : 400, 0.9f,
                keys.SelectMany(key => Levels.Select(level => ($"{key} {level}", Picture(Find(key, level, false)))).Append(($"{key} turned", Picture(Find(key, 0, true))))));
            return;
        }
        foreach (var kind in BuildingLook.All.GroupBy(look => look.Class))
            foreach (var (name, level, turned) in ((string, int, bool)[])[("", 0, false), (" turned", 0, true), (" at the highest level", 10, false)])
                Sheet(Path.Combine(folder, $"{kind.Key}{name}.png"), 10, 220, 220, 0.5f, kind.Select(look => ($"{look.Key} {look.Sign}", Picture(look.At(level, turned)))));
        Small(folder);
    }

    /// <summary>
    /// A key without space or colon is looked up among the known buildings. Otherwise it is a look
    /// itself: with exactly three parts, as in "Water:3:look", land and size are read from it, and
    /// an unknown land or a size that is no number throws. With any other number of parts the whole
    /// key is the look, on grass with size 2.
    /// </summary>
    static Recipe Find(string key, int level, bool turned)
    {
        if (!key.Contains(' ') && !key.Contains(':')) return BuildingLook.Of(key).At(level, turned);
        return (key.Split(':') is [var land, var size, var look] ? new BuildingLook("", "", Enum.Parse<Land>(land), int.Parse(size), look, "") : new BuildingLook("", "", Land.Grass, 2, key, "")).At(level, turned);
    }

    static Func<Painted[]> Picture(Recipe recipe) => () => Whole(recipe);

    /// <summary>
    /// The building must come first: Sheet takes size, position and shadow from the first picture
    /// and draws the others over it.
    /// </summary>
    static Painted[] Whole(Recipe recipe) => [TownPainter.Building(recipe), .. Enumerable.Range(0, TownPainter.CountMoving(recipe)).Select(i => TownPainter.Moving(recipe, i, 0))];

    static void Small(string folder)
    {
        List<(string, Func<Painted>)> streets = [], lives = [], plots = [];
        foreach (RoadKind kind in Enum.GetValues<RoadKind>())
            for (int i = 0; i < 16; i++)
            {
                // A for loop has one i for all its turns, and painting happens after it has ended,
                // so the function needs a copy of its own. From 0 to 15 the value runs through the
                // combinations of four bits.
                Arms arms = (Arms)i;
                streets.Add(($"{kind} {i}", () => TownPainter.Road(kind, arms)));
            }
        Sheet(Path.Combine(folder, "streets.png"), 8, 220, 150, 0.9f, streets);

        foreach (string name in TownPainter.SceneryNames) plots.Add((name, () => TownPainter.Scenery(name, 1)));
        foreach (float open in (float[])[0, 0.4f, 1]) plots.Add(("land chest", () => TownPainter.LandChest(open, open == 1)));
        for (int i = 0; i < 3; i++)
        {
            int stage = i;
            foreach (Arms side in (Arms[])[Arms.LowerLeft, Arms.LowerRight]) plots.Add(($"scaffold {stage}", () => TownPainter.Scaffold(side, stage)));
            plots.Add(("yard floor", () => TownPainter.YardFloor((Arms)(stage * 4), stage)));
        }
        foreach (Land land in (Land[])[Land.Grass, Land.Water])
        {
            plots.Add(("carried floor", () => TownPainter.CarriedFloor(land, 2)));
            plots.Add(("carried hole", () => TownPainter.CarriedHole(land, 2)));
        }
        foreach (int side in (int[])[1, 2, 4, 8]) plots.Add(("arrow", () => TownPainter.Arrow((Arms)side)));
        plots.AddRange([("boosted cell", TownPainter.BoostedCell), ("level board", () => TownPainter.LevelBoard(false)), ("level board", () => TownPainter.LevelBoard(true)), ("airship", TownPainter.Airship)]);
        for (int i = 1; i < 5; i++)
        {
            int frame = i;
            plots.Add(("fishing spot", () => TownPainter.FishingSpot(frame)));
        }
        Sheet(Path.Combine(folder, "plots.png"), 9, 220, 220, 1, plots);

        foreach (CartKind cart in Enum.GetValues<CartKind>())
            for (int i = 0; i < 12; i++)
            {
                // The middle of each twelfth of the circle: 15, 45, up to 345 degrees. With twelve
                // columns each kind fills one row.
                Heading heading = new(i * 30 + 15);
                lives.Add(($"{cart} {heading.Degrees}", () => TownPainter.Cart(cart, heading, 5)));
            }
        foreach (BoatKind boat in Enum.GetValues<BoatKind>())
            for (int i = 0; i < 12; i++)
            {
                Heading heading = new(i * 30 + 15);
                lives.Add(($"{boat} {heading.Degrees}", () => TownPainter.Boat(boat, heading, 5)));
            }
        foreach (Wear wear in Enum.GetValues<Wear>())
            foreach (Heading heading in (Heading[])[Heading.LowerLeft, Heading.UpperLeft, Heading.UpperRight, Heading.LowerRight])
                lives.Add(($"{wear}", () => TownPainter.Walker(Villager.Of(wear, (int)heading.Degrees), heading, 0)));
        foreach (Pet pet in Enum.GetValues<Pet>())
            for (int coat = 0; coat < TownPainter.PetCoats; coat++)
            {
                int own = coat;
                lives.Add(($"{pet}", () => TownPainter.Pet(pet, own)));
            }
        for (int i = 0; i < 4; i++)
        {
            int beat = i;
            lives.Add(("crane", () => TownPainter.Crane(beat)));
        }
        Sheet(Path.Combine(folder, "life.png"), 12, 170, 150, 1, lives);
    }

    /// <param name="scale">Pixels of the sheet for one of a picture; less where it would not fit.</param>
    static void Sheet(string path, int columns, int width, int height, float scale, IEnumerable<(string Label, Func<Painted> Paint)> items) =>
        Sheet(path, columns, width, height, scale, items.Select(item => (item.Label, (Func<Painted[]>)(() => [item.Paint()]))));

    static void Sheet(string path, int columns, int width, int height, float scale, IEnumerable<(string Label, Func<Painted[]> Paint)> items)
    {
        // AsOrdered keeps the results in the order of the items, though painters may run at the
        // same time and so must not rely on one another. The count then gives the rows, rounded
        // up: 21 pictures in 10 columns need 3.
        var painted = items.ToArray().AsParallel().AsOrdered().Select(item => (item.Label, Pictures: item.Paint())).ToArray();
        using SKBitmap sheet = new(columns * width, (painted.Length + columns - 1) / columns * height);
        using SKCanvas canvas = new(sheet);
        canvas.Clear(Meadow);
        using SKPaint ink = new() { Color = SKColors.Black, IsAntialias = true };
        using SKFont font = new(SKTypeface.FromFamilyName("Noto Sans CJK SC"), 12);
        for (int i = 0; i < painted.Length; i++)
        {
            var (label, pictures) = painted[i];
            Painted picture = pictures[0];
            // Leaves 12 pixels free in width and 30 in height, for the label too. In a cell of 220
            // with scale 0.5, a body of 800 by 300 gets the least of 0.5, 208 / 800 and 190 / 300,
            // which is 0.26.
            float fit = Math.Min(scale, Math.Min((width - 12f) / picture.Body.Width, (height - 30f) / picture.Body.Height));
            // Where the pivot must lie for the body to stand centred, its foot 24 above the cell's
            // lower edge. Moving parts use the same point with their own pivots and so keep their
            // place on the building.
            float x = (i % columns + 0.5f) * width - (picture.Body.Width / 2f - picture.Pivot.X) * fit, y = (i / columns + 1) * height - 24 - (picture.Body.Height - picture.Pivot.Y) * fit;
            // Drawn first, to lie under the body. A shadow has a density of its own, so the scale
            // is multiplied by the ratio: at half the density it is drawn twice as large.
            if (picture.Shadow is { } shadow) Place(canvas, shadow, picture.ShadowPivot, x, y, fit * Painted.Density / Painted.ShadowDensity);
            foreach (Painted part in pictures) Place(canvas, part.Body, part.Pivot, x, y, fit);
            canvas.DrawText(label, (i % columns + 0.5f) * width, (i / columns + 1) * height - 7, SKTextAlign.Center, font, ink);
        }
        using FileStream file = File.Create(path);
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    static void Place(SKCanvas canvas, SKImage image, SKPoint pivot, float x, float y, float scale) =>
        canvas.DrawImage(image, SKRect.Create(x - pivot.X * scale, y - pivot.Y * scale, image.Width * scale, image.Height * scale), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
}
