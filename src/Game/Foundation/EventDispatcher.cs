namespace Lanting;

/// <summary>Carries events to whoever subscribed to their type. Listeners may come and go while an event is under way.</summary>
public sealed class EventDispatcher
{
    readonly Dictionary<Type, Delegate> _events = [];

    public void Subscribe<T>(Action<T> callback)
    {
        if (IsSubscribed(callback)) throw new ArgumentException($"{callback.Method.Name} already listens to {typeof(T).Name}");
        _events[typeof(T)] = Delegate.Combine(_events.GetValueOrDefault(typeof(T)), callback);
    }

    public void Unsubscribe<T>(Action<T> callback)
    {
        if (!IsSubscribed(callback)) throw new KeyNotFoundException($"{callback.Method.Name} doesn't listen to {typeof(T).Name}");
        if (Delegate.Remove(_events[typeof(T)], callback) is { } rest) _events[typeof(T)] = rest;
        else _events.Remove(typeof(T));
    }

    public void Invoke<T>(T sent) => ((Action<T>?)_events.GetValueOrDefault(typeof(T)))?.Invoke(sent);

    bool IsSubscribed<T>(Action<T> callback) =>
        _events.TryGetValue(typeof(T), out Delegate? listeners) && listeners.GetInvocationList().Contains(callback);
}
