namespace Lanting;

/// <summary>What the button of a prize does.</summary>
public enum PrizeState { Locked, Open, Claimed, Buyable }

/// <summary>
/// An event that hands out prizes for something reached or bought. The server knows what is reached and what was claimed; the
/// game knows what each prize is worth. Three events share it: levels, all top-ups together, and rebates.
/// </summary>
public sealed class PrizeEvent(IReadOnlyList<GiftPackProperties> prizes, Func<GiftPackProperties, PrizeState> stateOf, Action<Action<int>> ask, Func<GiftPackProperties, Reward, Claim> claimOf, Properties properties)
{
    readonly HashSet<GiftPackProperties> _asked = [];

    /// <summary>The server's answer has come.</summary>
    public event Action? ChangedEvent;

    public IReadOnlyList<GiftPackProperties> Prizes => prizes;

    public PrizeState StateOf(GiftPackProperties prize) => stateOf(prize);

    /// <param name="answered">1 for yes; <see cref="MyGameServer.errorMsg"/> tells the reason for anything else.</param>
    public void Refresh(Action<int>? answered = null) => ask(outcome =>
    {
        if (outcome == 1) ChangedEvent?.Invoke();
        answered?.Invoke(outcome);
    });

    public void ShowAnew() => ChangedEvent?.Invoke();

    /// <summary>Claims a prize, shows it, and asks the server anew. A second press means the same claim.</summary>
    /// <param name="refused">Hears why, when the player gets nothing.</param>
    public void Take(GiftPackProperties prize, Action<string> refused)
    {
        if (StateOf(prize) != PrizeState.Open || !_asked.Add(prize)) return;
        ClaimLedger.Take(claimOf(prize, prize.Draw(properties)), outcome =>
        {
            _asked.Remove(prize);
            if (outcome == ClaimOutcome.Refused) refused(MyGameServer.errorMsg);
            if (outcome == ClaimOutcome.Later) refused("network.retry");
            Refresh();
        });
    }
}
