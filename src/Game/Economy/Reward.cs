namespace Lanting;

/// <summary>Currencies and buildings that a feature hands out in one go.</summary>
public sealed class Reward : IStorable
{
    public const string CurrenciesKey = "Currencies", BuildingsKey = "Buildings";

    public Reward() : this(new Currencies()) { }
    public Reward(Currency currency) : this(new Currencies([currency])) { }
    public Reward(Currencies currencies) => Currencies = currencies;

    public Reward(StorageDictionary storage, Properties properties) : this(storage.GetModel(CurrenciesKey, node => new Currencies(node), new Currencies()))
    {
        foreach (string key in storage.GetList<string>(BuildingsKey))
        {
            if (properties.HasProperties(key) && properties.GetProperties<BuildingProperties>(key) is { } building) Buildings.Add(building);
            else Log.Error($"Couldn't find building with name: {key}.");
        }
    }

    public Currencies Currencies { get; set; }
    public List<BuildingProperties> Buildings { get; } = [];

    /// <summary>
    /// Hands everything to the player: buildings go into the warehouse, cranes are owned, levels become experience. The bundle
    /// may belong to the balance data, so it is a copy that changes; the reward holds it afterwards.
    /// </summary>
    public void Give(GameState gameState, CraneManager craneManager, BuildingWarehouseManager buildingWarehouseManager, WarehouseSource source)
    {
        foreach (BuildingProperties building in Buildings) buildingWarehouseManager.SaveBuilding(building, 0, false, true, source);

        int cranes = (int)Currencies.GetValue(GameState.CraneCurrency), levels = (int)Currencies.GetValue(GameState.LevelUpCurrency);
        if (cranes > 0) craneManager.AddCranes(cranes);
        Currencies = levels > 0 ? Currencies + Currency.XPCurrency(gameState.GetXpForLevelsUp(levels)) : new Currencies(Currencies);
        Currencies.SetValue(GameState.CraneCurrency, 0);
        Currencies.SetValue(GameState.LevelUpCurrency, 0);
        gameState.GiveCurrencies(Currencies.WithoutEmpty(), CurrenciesEarnedReason.Reward);
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        node.Set(CurrenciesKey, Currencies);
        node.Set(BuildingsKey, Buildings.ConvertAll(building => building.BaseKey));
        return node;
    }
}
