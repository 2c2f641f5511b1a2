namespace Lanting;

/// <summary>What time and missing cash cost in gold.</summary>
public static class GoldCostUtility
{
    const decimal SecondsPerHour = 3600;

    /// <summary>Up to so many hours the skipped time costs as much gold as its place in the list; beyond them 30.</summary>
    static readonly int[] MaxHours =
    [
        1, 2, 3, 5, 8, 12, 17, 23, 30, 38, 47, 57, 68, 80, 93, 107, 122, 138, 155, 173, 192, 212, 233, 255, 278, 302, 327, 353, 380
    ];

    public static decimal GetSpeedupCostGoldForSeconds(Multipliers multipliers, long seconds)
    {
        int bucket = Array.FindIndex(MaxHours, hours => seconds <= hours * SecondsPerHour);
        decimal gold = bucket < 0 ? MaxHours.Length + 1 : bucket + 1;
        return Math.Max(1, KVOUtilities.Round(gold * multipliers.GetMultiplier(MultiplierType.UpspeedGoldCost), RoundingMethod.Nearest));
    }

    /// <summary>The share of the full gold price that is as large as the share of the cash that is missing.</summary>
    public static decimal GetGoldCostForMissingCash(decimal currentCash, decimal cashCost, int maxGoldCost) =>
        cashCost <= 0 ? 0 : Math.Ceiling(Math.Clamp(cashCost - currentCash, 0, cashCost) * maxGoldCost / cashCost);
}
