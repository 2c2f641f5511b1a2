namespace Lanting;

/// <summary>Walks along the list of land prices, on all islands together. The last one holds for all land after it.</summary>
public sealed class ExpansionCostManager(StorageDictionary storage, ExpansionProperties properties) : IKeeper
{
    public const decimal LeastCashCost = 50000;
    const string CurrentPositionKey = "CurrentPosition";

    int _currentPosition = storage.Get(CurrentPositionKey, 0);

    public decimal GetCashCost()
    {
        if (properties.Costs.Count == 0)
        {
            Log.Error("The balance has no prices of land.");
            return LeastCashCost;
        }
        if (_currentPosition >= properties.Costs.Count) return properties.Costs[^1];
        int cost = properties.Costs[_currentPosition++];
        Serialize();
        return cost;
    }

    public void Serialize() => storage.Set(CurrentPositionKey, _currentPosition);
}
