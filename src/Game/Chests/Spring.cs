namespace Lanting;

/// <summary>A value that swings towards its goal. A push adds to whatever is going on, so fast hands are answered at once.</summary>
public struct Spring(float stiffness, float damping)
{
    const float Step = 1 / 120f, LongestFrame = 0.1f;

    public float Value, Velocity, Goal;

    /// <summary>In small steps: a slow frame must not blow it up.</summary>
    public void Advance(float seconds)
    {
        for (float left = MathF.Min(seconds, LongestFrame); left > 0; left -= Step)
        {
            float step = MathF.Min(left, Step);
            Velocity += ((Goal - Value) * stiffness - Velocity * damping) * step;
            Value += Velocity * step;
        }
    }
}
