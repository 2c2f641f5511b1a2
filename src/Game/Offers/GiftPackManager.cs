namespace Lanting;

/// <summary>Gift packs, and cards that bring something every day. Handing them over is still to come; until then the shop keeps them back.</summary>
public sealed class GiftPackManager(Properties properties)
{
    public IReadOnlyList<GiftPackProperties> Packs => properties.AllGiftPacks;

    /// <summary>For a week, a month and a year.</summary>
    public IReadOnlyList<GiftPackProperties> Cards => properties.AllGiftCards;

    /// <summary>The shop shows them.</summary>
    public bool IsOffered { get; set; }

    /// <summary>The last day of a card that the player has; none for the others.</summary>
    public string? DueTime(int card) => Const.YKList.FindLast(known => known.packType == card + 1 && known.isBuy == 1)?.dueTime;
}
