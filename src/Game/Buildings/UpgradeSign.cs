namespace Lanting;

/// <summary>The little board before a building: a sprout on a new one, then its level, and sparks round it at the highest.</summary>
public sealed class UpgradeSign : Component
{
    const float ParticleMinWaitTime = 8, ParticleMaxWaitTime = 16;
    static readonly Color LowLevelColor = new(236, 214, 176), MidLevelColor = new(255, 208, 92), HighLevelColor = new(255, 158, 84);

    readonly SpriteRenderer _iconLevel0, _iconUpgraded;
    readonly WorldNumber _currentLevelText;
    readonly BuildingParticles _maxLevelParticles;
    bool _playParticles, _visiting;

    public UpgradeSign(SpriteRenderer iconLevel0, SpriteRenderer iconUpgraded, WorldNumber currentLevelText, BuildingParticles maxLevelParticles) =>
        (_iconLevel0, _iconUpgraded, _currentLevelText, _maxLevelParticles) = (iconLevel0, iconUpgraded, currentLevelText, maxLevelParticles);

    public void Initialize(bool visiting) => _visiting = visiting;

    public void UpdateSign(bool mirrored, int level, int maxLevel)
    {
        float scale = MathF.Abs(Transform.LocalScale.X);
        Transform.LocalScale = new Vector3(mirrored ? -scale : scale, Transform.LocalScale.Y, 1);
        if (level <= 0)
        {
            if (_visiting) ShowNumber(level, LowLevelColor);
            return;
        }
        float share = (float)level / maxLevel;
        ShowNumber(level, share < 0.33f ? LowLevelColor : share < 0.66f ? MidLevelColor : HighLevelColor);
        if (share < 1) return;
        _playParticles = true;
        _maxLevelParticles.Play(ParticleMinWaitTime, ParticleMaxWaitTime);
    }

    public void UpdateSortingOrder(int order)
    {
        _iconLevel0.SortingOrder = _iconUpgraded.SortingOrder = order + 1;
        _currentLevelText.SortingOrder = order + 2;
        _maxLevelParticles.SetSortingOrder(order);
    }

    public void SetHidden(bool hidden)
    {
        if (hidden) _maxLevelParticles.Stop();
        else if (_playParticles) _maxLevelParticles.Play(ParticleMinWaitTime, ParticleMaxWaitTime);
    }

    protected override void OnEnable() => SetHidden(false);
    protected override void OnDisable() => SetHidden(true);

    void ShowNumber(int level, Color color)
    {
        _iconLevel0.Enabled = false;
        _iconUpgraded.Enabled = true;
        _currentLevelText.Show(level, color);
    }
}
