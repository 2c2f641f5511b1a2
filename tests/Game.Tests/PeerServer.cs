using System.Globalization;
using System.Net;
using System.Text.Json;
using Lanting.TownServer;

namespace Lanting;

/// <summary>
/// Somebody else's game server, inside the process: it speaks the protocol with exactly the members that it names. It knows no numbers of
/// claims and towns and no savings box. While it lives, the games that <see cref="Open"/> begins play there.
/// </summary>
public sealed class PeerServer : HttpMessageHandler
{
    const string FirstAddress = "http://peer.example";

    /// <summary>Kept by the game with a plain push; the number comes back in the profile.</summary>
    static readonly Dictionary<string, string> Pushes = new()
    {
        ["Level"] = "level", ["PracticeLevel"] = "xl_level", ["Equipment"] = "zb_level", ["Commerce"] = "commerce", ["Icon"] = "icon", ["Name"] = "name", ["Wealth"] = "cf",
        ["Prosperity"] = "frd", ["Moyu"] = "moyu", ["Newsif"] = "newsif", ["Ftzt"] = "ftzt", ["Dqjyz"] = "dqjyz", ["Zpb"] = "zpb", ["Jps"] = "jps", ["Yps"] = "yps", ["Yes"] = "yes",
        ["NowDuration"] = "now_island", ["Xldqjyz"] = "xldqjyz", ["FirstCharge"] = "first_charge", ["LimitedGift"] = "gift_12"
    };

    readonly Elsewhere _elsewhere = new(FirstAddress);
    readonly Dictionary<string, string> _passwords = [];
    readonly List<(string Channel, string Account, string Secret)> _accounts = [];
    readonly Dictionary<(string Address, int Number), Player> _players = [];
    readonly List<(string Path, Trouble Trouble, int Code)> _troubles = [];
    readonly string _key = Guid.NewGuid().ToString();
    int _lastNumber = 100;

    /// <summary>What a player owns on one server of the list.</summary>
    public sealed class Player
    {
        /// <summary>By the names of the protocol: "cf" ingots, "moyu" jade …</summary>
        public Dictionary<string, object> Profile { get; } = new()
        {
            ["name"] = "小满", ["icon"] = 0, ["level"] = 1, ["dqjyz"] = 0, ["xl_level"] = 1, ["xldqjyz"] = 0, ["zb_level"] = "-1,-1,-1", ["commerce"] = "", ["xyz"] = 0, ["dz"] = 0,
            ["cf"] = 1500, ["frd"] = 0, ["moyu"] = 25, ["ftzt"] = 0, ["now_island"] = 0, ["jsdys"] = 1, ["zpb"] = 1, ["jps"] = 0, ["yps"] = 5, ["yes"] = 0, ["newsif"] = 1,
            ["first_charge"] = 1, ["level_activity"] = 2, ["gift_12"] = 1
        };

        public byte[]? Town { get; set; }
        public List<Dictionary<string, object>> Letters { get; } = [];
        public List<(int Id, string GoodsId, string Number, bool IsPaid)> Orders { get; } = [];
        public Dictionary<int, string> Cards { get; } = [];

        /// <summary>Codes, "level 5", "top-up 30": what was given once.</summary>
        public HashSet<string> Given { get; } = [];
        public int Yuan { get; set; }

        public long this[string key]
        {
            get => Convert.ToInt64(Profile[key], CultureInfo.InvariantCulture);
            set => Profile[key] = value;
        }
    }

    public enum Trouble
    {
        /// <summary>The server did what was asked, and the game never hears of it.</summary>
        LostAnswer,

        /// <summary>The server never heard of it.</summary>
        LostQuestion,

        /// <summary>Nothing was done; the code tells why not.</summary>
        Refusal,

        /// <summary>Nothing was done; the code is the line's own, 500 say.</summary>
        Status
    }

    public string Address { get; set; } = FirstAddress;

    /// <summary>Whoever has typed his password gets a key that stands for it.</summary>
    public bool GivesKeys { get; init; }

    /// <summary>What opens accounts here, and all that was tried.</summary>
    public HashSet<string> Secrets { get; } = [];

    /// <summary>Servers of the list, each with towns of its own.</summary>
    public int Servers { get; init; } = 1;

    /// <summary>What a code brings: type 2 a reward, 3 goods of the shop, 1 nothing.</summary>
    public Dictionary<string, (int Type, object? Reward)> Codes { get; } = new() { ["BAOZI"] = (2, Reward(cash: 500)), ["MOYU"] = (3, new { goods_id = "108_moyu" }) };

    /// <summary>Nothing gets through.</summary>
    public bool IsDown { get; set; }

    /// <summary>Card dates with a time of the day.</summary>
    public bool TellsTimes { get; set; }

    /// <summary>All requests that reached the server, without "/Api/".</summary>
    public List<string> Heard { get; } = [];

    public static object Reward(int cash = 0, int gold = 0) => new { moyu = gold, cf = cash, jps = 0, yps = 0, xlcl = "0,0", equip = "0,0", prop = "0,0" };

    /// <summary>A game of this server's players.</summary>
    public TestGame Open(string? dataFolder = null) => new(dataFolder, () => Http.Handler = this);

    /// <summary>The player who is logged in, on the server that he chose.</summary>
    public Player Me => _players[(MyGameServer.serverUrl, UserInfo.userID)];

    /// <summary>What becomes of the next questions for a path.</summary>
    /// <param name="path">Without "/Api/".</param>
    /// <param name="code">Of a refusal or status.</param>
    public void Plan(string path, Trouble trouble, int code = 0, int times = 1)
    {
        lock (_players) _troubles.AddRange(Enumerable.Repeat((path, trouble, code), times));
    }

    /// <summary>The line is good again.</summary>
    public void Mend()
    {
        IsDown = false;
        lock (_players) _troubles.Clear();
    }

    /// <summary>The number of the letter, which holds a present or, by the id of its goods, something of the shop.</summary>
    public int Write(object reward, string goodsId = "")
    {
        int number = ++_lastNumber;
        Me.Letters.Add(new Dictionary<string, object>
        {
            ["id"] = number, ["type"] = goodsId == "" ? 2 : 3, ["title"] = "信", ["time"] = "2026-03-01 08:00:00", ["content"] = "…", ["read"] = 1, ["receive"] = 2,
            ["reward"] = goodsId == "" ? reward : new { goods_id = goodsId }
        });
        return number;
    }

    protected override void Dispose(bool disposing)
    {
        _elsewhere.Dispose();
        base.Dispose(disposing);
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled)
    {
        if (IsDown) throw new HttpRequestException("the line is dead");
        string url = request.RequestUri!.ToString();
        if (request.Method != HttpMethod.Post) return Download(url);
        string[] parts = url.Split("/Api/");
        (string server, string path) = (parts[0], parts[1]);
        byte[] town = [];
        string fields = "";
        if (request.Content is MultipartFormDataContent form)
        {
            foreach (HttpContent field in form)
                if (field.Headers.ContentDisposition!.Name!.Trim('"') is var name && name == "file") town = await field.ReadAsByteArrayAsync(cancelled);
                else fields += $"&{name}={await field.ReadAsStringAsync(cancelled)}";
        }
        else if (await request.Content!.ReadAsStringAsync(cancelled) is { Length: > 0 } body) fields = Envelope.Open(JsonElement.Parse(body).GetProperty("parameter").GetString()!);
        Dictionary<string, string> asked = fields.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=', 2)).ToDictionary(pair => pair[0], pair => pair[1]);

        lock (_players)
        {
            int next = _troubles.FindIndex(trouble => trouble.Path == path);
            (Trouble? trouble, int code) = next < 0 ? (null, 0) : ((Trouble?)_troubles[next].Trouble, _troubles[next].Code);
            if (next >= 0) _troubles.RemoveAt(next);
            if (trouble == Trouble.LostQuestion) throw new HttpRequestException("the question got lost");
            Heard.Add(path);
            if (trouble == Trouble.Status) return new HttpResponseMessage((HttpStatusCode)code) { Content = new StringContent("trouble") };
            object answer = trouble == Trouble.Refusal ? No("今天不行", code) : Answer(server, path, asked, town);
            if (trouble == Trouble.LostAnswer) throw new HttpRequestException("the answer got lost");
            return new HttpResponseMessage { Content = new StringContent(JsonSerializer.Serialize(answer)) };
        }
    }

    /// <summary>Towns lie at addresses of their own. Whoever only knocks hears that there is no such page.</summary>
    HttpResponseMessage Download(string url)
    {
        lock (_players)
            return _players.FirstOrDefault(player => TownAddress(player.Key) == url).Value?.Town is { } town
                ? new HttpResponseMessage { Content = new ByteArrayContent(town) }
                : new HttpResponseMessage(HttpStatusCode.NotFound);
    }

    static string TownAddress((string Server, int Player) key) => $"{key.Server}/towns/{key.Player}";

    static object Yes(object? data = null) => new { code = 1, msg = "", data = data ?? "" };
    static object No(string reason, int code = 0) => new { code, msg = reason };

    object Answer(string server, string path, Dictionary<string, string> asked, byte[] town)
    {
        if (path is "Register" or "Login") Secrets.UnionWith(asked.Where(field => field.Key is "pass" or "token" or "key").Select(field => field.Value).Append(_key));
        switch (path)
        {
            case "Register": return _passwords.TryAdd(asked["name"], asked["pass"]) ? Yes() : No("用户名已存在");
            case "Login": return LogIn(asked["channel_id"], asked["channel_user_id"], asked["token"]);
            case "Agreement": return Yes(new { user = "用户协议", privacy = "隐私政策" });
        }
        int number = Number(asked.GetValueOrDefault("userid") ?? asked["user_id"]);
        if (!_players.TryGetValue((server, number), out Player? player))
        {
            if (path != "Login/Into") return No("用户不存在", path == "Home/Down" ? 2 : 0);
            _players[(server, number)] = player = new Player();
        }
        if (path.StartsWith("User/") && Pushes.TryGetValue(path[5..], out string? value))
        {
            player.Profile[value] = long.TryParse(asked["num"], out long count) ? count : asked["num"];
            return Yes();
        }
        switch (path)
        {
            case "Login/Into": return Yes(new Dictionary<string, object>(player.Profile) { ["id"] = number, ["token"] = $"t{number}" });
            case "Home/Down": return player.Town == null ? No("没有存档", 2) : Yes(TownAddress((server, number)));
            case "Home/Upload":
                if (asked["token"] != $"t{number}") return No("登录已失效");
                player.Town = town;
                return Yes();
            case "User/Jsdys":
                player["jsdys"] = Math.Max(player["jsdys"], Number(asked["num"]));
                return new { code = 1, msg = "", info = new { jsdys = player["jsdys"] } };
            case "User/Xianyou":
                player["xyz"] = Math.Max(0, player["xyz"] - Number(asked["num"]));
                return Yes();
            case "User/GetXlspZb": return new { code = 1, msg = "", info = new { xlsps = Array.Empty<object>(), zbs = Array.Empty<object>() } };
            case "User/Info" or "Friend/Search": return Yes(player.Profile);

            case "Mail": return player.Letters.Count > 0 ? Yes(player.Letters) : No("暂无邮件", 2);
            case "Mail/Read": return Letter("mail_id") is { } letter ? Done(() => letter["read"] = 2) : No("邮件不存在");
            case "Mail/Receive": return Letter("mail_id") is not { } present ? No("邮件不存在") : present["receive"] is 1 ? No("奖励已领取") : Done(() => present["receive"] = 1);
            case "Mail/Delete": return Letter("mailid") is { } old ? Done(() => player.Letters.Remove(old)) : No("邮件不存在");

            case "Order/Create":
                int order = ++_lastNumber;
                player.Orders.Add((order, asked["goods_id"], $"L{order}", false));
                return Yes(new { order_id = order, game_order = $"L{order}" });
            case "Order": return Yes(player.Orders.Where(order => order.IsPaid).Select(order => new { id = order.Id, goods_id = order.GoodsId }));
            case "Order/Goods": return player.Orders.RemoveAll(order => order.IsPaid && order.Id == Number(asked["order_id"])) > 0 ? Yes() : No("订单不存在");
            case "Order/RedeemCode":
                if (!Codes.TryGetValue(asked["cdkey"], out var gift)) return No("兑换码不存在");
                return Once(asked["cdkey"], "兑换码已使用") ?? Yes(new { reward_type = gift.Type, reward = gift.Reward });

            case "User/BuyCard":
                int card = Number(asked["type"]);
                player.Cards[card] = Time.UtcNow.AddDays(card switch { 1 => 7, 2 => 30, _ => 365 }).ToString(TellsTimes ? "yyyy-MM-dd HH:mm:ss" : "yyyy-MM-dd", CultureInfo.InvariantCulture);
                return Yes(new { type = card, end_date = player.Cards[card] });
            case "User/GetCard": return Yes(player.Cards.Select(card => new { type = card.Key, if_buy = 1, end_date = card.Value }));
            case "Activity/RechargeTotal": return Yes(new { total = player.Yuan, gift = Taken("top-up") });
            case "Activity/RechargeTotalReceive": return Once($"top-up {asked["number"]}") ?? Yes();
            case "Activity/Level": return Yes(new { gift = Taken("level") });
            case "Activity/LevelReceive": return Once($"level {asked["number"]}") ?? Yes();
            case "Activity/RechargeRebate": return Yes(new[] { new { goods_id = "120_fanli", status = player.Given.Contains("120_fanli") ? 2 : 1 } });
            case "Activity/RechargeRebateReceive": return Once(asked["goods_id"]) ?? Yes();
            case "Activity/LuckDraw": return Yes(new { status = 0 });
            default: return Yes();
        }

        Dictionary<string, object>? Letter(string field) => player.Letters.Find(letter => letter["id"] is int id && id == Number(asked[field]));
        object? Once(string gift, string refusal = "奖励已领取") => player.Given.Add(gift) ? null : No(refusal);
        IEnumerable<object> Taken(string kind) => player.Given.Where(gift => gift.StartsWith(kind + " ")).Select(gift => new { number = Number(gift[(kind.Length + 1)..]) });

        static object Done(Action change)
        {
            change();
            return Yes();
        }
    }

    /// <summary>Registered names need their password; any other account is opened by its first log-in.</summary>
    object LogIn(string channel, string account, string secret)
    {
        int known = _accounts.FindIndex(other => (other.Channel, other.Account) == (channel, account));
        if (channel == "1" ? secret != _key && _passwords.GetValueOrDefault(account) != secret : known >= 0 && _accounts[known].Secret != secret) return No("账号或密码错误");
        if (known < 0)
        {
            known = _accounts.Count;
            _accounts.Add((channel, account, secret));
        }
        object[] servers = [.. Enumerable.Range(1, Servers).Select(id => new { id, name = $"{id}区", url = id == 1 ? Address : $"{Address}/{id}", state = 1, open = 2 })];
        object user = GivesKeys && channel == "1" ? new { userid = known + 1, channelid = channel, token = _key } : new { userid = known + 1, channelid = channel };
        return Yes(new { user, user_login_server = servers[0], user_server = servers[..1], recommend = (object?)null, server = servers, notice = Array.Empty<object>() });
    }

    /// <summary>What the channel tells the server of a payment is a matter of those two.</summary>
    public void Pay(string goodsId)
    {
        int order = ++_lastNumber;
        Me.Orders.Add((order, goodsId, $"L{order}", true));
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
