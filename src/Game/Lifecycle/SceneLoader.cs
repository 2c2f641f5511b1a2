namespace Lanting;

/// <summary>Takes one request for the scene it stands in and hands it over once no other switch runs. It goes with its scene.</summary>
public class SceneLoader : Component
{
    SceneRequest? _dataToLoad;

    public void LoadScene(SceneRequest data)
    {
        if (_dataToLoad != null)
        {
            Log.Error($"Requested scene \"{data.SceneName}\" while already waiting to load \"{_dataToLoad.SceneName}\".");
            return;
        }
        _dataToLoad = data;
        Run(LoadWhenFree(data));
    }

    /// <summary>Last chance to switch off what the old scene should no longer do.</summary>
    protected virtual void OnStartLoading() { }

    IEnumerator LoadWhenFree(SceneRequest data)
    {
        while (Loader.IsLoading) yield return null;
        OnStartLoading();
        Loader.LoadScene(data);
    }
}
