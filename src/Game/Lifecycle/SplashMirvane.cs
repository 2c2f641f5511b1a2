namespace Lanting;

/// <summary>The splash: the game's name over the water, and a bar. Should the game not start, it says so and lets the player leave.</summary>
public sealed class SplashMirvane : Loader
{
    const float FadeDuration = 0.5f;

    readonly CanvasGroup _canvasGroup;
    readonly ProgressBar _progressbar;
    readonly SceneObject _failure;

    SplashMirvane(SceneObject canvas)
    {
        _canvasGroup = canvas.Add(new CanvasGroup());
        _ = new TitleScenery(canvas);
        _progressbar = new ProgressBar(canvas, "Progress", Place.Bottom(420, 18, 96));
        _failure = Ui.Box(canvas, "Failure", Place.Center(640, 220, y: -180));
        Ui.Image(_failure, "Panel", Place.Fill(), "ui/panel");
        GameText.Create(_failure, "Text", Place.Fill(40, 36, 40, 96), "start_failed", 20, Palette.Ink);
        GameText.Create(Ui.Button(_failure, "Quit", Place.Bottom(200, 60, 30), "", KVOApp.Quit).Owner, "Caption", Place.Fill(bottom: 6), "start_failed.quit", 24, Palette.PaperLight);
        _failure.Active = false;
    }

    public static IEnumerator Build(SceneObject root)
    {
        SceneObject canvas = Ui.Canvas(root, "Splash", CanvasOrder.Fade);
        canvas.Add(new SplashMirvane(canvas));
        yield break;
    }

    protected override void OnStartLoading() => AudioManager.Play(Clip.SplashMirvane);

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
        _failure.Active = true;
    }
}
