namespace Lanting;

/// <summary>Numbers by chance, none again before all others had their turn.</summary>
/// <param name="had">Those of an earlier sitting.</param>
public sealed class Turns(IEnumerable<int>? had = null)
{
    readonly HashSet<int> _had = [.. had ?? []];

    public IReadOnlyCollection<int> Had => _had;

    /// <summary>Draws one of the first so many, none twice until all had their turn.</summary>
    public int Next(int count)
    {
        List<int> left = [.. Enumerable.Range(0, count).Where(number => !_had.Contains(number))];
        if (left.Count == 0)
        {
            _had.Clear();
            return Next(count);
        }
        int next = Dice.Pick(left);
        _had.Add(next);
        return next;
    }
}
