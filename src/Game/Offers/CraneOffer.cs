namespace Lanting;

/// <summary>More cranes for a limited time, for money or for gold. It runs on the trusted clock, also while the game is closed.</summary>
public abstract class CraneOffer(RoutineRunner routineRunner, Action<CraneOffer> start, Action end, DateTime startDateTime, DateTime endDateTime) : IStorable
{
    const string StartDateTimeKey = "StartDateTime", EndDateTimeKey = "EndDateTime";

    IEnumerator? _offerRoutine;

    public DateTime StartDateTime => startDateTime;
    public DateTime EndDateTime => endDateTime;
    public bool IsActive => AntiCheatDateTime.UtcNow is var now && now > startDateTime && now < endDateTime;

    /// <summary>Below zero once it is over.</summary>
    public TimeSpan TimeRemaining => endDateTime - AntiCheatDateTime.UtcNow;
    public abstract int Cranes { get; }

    public static (DateTime Start, DateTime End) ReadTimes(StorageDictionary storage) =>
        (storage.GetDateTime(StartDateTimeKey, DateTime.MinValue), storage.GetDateTime(EndDateTimeKey, DateTime.MinValue));

    public virtual void StartRoutine()
    {
        if (_offerRoutine == null) routineRunner.StartRoutine(_offerRoutine = Run());
    }

    public void EndOffer()
    {
        if (_offerRoutine != null) routineRunner.StopRoutine(_offerRoutine);
        _offerRoutine = null;
        end();
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        node.Set(StartDateTimeKey, startDateTime);
        node.Set(EndDateTimeKey, endDateTime);
        return node;
    }

    IEnumerator Run()
    {
        yield return new WaitUntilUTCDateTime(startDateTime);
        start(this);
        yield return new WaitUntilUTCDateTime(endDateTime);
        _offerRoutine = null;
        end();
    }
}

public sealed class CraneOfferIAP(CraneOfferIAPProperties properties, IAPStore store, RoutineRunner routineRunner, Action<CraneOffer> start, Action end, DateTime startDateTime, DateTime endDateTime)
    : CraneOffer(routineRunner, start, end, startDateTime, endDateTime)
{
    public QELTStoreProduct? Product => store.FindProduct(product => product.Category == StoreProductCategory.CraneOffer && product.GameProductName == properties.IAP);
    public override int Cranes => Product?.CraneCount ?? 0;

    public override void StartRoutine()
    {
        if (Product != null)
        {
            base.StartRoutine();
            return;
        }
        Log.Error($"Crane offer IAP could not find '{properties.IAP}' IAP.");
        EndOffer();
    }
}

public sealed class CraneOfferCurrency(CraneOfferCurrencyProperties properties, CraneManager craneManager, RoutineRunner routineRunner, Action<CraneOffer> start, Action end, DateTime startDateTime, DateTime endDateTime)
    : CraneOffer(routineRunner, start, end, startDateTime, endDateTime)
{
    public override int Cranes => properties.Cranes;
    public Currencies Price => properties.Price;

    /// <summary>Hands over the cranes, which were paid for just now.</summary>
    public void RewardOffer()
    {
        craneManager.AddCranes(Cranes);
        if (IsActive) EndOffer();
    }
}
