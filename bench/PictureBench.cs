/*
 * Paints the pictures group by group on all cores and prints each group's number, processor time
 * and size. Run builds every group as a lazy list of functions, and Measure does the painting by
 * calling them, so nothing of a group is painted before its clock starts.
 */
using Lanting.Art;
using SkiaSharp;

namespace Lanting;

/// <summary>What a first start has to paint, in processor time and bytes: an island with 80 kinds of buildings, its ground and its streets.</summary>
static class PictureBench
{
    public static void Run()
    {
        using HeadlessHost host = new();
        BuildingLook[] kinds = [.. BuildingLook.All.Where(look => look.Land is Land.Grass or Land.Water).OrderBy(look => look.Key).Take(80)];
        Recipe[] recipes = [.. kinds.Select(look => look.At(0, false))];
        // Painted once outside the measurement, so that what only the first picture costs is not
        // charged to the first group.
        TownPainter.Building(recipes[0]);

        Measure($"{recipes.Length} kinds of buildings", recipes.Select(recipe => (Func<Painted>)(() => TownPainter.Building(recipe))));
        // One index holds both the moving part and its phase: with 4 phases, 6 would mean part 1,
        // phase 2.
        Measure("what moves on them", recipes.SelectMany(recipe => Enumerable.Range(0, TownPainter.CountMoving(recipe) * TownPainter.Phases)
            .Select(i => (Func<Painted>)(() => TownPainter.Moving(recipe, i / TownPainter.Phases, i % TownPainter.Phases)))));
        Measure("streets, bridges, banks", Enum.GetValues<RoadKind>().SelectMany(kind => Enumerable.Range(0, 16).Select(arms => (Func<Painted>)(() => TownPainter.Road(kind, (Arms)arms)))));
        // 200 walkers, 120 carts and 80 boats, the last two in twelve headings from 15 to 345
        // degrees.
        Measure("walkers, carts, boats", Enumerable.Range(0, 400).Select(i => (Func<Painted>)(() =>
            i < 200 ? TownPainter.Walker(Villager.Of((Wear)(i % 7), i), Heading.LowerLeft, i % 2)
                : i < 320 ? TownPainter.Cart((CartKind)(i % 5), new Heading(i % 12 * 30 + 15), i)
                : TownPainter.Boat((BoatKind)(i % 3), new Heading(i % 12 * 30 + 15), i))));

        Land?[,] land = new Land?[40, 40];
        // Columns 0 to 33 are grass and the last six stay null.
        for (int i = 0; i < 1600; i++) land[i % 40, i / 40] = i % 40 < 34 ? Land.Grass : null;
        GroundPainter ground = new(new GroundMap(land));
        Measure("ground", Enumerable.Range(0, 8).Select(i => (Func<Painted>)(() => new Painted(ground.Paint(SKRect.Create(i % 4 * 1000 - 2000, i / 4 * 1000, 1000, 1000), 1), default))));
    }

    static void Measure(string what, IEnumerable<Func<Painted>> pictures)
    {
        // This is the time of the whole process over all threads, so working in parallel does not
        // make the figure smaller.
        TimeSpan before = Environment.CpuUsage.TotalTime;
        long count = 0, bytes = 0;
        Parallel.ForEach(pictures, paint =>
        {
            Painted painted = paint();
            // The pictures are painted on several threads, so plain additions could lose counts.
            Interlocked.Increment(ref count);
            Interlocked.Add(ref bytes, painted.Body.Info.BytesSize64 + (painted.Shadow?.Info.BytesSize64 ?? 0));
        });
        // All reduced copies of a page together take a third more.
        Console.WriteLine($"{what,-28} {count,5} pictures {(Environment.CpuUsage.TotalTime - before).TotalSeconds,6:0.00} s of one core {bytes * 4 / 3e6,6:0} MB");
    }
}
