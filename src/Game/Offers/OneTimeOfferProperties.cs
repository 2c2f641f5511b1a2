namespace Lanting;

public sealed partial class Properties
{
    public OneTimeOfferBuildingProperties OneTimeOfferBuildingProperties => Once(file => new OneTimeOfferBuildingProperties(file));
    public OneTimeOfferTreasureChestProperties OneTimeOfferTreasureChestProperties => Once(file => new OneTimeOfferTreasureChestProperties(file));
}

public abstract class OneTimeOfferBaseProperties(PropertiesDictionary propsDict, string baseKey) : BaseProperties(propsDict, baseKey)
{
    public int MinimumLevelRequired => GetProperty("minimumLevelRequired", 10);
    public int DurationSeconds => GetProperty("durationSeconds", 86400);
    public int CooldownSeconds => GetProperty("cooldownSeconds", 28800);
    public bool Enabled => GetProperty("enabled", true);
}

/// <summary>Discounts are shares of the price that are taken off.</summary>
public sealed class OneTimeOfferBuildingProperties(PropertiesDictionary propsDict) : OneTimeOfferBaseProperties(propsDict, "oneTimeOfferBuilding")
{
    public float InitialDiscount => GetProperty("initialDiscount", 0.35f);
    public float DiscountIncrement => GetProperty("discountIncrement", 0.05f);
    public float DiscountDecrement => GetProperty("discountDecrement", 0.05f);
    public float MinimumDiscount => GetProperty("minimumDiscount", 0.25f);
    public float MaximumDiscount => GetProperty("maximumDiscount", 0.75f);

    /// <summary>How long a building isn't offered again.</summary>
    public int ExpirationSeconds => GetProperty("expirationSeconds", 259200);
}

public sealed class OneTimeOfferTreasureChestProperties(PropertiesDictionary propsDict) : OneTimeOfferBaseProperties(propsDict, "oneTimeOfferTreasureChest")
{
    /// <summary>Who has just paid is left in peace.</summary>
    public int IAPCooldownSeconds => GetProperty("iapCooldownSeconds", 259200);
}
