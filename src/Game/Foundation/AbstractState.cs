namespace Lanting;

/// <summary>State that lies in a node of the save and tells of every value written, under the value's storage key.</summary>
public abstract class AbstractState(StorageDictionary storage)
{
    protected readonly StorageDictionary _storage = storage;

    /// <summary>Key, old value, new value.</summary>
    public event Action<string, object?, object?>? ValueChangedEvent;
    public event Action? AnyValueChangedEvent;

    /// <summary>Numbers always count as changed, objects only when it is another object.</summary>
    protected void OnValueChanged(string key, object? oldValue, object? newValue)
    {
        if (ReferenceEquals(oldValue, newValue)) return;
        ValueChangedEvent?.Invoke(key, oldValue, newValue);
        AnyValueChangedEvent?.Invoke();
    }
}
