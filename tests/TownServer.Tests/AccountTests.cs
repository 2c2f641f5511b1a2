using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;

namespace Lanting.TownServer.Tests;

public sealed class AccountTests : IDisposable
{
    readonly Visitor _visitor = new();

    public void Dispose() => _visitor.Dispose();

    [Fact]
    public void A_newcomer_gets_the_whole_profile_with_the_start_balance()
    {
        JsonObject profile = (JsonObject)_visitor.Enter(_visitor.LogIn());

        Assert.Equal(27, profile.Count);
        Assert.All(profile, member => Assert.NotNull(member.Value));
        Assert.Equal("1 0 1 1 -1,-1,-1 1500 25 5 0 3", string.Join(' ', from name in "level dqjyz xl_level xldqjyz zb_level cf moyu yps jps zpb".Split(' ') select profile[name]));
        Assert.Equal(8, _visitor.Post("/Api/User/GetIslands", $"userid={profile["id"]}")["data"]!.AsArray().Count);
        Assert.Equal(27, _visitor.Post("/Api/User/GetXlspZb", $"userid={profile["id"]}")["info"]!["xlsps"]!.AsArray().Count);
    }

    [Fact]
    public void Only_a_name_that_nobody_chose_follows_the_language()
    {
        int player = _visitor.LogIn();
        Assert.Equal($"东家{player}", NameIn("zh-CN"));
        Assert.Equal($"Boss{player}", NameIn("en-US"));
        _visitor.Post("/Api/User/Name", $"userid={player}&num=小满");
        Assert.Equal("小满", NameIn("en-US"));

        string NameIn(string language) => (string)_visitor.Post("/Api/Login/Into", $"userid={player}&serverid=1&channelid=2", language)["data"]!["name"]!;
    }

    [Theory]
    [InlineData("name=Xiaoman&pass=noodles&pass2=noodles", 1)]
    [InlineData("name=Xiaoman&pass=noodles&pass2=nodles", 0)]
    [InlineData("name=Li&pass=noodles&pass2=noodles", 0)]
    [InlineData("name=Xiaoman&pass=1234&pass2=1234", 0)]
    [InlineData("name=Xiaoman&name=Li&pass=noodles&pass2=noodles", 1)]
    public void Registration_checks_what_it_is_given(string fields, int code) => Assert.Equal(code, (int)_visitor.Post("/Api/Register", fields)["code"]!);

    [Fact]
    public void An_account_opens_only_with_its_password_or_the_key_it_was_given()
    {
        _visitor.Post("/Api/Register", "name=Xiaoman&pass=noodles&pass2=noodles");
        Assert.Equal(0, (int)_visitor.Post("/Api/Register", "name=XIAOMAN&pass=noodles&pass2=noodles")["code"]!);

        Assert.Null(_visitor.Greet(LogIn("noodle")));
        Assert.Null(_visitor.Greet(LogIn("noodles", name: "Nobody")));
        JsonNode answer = LogIn("noodles");
        int player = _visitor.Greet(answer)!.Value;
        string key = (string)answer["data"]!["user"]!["token"]!;
        Assert.Equal(player, _visitor.Greet(LogIn(key)));
        Assert.Equal(player, (int)_visitor.Enter(player)["id"]!);
        Assert.Null(_visitor.Greet(LogIn(key[1..] + "0")));
    }

    [Fact]
    public void Guessing_is_slowed_but_the_owner_gets_in()
    {
        _visitor.Post("/Api/Register", "name=Xiaoman&pass=noodles&pass2=noodles");
        string key = (string)LogIn("noodles")["data"]!["user"]!["token"]!;

        string[] answers = [.. Enumerable.Range(0, 40).AsParallel().WithDegreeOfParallelism(40).Select(i => (string)LogIn($"guess{i}")["msg"]!)];
        Assert.Equal(10, answers.Count(answer => answer == "账号或密码不对。"));
        Assert.Equal(0, (int)LogIn("noodles")["code"]!);
        Assert.Equal(1, (int)LogIn(key)["code"]!);
        _visitor.Uptime += TimeSpan.FromSeconds(10);
        Assert.Equal(["账号或密码不对。", answers.First(answer => answer != "账号或密码不对。")], new[] { "one more", "too soon" }.Select(guess => (string)LogIn(guess)["msg"]!));

        using SocketsHttpHandler elsewhere = new() { ConnectCallback = ConnectFromElsewhere };
        using Visitor owner = new(_visitor.Address, elsewhere);
        Assert.Equal(1, (int)LogIn("noodles", at: owner)["code"]!);

        static async ValueTask<Stream> ConnectFromElsewhere(SocketsHttpConnectionContext context, CancellationToken end)
        {
            Socket socket = new(SocketType.Stream, ProtocolType.Tcp);
            socket.Bind(new IPEndPoint(IPAddress.Parse("127.0.0.2"), 0));
            await socket.ConnectAsync(context.DnsEndPoint, end);
            return new NetworkStream(socket, ownsSocket: true);
        }
    }

    [Fact]
    public void A_stranger_learns_from_no_refusal_who_has_an_account()
    {
        _visitor.Post("/Api/Register", "name=Xiaoman&pass=noodles&pass2=noodles");
        Assert.Equal(Refusals("Xiaoman"), Refusals("Nobody"));
        Assert.InRange(Milliseconds("Xiaoman") / Milliseconds("Nobody"), 0.05, 20);

        IEnumerable<string> Refusals(string name) => [.. Enumerable.Range(0, 12).Select(i => (string)LogIn($"guess{i}", name)["msg"]!)];

        double Milliseconds(string name)
        {
            using Visitor fresh = new();
            if (name != "Nobody") fresh.Post("/Api/Register", $"name={name}&pass=noodles&pass2=noodles");
            return Enumerable.Range(0, 3).Min(i =>
            {
                long begin = Stopwatch.GetTimestamp();
                LogIn($"guess{i}", name, fresh);
                return Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
            });
        }
    }

    [Fact]
    public void Nobody_opens_accounts_by_the_hundred()
    {
        int Count(Func<int, string> fields, string path) => Enumerable.Range(0, 30).Count(i => (int)_visitor.Post(path, fields(i))["code"]! == 1);
        Assert.Equal(10, Count(i => $"channel_id=2&channel_user_id=m{i}&channel_user_name=m{i}&token=secret&version=1", "/Api/Login"));
        Assert.Equal(0, Count(i => $"name=Xiaoman{i}&pass=noodles&pass2=noodles", "/Api/Register"));
    }

    [Fact]
    public void Nobody_acts_in_another_players_name()
    {
        int player = _visitor.LogIn(), other = _visitor.LogIn("other");

        foreach ((string path, string fields) in new[]
        {
            ("/Api/Login/Into", "serverid=1&channelid=2&userid="), ("/Api/User/Wealth", "num=1&userid="), ("/Api/User/Name", "num=Thief&userid="),
            ("/Api/Mail", "page=0&userid="), ("/Api/Friend", "userid="), ("/Api/Order", "channel_id=1&user_id=")
        })
        {
            Assert.Equal(403, (int)_visitor.Post(path, fields + player, at: other)["status"]!);
            Assert.Equal(401, (int)_visitor.Post(path, fields + player, at: 0)["status"]!);
            Assert.InRange((int)_visitor.Post(path, fields + player)["code"]!, 1, 2);
        }
        Assert.Equal(player, (int)_visitor.Post("/Api/User/Info", $"userid={player}", at: other)["data"]!["id"]!);
    }

    [Fact]
    public void A_town_that_lost_its_book_gives_everybody_his_number_again()
    {
        string[] machines = ["one", "two", "three"];
        int[] before = [.. machines.Select(_visitor.LogIn)];
        using Visitor another = new();

        Assert.Equal(before.Reverse(), machines.Reverse().Select(another.LogIn));
    }

    [Fact]
    public void What_the_game_reports_is_there_after_a_restart()
    {
        int player = _visitor.LogIn();
        string[] reports = ["Level?num=7", "Wealth?num=5000000000", "Equipment?num=1,1,-1", "Jsdys?num=2", "Upgrade?islandsid=3&num=4", "Fishing?landid=8&num=9", "Zbs?type=45&num=6", "Xianyou?num=5"];
        foreach (string report in reports) Assert.Equal(1, (int)_visitor.Post("/Api/User/" + report.Split('?')[0], $"userid={player}&{report.Split('?')[1]}")["code"]!);

        _visitor.Restart();

        JsonNode profile = _visitor.Enter(player);
        Assert.Equal("7 5000000000 1,1,-1 2", $"{profile["level"]} {profile["cf"]} {profile["zb_level"]} {profile["jsdys"]}");
        JsonNode islands = _visitor.Post("/Api/User/GetIslands", $"userid={player}")["data"]!;
        Assert.Equal("4 9", $"{islands[2]!["building_upgrade"]} {islands[7]!["fishing"]}");
        Assert.Equal(6, (int)_visitor.Post("/Api/User/GetXlspZb", $"userid={player}")["info"]!["zbs"]![44]!["number"]!);
    }

    [Fact]
    public void Names_are_plain_decent_and_unique()
    {
        int player = _visitor.LogIn(), other = _visitor.LogIn("other");

        Assert.Equal([1, 2, 2, 2, 2, 2, 1], from name in (string[])["沈小满", "沈 小满", "a!b", "官方客服", "秦青岚", "wenzimo", "沈小满"] select (int)_visitor.Post("/Api/User/Name", $"userid={player}&num={name}")["code"]!);
        Assert.Equal(2, (int)_visitor.Post("/Api/User/Name", $"userid={other}&num=沈小满")["code"]!);
    }

    [Theory]
    [InlineData("/Api/User/Level", "num=5", 400)]
    [InlineData("/Api/User/Upgrade", "userid={0}&islandsid=9&num=5", 400)]
    [InlineData("/Api/User/Info", "userid=1", 400)]
    [InlineData("/Api/Nowhere", "", 404)]
    public void Nonsense_is_no_answer(string path, string fields, int status)
    {
        int player = _visitor.LogIn();
        Assert.Equal(status, (int)_visitor.Post(path, string.Format(fields, player), at: player)["status"]!);
    }

    JsonNode LogIn(string password, string name = "Xiaoman", Visitor? at = null) =>
        (at ?? _visitor).Post("/Api/Login", $"channel_id=1&channel_user_id={name}&channel_user_name={name}&token={password}&version=1");
}
