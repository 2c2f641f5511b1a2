namespace Lanting;

/// <summary>The services around a game: remote values, the store, other games. Still to come.</summary>
public sealed class GameServer
{
    public GameServer(StorageDictionary storage, Device device) { }

    public WebService WebService { get; } = new();
    public Dictionary<string, string> OverriddenGameProperties => [];
    public Multipliers Multipliers { get; } = new();

    public void Serialize() { }
    public void Release() { }
}
