namespace Lanting;

/// <summary>The loading screen: a bar and gossip from town. Who comes from the title still sees it; between two towns there are clouds.</summary>
public sealed class QELTLoader : Loader
{
    const int NumberOfTips = 24;
    const float FadeDuration = 0.3f, FadeOfButtons = 0.15f;
    const float SecondsPerTip = 20;

    /// <summary>The way leads in from the title: that stays, and only its buttons go.</summary>
    readonly bool _isArrival = LastSceneRequest is GameSceneRequest { IsArrival: true };

    readonly CanvasGroup _canvasGroup;
    readonly SceneObject _panel;
    readonly ProgressBar _loadingBar;
    readonly LocalizedText _tip;

    QELTLoader(SceneObject canvas)
    {
        _canvasGroup = canvas.Add(new CanvasGroup { Alpha = 0 });
        if (_isArrival) _ = new TitleScenery(canvas);
        else _ = new CloudCover(canvas);
        _panel = Ui.Box(canvas, "Panel", Place.BottomStrip(150));
        _loadingBar = new ProgressBar(_panel, "Progress", Place.Bottom(560, 18, 84));
        // Over dark water, or over white clouds.
        (Color letters, Color edge) = _isArrival ? (Palette.PaperLight, Palette.Edge) : (Palette.Ink, Palette.PaperLight);
        _tip = GameText.Create(_panel, "Tip", Place.BottomStrip(52, 24, 60, 60), 20, letters);
        _tip.Owner.Add(new Outline { Color = edge, Width = 2.4f });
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

    protected override IEnumerator DoIntroAnimation() => Fade(share => share, _isArrival ? FadeOfButtons : FadeDuration);
    protected override IEnumerator DoOutroAnimation() => Fade(share => 1 - share, FadeDuration);

    void ShowRandomTip() => _tip.LocalizedString = Localization.Key($"tip.{Dice.Range(0, NumberOfTips):00}");

    IEnumerator Fade(Func<float, float> alpha, float duration)
    {
        for (float t = 0; t < duration;)
        {
            t += Time.Delta;
            _canvasGroup.Alpha = alpha(Curves.EaseInOut.At(t / duration));
            yield return null;
        }
    }
}
