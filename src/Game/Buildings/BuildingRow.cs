namespace Lanting;

/// <summary>Building one after the other: what a click on the ground may pay, and whether one more of the kind comes into the hand.</summary>
public sealed class BuildingRow(GameState gameState, GameStats gameStats, BuildingWarehouseManager warehouse, CraneManager craneManager)
{
    /// <summary>What costs more than this part of the purse waits for the tick.</summary>
    const decimal CheapPart = 0.1m;

    /// <summary>A click in the town pays small change, never ink jade.</summary>
    public bool IsPaidByClick(Currency cost) =>
        !cost.IsValid || !cost.IsMatchingName(GameState.GoldCurrency) && cost.Value <= gameState.Balance.GetValue(cost.Name) * CheapPart;

    /// <summary>
    /// Why the row ends after one that was set down, none while it goes on: it costs the same kind of money, there is enough of it, and a
    /// crane is free. Nobody builds a row for ink jade by mistake.
    /// </summary>
    /// <param name="paid">The price of the last one, invalid for what the warehouse has more of.</param>
    /// <param name="price">That of the next.</param>
    public ILocalizedString? WhyItEnds(BuildingProperties kind, Currency paid, bool needsCranes, out Currency price)
    {
        price = paid.IsValid ? kind.GetConstructionCost(gameState, gameStats, warehouse) : paid;
        if (price.IsValid)
        {
            if (!price.IsMatchingName(paid.Name) || !kind.CanBeBuilt(gameState.Level, gameStats, warehouse)) return kind.ExplainGoldPrice(gameState.Level);
            if (!gameState.CanAfford(price)) return Localization.Key("building.row_costs");
        }
        return needsCranes && craneManager.HirePrice(kind.ConstructionCranes).IsValid ? Localization.Key("building.row_cranes") : null;
    }
}
