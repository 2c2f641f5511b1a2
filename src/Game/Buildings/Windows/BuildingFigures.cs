namespace Lanting;

/// <summary>A building's numbers in words: of one that stands, or of a kind that doesn't yet.</summary>
public sealed class BuildingFigures(BuildingProperties kind, KVOBuilding? building)
{
    readonly KVOResidentialBuilding? _home = building as KVOResidentialBuilding;
    readonly KVOCommercialBuilding? _shop = building as KVOCommercialBuilding;
    readonly KVOLandmarkBuilding? _landmark = building as KVOLandmarkBuilding;

    public static string Icon(BuildingProperty property) => property switch
    {
        BuildingProperty.People => "icon/people",
        BuildingProperty.Employees => "icon/jobs",
        BuildingProperty.Profit => "currency/Cash Medium",
        BuildingProperty.ProfitXp or BuildingProperty.ConstructionXp => "currency/XP Medium",
        BuildingProperty.TimeUntilProfit => "icon/clock",
        BuildingProperty.Happiness => "icon/smile",
        BuildingProperty.BoostPercentage => "icon/arrow",
        _ => "icon/compass"
    };

    /// <summary>What now and then lies beside the money.</summary>
    public Collectible? Find => kind.SuiPianBuilding > 0 ? new Collectible(CollectibleType.Material, kind.SuiPianBuilding - 1, 1)
        : kind.ZhuangBeiBuilding > 0 ? new Collectible(CollectibleType.Piece, kind.ZhuangBeiBuilding - 1, 1) : null;

    public ILocalizedString Title(BuildingProperty property) =>
        Localization.Key(property == BuildingProperty.TimeUntilProfit && building == null ? "info.ProfitEvery" : $"info.{property}");

    public List<BuildingProperty> Lines()
    {
        List<BuildingProperty> lines = kind.GetShownProperties(building == null);
        if (building is { ClampedBoostPercentage: > 0 } && !lines.Contains(BuildingProperty.BoostPercentage)) lines.Add(BuildingProperty.BoostPercentage);
        return lines;
    }

    public ILocalizedString Value(BuildingProperty property) => property switch
    {
        BuildingProperty.People => _home == null || building!.CanActivate ? First((kind as ResidentialBuildingProperties)?.PeoplePerLevel)
            : Share(_home.People, _home.MaxPeople, _home.UnboostedMaxPeople),
        BuildingProperty.Employees => _shop == null || building!.CanActivate ? First((kind as CommercialBuildingProperties)?.EmployeesPerLevel)
            : Share(_shop.Employees, _shop.MaxEmployees, _shop.UnboostedMaxEmployees),
        BuildingProperty.Profit => Profit(GameState.CashCurrency),
        BuildingProperty.ProfitXp => Profit(GameState.XPCurrency),
        BuildingProperty.TimeUntilProfit => _shop == null || building!.CanActivate
            ? Localization.TimeSpan(TimeSpan.FromSeconds((kind as CommercialBuildingProperties)?.ProfitDurationSeconds ?? 0), true)
            : _shop.ProfitRoutineState == KVOCommercialBuilding.ProfitRoutineStateType.WaitForCollect ? Localization.Key("info.waits")
            : _shop.TimeLeftString(),
        BuildingProperty.Happiness => building == null || building.CanActivate ? First(kind.HappinessPerLevel)
            : building.Happiness <= building.UnboostedHappiness ? Localization.Integer(building.Happiness)
            : Localization.Format("{0}(+{1})", Localization.Integer(building.UnboostedHappiness), Localization.Integer(building.Happiness - building.UnboostedHappiness)),
        BuildingProperty.ConstructionXp => Localization.Integer(kind.ConstructionReward.Value),
        BuildingProperty.BoostPercentage => Localization.Percentage((_landmark?.BoostPercentage
            ?? (kind as LandmarkBuildingProperties)?.BoostPercentagePerLevel[0] ?? building?.ClampedBoostPercentage ?? 0) / 100f, 0),
        _ => Localization.Integer(_landmark?.BoostTiles ?? (kind as LandmarkBuildingProperties)?.BoostTilesPerLevel[0] ?? 0)
    };

    /// <summary>What the next level adds; none when it adds nothing.</summary>
    public ILocalizedString? NextLevel(BuildingProperty property)
    {
        decimal gain = property switch
        {
            BuildingProperty.People => _home?.ExtraPeopleNextLevel ?? 0,
            BuildingProperty.Employees => _shop?.ExtraEmployeesNextLevel ?? 0,
            BuildingProperty.Profit => _shop?.ExtraProfitNextLevel.GetValue(GameState.CashCurrency) ?? 0,
            BuildingProperty.ProfitXp => _shop?.ExtraProfitNextLevel.GetValue(GameState.XPCurrency) ?? 0,
            BuildingProperty.Happiness => building?.ExtraHappinessNextLevel ?? 0,
            BuildingProperty.BoostPercentage => _landmark?.ExtraBoostPercentageNextLevel ?? 0,
            BuildingProperty.BoostReach => _landmark?.ExtraBoostTilesNextLevel ?? 0,
            _ => 0
        };
        if (gain <= 0) return null;
        return Localization.Format(Localization.Key("plus"), property == BuildingProperty.BoostPercentage ? Localization.Percentage((int)gain) : Localization.Integer(gain));
    }

    /// <summary>What landmarks add is part of the sum, and told beside it.</summary>
    ILocalizedString Profit(string currency)
    {
        if (_shop == null || building!.CanActivate) return Localization.Integer((kind as CommercialBuildingProperties)?.ProfitPerLevel[0].GetValue(currency) ?? 0);
        decimal profit = _shop.CurrentProfit.GetValue(currency), boost = Math.Round(profit - _shop.UnboostedCurrentProfit.GetValue(currency), MidpointRounding.AwayFromZero);
        return boost <= 0 ? Localization.Integer(profit)
            : Localization.Format(Localization.Key("info.with_boost"), Localization.Integer(profit), Localization.Format(Localization.Key("plus"), Localization.Integer(boost)));
    }

    static ILocalizedString First(IReadOnlyList<int>? perLevel) => perLevel is { Count: > 0 } ? Localization.Integer(perLevel[0]) : Localization.EmptyLocalizedString;

    static ILocalizedString Share(int now, int max, int unboosted) => max > unboosted
        ? Localization.Format("{0}/({1}+{2})", Localization.Integer(now), Localization.Integer(unboosted), Localization.Integer(max - unboosted))
        : Localization.Format("{0}/{1}", Localization.Integer(now), Localization.Integer(max));
}
