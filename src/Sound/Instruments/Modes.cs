using System.Numerics;
using System.Runtime.InteropServices;

namespace Lanting.Sound;

/// <summary>One way a body rings: pitch, strength and the seconds it needs to fall by 60 dB.</summary>
public readonly record struct Mode(double Hz, double Gain, double Decay);

/// <summary>Strings, bells, wood and skins are all sums of fading sines; this adds them fast.</summary>
public static class Modes
{
    const double Silence = 2e-5;

    /// <summary>Lets the modes ring. <paramref name="bend"/> gives the pitch ratio at a time in seconds.</summary>
    public static float[] Ring(IReadOnlyList<Mode> modes, double longest = 6, Func<double, double>? bend = null)
    {
        double seconds = 0.01;
        foreach (Mode mode in modes)
            seconds = Math.Max(seconds, mode.Decay * Math.Log10(Math.Max(mode.Gain / Silence, 1)) / 3);

        float[] sound = Signal.Buffer(Math.Min(seconds, longest));
        int block = bend is null ? 512 : 64;
        double[]? ratios = bend is null ? null : new double[sound.Length / block + 1];
        if (ratios is not null)
            for (int i = 0; i < ratios.Length; i++) ratios[i] = bend!(i * block / (double)Signal.Rate);

        foreach (Mode mode in modes)
        {
            double phase = 0, level = mode.Gain, step = Math.Tau * mode.Hz / Signal.Rate;
            double fade = Math.Pow(10, -3 * block / (mode.Decay * Signal.Rate));
            for (int at = 0; at < sound.Length && level > Silence; at += block)
            {
                Span<float> part = sound.AsSpan(at, Math.Min(block, sound.Length - at));
                double end = level * (part.Length == block ? fade : Math.Pow(fade, part.Length / (double)block));
                phase = AddSine(part, phase, ratios is null ? step : step * ratios[at / block], level, end);
                level = end;
            }
        }
        return sound;
    }

    /// <summary>
    /// Adds a sine whose level moves exponentially from one value to the other, and returns the phase reached.
    /// Several neighbouring samples turn together in one vector.
    /// </summary>
    public static double AddSine(Span<float> sound, double phase, double step, double from, double to)
    {
        int lanes = Vector<float>.Count;
        double growth = Math.Exp(Math.Log(to / from) / sound.Length);
        (double sin, double cos) = Math.SinCos(phase);
        (double turnIm, double turnRe) = Math.SinCos(step);
        double re = from * cos, im = from * sin;
        turnRe *= growth;
        turnIm *= growth;

        Span<float> res = stackalloc float[lanes], ims = stackalloc float[lanes];
        for (int i = 0; i < lanes; i++)
        {
            res[i] = (float)re;
            ims[i] = (float)im;
            (re, im) = (re * turnRe - im * turnIm, re * turnIm + im * turnRe);
        }
        for (int i = 1; i < lanes; i *= 2)
            (turnRe, turnIm) = (turnRe * turnRe - turnIm * turnIm, 2 * turnRe * turnIm);

        Vector<float> x = new(res), y = new(ims), c = new((float)turnRe), s = new((float)turnIm);
        foreach (ref Vector<float> place in MemoryMarshal.Cast<float, Vector<float>>(sound))
        {
            place += y;
            (x, y) = (x * c - y * s, x * s + y * c);
        }
        return (phase + step * sound.Length) % Math.Tau;
    }
}
