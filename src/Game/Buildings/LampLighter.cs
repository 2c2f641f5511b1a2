namespace Lanting;

/// <summary>
/// Lights lanterns and windows while it gets dark over an island, one house after the other, and tells people of it. It lives
/// in the object of an evening or of bad weather, so on a fair day it costs nothing.
/// </summary>
public sealed class LampLighter(IsometricGrid grid) : Component
{
    const float SecondsBetweenLooks = 1;

    readonly List<Lamps> _lamps = [];

    /// <summary>Under dark clouds there is light in the houses, but nobody carries a lantern.</summary>
    public bool IsNight { get; init; } = true;

    float _sinceLook = SecondsBetweenLooks;

    /// <summary>0 by day, 1 at night.</summary>
    public float Dusk { get; set; }

    protected override void OnUpdate()
    {
        _sinceLook += Time.UnscaledDelta;
        if (_sinceLook >= SecondsBetweenLooks) LookRound();
        foreach (Lamps lamps in _lamps) lamps.Shine(Dusk);
        if (IsNight) TownPictures.Folk.Dusk = Dusk;
    }

    protected override void OnDisable()
    {
        foreach (Lamps lamps in _lamps) lamps.Shine(0);
        if (IsNight) TownPictures.Folk.Dusk = 0;
        _lamps.Clear();
        _sinceLook = SecondsBetweenLooks;
    }

    /// <summary>Houses come, go and grow in the evening as well.</summary>
    void LookRound()
    {
        _sinceLook = 0;
        _lamps.Clear();
        bool isNew = false;
        foreach (GridTile tile in grid.Tiles)
        {
            if (!tile.IsHouse || tile.SpriteRenderer.Sprite is not { } picture || TownPictures.LightsIn(picture) is not { } lights) continue;
            Lamps lamps = tile.SpriteRenderer.Owner.Get<Lamps>() ?? tile.SpriteRenderer.Owner.Add(new Lamps(tile.SpriteRenderer, Dice.Value));
            isNew |= lamps.Show(lights);
            _lamps.Add(lamps);
        }
        if (isNew) Pictures.Load(TownPictures.Lights);
    }

    /// <param name="patience">0 to 1: how dark it must be until somebody gets up and lights them.</param>
    sealed class Lamps(SpriteRenderer house, float patience) : Component
    {
        readonly SpriteRenderer _light = new() { Material = Material.Additive, Enabled = false };

        protected override void OnCreate()
        {
            SceneObject owner = new("Lamps");
            owner.Add(_light);
            owner.SetParent(Owner);
        }

        /// <returns>Whether it is another picture than before.</returns>
        public bool Show(Sprite lights)
        {
            if (_light.Sprite == lights) return false;
            _light.Sprite = lights;
            return true;
        }

        public void Shine(float dusk)
        {
            // Before it is dark, a full flame would burn the windows white.
            float strength = Math.Clamp(dusk * 3 - patience * 1.4f, 0, 1) * (0.5f + 0.5f * dusk) * house.Color.A / 255f;
            _light.Enabled = house.Enabled && strength > 0;
            _light.Color = Color.White with { A = (byte)(strength * 255) };
            (_light.SortingLayer, _light.SortingOrder) = (house.SortingLayer, house.SortingOrder + 2);
        }
    }
}

public sealed class DuskTweenerTrack(LampLighter lamps) : FloatTweenerTrack<LampLighter>(lamps)
{
    protected override float Value { get => Component.Dusk; set => Component.Dusk = value; }
}
