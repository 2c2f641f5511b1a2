namespace Lanting;

/// <summary>
/// Knows which popups are open, one above the other, and which wait until the screen is free. It shows nothing itself:
/// the scene's <see cref="PopupManagerView"/> follows its events. Nothing here is saved.
/// </summary>
public sealed class PopupManager
{
    readonly List<PopupRequest> _popupQueue = [];
    readonly List<PopupRequest> _openedPopupRequests = [];

    /// <summary>A request is on top now: just opened, or uncovered again.</summary>
    public event Action<PopupRequest>? CurrentPopupChangedEvent;
    public event Action<PopupRequest>? PopupOpenedEvent;

    /// <summary>True as second value asks to skip the closing animation.</summary>
    public event Action<PopupRequest, bool>? PopupClosedEvent;

    public IReadOnlyList<PopupRequest> OpenedPopupRequests => _openedPopupRequests;
    public bool IsShowingPopup => _openedPopupRequests.Count > 0;
    public PopupRequest? TopPopup => IsShowingPopup ? _openedPopupRequests[^1] : null;

    public bool IsPopupRequested(PopupRequest request) => _popupQueue.Contains(request) || _openedPopupRequests.Contains(request);

    public void RequestPopup(PopupRequest request)
    {
        if (!IsShowingPopup || !request.Enqueue) OpenPopupNow(request);
        else _popupQueue.Insert(request.FirstInQueue ? 0 : _popupQueue.Count, request);
    }

    public void ClosePopup(PopupRequest request, bool instant)
    {
        _openedPopupRequests.Remove(request);
        PopupClosedEvent?.Invoke(request, instant);
        TryOpenNextPopup();
    }

    public void CloseAllOpenPopups(bool instant)
    {
        foreach (PopupRequest request in _openedPopupRequests.ToArray())
        {
            ClosePopup(request, instant);
            (request as GenericPopupRequest)?.CloseAction?.Invoke(); // whoever asked still waits for an answer
        }
    }

    /// <summary>Forgets everything without telling anyone, for a scene that goes away.</summary>
    public void ClearAllPopups()
    {
        _popupQueue.Clear();
        _openedPopupRequests.Clear();
    }

    void OpenPopupNow(PopupRequest request)
    {
        if (!request.IsValid)
        {
            TryOpenNextPopup();
            return;
        }
        _openedPopupRequests.Add(request);
        PopupOpenedEvent?.Invoke(request);
        CurrentPopupChangedEvent?.Invoke(request);
    }

    void TryOpenNextPopup()
    {
        if (TopPopup is { } top) CurrentPopupChangedEvent?.Invoke(top);
        if (IsShowingPopup || _popupQueue.Count == 0) return;
        PopupRequest next = _popupQueue[0];
        _popupQueue.RemoveAt(0);
        OpenPopupNow(next);
    }
}
