namespace Lanting;

/// <summary>What land costs, block by block, before its size counts.</summary>
public sealed class ExpansionProperties : BaseProperties
{
    public ExpansionProperties(PropertiesDictionary propsDict) : base(propsDict, "expansionCost") => Costs = GetProperty("cashCost", new List<int>());

    public List<int> Costs { get; }
}

/// <summary>The chest that some land hides, and how many tokens may be in it.</summary>
public sealed class ExpansionChestProperties : GridTileProperties
{
    public ExpansionChestProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey) =>
        (MinTokens, MaxTokens) = (GetProperty("minTokens", 5), GetProperty("maxTokens", 10));

    public int MinTokens { get; }
    public int MaxTokens { get; }
}

public sealed partial class Properties
{
    public ExpansionProperties Expansions => Once(file => new ExpansionProperties(file));
}
