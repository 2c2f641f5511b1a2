using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>Who may come in. Accounts belong to a channel: registered ones to the first, those made for one machine to the second.</summary>
static class Accounts
{
    const int RegisteredChannel = 1, MachineChannel = 2, OnlyServer = 1;
    const int SaltBytes = 16, HashBytes = 32;
    const int TokensKept = 20, LastReservedId = 10_000;
    const string Newcomer = "server.newcomer";

    public static void AddTo(Routes routes)
    {
        routes.AddSlow("/Api/Register", Register);
        routes.AddSlow("/Api/Login", LogIn);
        routes.Add("/Api/Login/Into", Enter);
        routes.Add("/Api/Agreement", ShowAgreement);
    }

    static Answer ShowAgreement(Call call) =>
        Answer.Of(new JsonObject { ["user"] = call.Say("agreement.user"), ["privacy"] = call.Say("agreement.privacy") });

    static Answer Register(Call call)
    {
        string name = call.Fields.Text("name"), password = call.Fields.Text("pass");
        if (name.Length is < 3 or > 25 || name != name.Trim()) return call.Refuse("server.account_name");
        if (password.Length is < 5 or > 14) return call.Refuse("server.account_password");
        if (password != call.Fields.Text("pass2")) return call.Refuse("server.account_repeat");
        byte[] hash = Hash(password, RegisteredChannel);
        return call.Database.Transaction(() =>
        {
            if (PlayerOf(call, RegisteredChannel, name) > 0) return call.Refuse("server.account_taken");
            OpenAccount(call, RegisteredChannel, name, hash);
            return Answer.Done;
        });
    }

    static Answer LogIn(Call call)
    {
        int channel = call.Fields.Number("channel_id", RegisteredChannel, MachineChannel);
        string name = call.Fields.Text("channel_user_id"), password = call.Fields.Text("token");
        byte[]? known = call.Database.Bytes($"SELECT password FROM accounts WHERE channel = {channel} AND name = {name}");
        if (known == null ? channel == RegisteredChannel : !Matches(password, channel, known)) return call.Refuse("server.wrong_password");
        byte[]? hash = known == null ? Hash(password, channel) : null;
        return call.Database.Transaction(() =>
        {
            int player = PlayerOf(call, channel, name);
            return Welcome(call, channel, player > 0 ? player : OpenAccount(call, channel, name, hash!));
        });
    }

    /// <summary>The player steps into the town: the day's post arrives, and the game gets the whole profile.</summary>
    static Answer Enter(Call call)
    {
        int player = call.Player();
        call.Fields.Number("serverid", OnlyServer, OnlyServer);
        if (Neighbours.Is(call.Database, player)) throw new BadRequestException("Neighbours play by themselves.");
        Calendar.Greet(call.Town, player);
        NameNewcomer(call, player);
        string token = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        call.Database.Run($"INSERT INTO tokens (token, player) VALUES ({token}, {player})");
        call.Database.Run($"DELETE FROM tokens WHERE player = {player} AND rowid NOT IN (SELECT rowid FROM tokens WHERE player = {player} ORDER BY rowid DESC LIMIT {TokensKept})");
        JsonObject profile = call.Database.Row($"""
            SELECT id, name, icon, level, dqjyz, xl_level, xldqjyz, zb_level, commerce, xyz, dz, cf, frd, moyu, ftzt, now_island,
                jsdys, zpb, jps, yps, yes, newsif, first_charge, level_activity, gift_12 FROM players WHERE id = {player}
            """)!;
        profile["token"] = token;
        return Answer.Of(profile);
    }

    /// <summary>Whoever never chose a name goes by one in the language he plays in now.</summary>
    static void NameNewcomer(Call call, int player)
    {
        string chinese = Texts.Get(Newcomer, "zh") + player, english = Texts.Get(Newcomer, "en") + player;
        call.Database.Run($"UPDATE OR IGNORE players SET name = {call.Say(Newcomer) + player} WHERE id = {player} AND name IN ({chinese}, {english})");
    }

    /// <summary>Tokens stay good after a restart of the town and after the next log-in elsewhere.</summary>
    public static bool Knows(Database database, string token, long player) =>
        database.Number($"SELECT player FROM tokens WHERE token = {token}") == player;

    static Answer Welcome(Call call, int channel, int player)
    {
        JsonObject Server() => new()
        {
            ["id"] = OnlyServer, ["name"] = call.Say("server.name"), ["url"] = call.Address, ["state"] = 1, ["open"] = 2
        };
        string notice = $"notice.{Notice(call, player):00}";
        return Answer.Of(new JsonObject
        {
            ["user"] = new JsonObject { ["userid"] = player, ["channelid"] = channel },
            ["user_login_server"] = Server(),
            ["user_server"] = new JsonArray(Server()),
            ["recommend"] = new JsonArray(Server()),
            ["server"] = new JsonArray(Server()),
            ["notice"] = new JsonArray(new JsonObject { ["title"] = call.Say(notice + ".title"), ["content"] = call.Say(notice + ".content") })
        });
    }

    /// <summary>The first notice is for newcomers, the other nine take turns day by day.</summary>
    static int Notice(Call call, int player) =>
        call.Database.Number($"SELECT days FROM players WHERE id = {player}") == 0 ? 1 : 2 + call.Town.Today % 9;

    static int PlayerOf(Call call, int channel, string name) =>
        (int)call.Database.Number($"SELECT player FROM accounts WHERE channel = {channel} AND name = {name}");

    static int OpenAccount(Call call, int channel, string name, byte[] hash)
    {
        int player = (int)call.Database.Number($"SELECT max(id, {LastReservedId}) + 1 FROM players ORDER BY id DESC LIMIT 1", LastReservedId + 1);
        bool goesByName = channel == RegisteredChannel && Profiles.IsName(name) && !Profiles.IsTaken(call.Database, name);
        Profiles.Add(call.Database, player, goesByName ? name : call.Say(Newcomer) + player);
        call.Database.Run($"INSERT INTO accounts (channel, name, password, player) VALUES ({channel}, {name}, {hash}, {player})");
        return player;
    }

    static byte[] Hash(string password, int channel)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(SaltBytes);
        return [.. salt, .. Hash(password, channel, salt)];
    }

    static bool Matches(string password, int channel, byte[] known) =>
        CryptographicOperations.FixedTimeEquals(Hash(password, channel, known[..SaltBytes]), known.AsSpan(SaltBytes));

    /// <summary>Slow for what people think up. What a machine made is too long to be guessed and need not wait.</summary>
    static byte[] Hash(string password, int channel, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, channel == MachineChannel ? 1 : 600_000, HashAlgorithmName.SHA256, HashBytes);
}
