namespace Lanting;

public sealed class ProfileTests : IDisposable
{
    readonly HeadlessHost _host = new();
    readonly List<string> _reports = [];

    public ProfileTests()
    {
        UserInfo.userID = 1;
        MyGameServer.Reported += report => _reports.Add($"{report.Path[10..]} {report.Fields[9..]}");
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Only_changes_are_reported()
    {
        UserInfo.yuanBaoCount = 100;
        UserInfo.yuanBaoCount = 100;
        UserInfo.level = 5;
        UserInfo.KouChufriendPoint(10);
        UserInfo.KouChufriendPoint(10);
        Assert.Equal(["Wealth num=100", "Newsif num=2", "Level num=5", "Xianyou num=10", "Xianyou num=10"], _reports);
    }

    [Fact]
    public void Counts_changed_before_the_server_answered_are_added_to_its_own()
    {
        UserInfo.SetXLSP(3, UserInfo.GetXLSP(3) + 2);
        Assert.Empty(_reports);
        UserInfo.Materials.Load([(4, 10), (27, 1), (28, 5), (0, 5)]);
        Assert.Equal((12, 1), (UserInfo.GetXLSP(3), UserInfo.GetXLSP(26)));
        UserInfo.SetXLSP(26, 2);
        Assert.Equal(["Xlspz type=4&num=12", "Xlspz type=27&num=2"], _reports);
    }

    [Fact]
    public void During_a_visit_the_friends_islands_count()
    {
        GameInfo.landUnlockNum = 3;
        Const.isVisting = true;
        UserInfo.Friend_unlockLandNum = 6;
        GameInfo.landUnlockNum = 7;
        Assert.Equal(6, GameInfo.landUnlockNum);
        Const.isVisting = false;
        Assert.Equal(3, GameInfo.landUnlockNum);
    }

    [Fact]
    public void Each_account_keeps_what_it_wears()
    {
        UserInfo.userID = 1;
        UserInfo.Level_zb = "1,2,-1";
        UserInfo.Level_zb = "no clothes";
        UserInfo.userID = 2;
        UserInfo.Level_zb = "-1,-1,-1";
        Assert.Equal(["Equipment num=1,2,-1"], _reports);
        Assert.Equal(-1, PlayerStore.GetInt("maozi"));
        UserInfo.userID = 1;
        Assert.Equal(1, PlayerStore.GetInt("maozi"));
    }
}
