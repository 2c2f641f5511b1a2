namespace Lanting;

public enum ParticleType
{
    GoldFountain, CashFountain, SceneryDestroy, UICashReward, UIGoldReward, UIXpReward, UISilverKeyReward, UIGoldKeyReward, UITokenReward,
    TreasureChestGoldFountain, TreasureChestCashFountain, TreasureChestGoldKeyFountain, TreasureChestSilverKeyFountain, TreasureChestTokenFountain
}

/// <summary>The looks of short effects, and the way they are played: once, at a place, and then they are gone.</summary>
public static class ParticlesAssetCollection
{
    static readonly Color[] Opaque = [Color.White, Color.White, new(255, 255, 255, 0)];

    static readonly Dictionary<ParticleType, ParticleLook> Looks = new()
    {
        [ParticleType.SceneryDestroy] = new ParticleLook
        {
            Picture = "dust", Burst = 14, Duration = 0.1f, Life = (0.4f, 0.9f), Speed = (30, 110), Angle = (20, 160), Size = (0.5f, 1.3f), Gravity = new Vector2(0, -60), Drag = 2,
            Colors = [new Color(240, 225, 190, 200), new Color(240, 225, 190, 0)]
        },
        [ParticleType.CashFountain] = Fountain("currency/Cash Smallest"),
        [ParticleType.GoldFountain] = Fountain("currency/Gold Smallest")
    };

    public static ParticleLook GetAsset(ParticleType type) => Looks[type];

    public static void Spawn(ParticleType type, SceneObject parent, Vector3 position) => Spawn(Looks[type], parent, position);

    public static void Spawn(ParticleLook look, SceneObject parent, Vector3 position)
    {
        SceneObject effect = new(look.Picture);
        ParticleSystem particles = effect.Add(new ParticleSystem(look) { SortingLayer = SortingLayer.Effects });
        effect.SetParent(parent);
        effect.Transform.Position = position;
        particles.Play();
        effect.Destroy(particles.Duration + particles.MaxLife);
    }

    static ParticleLook Fountain(string picture) => new()
    {
        Picture = picture, Burst = 12, Duration = 0.15f, Life = (0.6f, 1f), Speed = (140, 300), Angle = (60, 120), Size = (0.7f, 1.2f), Spin = (-360, 360),
        Gravity = new Vector2(0, -620), Colors = Opaque
    };
}
