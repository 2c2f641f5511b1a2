using System.Diagnostics;
using Microsoft.Xna.Framework.Input;

namespace Lanting;

/// <summary>From the map to an island and back: the frames in which the clouds close and part, and how long they hide the rest.</summary>
static class TravelBench
{
    const float SecondsToRead = 3, SecondsAshore = 3;
    const double Stumble = 25;

    enum Phase { Still, Closing, Closed, Parting, After }

    static readonly List<Shot> Frames = [];
    static Phase _phase;
    static float _alpha;
    static double _worked, _real, _paused, _after;

    /// <param name="Worked">Milliseconds of the main thread, without waiting.</param>
    /// <param name="Took">What a clock shows; busy neighbours count.</param>
    /// <param name="Paused">Milliseconds for which the garbage collector held everything.</param>
    readonly record struct Shot(Phase Phase, double Worked, double Took, double Paused);

    /// <param name="isNew">Nothing was ever painted on this machine.</param>
    /// <param name="draws">With the graphics card, or with the processor that draws in its place.</param>
    public static void Run(bool isNew, bool draws)
    {
        QuadQueue.IsDry = !draws;
        string folder = Directory.CreateTempSubdirectory("lanting-bench").FullName;
        WindowHost.AfterDrawing = (_, _) => Note();
        WindowHost.Run(new HostOptions { Seed = 1, DataFolder = folder, MadeFolder = isNew ? null : Path.Combine(Path.GetTempPath(), "lanting-bench-made") },
            () => StageDirector.Begin(new Travels()));
        Directory.Delete(folder, true);
    }

    static void Note()
    {
        (double worked, double real, double paused) = (ProcessorTime.Now, Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency, GC.GetTotalPauseDuration().TotalMilliseconds);
        float alpha = CinematicEffect.IsAvailable && CinematicEffect.Instance.IsShowing ? CinematicEffect.Instance.Owner.Find("Clouds")!.Need<CanvasGroup>().Alpha : 0;
        _phase = alpha >= 1 ? Phase.Closed : alpha > _alpha ? Phase.Closing : alpha > 0 ? Phase.Parting : _phase is Phase.Parting or Phase.After && real - _after < 2000 ? Phase.After : Phase.Still;
        if (_phase == Phase.Parting) _after = real;
        _alpha = alpha;
        // A player who waits has just pressed something: without that the window rests at few frames a second.
        Input.SeenKeys = new KeyboardState(Keys.F24);
        Frames.Add(new Shot(_phase, worked - _worked, real - _real, paused - _paused));
        (_worked, _real, _paused) = (worked, real, paused);
    }

    static void Report(string what)
    {
        Console.WriteLine(what);
        foreach (Phase phase in (Phase[])[Phase.Closing, Phase.Closed, Phase.Parting, Phase.After])
        {
            Shot[] frames = [.. Frames.Where(frame => frame.Phase == phase)];
            if (frames.Length == 0) continue;
            Console.WriteLine(phase == Phase.Closed
                ? $"  closed    {frames.Length,4} frames   {frames.Sum(frame => frame.Took),6:0} ms, of them {frames.Sum(frame => frame.Worked),6:0} ms of work, {frames.Sum(frame => frame.Paused):0} ms of collecting   {string.Join(" ", frames.Select(frame => $"{frame.Worked:0}/{frame.Took:0}"))}"
                : $"  {phase.ToString().ToLowerInvariant(),-9} {frames.Length,4} frames   median {frames.Select(frame => frame.Worked).Order().ElementAt(frames.Length / 2),5:0.0} ms   worst {string.Join(", ", frames.Select((frame, i) => (frame, i)).OrderByDescending(one => one.frame.Worked).Take(4).Select(one => $"{one.frame.Worked:0.0} (#{one.i})")),-44} above {Stumble} ms: {frames.Count(frame => frame.Worked > Stumble)}   by the clock {frames.Count(frame => frame.Took > Stumble)}, collecting {frames.Max(frame => frame.Paused):0.0}");
        }
        Frames.Clear();
    }

    sealed class Travels : Stage
    {
        public override string Scene => "Map";

        public override IEnumerator Show(Model model)
        {
            GameInfo.landUnlockNum = 5;
            TownPlan town = new TownPlan(model, IslandId.Island03).OwnEverything();
            town.Fill([.. town.Kinds("residential", "community", "commercial").Where(kind => kind.Size.u == 2)], margin: 10).Ripen().ShareWork();
            TownPlan city = new TownPlan(model, IslandId.Island05).OwnEverything();
            city.Fill([.. city.Kinds("residential", "community", "commercial", "decoration").Where(kind => kind.Size.u <= 2)], margin: 0, block: 7).Ripen().ShareWork();
            yield return Wait.RealSeconds(5);
            foreach (string round in (string[])["== the first time", "== again"])
            {
                Console.WriteLine(round);
                foreach (IslandId island in (IslandId[])[IslandId.Island01, IslandId.Island03, IslandId.Island05])
                {
                    Scenes.FindFirst<WorldMapView>()!.GetWorldMapIsland(island)!.OnPointerClick(null!);
                    yield return Wait.RealSeconds(SecondsToRead);
                    Frames.Clear();
                    Scenes.FindObject("Open")!.Need<OverlayButton>().OnClick();
                    yield return Arrive();
                    Report($"to {island}, {IsometricIsland.Current!.BuildingsOnIsland.Count} buildings");
                    model.Game!.PopupManager.CloseAllOpenPopups(true);
                    model.Game.IslandsManager.CloseCurrentIsland();
                    yield return Arrive();
                    Report("  and back");
                }
            }
            Desktop.Quit();
        }

        static IEnumerator Arrive()
        {
            yield return Wait.Until(() => CinematicEffect.Instance.IsShowing);
            yield return Wait.Until(() => !CinematicEffect.Instance.IsShowing);
            yield return Wait.RealSeconds(SecondsAshore);
        }
    }
}
