namespace Lanting;

/// <summary>Makes the island happier by its level and boost from the day it is placed, as long as a road leads to it and nobody pulls it down.</summary>
public abstract class HappinessBuilding : ActivatableBuilding
{
    const string HappinessKey = "happiness";

    int _currentHappiness;

    public virtual int Happiness
    {
        get => _currentHappiness;
        set => _currentHappiness = value;
    }

    public int UnboostedHappiness => HasRoad ? HappinessOfLevel : 0;
    public int ExtraHappinessNextLevel => ExtraNextLevel(BuildingProperties.HappinessPerLevel, Happiness);

    public override bool HasRoad
    {
        get => base.HasRoad;
        set
        {
            bool had = HasRoad;
            base.HasRoad = value;
            SetHappiness(had ? Happiness : 0);
        }
    }

    public override void Deserialize(StorageDictionary storage)
    {
        base.Deserialize(storage);
        _currentHappiness = storage.Get(HappinessKey, 0);
    }

    public override StorageDictionary Serialize()
    {
        StorageDictionary storage = base.Serialize();
        storage.Set(HappinessKey, _currentHappiness);
        return storage;
    }

    /// <summary>What a list gives more at the next level. What an older table gave beyond today's is no news then.</summary>
    protected int ExtraNextLevel(IReadOnlyList<int> perLevel, int now) => CurrentLevel < 0 || CurrentLevel >= perLevel.Count - 1 ? 0
        : Math.Max(0, perLevel[CurrentLevel + 1] - perLevel[CurrentLevel] - Math.Max(0, now - Boosted(perLevel[CurrentLevel])));

    /// <summary>An amount with the landmarks' share on top, rounded up, and that of the fetter, rounded down.</summary>
    protected int Boosted(int amount) => Boosted(amount, ClampedBoostPercentage, FetterPercent);

    /// <summary>A boost takes only away what it gave. Where an older table gave more than today's, the rest stays.</summary>
    protected int Reboosted(int now, int amount, int boostBefore, int fetterBefore) => now + Boosted(amount) - Boosted(amount, boostBefore, fetterBefore);

    protected override void OnConstructionFinished()
    {
        SetHappiness();
        base.OnConstructionFinished();
    }

    protected override void OnDemolishStarted()
    {
        base.OnDemolishStarted();
        Happiness = 0;
        Services.IslandState.UpDateHappy();
    }

    protected override void OnDemolishCancelled()
    {
        base.OnDemolishCancelled();
        SetHappiness();
        Save();
    }

    protected override void OnUpgradeCompleted(double completionTime)
    {
        base.OnUpgradeCompleted(completionTime);
        SetHappiness(HasRoad ? Happiness : 0);
    }

    protected override void OnBoostedPercentageChanged(int boostBefore, int fetterBefore)
    {
        SetHappiness(Reboosted(Happiness, HappinessOfLevel, boostBefore, fetterBefore));
        Save();
    }

    /// <param name="least">What it keeps, whatever the tables were when the building was built.</param>
    void SetHappiness(int least = 0)
    {
        if (!HasHappinessOfLevel) return;
        Happiness = State != BuildingState.Demolishing && HasRoad ? Math.Max(least, Boosted(HappinessOfLevel)) : 0;
        Services.IslandState.UpDateHappy();
    }

    static int Boosted(int amount, int boost, int fetter) => (int)MathF.Ceiling(amount * boost / 100f) + (int)(amount * (1 + fetter / 100.0));

    bool HasHappinessOfLevel => CurrentLevel >= 0 && CurrentLevel < BuildingProperties.HappinessPerLevel.Count;
    int HappinessOfLevel => HasHappinessOfLevel ? BuildingProperties.HappinessPerLevel[CurrentLevel] : 0;
}
