using System.Runtime.CompilerServices;

namespace Lanting.TownServer;

/// <summary>What happens of itself: once a day for each player who comes in, once a week for the boards.</summary>
static class Calendar
{
    /// <summary>
    /// Where the clock was ahead for a while, whatever was given on a day still to come counts as given today. Else nobody would get it
    /// again before that day. A card pays the days that it still owes.
    /// </summary>
    public static void Follow(TownHall town)
    {
        int today = town.Today;
        if (today < town.LastDay)
        {
            foreach (string given in (string[])["claims", "rebates"]) town.Database.Run(FormattableStringFactory.Create($"UPDATE {given} SET day = {{0}} WHERE day > {{0}}", today));
            town.Database.Run($"UPDATE cards SET end_day = {today} + end_day - paid_day, paid_day = {today} WHERE paid_day > {today}");
        }
        town.LastDay = today;
    }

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
