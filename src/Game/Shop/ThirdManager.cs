using Lanting.TownServer;

namespace Lanting;

/// <summary>
/// The road of a payment: the server notes an order, the channel takes the money, the server hands the order out once, and the
/// goods go to whoever sells them. One chain of questions runs at a time.
/// </summary>
public static class ThirdManager
{
    /// <summary>What its own popup hands over; the place in the list is the number of its slot. The store takes everything else.</summary>
    static readonly string[] Slots =
    [
        "", "first_pack", "xianshi_bag", "new_gift_pack", "advanced_bag", "luxury_gift_bag", "weeks_card", "month_card", "years_card",
        "120_fanli", "121_fanli", "122_fanli", "123_fanli", "124_fanli"
    ];

    const float SecondsToNextList = 10;

    static readonly Action<int>?[] Rewards = new Action<int>?[Slots.Length];

    static Action<string>? _store;
    static string _paying = "";
    static Action<IAPStorePurchaseFailedError>? _failed;
    static Patience? _ordering, _asking;

    static ThirdManager() => Statics.OnReset(() =>
    {
        Array.Clear(Rewards);
        (_store, _failed, _ordering, _asking, IsPaid, Reward, vedioIsReady) = (null, null, null, null, false, 0, true);
    });

    /// <summary>The money of the last payment was taken; its goods may still be on their way.</summary>
    public static bool IsPaid { get; set; }

    /// <summary>A price was pressed, and the payment window hasn't come yet.</summary>
    public static bool IsOrdering => _ordering is { IsOver: false };

    /// <summary>1 once a query has found paid orders since the last payment began.</summary>
    public static int Reward { get; private set; }

    /// <summary>A video can be shown at any time: there is none, its reward comes at once. Tests see what happens without.</summary>
    public static bool vedioIsReady { get; set; } = true;

    /// <param name="failed">Hears when this road ends without a payment.</param>
    public static void onPay(string product, Action<IAPStorePurchaseFailedError>? failed = null)
    {
        if (IsOrdering)
        {
            failed?.Invoke(IAPStorePurchaseFailedError.ExistingPurchasePending);
            return;
        }
        (_failed, _paying, IsPaid, Reward) = (failed, product, false, 0);
        if (SavingsBox.IsMissing)
        {
            EndPayment(IAPStorePurchaseFailedError.PurchasingUnavailable);
            return;
        }
        if (SDKControl.RequireGood(GetGoodID(product)) is not { } goods)
        {
            EndPayment(IAPStorePurchaseFailedError.ProductUnavailable);
            return;
        }
        Patience patience = _ordering = new Patience(() => EndPayment(IAPStorePurchaseFailedError.StoreLoadingError));
        MyGameServer.GetOrderID(goods.Id, outcome =>
        {
            if (!patience.End()) return;
            if (outcome == 1) SDKControl.Pay(goods, MyGameServer.Game_order);
            else EndPayment(IAPStorePurchaseFailedError.Unknown);
        });
    }

    /// <summary>Tells a buyer that nothing was paid, and why.</summary>
    public static void EndPayment(IAPStorePurchaseFailedError reason)
    {
        Action<IAPStorePurchaseFailedError>? failed = _failed;
        _failed = null;
        failed?.Invoke(reason);
    }

    /// <summary>Fetches everything that was paid for and not delivered. A friend's town has no room for it: there it stays with the server.</summary>
    public static void Chaxun()
    {
        if (MyGameServer.serverUrl == "") return;
        ClaimLedger.Resume();
        if (_asking is { IsOver: false }) return;
        int player = UserInfo.userID;
        // On a slow line both questions together would never be in time. Where nothing is delivered the second still tells whether the server answers.
        Ask(known => MyGameServer.WhenNewest(() => known(1), tooLate: () => known(0)), isNewest => Ask(MyGameServer.InquireOrder, outcome =>
        {
            if (outcome != 1 || !Whereabouts.IsHome(player)) return;
            if (isNewest == 0)
            {
                Chaxun(); // he has come home since
                return;
            }
            List<(int Id, string GoodsId)> orders = [.. MyGameServer.payOrders];
            if (orders.Count > 0) Reward = 1;
            CreditLostAnswers(orders);
            Deliver(new Queue<(int, string)>(orders), player);
        }));
    }

    /// <summary>Hands goods to the player, by the id that the server calls them.</summary>
    public static void GetGoods(string goodsId)
    {
        string product = GetGoodName(goodsId);
        if (SlotOf(product) is > 0 and var slot) Rewards[slot]?.Invoke(1);
        else _store?.Invoke(product);
    }

    /// <summary>Whoever sells the product of a slot registers how it is handed over.</summary>
    public static void RecordReward(int slot, Action<int>? reward)
    {
        if (reward != null) Rewards[slot] = reward;
    }

    public static void SetIAPStoreAction(Action<string> store) => _store = store;

    public static string GetGoodID(string product) => Goods.All.FirstOrDefault(goods => goods.Product == product)?.Id ?? "";
    public static string GetGoodName(string goodsId) => SDKControl.RequireGood(goodsId)?.Product ?? "";

    /// <summary>Calls back at once: watched, and clicked.</summary>
    public static bool ShowVedioAd(Action<bool, bool> callback, VideoSource source)
    {
        callback(vedioIsReady, true);
        return vedioIsReady;
    }

    public static void ShowMessage(string text) => Const.ShowDescPanel("", text, null);

    /// <summary>Open the privacy note, and the town pact.</summary>
    public static void OpenYS() => XieYi.Instance.Open(XieYi.Page.Privacy);
    public static void OpenYH() => XieYi.Instance.Open(XieYi.Page.Agreement);

    /// <summary>An order noted before, which the server no longer lists, was delivered: only its answer got lost.</summary>
    static void CreditLostAnswers(List<(int Id, string GoodsId)> listed)
    {
        foreach (var order in PurchaseLedger.AskedOrders.Except(listed).ToArray())
            if (CanCredit(order.GoodsId)) Credit(order);
    }

    /// <summary>One after the other. What nobody could hand over yet stays with the server.</summary>
    static void Deliver(Queue<(int Id, string GoodsId)> orders, int player)
    {
        while (orders.TryDequeue(out var order))
        {
            if (!CanCredit(order.GoodsId)) continue;
            bool isRepeated = PurchaseLedger.AskedOrders.Contains(order);
            if (!isRepeated) PurchaseLedger.NoteOrder(order.Id, order.GoodsId);
            StorageController.Finish();
            Ask(answered => MyGameServer.GetGoods(order.Id, answered), outcome =>
            {
                if (!Whereabouts.IsHome(player)) return;
                if (outcome != 1)
                {
                    // The earlier question may have arrived only now: then the server's next list lacks the order.
                    if (isRepeated) AskAgainLater();
                    else PurchaseLedger.ForgetOrder(order.Id, order.GoodsId);
                    return;
                }
                Credit(order);
                Deliver(orders, player);
            });
            return;
        }
    }

    static void Credit((int Id, string GoodsId) order)
    {
        PurchaseLedger.ForgetOrder(order.Id, order.GoodsId);
        // Goods of an earlier payment may arrive while the question of this one is still open.
        if (GetGoodName(order.GoodsId) == _paying) _failed = null;
        GetGoods(order.GoodsId);
        // The savings box holds less, and a prize may have been reached.
        Const.model?.Game?.PrizeEvents.TopUps.Refresh();
    }

    /// <summary>Somebody is there to hand the goods over.</summary>
    public static bool CanCredit(string goodsId) => SlotOf(GetGoodName(goodsId)) is > 0 and var slot ? Rewards[slot] != null : _store != null;

    /// <summary>0 for what the store sells.</summary>
    public static int SlotOf(string product) => product == "" ? 0 : Array.IndexOf(Slots, product);

    static void AskAgainLater() => ServerLink.Instance.AfterReal(SecondsToNextList, Chaxun);

    /// <summary>An answer that never comes ends the chain; a new one begins a little later.</summary>
    static void Ask(Action<Action<int>> question, Action<int> answered)
    {
        Patience patience = _asking = new Patience(AskAgainLater);
        question(outcome =>
        {
            if (patience.End()) answered(outcome);
        });
    }
}
