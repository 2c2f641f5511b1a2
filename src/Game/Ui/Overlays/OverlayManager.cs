namespace Lanting;

/// <summary>Holds the pieces of interface that hang over things of the island or the map, and makes them deaf while somebody needs the ground alone.</summary>
public sealed class OverlayManager(Canvas canvas) : Component
{
    readonly List<object> _disableInteractionSources = [];

    public event Action<bool>? InteractionEnabledChangedEvent;

    public bool InteractionDisabled => _disableInteractionSources.Count > 0;

    public void DisableInteractionRequest(object source)
    {
        _disableInteractionSources.Add(source);
        canvas.TakesPointer = false;
        InteractionEnabledChangedEvent?.Invoke(false);
    }

    public void EnableInteractionRequest(object source)
    {
        _disableInteractionSources.Remove(source);
        if (InteractionDisabled) return;
        canvas.TakesPointer = true;
        InteractionEnabledChangedEvent?.Invoke(true);
    }
}
