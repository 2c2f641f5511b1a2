namespace Lanting;

public enum PracticeOutcome { Done, Filled, IsFull, NoKeys }

/// <summary>
/// The player's own way: keys buy progress within a rank, herbs the step to the next one. Rank, progress and herbs belong to the
/// profile that the game's server keeps.
/// </summary>
public sealed class Cultivation(GameState purse)
{
    /// <summary>Of each of the first eight tiers' three materials, and the chance in percent that they become one of the next tier.</summary>
    static readonly (int[] Cost, int Chance)[] Blends =
    [
        ([4, 8, 6], 70), ([6, 10, 8], 50), ([8, 12, 10], 30), ([10, 14, 12], 20), ([12, 16, 14], 15), ([14, 18, 16], 10), ([16, 20, 18], 5), ([20, 24, 22], 3)
    ];

    public bool IsFull => UserInfo.Level_xljd >= CultivationRank.Current.Full;

    public bool HasHerbs => CultivationRank.Current.Materials.All(herb => UserInfo.GetXLSP(herb) >= CultivationRank.Current.Herbs);

    public bool CanBreakThrough => IsFull && HasHerbs && CultivationRank.Current.Number < CultivationRank.Highest;

    public PracticeOutcome Step()
    {
        CultivationRank rank = CultivationRank.Current;
        if (IsFull) return PracticeOutcome.IsFull;
        Currency cost = new(rank.Key, rank.StepCost);
        if (!purse.CanAfford(cost)) return PracticeOutcome.NoKeys;
        purse.SpendCurrencies(cost, CurrenciesSpentReason.XiuLian, (_, _) => { });
        UserInfo.Level_xljd = Math.Min(UserInfo.Level_xljd + rank.Step, rank.Full);
        return IsFull ? PracticeOutcome.Filled : PracticeOutcome.Done;
    }

    /// <summary>The rank is told to the server before its price: a game that ends in between has risen for nothing, not paid for nothing.</summary>
    public bool BreakThrough()
    {
        CultivationRank rank = CultivationRank.Current;
        if (!CanBreakThrough) return false;
        UserInfo.Level_xl = rank.Number + 1;
        UserInfo.Level_xljd = 0;
        foreach (int herb in rank.Materials) UserInfo.SetXLSP(herb, UserInfo.GetXLSP(herb) - rank.Herbs);
        return true;
    }

    /// <summary>What one blend takes of a tier. None for the last, of which nothing better is made.</summary>
    /// <param name="tier">From 0, as materials are counted.</param>
    public static IReadOnlyList<int>? BlendCost(int tier) => (uint)tier < (uint)Blends.Length ? Blends[tier].Cost : null;

    public static int BlendChance(int tier) => Blends[tier].Chance;

    public static bool CanBlend(int tier)
    {
        if (BlendCost(tier) is not { } cost) return false;
        for (int i = 0; i < cost.Count; i++)
            if (UserInfo.GetXLSP(3 * tier + i) < cost[i]) return false;
        return true;
    }

    /// <summary>Three herbs for a chance of a better one.</summary>
    /// <returns>Its number, none when it came to nothing.</returns>
    public static int? Blend(int tier)
    {
        if (!CanBlend(tier)) return null;
        int? made = Dice.Range(0, 100) < Blends[tier].Chance ? 3 * (tier + 1) + Dice.Range(0, 3) : null;
        // The new one first: see the break-through.
        if (made is { } herb) UserInfo.SetXLSP(herb, UserInfo.GetXLSP(herb) + 1);
        for (int i = 0; i < 3; i++) UserInfo.SetXLSP(3 * tier + i, UserInfo.GetXLSP(3 * tier + i) - Blends[tier].Cost[i]);
        return made;
    }
}
