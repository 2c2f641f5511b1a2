namespace Lanting;

/// <summary>Work that a restart of the session must not cut off, such as a purchase. Who registers twice unregisters twice.</summary>
public sealed class CriticalProcesses
{
    readonly List<object> _criticalProcesses = [];

    public event Action? NoMoreCriticalProcessesEvent;

    public bool HasCriticalProcess => _criticalProcesses.Count > 0;

    public void RegisterCriticalProcess(object process) => _criticalProcesses.Add(process);

    public void UnregisterCriticalProcess(object process)
    {
        _criticalProcesses.Remove(process);
        if (!HasCriticalProcess) NoMoreCriticalProcessesEvent?.Invoke();
    }
}
