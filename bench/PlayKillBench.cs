using System.Collections.Concurrent;
using System.Diagnostics;

namespace Lanting;

/// <summary>
/// Ends a game in which somebody builds, pays, collects and takes gifts all the time, at any moment, a thousand times. The next
/// start must show one of the states that were on the screen in the last second.
/// </summary>
static class PlayKillBench
{
    const int Games = 6, LongestLife = 3000;

    /// <summary>What may be missing.</summary>
    const int Grace = 1000;

    public static void Run(int kills)
    {
        ConcurrentDictionary<string, int> outcomes = [];
        List<double> ages = [];
        ConcurrentBag<(double Frames, double Asked, double Written)> saves = [];
        Parallel.For(0, Games, new ParallelOptions { MaxDegreeOfParallelism = Games }, game => PlayAndKill(kills / Games + (game < kills % Games ? 1 : 0), game, outcomes, ages, saves));
        Console.WriteLine($"{ages.Count} starts after a kill; lost on the way: {ages.DefaultIfEmpty().Average():0} ms on average, {ages.DefaultIfEmpty().Max():0} ms at most");
        Console.WriteLine($"{saves.Count} saves began {Spread("frames", saves.Select(save => save.Frames))} "
            + $"after the change, which is {Spread("ms", saves.Select(save => save.Asked))}, and their files stood {Spread("ms", saves.Select(save => save.Written))} later");
        foreach ((string outcome, int times) in outcomes.OrderByDescending(outcome => outcome.Value)) Console.WriteLine($"{times,5} × {outcome}");
    }

    static void PlayAndKill(int kills, int seed, ConcurrentDictionary<string, int> outcomes, List<double> ages, ConcurrentBag<(double Frames, double Asked, double Written)> saves)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-kills").FullName;
        Random random = new(seed);
        List<(long Since, string Seen)> before = [];
        long killed = 0;
        for (int i = 0; i < kills; i++)
        {
            using Process player = Process.Start(new ProcessStartInfo("dotnet", [typeof(PlayKillBench).Assembly.Location, "play-until-killed", folder, $"{seed * 1000 + i}"])
            {
                RedirectStandardOutput = true, RedirectStandardError = true
            })!;
            player.ErrorDataReceived += (_, _) => { };
            player.BeginErrorReadLine();
            List<(long Since, string Seen)> seen = [];
            string? line;
            long end = 0;
            // Now and then it dies while it starts.
            Task? death = random.Next(10) == 0 ? KillIn(random.Next(4000)) : null;
            bool isNew = true;
            while ((line = player.StandardOutput.ReadLine()) != null)
            {
                if (line.Split('\t') is ["file", var frames, var asked, var written]) saves.Add((double.Parse(frames), double.Parse(asked), double.Parse(written)));
                if (line.Split('\t') is not ["seen", var time, var state]) continue;
                if (isNew && before.Count > 0)
                {
                    Judge(before, killed, state, outcomes, ages);
                    before = [];
                }
                isNew = false;
                seen.Add((long.Parse(time), state));
                death ??= KillIn(random.Next(LongestLife));
            }
            player.WaitForExit();
            if (seen.Count == 0) continue;
            (before, killed) = (seen, end);

            // A busy system tells late that a process has ended.
            Task KillIn(int milliseconds) => Task.Delay(milliseconds).ContinueWith(_ =>
            {
                end = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
                player.Kill();
            });
        }
        Directory.Delete(folder, true);
    }

    static void Judge(List<(long Since, string Seen)> before, long killed, string found, ConcurrentDictionary<string, int> outcomes, List<double> ages)
    {
        int index = before.FindLastIndex(state => IsSame(state.Seen, found));
        double age = index == before.Count - 1 ? 0 : Math.Max(0, killed - before[index + 1].Since);
        if (index < 0 || age > Grace)
        {
            string file = Path.Combine(Path.GetTempPath(), $"lanting-kill-{Guid.NewGuid():N}.txt");
            File.WriteAllLines(file, [.. before.TakeLast(12).Select(state => $"{state.Since - killed} {state.Seen}"), "found", found]);
            Console.WriteLine($"see {file}");
        }
        if (index >= 0) lock (ages) ages.Add(age);
        outcomes.AddOrUpdate(index < 0 ? "a state that never was" : age <= Grace ? "right" : "more than a second missing", 1, (_, times) => times + 1);
    }

    /// <summary>Sites go on while the game is closed.</summary>
    public static bool IsSame(string before, string found)
    {
        string[] was = before.Split(" | "), now = found.Split(" | ");
        return was.Length == now.Length && was.Zip(now).All(pair => pair.First == pair.Second || pair.First == pair.Second + "…");
    }

    public static void PlayUntilKilled(string folder, int seed)
    {
        TextWriter told = Console.Out;
        Console.SetOut(TextWriter.Null); // the game's log
        using TestGame game = new(folder);
        game.TurnedBy = DateTime.UtcNow - new DateTime(2026, 3, 1, 8, 0, 0, DateTimeKind.Utc);
        string last = "";
        SaveWatch watch = new(told);
        game.EnterTown();
        Tell();
        StorageController.SerializeEvent += Tell; // nothing may reach the disk untold
        StorageController.SavedEvent += watch.Saved;
        if (game.Game.GameState.Balance.GetValue("Gold") < 500) // he begins rich, and is helped out when he has spent it
            game.Game.GameState.EarnCurrencies(new Currencies([Currency.CashCurrency(200_000), Currency.GoldCurrency(2000)]), CurrenciesEarnedReason.Quest, null);
        BusyHands hands = new(game.Game, new Random(seed), frames =>
        {
            for (; frames > 0; frames--)
            {
                game.Host.Step();
                Tell();
                Thread.Sleep(8);
            }
        });
        while (true) hands.Act();

        void Tell()
        {
            string seen = BusyHands.See(game.Game);
            if (seen == last) return;
            if (last != "") watch.Changed();
            last = seen;
            told.WriteLine($"seen\t{DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()}\t{seen}");
        }
    }

    static string Spread(string unit, IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        return sorted.Length == 0 ? "-" : $"{sorted[sorted.Length / 2]:0} {unit} (1 in 100 over {sorted[sorted.Length * 99 / 100]:0}, at most {sorted[^1]:0})";
    }

    /// <summary>Tells how long each change on the screen waits for its save, and that for its place on the disk.</summary>
    sealed class SaveWatch
    {
        readonly ConcurrentQueue<(SaveSeal Seal, string Waited, long Saved)> _onTheWay = [];
        readonly TextWriter _told;
        (long Frame, long Time)? _changed;

        public SaveWatch(TextWriter told)
        {
            _told = told;
            new Thread(Watch) { IsBackground = true }.Start();
        }

        public void Changed() => _changed ??= (Time.Frame, Stopwatch.GetTimestamp());

        public void Saved(ReadOnlyMemory<byte> save)
        {
            if (_changed is not { } changed) return;
            _changed = null;
            _onTheWay.Enqueue((SaveSeal.Of(save.Span), $"{Time.Frame - changed.Frame}\t{Stopwatch.GetElapsedTime(changed.Time).TotalMilliseconds}", Stopwatch.GetTimestamp()));
        }

        void Watch()
        {
            DateTime last = default;
            for (;; Thread.Sleep(4))
            {
                DateTime written = File.GetLastWriteTimeUtc(StorageController.OwnPath);
                if (written == last || _onTheWay.IsEmpty) continue;
                SaveSeal standing = SaveSeal.Of(File.ReadAllBytes(StorageController.OwnPath));
                // A newer save may have taken the place of one that waited.
                if (!_onTheWay.Any(save => save.Seal == standing)) continue;
                last = written;
                bool isLast = false;
                while (!isLast && _onTheWay.TryDequeue(out (SaveSeal Seal, string Waited, long Saved) save))
                {
                    isLast = save.Seal == standing;
                    _told.WriteLine($"file\t{save.Waited}\t{Stopwatch.GetElapsedTime(save.Saved).TotalMilliseconds}");
                }
            }
        }
    }
}
