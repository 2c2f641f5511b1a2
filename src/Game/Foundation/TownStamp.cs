using System.Security.Cryptography;

namespace Lanting;

/// <summary>How two saves of one town stand to each other.</summary>
public enum Kinship { Same, Later, Earlier, Apart }

/// <summary>
/// Whose town a save holds, and its line: every sitting in which it was played, and how often it changed then. A town
/// comes after another when its line holds the other's last change. Clocks aren't asked, they can be turned.
/// </summary>
public sealed class TownStamp
{
    const string Key = "Town", PlayerKey = "Player", AccountKey = "Account", ChangedKey = "Changed", LineKey = "Line";

    /// <summary>Enough for years of evenings. A town that was left alone for longer counts as another one.</summary>
    const int LongestLine = 100;

    static object? _stamped;

    static TownStamp() => Statics.OnReset(() => _stamped = null);

    readonly int _player;
    readonly List<(string Sitting, int Saves)> _line = [];

    TownStamp(StorageDictionary storage)
    {
        _player = storage.Get(PlayerKey, 0);
        Account = storage.Get(AccountKey, "");
        Changed = storage.GetDateTime(ChangedKey, default);
        if (!storage.Contains(LineKey)) return;
        foreach (string sitting in storage.GetList<string>(LineKey))
            if (sitting.Split(' ') is [var name, var count] && int.TryParse(count, out int saves)) _line.Add((name, saves));
    }

    /// <summary>Names the account without telling what its player types to log in, see <see cref="UserInfo.Account"/>.</summary>
    public string Account { get; }

    /// <summary>When the town was last saved, by the trusted clock. Only for players to read.</summary>
    public DateTime Changed { get; }

    /// <summary>A name for files: copies of several players lie side by side.</summary>
    public string Owner => Account != "" ? Account : _player != 0 ? _player.ToString() : "nobody";

    /// <summary>Our server doesn't tell capitals from small letters in a name. Whatever notes the account must not either.</summary>
    public static string AccountOf(int channel, string id) =>
        Convert.ToHexStringLower(SHA256.HashData(System.Text.Encoding.UTF8.GetBytes($"{channel} {string.Concat(id.Select(Small))}")))[..16];

    /// <summary>None for a save that no player has entered yet.</summary>
    public static TownStamp? Of(Dictionary<string, object?> root)
    {
        if (root.GetValueOrDefault("ForeverRoot") is Dictionary<string, object?> forever && forever.GetValueOrDefault(Key) is Dictionary<string, object?> node)
            return new TownStamp(new StorageDictionary(node));
        return root.GetValueOrDefault("GameRoot") is Dictionary<string, object?> game && game.ContainsKey(PlayerKey) ? new TownStamp(new StorageDictionary(game)) : null;
    }

    /// <summary>Whoever plays now has changed the open town.</summary>
    public static void Renew()
    {
        StorageDictionary storage = StorageController.ForeverRoot.GetStorageDict(Key);
        List<string> line = storage.GetList<string>(LineKey);
        // Each opening of the save begins a new sitting: it may have been an older copy.
        if (_stamped != storage.InternalDictionary) line.Add($"{RandomNumberGenerator.GetHexString(8, lowercase: true)} 0");
        _stamped = storage.InternalDictionary;
        string[] sitting = line[^1].Split(' ');
        line[^1] = $"{sitting[0]} {int.Parse(sitting[1]) + 1}";
        if (line.Count > LongestLine) line.RemoveAt(0);
        storage.Set(LineKey, line);
        storage.Set(PlayerKey, UserInfo.userID);
        storage.Set(AccountKey, UserInfo.Account);
        storage.Set(ChangedKey, AntiCheatDateTime.UtcNow);
    }

    /// <summary>The town that is open now goes on in the place of this one, also where the server knows only this one.</summary>
    public void GiveWay()
    {
        StorageDictionary storage = StorageController.ForeverRoot.GetStorageDict(Key);
        TownStamp here = new(storage);
        List<string> line = storage.GetList<string>(LineKey);
        // All of it: the server may have this town from before its last sitting.
        line.InsertRange(Math.Max(0, line.Count - 1), _line.Where(sitting => !here.Holds(sitting)).Select(sitting => $"{sitting.Sitting} {sitting.Saves}"));
        if (line.Count > LongestLine) line.RemoveRange(0, line.Count - LongestLine);
        storage.Set(LineKey, line);
    }

    /// <summary>The account that built the open town is lost, and another one goes on with it.</summary>
    public static void PassOn(string account)
    {
        StorageController.ForeverRoot.GetStorageDict(Key).Set(AccountKey, account);
        StorageController.Save();
    }

    /// <summary>Numbers are given by each server anew. Towns from before accounts were noted have nothing else.</summary>
    public bool IsOf(int player, string account) => Account != "" && account != "" ? Account == account : _player == player;

    public Kinship To(TownStamp other)
    {
        if (_line.Count == 0 || other._line.Count == 0) return Changed == other.Changed ? Kinship.Same : Changed > other.Changed ? Kinship.Later : Kinship.Earlier;
        if (_line[^1] == other._line[^1]) return Kinship.Same;
        return Holds(other._line[^1]) ? Kinship.Later : other.Holds(_line[^1]) ? Kinship.Earlier : Kinship.Apart;
    }

    static char Small(char letter) => char.IsAsciiLetterUpper(letter) ? char.ToLowerInvariant(letter) : letter;

    bool Holds((string Sitting, int Saves) last) => _line.Exists(sitting => sitting.Sitting == last.Sitting && sitting.Saves >= last.Saves);
}
