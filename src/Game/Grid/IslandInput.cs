/*
 * Relays pointer and pinch callbacks to whoever subscribed to the matching event; without
 * subscribers an event is dropped. The raycaster's mask depends on a shared list of requesters:
 * the first push takes grid objects out of it, and they return once the list is empty, so pushes
 * and pops must pair up.
 */
namespace Lanting;

/// <summary>Passes on the pointer and pinch events that reach the island, and makes buildings deaf while somebody needs the ground alone.</summary>
public sealed class IslandInput(WorldRaycaster islandRaycaster) : Component,
    IPointerClickHandler, IPointerDownHandler, IPointerUpHandler, IBeginPinchHandler, IPinchHandler, IEndPinchHandler
{
    /// <summary>
    /// May hold the same requester twice; each pop takes out one entry, so two pushes need two
    /// pops.
    /// </summary>
    readonly List<object> _requesters = [];

    public event Action<PointerEvent>? PointerClickEvent;
    public event Action<PointerEvent>? PointerDownEvent;
    public event Action<PointerEvent>? PointerUpEvent;
    public event Action<PinchEventData>? BeginPinchEvent;
    public event Action<PinchEventData>? PinchEvent;
    public event Action<PinchEventData>? EndPinchEvent;

    public EventSystem? EventSystem => EventSystem.Current;

    public void PushDisableIslandInteractionRequest(object requester)
    {
        _requesters.Add(requester);
        islandRaycaster.Mask = HitLayer.All & ~HitLayer.GridObjects;
    }

    public void PopDisableIslandInteractionRequest(object requester)
    {
        // With two requesters, the first pop leaves one entry and the mask stays narrowed.
        _requesters.Remove(requester);
        if (_requesters.Count == 0) islandRaycaster.Mask = HitLayer.All;
    }

    public void OnPointerClick(PointerEvent e) => PointerClickEvent?.Invoke(e);
    public void OnPointerDown(PointerEvent e) => PointerDownEvent?.Invoke(e);
    public void OnPointerUp(PointerEvent e) => PointerUpEvent?.Invoke(e);
    public void OnBeginPinch(PinchEventData e) => BeginPinchEvent?.Invoke(e);
    public void OnPinch(PinchEventData e) => PinchEvent?.Invoke(e);
    public void OnEndPinch(PinchEventData e) => EndPinchEvent?.Invoke(e);
}
