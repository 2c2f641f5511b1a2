namespace Lanting;

/// <summary>One switch of scenes: where to, under which screen, and the work to do while the screen is covered.</summary>
public abstract class SceneRequest
{
    public abstract string SceneName { get; }
    public virtual string LoaderSceneName => "Loading";

    /// <summary>The share of the bar that belongs to the request's own work; the rest is the new scene's.</summary>
    public abstract float LoadingWeight { get; }

    public float Progress { get; protected set; }
    public bool HasCompleted { get; protected set; }

    /// <summary>The new scene tells here what it shows first; the cover stays until that has come.</summary>
    public IWait? FirstSight { get; set; }

    public abstract IEnumerator LoadDuringSceneSwitch();
}
