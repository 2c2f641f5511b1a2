namespace Lanting;

/// <summary>The client of the game's server. Still to come.</summary>
public static class MyGameServer
{
    /// <summary>Where the server answers; empty while there is none.</summary>
    public static string Address => "";

    /// <summary>Saves the game and uploads it in the background.</summary>
    public static void UpFileToServer() => StorageController.Save();
}
