namespace Lanting;

/// <summary>
/// Counts by kind that the server keeps. What changes before they have arrived is held and added to them, so that a late
/// answer loses nothing and an early change overwrites nothing.
/// </summary>
public sealed class ServerCounters(int kinds, string path)
{
    readonly int[] _counts = new int[kinds];

    public bool IsLoaded { get; private set; }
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
        if (IsLoaded) Report(index);
    }

    /// <summary>Takes the server's counts once; the kinds are numbered from 1, unknown ones are skipped.</summary>
    public void Load(IEnumerable<(int Type, int Number)> counts)
    {
        if (IsLoaded) return;
        IsLoaded = true;
        foreach ((int type, int number) in counts)
        {
            if (type < 1 || type > kinds) continue;
            bool changed = _counts[type - 1] != 0;
            _counts[type - 1] += number;
            if (changed) Report(type - 1);
        }
    }

    bool Knows(int index) => (uint)index < (uint)kinds;

    void Report(int index) => MyGameServer.Report(path, Profile.Text(_counts[index]), "type", index + 1);
}
