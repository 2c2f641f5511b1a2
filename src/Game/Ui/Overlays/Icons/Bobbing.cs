namespace Lanting;

/// <summary>Floats up and down a little, each thing in its own time.</summary>
public sealed class Bobbing : Component
{
    const float Height = 3, Seconds = 1.6f;

    float _phase;

    protected override void OnCreate() => _phase = Dice.Range(0f, MathF.Tau);

    protected override void OnUpdate() =>
        Rect.AnchoredPosition = new Vector2(0, MathF.Sin(_phase + (float)(Time.Now % Seconds) / Seconds * MathF.Tau) * Height);
}
