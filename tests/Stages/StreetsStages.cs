namespace Lanting;

/// <summary>Busy streets at the closest zoom: carts, walkers, canals with bridges.</summary>
public sealed class StreetsStage : Stage
{
    public override float SecondsToSettle => 6;

    public override IEnumerator Show(Model model)
    {
        yield return Town(model).Open();
        IsometricIsland island = IsometricIsland.Current!;
        island.CameraOperator.Zoom = island.CameraOperator.MaxZoom;
        island.CameraOperator.SetPosition(IsometricGrid.GetPositionForGridIndex(new GridIndex(20, 18)));
    }

    /// <summary>Streets and footpaths in turn, two canals across, houses between them.</summary>
    /// <param name="full">Also decorations, on every cell that is left.</param>
    public static TownPlan Town(Model model, bool full = false)
    {
        TownPlan plan = new TownPlan(model).OwnEverything();
        IEnumerable<BuildingProperties> kinds = plan.Kinds("residential", "commercial", "community")
            .Where(kind => kind.SurfaceType == SurfaceType.Grass && kind.Size.u == 2).GroupBy(kind => kind.Type)
            .SelectMany(type => type.Select((kind, place) => (kind, place))).OrderBy(one => one.place).Select(one => one.kind);
        if (full) kinds = kinds.Concat(plan.Kinds("decoration").Where(kind => kind.SurfaceType.IsLand() && kind.Size.u == 1));
        plan.Fill([.. kinds], margin: full ? 0 : 4, block: 6);
        for (int v = 6; v < 36; v += 6)
            for (int u = 6; u < 34; u++)
                plan.Road(v % 12 == 0 ? RoadType.Path : RoadType.Road, u, v, u, v);
        foreach (int canal in new[] { 12, 24 })
            for (int v = 6; v < 32; v++) plan.Road(v % 12 == 0 ? RoadType.PathOverWater : v % 6 == 0 ? RoadType.RoadOverWater : RoadType.River, canal, v, canal, v);
        return plan;
    }
}

/// <summary>The same streets in the morning: every till is full.</summary>
public sealed class HarvestStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        yield return StreetsStage.Town(model).Ripen().Open();
        IsometricIsland.Current!.CameraOperator.SetPosition(IsometricGrid.GetPositionForGridIndex(new GridIndex(20, 18)));
    }
}

/// <summary>A weather at its height over the same streets or another island.</summary>
public abstract class WeatherStage(IslandId island, int state) : Stage
{
    public override float SecondsToSettle => 5;

    public override IEnumerator Show(Model model)
    {
        TownPlan plan = island == IslandId.Island01 ? StreetsStage.Town(model) : new TownPlan(model, island);
        yield return plan.Weather(state).Open();
    }
}

/// <summary>Every cell of the island is used, and it rains: what a machine must carry.</summary>
public sealed class FullTownStage : Stage
{
    public override float SecondsToSettle => 4;

    public override IEnumerator Show(Model model)
    {
        yield return StreetsStage.Town(model, full: true).Weather(4).Open();
        IsometricIsland.Current!.CameraOperator.Zoom = IslandCameraOperator.FarthestZoom;
    }
}

/// <summary>An evening from near, where every window counts.</summary>
public sealed class LampsStage : Stage
{
    public override float SecondsToSettle => 5;

    public override IEnumerator Show(Model model)
    {
        yield return StreetsStage.Town(model).Weather(3).Open();
        IsometricIsland island = IsometricIsland.Current!;
        island.CameraOperator.Zoom = island.CameraOperator.MaxZoom;
        island.CameraOperator.SetPosition(IsometricGrid.GetPositionForGridIndex(new GridIndex(20, 18)));
    }
}

public sealed class RainStage() : WeatherStage(IslandId.Island01, 4);
public sealed class EveningStage() : WeatherStage(IslandId.Island01, 3);
public sealed class MistStage() : WeatherStage(IslandId.Island01, 2);
public sealed class SnowMistStage() : WeatherStage(IslandId.Island02, 2);
public sealed class SnowStage() : WeatherStage(IslandId.Island02, 4);
public sealed class SandstormStage() : WeatherStage(IslandId.Island05, 4);

/// <summary>Two finds of a shop at once.</summary>
public sealed class DropStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        yield return Wait.Seconds(1);
        SuiPianLingQu.ShowDrops([new Collectible(CollectibleType.Material, 4, 1), new Collectible(CollectibleType.Piece, 9, 1)]);
    }
}

/// <summary>What the advisor says about a town without work.</summary>
public sealed class AdvisorStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        yield return Wait.Seconds(1);
        (GameState state, KVOIslandState island) = (model.Game!.GameState, IsometricIsland.Current!.IslandState);
        island.AddJobs(20);
        (state.GlobalHappiness, state.GlobalHousing, state.GlobalJobs) = (200, 38, 20);
        model.Game.CityAdvisor.Show();
    }
}

/// <summary>The ticker with some lines, opened, and somebody talking in the street.</summary>
public sealed class TalkStage : Stage
{
    public override float SecondsToSettle => 1.5f;

    public override IEnumerator Show(Model model)
    {
        yield return StreetsStage.Town(model).Open();
        for (int i = 0; i < 12; i++) Scenes.FindFirst<BoBao>()!.Add_BoBao();
        IsometricIsland island = IsometricIsland.Current!;
        Pedestrian walker = Scenes.FindAll<Pedestrian>()[0];
        walker.Show_talk(0);
        island.CameraOperator.SetPosition(walker.Position);
        yield return Wait.Seconds(1);
        Scenes.FindFirst<BoBao>()!.Small_OnClicked();
    }
}
