/*
 * Simulates a newcomer's first hours and prints how town, purse and tale progress. The guided
 * tutorial is played to its end first; then a Resident plays in slices of game time, and after
 * each slice the earnings are noted and a line is printed if something is new or the tale stands
 * still. Tasks are judged by an event at the moment their turn comes. Both that event and the
 * income hang on the current game state, so they are attached again whenever it is replaced.
 */
using System.Globalization;

namespace Lanting;

/// <summary>
/// The first hours of a newcomer who follows the advisor: a line for each level and each ten tasks of the tale, and whenever the
/// tale has stood still for five minutes. At the end what part of the ingots the shops brought, and how many tasks were done before
/// their turn came.
/// </summary>
static class EveningBench
{
    /// <summary>
    /// Slice is in seconds of the game's clock, all the others in minutes.
    /// </summary>
    const double Slice = 20, Patience = 5, MinutesToNextLook = 30, FirstMinutes = 10, MinutesOfShare = 20;

    public static void Run(double hours, int seed)
    {
        using TestGame game = new();
        Player player = new(game);
        Income income = new();
        List<(double Minute, decimal Shops, decimal All)> earned = [];
        List<(int Number, bool IsDone)> tasks = [];
        GameState? purse = null;
        player.EnterTown(isNewcomer: true, guided: true);
        while (!game.Game.TutorialManager.InitialTutorialFinished) player.FollowGuide();
        Resident resident = new(game, new Random(seed));
        (int level, int task) = (0, 0);
        // With looked at the smallest number, the first pass of the loop looks round at once.
        double since = Time.UnscaledNow / 60, told = since, looked = double.MinValue, stillest = 0;
        Console.WriteLine("min  level tale                       cash jade  people  jobs   joy houses wait");
        while (Time.UnscaledNow < hours * 3600)
        {
            double minute = Time.UnscaledNow / 60;
            if (minute - looked > MinutesToNextLook)
            {
                resident.LookRound();
                looked = minute;
            }
            // A visit to a neighbour ends in a new game.
            if (purse != game.Game.GameState)
            {
                // Also true on the first pass, when purse is still null. A new state means a new
                // game, which knows nothing of the earlier watchers.
                income.Watch(purse = game.Game.GameState);
                game.Game.StoryQuests.Reached += (_, _) => Judge(game.Game.StoryQuests.Current);
            }
            resident.Play(Slice);
            // Read again, because the slice has moved the clock on.
            minute = Time.UnscaledNow / 60;
            earned.Add((minute, income.Cash.Shops, income.Cash.All));
            // Compared before task is overwritten below. From 19 to 20 the tens change and a line
            // is due; from 11 to 12 they don't.
            bool isNew = game.Game.GameState.Level != level || StoryQuests.Number / 10 != task / 10;
            if (StoryQuests.Number != task) (task, since, told) = (StoryQuests.Number, minute, Math.Max(told, minute - Patience));
            stillest = Math.Max(stillest, minute - since);
            // Without news, a line needs both five minutes on the same task and five since the
            // last line. A tale that stands still is thus told about every five minutes, not after
            // each slice.
            if (!isNew && (minute - since < Patience || minute - told < Patience)) continue;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{minute,3:0} {Describe(game.Game)} {resident.LongestWait,4:0}"));
            (level, told) = (game.Game.GameState.Level, minute);
        }
        Console.WriteLine($"The tale stood still for {stillest:0} minutes at most.");
        Console.WriteLine($"{tasks.Count(task => task.IsDone)} of {tasks.Count} tasks were done before their turn came: {string.Join(' ', tasks.Where(task => task.IsDone).Select(task => task.Number))}.");
        (double Minute, decimal Part)[] shares = [.. from begin in earned
            where begin.Minute >= FirstMinutes
            from end in earned.Where(end => end.Minute >= begin.Minute + MinutesOfShare).Take(1)
            select (begin.Minute, Share(end.Shops - begin.Shops, end.All - begin.All))];
        // Only some of the windows are printed: the first, and those where the tens of minutes
        // turn from even to odd, so those from about 10, 30 and 50. The least is sought among them
        // all. The run must pass minute 30, or there is no window to choose from.
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"Ingots from shops: {Share(income.Cash.Shops, income.Cash.All):0%} in all; in {MinutesOfShare} minutes "
            + $"{string.Join(", ", shares.Where((share, i) => i == 0 || (int)(share.Minute / 10) % 2 == 1 && (int)(shares[i - 1].Minute / 10) % 2 == 0).Select(share => $"from {share.Minute:0} {share.Part:0%}"))}, "
            + $"the least from {shares.MinBy(share => share.Part).Minute:0} {shares.Min(share => share.Part):0%}."));
        income.Tell(Console.WriteLine);

        void Judge(StoryQuestProperties? quest)
        {
            // Runs as the task becomes the current one, so a target already met was met
            // beforehand. Tasks measured by Story are left out, and so is the end of the tale,
            // where quest is null.
            if (quest is { Measure: not StoryMeasure.Story }) tasks.Add((StoryQuests.Number, StoryQuests.Progress(quest, IsometricIsland.Current!) >= quest.Target));
        }
    }

    /// <summary>
    /// The divisor is at least 1, so a stretch without earnings gives 0 instead of a division by
    /// zero.
    /// </summary>
    static decimal Share(decimal shops, decimal all) => shops / Math.Max(1, all);

    static string Describe(Game game)
    {
        IsometricIsland island = IsometricIsland.Current!;
        GameState purse = game.GameState;
        string task = game.StoryQuests.Current is { } quest ? $"{quest.Measure} {StoryQuests.Progress(quest, island)}/{quest.Target}" : "";
        // Level and progress make one number: level 7 with 0.4 of the way done shows as 7.4. The
        // widths match the heading printed by Run.
        return string.Create(CultureInfo.InvariantCulture,
            $"{purse.Level + purse.LevelProgress,6:0.0} {StoryQuests.Number,4} {task,-20} "
            + $"{purse.Balance.GetValue(GameState.CashCurrency),6:0} {purse.Balance.GetValue(GameState.GoldCurrency),4:0} {island.IslandState.Population,7} {island.IslandState.Jobs,5} "
            + $"{island.IslandState.Happiness,5} {game.GameStats.NumberOfBuildings,6}");
    }
}
