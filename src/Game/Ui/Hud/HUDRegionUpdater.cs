namespace Lanting;

/// <summary>Hides and shows regions of the display for popups and views, each known by itself.</summary>
public sealed class HUDRegionUpdater(params HUDRegion[] regions) : Component
{
    public static bool Contains(HUDRegionType regions, HUDRegionType region) => (regions & region) != 0;

    public void RequestHide(object requester, HUDRegionType mask)
    {
        foreach (HUDRegion region in regions)
            if (Contains(mask, region.HudRegion)) region.RequestHide(requester);
    }

    public void RequestShow(object requester)
    {
        foreach (HUDRegion region in regions) region.RequestShow(requester);
    }
}
