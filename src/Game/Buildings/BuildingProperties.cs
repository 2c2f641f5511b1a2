namespace Lanting;

/// <summary>Balance of a kind of building. Prices, times and yields are still to come.</summary>
public class BuildingProperties : GridTileProperties
{
    public BuildingProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        MaximumLevel = GetProperty("upgradeCash", new List<decimal>()).Count;
        Activatable = HasProperty("gridPositionX") && HasProperty("gridPositionY");
        BaseConstructionCost = GetProperty("constructionCost", Currency.Invalid);
        LocalizedName = Localization.Key(GetProperty("stringReference", UnknownString));
    }

    public int MaximumLevel { get; }

    /// <summary>Part of the island from the start, and woken instead of bought.</summary>
    public bool Activatable { get; }
    public Currency BaseConstructionCost { get; }
    public ILocalizedString LocalizedName { get; }
}
