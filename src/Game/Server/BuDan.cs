namespace Lanting;

/// <summary>Asks the server for what the own town needs from it, each time the town opens.</summary>
public sealed class BuDan : Component
{
    protected override void OnStart()
    {
        MyGameServer.GetAllLandData();
        MyGameServer.GetZBAndSP();
    }
}
