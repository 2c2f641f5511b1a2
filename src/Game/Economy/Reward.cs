namespace Lanting;

/// <summary>What a feature hands out in one go: money, buildings, materials, equipment, cards.</summary>
public sealed class Reward : IStorable
{
    public const string CurrenciesKey = "Currencies", BuildingsKey = "Buildings", CollectiblesKey = "Collectibles";

    readonly List<Collectible> _collectibles = [];

    public Reward() : this(new Currencies()) { }
    public Reward(Currency currency) : this(new Currencies([currency])) { }
    public Reward(Currencies currencies) => Currencies = currencies;

    public Reward(StorageDictionary storage, Properties properties) : this(storage.GetModel(CurrenciesKey, node => new Currencies(node), new Currencies()))
    {
        foreach (string key in storage.GetList<string>(BuildingsKey)) AddBuilding(key, properties);
        if (!storage.Contains(CollectiblesKey)) return;
        foreach (int[] thing in storage.GetList<int>(CollectiblesKey).Chunk(3)) Add((CollectibleType)thing[0], thing[1], thing[2]);
    }

    public Currencies Currencies { get; set; }
    public List<BuildingProperties> Buildings { get; } = [];
    public IReadOnlyList<Collectible> Collectibles => _collectibles;
    public bool IsEmpty => Currencies.IsEmpty() && Buildings.Count == 0 && _collectibles.Count == 0;

    /// <summary>All of them in one, for the eye. The same kind of thing is counted together.</summary>
    public static Reward Sum(IReadOnlyCollection<Reward> rewards)
    {
        Reward sum = new(new Currencies(rewards.SelectMany(reward => reward.Currencies)));
        sum.Buildings.AddRange(rewards.SelectMany(reward => reward.Buildings));
        foreach (var kind in rewards.SelectMany(reward => reward.Collectibles).GroupBy(thing => (thing.Type, thing.Kind))) sum.Add(kind.Key.Type, kind.Key.Kind, kind.Sum(thing => thing.Count));
        return sum;
    }

    /// <summary>Adds some of a material, a piece of equipment or a card. What the game doesn't know is left out.</summary>
    public void Add(CollectibleType type, int kind, int count)
    {
        if (count <= 0) return;
        Collectible thing = new(type, kind, count);
        if (thing.IsKnown) _collectibles.Add(thing);
        else Log.Error($"There is no {type} {kind}.");
    }

    /// <summary>Adds a building by its base key. What the game doesn't know is left out.</summary>
    public void AddBuilding(string key, Properties properties)
    {
        if (properties.HasProperties(key) && properties.GetProperties<BuildingProperties>(key) is { } building) Buildings.Add(building);
        else Log.Error($"Couldn't find building with name: {key}.");
    }

    /// <summary>
    /// Hands everything to the player: buildings go into the warehouse, cranes are owned, levels become experience. The bundle
    /// may belong to the balance data, so it is a copy that changes; the reward holds it afterwards.
    /// </summary>
    public void Give(GameState gameState, CraneManager craneManager, BuildingWarehouseManager buildingWarehouseManager, WarehouseSource source)
    {
        TakeGoods(gameState, craneManager, buildingWarehouseManager, source);
        gameState.GiveCurrencies(Currencies.WithoutEmpty(), CurrenciesEarnedReason.Reward);
    }

    /// <summary>The same for what comes from outside the town: each currency counts as earned, and flies from its own place.</summary>
    public void GiveEarned(GameState gameState, CraneManager craneManager, BuildingWarehouseManager buildingWarehouseManager, Func<string, FlyingCurrenciesData> flyingOf)
    {
        TakeGoods(gameState, craneManager, buildingWarehouseManager, WarehouseSource.Chest);
        foreach (Currency currency in Currencies.WithoutNegative()) gameState.EarnCurrencies(currency, CurrenciesEarnedReason.RandomEvents, flyingOf(currency.Name));
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        node.Set(CurrenciesKey, Currencies);
        node.Set(BuildingsKey, Buildings.ConvertAll(building => building.BaseKey));
        node.Set(CollectiblesKey, [.. _collectibles.SelectMany(thing => new[] { (int)thing.Type, thing.Kind, thing.Count })]);
        return node;
    }

    void TakeGoods(GameState gameState, CraneManager craneManager, BuildingWarehouseManager buildingWarehouseManager, WarehouseSource source)
    {
        foreach (BuildingProperties building in Buildings) buildingWarehouseManager.SaveBuilding(building, 0, false, true, source);
        foreach (Collectible thing in _collectibles) thing.Collect();

        int cranes = (int)Currencies.GetValue(GameState.CraneCurrency), levels = (int)Currencies.GetValue(GameState.LevelUpCurrency);
        if (cranes > 0) craneManager.AddCranes(cranes);
        Currencies = levels > 0 ? Currencies + Currency.XPCurrency(gameState.GetXpForLevelsUp(levels)) : new Currencies(Currencies);
        Currencies.SetValue(GameState.CraneCurrency, 0);
        Currencies.SetValue(GameState.LevelUpCurrency, 0);
    }
}
