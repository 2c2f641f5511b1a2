namespace Lanting;

/// <summary>Opens the panel of the road mode. Everything but the magnifying glass makes way for it.</summary>
public sealed class RoadSelectionPopupRequest() : PopupRequest(
    typeof(RoadSelectionPopup), showModalBackground: false, hiddenHudRegion: (HUDRegionType.All | HUDRegionType.VisitingInfo) & ~HUDRegionType.MagnifyingGlassButton);
