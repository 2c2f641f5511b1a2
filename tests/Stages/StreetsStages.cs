namespace Lanting;

/// <summary>Busy streets at the closest zoom: carts, walkers, canals with bridges.</summary>
public sealed class StreetsStage : Stage
{
    public override float SecondsToSettle => 6;

    public override IEnumerator Show(Model model)
    {
        yield return Wait.Until(() => CinematicEffect.IsAvailable && IsometricIsland.Current != null && !CinematicEffect.Instance.IsShowing);
        yield return Town(model).Open();
        IsometricIsland island = IsometricIsland.Current!;
        island.CameraOperator.Zoom = island.CameraOperator.MaxZoom;
        island.CameraOperator.SetPosition(IsometricGrid.GetPositionForGridIndex(new GridIndex(20, 18)));
    }

    /// <summary>Streets and footpaths in turn, two canals across, houses between them.</summary>
    public static TownPlan Town(Model model)
    {
        TownPlan plan = new TownPlan(model).OwnEverything();
        plan.Fill([.. plan.Kinds("residential", "community").Where(kind => kind.SurfaceType == SurfaceType.Grass && kind.Size.u == 2)], block: 6);
        for (int v = 6; v < 36; v += 6)
            for (int u = 6; u < 34; u++)
                plan.Road(v % 12 == 0 ? RoadType.Path : RoadType.Road, u, v, u, v);
        foreach (int canal in new[] { 12, 24 })
            for (int v = 6; v < 32; v++) plan.Road(v % 12 == 0 ? RoadType.PathOverWater : v % 6 == 0 ? RoadType.RoadOverWater : RoadType.River, canal, v, canal, v);
        return plan;
    }
}

/// <summary>A weather at its height over the same streets, by the name of its state.</summary>
public abstract class WeatherStage(IslandId island, int state) : Stage
{
    public override float SecondsToSettle => 5;

    public override IEnumerator Show(Model model)
    {
        yield return Wait.Until(() => CinematicEffect.IsAvailable && IsometricIsland.Current != null && !CinematicEffect.Instance.IsShowing);
        StorageDictionary weather = StorageController.GameRoot.GetStorageDict(island.ToString()).GetStorageDict("WeatherManager");
        weather.Set("CurrentState", state);
        weather.Set("StateStartTime", model.Game!.Timing.GameTime - 60);
        weather.Set("StateDuration", 600.0);
        if (island == IslandId.Island01) yield return StreetsStage.Town(model).Open();
        else yield return new TownPlan(model, island).Open();
    }
}

public sealed class RainStage() : WeatherStage(IslandId.Island01, 4);
public sealed class EveningStage() : WeatherStage(IslandId.Island01, 3);
public sealed class MistStage() : WeatherStage(IslandId.Island01, 2);
public sealed class SnowStage() : WeatherStage(IslandId.Island02, 4);
public sealed class SandstormStage() : WeatherStage(IslandId.Island05, 4);
