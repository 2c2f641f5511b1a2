namespace Lanting;

/// <summary>Evenings of somebody who clicks five times a second on whatever shows. It throws when a series of clicks pays twice, a prize goes unseen, or a window has no way out.</summary>
static class WildBench
{
    public static void Run(double hours, int seeds)
    {
        for (int seed = 1; seed <= seeds; seed++)
        {
            using TestGame game = new TestGame().EnterTown();
            GameState purse = game.Game.GameState;
            purse.GiveCurrencies(new Currencies([Currency.XPCurrency(purse.GetXpForLevel(16)), Currency.CashCurrency(2_000_000), Currency.GoldCurrency(3000), Currency.GoldKeyCurrency(500)]), CurrenciesEarnedReason.CheatMenu);
            using WildClicker hand = new(game, seed);
            hand.Play(hours * 3600);
            Console.WriteLine($"{seed}: {string.Join(", ", hand.Seen.OrderByDescending(seen => seen.Value).Select(seen => $"{seen.Key} {seen.Value}"))}{string.Concat(game.Errors.Distinct().Select(error => "\n   " + error))}");
        }
    }
}
