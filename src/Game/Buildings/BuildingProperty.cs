namespace Lanting;

/// <summary>What a popup can tell of a building.</summary>
public enum BuildingProperty { People, Employees, Profit, ProfitXp, TimeUntilProfit, Happiness, ConstructionXp, BoostPercentage, BoostReach }
