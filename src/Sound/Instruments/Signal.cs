namespace Lanting.Sound;

/// <summary>Units and small curves shared by everything that makes sound.</summary>
public static class Signal
{
    public const int Rate = 44100;

    public static double Hz(double midi) => 440 * Math.Pow(2, (midi - 69) / 12);

    public static double Ratio(double semitones) => Math.Pow(2, semitones / 12);

    public static double Level(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>0 before <paramref name="from"/>, 1 after <paramref name="to"/>, a soft S between.</summary>
    public static double Ease(double x, double from, double to)
    {
        x = Math.Clamp((x - from) / (to - from), 0, 1);
        return x * x * (3 - 2 * x);
    }

    /// <summary>A buffer for that many seconds; a multiple of 64 samples, so that blocks and vectors fit.</summary>
    public static float[] Buffer(double seconds) => new float[((int)(seconds * Rate) / 64 + 1) * 64];

    /// <summary>Scales to the given peak, so that recipes can mix by plain numbers.</summary>
    public static float[] Normalise(float[] sound, double peak)
    {
        float top = 1e-9f;
        foreach (float x in sound) top = Math.Max(top, Math.Abs(x));
        float gain = (float)peak / top;
        for (int i = 0; i < sound.Length; i++) sound[i] *= gain;
        return sound;
    }
}
