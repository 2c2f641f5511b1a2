namespace Lanting;

/// <summary>Pretty, and quiet about its level.</summary>
public sealed class KVODecoration : KVOBuilding
{
    /// <summary>Trees, lanterns and flowers in single cells make room for houses, streets and canals, but never for one another.</summary>
    public static bool GivesWay(GridTile tile, GridTileProperties kind) =>
        tile is KVODecoration { CanDemolish: true, Status: GridTileStatus.Created } && IsSingleCell(tile.Properties) && !(kind is DecorationBuildingProperties && IsSingleCell(kind));

    /// <summary>Lamps stand in line; trees don't, however neatly they were planted.</summary>
    public override void UpdateTransform()
    {
        base.UpdateTransform();
        if (Properties.BaseKey.Contains("tree", StringComparison.OrdinalIgnoreCase)) Scenery.Stray(Transform, Index, 1.1f, 0.12f);
    }

    /// <summary>Goes as the woods do on bought land: with flying leaves.</summary>
    public void MakeRoom()
    {
        Owner.Active = true;
        ParticlesAssetCollection.Spawn(ParticleType.SceneryDestroy, IsometricGrid.Owner, IsometricGrid.GetWorldPositionForGridPoint(Middle));
        AudioManager.Play(Clip.SceneryDestroy, playOneAtATime: true);
        DemolishImmediately(false);
    }

    static bool IsSingleCell(GridTileProperties kind) => kind.Size is { u: 1, v: 1 };

    protected override bool CanShowUpgradeSign => false;
    protected override bool IsOpenedByPlayer => false;
}
