namespace Lanting;

public class GameServicesTests
{
    [Fact]
    public void Overrides_reach_the_balance_and_the_remote_configuration_wins()
    {
        using HeadlessHost host = new();
        StorageDictionary forever = StorageController.ForeverRoot, record = forever.GetStorageDict("WebService");
        record.Set("OverriddenGameProperties", new Dictionary<string, string> { ["a.b"] = "web", ["c.d"] = "web" });
        record.Set("LastResponse", "a = 1\r\nb=2\nnothing\n=x");
        CloudServicesManager.RemoteConfig.OverriddenGameProperties["c.d"] = "remote";

        GameServer services = new(forever, new Device(StorageController.DeviceRoot));

        Assert.Equal(("web", "remote"), (services.OverriddenGameProperties["a.b"], services.OverriddenGameProperties["c.d"]));
        Assert.Equal("1", services.WebService.Properties["a"]);
        services.Serialize();
        Assert.Equal(9, record.InternalDictionary.Count);
    }
}
