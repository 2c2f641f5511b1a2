namespace Lanting;

/// <summary>What was done on an island is counted once and for all, whatever becomes of the server's answers.</summary>
public sealed class DeedTests : IDisposable
{
    readonly HeadlessHost _host = new();
    readonly List<string> _reports = [];

    public DeedTests()
    {
        UserInfo.userID = 1;
        Whereabouts.GoTo(IslandId.Island02);
        MyGameServer.Reported += report => _reports.Add($"{report.Path[10..]} {report.Fields[9..]}");
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Deeds_are_told_to_listeners_at_once_and_to_the_server_once_its_own_counts_are_known()
    {
        List<string> heard = [];
        Deeds.Counted += (deed, island, count) => heard.Add($"{deed} {island} {count}");
        Deeds.Count(Deed.Upgrade);
        GameInfo.SetQuestNum(1, 4);
        Assert.Empty(_reports);

        Share(new() { ["building_upgrade"] = 10, ["task_progress"] = 2, ["fishing"] = 3 });
        Deeds.Count(Deed.Upgrade);
        Deeds.Count(Deed.Catch);
        Assert.Equal(["Upgrade islandsid=2&num=11", "TaskProgress islandsid=2&num=4", "Upgrade islandsid=2&num=12", "Fishing landid=2&num=4"], _reports);
        Assert.Equal(["Upgrade Island02 1", "Story Island02 4", "Upgrade Island02 12", "Catch Island02 4"], heard);
        Assert.Equal((12, 4, 0), (Const.JudgeShengJiNum(1), Const.JudgeQuest(1), Const.JudgeShengJiNum(0)));
    }

    [Fact]
    public void What_the_server_missed_is_told_again_from_the_save()
    {
        Share([]);
        Deeds.Count(Deed.Income);
        Deeds.Count(Deed.Income);
        _host.Step();
        StorageController.NewStorageController(-1);
        _reports.Clear();

        Share(new() { ["receive_income"] = 1 });
        Assert.Equal(["ReceiveIncome islandsid=2&num=2"], _reports);
    }

    [Fact]
    public void Nothing_counts_during_a_visit_or_while_no_island_is_open()
    {
        Const.isVisting = true;
        Deeds.Count(Deed.Stored);
        Const.isVisting = false;
        Whereabouts.GoTo(IslandId.None);
        Deeds.Count(Deed.Stored);
        Assert.Equal((0, 0), (Const.JudgeHuiShouNum(1), Const.JudgeHuiShouNum(-1)));
    }

    static void Share(Dictionary<string, int> server) => Deeds.Share(IslandId.Island02, server.GetValueOrDefault);
}
