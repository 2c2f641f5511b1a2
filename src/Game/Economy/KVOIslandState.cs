namespace Lanting;

/// <summary>
/// The open island's town in five numbers: happiness, people, housing, employees, jobs. Buildings report every change of
/// theirs; it is kept in the island's node, where <see cref="IslandFigures"/> reads it, added to the player's totals and told to the server.
/// </summary>
public sealed class KVOIslandState : Component
{
    public const string HappinessKey = "Happiness", PopulationKey = "Population", HousingKey = "Housing", EmployeesKey = "Employees", JobsKey = "Jobs";

    const float ReportDelay = 10, ProsperityPeriod = 60;

    StorageDictionary _storage = new();
    GameState _gameState = null!;
    IslandId _island;
    int _baseHappiness, _happiness, _population, _housing, _employees, _jobs;
    bool _propagate;

    /// <summary>Key, old value, new value.</summary>
    public event Action<string, int, int>? ValueChanged;

    public int Happiness { get => _happiness; set => Change(HappinessKey, ref _happiness, value); }
    public int AvailableHappiness => _happiness;

    /// <summary>People come one by one: the server hears of them every ten seconds at most.</summary>
    public int Population
    {
        get => _population;
        set
        {
            if (Change(PopulationKey, ref _population, value)) ReportLater(ReportPeople);
        }
    }

    public int AvailablePopulation => _population;

    public int Housing
    {
        get => _housing;
        set
        {
            if (Change(HousingKey, ref _housing, value)) Report("/Api/User/IslandsHouse", value);
        }
    }

    public int Employees
    {
        get => _employees;
        set
        {
            if (Change(EmployeesKey, ref _employees, value)) ReportLater(ReportEmployees);
        }
    }

    public int Jobs
    {
        get => _jobs;
        set
        {
            if (Change(JobsKey, ref _jobs, value)) Report("/Api/User/IslandsBusiness", value);
        }
    }

    /// <param name="readOnly">A friend's island shows what was saved and reaches no totals.</param>
    public void Initialize(StorageDictionary storage, GameState gameState, int baseHappiness, bool readOnly)
    {
        (_storage, _gameState, _baseHappiness, _propagate, _island) = (storage, gameState, baseHappiness, !readOnly, Const.curLandId);
        if (storage.Contains(HappinessKey)) _happiness = storage.Get(HappinessKey, 0);
        else AddHappiness(baseHappiness);
        _population = storage.Get(PopulationKey, 0);
        _housing = storage.Get(HousingKey, 0);
        _employees = storage.Get(EmployeesKey, 0);
        _jobs = storage.Get(JobsKey, 0);
        LoadValuesFromBuildings();
    }

    public void AddHappiness(int smiles)
    {
        int old = _happiness;
        Happiness += smiles;
        if (_propagate && _happiness != old) _gameState.AddGlobalHappiness(smiles);
    }

    public void AddPopulation(int pop)
    {
        int old = _population;
        Population += pop;
        if (_propagate && _population != old) _gameState.AddGlobalPopulation(pop);
    }

    public void AddHousing(int room)
    {
        int old = _housing;
        Housing += room;
        if (_propagate && _housing != old) _gameState.AddGlobalHousing(room);
    }

    public void AddEmployees(int emp)
    {
        int old = _employees;
        Employees += emp;
        if (_propagate && _employees != old) _gameState.AddGlobalEmployees(emp);
    }

    public void AddJobs(int jobs)
    {
        int old = _jobs;
        Jobs += jobs;
        if (_propagate && _jobs != old) _gameState.AddGlobalJobs(jobs);
    }

    /// <summary>What the buildings give now is the truth, whatever was saved. Before they are loaded that is nothing.</summary>
    public void LoadValuesFromBuildings()
    {
        if (!_propagate) return;
        int happiness = _baseHappiness, people = 0, housing = 0, employees = 0, jobs = 0;
        foreach (KVOBuilding building in Scenes.FindAll<KVOBuilding>())
        {
            happiness += building.Happiness;
            if (building is KVOResidentialBuilding home) (people, housing) = (people + home.People, housing + home.MaxPeople);
            if (building is KVOCommercialBuilding shop) (employees, jobs) = (employees + shop.Employees, jobs + shop.MaxEmployees);
        }
        if (jobs != _jobs) AddJobs(jobs - _jobs);
        if (employees != _employees) AddEmployees(employees - _employees);
        if (housing != _housing) AddHousing(housing - _housing);
        if (people != _population) AddPopulation(people - _population);
        if (happiness != _happiness) AddHappiness(happiness - _happiness);
    }

    /// <summary>Buildings call it after their happiness has changed.</summary>
    public void UpDateHappy() => Report("/Api/User/IslandsHappy", _happiness);

    protected override void OnStart()
    {
        if (!_propagate) return;
        LoadValuesFromBuildings();
        Log.Info("初始幸福度" + _happiness);
        UpDateHappy();
        Every(0, ProsperityPeriod, UpdateProsperity);
    }

    /// <summary>Nothing changes on a friend's island or while none is open.</summary>
    bool Change(string key, ref int field, int value)
    {
        if (!_propagate || Const.curLandId == IslandId.None || value == field) return false;
        int old = field;
        field = value;
        _storage.Set(key, value);
        ValueChanged?.Invoke(key, old, value);
        return true;
    }

    void ReportLater(Action report)
    {
        if (!IsPending(report)) After(ReportDelay, report);
    }

    void ReportPeople() => Report("/Api/User/IslandsPeople", _population);
    void ReportEmployees() => Report("/Api/User/IslandsStaff", _employees);

    /// <summary>The player may be on his way to the map already.</summary>
    void Report(string path, int num) => MyGameServer.Report(path, Profile.Text(num), "islandsid", (int)_island + 1);

    /// <summary>Happiness, housing and jobs of all open islands make the town's prosperity.</summary>
    void UpdateProsperity()
    {
        int prosperity = 0;
        for (int i = 0; i < GameInfo.landUnlockNum; i++)
        {
            IslandFigures island = IslandFigures.Of((IslandId)i);
            prosperity += island.Happiness + island.Housing + island.Jobs;
        }
        if (prosperity == UserInfo.fanRongDu) return;
        UserInfo.fanRongDu = prosperity;
        MyGameServer.SetFanRongDu(prosperity, answer =>
        {
            if (answer == 1) Log.Info("上传繁荣度:" + prosperity);
        });
    }
}
