namespace Lanting.TownServer;

/// <summary>What happens of itself: with each new day, once a day for each player who comes in, once a week for the boards.</summary>
static class Calendar
{
    /// <summary>The town hears that a day has begun, or that its clock was put right.</summary>
    public static void Follow(TownHall town)
    {
        int today = town.Today;
        if (today == town.LastDay) return;
        town.Database.Transaction(() =>
        {
            if (today < town.LastDay) TakeBack(town.Database, today);
            Count(town.Database, today);
            Neighbours.Settle(town);
        });
        town.LastDay = today;
    }

    /// <summary>
    /// The clock was ahead for a while: whatever was given on a day still to come counts as given today. Else nobody would get it
    /// again before that day.
    /// </summary>
    static void TakeBack(Database database, int today)
    {
        database.Run($"UPDATE claims SET day = {today} WHERE day > {today}");
        database.Run($"UPDATE rebates SET day = {today} WHERE day > {today}");
    }

    /// <summary>
    /// The town's own count of days, by which cards run. It goes on with the clock and never back. Once a clock that was turned back has
    /// caught up with where it had been, the way there doesn't count again.
    /// </summary>
    static void Count(Database database, int today)
    {
        long seen = database.Number($"SELECT value FROM notes WHERE name = 'seen'", today), latest = database.Number($"SELECT value FROM notes WHERE name = 'latest'", today);
        long day = database.Number($"SELECT value FROM notes WHERE name = 'day'", Math.Max(today, database.Number($"SELECT max(paid_day) FROM cards")));
        day += today >= latest ? today - latest : Math.Max(0, today - seen);
        database.Run($"REPLACE INTO notes (name, value) VALUES ('day', {day}), ('seen', {today}), ('latest', {Math.Max(latest, today)})");
    }

    public static void Greet(TownHall town, int player)
    {
        Rankings.Settle(town);
        town.Database.Run($"INSERT OR IGNORE INTO attendance VALUES ({player}, {town.Today})");
        Bank.PayAllowances(town, player);
        if (town.Database.Run($"UPDATE players SET last_day = {town.Today}, days = days + 1 WHERE id = {player} AND last_day != {town.Today}") == 0) return;
        int days = (int)town.Database.Number($"SELECT days FROM players WHERE id = {player}") - 1;
        if (days == 0) PostOffice.Send(town, player, "mail.welcome.title", "mail.welcome.body", new Reward(Cash: 500, SilverKeys: 2));
        else Neighbours.Live(town, player, days);
    }
}
