namespace Lanting;

/// <summary>Offers the maker's other games now and then. Still to come; until then its saved values stay as they are.</summary>
public sealed class CrossPromoPopupScheduler
{
    public CrossPromoPopupScheduler(StorageDictionary storage) { }
    public void Serialize() { }
}
