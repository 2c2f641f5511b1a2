namespace Lanting;

/// <summary>Syncs with the services again and again as long as it lives: seldom while all goes well, sooner after a failure.</summary>
public sealed class ServerSyncer : Component
{
    const float SuccessWaitTime = 900, ErrorWaitTime = 60;

    GameServer? _gameServer;

    public void Initialize(GameServer gameServer)
    {
        _gameServer = gameServer;
        gameServer.ServerSyncEvent += OnServerSynced;
        OnServerSynced(gameServer.LastSyncSuccess);
    }

    protected override void OnDestroy()
    {
        if (_gameServer != null) _gameServer.ServerSyncEvent -= OnServerSynced;
        _gameServer = null;
    }

    void OnServerSynced(bool success) => Run(SyncAfter(success ? SuccessWaitTime : ErrorWaitTime));

    IEnumerator SyncAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        yield return _gameServer!.SyncWithServer();
    }
}
