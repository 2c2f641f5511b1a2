namespace Lanting;

/// <summary>Asks for a popup and says how it behaves. Whoever made it may ask again with the same object after it was closed.</summary>
public abstract class PopupRequest(
    Type popupType, bool enqueue = true, bool dismissable = true, bool showModalBackground = true, bool firstInQueue = false,
    HUDRegionType hiddenHudRegion = HUDRegionType.All & ~HUDRegionType.CurrencyBars)
{
    /// <summary>The class of the popup that shows this request.</summary>
    public Type PopupType { get; } = popupType;

    /// <summary>Waits while another popup is open, instead of opening on top of it.</summary>
    public bool Enqueue { get; } = enqueue;
    public bool FirstInQueue { get; } = firstInQueue;

    /// <summary>A click beside the popup closes it.</summary>
    public bool Dismissable { get; protected set; } = dismissable;
    public bool ShowModalBackground { get; } = showModalBackground;
    public HUDRegionType HiddenHudRegion { get; } = hiddenHudRegion;

    /// <summary>False once its subject is gone: it is then skipped.</summary>
    public virtual bool IsValid => true;
}
