namespace Lanting;

/// <summary>Where earned amounts fly from, and how many pictures of each fly: at most 30.</summary>
public sealed class FlyingCurrenciesData(object? earnSource, int count)
{
    public const int MaxAmountOfFlyingCurrencies = 30;

    /// <summary>Between two pictures of one currency.</summary>
    public const float DelayBetweenSameSourceFlyingCurrencies = 0.1f;

    public object? EarnSource => earnSource;
    public int Count { get; } = Math.Clamp(count, 0, MaxAmountOfFlyingCurrencies);
}
