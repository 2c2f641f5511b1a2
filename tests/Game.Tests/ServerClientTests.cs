namespace Lanting;

/// <summary>The client against the game's own server.</summary>
public sealed class ServerClientTests : IDisposable
{
    readonly HeadlessHost _host = new();
    readonly List<string> _warnings = [];

    public ServerClientTests() => Log.Written += Keep;

    public void Dispose()
    {
        Log.Written -= Keep;
        _host.Dispose();
    }

    [Fact]
    public void Log_in_and_entering_fill_the_profile()
    {
        LogIn();
        Assert.Equal(1, Wait(answered => MyGameServer.EnterGame(1, answered)));

        Assert.Equal((1500L, 25, 5, 3, 1), (UserInfo.yuanBaoCount, UserInfo.moYuCount, GameInfo.SilverKeyNum, GameInfo.ZhuanPanBiNum, GameInfo.landUnlockNum));
        Assert.NotEqual("", SDKControl.token);
        Assert.Equal("新来的东家看这里", MyGameServer.Notices.Single().Title);
    }

    [Fact]
    public void Every_call_hears_of_its_own_answer()
    {
        LogIn();
        List<string> answers = [];
        MyGameServer.SendAddFriend(UserInfo.userID, outcome => answers.Add($"self {outcome}"));
        MyGameServer.SendAddFriend(1001, outcome => answers.Add($"Qinglan {outcome}"));
        MyGameServer.SendAddFriend(1002, outcome => answers.Add($"Zimo {outcome}"));
        _host.RunUntil(() => answers.Count == 3);

        Assert.Equal(["Qinglan 1", "Zimo 1", "self 0"], answers.Order(StringComparer.Ordinal));
        Assert.Equal(1, Wait(MyGameServer.GetFriendList));
        Assert.Equal(1, Wait(MyGameServer.GetTuiJianFriends));
        Assert.DoesNotContain("秦青岚", MyGameServer.friendTuiJianList.Select(friend => friend.niCheng));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("<html>Welcome to the Grand Hotel. Please accept our terms.</html>")]
    [InlineData("{}")]
    public void Reports_survive_a_lost_connection_in_their_order(string? page)
    {
        LogIn();
        Enter();
        _host.RunFor(2);
        Lossy network = new(Http.Handler, page) { IsDown = true };
        Http.Handler = network;

        UserInfo.moYuCount = 30;
        for (int cash = 1; cash <= 50; cash++) UserInfo.yuanBaoCount = 6_000_000_000 + cash;
        UserInfo.KouChufriendPoint(1);
        UserInfo.KouChufriendPoint(1);
        _host.RunFor(5);
        network.IsDown = false;
        _host.RunFor(60);

        Assert.Equal(["/Api/User/Moyu", "/Api/User/Wealth", "/Api/User/Xianyou", "/Api/User/Xianyou"], network.Delivered);
        Enter();
        Assert.Equal((30, 6_000_000_050), (UserInfo.moYuCount, UserInfo.yuanBaoCount));
    }

    [Fact]
    public void Nobody_is_found_where_the_server_says_yes_and_tells_nothing()
    {
        LogIn();
        Http.Handler = new Lossy(Http.Handler, """{"code":1,"msg":"","data":""}""") { IsDown = true };
        Assert.Equal([0, 0], [Wait(answered => MyGameServer.SearchFriend(5, answered)), Wait(answered => MyGameServer.GetUserInfo(5, answered))]);
    }

    [Fact]
    public void Islands_and_holdings_come_back()
    {
        LogIn();
        Enter();
        MyGameServer.GetAllLandData();
        MyGameServer.GetZBAndSP();
        UserInfo.SetZBs(44, 2);
        _host.RunUntil(() => UserInfo.Pieces.IsLoaded);
        (Action<int, int> Write, Func<int, int> Read)[] counters =
        [
            (GameInfo.SetQuestNum, Const.JudgeQuest), (GameInfo.SetHuoBiDuiHuanNum, Const.JudgeDuiHuanNum), (GameInfo.SetJiaSuJianZaoNum, Const.JudgeJiaSuNum),
            (GameInfo.SetJianZhuShengJiNum, Const.JudgeShengJiNum), (GameInfo.SetKuoJianNum, Const.JudgeKuoJianNum), (GameInfo.SetYBShouYiNum, Const.JudgeShouYiNum),
            (GameInfo.SetHuiShouNum, Const.JudgeHuiShouNum), (GameInfo.SetDiaoYuNum, Const.JudgeDiaoYuNum)
        ];
        foreach ((int i, (Action<int, int> write, _)) in counters.Index()) write(7, 12 + i);
        _host.RunFor(1);
        Wait(answered => MyGameServer.SetUnlockLandNum(2, answered));
        Assert.Equal(2, MyGameServer.landUnlockNum);

        LogIn();
        MyGameServer.GetZBAndSP();
        MyGameServer.GetAllLandData();
        _host.RunUntil(() => UserInfo.Pieces.IsLoaded && Const.JudgeQuest(7) != 0);
        Assert.Equal(2, UserInfo.GetZBs(44));
        Assert.Equal(Enumerable.Range(12, counters.Length), counters.Select(counter => counter.Read(7)));
    }

    [Fact]
    public void News_is_told_until_it_was_read()
    {
        LogIn();
        int player = UserInfo.userID;
        LogIn("guest");
        Assert.Equal(1, Wait(answered => MyGameServer.SetLike(player, answered)));
        LogIn();
        Assert.Equal(1, Wait(MyGameServer.GetLiXianInfo));
        Assert.Equal(1, Wait(MyGameServer.GetLiXianInfo));
        LiXianInfoEntity news = Assert.Single(Const.lixianList);
        Assert.Equal((true, "", 0, 0), (news.lx__content != "", news.lx__tittle, news.lx_flag, news.lx_num));

        MyGameServer.SetLiXianRead();
        _host.RunFor(1);
        Assert.Equal(1, Wait(MyGameServer.GetLiXianInfo));
        Assert.Empty(Const.lixianList);
    }

    [Theory]
    [InlineData(1, 12, 0, 1, 1)]
    [InlineData(1, 12, 1, 1, 2)]
    [InlineData(1, 0, 0, 0, 0)]
    [InlineData(0, 0, 0, 1, 0)]
    public void A_theft_succeeds_fails_or_ends_in_jail(int code, int loot, int arrest, int steal, int outcome)
    {
        LogIn();
        Http.Handler = new Says($$"""{ "code": {{code}}, "msg": "", "info": { "num": {{loot}}, "arrest": {{arrest}}, "steal": {{steal}} } }""");
        Assert.Equal(outcome, Wait(answered => MyGameServer.TouQu(1001, answered)));
        Assert.Equal(loot, MyGameServer.touQuNum);
    }

    [Fact]
    public void A_letter_that_nobody_understands_leaves_the_others_readable()
    {
        const string Letter =
            """{ "id": 1, "type": 1, "title": "", "time": "", "content": "", "read": 1, "receive": 1, "reward": { "cf": 0, "moyu": 0, "jps": 0, "yps": 0, "xlcl": "0,0", "equip": "0,0", "goods_id": "" } }""";
        LogIn();
        Http.Handler = new Says($$"""{ "code": 1, "msg": "", "data": [ { "id": 2, "type": 9, "film": "" }, {{Letter}}, {{Letter.Replace("0,0", "many")}} ] }""");
        Assert.Equal(1, Wait(MyGameServer.GetAllEmails));
        Assert.Equal(1, MyGameServer.emailList_xx.Single().mailid);
    }

    [Fact]
    public void The_server_knows_every_request()
    {
        LogIn();
        Enter();
        _host.RunFor(1);
        _warnings.Clear();
        MyGameServer.SendEmail();
        MyGameServer.GetCarsProperty();
        MyGameServer.GetCardAndSuipian();
        MyGameServer.SetCardSPNum(3, 7);
        MyGameServer.GetJianYuCard();
        MyGameServer.GetJianYuCard_friend();
        MyGameServer.GetJianYuCard_world();
        MyGameServer.SetJianYuCard(1);
        MyGameServer.GetOneLandData(1);
        Assert.Equal(0, Wait(answered => MyGameServer.SetThiefOut(1, 1, answered)));
        Assert.Equal(0, Wait(answered => MyGameServer.TouQu(1001, answered)));
        Assert.Equal([1, 2], [Wait(answered => MyGameServer.SetShangHuiName("青石会", answered)), Wait(answered => MyGameServer.SetShangHuiName("!", answered))]);
        _host.RunFor(1);
        Assert.Empty(_warnings);
    }

    [Fact]
    public void The_channel_knows_whether_a_day_has_begun()
    {
        Assert.Equal([-1, 0], [SDKControl.CheckLastLogIn(), SDKControl.CheckLastLogIn()]);
        _host.Minimise(24 * 3600);
        _host.RunFor(1);
        Assert.Equal([1, 0], [SDKControl.CheckLastLogIn(), SDKControl.CheckLastLogIn()]);
    }

    [Fact]
    public void Shielded_words_are_found_within_a_name()
    {
        Assert.True(ShieldedWordCheck.Instance.WordsCheck("我是官方客服小王"));
        Assert.False(ShieldedWordCheck.Instance.WordsCheck("澜汀小王"));
        Assert.Empty(_warnings);
    }

    void LogIn(string name = "machine")
    {
        Assert.Equal(1, Wait(answered => MyGameServer.UserLogin(2, name, name, "secret", answered)));
        MyGameServer.serverUrl = MyGameServer.lastLogin!.server_url;
    }

    void Enter() => Assert.Equal(1, Wait(answered => MyGameServer.EnterGame(1, answered)));

    int Wait(Action<Action<int>> ask)
    {
        int? outcome = null;
        ask(answer => outcome = answer);
        Assert.True(_host.RunUntil(() => outcome != null), string.Join('\n', _warnings));
        return outcome!.Value;
    }

    void Keep(LogLevel level, string message, string? stack)
    {
        if (level != LogLevel.Info) _warnings.Add(message + stack);
    }

    sealed class Says(string answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled) =>
            Task.FromResult(new HttpResponseMessage { Content = new StringContent(answer) });
    }

    /// <param name="page">What comes back in place of the server's answers; none for nothing at all.</param>
    sealed class Lossy(HttpMessageHandler network, string? page) : DelegatingHandler(network)
    {
        public bool IsDown { get; set; }
        public List<string> Delivered { get; } = [];

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled)
        {
            if (IsDown) return page == null ? throw new HttpRequestException("the line is dead") : Task.FromResult(new HttpResponseMessage { Content = new StringContent(page) });
            Delivered.Add(request.RequestUri!.AbsolutePath[request.RequestUri.AbsolutePath.IndexOf("/Api/")..]);
            return base.SendAsync(request, cancelled);
        }
    }
}
