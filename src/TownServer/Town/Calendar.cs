namespace Lanting.TownServer;

/// <summary>What happens of itself: once a day for each player who comes in, once a week for the boards.</summary>
static class Calendar
{
    public static void Greet(TownHall town, int player)
    {
        Rankings.Settle(town);
        Bank.PayAllowances(town, player);
        if (town.Database.Run($"UPDATE players SET last_day = {town.Today}, days = days + 1 WHERE id = {player} AND last_day != {town.Today}") == 0) return;
        int days = (int)town.Database.Number($"SELECT days FROM players WHERE id = {player}") - 1;
        if (days == 0) PostOffice.Send(town, player, "mail.welcome.title", "mail.welcome.body", new Reward(Cash: 500, SilverKeys: 2));
        else Neighbours.Live(town, player, days);
    }
}
