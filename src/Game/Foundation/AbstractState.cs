namespace Lanting;

/// <summary>State that lies in a node of the save and tells of every value written, under the value's storage key.</summary>
public abstract class AbstractState(StorageDictionary storage)
{
    protected readonly StorageDictionary _storage = storage;

    /// <summary>Key, old value, new value.</summary>
    public event Action<string, object?, object?>? ValueChangedEvent;
    public event Action? AnyValueChangedEvent;

    /// <summary>A number of the state. Keys are written out where they are used: renaming a property must lose nobody's values.</summary>
    protected T Read<T>(string key) where T : struct => _storage.Get(key, default(T));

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
        ValueChangedEvent?.Invoke(key, oldValue, newValue);
        AnyValueChangedEvent?.Invoke();
    }
}
