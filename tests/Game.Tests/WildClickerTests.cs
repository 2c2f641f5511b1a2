/*
 * Lets a WildClicker play with a fixed seed and passes if it has gathered no errors. The tally of
 * what it saw is written in a finally block, so a run that throws reports it too.
 */
using Xunit.Abstractions;

namespace Lanting;

/// <summary>The short form of bench wild.</summary>
public sealed class WildClickerTests(ITestOutputHelper output)
{
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void Whoever_clicks_wildly_gets_what_he_pays_sees_what_he_wins_and_finds_out_of_every_window(int seed)
    {
        using WildClicker hand = new(seed);
        try
        {
            hand.Play(600);
        }
        finally
        {
            output.WriteLine(string.Join(", ", hand.Seen.OrderByDescending(seen => seen.Value).Select(seen => $"{seen.Key} {seen.Value}")));
        }
        Assert.Empty(hand.Errors);
    }
}
