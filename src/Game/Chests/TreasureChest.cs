/*
 * Joins the properties of a chest to the purse that pays for it. The name is looked up once, when
 * the chest is made, while CanAfford asks the game state at each reading and so follows the
 * balance.
 */
namespace Lanting;

public enum TreasureChestType { Wooden, Silver, Gold, Platinum }

/// <summary>One kind of chest, as the player knows it.</summary>
public sealed class TreasureChest(GameState gameState, TreasureChestProperties properties)
{
    public TreasureChestProperties Properties => properties;
    public ILocalizedString Name { get; } = GetName(properties.TreasureChestType);

    /// <summary>The purse holds its price in keys.</summary>
    public bool CanAfford => gameState.CanAfford(properties.Cost);

    /// <summary>
    /// The keys do not follow the enum's names: Wooden reads chest_free and Platinum reads
    /// chest_diamond. An unknown type is logged and gets the empty text, so the caller needs no
    /// null check.
    /// </summary>
    public static ILocalizedString GetName(TreasureChestType type)
    {
        switch (type)
        {
            case TreasureChestType.Wooden: return Localization.Key("chest_free");
            case TreasureChestType.Silver: return Localization.Key("chest_silver");
            case TreasureChestType.Gold: return Localization.Key("chest_gold");
            case TreasureChestType.Platinum: return Localization.Key("chest_diamond");
            default:
                Log.Error($"No localization available for chest type '{type}'.");
                return Localization.EmptyLocalizedString;
        }
    }
}
