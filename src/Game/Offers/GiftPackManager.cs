namespace Lanting;

/// <summary>
/// Gift packs, cards, and the two packs that each player can buy once. It hands over what was paid for, whether or not a window
/// shows it.
/// </summary>
public sealed class GiftPackManager
{
    const int UsedUp = 2;
    const float SecondsToNextTry = 30;

    static readonly string[] CardFailures = ["周卡购买提交失败", "月卡购买提交失败", "年卡购买提交失败"];

    /// <summary>Cards whose beginning the server is being asked for.</summary>
    static readonly HashSet<int> Beginning = [];

    static GiftPackManager() => Statics.OnReset(Beginning.Clear);

    readonly Properties _properties;
    readonly PendingRewards _pendingRewards;

    public GiftPackManager(Properties properties, PendingRewards pendingRewards, OwnTown ownTown)
    {
        (_properties, _pendingRewards) = (properties, pendingRewards);
        foreach (GiftPackProperties pack in Packs) Sell(pack, () => { });
        for (int i = 0; i < Cards.Count; i++)
        {
            int card = i;
            Sell(Cards[card], () =>
            {
                if (MyGameServer.HasAdditions)
                {
                    AskHowLongItRuns(card);
                    return;
                }
                PurchaseLedger.NoteCard(card, null);
                Begin(card);
            });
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
        ownTown.WhenStanding(() =>
        {
            MyGameServer.GetYueKaInfo();
            BeginCards();
        });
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

    void AskHowLongItRuns(int card, Action? begun = null) => MyGameServer.BuyYueKaPack(card + 1, outcome =>
    {
        if (outcome == 1)
        {
            begun?.Invoke();
            CardBoughtEvent?.Invoke();
        }
        else Log.Error(CardFailures[card]);
    });

    void BeginCards()
    {
        foreach (int card in PurchaseLedger.CardsToBegin.Select(noted => noted.Card).Distinct().ToArray()) Begin(card);
    }

    /// <summary>
    /// A server may let a card begin only when it is asked, so it is asked until it has. When that answer gets lost its list tells: there the card
    /// has another last day than before.
    /// </summary>
    void Begin(int card)
    {
        if (Const.isVisting || !Beginning.Add(card)) return;
        ServerLink.Instance.AfterReal(SecondsToNextTry, () =>
        {
            Beginning.Remove(card);
            BeginCards();
        });
        MyGameServer.GetYueKaInfo(outcome =>
        {
            if (outcome != 1 || Const.isVisting || PurchaseLedger.CardsToBegin.Where(noted => noted.Card == card).ToArray() is not [var (_, before), ..]) return;
            string now = Const.YKList.FindLast(known => known.packType == card + 1)?.dueTime ?? "";
            PurchaseLedger.ForgetCard(card, before);
            if (before != null && before != now)
            {
                Const.YKValidityS[card] = now;
                CardBoughtEvent?.Invoke();
                return;
            }
            PurchaseLedger.NoteCard(card, now);
            StorageController.Finish();
            AskHowLongItRuns(card, () => PurchaseLedger.ForgetCard(card, now));
        });
    }
}
