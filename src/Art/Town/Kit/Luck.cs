namespace Lanting.Art;

/// <summary>Repeatable chance: the same seed always paints the same picture.</summary>
sealed class Luck(int seed)
{
    uint state = Begin(seed);

    public int Seed => seed;

    /// <summary>From here on it gives what a new one with this seed would give.</summary>
    public void Restart(int seed) => state = Begin(seed);

    static uint Begin(int seed) => (uint)seed * 2654435761u + 0x9E3779B9u;

    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (state & 0xFFFFFF) / 16777216f;
    }

    public float Between(float low, float high) => low + (high - low) * Next();

    public int Below(int count) => Math.Min(count - 1, (int)(Next() * count));

    public bool Chance(float odds) => Next() < odds;

    public T Pick<T>(params ReadOnlySpan<T> items) => items[Below(items.Length)];
}
