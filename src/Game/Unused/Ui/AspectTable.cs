namespace Lanting;

/// <summary>A value for each common shape of a screen; the nearest shape counts.</summary>
public sealed record AspectTable<T>(T Screen4_3, T Screen3_2, T Screen16_9, T Screen17_10, T Screen5_3, T Screen16_10, T Screen37_18, T Screen39_18)
{
    readonly (float Aspect, T Value)[] _map =
    [
        (5 / 3f, Screen5_3), (1.6f, Screen16_10), (1.5f, Screen3_2), (4 / 3f, Screen4_3),
        (16 / 9f, Screen16_9), (1.7f, Screen17_10), (37 / 18f, Screen37_18), (39 / 18f, Screen39_18)
    ];

    public T Nearest => _map.MinBy(entry => MathF.Abs(entry.Aspect - KVOUtilities.GetAspect())).Value;
}

/// <summary>A place of its own for each shape of the screen.</summary>
public sealed class CustomPositionWithScreenSize(AspectTable<Vector3> positions) : ScreenFitter
{
    public void ExecuteScale() => AutoScale();
    public void AutoScale() => Transform.LocalPosition = positions.Nearest;
    protected override void Fit() => AutoScale();
}

/// <summary>A size of its own for each shape of the screen.</summary>
public sealed class CustomScaleWithScreen(AspectTable<float> scales) : ScreenFitter
{
    public void ExecuteScale() => AutoScale();
    public void AutoScale() => Transform.LocalScale = new Vector3(scales.Nearest);
    protected override void Fit() => AutoScale();
}
