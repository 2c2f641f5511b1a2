namespace Lanting;

/// <summary>
/// The airship that opens new islands. Whoever pays is there at once; it hovers over the island until the player first sets
/// foot on it. Where it is lies in the player's profile, so an island that was paid for waits over any restart.
/// </summary>
public sealed class AirshipState
{
    public enum State { Travelling, Hovering, Landed }

    readonly Multipliers _multipliers;
    readonly GameState _gameState;
    readonly IslandsManager _islandsManager;
    State _state = State.Hovering;
    bool _waits;

    public AirshipState(Multipliers multipliers, GameState gameState, IslandsManager islandsManager)
    {
        (_multipliers, _gameState, _islandsManager) = (multipliers, gameState, islandsManager);
        if (CurrentState == State.Hovering) WaitForLanding();
        Resume();
    }

    public event Action<State, State>? StateChangedEvent;
    public event Action? UpspeededEvent;

    public IslandId CurrentIslandId { get; private set; } = IslandId.Island01;
    public IslandId ToIslandId { get; private set; } = IslandId.Island01;

    /// <summary>A way that takes its time. So far there is none: whoever pays is there at once.</summary>
    public UpspeedableProcess? TravelUpspeedableProcess { get; set; }

    /// <summary>Seconds.</summary>
    public double TravelDuration { get; set; }
    public double TravelTimeLeft => TravelUpspeedableProcess?.TimeLeft ?? TravelDuration;

    public State CurrentState
    {
        get => (State)GameInfo.airShipState;
        private set
        {
            if (value == _state) return;
            State before = _state;
            _state = value;
            GameInfo.airShipState = (int)value;
            StateChangedEvent?.Invoke(before, value);
        }
    }

    /// <summary>Over an island where the player hasn't set foot yet.</summary>
    public bool AwaitsPlayer => CurrentState == State.Hovering && !IslandFigures.Of(CurrentIslandId).IsSettled;

    public bool CanTravel => _state == State.Landed;

    public void OverrideTravelDuration(double seconds) => TravelUpspeedableProcess?.OverrideDuration(seconds);
    public Currency GetGoldCostForTravelDuration(int seconds) => Currency.GoldCurrency(GoldCostUtility.GetSpeedupCostGoldForSeconds(_multipliers, seconds));

    /// <summary>The server counts an island only once it has been opened: one that was paid for is the player's all the same.</summary>
    public void Resume()
    {
        if (Const.isVisting || CurrentState != State.Hovering) return;
        WaitForLanding();
        IslandId reached = IslandExtensions.GetIsland(GameInfo.CurrentAirshipLand);
        if (GameInfo.landUnlockNum < 1 || !reached.IsValid() || _islandsManager.IsUnlocked(reached)) return;
        CurrentIslandId = ToIslandId = reached;
        _islandsManager.UnlockIsland(reached);
        StateChangedEvent?.Invoke(State.Hovering, State.Hovering);
    }

    /// <summary>Pays, flies and unlocks in one go.</summary>
    public void InstantTravel(IslandId to, Currency cost, CurrenciesSpentReason spentReason, Action<bool> callback) =>
        _gameState.SpendCurrencies(cost, spentReason, (isPaid, _) =>
        {
            if (isPaid)
            {
                CurrentIslandId = ToIslandId = to;
                CurrentState = State.Travelling;
                UpspeededEvent?.Invoke();
                FinishTravel();
            }
            callback(isPaid);
        });

    void FinishTravel()
    {
        GameInfo.CurrentAirshipLand = (int)CurrentIslandId;
        if (_islandsManager.IsUnlocked(CurrentIslandId))
        {
            CurrentState = State.Landed;
            return;
        }
        _islandsManager.UnlockIsland(CurrentIslandId);
        WaitForLanding();
        CurrentState = State.Hovering;
    }

    void WaitForLanding()
    {
        if (_waits) return;
        _waits = true;
        _islandsManager.IslandChangedEvent += OnIslandChangedWhileHovering;
    }

    void OnIslandChangedWhileHovering(IslandId island, bool isVisiting)
    {
        if (isVisiting || island != CurrentIslandId) return;
        _islandsManager.IslandChangedEvent -= OnIslandChangedWhileHovering;
        _waits = false;
        CurrentState = State.Landed;
    }
}
