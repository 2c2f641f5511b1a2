namespace Lanting;

/// <summary>From afar tiles, goods and letters would only be noise: there each building is shown by a simpler picture.</summary>
public sealed class FarTown(Camera camera, IsometricGrid grid) : Component
{
    /// <summary>The simple pictures have half a pixel a unit.</summary>
    const float PixelsPerUnit = 0.57f;

    const float SecondsBetweenLooks = 1;

    bool _isFar;
    float _sinceLook;

    protected override void OnUpdate()
    {
        bool isFar = Screen.Height / camera.View.Height < PixelsPerUnit;
        _sinceLook += Time.UnscaledDelta;
        if (isFar == _isFar && !(isFar && _sinceLook >= SecondsBetweenLooks)) return;
        (_isFar, _sinceLook) = (isFar, 0);
        bool isNew = false;
        foreach (GridTile tile in grid.Tiles)
        {
            if (tile is not Building) continue;
            SpriteRenderer house = tile.SpriteRenderer;
            Sprite? simple = isFar && house.Sprite is { } picture ? TownPictures.FromAfar(picture) : null;
            isNew |= simple != null && simple != house.StandIn;
            house.StandIn = simple;
        }
        if (isNew) Pictures.Load(TownPictures.Far);
    }
}
