/*
 * Follows an UpspeedableProcess from frame to frame: OnUpdate takes the fill of the bar from its
 * CompletionPercentage and the countdown from its TimeLeft, and does nothing until Initialize has
 * handed the process over.
 */
namespace Lanting;

/// <summary>A bar with a countdown over a building that is being worked on.</summary>
public sealed class ProgressOverlay : Overlay
{
    public static readonly Template Template = Ui.View("Progress", Place.Center(124, 40), box => new ProgressOverlay(box));

    readonly Image _progress;
    readonly LocalizedText _timer;
    UpspeedableProcess? _process;
    /// <summary>
    /// No countdown gives -1, so the first update with a process writes the text.
    /// </summary>
    long _secondsShown = -1;

    ProgressOverlay(SceneObject box)
    {
        Ui.Image(box, "Bar", Place.Fill(0, 20, 0, 0), "ui/bar").TakesPointer = false;
        _progress = Ui.Image(box, "Progress", Place.Fill(3, 23, 3, 3), "ui/bar fill gold");
        _progress.Kind = ImageKind.FillLeft;
        _progress.TakesPointer = false;
        _timer = GameText.Create(box, "Timer", Place.TopStrip(22), 19, Color.White);
        _timer.Owner.Add(new Outline { Color = Palette.Ink, Width = 2 });
        Tweener = PopIn(box);
    }

    public void Initialize(UpspeedableProcess process)
    {
        _process = process;
        // Shown before its first update, it would flash full.
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (_process == null) return;
        _progress.Fill = _process.CompletionPercentage;
        // Rounded up and never below zero: 0.2 s left reads as 1, and 0 comes only when the time
        // is up.
        long seconds = (long)Math.Ceiling(Math.Max(0, _process.TimeLeft));
        // The text is set anew only when the whole second changes.
        if (seconds == _secondsShown) return;
        _secondsShown = seconds;
        _timer.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(seconds), false);
    }
}
