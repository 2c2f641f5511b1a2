namespace Lanting;

/// <summary>The road of an order from the shop to the delivered goods. Still to come but for the two agreements.</summary>
public static class ThirdManager
{
    /// <summary>1 when the last query found paid orders.</summary>
    public static int Reward { get; private set; }

    /// <summary>Asks the server for paid orders and delivers them.</summary>
    public static void Chaxun() { }

    /// <summary>Delivers goods that were paid for or given.</summary>
    public static void GetGoods(string goodsId) => Log.Error($"The goods {goodsId} wait for the shop.");

    /// <summary>Open the privacy note, and the town pact.</summary>
    public static void OpenYS() => XieYi.Instance.Open(XieYi.Page.Privacy);
    public static void OpenYH() => XieYi.Instance.Open(XieYi.Page.Agreement);
}
