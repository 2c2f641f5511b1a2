namespace Lanting;

public enum ParticleType
{
    GoldFountain, CashFountain, SceneryDestroy, UICashReward, UIGoldReward, UIXpReward, UISilverKeyReward, UIGoldKeyReward, UITokenReward,
    TreasureChestGoldFountain, TreasureChestCashFountain, TreasureChestGoldKeyFountain, TreasureChestSilverKeyFountain, TreasureChestTokenFountain,

    /// <summary>When a ribbon is cut.</summary>
    Confetti
}

/// <summary>The looks of short effects. So far only the dust of cleared land.</summary>
public static class ParticlesAssetCollection
{
    static readonly ParticleLook Dust = new()
    {
        Picture = "grid dust", Burst = 14, Duration = 0.1f, Life = (0.4f, 0.9f), Speed = (30, 110), Angle = (20, 160), Size = (0.5f, 1.3f), Gravity = new Vector2(0, -60),
        Drag = 2, Colors = [new Color(240, 225, 190, 200), new Color(240, 225, 190, 0)]
    };

    /// <summary>Plays an effect once at a place of the world.</summary>
    public static void Spawn(ParticleType type, SceneObject parent, Vector3 position)
    {
        if (type != ParticleType.SceneryDestroy) return;
        if (!Pictures.Has(Dust.Picture)) Pictures.Add(new Picture(Dust.Picture, 32, 32, PaintDust));
        SceneObject effect = new("SceneryDestroy");
        ParticleSystem particles = effect.Add(new ParticleSystem(Dust) { SortingLayer = SortingLayer.Effects });
        effect.SetParent(parent);
        effect.Transform.Position = position;
        particles.Play();
        effect.Destroy(particles.Duration + particles.MaxLife);
    }

    static void PaintDust(SkiaSharp.SKCanvas canvas)
    {
        using SkiaSharp.SKShader soft = SkiaSharp.SKShader.CreateRadialGradient(new SkiaSharp.SKPoint(16, 16), 16,
            [SkiaSharp.SKColors.White, SkiaSharp.SKColors.White.WithAlpha(0)], SkiaSharp.SKShaderTileMode.Clamp);
        using SkiaSharp.SKPaint paint = new() { Shader = soft };
        canvas.DrawCircle(16, 16, 16, paint);
    }
}
