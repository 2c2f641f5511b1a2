using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.DataProtection;

namespace Lanting;

/// <summary>What one server knows an account by. No other server hears it.</summary>
/// <param name="Server">Its address; nothing for the own server, which has another one each time.</param>
/// <param name="IsPassword">The server gives no keys: the token is the password, enciphered.</param>
sealed record ServerKey(string Server, ChannelUser User, bool IsPassword = false);

/// <summary>
/// What opens the player's accounts. It lies in a file of its own, because new players empty the settings, and in a second one, because
/// whoever loses it loses his way to the town.
/// </summary>
sealed class KeyRing
{
    const string RingFile = "account.json", SecondFile = "account.copy.json", LockFolder = "Keys";
    const float SecondsUntilNextTry = 10;

    /// <summary>Only Linux has it.</summary>
    const string MachineFile = "/etc/machine-id";

    readonly List<ServerKey> _keys;

    /// <summary>Never leaves this machine. What new servers hear grows from it.</summary>
    readonly string _root;

    /// <param name="Seal">Tells a damaged file.</param>
    sealed record Content(List<ServerKey> Keys, string Root, string Seal = "")
    {
        public string RightSeal() => SealOf(string.Join(' ', Keys) + Root);
    }

    /// <summary>What older games kept: one secret for all servers.</summary>
    /// <param name="PasswordFor">The last account's token is its password at this server, enciphered.</param>
    sealed record OneSecret(ChannelUser? Here, ChannelUser Last, string? Seal = null, string? PasswordFor = null)
    {
        public string RightSeal() => SealOf($"{Here} {Last}{PasswordFor}");
    }

    KeyRing(List<ServerKey> keys, string root) => (_keys, _root) = (keys, root);

    /// <summary>The one used last comes first.</summary>
    public IReadOnlyList<ServerKey> Keys => _keys;

    /// <param name="server">The one that is asked now.</param>
    public static KeyRing Open(string server) => Read(RingFile, server) ?? Read(SecondFile, server) ?? new KeyRing([], NewRoot());

    public static bool IsSame(ChannelUser one, ChannelUser other) => TownStamp.AccountOf(one.Channel, one.Id) == TownStamp.AccountOf(other.Channel, other.Id);

    /// <summary>For a server that hasn't seen the account yet: the same each time, because its first answer may get lost.</summary>
    public string NewSecret(string server) => Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(_root), Encoding.UTF8.GetBytes(server)))[..32];

    /// <summary>This account is the one to use next time.</summary>
    /// <param name="isPassword">Its token is what the player typed.</param>
    public void Keep(string server, ChannelUser user, bool isPassword = false)
    {
        _keys.RemoveAll(known => known.Server == server && IsSame(known.User, user));
        _keys.Insert(0, new ServerKey(server, isPassword ? user with { Token = WithLock(safe => safe.Protect(user.Token)) } : user, isPassword));
        Write();
    }

    /// <summary>As its server wants to hear of it.</summary>
    public static ChannelUser Use(ServerKey key) =>
        key.IsPassword && key.User.Token != "" ? key.User with { Token = WithLock(safe => safe.Unprotect(key.User.Token)) } : key.User;

    /// <summary>
    /// The lock's own key is this user's, and where the system guards its users' secrets it guards that one, too. On Linux the machine has a part in it,
    /// so that a copy of the folder tells nobody the password. When any of it is lost the player types his password.
    /// </summary>
    /// <param name="isOld">Before the machine had a part in it.</param>
    static string WithLock(Func<IDataProtector, string> use, bool isOld = false)
    {
        try
        {
            string folder = Path.Combine(Files.DataFolder, LockFolder);
            Files.CreateFolder(folder);
            return use(DataProtectionProvider.Create(new DirectoryInfo(folder), keys =>
            {
                if (OperatingSystem.IsWindows()) keys.ProtectKeysWithDpapi();
            }).CreateProtector(RingFile, isOld ? [] : [File.Exists(MachineFile) ? File.ReadAllText(MachineFile) : ""]));
        }
        catch (Exception error) when (error is CryptographicException or IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The password isn't kept: {error.Message}");
            return "";
        }
    }

    /// <summary>A full disk keeps nobody out of his town: the files follow when there is room.</summary>
    void Write()
    {
        Content content = new(_keys, _root);
        byte[] bytes = JsonSerializer.SerializeToUtf8Bytes(content with { Seal = content.RightSeal() });
        try
        {
            foreach (string file in (string[])[SecondFile, RingFile]) Files.Replace(file, bytes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "account");
            ServerLink.Instance.AfterReal(SecondsUntilNextTry, Write);
        }
    }

    static KeyRing? Read(string file, string server)
    {
        if (Files.Read(file) is not { } bytes) return null;
        try
        {
            if (JsonSerializer.Deserialize<Content>(bytes) is { Keys: not null } ring && ring.Seal == ring.RightSeal()) return new KeyRing(ring.Keys, ring.Root);
            if (JsonSerializer.Deserialize<OneSecret>(bytes) is { Last: not null } old && (old.Seal ?? old.RightSeal()) == old.RightSeal()) return From(old, file, server);
            Log.Warn($"{file} is damaged.");
        }
        catch (JsonException error)
        {
            Log.Warn($"{file} is damaged: {error.Message}");
        }
        return null;
    }

    /// <summary>The secret belongs to the server that was played on last. That was the own one if it has written something since the log-in.</summary>
    static KeyRing From(OneSecret old, string file, string server)
    {
        string last = old.PasswordFor ?? (HomeServer.HasWrittenSince(File.GetLastWriteTimeUtc(Path.Combine(Files.DataFolder, file))) ? "" : server);
        bool isPassword = old.PasswordFor != null;
        KeyRing ring = new(old.Here != null && old.Here != old.Last ? [new ServerKey(last, old.Here)] : [], NewRoot());
        // Written at once: a new server may know what has grown from the root before anybody hears its answer.
        ring.Keep(last, isPassword ? old.Last with { Token = WithLock(safe => safe.Unprotect(old.Last.Token), isOld: true) } : old.Last, isPassword);
        return ring;
    }

    static string NewRoot() => RandomNumberGenerator.GetHexString(32, lowercase: true);
    static string SealOf(string content) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(content)))[..16];
}
