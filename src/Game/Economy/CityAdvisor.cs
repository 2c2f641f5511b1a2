namespace Lanting;

/// <summary>Says what the town lacks. Still to come.</summary>
public sealed class CityAdvisor;
