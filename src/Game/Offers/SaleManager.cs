using System.Globalization;

namespace Lanting;

/// <summary>The kinds are bits. A gift pack sale is of the other two kinds as well, and each of them of it.</summary>
[Flags]
public enum SaleType { None, CashSale = 1, GoldSale = 2, CashGoldSale = CashSale | GoldSale, YueKa = 4, LiBao = CashSale | YueKa }

public enum SaleSource { None, CloudServices, TolmarServer, Cheater }

/// <summary>Better prices for a while.</summary>
/// <param name="Expiration">On the trusted clock.</param>
public sealed record Sale(DateTime Expiration, SaleType SaleType, SaleSource SaleSource) : IStorable
{
    const string ExpirationKey = "expiration", SaleTypeKey = "saleType", SaleSourceKey = "saleSource";

    public Sale(StorageDictionary storage) : this(new DateTime(storage.Get(ExpirationKey, 0L), DateTimeKind.Utc),
        (SaleType)storage.Get(SaleTypeKey, 0), (SaleSource)storage.Get(SaleSourceKey, 0)) { }

    public bool IsCashSale => Is(SaleType.CashSale);
    public bool IsGoldSale => Is(SaleType.GoldSale);
    public bool IsYueKa => Is(SaleType.YueKa);
    public bool IsLiBao => Is(SaleType.LiBao);

    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        node.Set(ExpirationKey, Expiration.Ticks);
        node.Set(SaleTypeKey, (int)SaleType);
        node.Set(SaleSourceKey, (int)SaleSource);
        return node;
    }

    public override string ToString() => $"[Sale: {SaleType} (Expires in: {Expiration - AntiCheatDateTime.UtcNow})]";

    bool Is(SaleType kind) => (SaleType & kind) != 0;
}

public sealed partial class Properties
{
    public SaleManagerProperties SaleManagerProperties => Once(file => new SaleManagerProperties(file));
}

public sealed class SaleManagerProperties(PropertiesDictionary propsDict) : BaseProperties(propsDict, "saleManager")
{
    public bool IgnoreTolmarServerSales => GetProperty("ignoreTolmarServerSales", true);
}

/// <summary>Keeps the one sale that runs in the shop, and ends it in time. The web service may start one.</summary>
public sealed class SaleManager : IKeeper
{
    const string CurrentSaleKey = "CurrentSale";

    readonly StorageDictionary _storage;
    readonly RoutineRunner _routineRunner;
    readonly SaleManagerProperties _properties;
    IEnumerator? _expireRoutine;

    public SaleManager(StorageDictionary storage, WebService webService, RoutineRunner routineRunner, SaleManagerProperties properties)
    {
        (_storage, _routineRunner, _properties) = (storage, routineRunner, properties);
        CurrentSale = storage.GetModel<Sale?>(CurrentSaleKey, node => new Sale(node), null);
        OnPullRequestCompleted(webService.Properties);
        StartExpireRoutine();
    }

    /// <summary>The sale before, and the one from now on: none when it is over.</summary>
    public event Action<Sale?, Sale?>? SaleChangedEvent;

    public Sale? CurrentSale { get; private set; }
    public bool HasCashSale => CurrentSale is { IsCashSale: true };
    public bool HasGoldSale => CurrentSale is { IsGoldSale: true };
    public bool HasYueKaSale => CurrentSale is { IsYueKa: true };
    public bool HasLiBaoSale => CurrentSale is { IsLiBao: true };

    /// <summary>What the web service answers may hold a sale: its kinds, and for how long.</summary>
    public void OnPullRequestCompleted(IReadOnlyDictionary<string, string> values)
    {
        if (_properties.IgnoreTolmarServerSales) return;
        string kinds = values.GetValueOrDefault("saletype", "");
        if (kinds == "" || !double.TryParse(values.GetValueOrDefault("saleseconds"), CultureInfo.InvariantCulture, out double seconds) || seconds <= 0) return;
        if (!(seconds <= (DateTime.MaxValue - AntiCheatDateTime.UtcNow).TotalSeconds)) return;
        SaleType type = SaleType.None;
        foreach (string kind in kinds.Split(','))
            type |= kind switch { "cash" => SaleType.CashSale, "gold" => SaleType.GoldSale, "yueka" => SaleType.YueKa, "libao" => SaleType.LiBao, _ => SaleType.None };
        SetCurrentSale(new Sale(AntiCheatDateTime.UtcNow.AddSeconds(seconds), type, SaleSource.TolmarServer));
    }

    /// <summary>None ends it. Another sale of the same kind neither shortens nor lengthens the one that runs.</summary>
    public void SetCurrentSale(Sale? sale)
    {
        Sale? old = CurrentSale;
        if (sale != null && old != null
            && (old.SaleType == sale.SaleType || old.SaleSource == SaleSource.CloudServices && sale.SaleSource == SaleSource.TolmarServer)) return;
        CurrentSale = sale;
        SaleChangedEvent?.Invoke(old, sale);
        if (sale != null) StartExpireRoutine();
    }

    public void Serialize() => _storage.SetOrRemove(CurrentSaleKey, CurrentSale);

    void StartExpireRoutine()
    {
        if (_expireRoutine != null) _routineRunner.StopRoutine(_expireRoutine);
        _expireRoutine = null;
        if (CurrentSale is { } sale) _routineRunner.StartRoutine(_expireRoutine = Expire(sale.Expiration));

        IEnumerator Expire(DateTime end)
        {
            yield return new WaitUntilUTCDateTime(end);
            _expireRoutine = null;
            SetCurrentSale(null);
        }
    }
}
