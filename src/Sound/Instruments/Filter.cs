/*
 * Splits a stream of samples into low, band and high parts: Tune sets the coefficients, Step
 * advances two state values that retuning leaves untouched.
 */
namespace Lanting.Sound;

/// <summary>A state-variable filter that may be retuned while it runs without clicking.</summary>
public struct Filter
{
    float _a1, _a2, _a3, _k, _s1, _s2;

    public float Low, Band, High;

    public Filter(double hz, double q = 0.707) => Tune(hz, q);

    public void Tune(double hz, double q)
    {
        float g = (float)Math.Tan(Math.PI * Math.Min(hz, 20000) / Signal.Rate);
        _k = (float)(1 / q);
        _a1 = 1 / (1 + g * (g + _k));
        _a2 = g * _a1;
        _a3 = g * _a2;
    }

    public void Step(float x)
    {
        float v3 = x - _s2;
        float v1 = _a1 * _s1 + _a2 * v3;
        float v2 = _s2 + _a2 * _s1 + _a3 * v3;
        _s1 = 2 * v1 - _s1;
        _s2 = 2 * v2 - _s2;
        Low = v2;
        // Scaled by _k, which is 1/q, so the band peaks at gain 1 whatever q is.
        Band = _k * v1;
        High = x - _k * v1 - v2;
    }
}
