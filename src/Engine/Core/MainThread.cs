using System.Collections.Concurrent;

namespace Lanting.Engine;

/// <summary>The thread of the frames. Other threads hand their results over here.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> Posted = new();
    static int _id = Environment.CurrentManagedThreadId;

    static MainThread() => Statics.OnReset(Posted.Clear);

    public static bool IsCurrent => Environment.CurrentManagedThreadId == _id;

    /// <summary>From any thread; runs at the beginning of the next frame.</summary>
    public static void Post(Action call) => Posted.Enqueue(call);

    internal static void Claim() => _id = Environment.CurrentManagedThreadId;

    /// <summary>What is posted meanwhile waits for the next frame.</summary>
    internal static void Drain()
    {
        for (int waiting = Posted.Count; waiting > 0 && Posted.TryDequeue(out Action? call); waiting--) Guard.Call(call, "handed-over call");
    }
}
