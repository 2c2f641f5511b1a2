using System.Security.Cryptography;
using System.Text;

namespace Lanting.TownServer;

/// <summary>
/// A key is what a log-in is answered with: the first part of the address at which this player, and nobody else, is served from
/// then on. A machine may keep it in place of a password. The book holds only its hash.
/// </summary>
static class Keys
{
    const int KeptEach = 100;

    /// <summary>A new one, for whoever has just typed his password.</summary>
    public static string Cut(Database database, int player) => Keep(database, player, RandomNumberGenerator.GetHexString(32, lowercase: true));

    /// <summary>Follows from a machine's secret: however often a game is started, it is the same key.</summary>
    public static string CutFrom(Database database, int player, string secret) =>
        Keep(database, player, Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes($"address of {player}")))[..32]);

    /// <returns>Whose key it is, 0 for none.</returns>
    public static int OwnerOf(Database database, string key) => (int)database.Number($"SELECT player FROM keys WHERE hash = {Hash(key)}");

    /// <summary>From now on it is the player's.</summary>
    public static string Keep(Database database, int player, string key)
    {
        database.Run($"INSERT OR IGNORE INTO keys (hash, player) VALUES ({Hash(key)}, {player})");
        database.Run($"DELETE FROM keys WHERE player = {player} AND rowid <= (SELECT rowid FROM keys WHERE player = {player} ORDER BY rowid DESC LIMIT 1 OFFSET {KeptEach})");
        return key;
    }

    static byte[] Hash(string key) => SHA256.HashData(Encoding.UTF8.GetBytes(key));
}
