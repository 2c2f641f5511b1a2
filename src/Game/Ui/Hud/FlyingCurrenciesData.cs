namespace Lanting;

/// <summary>Where earned amounts fly from, and how many pictures of them fly: at most 30.</summary>
public sealed class FlyingCurrenciesData(object? earnSource, int count)
{
    public object? EarnSource => earnSource;
    public int Count { get; } = Math.Clamp(count, 0, 30);
}
