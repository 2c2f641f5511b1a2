namespace Lanting;

/// <summary>A button that tells when it becomes usable or not.</summary>
public class InteractableButton : Button
{
    bool _wasInteractable = true;

    /// <summary>Once for each lasting change, not for one taken back within the frame.</summary>
    public event Action<bool>? InteractableChangedEvent;

    public void FireInteractableChangedEvent(bool interactable) => InteractableChangedEvent?.Invoke(interactable);

    protected override void OnCreate() => _wasInteractable = Interactable;

    protected override void ShowState(WidgetState state, bool instant)
    {
        base.ShowState(state, instant);
        if (Interactable == _wasInteractable) return;
        _wasInteractable = Interactable;
        FireInteractableChangedEvent(Interactable);
    }
}
