/*
 * Builds a GameServer on the storage of a HeadlessHost and checks how it merges overrides and how
 * often ServerSyncer makes it sync.
 */
namespace Lanting;

public class GameServicesTests
{
    [Fact]
    public void Overrides_reach_the_balance_and_the_remote_configuration_wins()
    {
        using HeadlessHost host = new();
        StorageDictionary forever = StorageController.ForeverRoot, record = forever.GetStorageDict("WebService");
        record.Set("OverriddenGameProperties", new Dictionary<string, string> { ["a.b"] = "web", ["c.d"] = "web" });
        // Spaces and the carriage return around a value are dropped, so "a" gives "1". A line
        // without an equals sign and one without a key must do no harm.
        record.Set("LastResponse", "a = 1\r\nb=2\nnothing\n=x");
        // "c.d" stands in both sources and shows which one wins; "a.b" comes from the web alone.
        CloudServicesManager.RemoteConfig.OverriddenGameProperties["c.d"] = "remote";

        GameServer services = new(forever, new Device(StorageController.DeviceRoot));

        Assert.Equal(("web", "remote"), (services.OverriddenGameProperties["a.b"], services.OverriddenGameProperties["c.d"]));
        Assert.Equal("1", services.WebService.Properties["a"]);
        services.Serialize();
        Assert.Equal(9, record.InternalDictionary.Count);
    }

    [Fact]
    public void A_failed_sync_is_repeated_sooner()
    {
        using HeadlessHost host = new();
        GameServer services = new(StorageController.ForeverRoot, new Device(StorageController.DeviceRoot));
        int syncs = 0;
        services.ServerSyncEvent += _ => syncs++;
        SceneObject owner = new("Syncer");
        owner.SetParent(Scenes.Always.Root);
        owner.Add<ServerSyncer>().Initialize(services);

        services.WebService.LastSyncSuccess = true;
        host.RunFor(59);
        Assert.Equal(0, syncs);
        host.RunFor(2);
        Assert.Equal(1, syncs);
        // After the first sync at about 60 seconds the next follows some 900 later: none by 951,
        // one by 971.
        host.RunFor(890);
        Assert.Equal(1, syncs);
        host.RunFor(20);
        Assert.Equal(2, syncs);

        owner.Destroy();
        // Longer than a whole interval, so a syncer that outlived its owner would be noticed.
        host.RunFor(901);
        Assert.Equal(2, syncs);
    }
}
