/*
 * Kinds of chest, whose names are also the keys that TreasureChestProperties parses.
 */
namespace Lanting;

public enum TreasureChestType { Wooden, Silver, Gold, Platinum }
