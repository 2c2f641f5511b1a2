/*
 * Runs a countdown as a routine that hands the remaining seconds to UpdateTime. Starting, stopping
 * and enabling all lead to UpdateState, which decides anew whether the routine is needed;
 * subclasses supply the time left and the display.
 */
namespace Lanting;

/// <summary>A countdown that refreshes once a second while it can be seen and something is left.</summary>
public abstract class TimerView : Component
{
    Routine? _timerRoutine;

    protected bool WasStarted { get; private set; }
    protected abstract float TimeLeftSeconds { get; }
    public bool HasTimeRemaining => TimeLeftSeconds > 0;

    public void StartTimer()
    {
        WasStarted = true;
        UpdateState();
    }

    public virtual void StopTimer()
    {
        WasStarted = false;
        UpdateState();
    }

    public virtual void UpdateState()
    {
        // The old routine goes first, so repeated calls don't leave two running.
        StopRoutine(_timerRoutine);
        _timerRoutine = HasTimeRemaining && Owner.IsActive ? Run(Refresh()) : null;
    }

    protected abstract void UpdateTime(float seconds);

    protected override void OnEnable() => UpdateState();

    protected override void OnDisable()
    {
        StopRoutine(_timerRoutine);
        _timerRoutine = null;
    }

    IEnumerator Refresh()
    {
        while (HasTimeRemaining)
        {
            UpdateTime(TimeLeftSeconds);
            yield return Wait.Seconds(1);
        }
        // With 0.4 seconds left the loop shows 0.4, waits a second and ends; this shows the zero.
        UpdateTime(0);
    }
}
