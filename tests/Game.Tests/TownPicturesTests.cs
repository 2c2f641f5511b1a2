/*
 * Checks that the tables of looks, roads and scenery can be painted, and that the results differ
 * enough to be told apart. The comparing tests share one path: FromAfar draws a recipe and its
 * moving parts onto a small lawn and returns the raw pixels, and Distance reduces two such arrays
 * to one mean difference that is held against a threshold. The painting loops run in parallel, so
 * they gather complaints in concurrent bags and assert after the loop, which reports the faults
 * together instead of stopping at the first.
 */
using System.Collections.Concurrent;
using Lanting.Art;
using SkiaSharp;

namespace Lanting;

public sealed class TownPicturesTests : IDisposable
{
    readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_building_has_a_picture()
    {
        // The fixed count also keeps the loop below from passing on an empty table; a look added
        // or removed has to change it.
        Assert.Equal(306, BuildingLook.All.Count);
        foreach (BuildingLook look in BuildingLook.All)
            foreach (bool mirrored in new[] { false, true })
            {
                Assert.True(TownPictures.Building(look.Key, 0, mirrored).Size.X > 100);
                // Assert.All accepts an empty collection, so a look without moving parts passes
                // here.
                Assert.All(TownPictures.Moving(look.Key, 10, mirrored), frames => Assert.Equal(TownPainter.Phases, frames.Length));
            }
    }

    /// <summary>A look is a few words in a table, and a plan has to do with every size and level; what it can't do would only show as a pink house.</summary>
    [Fact]
    public void Every_building_can_be_painted_at_every_level()
    {
        ConcurrentBag<string> faults = [];
        Parallel.ForEach(BuildingLook.All, look =>
        {
            // Four levels, each with both values of the second argument, give eight recipes per
            // look. The try stands inside the loop, so one failing recipe doesn't hide the ones
            // after it.
            foreach (Recipe recipe in new[] { 0, 3, 5, 10 }.SelectMany(level => new[] { look.At(level, false), look.At(level, true) }))
                try
                {
                    TownPainter.Building(recipe);
                    if (!recipe.Turned) TownPainter.Lights(recipe);
                    if (!recipe.Turned) TownPainter.FromAfar(recipe);
                    // Counts down from the last part to 0 and does nothing when the recipe has no
                    // moving parts.
                    for (int i = TownPainter.CountMoving(recipe); --i >= 0;) TownPainter.Moving(recipe, i, 0);
                }
                catch (Exception fault)
                {
                    faults.Add($"{recipe}: {fault.Message}");
                }
        });
        Assert.Empty(faults);
    }

    /// <summary>Who pays for an upgrade, and who looks for one house among two hundred, needs more than a new flower pot.</summary>
    [Fact]
    public void Levels_and_kinds_can_be_told_apart()
    {
        // Both limits are on the scale of Distance, 0 to 255. A level is measured against the
        // level tested before it, a kind against kinds of the same land and size.
        const float leastForLevel = 0.7f, leastForKind = 3.5f;
        ConcurrentBag<string> alike = [];
        ConcurrentBag<(BuildingLook Look, byte[] Picture)> all = [];
        Parallel.ForEach(BuildingLook.All, look =>
        {
            byte[] before = FromAfar(look.At(0, false));
            all.Add((look, before));
            // Leaves just this look's turn. Its picture is already in the bag, so decorations
            // still take part in the comparison of kinds.
            if (look.Class == "decoration") return;
            // Because before moves along, the steps measured are 0 to 3, 3 to 5 and 5 to 10; a
            // landmark has the single step 0 to 5.
            foreach (int level in look.Class == "landmark" ? new[] { 5 } : [3, 5, 10])
            {
                byte[] after = FromAfar(look.At(level, false));
                if (Distance(before, after) is var step && step < leastForLevel) alike.Add($"{step:0.0} {look.Key} at level {level} and before");
                before = after;
            }
        });
        // With k below i each pair is compared once and no picture with itself: three looks in a
        // group make three comparisons.
        foreach (var same in all.GroupBy(kind => (kind.Look.Land, kind.Look.Size)).Select(kinds => kinds.ToArray()))
            for (int i = 0; i < same.Length; i++)
                for (int k = 0; k < i; k++)
                    if (Distance(same[i].Picture, same[k].Picture) is var gap && gap < leastForKind) alike.Add($"{gap:0.0} {same[i].Look.Key} and {same[k].Look.Key}");
        Assert.True(alike.IsEmpty, string.Join("\n", alike.Order()));
    }

    /// <summary>Only what nobody can see from there is left out.</summary>
    [Fact]
    public void From_afar_nothing_is_missed()
    {
        // An upper limit this time: the simplified painting may differ from the full one by no
        // more than this.
        const float most = 7.5f;
        ConcurrentBag<string> poorer = [];
        Parallel.ForEach(BuildingLook.All, look =>
        {
            Recipe recipe = look.At(0, false);
            if (Distance(FromAfar(recipe), FromAfar(recipe, TownPainter.FromAfar)) is var gap && gap > most) poorer.Add($"{gap:0.0} {look.Key}");
        });
        Assert.True(poorer.IsEmpty, string.Join("\n", poorer.Order()));
    }

    static byte[] FromAfar(Recipe recipe) => FromAfar(recipe, recipe => TownPainter.Building(recipe));

    /// <summary>A building on a lawn, a few dozen pixels wide.</summary>
    static byte[] FromAfar(Recipe recipe, Func<Recipe, Painted> paint)
    {
        const int side = 56;
        using SKBitmap bitmap = new(side, side, SKColorType.Rgba8888, SKAlphaType.Premul);
        using SKCanvas canvas = new(bitmap);
        canvas.Clear(new SKColor(0x9A, 0xC8, 0x5C));
        // Pixels per unit of the plan, with 30 units to spare: a recipe of size 2 gets 56 / 230,
        // about 0.24. Larger buildings shrink more, so pictures compare fairly within one size.
        float width = side / (recipe.Size * 100f + 30);
        // The range starts at -1, which stands for the body; two moving parts give -1, 0, 1. The
        // body has to come first, or it would cover the parts.
        foreach (Painted part in Enumerable.Range(-1, TownPainter.CountMoving(recipe) + 1).Select(i => i < 0 ? paint(recipe) : TownPainter.Moving(recipe, i, 0)))
        {
            // Dividing by the part's own fineness brings layers painted at different resolutions
            // to one size.
            float scale = width / Painted.Density / part.Fineness;
                // Puts each part's pivot on the same point, the middle of the picture and 2 pixels
                // above its lower edge, so the layers line up.
                canvas.DrawImage(part.Body, SKRect.Create(side / 2f - part.Pivot.X * scale, side - 2 - part.Pivot.Y * scale, part.Body.Width * scale, part.Body.Height * scale),
                    new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        // The lawn is opaque, so alpha stays 255 and adds nothing to a difference. Distance
        // therefore divides by three quarters of the 12544 bytes, the 9408 colour values.
        return bitmap.Bytes;
    }

    /// <summary>The mean step between two pictures, of 255.</summary>
    static double Distance(byte[] one, byte[] other) => one.Zip(other, (a, b) => Math.Abs(a - b)).Sum() / (one.Length * 0.75);

    /// <summary>Nobody buys the same house under two names.</summary>
    [Fact]
    public void No_two_kinds_on_the_same_land_share_a_look() =>
        Assert.Empty(BuildingLook.All.GroupBy(look => (look.Look, look.Land, look.Size)).Where(same => same.Count() > 1).Select(same => string.Join(" = ", same.Select(look => look.Key))));

    [Fact]
    public void Every_tile_of_the_balance_has_a_picture()
    {
        // Six names with sixteen joins each, 96 pictures in all.
        foreach (string name in new[] { "Road", "Path", "River", "RoadOverPath", "RoadOverWater", "PathOverWater" })
            for (int joins = 0; joins < 16; joins++) Assert.NotNull(TownPictures.Road(name, joins));
        Assert.All(new Properties(new Dictionary<string, string>()).AllScenery, scenery => Assert.Contains(scenery.BaseKey, TownPainter.SceneryNames));
    }
}
