namespace Lanting;

public enum AdviceType { BuildDecorations, BuyLand, CreateJobs, BuildHouses, AttractPeople, ContinueBuilding }

/// <summary>What is missing so badly that the advisor raises his voice.</summary>
public enum Complaint { None, Happiness, Jobs, Housing }

/// <summary>Sees what the towns lack most, and knows a building against it that the player can have.</summary>
public sealed class CityAdvisor(GameStats gameStats, GameState gameState, PopupManager popupManager, Properties properties)
{
    const double ContentShare = 0.95;
    const float CrampedPercent = 5, NarrowPercent = 15;

    BuildingProperties? _advicedBuilding;

    /// <summary>What the next advice would be about.</summary>
    public AdviceType AdviceType { get; private set; } = AdviceType.ContinueBuilding;

    public void UpdateAdvice()
    {
        if (IsometricIsland.Current is { } island) AdviceType = FindShortage(island.Expansions).Type;
    }

    public void Show()
    {
        if (IsometricIsland.Current is not { } island)
        {
            Log.Error("Cannot find IsometricIsland component");
            return;
        }
        (AdviceType, int deficiency) = FindShortage(island.Expansions);
        _advicedBuilding = PickBuilding(AdviceType, deficiency, island.IsometricGrid);
        GenericPopupRequest request = new GenericPopupRequest("city_advisor", enqueue: false)
            .SetTexts(Localization.Key("city_advisor"), TextOf(KeyOf(AdviceType, deficiency, island.IslandState), deficiency))
            .SetComplaint(AdviceType switch
            {
                AdviceType.BuildDecorations => Complaint.Happiness,
                AdviceType.CreateJobs => Complaint.Jobs,
                AdviceType.BuildHouses or AdviceType.AttractPeople => Complaint.Housing,
                _ => Complaint.None
            })
            .SetGreenButton(Localization.Key(_advicedBuilding != null ? "build" : "thank_you"), null, Build);
        if (_advicedBuilding != null) request.SetIcon(_advicedBuilding).SetRedButton(Localization.Key("perhaps_later"));
        popupManager.RequestPopup(request);
    }

    public void Build()
    {
        if (_advicedBuilding != null) popupManager.RequestPopup(new BuildingPopupRequest1(_advicedBuilding, BuildingPopupContent.Preview));
    }

    /// <summary>The most pressing one first: joy, land, then whatever work and beds lack of one another.</summary>
    (AdviceType Type, int Deficiency) FindShortage(KVOExpansions land)
    {
        int happiness = gameState.GlobalHappiness, housing = gameState.GlobalHousing, jobs = gameState.GlobalJobs;
        // Without any land this is no number, and no threshold holds.
        float free = (1 - (float)gameStats.NumberOfUsedElements / gameStats.NumberOfUnlockedElements) * 100;

        if (housing * ContentShare >= happiness) return (AdviceType.BuildDecorations, housing - happiness);
        if (free <= CrampedPercent && land.HaveExpansionsLeft) return (AdviceType.BuyLand, 0);
        if (jobs < housing) return (AdviceType.CreateJobs, housing - jobs);
        if (housing < jobs) return (AdviceType.BuildHouses, jobs - housing);
        if (housing == 0 || happiness > housing) return (AdviceType.AttractPeople, happiness - housing);
        return (free <= NarrowPercent && land.HaveExpansionsLeft ? AdviceType.BuyLand : AdviceType.ContinueBuilding, 0);
    }

    /// <summary>The smallest building that covers the shortage alone, else the largest there is.</summary>
    BuildingProperties? PickBuilding(AdviceType type, int deficiency, IsometricGrid grid)
    {
        IEnumerable<(BuildingProperties Kind, IReadOnlyList<int> Values)> candidates = type switch
        {
            AdviceType.BuildDecorations => properties.AllCommunityBuildings.Concat<BuildingProperties>(properties.AllDecorationBuildings).Select(kind => (kind, kind.HappinessPerLevel)),
            AdviceType.CreateJobs => properties.AllCommercialBuildings.Select(kind => ((BuildingProperties)kind, kind.EmployeesPerLevel)),
            AdviceType.BuildHouses or AdviceType.AttractPeople => properties.AllResidentialBuildings.Select(kind => ((BuildingProperties)kind, kind.PeoplePerLevel)),
            _ => []
        };
        List<(BuildingProperties? Kind, int Value)> possible = [.. candidates
            .Where(one => one.Values.Count > 0 && !one.Kind.Activatable && one.Kind.IsUnlocked(gameState.Level) && grid.AvailableElementTypes.Contains(one.Kind.SurfaceType))
            .Select(one => (one.Kind, one.Values[0]))
            .OrderBy(one => one.Item2)];
        return possible.Find(one => one.Value >= deficiency).Kind ?? possible.LastOrDefault().Kind;
    }

    /// <summary>An island that has nothing of a kind yet is spoken to in other words.</summary>
    static string KeyOf(AdviceType type, int deficiency, KVOIslandState island) => type switch
    {
        AdviceType.BuildDecorations => island.Population != 0 ? "city_advisor_not_happy" : "city_advisor_build_decorations",
        AdviceType.BuyLand => "city_advisor_expand",
        AdviceType.CreateJobs => island.Jobs != 0 ? KVOUtilities.QuantityKey(deficiency, "city_advisor_jobs_needed") : "city_advisor_make_money",
        AdviceType.BuildHouses => island.Housing != 0 ? KVOUtilities.QuantityKey(deficiency, "city_advisor_more_people_needed") : "city_advisor_people_needed",
        AdviceType.AttractPeople => island.Housing != 0 ? "city_advisor_atttract_more_people" : "city_advisor_atttract_people",
        _ => "city_advisor_balanced"
    };

    ILocalizedString TextOf(string key, int deficiency)
    {
        ILocalizedString text = Localization.Key(key), name = _advicedBuilding?.LocalizedName ?? Localization.EmptyLocalizedString;
        string form = text.Translate();
        if (form.Contains("{1}")) return Localization.Format(text, Localization.Integer(deficiency), name);
        return form.Contains("{0}") ? Localization.Format(text, name) : text;
    }
}
