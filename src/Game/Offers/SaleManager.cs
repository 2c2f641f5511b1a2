namespace Lanting;

/// <summary>Timed sales in the shop. Still to come; until then its saved values stay as they are.</summary>
public sealed class SaleManager
{
    public SaleManager(StorageDictionary storage) { }
    public Sale? CurrentSale => null;
    public bool HasGoldSale => false;
    public bool HasCashSale => false;
}

public sealed record Sale(DateTime Expiration);
