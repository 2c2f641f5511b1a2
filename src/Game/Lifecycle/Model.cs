namespace Lanting;

/// <summary>
/// The root of a running game: this device, the services around the game, and the game itself, which is built anew for
/// each save that is opened. While a game runs, every save of the tree has all three written into it first.
/// </summary>
public sealed class Model
{
    bool _isReleased;

    public Model()
    {
        Device = new Device(StorageController.DeviceRoot);
        GameServer = new GameServer(StorageController.ForeverRoot, Device);
    }

    public GameServer GameServer { get; }
    public Device Device { get; }
    public Game? Game { get; private set; }

    /// <summary>Builds the game of the save that is open now, in place of the one before.</summary>
    public Game StartGame()
    {
        StopGame();
        if (!Const.isVisting)
        {
            AntiCheatDateTime.FollowSave();
            Device.FollowSave(StorageController.GameRoot);
            Progress.FollowSave();
        }
        Game = new Game(StorageController.GameRoot, GameServer, Device);
        StorageController.SerializeEvent += OnSerialize;
        return Game;
    }

    /// <summary>The same for the player's own save. Where no game can be built from it, the newest good copy takes its place.</summary>
    /// <returns>False when none is any good.</returns>
    public bool StartOwnGame()
    {
        while (true)
        {
            try
            {
                StartGame();
                return true;
            }
            catch (Exception error)
            {
                Log.Exception(error, "the player's town");
                if (!StorageController.Restore()) return false;
            }
        }
    }

    public void StopGame()
    {
        StorageController.SerializeEvent -= OnSerialize;
        Game?.Release();
        Game = null;
    }

    /// <summary>The game stays readable for scenes that are still closing.</summary>
    public void Release()
    {
        if (_isReleased) return;
        _isReleased = true;
        StorageController.SerializeEvent -= OnSerialize;
        GameServer.Release();
        Game?.Release();
    }

    /// <summary>Settings and clock belong to this machine: they follow the player into each of his own saves, never into a friend's.</summary>
    void OnSerialize()
    {
        if (!Const.isVisting)
        {
            AntiCheatDateTime.Serialize();
            GameServer.Serialize();
            Device.Serialize(StorageController.DeviceRoot);
            if (Const.isEnterGame) Belongings.Serialize();
        }
        Game?.Serialize();
    }
}
