namespace Lanting;

/// <summary>
/// A way in that closes by itself: while a countdown runs it takes the place of the button's word, and in the last minute it blinks.
/// </summary>
public abstract class HUDCountdownButton : HUDButton
{
    const double BlinkingDurationSeconds = 60;

    static readonly Color TimerNormalColor = Color.White, TimerBlinkColor = new(255, 92, 74);

    readonly SceneObject _word, _timer;
    readonly LocalizedText _timerText;
    readonly Tweener _arrival;
    DateTime? _end;
    Routine? _countdown;

    protected HUDCountdownButton(Button disc) : base(disc)
    {
        _word = disc.Owner.Find("Word")!;
        _timer = Pieces.Passive(Ui.Image(disc.Owner, "Timer", Place.BottomStrip(23, -10, -5, -5), "ui/pill")).Owner;
        _timerText = GameText.Create(_timer, "Time", Place.Fill(7, 0, 7, 2), 13, TimerNormalColor);
        _timerText.TextField.Fit = TextFit.Shrink;
        _timer.Active = false;
        _arrival = disc.Owner.Add(new Tweener(Scaling.Pop(disc.Transform, 0, 0.45f)));
    }

    /// <summary>To a moment of the trusted clock. What happens then is the manager's business.</summary>
    protected void StartCountdown(DateTime end)
    {
        _end = end;
        Restart();
    }

    protected void StopCountdown()
    {
        _end = null;
        Restart();
    }

    /// <summary>Comes with a little jump and stays until the time is up.</summary>
    protected void Offer(DateTime end)
    {
        bool isNew = !IsOffered;
        IsOffered = true;
        StartCountdown(end);
        if (!isNew) return;
        _arrival.Restart();
    }

    protected void Withdraw()
    {
        StopCountdown();
        IsOffered = false;
    }

    protected override void OnEnable() => Restart();

    /// <summary>Hidden by a window it rests, and goes on when it is seen again.</summary>
    void Restart()
    {
        StopRoutine(_countdown);
        _countdown = null;
        (_word.Active, _timer.Active) = (_end == null, _end != null);
        if (_end is { } end && IsActive) _countdown = Run(CountDown(end));
    }

    IEnumerator CountDown(DateTime end)
    {
        for (bool isRed = false; ;)
        {
            TimeSpan left = end - AntiCheatDateTime.UtcNow;
            if (left < TimeSpan.Zero) left = TimeSpan.Zero;
            _timerText.LocalizedString = Localization.TimeSpan(left, false);
            _timerText.TextField.Color = isRed ? TimerBlinkColor : TimerNormalColor;
            isRed = left.TotalSeconds < BlinkingDurationSeconds && !isRed;
            yield return Wait.RealSeconds(1);
        }
    }
}
