namespace Lanting.Engine;

/// <summary>An exception ends only the call it happened in. It is logged with its place, and the frame goes on.</summary>
static class Guard
{
    public static void Call(Component component, Action<Component> call) => Call(call, component, component);
    public static void Call(Action call, object place) => Call(static call => call(), call, place);

    public static void Call<T>(Action<T> call, T value, object place)
    {
        try
        {
            call(value);
        }
        catch (Exception error)
        {
            Log.Exception(error, PlaceOf(place));
        }
    }

    /// <summary>Every listener is a call of its own: the next ones hear of it, whatever the first one does.</summary>
    public static void Raise(Action? listeners, object place)
    {
        foreach (Action listener in Delegate.EnumerateInvocationList(listeners)) Call(listener, place);
    }

    public static void Raise<T>(Action<T>? listeners, T value, object place)
    {
        foreach (Action<T> listener in Delegate.EnumerateInvocationList(listeners)) Call(listener, value, place);
    }

    static string PlaceOf(object place) => place is Component component ? $"{component.OwnerOrNone} {component.GetType().Name}" : place.ToString() ?? "";
}
