namespace Lanting;

/// <summary>The splash: the game's name over the water, and a bar. Should the game not start, it says so and shows the ways on.</summary>
public sealed class SplashMirvane : Loader
{
    /// <summary>Only the buttons are new below it.</summary>
    const float FadeDuration = 0.15f;

    readonly CanvasGroup _canvasGroup;
    readonly ProgressBar _progressbar;

    SplashMirvane(SceneObject canvas)
    {
        _canvasGroup = canvas.Add(new CanvasGroup());
        _ = new TitleScenery(canvas);
        _progressbar = new ProgressBar(canvas, "Progress", Place.Bottom(420, 18, 96));
    }

    public static IEnumerator Build(SceneObject root)
    {
        SceneObject canvas = Ui.Canvas(root, "Splash", CanvasOrder.Fade);
        canvas.Add(new SplashMirvane(canvas));
        yield break;
    }

    protected override void OnStartLoading() => Run(PlaySplashSound());

    protected override void SetProgress(float normalisedProgress) => _progressbar.Value = normalisedProgress;

    protected override IEnumerator DoOutroAnimation()
    {
        for (float t = 0; t < FadeDuration;)
        {
            t += Time.Delta;
            _canvasGroup.Alpha = 1 - t / FadeDuration;
            yield return null;
        }
    }

    protected override void OnFailed()
    {
        _progressbar.Owner.Active = false;
        StartFailure.Offer(Owner, () =>
        {
            _progressbar.Owner.Active = true;
            TryAgain(new WelcomeSceneRequest());
        });
    }

    /// <summary>The sound and the settings come a moment after the picture.</summary>
    static IEnumerator PlaySplashSound()
    {
        AudioPlaybackEngine audio = AudioPlaybackEngine.Instance;
        if (LastSceneRequest is not WelcomeSceneRequest request) yield break;
        yield return Wait.Until(() => request.Model != null && audio.GetClipLength(Clip.SplashMirvane) > 0);
        Settings settings = request.Model!.Device.Settings;
        audio.SetVolumes(settings);
        if (settings.SoundEffectsEnabled) audio.PlayClip(Clip.SplashMirvane, false, 1, 0);
    }
}
