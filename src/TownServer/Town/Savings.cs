namespace Lanting.TownServer;

/// <summary>
/// The box that pays for everything in the payment window. Each day in town after the first puts one yuan in, each new level a tenth of its
/// number. Only what was put in and taken out counts, so no lost or restored save fills it again.
/// </summary>
static class Savings
{
    const int LevelsPerYuan = 10;

    public static int In(TownHall town, int player)
    {
        int level = (int)town.Database.Number($"SELECT level FROM players WHERE id = {player}");
        (int tens, int rest) = Math.DivRem(level, LevelsPerYuan);
        int ofLevels = LevelsPerYuan * tens * (tens - 1) / 2 + tens * (rest + 1);
        int ofDays = Math.Max((int)town.Database.Number($"SELECT days FROM players WHERE id = {player}") - 1, 0);
        return Math.Max(ofLevels + ofDays - (int)town.Database.Number($"SELECT sum(yuan) FROM withdrawals WHERE player = {player}"), 0);
    }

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
