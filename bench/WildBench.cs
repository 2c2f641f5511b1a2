namespace Lanting;

/// <summary>
/// Evenings of somebody who clicks five times a second on whatever shows, gives up and leaves in the middle, with a purse that is mostly
/// too small. It stops when a series of clicks pays twice, money brings nothing, a prize goes unseen, or a window has no way out.
/// </summary>
static class WildBench
{
    public static void Run(double hours, int seeds, int first)
    {
        TextWriter told = Console.Out;
        Console.SetOut(TextWriter.Null); // the game's log
        for (int seed = first; seed < first + seeds; seed++)
        {
            using WildClicker hand = new(seed);
            try
            {
                hand.Play(hours * 3600);
            }
            catch (InvalidOperationException error)
            {
                told.WriteLine($"{seed}: {error.Message}");
            }
            told.WriteLine($"{seed}: {hand.Ends} ends, {List(hand.Deals)}; {List(hand.Seen)}");
        }

        static string List<T>(IReadOnlyDictionary<T, int> counts) => string.Join(", ", counts.OrderByDescending(count => count.Value).Select(count => $"{count.Key} {count.Value}"));
    }
}
