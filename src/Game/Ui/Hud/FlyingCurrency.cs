namespace Lanting;

/// <summary>One icon on its way to the display: it bursts out of its source, swings round and rushes into its counter.</summary>
public sealed class FlyingCurrency : Component
{
    const float Duration = 0.75f, BurstRadius = 90, Size = 46, BuildingSize = 110;

    /// <summary>X and Y set off at different speed, which bends the way.</summary>
    static readonly Curve Late = Curves.Of((0, 0, 0, 0), (0.25f, 0, 0, 0), (1, 1, 2.2f, 0)), Early = Curves.Of((0, 0, 0, 0), (0.15f, 0, 0, 0), (1, 1, 1.3f, 0));
    static readonly Curve OutAndBack = Curves.Of((0, 0, 0, 2.4f), (0.32f, 1, 0, 0), (1, 0, 0, 0));
    static readonly Curve Grow = Curves.Of((0, 0.3f, 0, 2), (0.2f, 1.25f, 0, 0), (0.45f, 1, 0, 0), (1, 0.72f, -0.4f, 0));

    public static readonly IReadOnlyDictionary<CurrencyType, Template> Templates = Enum.GetValues<CurrencyType>().Where(type => type != CurrencyType.Unknown)
        .ToDictionary(type => type, type => Ui.View($"Flying{type}", Place.Center(0, 0), box => new FlyingCurrency(box, type)));

    readonly RectTransformPositionXTweenerTrack _x;
    readonly RectTransformPositionYTweenerTrack _y;
    readonly AnchoredPositionTweenerTrack _burst;
    readonly Tweener _tweener;
    readonly ParticleSystem _particleSystem;
    Currency _currency;

    public FlyingCurrency(SceneObject box, CurrencyType type)
    {
        float size = type == CurrencyType.Building ? BuildingSize : Size;
        _particleSystem = HUDSparks.Create(box, Place.Center(0, 0), HUDSparks.Few);
        CurrencyImage = Ui.Image(box, "Icon", Place.Center(size, size), $"currency/{type} Medium");
        (CurrencyImage.TakesPointer, CurrencyImage.KeepAspect) = (false, true);
        _x = new RectTransformPositionXTweenerTrack(box.Rect) { DynamicFrom = true, Duration = Duration };
        _y = new RectTransformPositionYTweenerTrack(box.Rect) { DynamicFrom = true, Duration = Duration };
        _burst = new AnchoredPositionTweenerTrack(CurrencyImage.Rect) { Duration = Duration, Curve = OutAndBack };
        _tweener = box.Add(new Tweener(_x, _y, _burst, new TransformScaleTweenerTrack(CurrencyImage.Transform) { To = Vector3.One, Duration = Duration, Curve = Grow }));
        _tweener.FinishedPlaying += Land;
    }

    public Image CurrencyImage { get; }
    public ICurrencyAnimationTarget? Target { get; private set; }

    public void PlayAnimation(Currency currency, Vector3 start, CurrencyAnimationTarget animationTarget)
    {
        (_currency, Target) = (currency, animationTarget.Target);
        _x.SetTarget(animationTarget.Destination);
        _y.SetTarget(animationTarget.Destination);
        (_x.Curve, _y.Curve) = Dice.Value < 0.5f ? (Late, Early) : (Early, Late);
        float angle = Dice.Range(0, MathF.Tau);
        _burst.To = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * BurstRadius * Dice.Range(0.5f, 1f);
        Transform.Position = start;
        AudioManager.Play(Clip.Woosh);
        _tweener.Play();
        Target?.FlyingCurrencyStartedPlaying();
    }

    void Land(Tweener tweener)
    {
        CurrencyAnimator.PlayLanding();
        Target?.FlyingCurrencyFinishedPlaying(_currency, true);
        CurrencyImage.Owner.Active = false;
        _particleSystem.Play();
        Owner.Destroy(_particleSystem.Duration + _particleSystem.MaxLife);
    }
}
