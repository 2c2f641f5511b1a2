/*
 * Both stages lay strips of cells through the static Lay, which drives the island's RoadBuilder.
 * RoadsStage applies its first batch and leaves the second unapplied, so finished and pending
 * roads stand side by side. RoadsInTownStage opens a town first and leaves its changes pending.
 */
namespace Lanting;

/// <summary>Roads, a path and canals with their crossings, built and being built; one canal runs into the pond.</summary>
public sealed class RoadsStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        RoadBuilder roads = IsometricIsland.Current!.RoadBuilder;
        Lay(roads, RoadType.Road, 10, 14, 21, 14);
        Lay(roads, RoadType.Road, 15, 10, 15, 13);
        Lay(roads, RoadType.Road, 15, 15, 15, 21);
        Lay(roads, RoadType.Path, 18, 10, 18, 20);
        Lay(roads, RoadType.River, 10, 17, 21, 17);
        Lay(roads, RoadType.River, 19, 9, 23, 9);
        roads.ApplyRoads();
        yield return Wait.Seconds(1.5f);
        model.Game!.PopupManager.RequestPopup(new RoadSelectionPopupRequest());
        yield return null;
        // No ApplyRoads follows these calls, so they stay pending; the None strip covers three
        // cells of the road applied along v = 14.
        Lay(roads, RoadType.Road, 10, 20, 14, 20);
        Lay(roads, RoadType.Path, 10, 11, 13, 11);
        Lay(roads, RoadType.River, 10, 12, 13, 12);
        Lay(roads, RoadType.None, 10, 14, 12, 14);
    }

    public static void Lay(RoadBuilder roads, RoadType type, int fromU, int fromV, int toU, int toV)
    {
        // The type must be set before the cells are placed, since PlaceRoad receives only an
        // index.
        roads.BeginRoad(type);
        // Both ends are inclusive: 10, 14 to 21, 14 places 12 cells. A start beyond its end places
        // nothing, and ranges in both directions fill a rectangle.
        for (int u = fromU; u <= toU; u++)
            for (int v = fromV; v <= toV; v++) roads.PlaceRoad(new GridIndex(u, v));
    }
}

/// <summary>New roads behind the houses of a town, which have turned to glass for it.</summary>
public sealed class RoadsInTownStage : Stage
{
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        yield return StreetsStage.Town(model).Open();
        model.Game!.PopupManager.RequestPopup(new RoadSelectionPopupRequest());
        yield return null;
        RoadBuilder roads = IsometricIsland.Current!.RoadBuilder;
        RoadsStage.Lay(roads, RoadType.None, 18, 12, 22, 12);
        RoadsStage.Lay(roads, RoadType.River, 17, 13, 17, 17);
    }
}
