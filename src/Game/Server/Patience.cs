namespace Lanting;

/// <summary>Waits for an answer that may never come. Whoever waits hears of it once: in time by <see cref="End"/>, or that it is lost.</summary>
sealed class Patience
{
    const float Seconds = 8;

    public Patience(Action lost) => ServerLink.Instance.AfterReal(Seconds, () =>
    {
        if (End()) lost();
    });

    public bool IsOver { get; private set; }

    /// <returns>False when it was over before: the answer comes too late.</returns>
    public bool End()
    {
        bool inTime = !IsOver;
        IsOver = true;
        return inTime;
    }
}
