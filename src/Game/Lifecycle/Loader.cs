namespace Lanting;

/// <summary>
/// The screen that covers a switch of scenes, and the switch itself: cover, remove the old scenes, let the request work,
/// load the new scene, uncover it once there is something to see. One switch at a time; nothing below takes input from the moment it begins.
/// </summary>
public abstract class Loader : Component
{
    /// <summary>A scene that is built but held back reports this much.</summary>
    const float BuiltProgress = 0.9f;

    static readonly List<Scene> OldScenes = [];
    static SceneObject? _inputBlock;

    static Loader() => Statics.OnReset(() =>
    {
        IsLoading = false;
        LastSceneRequest = null;
        OldScenes.Clear();
        _inputBlock = null;
    });

    public static bool IsLoading { get; private set; }

    /// <summary>Kept after the switch: the new scene finds its model here.</summary>
    public static SceneRequest? LastSceneRequest { get; private set; }

    public static void LoadScene(SceneRequest data)
    {
        if (IsLoading)
        {
            Log.Error($"Requested scene '{data.SceneName}' while '{LastSceneRequest?.SceneName}' is being loaded.");
            return;
        }
        IsLoading = true;
        LastSceneRequest = data;
        OldScenes.AddRange(Scenes.Loaded);
        _inputBlock = Ui.Canvas(Scenes.Always.Root, "InputBlock", CanvasOrder.Fade);
        Ui.Image(_inputBlock, "Block", Place.Fill()).Color = Color.Transparent;
        Scenes.Load(data.LoaderSceneName, additive: true);
    }

    protected virtual void OnStartLoading() { }
    protected virtual void SetProgress(float normalisedProgress) { }
    protected virtual IEnumerator DoIntroAnimation() { yield break; }
    protected virtual IEnumerator DoOutroAnimation() { yield break; }

    /// <summary>The request's work ended in an error, which is in the log. The covered screen stays.</summary>
    protected virtual void OnFailed() { }

    protected override void OnStart() => Run(Switch(LastSceneRequest!));

    /// <summary>After a failure, behind the same cover.</summary>
    protected void TryAgain(SceneRequest data) => Run(Switch(LastSceneRequest = data));

    IEnumerator Switch(SceneRequest data)
    {
        OnStartLoading();
        SetProgress(0);
        yield return DoIntroAnimation();

        for (int i = OldScenes.Count - 1; i >= 0; i--)
        {
            if (OldScenes[i].IsLoaded) yield return Scenes.Unload(OldScenes[i]);
            else Log.Error($"Tried to unload scene '{OldScenes[i].Name}', but it is invalid!");
        }
        OldScenes.Clear();

        Routine work = Run(data.LoadDuringSceneSwitch());
        while (!data.HasCompleted)
        {
            if (!work.IsRunning)
            {
                OnFailed();
                yield break;
            }
            SetProgress(data.Progress * data.LoadingWeight);
            yield return null;
        }

        SceneLoad load = Scenes.Load(data.SceneName, additive: true, hold: true);
        while (load.Progress < BuiltProgress) yield return ShowProgress(data, load);
        load.Hold = false;
        while (!load.IsDone) yield return ShowProgress(data, load);
        Scenes.Active = load.Scene;
        yield return null; // its views start
        while (data.FirstSight is { KeepWaiting: true }) yield return null;
        data.FirstSight = null; // it holds the scene, whose way out holds the next one
        SetProgress(1);
        Log.Info($"{data.SceneName} stands {Time.Real:0.0} s after the start.");

        yield return DoOutroAnimation();
        _inputBlock?.Destroy();
        _inputBlock = null;
        Scenes.Unload(Owner.Scene!);
        IsLoading = false;
    }

    object? ShowProgress(SceneRequest data, SceneLoad load)
    {
        SetProgress(data.LoadingWeight + load.Progress * (1 - data.LoadingWeight));
        return null;
    }
}
