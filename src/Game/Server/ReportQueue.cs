namespace Lanting;

/// <summary>
/// Changed values on their way to the server, in their order and one at a time. Each is kept until the server has answered;
/// without an answer it is tried again. A newer value takes the place of one that still waits.
/// </summary>
sealed class ReportQueue(Func<Report, HttpCall> send)
{
    const float FirstDelay = 1, LongestDelay = 30;

    readonly LinkedList<Report> _waiting = [];
    int _underWay;
    float _delay = FirstDelay;

    public void Add(Report report)
    {
        if (report.Replaces && Find(report) is { } older) older.Value = report;
        else _waiting.AddLast(report);
        if (_underWay == 0) SendNext();
    }

    /// <summary>Sends all that waits, for when no more frames will come.</summary>
    public void SendAll()
    {
        while (_waiting.Count > 0) SendNext();
    }

    void SendNext()
    {
        if (_waiting.First is not { } next) return;
        _waiting.RemoveFirst();
        _underWay++;
        send(next.Value).Then(call => OnAnswer(next.Value, call));
    }

    void OnAnswer(Report report, HttpCall call)
    {
        _underWay--;
        // A server in trouble, or one that has forgotten the player, may know better later; one that calls the report nonsense will not.
        bool isForgotten = call.Status == 401 && report.Player == UserInfo.userID;
        // What happens once is told once where the server doesn't know its number.
        bool isOnce = report.Claim != "" && !MyGameServer.HasAdditions;
        if ((MyGameServer.Read(call) != null && call.Status < 500 && !isForgotten) || isOnce)
        {
            _delay = FirstDelay;
            if (_underWay == 0) SendNext();
            return;
        }
        if (!report.Replaces || Find(report) == null) _waiting.AddFirst(report);
        _underWay++;
        ServerLink.Instance.AfterReal(_delay, () =>
        {
            _underWay--;
            if (_underWay == 0) SendNext();
        });
        _delay = Math.Min(2 * _delay, LongestDelay);
    }

    LinkedListNode<Report>? Find(Report report)
    {
        for (LinkedListNode<Report>? node = _waiting.First; node != null; node = node.Next)
            if (node.Value.IsOfSameValue(report)) return node;
        return null;
    }
}
