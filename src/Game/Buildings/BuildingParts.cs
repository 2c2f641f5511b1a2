/*
 * Hangs the components of a building on its scene object and keeps references to them, while the
 * scene object owns them. The constructor makes the sprite renderer first, because looks,
 * colliders and plings are built on it, and ends with the sign, a child object with children of
 * its own. CreateGlow and CreateSign are static and need only an owner and a size.
 */
namespace Lanting;

/// <summary>
/// Everything a building's scene object carries besides its class: looks, the outlines that take taps, its sign, icons, plings
/// and the place where its coins start.
/// </summary>
public sealed class BuildingParts
{
    /// <summary>
    /// A plot of 2 cells gets walls of 34 + 16 * 2 = 66.
    /// </summary>
    const float WallHeight = 34, HeightPerCell = 16;

    /// <summary>The board stands before the lower left edge of the plot.</summary>
    static readonly Vector2 SignPlace = new(-0.25f, 0.1f);

    public static Vector2 SignPosition(int cells) => IsometricGrid.ElementSize * cells * SignPlace;

    public BuildingParts(SceneObject owner, int cells)
    {
        owner.HitLayer = HitLayer.GridObjects;
        SpriteRenderer renderer = owner.Add(new SpriteRenderer());
        Looks = owner.Add(new GridTileSpriteRenderer(renderer));
        Collider = owner.Add(new PolygonCollider { HitsLike = renderer });
        Collider.SetPaths(Outline(cells, WallHeight + HeightPerCell * cells));
        // Starts disabled, so at first the outline with walls is the one that counts. With height
        // 0 the wall corners fall together and the plain diamond of the plot is left.
        FloorCollider = owner.Add(new PolygonCollider { HitsLike = renderer, Enabled = false });
        FloorCollider.SetPaths(Outline(cells, 0));
        Icons = owner.Add(new GridTileIconManager());
        Plings = owner.Add(new SpriteRendererPlingManager(renderer));
        // Three quarters up the plot, whose middle is at half its height.
        CurrencySource = owner.Add(new CurrencyAnimationSource { Offset = new Vector3(0, IsometricGrid.ElementSize.Y * cells * 0.75f, 0) });
        Sign = CreateSign(owner, cells);
    }

    /// <summary>What a landmark shows now and then.</summary>
    public static BuildingParticles CreateGlow(SceneObject owner, GridSize size)
    {
        ParticleSystem glow = Part(owner, "Glow", new Vector2(0, IsometricGrid.ElementSize.Y * size.v / 2), new ParticleSystem(BuildingEffects.Landmark(size)));
        // Part has already put the system on its child object, so Owner is that child and not the
        // building.
        BuildingParticles particles = glow.Owner.Add(new BuildingParticles(null, glow));
        // The share is read anew at each play, just after the system has started, so later changes
        // to it show.
        particles.PlayedEvent += () => glow.Opacity = KVOLandmarkBuilding.ShareOfLight;
        return particles;
    }

    public GridTileSpriteRenderer Looks { get; }
    public PolygonCollider Collider { get; }
    public PolygonCollider FloorCollider { get; }
    public GridTileIconManager Icons { get; }
    public PlingManager Plings { get; }
    public CurrencyAnimationSource CurrencySource { get; }
    public UpgradeSign Sign { get; }

    /// <summary>The plot with walls of a height on it, from its lower corner.</summary>
    static Vector2[] Outline(int cells, float height)
    {
        Vector2 cell = IsometricGrid.ElementSize * cells / 2;
        // Runs round from the lower corner: right, up the wall, over the back corner, down the
        // left wall. For 2 cells, cell equals one whole element.
        return [Vector2.Zero, cell, new Vector2(cell.X, cell.Y + height), new Vector2(0, cell.Y * 2 + height), new Vector2(-cell.X, cell.Y + height), new Vector2(-cell.X, cell.Y)];
    }

    public static UpgradeSign CreateSign(SceneObject owner, int cells)
    {
        SceneObject sign = new("Sign", SignPosition(cells));
        SpriteRenderer fresh = Part(sign, "Fresh", Vector2.Zero, new SpriteRenderer { Sprite = TownPictures.LevelBoard(true) });
        SpriteRenderer upgraded = Part(sign, "Upgraded", Vector2.Zero, new SpriteRenderer { Sprite = TownPictures.LevelBoard(false), Enabled = false });
        WorldNumber number = Part(sign, "Number", new Vector2(0, 27), new WorldNumber());
        // Measured from the sign, which stands at -0.25 and 0.1 of the plot; adding 0.25 and 0.6
        // puts the sparks on the building's middle line, 0.7 up.
        ParticleSystem sparks = Part(sign, "Sparks", IsometricGrid.ElementSize * cells * new Vector2(0.25f, 0.6f), new ParticleSystem(BuildingEffects.MaxLevel(new GridSize(cells, cells))));
        UpgradeSign component = sign.Add(new UpgradeSign(fresh, upgraded, number, sign.Add(new BuildingParticles(null, sparks))));
        sign.SetParent(owner);
        return component;
    }

    /// <summary>
    /// Gives the component a child object of its own, so that it can have its own place, and
    /// returns the component; its Owner leads to the child.
    /// </summary>
    static T Part<T>(SceneObject parent, string name, Vector2 position, T component) where T : Component
    {
        SceneObject part = new(name, position);
        part.Add(component);
        part.SetParent(parent);
        return component;
    }
}
