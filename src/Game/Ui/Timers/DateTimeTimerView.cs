namespace Lanting;

/// <summary>Counts down to a moment of the trusted clock. It is seen only while it runs.</summary>
public sealed class DateTimeTimerView(LocalizedText timerLabel) : TimerView
{
    DateTime _endDateTime;

    protected override float TimeLeftSeconds => (float)(_endDateTime - AntiCheatDateTime.UtcNow).TotalSeconds;

    public void StartTimer(DateTime endDateTime)
    {
        _endDateTime = endDateTime;
        StartTimer();
    }

    public override void StopTimer()
    {
        _endDateTime = DateTime.MinValue;
        base.StopTimer();
    }

    public override void UpdateState()
    {
        Owner.Active = WasStarted;
        base.UpdateState();
    }

    protected override void UpdateTime(float seconds) => timerLabel.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(seconds), true);
}
