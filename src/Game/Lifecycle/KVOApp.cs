namespace Lanting;

public static class KVOApp
{
    /// <summary>Closes the window; the scene saves on the way out.</summary>
    public static void Quit() => Desktop.Quit();
}
