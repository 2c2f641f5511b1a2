namespace Lanting;

/// <summary>
/// The share by which a full profit grows: what the player wears, the cultivation rank and a building's fetter. It counts only
/// while hat, clothes and accessory are all worn.
/// </summary>
public static class CollectBonus
{
    static readonly Set[] Sets =
    [
        new(SurfaceType.Grass, 2, 3, 2.5f, (SurfaceType.Grass, 5), (SurfaceType.Water, 3)),
        new(SurfaceType.Grass, 2, 3.5f, 3, (SurfaceType.Grass, 8), (SurfaceType.Water, 5)),
        new(SurfaceType.Water, 2, 4, 3, (SurfaceType.Grass, 5), (SurfaceType.Water, 8)),
        new(SurfaceType.Snow, 2, 3, 2.5f, (SurfaceType.Snow, 5), (SurfaceType.Rock, 3)),
        new(SurfaceType.Snow, 3, 5, 4, (SurfaceType.Snow, 9), (SurfaceType.Rock, 6)),
        new(SurfaceType.Rock, 3.5f, 5, 4.5f, (SurfaceType.Snow, 5), (SurfaceType.Rock, 10)),
        new(SurfaceType.Grass, 5, 8, 6.5f, (SurfaceType.Grass, 9), (SurfaceType.Beach, 9), (SurfaceType.Mud, 6)),
        new(SurfaceType.Beach, 5, 8, 7, (SurfaceType.Grass, 10), (SurfaceType.Beach, 10), (SurfaceType.Mud, 7)),
        new(SurfaceType.Mud, 6, 9, 7, (SurfaceType.Grass, 7), (SurfaceType.Beach, 10), (SurfaceType.Mud, 12)),
        new(SurfaceType.Rock, 7, 9, 7.5f, (SurfaceType.Rock, 10), (SurfaceType.Grass, 10), (SurfaceType.Beach, 9)),
        new(SurfaceType.Grass, 7, 10, 8, (SurfaceType.Rock, 12), (SurfaceType.Grass, 15), (SurfaceType.Beach, 10)),
        new(SurfaceType.Beach, 6, 10, 9, (SurfaceType.Rock, 15), (SurfaceType.Grass, 15), (SurfaceType.Beach, 10)),
        new(SurfaceType.Sand, 6, 10, 9, (SurfaceType.Sand, 13), (SurfaceType.Water, 9)),
        new(SurfaceType.Sand, 8, 13, 10, (SurfaceType.Sand, 18), (SurfaceType.Water, 10)),
        new(SurfaceType.Water, 10, 15, 12, (SurfaceType.Sand, 12), (SurfaceType.Water, 18))
    ];

    /// <summary>What is worn as one number of percent, whatever the ground.</summary>
    public static float Total(WornEquipment worn) =>
        worn.IsWholeSet ? Of(worn.Hat)?.Full.Sum(bonus => bonus.Percent) ?? 0
        : (Of(worn.Hat)?.Hat ?? 0) + (Of(worn.Clothes)?.Clothes ?? 0) + (Of(worn.Ornament)?.Accessory ?? 0);

    /// <param name="extra">Percent that the building's fetter adds.</param>
    public static Currencies Apply(Currencies collected, SurfaceType surface, WornEquipment worn, int rank, int extra)
    {
        if (collected.KeyCount < 2 || !worn.IsComplete) return collected;
        int common = extra + CultivationRank.Of(rank).Income;
        if (worn.IsWholeSet)
        {
            if (worn.Hat >= Sets.Length) return collected;
            decimal percent = Sets[worn.Hat].FullSetOn(surface) + common;
            return Raise(collected, value => value + value / 100 * percent);
        }
        float pieces = Piece(worn.Hat, surface, set => set.Hat) + Piece(worn.Clothes, surface, set => set.Clothes) + Piece(worn.Ornament, surface, set => set.Accessory);
        return Raise(collected, value => value + (int)((pieces + common) * (float)(value / 100)));
    }

    static Set? Of(int set) => set >= 0 && set < Sets.Length ? Sets[set] : null;

    static float Piece(int set, SurfaceType surface, Func<Set, float> percent) =>
        set < Sets.Length && Sets[set].Surface == surface ? percent(Sets[set]) : 0;

    static Currencies Raise(Currencies collected, Func<decimal, decimal> raise) =>
        new(collected.Select((currency, i) => i < 2 ? currency with { Value = raise(currency.Value) } : currency));

    sealed record Set(SurfaceType Surface, float Hat, float Clothes, float Accessory, params (SurfaceType Surface, int Percent)[] Full)
    {
        public int FullSetOn(SurfaceType surface) => Array.Find(Full, bonus => bonus.Surface == surface).Percent;
    }
}
