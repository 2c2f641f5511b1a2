namespace Lanting;

/// <summary>Asks the server the same about one person after the other and tells at the end how often it said yes. Without an answer it stops.</summary>
static class OneByOne
{
    public static void Ask(IEnumerable<int> people, Action<int, Action<int>> question, Action<int> done)
    {
        Queue<int> waiting = new(people);
        int successes = 0;
        Next();

        void Next()
        {
            if (!waiting.TryDequeue(out int person))
            {
                done(successes);
                return;
            }
            Patience patience = new(() => done(successes));
            question(person, outcome =>
            {
                if (!patience.End()) return;
                if (outcome == 1) successes++;
                Next();
            });
        }
    }
}
