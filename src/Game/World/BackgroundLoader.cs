/*
 * Turns an island's setup into a grid of land kinds, builds the painted ground from it and hangs
 * one sprite object per tile under its owner. Initialize has to come first, because the painter,
 * the loading and the release all use the ground it creates.
 */
using Lanting.Art;

namespace Lanting;

/// <summary>Lays out an island's painted ground in tiles.</summary>
public sealed class BackgroundLoader : Component
{
    IslandGround _ground = null!;

    public Art.GroundPainter Painter => _ground.Painter;

    /// <summary>Runs until the whole ground is painted.</summary>
    public PictureLoad Load() => Pictures.Load(_ground.Group);

    public void Initialize(IslandSetup setup)
    {
        _ground = GroundOf(setup);
        foreach ((Sprite sprite, Vector2 place) in _ground.Tiles)
        {
            SceneObject tile = new(sprite.Name, place);
            // The lowest order a short can hold keeps the ground beneath whatever else is sorted
            // in the background layer.
            tile.Add(new SpriteRenderer { Sprite = sprite, SortingLayer = SortingLayer.Background, SortingOrder = short.MinValue });
            tile.SetParent(Owner);
        }
    }

    /// <summary>
    /// Gives back the same picture group that Load asks for.
    /// </summary>
    protected override void OnDestroy() => Pictures.Release(_ground.Group);

    public static IslandGround GroundOf(IslandSetup setup) => new(setup.IslandId.ToString(), setup.IslandBounds, LandOf(setup), setup.Surroundings);

    internal static Land?[,] LandOf(IslandSetup setup)
    {
        Land?[,] land = new Land?[setup.Size.u, setup.Size.v];
        for (int u = 0; u < setup.Size.u; u++)
            for (int v = 0; v < setup.Size.v; v++)
                if (setup[u, v] != SurfaceType.None) land[u, v] = Enum.Parse<Land>(setup[u, v].ToString());
        return land;
    }
}
