namespace Lanting;

/// <summary>Lifts a placed building to carry it elsewhere.</summary>
public sealed class BuildConfirmMovePopupRequest(KVOBuilding building, bool moveCameraToTarget, Action? onBuildConfirmed) : PopupRequest(typeof(BuildConfirmPopup))
{
    public KVOBuilding Building => building;
    public bool MoveCameraToTarget => moveCameraToTarget;
    public Action? OnBuildConfirmed => onBuildConfirmed;
}
