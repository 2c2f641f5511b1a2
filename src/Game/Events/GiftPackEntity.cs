namespace Lanting;

/// <summary>A card of the player.</summary>
/// <param name="packType">1 week, 2 month, 3 year.</param>
/// <param name="isBuy">1 while it runs.</param>
public sealed record GiftPackEntity(int packType, int isBuy, string dueTime);
