namespace Lanting;

/// <summary>
/// Gift packs, cards, and the two packs that each player can buy once. It hands over what was paid for, whether or not a window
/// shows it.
/// </summary>
public sealed class GiftPackManager
{
    const int UsedUp = 2;

    static readonly string[] CardFailures = ["周卡购买提交失败", "月卡购买提交失败", "年卡购买提交失败"];

    readonly Properties _properties;
    readonly PendingRewards _pendingRewards;

    public GiftPackManager(Properties properties, PendingRewards pendingRewards, OwnTown ownTown)
    {
        (_properties, _pendingRewards) = (properties, pendingRewards);
        foreach (GiftPackProperties pack in Packs) Sell(pack, () => { });
        for (int i = 0; i < Cards.Count; i++)
        {
            int card = i;
            Sell(Cards[card], () => AskHowLongItRuns(card));
        }
        Sell(FirstPack, () =>
        {
            Const.firstPay = UsedUp;
            MyGameServer.BuyFirstPack();
            OfferUsedUpEvent?.Invoke();
        });
        Sell(LimitedBag, () =>
        {
            SDKControl.XianshiBag = UsedUp;
            MyGameServer.XianshiBagGet(UsedUp);
            OfferUsedUpEvent?.Invoke();
        });
        ownTown.WhenStanding(MyGameServer.GetYueKaInfo);
    }

    /// <summary>The first pack or the limited bag was bought.</summary>
    public event Action? OfferUsedUpEvent;

    /// <summary>The player's cards have changed, and it is known until when each runs.</summary>
    public event Action? CardBoughtEvent;

    public IReadOnlyList<GiftPackProperties> Packs => _properties.AllGiftPacks;

    /// <summary>For a week, a month and a year.</summary>
    public IReadOnlyList<GiftPackProperties> Cards => _properties.AllGiftCards;

    public GiftPackProperties FirstPack => _properties.FirstPack;
    public GiftPackProperties LimitedBag => _properties.LimitedBag;

    public static bool HasFirstPack => Const.firstPay != UsedUp;
    public static bool HasLimitedBag => SDKControl.XianshiBag != UsedUp;

    /// <summary>The last day of a card that the player has; none for the others. What the purchase answered is newer than the list.</summary>
    public string? DueTime(int card) => Const.YKValidityS[card] is { Length: > 0 } bought
        ? bought
        : Const.YKList.FindLast(known => known.packType == card + 1 && known.isBuy == 1)?.dueTime;

    void Sell(GiftPackProperties pack, Action delivered) => ThirdManager.RecordReward(ThirdManager.SlotOf(pack.BaseKey), _ =>
    {
        _pendingRewards.Present(pack.Draw(_properties));
        delivered();
    });

    void AskHowLongItRuns(int card) => MyGameServer.BuyYueKaPack(card + 1, outcome =>
    {
        if (outcome == 1) CardBoughtEvent?.Invoke();
        else Log.Error(CardFailures[card]);
    });
}
