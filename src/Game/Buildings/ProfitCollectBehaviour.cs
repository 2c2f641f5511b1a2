namespace Lanting;

/// <summary>Holds what a shop has to pay out, and gives the next portion at every tap.</summary>
public abstract class ProfitCollectBehaviour : IStorable
{
    public enum BehaviourType { Unknown = -1, Full, MultiTap }

    protected ProfitCollectBehaviour(Currencies totalProfit, CurrenciesEarnedReason reason) => (TotalProfit, CurrenciesEarnedReason) = (totalProfit, reason);

    protected ProfitCollectBehaviour(StorageDictionary storage)
    {
        TotalProfit = storage.GetModel("TotalProfit", node => new Currencies(node), new Currencies());
        CurrenciesEarnedReason = (CurrenciesEarnedReason)storage.Get("CurrencyEarnedReason", 0);
    }

    public Currencies TotalProfit { get; }
    public CurrenciesEarnedReason CurrenciesEarnedReason { get; }
    public abstract bool CanCollect { get; }
    public abstract BehaviourType ProfitCollectBehaviourType { get; }

    public abstract Currencies Collect();

    public virtual StorageDictionary Serialize()
    {
        StorageDictionary storage = new();
        storage.Set("TotalProfit", TotalProfit);
        storage.Set("CurrencyEarnedReason", (int)CurrenciesEarnedReason);
        return storage;
    }
}
