namespace Lanting.Sound;

/// <summary>Seeded chance: a clip is the same at every start.</summary>
public sealed class Chance(int seed)
{
    uint _state = (uint)seed * 2654435761u ^ 0x9E3779B9u | 1u;

    /// <summary>White noise, −1 to 1.</summary>
    public float Noise()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (int)_state * (1f / int.MaxValue);
    }

    public double Between(double low, double high) => low + (high - low) * (0.5 + 0.5 * Noise());
}
