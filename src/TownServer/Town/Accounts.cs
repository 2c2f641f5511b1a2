using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>Who may come in. Accounts belong to a channel: registered ones to the first, those made for one machine to the second.</summary>
static class Accounts
{
    const int RegisteredChannel = 1, MachineChannel = 2, OnlyServer = 1;
    const int LongestPassword = 14, FirstNumber = 100_000, Numbers = 900_000;
    const int SittingsKept = 200;
    const string Newcomer = "server.newcomer", NewcomerInOldBooks = "Neighbour";

    /// <summary>The prizes for levels are worth more than a first island earns. They wait until the player has sailed on.</summary>
    const int IslandsOfLevelPrizes = 2, EventIsClosed = 1;

    public static void AddTo(Routes routes)
    {
        routes.AddOpen("/Api/Register", Register);
        routes.AddOpen("/Api/Login", LogIn);
        routes.AddOpen("/Api/Agreement", call => Task.FromResult(ShowAgreement(call)));
        routes.Add("/Api/Login/Into", Enter);
    }

    static Answer ShowAgreement(Call call) =>
        Answer.Of(new JsonObject { ["user"] = call.Say("agreement.user"), ["privacy"] = call.Say("agreement.privacy") });

    static async Task<Answer> Register(Call call)
    {
        string name = call.Fields.Text("name"), password = call.Fields.Text("pass");
        if (name.Length is < 3 or > 25 || name != name.Trim()) return call.Refuse("server.account_name");
        if (!Profiles.IsDecent(name)) return call.Refuse("server.name_words");
        if (password.Length is < 5 or > LongestPassword) return call.Refuse("server.account_password");
        if (password != call.Fields.Text("pass2")) return call.Refuse("server.account_repeat");
        if (!call.Town.Brake.Allows(call.From)) return call.Refuse("server.too_many_tries");
        byte[] hash = await Passwords.Hash(password);
        return call.Database.Transaction(() =>
        {
            if (IsTaken()) return call.Refuse("server.account_taken");
            if (call.Database.Run($"UPDATE accounts SET password = {hash} WHERE channel = {RegisteredChannel} AND name = {name}") == 0) OpenAccount(call, RegisteredChannel, name, hash);
            return Answer.Done;
        });

        // Whoever was admitted by his key sets a new password with it.
        bool IsTaken()
        {
            (int player, byte[] known) = Find(call, RegisteredChannel, name);
            return player > 0 && (known != Passwords.OfNobody || !call.Fields.Has("key") || Keys.OwnerOf(call.Database, call.Fields.Text("key")) != player);
        }
    }

    /// <summary>A name that nobody has is refused like a wrong password, and takes as long: nobody shall learn who plays here.</summary>
    static async Task<Answer> LogIn(Call call)
    {
        int channel = call.Fields.Number("channel_id", RegisteredChannel, MachineChannel);
        string name = call.Fields.Text("channel_user_id"), secret = call.Fields.Text("token");
        if (channel == MachineChannel) return call.Database.Transaction(() => LogMachineIn(call, name, secret));
        (int player, byte[] known) = Find(call, channel, name);
        if (Keys.OwnerOf(call.Database, secret) is > 0 and var owner && owner == player) return Welcome(call, channel, player, secret);
        if (secret.Length > LongestPassword) return call.Refuse("server.wrong_password");
        if (!call.Town.Brake.Allows(call.From, name)) return call.Refuse("server.too_many_tries");
        if (!await Passwords.Matches(secret, known) || player == 0) return call.Refuse("server.wrong_password");
        call.Town.Brake.Forget(call.From, name);
        return call.Database.Transaction(() => Welcome(call, channel, player, Keys.Cut(call.Database, player)));
    }

    /// <summary>The first log-in opens the account.</summary>
    static Answer LogMachineIn(Call call, string name, string secret)
    {
        (int player, byte[] known) = Find(call, MachineChannel, name);
        if (player == 0 && !call.Town.Brake.Allows(call.From)) return call.Refuse("server.too_many_tries");
        if (player == 0) player = OpenAccount(call, MachineChannel, name, Passwords.HashSecret(secret));
        else if (!Passwords.MatchesSecret(secret, known)) return call.Refuse("server.wrong_password");
        return Welcome(call, MachineChannel, player, Keys.CutFrom(call.Database, player, secret));
    }

    /// <inheritdoc cref="TownServerHost.Readmit"/>
    public static (int Channel, string Name, string Secret)? Readmit(Database database, Func<int, string, bool> isPreferred)
    {
        List<(int Channel, string Name, int Player)> accounts = [.. database.Rows($"SELECT channel, accounts.name, player FROM accounts JOIN players ON id = player ORDER BY last_day DESC, days DESC")
            .Select(row => (row!.Number("channel"), row!["name"]!.GetValue<string>(), row!.Number("player")))];
        int at = accounts.FindIndex(account => isPreferred(account.Channel, account.Name));
        if (at < 0) at = accounts.FindIndex(account => account.Channel == MachineChannel);
        if (at < 0) return null;
        (int channel, string name, int player) = accounts[at];
        if (channel == RegisteredChannel) return (channel, name, Keys.Cut(database, player));
        string secret = RandomNumberGenerator.GetHexString(32, lowercase: true);
        database.Run($"UPDATE accounts SET password = {Passwords.HashSecret(secret)} WHERE channel = {MachineChannel} AND name = {name}");
        return (channel, name, secret);
    }

    /// <inheritdoc cref="TownServerHost.Admit"/>
    public static void Admit(Call call, string name, string key)
    {
        int player = Find(call, RegisteredChannel, name).Player;
        if (player == 0) player = OpenAccount(call, RegisteredChannel, name, hash: []);
        Keys.Keep(call.Database, player, key);
    }

    public static bool IsKnown(Call call, string name) => Find(call, RegisteredChannel, name).Player > 0;

    /// <summary>The player steps into the town: the day's post arrives, and the game gets the whole profile.</summary>
    static Answer Enter(Call call)
    {
        int player = call.Player();
        call.Fields.Number("serverid", OnlyServer, OnlyServer);
        Calendar.Greet(call.Town, player);
        NameNewcomer(call, player);
        string token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        call.Database.Run($"INSERT INTO sittings (token, player) VALUES ({token}, {player})");
        call.Database.Run($"DELETE FROM sittings WHERE player = {player} AND id <= (SELECT id FROM sittings WHERE player = {player} ORDER BY id DESC LIMIT 1 OFFSET {SittingsKept})");
        JsonObject profile = call.Database.Row($"""
            SELECT id, name, icon, level, dqjyz, xl_level, xldqjyz, zb_level, commerce, xyz, dz, cf, frd, moyu, ftzt, now_island,
                jsdys, zpb, jps, yps, yes, newsif, first_charge, level_activity, gift_12 FROM players WHERE id = {player}
            """)!;
        profile["token"] = token;
        profile["additions"] = 1;
        profile["level_activity"] = LevelActivity(call, player);
        return Answer.Of(profile);
    }

    /// <summary>Whether the prizes for levels are on for the player.</summary>
    public static long LevelActivity(Call call, int player) =>
        call.Database.Number($"SELECT CASE WHEN jsdys < {IslandsOfLevelPrizes} THEN {EventIsClosed} ELSE level_activity END FROM players WHERE id = {player}");

    /// <summary>Whoever never chose a name goes by one in the language he plays in now.</summary>
    static void NameNewcomer(Call call, int player)
    {
        string chinese = Texts.Get(Newcomer, "zh") + player, english = Texts.Get(Newcomer, "en") + player, old = NewcomerInOldBooks + player;
        call.Database.Run($"UPDATE OR IGNORE players SET name = {call.Say(Newcomer) + player} WHERE id = {player} AND name IN ({chinese}, {english}, {old})");
    }

    /// <summary>A sitting stays good after a restart of the town and after the next log-in elsewhere.</summary>
    /// <returns>0 for none of this player's.</returns>
    public static long SittingOf(Database database, int player, string token) =>
        database.Number($"SELECT id FROM sittings WHERE token = {token} AND player = {player}");

    /// <param name="key">Leads everything that follows to the player's own address. A machine may keep it for the next log-in.</param>
    static Answer Welcome(Call call, int channel, int player, string key)
    {
        JsonObject Server() => new()
        {
            ["id"] = OnlyServer, ["name"] = call.Say("server.name"), ["url"] = $"{call.Address}/{key}", ["state"] = 1, ["open"] = 2
        };
        string notice = $"notice.{Notice(call, player):00}";
        return Answer.Of(new JsonObject
        {
            ["user"] = new JsonObject { ["userid"] = player, ["channelid"] = channel, ["token"] = key },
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

    static (int Player, byte[] Password) Find(Call call, int channel, string name)
    {
        int player = (int)call.Database.Number($"SELECT player FROM accounts WHERE channel = {channel} AND name = {name}");
        return (player, call.Database.Bytes($"SELECT password FROM accounts WHERE channel = {channel} AND name = {name}") is { Length: > 0 } known ? known : Passwords.OfNobody);
    }

    static int OpenAccount(Call call, int channel, string name, byte[] hash)
    {
        int player = FreeNumber(call.Database, channel, name);
        bool goesByName = channel == RegisteredChannel && Profiles.IsName(name) && !Profiles.IsTaken(call.Database, name);
        Profiles.Add(call.Database, player, goesByName ? name : call.Say(Newcomer) + player);
        call.Database.Run($"INSERT INTO accounts (channel, name, password, player) VALUES ({channel}, {name}, {hash}, {player})");
        return player;
    }

    /// <summary>Follows from the account. If a town ever loses its book, everybody who returns is who he was.</summary>
    static int FreeNumber(Database database, int channel, string name)
    {
        byte[] hash = SHA256.HashData(Encoding.UTF8.GetBytes($"{channel} {name.ToUpperInvariant()}"));
        int number = FirstNumber + (int)(BitConverter.ToUInt32(hash) % Numbers);
        while (database.Number($"SELECT 1 FROM players WHERE id = {number}") == 1) number++;
        return number;
    }
}
