using Xunit.Abstractions;

namespace Lanting;

/// <summary>The short form of bench wild.</summary>
public sealed class WildClickerTests(ITestOutputHelper output)
{
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void Whoever_clicks_wildly_pays_once_sees_what_he_wins_and_finds_out_of_every_window(int seed) => InTown.Play(game =>
    {
        GameState purse = game.Game.GameState;
        purse.GiveCurrencies(new Currencies([Currency.XPCurrency(purse.GetXpForLevel(16)), Currency.CashCurrency(2_000_000), Currency.GoldCurrency(3000), Currency.GoldKeyCurrency(500)]), CurrenciesEarnedReason.CheatMenu);
        using WildClicker hand = new(game, seed);
        try
        {
            hand.Play(600);
        }
        finally
        {
            output.WriteLine(string.Join(", ", hand.Seen.OrderByDescending(seen => seen.Value).Select(seen => $"{seen.Key} {seen.Value}")));
        }
    });
}
