namespace Lanting;

/// <summary>Happiness, people, housing and work of all islands together.</summary>
public sealed partial class GameState
{
    public const string GlobalHappinessKey = "GlobalHappiness", GlobalPopulationKey = "GlobalPopulation", GlobalHousingKey = "GlobalHousing",
        GlobalEmployeesKey = "GlobalEmployees", GlobalJobsKey = "GlobalJobs";

    const int AnalyticsPopulationEmployeesThreshold = 25;

    public int GlobalHappiness { get => Read<int>("GlobalHappiness"); set => Write(value, "GlobalHappiness"); }
    public int GlobalHousing { get => Read<int>("GlobalHousing"); set => Write(value, "GlobalHousing"); }
    public int GlobalJobs { get => Read<int>("GlobalJobs"); set => Write(value, "GlobalJobs"); }

    public int GlobalPopulation
    {
        get => Read<int>("GlobalPopulation");
        set
        {
            PopulationAbsDelta = WithinThreshold(PopulationAbsDelta + Math.Abs(value - GlobalPopulation));
            Write(value, "GlobalPopulation");
        }
    }

    public int GlobalEmployees
    {
        get => Read<int>("GlobalEmployees");
        set
        {
            EmployeesAbsDelta = WithinThreshold(EmployeesAbsDelta + Math.Abs(value - GlobalEmployees));
            Write(value, "GlobalEmployees");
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
