namespace Lanting;

/// <summary>From afar tiles, goods and letters would only be noise: there each building passes into a simpler picture of itself.</summary>
public sealed class FarTown(Camera camera, IsometricGrid grid) : Component
{
    /// <summary>The simple pictures have half a pixel a unit.</summary>
    const float PixelsPerUnit = 0.57f;

    const float SecondsBetweenLooks = 1, FadeSeconds = 0.5f;

    PictureLoad? _load;
    float _share, _sinceLook = SecondsBetweenLooks;

    protected override void OnUpdate()
    {
        bool isFar = Screen.Height / camera.View.Height < PixelsPerUnit;
        _sinceLook += Time.UnscaledDelta;
        if (isFar && _sinceLook >= SecondsBetweenLooks) LookRound();
        // All pass over together, once their pictures are there.
        float wanted = isFar && (_share > 0 || _load is not { KeepWaiting: true }) ? 1 : 0;
        if (_share == wanted) return;
        float step = Time.UnscaledDelta / FadeSeconds;
        _share += Math.Clamp(wanted - _share, -step, step);
        foreach (GridTile tile in grid.Tiles)
            if (tile.IsHouse) Show(tile.SpriteRenderer);
    }

    /// <summary>Houses come and grow while one looks from there, too.</summary>
    void LookRound()
    {
        _sinceLook = 0;
        bool isNew = false;
        foreach (GridTile tile in grid.Tiles)
        {
            if (!tile.IsHouse || tile.SpriteRenderer is not { Sprite: { } picture } house || TownPictures.FromAfar(picture) is not { } simple || simple == house.StandIn) continue;
            (house.StandIn, house.StandInShare) = (simple, _share);
            isNew = true;
        }
        if (isNew) _load = Pictures.Load(TownPictures.Far);
    }

    void Show(SpriteRenderer house)
    {
        house.StandInShare = _share;
        if (_share == 0) house.StandIn = null;
    }
}
