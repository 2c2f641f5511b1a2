namespace Lanting;

/// <summary>An icon with its amount, wherever a window speaks of money.</summary>
public class CurrencyView(LocalizedText amountText, Image icon, CurrencySpriteSize size) : Component
{
    public LocalizedText AmountText => amountText;

    public void Initialize(Currency currency) => Initialize(currency.ToCurrencyType(), currency.Value);

    public virtual void Initialize(CurrencyType type, decimal value)
    {
        amountText.LocalizedString = GetText(type, value);
        icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(type, size);
    }

    public static ILocalizedString GetText(CurrencyType type, decimal value) => type == CurrencyType.LevelUp
        ? Localization.Format(Localization.PluralKey("iap.title.levels", (long)value), Localization.Integer(value))
        : Localization.Integer(value);
}

/// <summary>The same, counting to each new amount.</summary>
public sealed class AnimatedCurrencyView(LocalizedText amountText, Image icon, CurrencySpriteSize size, NumberTweenHelper? numberTweenHelper = null) : CurrencyView(amountText, icon, size)
{
    CurrencyType _currency;

    public decimal CurrentValue { get; private set; }

    public override void Initialize(CurrencyType type, decimal value)
    {
        base.Initialize(type, value);
        _currency = type;
        UpdateValue(value);
    }

    public void UpdateValue(decimal value)
    {
        if (_currency == CurrencyType.LevelUp) AmountText.LocalizedString = GetText(_currency, value);
        else if (numberTweenHelper != null) numberTweenHelper.TweenTo(CurrentValue, value);
        else AmountText.LocalizedString = Localization.Integer(value);
        CurrentValue = value;
    }
}

/// <summary>Counts in a text, if wanted with a tick for every whole number gained.</summary>
public sealed class NumberTweenHelper(Text text) : TweenHelper
{
    int _previousValue;

    public bool PlayIncrementSound { get; init; }

    protected override void UpdateValue(decimal value)
    {
        text.ShowNumber(value);
        int whole = (int)value;
        if (PlayIncrementSound && _previousValue < whole) AudioManager.Play(Clip.Click);
        _previousValue = whole;
    }
}
