namespace Lanting.Sound;

/// <summary>What the place sounds like by itself.</summary>
public enum PlaceSound { Water, Market, Rain, Crickets }

/// <summary>
/// Loops of the place, to lie under everything else. Each is played twice and only the second round is kept: all that rings on
/// from its end is there at its beginning already, so there is no seam.
/// </summary>
public static class PlaceSounds
{
    public const double Seconds = 24;

    /// <summary>Left and right in turn, at <see cref="Signal.Rate"/>.</summary>
    public static float[] Make(PlaceSound which)
    {
        Take take = new(2 * Seconds + 10);
        Instruments i = new(71 + (int)which);
        Chance chance = i.Chance;
        switch (which)
        {
            case PlaceSound.Water:
                Lay(take, 9, 4, () => i.Shore(9), 1);
                break;
            case PlaceSound.Market:
                Lay(take, 9, 6, () => i.Murmur(9), 1);
                Scatter(take, chance, 1.2, 3.5, () => chance.Between(0, 1) < 0.5 ? i.Cup(chance.Between(84, 92), 0.4) : i.Knock(chance.Between(260, 420), 0.4), 0.12);
                break;
            case PlaceSound.Rain:
                Lay(take, 5, 1.2, () => i.Paper(5, 0.5, 5200), 0.5);
                Lay(take, 5, 1.2, () => i.Stream(5, 0.4, 1500), 0.35);
                Scatter(take, chance, 0.25, 0.9, () => i.Drop(chance.Between(700, 1500), 0.5, 0.05), 0.12);
                break;
            case PlaceSound.Crickets:
                Sing(take, i, 4180, 0.62, -0.6);
                Sing(take, i, 4430, 0.83, 0.6);
                Scatter(take, chance, 4, 8, () => i.Creak(0.15, 46, 60, 640), 0.16);
                break;
        }
        (float[] left, float[] right) = take.Finish(Room.Courtyard);
        return Master.Loop(left, right, (int)(Seconds * Signal.Rate));
    }

    /// <summary>Stretches that melt into each other at equal strength.</summary>
    static void Lay(Take take, double length, double every, Func<float[]> stretch, double gain)
    {
        double melt = length - every;
        int side = 1;
        for (double at = 0; at < Seconds - 0.01; at += every)
        {
            float[] sound = stretch();
            for (int n = 0; n < sound.Length; n++)
            {
                double second = n / (double)Signal.Rate, inside = Math.Clamp(Math.Min(second, length - second) / melt, 0, 1);
                sound[n] *= (float)Math.Sin(Math.PI / 2 * inside);
            }
            side = -side;
            Put(take, at, sound, gain, 0.4 * side);
        }
    }

    static void Scatter(Take take, Chance chance, double shortest, double longest, Func<float[]> sound, double gain)
    {
        for (double at = chance.Between(0, longest); at < Seconds; at += chance.Between(shortest, longest))
            Put(take, at, sound(), gain * chance.Between(0.5, 1), chance.Between(-0.8, 0.8));
    }

    /// <summary>One cricket: four strokes of the wing, again and again, and now and then it listens.</summary>
    static void Sing(Take take, Instruments i, double hz, double every, double pan)
    {
        for (double at = 0; at < Seconds - every; at += every * i.Chance.Between(0.92, 1.08))
        {
            double force = i.Chance.Between(0.35, 0.65);
            for (int stroke = 0; stroke < 4; stroke++) Put(take, at + 0.034 * stroke, i.Chirp(hz, force, 0.014), force, pan);
            if (i.Chance.Between(0, 1) < 0.08) at += 1.5;
        }
    }

    static void Put(Take take, double at, float[] sound, double gain, double pan) => take.Add(at, sound, gain, pan, 0.7).Add(at + Seconds, sound, gain, pan, 0.7);
}
