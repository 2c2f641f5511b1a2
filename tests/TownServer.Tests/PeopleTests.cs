using System.Text.Json.Nodes;

namespace Lanting.TownServer.Tests;

public sealed class PeopleTests : IDisposable
{
    const int Qinglan = 1001;

    static readonly int[] Six = [.. Enumerable.Range(Qinglan, 6)];

    readonly Visitor _visitor = new();
    readonly int _player;

    public PeopleTests() => _player = _visitor.LogIn();

    public void Dispose() => _visitor.Dispose();

    [Fact]
    public void Empty_lists_of_people_are_an_empty_text()
    {
        string token = (string)_visitor.Enter(_player)["token"]!;

        Assert.Equal("", (string)Ask("/Api/Friend")["data"]!);
        Assert.Equal("", (string)Ask("/Api/Home/Applying", $"&page=1&token={token}")["data"]!);
        Assert.Equal(0, (int)Ask("/Api/Home/Applying", "&page=1&token=forged")["code"]!);
    }

    [Fact]
    public void Two_players_become_friends_and_give_presents_once_a_day()
    {
        int other = _visitor.LogIn("other");
        string token = (string)_visitor.Enter(other)["token"]!;

        Assert.Equal(1, Code("/Api/Friend/Add", $"&invitation_userid={other}"));
        JsonNode invitation = _visitor.Post("/Api/Home/Applying", $"userid={other}&page=1&token={token}")["data"]![0]!;
        Assert.Equal(1, (int)_visitor.Post("/Api/Friend/Agree", $"userid={other}&friendid={invitation["friendid"]}")["code"]!);
        Assert.Equal(2, (int)Ask("/Api/Friend")["data"]![0]!["give"]!);

        Assert.Equal([1, 0], [Code("/Api/Friend/Give", $"&give_user_id={other}&num_yb=999999&num_xyz=10"), Code("/Api/Friend/Give", $"&give_user_id={other}&num_yb=300&num_xyz=10")]);
        Assert.Equal(300, (int)_visitor.Post("/Api/Mail", $"userid={other}&page=0")["data"]![0]!["reward"]!["cf"]!);
        Assert.Equal(10, (int)_visitor.Enter(other)["xyz"]!);
        for (int told = 0; told < 2; told++) _visitor.Post("/Api/User/Xianyou", $"userid={other}&num=4&claim=a");
        Assert.Equal(6, (int)_visitor.Enter(other)["xyz"]!);

        Assert.Equal(1, Code("/Api/Friend/Delete", $"&friendid={other}"));
        Assert.Equal("", (string)_visitor.Post("/Api/Friend", $"userid={other}")["data"]!);
    }

    [Fact]
    public void Neighbours_are_friendly_in_both_languages()
    {
        Assert.Equal("秦青岚", (string)Ask("/Api/User/Info", of: Qinglan)["data"]!["name"]!);
        Assert.Equal("Qin Qinglan", (string)_visitor.Post("/Api/User/Info", $"userid={Qinglan}", "en-US", at: _player)["data"]!["name"]!);
        Assert.Equal(1, Code("/Api/Friend/Add", $"&invitation_userid={Qinglan}"));
        Assert.Equal(Qinglan, (int)Ask("/Api/Friend")["data"]![0]!["id"]!);
    }

    [Fact]
    public void Letters_arrive_day_by_day_and_their_gifts_once()
    {
        _visitor.Post("/Api/User/Level", $"userid={_player}&num=15");
        for (int day = 0; day < 32; day++)
        {
            _visitor.Enter(_player);
            _visitor.Enter(_player);
            _visitor.Now = _visitor.Now.AddDays(1);
        }

        List<string> titles = [.. Ask("/Api/Mail", "&page=0")["data"]!.AsArray().Select(letter => (string)letter!["title"]!).Reverse()];
        Assert.Equal("欢迎来到澜汀", titles[0]);
        Assert.Equal(["比一比", "久仰", "此信免费"], titles.Where(title => title is "比一比" or "久仰" or "此信免费"));
        Assert.Equal("鹅已归案", titles.Last(title => title != "一点心意"));
        Assert.NotEqual("", Ask("/Api/Mail/News")["data"]![0]!["content"]!.ToString());
        Ask("/Api/Mail/NewsRead");
        Assert.Empty(Ask("/Api/Mail/News")["data"]!.AsArray());

        JsonNode present = Ask("/Api/Mail", "&page=0")["data"]!.AsArray().First(letter => (string)letter!["title"]! == "草药单包")!;
        Assert.Equal("2,1", (string)present["reward"]!["xlcl"]!);
        Assert.Equal(5, (int)present["icon"]!);
        Assert.Matches("^6月[1-3]日 07:00$", (string)present["time"]!);
        Assert.Equal([1, 0], [Code("/Api/Mail/Receive", of: $"mail_id={present["id"]}&"), Code("/Api/Mail/Receive", of: $"mail_id={present["id"]}&")]);
    }

    /// <summary>He leaves every present untaken, and still reads what people write.</summary>
    [Fact]
    public void Presents_that_wait_hide_no_letters()
    {
        foreach (int neighbour in Six) Code("/Api/Friend/Add", $"&invitation_userid={neighbour}");
        for (int day = 0; day < 200; day++, _visitor.Now = _visitor.Now.AddDays(1)) _visitor.Enter(_player);
        List<int> kinds = [.. Ask("/Api/Mail", "&page=0")["data"]!.AsArray().Select(letter => (int)letter!["receive"]!)];
        Assert.True(kinds.Count(kind => kind == 2) > 100 && kinds.Contains(1), $"{kinds.Count(kind => kind == 2)} presents, {kinds.Count(kind => kind == 1)} others");
    }

    [Fact]
    public void The_goose_is_told_of_until_day_120()
    {
        List<(int Day, string Key)> heard = [];
        for (int day = 1; day <= 125; day++, _visitor.Now = _visitor.Now.AddDays(1))
        {
            _visitor.Enter(_player);
            if (Ask("/Api/Mail", "&page=0")["data"]!.AsArray().FirstOrDefault(letter => ((string)letter!["body"]!).Contains(".goose.")) is { } letter
                && (string)letter["body"]! is var key && heard.LastOrDefault().Key != key) heard.Add((day, key));
        }
        Assert.Equal((21, 32, 120), (heard.Count, heard[0].Day, heard[^1].Day));
        Assert.Equal(Enumerable.Range(1, 20), heard.Skip(1).Select(letter => int.Parse(letter.Key.Split('.')[3])));
    }

    /// <summary>A month with a present for each of them every day. The server starts anew now and then, and once its clock is wrong.</summary>
    [Fact]
    public void Neighbours_get_on_in_life_answer_presents_and_tell_nothing_twice()
    {
        foreach (int neighbour in Six) Code("/Api/Friend/Add", $"&invitation_userid={neighbour}");
        List<string> news = [], early = Cards(), later = [];
        for (int day = 0; day < 30; day++)
        {
            _visitor.Enter(_player);
            foreach (int neighbour in Six) Code("/Api/Friend/Give", $"&give_user_id={neighbour}&num_yb=300&num_xyz=10");
            news.AddRange(Ask("/Api/Mail/News")["data"]!.AsArray().Select(item => (string)item!["content"]!));
            Ask("/Api/Mail/NewsRead");
            if (day == 10) later = Cards();
            if (day == 20) _visitor.Now = _visitor.Now.AddYears(1);
            if (day % 9 == 2) _visitor.Restart();
            if (day == 20) _visitor.Now = _visitor.Now.AddYears(-1);
            _visitor.Now = _visitor.Now.AddDays(1);
        }
        Assert.Equal((58, 58), (news.Count, news.Distinct().Count()));
        Assert.All(early.Zip(later, Cards()), cards => Assert.Equal(3, new[] { cards.First, cards.Second, cards.Third }.Distinct().Count()));

        List<JsonNode> thanks = [.. Ask("/Api/Mail", "&page=0")["data"]!.AsArray().Where(letter => ((string)letter!["body"]!).Contains(".thanks.")).Select(letter => letter!)];
        Assert.Equal((36, 36), (thanks.Count, thanks.DistinctBy(letter => (string)letter["title"]!).Count()));
        Assert.All(thanks, letter => Assert.Equal(1, (int)letter["type"]!)); // a message, and no money in it

        List<string> Cards() => [.. Six.Select(neighbour => Ask("/Api/User/Info", of: neighbour)["data"]!).Select(card => $"{card["level"]} {card["cf"]} {card["dz"]}")];
    }

    [Fact]
    public void Boards_show_the_own_place_and_pay_after_the_week()
    {
        _visitor.Enter(_player);
        _visitor.Post("/Api/User/Wealth", $"userid={_player}&num=9000000");
        JsonNode board = Ask("/Api/Ranking/Wealth")["data"]!;
        Assert.Equal(1, (int)board["own"]![0]!["ranking"]!);
        Assert.Equal(9_000_000, (int)board["list"]![0]!["cf"]!);

        _visitor.Now = _visitor.Now.AddDays(7);
        _visitor.Enter(_player);

        JsonNode prize = Ask("/Api/Mail", "&page=0")["data"]!.AsArray().Single(letter => (string)letter!["title"]! == "财富榜赏赐")!;
        Assert.Equal(board["list"]![0]!["reward"]!.ToJsonString(), prize["reward"]!.ToJsonString());
    }

    /// <summary>Two weeks to and fro, a year back and forth, a year ahead, and then two weeks as they are.</summary>
    [Fact]
    public void A_boards_week_pays_once_however_the_clock_turns()
    {
        _visitor.Enter(_player);
        Assert.Equal([1, 1, 1, 1, 1, 1, 2, 2, 2, 3], new[] { 7, -7, 7, -7, -364, 364, 364, -364, 7, 7 }.Select(days =>
        {
            _visitor.Now = _visitor.Now.AddDays(days);
            _visitor.Enter(_player);
            return Ask("/Api/Mail", "&page=0")["data"]!.AsArray().Count(letter => (string)letter!["title"]! == "财富榜赏赐");
        }));
    }

    /// <summary>
    /// Back and forward again week by week, founded by a clock that was ahead and put right at once, wrong from Wednesday to the next Monday, and
    /// away for a month: in days between his sittings.
    /// </summary>
    [Theory]
    [InlineData(new[] { -140, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7 }, 0)]
    [InlineData(new[] { -364, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1 }, 2)]
    [InlineData(new[] { 2, -4000, 1, 4004 }, 1)]
    [InlineData(new[] { 30, 1 }, 1)]
    public void A_week_is_paid_to_who_was_in_town_then(int[] turns, int paid)
    {
        int absent = _visitor.LogIn("absent");
        _visitor.Enter(_player);
        foreach (int days in turns)
        {
            _visitor.Now = _visitor.Now.AddDays(days);
            _visitor.Enter(_player);
        }
        Assert.Equal((paid, 0), (Prizes(_player), Prizes(absent)));

        int Prizes(int player) => _visitor.Post("/Api/Mail", $"userid={player}&page=0")["data"] is JsonArray letters ? letters.Count(letter => (string)letter!["title"]! == "财富榜赏赐") : 0;
    }

    int Code(string path, string more = "", string of = "") => (int)_visitor.Post(path, $"{of}userid={_player}{more}")["code"]!;
    JsonNode Ask(string path, string more = "", int of = 0) => _visitor.Post(path, $"userid={(of > 0 ? of : _player)}{more}", at: _player);
}
