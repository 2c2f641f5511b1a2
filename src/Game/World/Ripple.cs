namespace Lanting;

/// <summary>Something bright on the water that comes and goes.</summary>
/// <param name="Along">Up the shore, or down the canal.</param>
readonly record struct Ripple(Vector2 At, Vector2 Along, float Phase, float Size)
{
    const float Faintest = 0.05f;

    /// <summary>From 0 to 1 in a period.</summary>
    public float Passed(float seconds, double now) => (float)((now / seconds + Phase) % 1);

    /// <summary>It rises quickly and sinks away slowly.</summary>
    public float Swell(float seconds, double now) => MathF.Sin(MathF.Sqrt(Passed(seconds, now)) * MathF.PI);

    public void Draw(Batch batch, Sprite sprite, Vector2 at, Vector2 right, Vector2 up, Color color, float share)
    {
        if (share < Faintest) return;
        right *= sprite.Size.X * Size / 2;
        up *= sprite.Size.Y * Size / 2;
        batch.Quad(sprite, new(at - right - up, 0), new(at + right - up, 0), new(at + right + up, 0), new(at - right + up, 0), color with { A = (byte)(color.A * share) });
    }
}
