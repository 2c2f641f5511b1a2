namespace Lanting;

/// <summary>For an event that every tile of an island hears: leaving a plain event copies its whole list, and a town leaves it house by house. Nobody hears it twice.</summary>
sealed class Listeners<T> where T : Delegate
{
    readonly LinkedList<T> _all = [];
    readonly Dictionary<T, LinkedListNode<T>> _places = [];
    T[]? _called;

    /// <summary>In the order in which they came. Whoever joins or leaves during a call doesn't change it.</summary>
    public T[] All => _called ??= [.. _all];

    public void Add(T? listener)
    {
        if (listener == null || _places.ContainsKey(listener)) return;
        _places[listener] = _all.AddLast(listener);
        _called = null;
    }

    public void Remove(T? listener)
    {
        if (listener == null || !_places.Remove(listener, out LinkedListNode<T>? place)) return;
        _all.Remove(place);
        _called = null;
    }

    public void Clear()
    {
        _all.Clear();
        _places.Clear();
        _called = null;
    }
}
