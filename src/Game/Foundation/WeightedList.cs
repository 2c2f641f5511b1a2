/*
 * Keeps running totals of the weights beside the items, so that one roll up to the last total
 * finds its item at the same index.
 */
namespace Lanting;

/// <summary>Picks items by chance, each as often as its weight says.</summary>
public sealed class WeightedList<T>
{
    readonly List<T> _items = [];
    readonly List<float> _rollWeights = [];

    public void Add(T item, float weight)
    {
        // Weights 2, 0 and 3 are held as 2, 2 and 5. A negative weight counts as 0, so the totals
        // never fall.
        _rollWeights.Add((_rollWeights.Count > 0 ? _rollWeights[^1] : 0) + Math.Max(0, weight));
        _items.Add(item);
    }

    public T? PickRandom()
    {
        if (_items.Count == 0) return default;
        float roll = Dice.Range(0, _rollWeights[^1]);
        int index = _rollWeights.FindIndex(total => total > roll || KVOUtilities.Approximately(total, roll));
        return _items[index];
    }
}
