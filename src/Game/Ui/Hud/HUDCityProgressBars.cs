namespace Lanting;

/// <summary>Happiness, people and work of a town, each against what there is room for.</summary>
public abstract class HUDCityProgressBars(HUDProgressBar happiness, HUDProgressBar population, HUDProgressBar jobs) : Component
{
    protected abstract int Happiness { get; }
    protected abstract int Population { get; }
    protected abstract int Housing { get; }
    protected abstract int Employees { get; }
    protected abstract int Jobs { get; }

    /// <summary>The number that the tasks ask for; the bar and its explanation tell whether it will do for everybody.</summary>
    public void UpdateHappiness()
    {
        happiness.UpdateProgress(Share(Happiness, Housing), Localization.Integer(Happiness));
        happiness.Explain(Localization.Percentage(Housing != 0 ? Math.Max(0, Happiness / (float)Housing) : 1, 0));
    }

    public void UpdatePopulation() => population.UpdateProgress(Share(Population, Housing), Of(Population, Housing));
    public void UpdateJobs() => jobs.UpdateProgress(Share(Employees, Jobs), Of(Employees, Jobs));

    protected void UpdateAll()
    {
        UpdateHappiness();
        UpdatePopulation();
        UpdateJobs();
    }

    /// <summary>Something for nobody is plenty, nothing for nobody is nothing.</summary>
    static float Share(int value, int of) => of != 0 ? Math.Clamp(value / (float)of, 0, 1) : value > 0 ? 1 : 0;

    static ILocalizedString Of(int value, int of) => Localization.Concat(Localization.Integer(value), Localization.Literal("/"), Localization.Integer(of));
}

/// <summary>Follows the island that is open. Over the map it tells of all islands together, and says so.</summary>
public sealed class HUDGameStateCityProgressBars(HUDProgressBar happiness, HUDProgressBar population, HUDProgressBar jobs, SceneObject together) : HUDCityProgressBars(happiness, population, jobs)
{
    KVOIslandState? _islandState;
    Game _game = null!;

    protected override int Happiness => Here?.Happiness ?? _game.GameState.GlobalHappiness;
    protected override int Population => Here?.Population ?? _game.GameState.GlobalPopulation;
    protected override int Housing => Here?.Housing ?? _game.GameState.GlobalHousing;
    protected override int Employees => Here?.Employees ?? _game.GameState.GlobalEmployees;
    protected override int Jobs => Here?.Jobs ?? _game.GameState.GlobalJobs;

    KVOIslandState? Here => _game.WorldMap.IsVisible ? null : _islandState;

    public void Initialize(Game game)
    {
        _game = game;
        game.WorldMap.VisibilityChangedEvent += OnMapVisibilityChanged;
        OnMapVisibilityChanged(game.WorldMap.IsVisible);
    }

    public void Initialize(KVOIslandState islandState)
    {
        StopListening();
        _islandState = islandState;
        islandState.ValueChanged += OnValueChanged;
        UpdateAll();
    }

    protected override void OnDestroy()
    {
        StopListening();
        if (_game != null) _game.WorldMap.VisibilityChangedEvent -= OnMapVisibilityChanged;
    }

    void OnMapVisibilityChanged(bool visible)
    {
        together.Active = visible;
        UpdateAll();
    }

    void StopListening()
    {
        if (_islandState != null) _islandState.ValueChanged -= OnValueChanged;
    }

    void OnValueChanged(string key, int old, int value)
    {
        if (key is KVOIslandState.HappinessKey or KVOIslandState.HousingKey) UpdateHappiness();
        if (key is KVOIslandState.PopulationKey or KVOIslandState.HousingKey) UpdatePopulation();
        if (key is KVOIslandState.EmployeesKey or KVOIslandState.JobsKey) UpdateJobs();
    }
}

/// <summary>Shows the values of a friend's town, as they are handed over.</summary>
public sealed class HUDVisitingCityProgressBars(HUDProgressBar happiness, HUDProgressBar population, HUDProgressBar jobs) : HUDCityProgressBars(happiness, population, jobs)
{
    int _happiness, _population, _housing, _employees, _jobs;

    protected override int Happiness => _happiness;
    protected override int Population => _population;
    protected override int Housing => _housing;
    protected override int Employees => _employees;
    protected override int Jobs => _jobs;

    public void UpdateValues(int happiness, int population, int housing, int employees, int jobs)
    {
        (_happiness, _population, _housing, _employees, _jobs) = (happiness, population, housing, employees, jobs);
        UpdateAll();
    }
}
