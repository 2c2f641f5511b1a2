namespace Lanting;

/// <summary>The picture of a message: a large one, a small one beside it, both kept within limits.</summary>
public sealed record IconSettings(Sprite LargeIcon, Sprite? SmallIcon = null, Sprite? Background = null)
{
    public (float Min, float Max) LargeSize { get; init; } = (88, 240);
    public (float Min, float Max) SmallSize { get; init; } = (48, 128);

    public static Vector2 Fit(Sprite icon, (float Min, float Max) limits) =>
        Vector2.Clamp(icon.Size, new Vector2(limits.Min), new Vector2(limits.Max));
}
