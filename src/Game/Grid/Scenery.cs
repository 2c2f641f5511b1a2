namespace Lanting;

/// <summary>Trees, rocks and reeds that stand on land until somebody buys it.</summary>
public sealed class Scenery : GridTile
{
    public const float MostEnlarged = 1.32f;
    const float Sway = 2.2f, SizesApart = 0.24f;

    /// <summary>What no wind moves.</summary>
    static readonly string[] Still = ["Stone", "Rock", "Drift", "Crystal", "Bones", "Dune", "Ruin", "Shell", "Driftwood", "Boulder", "Crag", "Puddle", "Stump", "Lily", "Cactus"];

    internal static SceneObject Build(string key)
    {
        SceneObject owner = new(key);
        SpriteRenderer renderer = owner.Add(new SpriteRenderer { Sprite = TownPictures.Scenery(key), Sway = Array.Exists(Still, key.EndsWith) ? 0 : Sway });
        owner.Add(new Scenery { GridTileSpriteRenderer = owner.Add(new GridTileSpriteRenderer(renderer)) });
        return owner;
    }

    public override void UpdateTransform()
    {
        base.UpdateTransform();
        Stray(Transform, Index, MostEnlarged, SizesApart);
    }

    /// <summary>Nothing that grows stands in rows. Place and size follow from the cell, so they last without being saved.</summary>
    public static void Stray(Transform plant, GridIndex cell, float largest, float apart)
    {
        plant.LocalPosition += new Vector3(Scatter(1) * 20, Scatter(2) * 8, 0);
        plant.LocalScale *= largest + (Scatter(3) - 1) * apart;

        // From −1 to 1.
        float Scatter(int which) => Dice.Scatter(cell.u, cell.v, which) * 2 - 1;
    }

    protected override void OnMirroredChanged(bool mirrored) => SpriteRenderer.Sprite = TownPictures.Scenery(Owner.Name, mirrored);
}
