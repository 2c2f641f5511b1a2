namespace Lanting;

/// <summary>Values set from afar, and those among them that replace balance values.</summary>
public sealed class RemoteConfig
{
    public Dictionary<string, string> Properties { get; } = [];
    public Dictionary<string, string> OverriddenGameProperties { get; } = [];
}
