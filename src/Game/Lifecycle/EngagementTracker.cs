/*
 * Stamps the time at construction, on each call from outside, and through a routine every 60 real
 * seconds.
 */
namespace Lanting;

/// <summary>Keeps the trusted time of the last engagement report. Reports themselves are not sent.</summary>
public sealed class EngagementTracker
{
    const float EventWaitTimeSeconds = 60;

    public EngagementTracker(RoutineRunner routineRunner)
    {
        // Set before the routine starts, so the property is valid whenever its first step runs.
        ResetLastEventSentTime();
        routineRunner.StartRoutine(Renew());
    }

    public DateTime LastEventSentTime { get; private set; }

    /// <summary>
    /// Pausing and resuming both renew the time; the flag makes no difference.
    /// </summary>
    public void ApplicationPause(bool pause) => ResetLastEventSentTime();
    public void ApplicationQuit() => ResetLastEventSentTime();
    public void SendEngagementEvent() => ResetLastEventSentTime();

    void ResetLastEventSentTime() => LastEventSentTime = AntiCheatDateTime.UtcNow;

    IEnumerator Renew()
    {
        while (true)
        {
            ResetLastEventSentTime();
            yield return Wait.RealSeconds(EventWaitTimeSeconds);
        }
    }
}
