namespace Lanting.Sound;

/// <summary>The five notes of the town. Music and clips share them, so any sound may fall on any other.</summary>
public static class Scale
{
    /// <summary>The pitch called 1: the D above the middle C.</summary>
    public const double Do = 62;

    static readonly int[] Five = [0, 2, 4, 7, 9];

    /// <summary>A string's pitch, counted upwards from 1 through the five notes; negative strings lie below it.</summary>
    public static double Pitch(int index)
        => Do + Five[(index % 5 + 5) % 5] + 12 * (int)Math.Floor(index / 5.0);

    /// <summary>Semitones down to the next note of the scale, which is where slides begin.</summary>
    public static double Below(double midi) => ((midi - Do) % 12 + 12) % 12 is 0 or 7 ? 3 : 2;
}
