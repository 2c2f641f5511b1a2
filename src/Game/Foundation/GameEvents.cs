namespace Lanting;

/// <summary>The game-wide events.</summary>
public static class GameEvents
{
    static EventDispatcher _dispatcher = new();

    static GameEvents() => Statics.OnReset(() => _dispatcher = new EventDispatcher());

    public static void Subscribe<T>(Action<T> callback) => _dispatcher.Subscribe(callback);
    public static void Unsubscribe<T>(Action<T> callback) => _dispatcher.Unsubscribe(callback);
    public static void Invoke<T>(T sent) => _dispatcher.Invoke(sent);
}
