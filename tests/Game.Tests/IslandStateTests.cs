namespace Lanting;

public sealed class IslandStateTests : IDisposable
{
    readonly HeadlessHost _host = new();
    readonly List<string> _reports = [], _changes = [];
    readonly StorageDictionary _storage;
    readonly GameState _purse;

    public IslandStateTests()
    {
        UserInfo.userID = 1;
        MyGameServer.Reported += report => _reports.Add($"{report.Path[10..]} {report.Fields[9..]}");
        Whereabouts.GoTo(IslandId.Island02);
        _storage = Node("Island02");
        _purse = Purse.Open();
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Changes_reach_totals_save_and_server()
    {
        KVOIslandState island = Open();
        Assert.Equal(["Happiness 0-20"], _changes);
        Assert.Equal((20, 20), (_purse.GlobalHappiness, _storage.Get("Happiness", 0)));

        _host.Step();
        _reports.Clear();
        island.AddHousing(10);
        island.AddHousing(0);
        for (int i = 0; i < 3; i++) island.AddPopulation(1);
        Assert.Equal(["IslandsHouse islandsid=2&num=10"], _reports);
        _host.RunFor(9);
        island.AddPopulation(4);
        _host.RunFor(2);
        Assert.Equal("IslandsPeople islandsid=2&num=7", _reports.Last());
        Assert.Equal((7, 7, 10), (_purse.GlobalPopulation, Const.curRKnums[1], Const.curHouses[1]));
    }

    [Fact]
    public void Prosperity_is_reported_when_it_has_changed()
    {
        GameInfo.landUnlockNum = 2;
        Node("Island01").Set("Happiness", 50);
        KVOIslandState island = Open();
        _host.RunFor(61);
        island.AddJobs(30);
        _host.RunFor(61);
        Assert.Equal(["Prosperity num=70", "Prosperity num=100"], _reports.Where(report => report.StartsWith("Prosperity")));
    }

    [Fact]
    public void A_friends_island_stays_as_it_was_saved()
    {
        _storage.Set("Happiness", 300);
        _storage.Set("Population", 40);
        KVOIslandState island = Open(readOnly: true);
        island.AddPopulation(5);
        _host.RunFor(70);
        Assert.Equal((300, 40, 40), (island.Happiness, island.Population, _storage.Get("Population", 0)));
        Assert.Equal((0, 0), (_purse.GlobalPopulation, _reports.Count));
    }

    static StorageDictionary Node(string island) => StorageController.GameRoot.GetStorageDict(island).GetStorageDict("IslandState");

    KVOIslandState Open(bool readOnly = false)
    {
        KVOIslandState island = Scenes.Always.Root.Add<KVOIslandState>();
        island.ValueChanged += (key, old, now) => _changes.Add($"{key} {old}-{now}");
        island.Initialize(_storage, _purse, 20, readOnly);
        return island;
    }
}
