namespace Lanting;

/// <summary>Saves now and then, and at once when the game goes to the background or closes.</summary>
public sealed class AutoSaver : Component
{
    const float SecondsBetweenSaves = 60;

    Routine? _autoSaveRoutine;

    public void Initialize()
    {
        StopRoutine(_autoSaveRoutine);
        _autoSaveRoutine = Run(SaveRepeatedly());
    }

    public void ApplicationPause(bool paused)
    {
        if (paused) StopAndSave();
        else Initialize();
    }

    public void ApplicationQuit()
    {
        StopAndSave();
        Singletons.Close();
    }

    void StopAndSave()
    {
        StopRoutine(_autoSaveRoutine);
        _autoSaveRoutine = null;
        StorageController.Save();
        StorageController.Finish();
    }

    IEnumerator SaveRepeatedly()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenSaves);
            StorageController.Save();
        }
    }
}
