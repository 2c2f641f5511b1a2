namespace Lanting;

/// <summary>The program itself.</summary>
public static class KVOApp
{
    /// <summary>Closes the window; the scene saves on the way out.</summary>
    public static void Quit()
    {
        if (StorageController.MayLeave()) Desktop.Quit();
    }
}
