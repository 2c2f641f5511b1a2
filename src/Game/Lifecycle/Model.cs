namespace Lanting;

/// <summary>
/// The root of a running game: this device, the services around it, and the open town, which is built anew for each save that
/// is opened. While a town is open, every save of the tree has all three written into it first.
/// </summary>
public sealed class Model
{
    Town? _town;

    public Model()
    {
        Device = new Device(StorageController.DeviceRoot);
        GameServer = new GameServer(StorageController.ForeverRoot, Device);
    }

    public GameServer GameServer { get; }
    public Device Device { get; }

    /// <summary>The player has gone to the gate, where another one begins.</summary>
    public bool IsReleased { get; private set; }

    /// <summary>The town that is open, the player's own or a friend's.</summary>
    public Town Town => _town ?? throw new InvalidOperationException("No town is open.");

    /// <summary>The player's own; none during a visit.</summary>
    public Game? Game => _town as Game;

    /// <summary>Builds the player's town from the save that is open now, in place of the one before.</summary>
    public Game StartGame()
    {
        StopGame();
        AntiCheatDateTime.FollowSave();
        Device.FollowSave(StorageController.GameRoot);
        Progress.FollowSave();
        return Open(new Game(StorageController.GameRoot, GameServer, Device));
    }

    /// <summary>Builds a friend's town in the same way.</summary>
    public Town StartVisit()
    {
        StopGame();
        return Open(new Town(StorageController.GameRoot, GameServer, Device));
    }

    /// <summary>The same for the player's own save. Where no game can be built from it, the newest good copy takes its place.</summary>
    /// <returns>None when no copy is any good.</returns>
    public Game? StartOwnGame()
    {
        while (true)
        {
            try
            {
                return StartGame();
            }
            catch (Exception error)
            {
                Log.Exception(error, "the player's town");
                if (!StorageController.Restore()) return null;
            }
        }
    }

    public void StopGame()
    {
        StorageController.SerializeEvent -= OnSerialize;
        _town?.Release();
        _town = null;
    }

    /// <summary>The game stays readable for scenes that are still closing.</summary>
    public void Release()
    {
        if (IsReleased) return;
        IsReleased = true;
        StorageController.SerializeEvent -= OnSerialize;
        GameServer.Release();
        _town?.Release();
    }

    T Open<T>(T town) where T : Town
    {
        _town = town;
        StorageController.SerializeEvent += OnSerialize;
        return town;
    }

    /// <summary>Settings and clock belong to this machine: they follow the player into each of his own saves, never into a friend's.</summary>
    void OnSerialize()
    {
        if (Game != null)
        {
            AntiCheatDateTime.Serialize();
            GameServer.Serialize();
            Device.Serialize(StorageController.DeviceRoot);
            if (Const.isEnterGame)
            {
                Belongings.Serialize();
                ServerPurse.Serialize();
            }
        }
        _town?.Serialize();
    }
}
