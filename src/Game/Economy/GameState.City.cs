namespace Lanting;

/// <summary>Happiness, people, housing and work of all islands together.</summary>
public sealed partial class GameState
{
    public const string GlobalHappinessKey = "GlobalHappiness", GlobalPopulationKey = "GlobalPopulation", GlobalHousingKey = "GlobalHousing",
        GlobalEmployeesKey = "GlobalEmployees", GlobalJobsKey = "GlobalJobs";

    const int AnalyticsPopulationEmployeesThreshold = 25;

    public int GlobalHappiness { get => Read<int>(GlobalHappinessKey); set => Write(value, GlobalHappinessKey); }
    public int GlobalHousing { get => Read<int>(GlobalHousingKey); set => Write(value, GlobalHousingKey); }
    public int GlobalJobs { get => Read<int>(GlobalJobsKey); set => Write(value, GlobalJobsKey); }

    public int GlobalPopulation
    {
        get => Read<int>(GlobalPopulationKey);
        set
        {
            PopulationAbsDelta = WithinThreshold(PopulationAbsDelta + Math.Abs(value - GlobalPopulation));
            Write(value, GlobalPopulationKey);
        }
    }

    public int GlobalEmployees
    {
        get => Read<int>(GlobalEmployeesKey);
        set
        {
            EmployeesAbsDelta = WithinThreshold(EmployeesAbsDelta + Math.Abs(value - GlobalEmployees));
            Write(value, GlobalEmployeesKey);
        }
    }

    public int PopulationAbsDelta { get => Read<int>("PopulationAbsDelta"); set => _storage.Set("PopulationAbsDelta", value); }
    public int EmployeesAbsDelta { get => Read<int>("EmployeesAbsDelta"); set => _storage.Set("EmployeesAbsDelta", value); }

    public void AddGlobalHappiness(int smiles) => GlobalHappiness += smiles;
    public void AddGlobalPopulation(int pop) => GlobalPopulation += pop;
    public void AddGlobalHousing(int room) => GlobalHousing += room;
    public void AddGlobalEmployees(int emp) => GlobalEmployees += emp;
    public void AddGlobalJobs(int jobs) => GlobalJobs += jobs;

    /// <summary>The sums follow the islands as they were saved.</summary>
    void CheckGlobalValues()
    {
        int happiness = 0, housing = 0, population = 0, jobs = 0, employees = 0;
        foreach (IslandId id in IslandExtensions.AllIslandIds)
        {
            IslandFigures island = IslandFigures.In(StorageController.GameRoot, id);
            happiness += island.Happiness;
            housing += island.Housing;
            population += island.Population;
            jobs += island.Jobs;
            employees += island.Employees;
        }
        if (happiness != GlobalHappiness) GlobalHappiness = happiness;
        if (housing != GlobalHousing) GlobalHousing = housing;
        if (population != GlobalPopulation) GlobalPopulation = population;
        if (jobs != GlobalJobs) GlobalJobs = jobs;
        if (employees != GlobalEmployees) GlobalEmployees = employees;
    }

    static int WithinThreshold(int delta) => delta > AnalyticsPopulationEmployeesThreshold ? 0 : delta;
}
