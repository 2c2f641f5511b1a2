namespace Lanting;

/// <summary>
/// Runs an action of a component later. An action is known by its method and object: asking for it again while it waits
/// doesn't make it run twice.
/// </summary>
public static class ActionInvoker
{
    static readonly Dictionary<Action, Routine> InvokeMethods = [];

    static ActionInvoker() => Statics.OnReset(InvokeMethods.Clear);

    public static void Invoke(Component component, Action action, float seconds, bool realtime = false) =>
        Register(component, action, Once(action, Pause(seconds, realtime)));

    public static void InvokeNextFrame(Component component, Action action) => Register(component, action, Once(action, null));

    /// <summary>A second registration runs beside the first until the action is cancelled.</summary>
    public static void InvokeRepeating(Component component, Action action, float seconds, float repeatRate, bool realtime = false) =>
        Register(component, action, Repeat(action, seconds, repeatRate, realtime));

    public static bool IsInvoking(Component component, Action action) => InvokeMethods.ContainsKey(action);

    public static void CancelInvoke(Component component, Action action)
    {
        if (InvokeMethods.Remove(action, out Routine? routine)) component.StopRoutine(routine);
    }

    static void Register(Component component, Action action, IEnumerator steps)
    {
        if (InvokeMethods.ContainsKey(action)) Log.Warn($"[ActionInvoker] Overriding enumerator for action '{action.Method}'.");
        InvokeMethods[action] = component.Run(steps);
    }

    static IEnumerator Once(Action action, IWait? pause)
    {
        yield return pause;
        if (InvokeMethods.Remove(action)) action();
    }

    static IEnumerator Repeat(Action action, float seconds, float repeatRate, bool realtime)
    {
        yield return Pause(seconds, realtime);
        while (InvokeMethods.ContainsKey(action))
        {
            action();
            yield return Pause(repeatRate, realtime);
        }
    }

    static IWait Pause(float seconds, bool realtime) => realtime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds);
}
