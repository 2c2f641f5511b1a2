using System.Diagnostics;

namespace Lanting;

/// <summary>
/// Somebody plays while the disk fills up at any moment, a hundred times, to the last byte or nearly. The game must go on, and
/// once there is room the next start shows all that was done. Whoever closes before that misses only what came after. Linux lends it a small disk of its own.
/// </summary>
static class FullDiskBench
{
    const int Megabytes = 96;

    public static void Run(int times)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-disk").FullName;
        string mount = $"mount -t tmpfs -o size={Megabytes}m tmpfs '{folder}' && exec dotnet '{typeof(FullDiskBench).Assembly.Location}' play-on-full-disk '{folder}' {times}";
        using Process player = Process.Start("unshare", ["-rm", "sh", "-c", mount]);
        player.WaitForExit();
        if (player.ExitCode != 0) Console.WriteLine($"The game ended: {player.ExitCode}");
        Directory.Delete(folder, true);
    }

    public static void Play(string disk, int times)
    {
        TextWriter told = Console.Out;
        Console.SetOut(TextWriter.Null); // the game's log
        Random random = new(1);
        List<string> seen = [];
        int lost = 0, stuck = 0, atStart = 0, left = 0;
        List<string> errors = [];
        for (int i = 0; i < times; i++)
        {
            bool isFullAtStart = i > 0 && random.Next(5) == 0, leaves = random.Next(4) == 0;
            if (isFullAtStart) Fill();
            else Free();
            using TestGame game = new(Path.Combine(disk, "data"), turnedBy: TimeSpan.FromHours(i));
            game.WaitFor("Welcome");
            StageDirector.EnterTown();
            if (isFullAtStart)
            {
                atStart++;
                // Either the town opens, or a message says what to do, and the next click helps.
                game.Host.RunUntil(() => IsOpen() || Scenes.FindObject("Messages")?.Find("Body") != null, 60);
                Free();
            }
            if (!game.Host.RunUntil(IsOpen, 120))
            {
                stuck++;
                told.WriteLine($"{i}: the town never opened. {game.Errors.LastOrDefault()?.Split('\n')[0]}");
                continue;
            }
            string found = BusyHands.See(game.Game);
            if (seen.Count > 0 && !seen.Exists(state => PlayKillBench.IsSame(state, found)))
            {
                lost++;
                told.WriteLine($"{i}: found {found}\n   instead of {seen[^1]}");
            }
            if (game.Game.GameState.Balance.GetValue("Gold") < 500)
                game.Game.GameState.EarnCurrencies(new Currencies([Currency.CashCurrency(200_000), Currency.GoldCurrency(2000)]), CurrenciesEarnedReason.Quest, null);
            BusyHands hands = new(game.Game, random, frames => game.Host.Step(frames));
            Act(random.Next(30));
            StorageController.Save();
            StorageController.Finish();
            Fill();
            // Whoever leaves now may find any state from here on.
            seen = [BusyHands.See(game.Game)];
            Act(random.Next(1, 30));
            if (leaves) left++;
            else
            {
                Free();
                Act(random.Next(3));
                game.Host.RunFor(15);
                seen = [BusyHands.See(game.Game)];
            }
            errors.AddRange(game.Errors.Where(error => !error.Contains("No space left") && !error.Contains("disk is full") && !error.Contains("disk I/O error")));

            void Act(int deeds)
            {
                for (; deeds > 0; deeds--)
                {
                    hands.Act();
                    seen.Add(BusyHands.See(game.Game));
                }
            }
        }
        told.WriteLine($"{times} full disks, {atStart} of them at the start, {left} not freed before the game was closed: {lost} times something was lost, {stuck} times no town opened, {errors.Count} other errors");
        foreach (string error in errors.Distinct().Take(20)) told.WriteLine("  " + error);

        // Now and then a little room is left, so that something else is the first to find none.
        void Fill()
        {
            using FileStream ballast = File.Create(Path.Combine(disk, "ballast"));
            long room = new DriveInfo(disk).AvailableFreeSpace - (random.Next(2) == 0 ? 0 : random.Next(600_000));
            byte[] block = new byte[4096];
            try
            {
                for (; room > 0; room -= block.Length) ballast.Write(block);
            }
            catch (IOException)
            {
                // The game has taken the rest.
            }
        }

        void Free() => File.Delete(Path.Combine(disk, "ballast"));
        static bool IsOpen() => StageDirector.Stands("Game") && IsometricIsland.Current != null;
    }
}
