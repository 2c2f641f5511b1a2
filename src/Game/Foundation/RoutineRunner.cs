namespace Lanting;

/// <summary>
/// Runs the routines of objects that are no components, on a scene object that outlives scenes. Routines may also be started
/// from other threads; they begin with the next frame, in the order they came.
/// </summary>
public sealed class RoutineRunner : IReleasable
{
    /// <summary>Waits that are over cost no frame, but a cycle of length zero must not hold the game.</summary>
    const int MostWaitsInAFrame = 100;

    readonly Dictionary<IEnumerator, Routine?> _routines = new(ReferenceEqualityComparer.Instance);
    readonly RunnerComponent _runner;

    public RoutineRunner(string name)
    {
        SceneObject owner = new(name);
        owner.SetParent(Scenes.Always.Root);
        _runner = owner.Add<RunnerComponent>();
    }

    public void StartRoutine(IEnumerator routine)
    {
        if (!_runner.Exists())
        {
            Log.Error("The routine runner is already destroyed and cannot start a new routine.");
            return;
        }
        lock (_routines)
        {
            if (!_routines.TryAdd(routine, null))
            {
                Log.Warn($"Routine '{routine}' already started. Cannot start again.");
                return;
            }
        }
        if (MainThread.IsCurrent) Begin(routine);
        else MainThread.Post(() => Begin(routine));
    }

    public void StopRoutine(IEnumerator routine)
    {
        if (!_runner.Exists()) return;
        Routine? running;
        bool known;
        lock (_routines) known = _routines.Remove(routine, out running);
        if (known) _runner.StopRoutine(running);
        else Log.Warn($"Routine '{routine}' didn't start. Cannot stop it.");
    }

    public void Release()
    {
        if (_runner.Exists()) _runner.Owner.Destroy();
        lock (_routines) _routines.Clear();
    }

    void Begin(IEnumerator routine)
    {
        lock (_routines)
            if (!_routines.TryGetValue(routine, out Routine? started) || started != null) return;
        if (!_runner.Exists()) return;

        Routine running = _runner.Run(Steps(routine));
        lock (_routines)
        {
            if (_routines.ContainsKey(routine)) _routines[routine] = running;
            else _runner.StopRoutine(running);
        }
    }

    IEnumerator Steps(IEnumerator routine)
    {
        int waitsInFrame = 0;
        try
        {
            while (routine.MoveNext())
            {
                if (routine.Current is IWait { KeepWaiting: false } && ++waitsInFrame < MostWaitsInAFrame) continue;
                waitsInFrame = 0;
                yield return routine.Current;
            }
        }
        finally
        {
            lock (_routines) _routines.Remove(routine);
        }
    }

    sealed class RunnerComponent : Component;
}
