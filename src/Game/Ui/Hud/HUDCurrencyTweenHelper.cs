namespace Lanting;

/// <summary>A counter that icons fly to. Its counting is still to come.</summary>
public abstract class HUDCurrencyTweenHelper : Component
{
    int _flyingCurrenciesPlaying;

    /// <summary>The first icon is on its way, or the last has landed.</summary>
    public event Action<bool>? FlyingCurrencyPlayingChangedEvent;

    public bool FlyingCurrencyIsPlaying => _flyingCurrenciesPlaying > 0;

    public int FlyingCurrenciesPlaying
    {
        get => _flyingCurrenciesPlaying;
        set
        {
            bool before = FlyingCurrencyIsPlaying;
            _flyingCurrenciesPlaying = value;
            if (FlyingCurrencyIsPlaying != before) FlyingCurrencyPlayingChangedEvent?.Invoke(!before);
        }
    }
}
