namespace Lanting;

/// <summary>One exchange a shop can make instead of earning.</summary>
public sealed class CurrencyConversionProperties : BaseProperties
{
    public CurrencyConversionProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        FromCurrency = GetProperty("fromCurrency", new Currencies());
        ToCurrency = GetProperty("toCurrency", new Currencies());
        Duration = GetProperty("timeInSeconds", 0f);
    }

    public Currencies FromCurrency { get; }
    public Currencies ToCurrency { get; }
    public float Duration { get; }
}
