namespace Lanting;

/// <summary>
/// Waits for an answer that may never come. Whoever waits hears of it once: in time by <see cref="End"/>, or that it is lost.
/// Nothing is lost while the own server is still thinking.
/// </summary>
sealed class Patience
{
    const float Seconds = 8;

    readonly Action _lost;
    readonly int _answers;

    /// <param name="isShown">The player has asked for something and sees that it is on its way.</param>
    /// <param name="answers">So many have to come, one after the other: on a slow line all of them together would never be in time.</param>
    public Patience(Action lost, bool isShown = false, int answers = 1)
    {
        (_lost, _answers) = (lost, answers);
        if (isShown) SpinnerManager.PushSpinnerRequest(this);
        Wait();
    }

    public bool IsOver { get; private set; }

    /// <returns>False when it was over before: the answer comes too late.</returns>
    public bool End()
    {
        bool inTime = !IsOver;
        IsOver = true;
        SpinnerManager.PopSpinnerRequest(this);
        return inTime;
    }

    void Wait() => ServerLink.Instance.AfterReal(Seconds * _answers, () =>
    {
        if (!IsOver && MyGameServer.IsThinking) Wait();
        else if (End()) _lost();
    });
}
