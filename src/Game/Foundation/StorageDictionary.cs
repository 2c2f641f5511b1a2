/*
 * Stores and reads values in nested string-keyed dictionaries that hold plain values, lists and
 * further dictionaries. Setters first bring other things into that form: a moment becomes its
 * 64-bit binary, an IStorable the node of its serialized StorageDictionary, and collections become
 * new lists or nodes by way of SetList and SetNode. Getters go the other way through Typed, Items
 * and Entries, which throw on a value of another kind. Getters built on Container can also write:
 * a missing key gets an empty list or node, while those that take a fallback leave the tree as it
 * is.
 */
using System.Runtime.CompilerServices;

namespace Lanting;

/// <summary>
/// A typed view of one node of the save tree. Reads check the exact kind of a value, 32 and 64 bits included;
/// writes go straight into the node, so everybody who views it sees them.
/// </summary>
public sealed class StorageDictionary(Dictionary<string, object?> node)
{
    readonly Dictionary<string, object?> _storage = node;

    public StorageDictionary() : this([]) { }

    /// <summary>
    /// Hands out the live node. TownStamp compares it by reference with the one it stamped last, to
    /// tell a newly opened save from one it already knows.
    /// </summary>
    public Dictionary<string, object?> InternalDictionary => _storage;

    /// <summary>
    /// Also true for a key whose value is null, on which Get throws rather than falling back.
    /// </summary>
    public bool Contains(string key) => _storage.ContainsKey(key);

    /// <summary>There is such a value, and of this kind.</summary>
    public bool Holds<T>(string key) => _storage.TryGetValue(key, out object? value) && value is T;

    public void Remove(string key) => _storage.Remove(key);

    public void Set(string key, bool value) => _storage[key] = value;
    public void Set(string key, int value) => _storage[key] = value;
    public void Set(string key, long value) => _storage[key] = value;
    public void Set(string key, float value) => _storage[key] = value;
    public void Set(string key, double value) => _storage[key] = value;
    public void Set(string key, decimal value) => _storage[key] = value;
    public void Set(string key, string value) => _storage[key] = NotNull(key, value);
    /// <summary>
    /// Stored as a long that also carries the Kind. GetDateTime reads it back, while
    /// Get&lt;DateTime&gt; would throw.
    /// </summary>
    public void Set(string key, DateTime value) => _storage[key] = value.ToBinary();
    /// <summary>
    /// Links the other view's own node, not a copy, so later writes through that view still land
    /// under this key.
    /// </summary>
    public void Set(string key, StorageDictionary value) => _storage[key] = value._storage;
    public void Set<T>(string key, T value) where T : IStorable => _storage[key] = Node(key, value);

    public void Set<T>(string key, List<T> items) where T : IStorable => SetList(key, items, item => Node(key, item));
    public void Set<T>(string key, List<T> items, Func<T, StorageDictionary> serialize) => SetList(key, items, item => serialize(item)._storage);
    public void Set(string key, List<string> items) => SetList(key, items, item => item);
    public void Set(string key, HashSet<string> items) => SetList(key, items, item => item);
    public void Set(string key, List<int> items) => SetList(key, items, item => item);
    public void Set(string key, List<DateTime> items) => SetList(key, items, item => item.ToBinary());

    public void Set<T>(string key, Dictionary<string, T> items) where T : IStorable => SetNode(key, items, item => Node(key, item));
    public void Set(string key, Dictionary<string, string> items) => SetNode(key, items, item => item);
    public void Set(string key, Dictionary<string, double> items) => SetNode(key, items, item => item);

    public void SetOrRemove(string key, string? value) => StoreOrRemove(key, value);
    public void SetOrRemove(string key, int? value) => StoreOrRemove(key, value);
    public void SetOrRemove(string key, float? value) => StoreOrRemove(key, value);
    public void SetOrRemove(string key, double? value) => StoreOrRemove(key, value);
    /// <summary>
    /// A null value skips Serialize and the field access alike, and so removes the key.
    /// </summary>
    public void SetOrRemove(string key, IStorable? value) => StoreOrRemove(key, value?.Serialize()._storage);

    public void SetOrRemoveStorable<T>(string key, T value, bool remove) where T : IStorable
    {
        // With remove set, the value isn't touched and may be null.
        if (remove) Remove(key);
        else Set(key, value);
    }

    /// <summary>
    /// The fallback serves only a missing key. After Set(key, 5) the value is a boxed int, so
    /// Get(key, 0L) throws instead of widening it.
    /// </summary>
    public T Get<T>(string key, T otherwise) => _storage.TryGetValue(key, out object? value) ? Typed<T>(key, value) : otherwise;

    /// <summary>
    /// For counts that are only read while the game runs, too late to offer a better copy: one of another kind counts as new, so that
    /// nobody pays for what then isn't done.
    /// </summary>
    public T GetOrNew<T>(string key, T otherwise) => Holds<T>(key) ? Get(key, otherwise) : otherwise;

    /// <summary>A node, made where there is none.</summary>
    public StorageDictionary GetStorageDictOrNew(string key)
    {
        // Whatever else stood under the key is dropped first, since GetStorageDict would throw on
        // it.
        if (!Holds<Dictionary<string, object?>>(key)) Remove(key);
        return GetStorageDict(key);
    }

    /// <summary>The object made from the node under the key, which is created when missing.</summary>
    [OverloadResolutionPriority(-1)]
    public T Get<T>(string key, Func<StorageDictionary, T> factory) => factory(GetStorageDict(key));

    /// <summary>The object made from the node under the key; a missing node gives the default and stays missing.</summary>
    public T GetModel<T>(string key, Func<StorageDictionary, T> factory, T otherwise) => Contains(key) ? factory(GetStorageDict(key)) : otherwise;

    public DateTime GetDateTime(string key, DateTime otherwise) =>
        _storage.TryGetValue(key, out object? value) ? DateTime.FromBinary(Typed<long>(key, value)) : otherwise;

    public StorageDictionary GetStorageDict(string key) => new(Container<Dictionary<string, object?>>(key));

    /// <summary>
    /// The result is a new list: adding to it changes nothing in the tree until it is given back
    /// with Set, as TownStamp.Renew does.
    /// </summary>
    public List<T> GetList<T>(string key) => Items<T, T>(key, Container<List<object?>>(key), item => item);
    public HashSet<T> GetHashSet<T>(string key) => [.. GetList<T>(key)];

    /// <summary>
    /// The Contains check keeps a missing key missing; Container alone would store an empty list
    /// there.
    /// </summary>
    public List<DateTime> GetDateTimeList(string key) =>
        Contains(key) ? Items<long, DateTime>(key, Container<List<object?>>(key), DateTime.FromBinary) : [];

    /// <summary>
    /// The factory gets a view of the stored node itself, so an object that keeps this view can
    /// write to the tree directly.
    /// </summary>
    public List<T> GetModels<T>(string key, Func<StorageDictionary, T> factory) =>
        Items<Dictionary<string, object?>, T>(key, Container<List<object?>>(key), item => factory(new StorageDictionary(item)));

    public Dictionary<string, T> GetDictionary<T>(string key) => Entries<T, T>(key, item => item);

    public Dictionary<string, T> GetDictionaryModels<T>(string key, Func<StorageDictionary, T> factory) =>
        Entries<Dictionary<string, object?>, T>(key, item => factory(new StorageDictionary(item)));

    void StoreOrRemove(string key, object? value)
    {
        // A nullable number arrives boxed as its plain type, or as null: an int? of 5 is stored as
        // an int, which Get<int> finds.
        if (value == null) Remove(key);
        else _storage[key] = value;
    }

    void SetList<T>(string key, IReadOnlyCollection<T> items, Func<T, object?> convert)
    {
        // The new list is filled before it replaces the old value, so a null item or a failing
        // conversion leaves the earlier one in place.
        List<object?> list = new(NotNull(key, items).Count);
        foreach (T item in items) list.Add(NotNull(key, convert(item)));
        _storage[key] = list;
    }

    void SetNode<T>(string key, Dictionary<string, T> items, Func<T, object?> convert)
    {
        Dictionary<string, object?> node = new(NotNull(key, items).Count);
        foreach ((string name, T item) in items) node.Add(name, NotNull(key, convert(item)));
        _storage[key] = node;
    }

    /// <summary>A stored list or node; a missing one is stored empty, so that later saves hold it.</summary>
    T Container<T>(string key) where T : class, new()
    {
        // The same instance is stored and returned, so what a view writes into a freshly made node
        // is already in the tree.
        if (!_storage.TryGetValue(key, out object? value)) _storage[key] = value = new T();
        return Typed<T>(key, value);
    }

    /// <summary>
    /// The place is passed as key][i because WrongKind puts the outer brackets round it: item 2
    /// under Line is reported at _storage[Line][2].
    /// </summary>
    static List<TOut> Items<TStored, TOut>(string key, List<object?> stored, Func<TStored, TOut> convert)
    {
        List<TOut> items = new(stored.Count);
        for (int i = 0; i < stored.Count; i++)
            items.Add(stored[i] is TStored item ? convert(item) : throw WrongKind(stored[i], $"{key}][{i}", typeof(TStored)));
        return items;
    }

    /// <summary>
    /// The stored node is being enumerated while convert runs, so a factory must not add entries to
    /// that same node.
    /// </summary>
    Dictionary<string, TOut> Entries<TStored, TOut>(string key, Func<TStored, TOut> convert)
    {
        Dictionary<string, object?> node = Container<Dictionary<string, object?>>(key);
        Dictionary<string, TOut> entries = new(node.Count);
        foreach ((string name, object? value) in node)
            entries.Add(name, value is TStored item ? convert(item) : throw WrongKind(node, key, typeof(TStored)));
        return entries;
    }

    /// <summary>
    /// Null is caught before Serialize is called, so that the message can name the key.
    /// </summary>
    static Dictionary<string, object?> Node<T>(string key, T value) where T : IStorable => NotNull(key, value).Serialize()._storage;

    /// <summary>
    /// Null matches no type here, so a stored null throws like a value of the wrong kind.
    /// </summary>
    static T Typed<T>(string key, object? value) => value is T found ? found : throw WrongKind(value, key, typeof(T));

    static T NotNull<T>(string key, T? value) =>
        value ?? throw new InvalidOperationException($"'null' cannot be stored for key '{key}'.");

    static InvalidOperationException WrongKind(object? found, string place, Type expected) =>
        new($"Found {found?.GetType().Name ?? "null"} at _storage[{place}]. Expecting {expected.Name}");
}
