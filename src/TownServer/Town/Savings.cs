namespace Lanting.TownServer;

/// <summary>
/// The box that pays for everything in the payment window. Days in town after the first fill it, each a little more than the one before,
/// and levels beyond the tenth: a newcomer's purse is small, and the dearest prizes ask for tens of thousands. Only what was put in and
/// taken out counts, so no lost or restored save fills it again.
/// </summary>
static class Savings
{
    const int LevelsPerYuan = 10, FirstLevels = 10;

    public static int In(TownHall town, int player)
    {
        int level = (int)town.Database.Number($"SELECT level FROM players WHERE id = {player}"), days = (int)town.Database.Number($"SELECT days FROM players WHERE id = {player}");
        (int tens, int rest) = Math.DivRem(Math.Max(level - FirstLevels, 0), LevelsPerYuan);
        int ofLevels = LevelsPerYuan * tens * (tens - 1) / 2 + tens * (rest + 1);
        int ofDays = OfDays(Math.Max(days - 1, 0));
        return Math.Max(ofLevels + ofDays - (int)town.Database.Number($"SELECT sum(yuan) FROM withdrawals WHERE player = {player}"), 0);
    }

    /// <summary>Eight yuan after two weeks, 30 after a month, 8,000 after a year, and enough for the dearest prize in well under two.</summary>
    static int OfDays(int days) => (int)Math.Min(int.MaxValue / 2, (long)days * (days + 15) * (days + 180) / 9000);

    /// <summary>Takes nothing when there is too little.</summary>
    public static bool Take(TownHall town, int player, int order, int yuan)
    {
        if (In(town, player) < yuan) return false;
        town.Database.Run($"INSERT INTO withdrawals VALUES ({order}, {player}, {yuan})");
        return true;
    }

    /// <summary>For stages and tests, which have no months to play.</summary>
    public static int AddDays(TownHall town, int days) => town.Database.Run($"UPDATE players SET days = days + {days} WHERE neighbour IS NULL");
}
