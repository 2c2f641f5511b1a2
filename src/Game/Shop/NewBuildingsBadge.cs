namespace Lanting;

/// <summary>The number on a tab: buildings that can be had by now, on this island, and were never looked at.</summary>
public sealed class NewBuildingsBadge(SceneObject badgeRoot, LocalizedText badgeLabel)
{
    public void UpdateNewBuildingsBadge(IEnumerable<BuildingProperties> buildings, IReadOnlyList<string> viewed, int level)
    {
        int count = buildings.Count(building => !building.Activatable && ShopGroundBar.IsFoundHere(building.SurfaceType) && building.IsUnlocked(level) && !viewed.Contains(building.BaseKey));
        badgeRoot.Active = count > 0;
        badgeLabel.LocalizedString = Localization.Integer(count);
    }
}
