namespace Lanting;

/// <summary>Asks the server for what the own town needs from it, each time the town opens.</summary>
public sealed class BuDan : Component
{
    protected override void OnStart()
    {
        MyGameServer.GetAllLandData();
        MyGameServer.GetZBAndSP();
        IsometricIsland.IslandLoadedEvent += AskForOrders;
    }

    protected override void OnDestroy() => IsometricIsland.IslandLoadedEvent -= AskForOrders;

    /// <summary>What was paid while the game was away is delivered now.</summary>
    protected override void OnPause(bool paused)
    {
        if (!paused) ThirdManager.Chaxun();
    }

    static void AskForOrders(IsometricIsland island) => ThirdManager.Chaxun();
}
