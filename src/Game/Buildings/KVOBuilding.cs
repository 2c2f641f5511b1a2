namespace Lanting;

/// <summary>A building that the player owns: what it gives the town and how far it has risen. Its life is still to come.</summary>
public abstract class KVOBuilding : Building
{
    public BuildingProperties BuildingProperties => (BuildingProperties)Properties;
    public int CurrentLevel { get; protected set; }
    public bool WasBuiltWithCash { get; protected set; }

    /// <summary>What it gives the island now.</summary>
    public int Happiness { get; protected set; }
}

public class KVOResidentialBuilding : KVOBuilding
{
    public int People { get; protected set; }
    public int MaxPeople { get; protected set; }
}

public class KVOCommercialBuilding : KVOBuilding
{
    public int Employees { get; protected set; }
    public int MaxEmployees { get; protected set; }
}

public class KVOCommunityBuilding : KVOBuilding;

public class KVODecoration : KVOBuilding;

public class KVOLandmarkBuilding : KVOBuilding;
