namespace Lanting;

/// <summary>A part of the display that stays hidden while anyone asks for it. Who hides it twice releases it twice.</summary>
public sealed class HUDRegion(HUDRegionType type, params HUDRegionElement[] elements) : Component
{
    readonly List<object> _requesters = [];

    public HUDRegionType HudRegion { get; } = type;

    public void RequestHide(object requester)
    {
        _requesters.Add(requester);
        SetShowing(false);
    }

    public void RequestShow(object requester)
    {
        _requesters.Remove(requester);
        if (_requesters.Count == 0) SetShowing(true);
    }

    public void SetShowing(bool isShowing)
    {
        foreach (HUDRegionElement element in elements) element.SetRegionShowing(isShowing);
    }
}
