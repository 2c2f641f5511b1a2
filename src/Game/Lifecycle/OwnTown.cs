namespace Lanting;

/// <summary>
/// Tells that the player's own town stands and its purse is known. A game is also built before the log-in: whatever greets,
/// shows or pays waits for this, and never happens elsewhere.
/// </summary>
public sealed class OwnTown
{
    Action? _waiting;

    static OwnTown() => Statics.OnReset(() => IsLivedIn = false);

    public OwnTown() => IsLivedIn = false;

    /// <summary>
    /// The player has seen it: nothing in its save keeps it from opening. Before that it joins no good copies, and the server
    /// doesn't get it.
    /// </summary>
    public static bool IsLivedIn { get; internal set; }

    public bool Stands { get; private set; }

    /// <summary>Acts as soon as the own town stands, at once when it does already.</summary>
    public void WhenStanding(Action action)
    {
        if (Stands) action();
        else _waiting += action;
    }

    /// <summary>The town's scene says so, once its views are ready to show what comes.</summary>
    internal void Open()
    {
        if (Stands) return;
        Stands = true;
        Action? waiting = _waiting;
        _waiting = null;
        waiting?.Invoke();
    }
}
