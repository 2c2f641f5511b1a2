namespace Lanting;

/// <summary>
/// Two hundred sittings, a day between them, in which somebody turns the clock by hours, days or a year, forward or back, and puts it right
/// again. Now and then the save is lost, too. The newest town must open each time, and nothing that is due each day may wait for longer than
/// the clock was wrong.
/// </summary>
static class ClockBench
{
    static readonly TimeSpan[] Turns = [TimeSpan.FromHours(5), TimeSpan.FromHours(-9), TimeSpan.FromDays(3), TimeSpan.FromDays(-12), TimeSpan.FromDays(365), TimeSpan.FromDays(-365)];

    public static void Run(int sittings)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-clocks").FullName;
        TextWriter told = Console.Out;
        Console.SetOut(TextWriter.Null); // the game's log
        Random random = new(1);
        int older = 0, draws = 0, gifts = 0, wrong = 0, losses = 0;
        bool wasRight = true;
        for (int sitting = 0; sitting < sittings; sitting++)
        {
            // A wrong clock for one sitting or two, a right one for two or three.
            TimeSpan turn = sitting % 5 < random.Next(1, 3) ? random.GetItems(Turns, 1)[0] : TimeSpan.Zero;
            if (turn != TimeSpan.Zero) wrong++;
            if (sitting > 0 && random.Next(5) == 0)
            {
                losses++;
                File.Delete(Path.Combine(folder, "Storage", Storage.OwnFile));
            }
            using TestGame game = new TestGame(folder, turnedBy: TimeSpan.FromDays(sitting) + turn).EnterTown();
            if (StorageController.GameRoot.Get("sitting", 0) != sitting) older++;
            StorageController.GameRoot.Set("sitting", sitting + 1);
            bool isRight = turn == TimeSpan.Zero;
            if (!Draw(game) && isRight && wasRight) draws++;
            if (!new Day(StorageController.GameRoot.GetStorageDict("day")).HasBegun() && isRight && wasRight) gifts++;
            wasRight = isRight;
            game.Host.RunFor(2);
        }
        Directory.Delete(folder, true);
        told.WriteLine($"{sittings} sittings, {wrong} with a wrong clock, {losses} times without a save: {older} times an older town; "
            + $"after a day with the right clock {draws} free draws and {gifts} gifts of the day were missing");
    }

    /// <summary>The day's free draw.</summary>
    static bool Draw(TestGame game)
    {
        int? free = null;
        MyGameServer.ChoujiangGet(_ => free = MyGameServer.Choujiang, 2);
        game.Host.RunUntil(() => free != null);
        if (free == 1) MyGameServer.ChoujiangSet(2);
        return free == 1;
    }

    /// <summary>What the town itself gives once a day hangs on this.</summary>
    sealed class Day(StorageDictionary storage) : DailyManager(storage)
    {
        bool _hasBegun;

        public bool HasBegun()
        {
            TryLapseDay();
            Serialize();
            return _hasBegun;
        }

        protected override void OnDayLapsed(TimeSpan timeSinceLapse) => _hasBegun = true;
    }
}
