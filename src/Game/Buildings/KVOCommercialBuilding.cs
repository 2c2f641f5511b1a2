namespace Lanting;

/// <summary>A shop or workshop. Its trade is still to come.</summary>
public sealed class KVOCommercialBuilding : KVOBuilding
{
    public int Employees { get; private set; }
    public int MaxEmployees { get; private set; }
}
