namespace Lanting;

public enum BuildingPopupContent { Upgrade, Activate, Preview, LandmarkPreview }

/// <summary>Opens the popup of a placed building.</summary>
public sealed class BuildingPopupRequest(KVOBuilding building, BuildingPopupContent content) : PopupRequest(typeof(BuildingPopup), enqueue: false)
{
    public KVOBuilding Building => building;
    public BuildingPopupContent Content => content;
    public override bool IsValid => building.Exists();
}
