namespace Lanting;

/// <summary>Tells of a building and lets the player improve, move or remove it. Still to come.</summary>
public sealed class BuildingPopup(SceneObject box) : Popup(box, Place.Center(860, 560))
{
    public override string AnalyticsScreenName => "building";
}
