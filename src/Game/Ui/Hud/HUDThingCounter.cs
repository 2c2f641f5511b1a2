namespace Lanting;

/// <summary>A counter of things that arrive one by one, such as cranes. Each counts when its icon has landed.</summary>
public abstract class HUDThingCounter : HUDCurrencyTweenHelper
{
    decimal _endValue;

    protected HUDThingCounter() => TweenTime = 0.4f;

    protected decimal ShownValue { get; private set; }

    public override void FlyingCurrencyFinishedPlaying(Currency earnedCurrency, bool animateHudElement)
    {
        _endValue += earnedCurrency.Value;
        TweenTo(ShownValue, _endValue, animateHudElement ? TweenTime : 0);
        base.FlyingCurrencyFinishedPlaying(earnedCurrency, animateHudElement);
    }

    /// <summary>Shows a number at once, whatever was being counted.</summary>
    protected void Show(decimal value)
    {
        _endValue = value;
        TweenTo(value, value, 0);
    }

    protected override void UpdateValue(decimal value) => ShownValue = value;
}
