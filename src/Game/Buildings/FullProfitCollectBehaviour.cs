namespace Lanting;

/// <summary>Pays a finished cycle in one tap. Further taps, where they are granted, pay everything but the experience again.</summary>
public sealed class FullProfitCollectBehaviour : ProfitCollectBehaviour
{
    int _collectTimesRemaining;
    bool _firstCollectGiven;

    public FullProfitCollectBehaviour(Currencies totalProfit, CurrenciesEarnedReason reason, bool maxed, int extraCollectTimes) : base(totalProfit, reason) =>
        (Maxed, _collectTimesRemaining) = (maxed, extraCollectTimes + 1);

    public FullProfitCollectBehaviour(StorageDictionary storage) : base(storage)
    {
        _collectTimesRemaining = storage.Get("CollectTimeRemaining", 0);
        _firstCollectGiven = storage.Get("FirstCollectGiven", false);
        Maxed = storage.Get("Maxed", false);
    }

    /// <summary>Every job was filled.</summary>
    public bool Maxed { get; }
    public override bool CanCollect => _collectTimesRemaining > 0;
    public override BehaviourType ProfitCollectBehaviourType => BehaviourType.Full;

    public override Currencies Collect()
    {
        _collectTimesRemaining--;
        if (_firstCollectGiven) return TotalProfit.Filter([GameState.XPCurrency]);
        _firstCollectGiven = true;
        return TotalProfit;
    }

    public override StorageDictionary Serialize()
    {
        StorageDictionary storage = base.Serialize();
        storage.Set("CollectTimeRemaining", _collectTimesRemaining);
        storage.Set("FirstCollectGiven", _firstCollectGiven);
        storage.Set("Maxed", Maxed);
        return storage;
    }
}
