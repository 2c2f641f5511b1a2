namespace Lanting;

/// <summary>
/// 60 frames a second while something moves or the pointer is in use, 30 when all is still. Who animates over a longer time
/// registers; a single movement calls <see cref="Stir"/>.
/// </summary>
public sealed class FPSLimiter : SingletonBehaviour<FPSLimiter>
{
    const int LimitedFPSDefault = 30;
    const int UnlimitedFPSDefault = 60;
    const double SecondsAfterUse = 2;

    readonly List<object> _unlimitedFPSRequesters = [];
    double _stirredUntil;
    Vector2 _pointer;

    public int LimitedFPS { get; set; } = LimitedFPSDefault;
    public int UnlimitedFPS { get; set; } = UnlimitedFPSDefault;

    public void PushUnlimitedFPSRequest(object requester)
    {
        if (!_unlimitedFPSRequesters.Contains(requester)) _unlimitedFPSRequesters.Add(requester);
    }

    public void PopUnlimitedFPSRequest(object requester) => _unlimitedFPSRequesters.Remove(requester);

    /// <summary>Something moved just now: stay smooth for a moment.</summary>
    public void Stir() => _stirredUntil = Time.UnscaledNow + SecondsAfterUse;

    protected override void OnUpdate()
    {
        if (Input.Position != _pointer || Input.Touches.Count > 0 || Input.Wheel != 0) Stir();
        _pointer = Input.Position;
        Time.TargetRate = _unlimitedFPSRequesters.Count > 0 || Time.UnscaledNow < _stirredUntil ? UnlimitedFPS : LimitedFPS;
    }
}
