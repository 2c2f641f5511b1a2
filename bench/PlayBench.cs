using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;

namespace Lanting;

/// <summary>The game as it is played, in its window: a first start, a later one, then a full town and whatever could make it stumble.</summary>
static class PlayBench
{
    static readonly Stopwatch SinceStart = new();
    static double _startedBefore, _firstPicture;

    const int Visits = 12, FirstNeighbour = 1001, Neighbours = 4;

    /// <summary>Nobody agrees, logs in and enters faster, nor hears on the map where to go.</summary>
    const float SecondsToRead = 3;

    /// <param name="size">Of the window, such as 1920x1080.</param>
    /// <param name="plays">Only these; a later one needs those before it.</param>
    public static void Run(string size, string[] plays)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-bench").FullName;
        PlayEach(folder, size, plays.Length > 0 ? plays : ["first", "later", "full", "again"]);
        Directory.Delete(folder, true);
    }

    /// <summary>Only the last evening. The first one in a folder is still busy painting.</summary>
    public static void RunMemory(string size, string folder)
    {
        if (!Directory.Exists(folder)) PlayEach(folder, size, "first", "again");
        PlayEach(folder, size, "again");
    }

    static void PlayEach(string folder, string size, params string[] plays)
    {
        foreach (string play in plays)
        {
            Console.WriteLine($"== {play} start");
            using Process process = Process.Start(new ProcessStartInfo("dotnet", [typeof(PlayBench).Assembly.Location, "play-once", folder, play, size]))!;
            process.WaitForExit();
        }
    }

    public static void Play(string folder, string play, string size)
    {
        int[] sides = [.. size.Split('x').Select(int.Parse)];
        using (Process self = Process.GetCurrentProcess()) _startedBefore = (DateTime.Now - self.StartTime).TotalSeconds;
        SinceStart.Start();
        FrameMeter.Start();
        FrameMeter.FrameDrawn += NoteFirstPicture;
        WindowHost.Run(new HostOptions { DataFolder = folder, Seed = 1, Width = sides[0], Height = sides[1] }, () =>
        {
            Shanping.StartGame();
            SceneObject owner = new("Player");
            owner.Add(new Player(play));
            owner.SetParent(Scenes.Always.Root);
        });
    }

    /// <summary>Told later: to look at the own process takes as long as two frames.</summary>
    static void NoteFirstPicture()
    {
        FrameMeter.FrameDrawn -= NoteFirstPicture;
        _firstPicture = _startedBefore + SinceStart.Elapsed.TotalSeconds;
    }

    static void Tell(string what)
    {
        using Process self = Process.GetCurrentProcess();
        Console.WriteLine($"{what,-34} {_startedBefore + SinceStart.Elapsed.TotalSeconds,5:0.00} s after the start   "
            + $"worked: main thread {ProcessorTime.Now / 1000,5:0.00} s, all {self.TotalProcessorTime.TotalSeconds,6:0.00} s   "
            + $"memory {self.WorkingSet64 >> 20} MB, at most {self.PeakWorkingSet64 >> 20}, "
            + $"heap {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20} MB, pictures {Pictures.PageBytes >> 20} MB");
    }

    sealed class Player(string play) : Component
    {
        double _waited, _moved;

        protected override void OnStart() => Run(Live());

        IEnumerator Live()
        {
            yield return See("welcome", _startedBefore + SinceStart.Elapsed.TotalSeconds, () => StageDirector.Stands("Welcome"));
            Console.WriteLine($"  the first picture came {_firstPicture:0.00} s after the start");
            yield return Read();
            StageDirector.EnterMap();
            yield return See("town or map", 0, () => StageDirector.Stands("Game"));
            if (IsometricIsland.Current == null)
            {
                yield return Read();
                StageDirector.RunningModel!.Game!.IslandsManager.OpenIsland(IslandId.Island01);
                yield return See("first island", 0, () => StageDirector.Stands("Game") && IsometricIsland.Current != null);
            }
            Console.WriteLine($"waited {_waited:0.00} s, and {_moved:0.00} s more for fades and clouds");
            yield return Wait.RealSeconds(3);
            FrameMeter.Report("the first seconds there");
            if (play is "full" or "again") yield return Settle(StageDirector.RunningModel!);
            if (play == "visits") yield return MakeVisits();
            Desktop.Quit();
        }

        /// <summary>Splits the way to what was clicked into standing still and moving there.</summary>
        IEnumerator See(string what, double waited, Func<bool> isSeen)
        {
            double moved = 0;
            for (double before = Time.Real; !isSeen(); before = Time.Real)
            {
                bool moves = Moves();
                yield return null;
                if (moves) moved += Time.Real - before;
                else waited += Time.Real - before;
            }
            (_waited, _moved) = (_waited + waited, _moved + moved);
            Tell(what);
            FrameMeter.Report($"  waited {waited:0.00} s, moved {moved:0.00} s");
        }

        static bool Moves() => Scenes.FindFirst<Loader>()?.Owner.Get<CanvasGroup>() is { Alpha: > 0 and < 1 }
            || CinematicEffect.IsAvailable && CinematicEffect.Instance.IsShowing && Pictures.Pace == PicturePace.Sparing;

        static IEnumerator Read()
        {
            yield return Wait.RealSeconds(SecondsToRead);
            Tell("clicks");
            FrameMeter.Report("  read");
            // Somebody is there: without a graphics card the window would rest.
            Microsoft.Xna.Framework.Input.Mouse.SetPosition(Dice.Range(100, 500), 500);
        }

        /// <summary>What is seen there must not stay.</summary>
        static IEnumerator MakeVisits()
        {
            Tell("at home");
            for (int i = 0; i < Visits; i++)
            {
                Lanting.Visit.Begin(FirstNeighbour + i % Neighbours);
                yield return Wait.Until(() => StageDirector.Stands("FriendGame"));
                yield return Wait.RealSeconds(3);
                Lanting.Visit.End();
                yield return Wait.Until(() => StageDirector.Stands("Game"));
                yield return Wait.RealSeconds(2);
                Tell($"after {i + 1} visits");
            }
            Console.WriteLine("  " + string.Join(", ", Pictures.PageBytesOfGroups.Select(static group => $"{group.Group} {group.Bytes / 1048576.0:0.0}")));
        }

        IEnumerator Settle(Model model)
        {
            const IslandId island = IslandId.Island05;
            TownPlan plan = new TownPlan(model, island).OwnEverything();
            plan.Fill([.. plan.Kinds("residential", "community", "commercial", "decoration").Where(kind => kind.Size.u <= 2)], margin: 0, block: 7).Ripen();
            FrameMeter.Report("planning");
            yield return plan.Open();
            List<Building> buildings = IsometricIsland.Current!.BuildingsOnIsland;
            Tell($"town of {buildings.Count} buildings");
            FrameMeter.Report("  opens");
            yield return Wait.RealSeconds(8);
            FrameMeter.Report("  first seconds");
            yield return Wait.RealSeconds(8);
            FrameMeter.Report("  later");
            Tell("  at rest");
            ResidentMemory.Tell();
            Console.WriteLine($"pictures on the graphics card {Pictures.PageBytes >> 20} MB, objects {GC.GetTotalMemory(true) >> 20} MB");
            Console.WriteLine("  " + string.Join(", ", Pictures.PageBytesOfGroups.Select(static group => $"{group.Group} {group.Bytes / 1048576.0:0.0}")));
            if (play == "again") yield break;
            QuadQueue.IsDry = true;
            yield return Wait.RealSeconds(1);
            FrameMeter.Report("");
            yield return Wait.RealSeconds(8);
            FrameMeter.Report("  without the graphics card");
            QuadQueue.IsDry = false;

            PopupManager popups = model.Game!.PopupManager;
            popups.CloseAllOpenPopups(true);
            KVOCommercialBuilding[] shops = [.. buildings.OfType<KVOCommercialBuilding>().Take(20)];
            yield return OpeningsBench.OpenEach(popups, shops[0]);

            FrameMeter.Forget();
            foreach (KVOCommercialBuilding shop in shops)
            {
                shop.OnBuildingPressed();
                yield return Wait.RealSeconds(0.1f);
            }
            yield return Wait.RealSeconds(2);
            FrameMeter.Report("  20 shops collected");
            popups.CloseAllOpenPopups(true);

            Builder builder = IsometricIsland.Current.Builder;
            for (int i = 0; i < 2; i++)
            {
                // The town is full to its edge.
                shops[i].DemolishImmediately(true);
                yield return Wait.RealSeconds(0.5f);
                FrameMeter.Forget();
                builder.BeginBuild(shops[i].BuildingProperties, true, true, true);
                yield return Wait.RealSeconds(1);
                if (builder.FinishBuild(null) == null) Console.WriteLine("  no place was found");
                yield return Wait.RealSeconds(2);
                FrameMeter.Report("  a building placed");
            }
            for (int i = 0; i < 3; i++)
            {
                StorageController.Save();
                yield return Wait.RealSeconds(0.5f);
            }
            FrameMeter.Report("  3 saves");
        }
    }
}
