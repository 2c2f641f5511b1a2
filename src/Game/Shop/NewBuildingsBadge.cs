namespace Lanting;

/// <summary>The number on a tab: buildings for this island that are new to the player.</summary>
public sealed class NewBuildingsBadge(SceneObject badgeRoot, LocalizedText badgeLabel)
{
    public void UpdateNewBuildingsBadge(IEnumerable<BuildingProperties> buildings, BuildingsManager manager)
    {
        int count = buildings.Count(building => ShopGroundBar.IsFoundHere(building.SurfaceType) && manager.IsNew(building));
        badgeRoot.Active = count > 0;
        badgeLabel.LocalizedString = Localization.Integer(count);
    }
}
