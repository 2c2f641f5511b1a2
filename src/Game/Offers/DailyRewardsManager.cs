namespace Lanting;

/// <summary>A present for every day. Still to come; until then its saved values stay as they are.</summary>
public sealed class DailyRewardsManager
{
    public DailyRewardsManager(StorageDictionary storage) { }
    public void Serialize() { }
}
