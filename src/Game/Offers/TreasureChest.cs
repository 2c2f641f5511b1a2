/*
 * Joins what is configured for a chest with what the player owns. TreasureChestProperties reads
 * its section once, on construction, and TreasureChest answers from it; affordability is asked of
 * GameState each time, so it follows the balance.
 */
namespace Lanting;

/// <summary>One kind of chest, as the shop sells it. What it holds is still to come.</summary>
public sealed class TreasureChest(TreasureChestProperties properties, GameState gameState)
{
    public TreasureChestProperties Properties => properties;
    public bool CanAfford => gameState.CanAfford(properties.Cost);

    /// <summary>
    /// Platinum takes the last case and is shown as "chest_diamond", as would a kind added later.
    /// </summary>
    public ILocalizedString Name => Localization.Key(properties.TreasureChestType switch
    {
        TreasureChestType.Wooden => "chest_free", TreasureChestType.Silver => "chest_silver", TreasureChestType.Gold => "chest_gold", _ => "chest_diamond"
    });
}

public sealed class TreasureChestProperties : BaseProperties
{
    public TreasureChestProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        // The section's key must be the name of a kind in the same case: "Gold" parses, "gold"
        // throws.
        TreasureChestType = Enum.Parse<TreasureChestType>(baseKey);
        Cost = GetProperty("cost", new Currencies());
        IAPGameProductName = GetProperty("iap", UnknownString);
    }

    public TreasureChestType TreasureChestType { get; }

    /// <summary>In keys.</summary>
    public Currencies Cost { get; }
    public string IAPGameProductName { get; }
}
