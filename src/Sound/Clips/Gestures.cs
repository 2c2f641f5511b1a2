namespace Lanting.Sound;

/// <summary>Small movements of the hand that many clips share.</summary>
static class Gestures
{
    /// <summary>A finger drawn over the strings.</summary>
    public static Take Sweep(this Take take, Instruments i, double at, int from, int to, double seconds,
        double gain = 0.5, double far = 0.4, double ring = 0.6)
    {
        int count = Math.Abs(to - from) + 1, way = Math.Sign(to - from);
        for (int n = 0; n < count; n++)
        {
            double x = n / (double)Math.Max(1, count - 1);
            // The finger leaves slowly and gathers speed.
            double when = seconds * Math.Pow(x, 0.85);
            take.Add(at + when, i.Guzheng(Scale.Pitch(from + n * way), 0.45 + 0.35 * x, Ornament.Plain, ring + 0.1), gain * (0.65 + 0.35 * x), way * (x - 0.5) * 0.7, far);
        }
        return take;
    }

    /// <summary>Coins falling on coins, fewer and fewer.</summary>
    public static Take Coins(this Take take, Instruments i, double at, int count, double seconds, double gain = 0.6, double far = 0.25)
    {
        for (int n = 0; n < count; n++)
        {
            double x = (n + i.Chance.Between(0, 0.7)) / count;
            take.Add(at + seconds * Math.Pow(x, 1.25), i.Coin(i.Chance.Between(0.45, 1)), gain * (1 - 0.45 * x), i.Chance.Between(-0.5, 0.5), far);
        }
        return take;
    }

    /// <summary>Small wooden things shaken or flicked: beads, dice, a ratchet.</summary>
    public static Take Rattle(this Take take, Instruments i, double at, int count, double seconds, double hz, double gain = 0.4, double far = 0.2)
    {
        for (int n = 0; n < count; n++)
            take.Add(at + seconds * (n + i.Chance.Between(0, 0.45)) / count, i.Block(hz * i.Chance.Between(0.86, 1.16), i.Chance.Between(0.4, 0.9)),
                gain, i.Chance.Between(-0.3, 0.3), far);
        return take;
    }

    /// <summary>A horse on the stones: one step for every letter, h high, l low, other letters wait.</summary>
    public static Take Hooves(this Take take, Instruments i, double at, string steps, double beat, double gain = 0.6)
    {
        for (int n = 0; n < steps.Length; n++)
            if (steps[n] is 'h' or 'l')
                take.Add(at + n * beat, i.Block(steps[n] == 'h' ? 587 : 440, 0.65), gain, -0.4 + 0.8 * n / steps.Length, 0.3);
        return take;
    }

    /// <summary>One stroke of a saw: the teeth rattle, the dust hisses.</summary>
    public static Take Saw(this Take take, Instruments i, double at, double seconds, double gain) => take
        .Add(at, i.Creak(seconds, 95, 130, 780, 0.6), gain)
        .Add(at, i.Whoosh(seconds, 2100, 3000, 0.5, 0.6, 0.9), 0.5 * gain);

    /// <summary>A pair of scissors opens and closes.</summary>
    public static Take Snip(this Take take, Instruments i, double at) => take
        .Add(at, i.Whoosh(0.07, 3800, 5600, 0.5, 0.7, 1.4), 0.7)
        .Add(at + 0.06, i.Coin(0.5, 3300), 0.45)
        .Add(at + 0.062, i.Block(1500, 0.5), 0.4);
}
