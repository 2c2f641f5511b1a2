namespace Lanting;

/// <summary>Hears of the icons that fly to it.</summary>
public interface ICurrencyAnimationTarget
{
    void FlyingCurrencyStartedPlaying();

    /// <param name="animateHudElement">False when nothing flew: the amount is simply there.</param>
    void FlyingCurrencyFinishedPlaying(Currency earnedCurrency, bool animateHudElement);
}

/// <summary>Where icons of one currency land on the display.</summary>
public sealed class CurrencyAnimationTarget(RectTransform destination, CurrencyType currencyType) : Component
{
    public RectTransform Destination => destination;
    public ICurrencyAnimationTarget? Target { get; private set; }

    public void Initialize(ICurrencyAnimationTarget target)
    {
        Target = target;
        CurrencyAnimator.Instance.RegisterCurrencyTarget(currencyType, this);
    }

    protected override void OnDestroy()
    {
        if (Target != null && CurrencyAnimator.IsAvailable) CurrencyAnimator.Instance.UnregisterCurrencyTarget(currencyType);
        Target = null;
    }
}
