namespace Lanting;

/// <summary>Pretty, and quiet about its level.</summary>
public sealed class KVODecoration : KVOBuilding
{
    /// <summary>Trees, lanterns and flowers in single cells make room for houses, streets and canals, but never for one another.</summary>
    public static bool GivesWay(GridTile tile, GridTileProperties kind) => tile is KVODecoration { IsPlant: true } && !(kind is DecorationBuildingProperties && IsSingleCell(kind));

    /// <summary>A tree, a lantern or flowers that stand in one cell and may go.</summary>
    public bool IsPlant => CanDemolish && Status == GridTileStatus.Created && IsSingleCell(Properties);

    /// <summary>Lamps stand in line; trees don't, however neatly they were planted.</summary>
    public override void UpdateTransform()
    {
        base.UpdateTransform();
        if (Properties.BaseKey.Contains("tree", StringComparison.OrdinalIgnoreCase)) Scenery.Stray(Transform, Index, 1.1f, 0.12f);
    }

    /// <summary>Goes as the woods do on bought land: with flying leaves.</summary>
    public void MakeRoom()
    {
        Rustle();
        PutAway();
    }

    public void Rustle()
    {
        ParticlesAssetCollection.Spawn(ParticleType.SceneryDestroy, IsometricGrid.Owner, IsometricGrid.GetWorldPositionForGridPoint(Middle));
        AudioManager.Play(Clip.SceneryDestroy, playOneAtATime: true);
    }

    /// <summary>Into the warehouse, where it takes none of the bought places: it was paid for. Also one that was hidden meanwhile.</summary>
    public void PutAway()
    {
        Owner.Active = true;
        // Its icon flies from here.
        Parts.CurrencySource.Deinitialize();
        Parts.CurrencySource.Initialize(BuildingProperties);
        Services.BuildingWarehouseManager?.SaveBuilding(BuildingProperties, CurrentLevel, WasBuiltWithCash, true, WarehouseSource.OnePointFive);
        Parts.CurrencySource.Deinitialize();
        DemolishImmediately(true);
    }

    static bool IsSingleCell(GridTileProperties kind) => kind.Size is { u: 1, v: 1 };

    protected override bool CanShowUpgradeSign => false;
    protected override bool IsOpenedByPlayer => false;
}
