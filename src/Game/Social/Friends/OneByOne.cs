namespace Lanting;

/// <summary>
/// Asks the server the same about one person after the other and tells at the end how often it said yes, and the last reason for a no.
/// Without an answer it stops.
/// </summary>
static class OneByOne
{
    public static void Ask(IEnumerable<int> people, Action<int, Action<int>> question, Action<int, string> done)
    {
        Queue<int> waiting = new(people);
        int successes = 0;
        string reason = "network.retry";
        Next();

        void Next()
        {
            if (!waiting.TryDequeue(out int person))
            {
                done(successes, reason);
                return;
            }
            Patience patience = new(() => done(successes, reason));
            question(person, outcome =>
            {
                if (!patience.End()) return;
                if (outcome is 1 or 2) successes++;
                else reason = MyGameServer.errorMsg;
                Next();
            });
        }
    }
}
