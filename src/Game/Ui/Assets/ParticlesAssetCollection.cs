namespace Lanting;

public enum ParticleType
{
    GoldFountain, CashFountain, SceneryDestroy, UICashReward, UIGoldReward, UIXpReward, UISilverKeyReward, UIGoldKeyReward, UITokenReward,
    TreasureChestGoldFountain, TreasureChestCashFountain, TreasureChestGoldKeyFountain, TreasureChestSilverKeyFountain, TreasureChestTokenFountain
}

/// <summary>Short effects, ready to be put somewhere and played once.</summary>
public static class ParticlesAssetCollection
{
    static readonly Color Clear = new(255, 255, 255, 0);

    static readonly ParticleLook Dust = new()
    {
        Picture = "dust", Burst = 14, Duration = 0.1f, Life = (0.4f, 0.9f), Speed = (30, 110), Angle = (20, 160), Size = (0.5f, 1.3f), Gravity = new Vector2(0, -60),
        Drag = 0.85f, Colors = [new Color(240, 225, 190, 200), new Color(240, 225, 190, 0)]
    };

    static readonly ParticleLook Sparks = new()
    {
        Picture = "sparkle", Material = Material.Additive, Burst = 10, Duration = 0.1f, Life = (0.3f, 0.7f), Speed = (80, 260), Size = (0.5f, 1.2f), Drag = 0.85f,
        InWorld = false, Spin = (-180, 180), Colors = [new Color(255, 236, 170), new Color(255, 236, 170, 0)]
    };

    static readonly Dictionary<ParticleType, Template> Templates = Enum.GetValues<ParticleType>().ToDictionary(type => type, type => new Template(type.ToString(), () => Build(type)));

    public static Template GetAsset(ParticleType type) => Templates[type];

    /// <summary>None for currencies that are never celebrated.</summary>
    public static Template? GetCurrencyRewardParticles(Currency currency) =>
        currency.ToCurrencyType() is >= CurrencyType.Cash and <= CurrencyType.Token and var type ? GetAsset((ParticleType)type + (int)ParticleType.UICashReward) : null;

    /// <summary>Plays an effect once at a place of the world.</summary>
    public static void Spawn(ParticleType type, SceneObject parent, Vector3 position) => GetAsset(type).Create(parent, position).Need<SpawnedParticles>().Play();

    /// <summary>The same for effects that only one thing has.</summary>
    public static void Spawn(ParticleLook look, SceneObject parent, Vector3 position)
    {
        SceneObject effect = new(look.Picture);
        SpawnedParticles particles = effect.Add(new SpawnedParticles(Add(effect, look)));
        effect.SetParent(parent);
        effect.Transform.Position = position;
        particles.Play();
    }

    static SceneObject Build(ParticleType type)
    {
        SceneObject effect = new(type.ToString());
        if (type == ParticleType.SceneryDestroy)
        {
            effect.Add(new SpawnedParticles(Add(effect, Dust)));
            return effect;
        }
        string name = type.ToString(), currency = name.Replace("TreasureChest", "").Replace("Fountain", "").Replace("UI", "").Replace("Reward", "").Replace("Xp", "XP");
        if (name.StartsWith("UI")) effect.Add(new SpawnedRewardParticles(Add(effect, Sparks), Add(effect, Burst(currency))));
        else effect.Add(new SpawnedParticles(Add(effect, name.StartsWith("Treasure") ? Fountain(currency, 24, 1.4f) with { InWorld = false } : Fountain(currency, 12, 1))));
        return effect;
    }

    static ParticleSystem Add(SceneObject effect, ParticleLook look)
    {
        SceneObject part = new(look.Picture);
        part.SetParent(effect);
        return part.Add(new ParticleSystem(look) { SortingLayer = SortingLayer.Effects });
    }

    /// <summary>Up and down again, like water.</summary>
    static ParticleLook Fountain(string currency, int count, float force) => new()
    {
        Picture = $"currency/{currency} Smallest", Burst = count, Duration = 0.15f, Life = (0.6f, 1), Speed = (140 * force, 300 * force), Angle = (60, 120),
        Size = (0.7f, 1.2f), Spin = (-360, 360), Gravity = new Vector2(0, -620), Colors = [Color.White, Color.White, Clear]
    };

    /// <summary>To all sides, slowing down.</summary>
    static ParticleLook Burst(string currency) => new()
    {
        Picture = $"currency/{currency} Smallest", Burst = 12, Duration = 0.1f, Life = (0.6f, 1), Speed = (140, 360), Size = (0.7f, 1.2f), Spin = (-270, 270),
        InWorld = false, Gravity = new Vector2(0, -260), Drag = 0.75f, Colors = [Color.White, Color.White, Clear]
    };
}
