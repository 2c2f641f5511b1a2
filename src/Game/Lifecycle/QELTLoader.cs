namespace Lanting;

/// <summary>The loading screen: a bar and gossip from town. Who comes from the title still sees it; between two towns there are clouds.</summary>
public sealed class QELTLoader : Loader
{
    const int NumberOfTips = 24;
    const float FadeDuration = 0.3f;
    const float SecondsPerTip = 20;

    readonly CanvasGroup _canvasGroup;
    readonly SceneObject _panel;
    readonly ProgressBar _loadingBar;
    readonly LocalizedText _tip;

    QELTLoader(SceneObject canvas)
    {
        _canvasGroup = canvas.Add(new CanvasGroup { Alpha = 0 });
        if (LastSceneRequest is GameSceneRequest { IsArrival: true }) _ = new TitleScenery(canvas);
        else _ = new CloudCover(canvas);
        _panel = Ui.Box(canvas, "Panel", Place.BottomStrip(150));
        _loadingBar = new ProgressBar(_panel, "Progress", Place.Bottom(560, 18, 84));
        _tip = GameText.Create(_panel, "Tip", Place.BottomStrip(52, 24, 60, 60), 20, Palette.PaperLight);
        _tip.Owner.Add(new Outline { Color = Palette.Edge, Width = 2.4f });
    }

    public static IEnumerator Build(SceneObject root)
    {
        SceneObject canvas = Ui.Canvas(root, "Loading", CanvasOrder.Fade);
        canvas.Add(new QELTLoader(canvas));
        yield break;
    }

    protected override void OnCreate() => Every(0, SecondsPerTip, ShowRandomTip);

    protected override void SetProgress(float normalisedProgress)
    {
        _loadingBar.Value = normalisedProgress;
        _panel.Active = normalisedProgress < 1;
    }

    protected override void OnFailed()
    {
        _panel.Active = false;
        TownSwitch.OnFailed((TownSceneRequest)LastSceneRequest!, Owner, TryAgain);
    }

    protected override IEnumerator DoIntroAnimation() => Fade(share => share);
    protected override IEnumerator DoOutroAnimation() => Fade(share => 1 - share);

    void ShowRandomTip() => _tip.LocalizedString = Localization.Key($"tip.{Dice.Range(0, NumberOfTips):00}");

    IEnumerator Fade(Func<float, float> alpha)
    {
        for (float t = 0; t < FadeDuration;)
        {
            t += Time.Delta;
            _canvasGroup.Alpha = alpha(Curves.EaseInOut.At(t / FadeDuration));
            yield return null;
        }
    }
}
