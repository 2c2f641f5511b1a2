namespace Lanting;

/// <summary>Trees, rocks and reeds that stand on land until somebody buys it.</summary>
public sealed class Scenery : GridTile
{
    internal static SceneObject Build(string key)
    {
        SceneObject owner = new(key);
        SpriteRenderer renderer = owner.Add(new SpriteRenderer { Sprite = TownPictures.Scenery(key) });
        owner.Add(new Scenery { GridTileSpriteRenderer = owner.Add(new GridTileSpriteRenderer(renderer)) });
        return owner;
    }

    protected override void OnMirroredChanged(bool mirrored) => SpriteRenderer.Sprite = TownPictures.Scenery(Owner.Name, mirrored);
}
