using Lanting.Art;

namespace Lanting;

/// <summary>Somebody who belongs to one house for a while. Who is where follows from the time alone, so out of sight nobody costs anything.</summary>
public abstract class HouseLife(GridTile house) : Renderer
{
    static readonly Wear[] Passing = [Wear.Bun, Wear.Scholar, Wear.Worker, Wear.Bun, Wear.Elder, Wear.StrawHat, Wear.Child, Wear.Scholar, Wear.Bun, Wear.Monk];
    static readonly Villager[] Passers = [.. Enumerable.Range(0, 120).Select(static number => Villager.Of(Passing[number % Passing.Length], number))];

    protected GridTile House => house;
    protected Townsfolk Folk { get; } = TownPictures.Folk;

    /// <summary>No two houses are in step.</summary>
    protected int Seed { get; } = house.UniqueIdentifier.Aggregate(7, static (sum, letter) => (sum * 31 + letter) & 0xFFFF);

    /// <summary>Called now and then: houses grow, and can be carried elsewhere and turned.</summary>
    public abstract void Settle();

    /// <summary>Which round it is, and for how long.</summary>
    protected (int Number, float Time) Round(double now, float seconds, int which)
    {
        double rounds = now / seconds + Chance(which);
        return ((int)rounds, (float)(rounds % 1) * seconds);
    }

    /// <summary>From 0 to 1, always the same for the same number.</summary>
    protected float Chance(int which) => Dice.Scatter(Seed * 0.013f, which * 0.7f, which);

    protected Villager Passer(int number) => Passers[(int)(Chance(number + 11) * Passers.Length)];

    /// <summary>1 between two moments, with a short way there and back.</summary>
    protected static float Held(float time, float from, float to) => Math.Clamp(MathF.Min(time - from, to - time) / 0.3f + 0.5f, 0, 1);
}
