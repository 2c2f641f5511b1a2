namespace Lanting;

/// <summary>All exchanges, and from which level on they are offered.</summary>
public sealed class CurrencyConversionsProperties : BaseProperties
{
    public CurrencyConversionsProperties(PropertiesDictionary propsDict, List<CurrencyConversionProperties> conversions) : base(propsDict, "currencyConversions")
    {
        CurrencyConversionProperties = conversions;
        UnlockLevel = GetProperty("unlockLevel", 15);
        Enabled = GetProperty("enabled", true);
    }

    public IReadOnlyList<CurrencyConversionProperties> CurrencyConversionProperties { get; }
    public int UnlockLevel { get; }
    public bool Enabled { get; }
}
