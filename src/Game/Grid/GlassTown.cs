namespace Lanting;

/// <summary>While roads are laid, all that stands on the island turns to glass, so that the ground behind it shows.</summary>
public sealed class GlassTown : Component
{
    const float GlassOpacity = 0.45f, FadeSeconds = 0.25f;

    readonly List<Renderer> _standing = [];
    IsometricGrid? _grid;
    RoadBuilder _roadBuilder = null!;
    float _opacity = 1;

    public void Initialize(IsometricGrid grid, RoadBuilder roadBuilder) => (_grid, _roadBuilder) = (grid, roadBuilder);

    protected override void OnUpdate()
    {
        if (_grid == null) return;
        float wanted = _roadBuilder.IsBuildingRoad ? GlassOpacity : 1;
        if (_opacity == wanted) return;
        if (_opacity == 1)
            foreach (GridTile tile in _grid.Tiles)
                if (tile is not Road) tile.Owner.Collect(_standing);
        float step = Time.UnscaledDelta / FadeSeconds;
        _opacity += Math.Clamp(wanted - _opacity, -step, step);
        foreach (Renderer part in _standing) part.Opacity = _opacity;
        if (_opacity == 1) _standing.Clear();
    }
}
