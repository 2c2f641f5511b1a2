/*
 * Writes a grass island under the id in Unused, opens it in a real window and prints what several
 * kinds of work on it cost. Run puts the island text in place before the window starts, because
 * the stage opens the island by that id. LargeIslandStage.Show then runs as one coroutine, in
 * which each yield lets frames pass. FrameMeter collects these frames, so every measured stretch
 * lies between a Forget or Report and the next Report. Desktop.Quit at its end lets Run go on to
 * delete the data folder.
 */
namespace Lanting;

/// <summary>An island larger than any of the game's: opening it, wandering over it, laying a road, buying land.</summary>
static class IslandBench
{
    /// <summary>
    /// Blocks sizes the map of blocks in Meadow, and Side, the same edge counted in cells, sizes
    /// the ground. Change Blocks alone and both maps stay in step.
    /// </summary>
    const int Blocks = 8, Side = Blocks * KVOExpansions.BlockSizeU, Frames = 300;
    const IslandId Unused = IslandId.Island09;

    public static void Run()
    {
        File.WriteAllText(Path.Combine(AppContext.BaseDirectory, "assets", "islands", $"{Unused}.txt"), Meadow());
        FrameMeter.Start();
        string folder = Directory.CreateTempSubdirectory("lanting-bench").FullName;
        WindowHost.Run(new HostOptions { Seed = 1, DataFolder = folder }, () => StageDirector.Begin(new LargeIslandStage()));
        Directory.Delete(folder, true);
    }

    /// <summary>Grass from shore to shore. The last row of blocks is for sale.</summary>
    static string Meadow() => $"""
        happiness: 20
        bounds: {-Side * 50} {-Side * 50} {Side * 100} {Side * 50}
        airship: 1 1
        fishing:
        scenery: 24
        blocks:
        {string.Concat(Enumerable.Repeat(new string('f', Blocks) + "\n", Blocks - 1))}{new string('b', Blocks)}
        ground:
        {string.Concat(Enumerable.Repeat(new string('g', Side) + "\n", Side))}
        """;

    sealed class LargeIslandStage : Stage
    {
        public override IEnumerator Show(Model model)
        {
            TownPlan plan = new TownPlan(model, Unused).Weather(0);
            plan.Fill([.. plan.Kinds("residential", "community", "commercial").Where(kind => kind.SurfaceType == SurfaceType.Grass && kind.Size.u == 2)], margin: 6);
            yield return plan.Open();
            yield return new TownPlan(model).Open();
            Scenes.FindFirst<IslandsManagerView>()!.IslandChangedEvent += TellLoading;
            // The island is opened a second time, after another town has stood in between, so the
            // loading time told is not that of the first opening in this process.
            yield return plan.Open();
            IsometricIsland island = IsometricIsland.Current!;
            Console.WriteLine($"{Side} × {Side} cells, {island.IsometricGrid.Tiles.Count} tiles, {island.BuildingsOnIsland.Count} of them buildings");
            yield return Wait.Seconds(3);

            // The game's own work, without the driver's.
            QuadQueue.IsDry = true;
            yield return null;
            FrameMeter.Forget();
            for (int frame = 0; frame < Frames; frame++)
            {
                float turn = frame * MathF.Tau / Frames;
                // One full circle of radius 800 around the centre, while the zoom swings three
                // times between 400 and 1000: 400 at frame 0, 1000 at frame 50, 400 again at frame
                // 100.
                island.CameraOperator.SetPosition(island.IslandBounds.Center + 800 * new Vector2(MathF.Cos(turn), MathF.Sin(turn)));
                island.CameraOperator.Zoom = 700 - 300 * MathF.Cos(3 * turn);
                yield return null;
            }
            FrameMeter.Report("panning and zooming");

            BenchProgram.Measure("all tiles into the save", island.IsometricGrid.Serialize);
            // Lets the frame that held the measurement above be noted, so that Forget drops it and
            // it does not count among the saving frames.
            yield return null;
            FrameMeter.Forget();
            for (int i = 0; i < 20; i++)
            {
                StorageController.Save();
                yield return null;
            }
            FrameMeter.Report("frames that save");

            // ToArray fixes the list before the first purchase, since unlocking changes what the
            // query looks at.
            foreach (ExpansionBlock block in island.Expansions.AllBlocks.Where(block => block.CanUnlock).ToArray())
            {
                block.Unlock(new Currencies());
                yield return null;
            }
            FrameMeter.Report("frames in which land is bought");
            Desktop.Quit();
        }

        static void TellLoading(IsometricIsland? island)
        {
            if (island == null) return;
            Console.WriteLine($"loading took {ProcessorTime.Now - FrameMeter.FrameBegan:0} ms");
        }
    }
}
