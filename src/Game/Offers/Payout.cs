namespace Lanting;

/// <summary>Hands out won currencies as what they are: money into the purse with its flying icons, cranes to the crew, levels as experience.</summary>
public sealed class Payout(GameState gameState, CraneManager craneManager, BuildingWarehouseManager buildingWarehouseManager)
{
    public void Pay(Currencies currencies, CurrenciesEarnedReason reason, FlyingCurrenciesData flying)
    {
        Currencies money = currencies.Filter([GameState.CraneCurrency, GameState.LevelUpCurrency]), others = new(currencies.Where(currency => !money.Contains(currency.Name)));
        if (!money.IsEmpty()) gameState.EarnCurrencies(money, reason, flying);
        if (!others.IsEmpty()) new Reward(others).Give(gameState, craneManager, buildingWarehouseManager, WarehouseSource.Gift);
        StorageController.Save();
    }
}
