namespace Lanting;

/// <summary>Pays the yield of an exchange one by one.</summary>
public sealed class MultiTapProfitCollectBehaviour : ProfitCollectBehaviour
{
    public MultiTapProfitCollectBehaviour(Currencies totalProfit, CurrenciesEarnedReason reason) : base(totalProfit, reason) => RemainingProfit = totalProfit;

    public MultiTapProfitCollectBehaviour(StorageDictionary storage) : base(storage) =>
        RemainingProfit = storage.GetModel("RemainingProfit", node => new Currencies(node), new Currencies());

    public event Action? CollectedEvent;

    public Currencies RemainingProfit { get; private set; }
    public override bool CanCollect => !RemainingProfit.IsEmpty();
    public override BehaviourType ProfitCollectBehaviourType => BehaviourType.MultiTap;

    public override Currencies Collect()
    {
        foreach (Currency currency in RemainingProfit)
        {
            if (currency.Value <= 0) continue;
            Currencies one = new([currency with { Value = 1 }]);
            RemainingProfit = (RemainingProfit - one)!.WithoutEmpty();
            CollectedEvent?.Invoke();
            return one;
        }
        return new Currencies();
    }

    public override StorageDictionary Serialize()
    {
        StorageDictionary storage = base.Serialize();
        storage.Set("RemainingProfit", RemainingProfit);
        return storage;
    }
}
