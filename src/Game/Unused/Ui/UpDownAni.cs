namespace Lanting;

/// <summary>Bobs something up and down, as fast on every screen.</summary>
public sealed class UpDownAni(RectTransform obj) : Component
{
    const float Highest = 20, StepSeconds = 1 / 30f;

    float _num, _time;
    bool _isPlus = true;

    /// <summary>Units a step, thirty steps a second.</summary>
    public float FPS { get; init; } = 5;

    protected override void OnUpdate()
    {
        for (_time += Time.Delta; _time >= StepSeconds; _time -= StepSeconds) Step();
        obj.LocalPosition = new Vector3(obj.LocalPosition.X, _num, 0);
    }

    void Step()
    {
        if (_num <= 0) _isPlus = true;
        if (_num >= Highest) _isPlus = false;
        _num += _isPlus ? FPS + StepSeconds : -FPS - StepSeconds;
    }
}
