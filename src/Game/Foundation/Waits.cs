namespace Lanting;

/// <summary>Waits on the game's own clock, which runs on while the game is closed.</summary>
public sealed class WaitForGameTimeSeconds(Timing timing, double seconds) : IWait
{
    double _endTime = timing.GameTime + seconds;
    public bool KeepWaiting => timing.GameTime < _endTime;

    /// <summary>The same wait once more: hundreds of houses that never stop waiting leave no garbage.</summary>
    public WaitForGameTimeSeconds Again(double seconds)
    {
        _endTime = timing.GameTime + seconds;
        return this;
    }
}

/// <summary>Waits on the clock of animations.</summary>
public sealed class WaitForAnimationTimeSeconds(Timing timing, double seconds) : IWait
{
    readonly double _endTime = timing.AnimationTime + seconds;
    public bool KeepWaiting => timing.AnimationTime < _endTime;
}

/// <summary>Waits on the trusted clock.</summary>
public sealed class WaitForUnscaledTimeSeconds(double seconds) : IWait
{
    readonly double _endTime = Timing.UtcNow + seconds;
    public bool KeepWaiting => Timing.UtcNow < _endTime;
}

/// <summary>Waits for a moment of the trusted clock.</summary>
public sealed class WaitUntilUTCDateTime(DateTime endDateTime) : IWait
{
    public bool KeepWaiting => endDateTime > AntiCheatDateTime.UtcNow;
}
