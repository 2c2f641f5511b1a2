namespace Lanting;

public sealed class CommercialBuildingProperties : BuildingProperties
{
    public CommercialBuildingProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        Currency xp = Currency.XPCurrency(GetProperty("profitXP", 0m));
        ProfitPerLevel = GetProperty("profitCash", new List<decimal>()).ConvertAll(cash => new Currencies([Currency.CashCurrency(cash), xp]));
        ProfitDurationSeconds = GetProperty("profitDurationSeconds", 0);
        EmployeesPerLevel = GetProperty("jobs", new List<int>());
        CurrencyConversionMultiplier = GetProperty("conversionMultiplier", 1f);
    }

    public IReadOnlyList<Currencies> ProfitPerLevel { get; }
    public int ProfitDurationSeconds { get; }
    public IReadOnlyList<int> EmployeesPerLevel { get; }

    /// <summary>In ingots, on its first level and with every job filled.</summary>
    public decimal IncomeAMinute => ProfitPerLevel.Count == 0 || ProfitDurationSeconds == 0 ? 0 : Math.Round(ProfitPerLevel[0].GetValue(GameState.CashCurrency) * 60 / ProfitDurationSeconds);
    public float CurrencyConversionMultiplier { get; }
    public override ILocalizedString CategoryName => Localization.Key("shop_commercial");

    public override List<BuildingProperty> GetShownProperties(bool preview)
    {
        List<BuildingProperty> shown = [.. base.GetShownProperties(preview), BuildingProperty.Profit];
        if (!preview) shown.Add(BuildingProperty.ProfitXp);
        shown.AddRange([BuildingProperty.Employees, BuildingProperty.TimeUntilProfit]);
        return shown;
    }
}
