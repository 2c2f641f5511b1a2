using System.Diagnostics;
using Microsoft.Xna.Framework.Input;

namespace Lanting;

/// <summary>From the map to an island and back: the frames in which clouds close and part, and how long they hide the rest.</summary>
static class TravelBench
{
    const float SecondsToRead = 3, SecondsAfterwards = 2;
    const double Stumble = 25;

    enum Phase { Still, Closing, Closed, Parting, After }

    /// <param name="Worked">Milliseconds of the main thread without its waiting.</param>
    /// <param name="Took">What a clock shows, busy neighbours included.</param>
    readonly record struct Shot(Phase Phase, double Worked, double Took);

    static readonly List<Shot> Frames = [];
    static Phase _phase;
    static float _alpha;
    static double _worked, _real;

    /// <param name="isNew">Nothing was ever painted on this machine.</param>
    /// <param name="isDrawn">By the graphics card, or by the processor in its place. Otherwise only the game's own work counts.</param>
    public static void Run(bool isNew, bool isDrawn)
    {
        QuadQueue.IsDry = !isDrawn;
        string folder = Directory.CreateTempSubdirectory("lanting-bench").FullName;
        WindowHost.AfterDrawing = (_, _) => Note();
        WindowHost.Run(new HostOptions { Seed = 1, DataFolder = folder, MadeFolder = isNew ? null : Path.Combine(Path.GetTempPath(), "lanting-bench-made") },
            () => StageDirector.Begin(new Travels()));
        Directory.Delete(folder, true);
    }

    static void Note()
    {
        (double worked, double real) = (ProcessorTime.Now, Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency);
        float alpha = CinematicEffect.IsAvailable && CinematicEffect.Instance.IsShowing ? CinematicEffect.Instance.Owner.Find("Clouds")!.Need<CanvasGroup>().Alpha : 0;
        _phase = alpha >= 1 ? Phase.Closed : alpha > _alpha ? Phase.Closing : alpha > 0 ? Phase.Parting : _phase is Phase.Parting or Phase.After ? Phase.After : Phase.Still;
        Frames.Add(new Shot(_phase, worked - _worked, real - _real));
        (_alpha, _worked, _real) = (alpha, worked, real);
        // Somebody has just pressed a button: without that the window comes to rest.
        Input.SeenKeys = new KeyboardState(Keys.F24);
    }

    static void Report(string what)
    {
        Console.WriteLine(what);
        foreach (IGrouping<Phase, Shot> phase in Frames.Where(frame => frame.Phase != Phase.Still).GroupBy(frame => frame.Phase).OrderBy(phase => phase.Key))
        {
            double[] costs = [.. phase.Select(frame => frame.Worked).OrderDescending()];
            Console.WriteLine($"  {phase.Key.ToString().ToLowerInvariant(),-8} {costs.Length,4} frames   median {costs[costs.Length / 2],5:0.0} ms "
                + $"  worst {string.Join(", ", costs.Take(3).Select(cost => cost.ToString("0.0"))),-20} "
                + $"  above {Stumble} ms: {costs.Count(cost => cost > Stumble)}, by the clock {phase.Count(frame => frame.Took > Stumble)} "
                + $"  all {costs.Sum(),5:0} ms of work in {phase.Sum(frame => frame.Took),5:0} ms");
        }
        Frames.Clear();
    }

    sealed class Travels : Stage
    {
        public override string Scene => "Map";

        public override IEnumerator Show(Model model)
        {
            GameInfo.landUnlockNum = 5;
            Settle(new TownPlan(model, IslandId.Island03), margin: 10, "residential", "community", "commercial");
            Settle(new TownPlan(model, IslandId.Island05), margin: 0, "residential", "community", "commercial", "decoration");
            yield return Wait.RealSeconds(SecondsToRead);
            foreach (string round in (string[])["the first time", "again"])
                foreach (IslandId island in (IslandId[])[IslandId.Island01, IslandId.Island03, IslandId.Island05])
                {
                    EventSystem.Press(Scenes.FindFirst<WorldMapView>()!.GetWorldMapIsland(island)!.Owner);
                    yield return Wait.RealSeconds(SecondsToRead);
                    Frames.Clear();
                    Scenes.FindObject("Open")!.Need<OverlayButton>().OnClick();
                    yield return Arrive();
                    Report($"to {island} {round}, {IsometricIsland.Current!.BuildingsOnIsland.Count} buildings");
                    model.Game!.PopupManager.CloseAllOpenPopups(true);
                    model.Game.IslandsManager.CloseCurrentIsland();
                    yield return Arrive();
                    Report("and back");
                }
            Desktop.Quit();
        }

        static void Settle(TownPlan plan, int margin, params string[] types)
        {
            plan.OwnEverything().Fill([.. plan.Kinds(types).Where(kind => kind.Size.u <= 2)], margin, block: 7).Ripen();
            plan.ShareWork();
        }

        static IEnumerator Arrive()
        {
            yield return Wait.Until(() => CinematicEffect.Instance.IsShowing);
            yield return Wait.Until(() => !CinematicEffect.Instance.IsShowing);
            yield return Wait.RealSeconds(SecondsAfterwards);
        }
    }
}
