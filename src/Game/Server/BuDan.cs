using System.Text.Json;
using Lanting.TownServer;

namespace Lanting;

/// <summary>Asks the server for what the own town needs from it, each time the town opens.</summary>
public sealed class BuDan : Component
{
    const float UploadTimeout = 30;

    protected override void OnStart()
    {
        MyGameServer.GetAllLandData();
        if (Const.lixianshouyi) MyGameServer.GetLiXianInfo();
        MyGameServer.GetZBAndSP();
        MyGameServer.GetCardAndSuipian();
        IsometricIsland.IslandLoadedEvent += AskForOrders;
    }

    protected override void OnDestroy() => IsometricIsland.IslandLoadedEvent -= AskForOrders;

    /// <summary>What was paid while the game was away is delivered now.</summary>
    protected override void OnPause(bool paused)
    {
        if (!paused) ThirdManager.Chaxun();
    }

    /// <summary>The older way to bring the saved town to the server, as it lies on the disk. A failure has no consequences.</summary>
    public static void UpFileToServer()
    {
        if (!File.Exists(StorageController.OwnPath)) return;
        byte[] body = JsonSerializer.SerializeToUtf8Bytes(new
        {
            userid = UserInfo.userID, file = Envelope.SealFile(File.ReadAllBytes(StorageController.OwnPath)), token = SDKControl.token
        });
        Http.Post(MyGameServer.serverUrl + "/Api/Home/Upload", body, "application/json;charset=utf-8", timeout: UploadTimeout).Then(call =>
        {
            if (MyGameServer.Read(call) is { IsYes: true }) Log.Info("上传完成...");
        });
    }

    static void AskForOrders(IsometricIsland island) => ThirdManager.Chaxun();
}
