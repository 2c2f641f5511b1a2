namespace Lanting;

/// <summary>A home. People move in one by one while the island is happier than it is full, and out when it isn't or when their road is gone.</summary>
public sealed class KVOResidentialBuilding : KVOBuilding
{
    const string PeopleKey = "people", MaxPeopleKey = "maxPeople";

    int _currentPeople, _currentMaxPeople;
    IEnumerator? _residentialRoutine;

    public ResidentialBuildingProperties ResidentialProperties => (ResidentialBuildingProperties)BuildingProperties;

    public int MaxPeople
    {
        get => _currentMaxPeople;
        set
        {
            int difference = value - _currentMaxPeople;
            _currentMaxPeople = value;
            if (difference != 0) Services.IslandState.AddHousing(difference);
        }
    }

    public int People
    {
        get => _currentPeople;
        set
        {
            int difference = value - _currentPeople;
            _currentPeople = value;
            if (difference == 0) return;
            Services.IslandState.AddPopulation(difference);
            if (Owner.IsActive) ShowMove(PlingType.Citizen, difference, "renkouzengjia", "renkoujianshao");
        }
    }

    public int UnboostedMaxPeople => AtLevel(ResidentialProperties.PeoplePerLevel);
    public int ExtraPeopleNextLevel => ExtraNextLevel(ResidentialProperties.PeoplePerLevel, MaxPeople);
    public override bool InfoRequiresFrequentRefresh => (State == BuildingState.Normal && !IsUpgrading) || base.InfoRequiresFrequentRefresh;
    public override Currency UpgradeCost => Scaled(base.UpgradeCost, MultiplierType.ResidentialCashCostUpgrade);
    public override Currency UpgradeInstantCost => Scaled(base.UpgradeInstantCost, MultiplierType.ResidentialInstantGoldCostUpgrade);

    public override void Initialize(StorageDictionary storage, IslandServices services, GridTileProperties properties, GridIndex? index = null)
    {
        base.Initialize(storage, services, properties, index);
        if (State == BuildingState.Normal) StartResidentialBehavior();
    }

    public override void Deserialize(StorageDictionary storage)
    {
        base.Deserialize(storage);
        _currentPeople = storage.Get(PeopleKey, 0);
        _currentMaxPeople = storage.Get(MaxPeopleKey, 0);
    }

    public override StorageDictionary Serialize()
    {
        StorageDictionary storage = base.Serialize();
        storage.Set(PeopleKey, _currentPeople);
        storage.Set(MaxPeopleKey, _currentMaxPeople);
        return storage;
    }

    public void StartResidentialBehavior() => StartRoutine(ref _residentialRoutine, MoveOneByOne(UpdatePeople));

    protected override void OnConstructionFinished()
    {
        SetMaxPeople();
        base.OnConstructionFinished();
        StartResidentialBehavior();
    }

    protected override void OnDemolishStarted()
    {
        base.OnDemolishStarted();
        StopRoutine(ref _residentialRoutine);
        People = 0;
        MaxPeople = 0;
    }

    protected override void OnDemolishCancelled()
    {
        SetMaxPeople();
        base.OnDemolishCancelled();
        StartResidentialBehavior();
    }

    protected override void OnUpgradeCompleted(double completionTime)
    {
        base.OnUpgradeCompleted(completionTime);
        SetMaxPeople(MaxPeople);
    }

    protected override void OnBoostedPercentageChanged(int boostBefore, int fetterBefore)
    {
        base.OnBoostedPercentageChanged(boostBefore, fetterBefore);
        SetMaxPeople(Reboosted(MaxPeople, UnboostedMaxPeople, boostBefore, fetterBefore));
        Save();
    }

    protected override void OnDestroy()
    {
        StopRoutine(ref _residentialRoutine);
        base.OnDestroy();
    }

    /// <param name="least">What it keeps, whatever the tables were when the house was built.</param>
    void SetMaxPeople(int least = 0)
    {
        MaxPeople = Math.Max(least, Boosted(UnboostedMaxPeople));
        if (People > MaxPeople) People = MaxPeople;
    }

    bool UpdatePeople()
    {
        int movers = HasRoad ? Math.Sign(Services.IslandState.AvailableHappiness - Services.IslandState.Population) : -1;
        int people = Math.Max(0, Math.Min(People + movers, MaxPeople));
        if (people == People) return false;
        People = people;
        Serialize();
        return true;
    }
}
