namespace Lanting;

/// <summary>State that lies in a node of the save and tells of every value written, under the value's storage key.</summary>
public abstract class AbstractState(StorageDictionary storage)
{
    protected readonly StorageDictionary _storage = storage;
    readonly Listeners<Action<string, object?, object?>> _valueChanged = new();

    /// <summary>Key, old value, new value.</summary>
    public event Action<string, object?, object?>? ValueChangedEvent { add => _valueChanged.Add(value); remove => _valueChanged.Remove(value); }
    public event Action? AnyValueChangedEvent;

    /// <summary>Any number by its storage key, for those who follow numbers that balance values name.</summary>
    public long Count(string key) => Whole(_storage.InternalDictionary.GetValueOrDefault(key));

    /// <summary>A stored number without its fraction; none is 0.</summary>
    public static long Whole(object? number) => number switch
    {
        int value => value,
        long value => value,
        decimal value => (long)decimal.Truncate(value),
        _ => 0
    };

    /// <summary>A number of the state. Keys are written out where they are used: renaming a property must lose nobody's values.</summary>
    protected T Read<T>(string key) where T : struct => _storage.GetOrNew(key, default(T));

    protected void Write<T>(T value, string key) where T : struct
    {
        T old = Read<T>(key);
        _storage.InternalDictionary[key] = value;
        OnValueChanged(key, old, value);
    }

    /// <summary>Numbers always count as changed, objects only when it is another object.</summary>
    protected void OnValueChanged(string key, object? oldValue, object? newValue)
    {
        if (ReferenceEquals(oldValue, newValue)) return;
        foreach (Action<string, object?, object?> listener in _valueChanged.All) listener(key, oldValue, newValue);
        AnyValueChangedEvent?.Invoke();
    }
}
