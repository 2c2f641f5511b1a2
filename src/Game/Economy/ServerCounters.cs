namespace Lanting;

/// <summary>
/// Counts by kind that the save keeps and the server shows to others. Towns from before the save had them take the server's;
/// what changes until those have arrived is held and added to them.
/// </summary>
public sealed class ServerCounters(int kinds, string path)
{
    readonly int[] _counts = new int[kinds];
    bool _isRestored;

    public event Action? ChangedEvent;

    public bool IsLoaded { get; private set; }
    public bool AreKnown => IsLoaded || _isRestored;
    public int Count => kinds;

    /// <summary>0 of a kind that doesn't exist. Numbers come from saves and letters, too, and none of them may stop the game.</summary>
    public int this[int index] => Knows(index) ? _counts[index] : 0;

    public void Set(int index, int count)
    {
        if (!Knows(index))
        {
            Log.Error($"{path} counts {kinds} kinds, and {index + 1} is none of them.");
            return;
        }
        _counts[index] = count;
        ChangedEvent?.Invoke();
        if (IsLoaded) Report(index);
    }

    /// <summary>From the save: the server's counts are no news any more.</summary>
    public void Restore(List<int> counts)
    {
        for (int i = 0; i < Math.Min(kinds, counts.Count); i++) _counts[i] = counts[i];
        _isRestored = true;
    }

    public List<int> ToList() => [.. _counts];

    /// <summary>Takes the server's counts once; the kinds are numbered from 1, unknown ones are skipped.</summary>
    public void Load(IEnumerable<(int Type, int Number)> counts)
    {
        if (IsLoaded) return;
        IsLoaded = true;
        foreach ((int type, int number) in counts)
        {
            if (type < 1 || type > kinds) continue;
            bool differs = _isRestored ? _counts[type - 1] != number : _counts[type - 1] != 0;
            if (!_isRestored) _counts[type - 1] += number;
            if (differs) Report(type - 1);
        }
        ChangedEvent?.Invoke();
    }

    bool Knows(int index) => (uint)index < (uint)kinds;

    void Report(int index) => MyGameServer.Report(path, Profile.Text(_counts[index]), "type", index + 1);
}
