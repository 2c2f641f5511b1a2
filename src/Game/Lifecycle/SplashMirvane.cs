namespace Lanting;

/// <summary>The splash: the game's name over the water, and a bar. Should the game not start, it says so and lets the player leave.</summary>
public sealed class SplashMirvane : Loader
{
    const float FadeDuration = 0.3f;

    readonly CanvasGroup _canvasGroup;
    readonly ProgressBar _progressbar;
    readonly SceneObject _failure;
    readonly LocalizedText _failureText, _quitText;

    SplashMirvane(SceneObject canvas)
    {
        _canvasGroup = canvas.Add(new CanvasGroup());
        _ = new TitleScenery(canvas);
        _progressbar = new ProgressBar(canvas, "Progress", Place.Bottom(420, 18, 96));
        _failure = Ui.Box(canvas, "Failure", Place.Center(660, 240, y: -180));
        Ui.Image(_failure, "Panel", Place.Fill(), "ui/panel");
        _failureText = GameText.Create(_failure, "Text", Place.Fill(48, 40, 48, 108), 20, Palette.Ink);
        _quitText = GameText.Caption(Ui.IconButton(_failure, "Quit", Place.Bottom(200, 60, 42), "ui/button", KVOApp.Quit));
        _failure.Active = false;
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
        // Only now the language may be known.
        _failureText.LocalizedString = Localization.Key("start_failed");
        _quitText.LocalizedString = Localization.Key("start_failed.quit");
        _failure.Active = true;
    }

    /// <summary>The sound and the settings come a moment after the picture.</summary>
    static IEnumerator PlaySplashSound()
    {
        AudioPlaybackEngine audio = AudioPlaybackEngine.Instance;
        if (LastSceneRequest is not WelcomeSceneRequest request) yield break;
        yield return Wait.Until(() => request.Model != null && audio.GetClipLength(Clip.SplashMirvane) > 0);
        if (request.Model!.Device.Settings.SoundEffectsEnabled) audio.PlayClip(Clip.SplashMirvane, false, 1, 0);
    }
}
