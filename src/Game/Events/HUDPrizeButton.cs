namespace Lanting;

/// <summary>The way to events; its bead counts the prizes that can be collected. The server is asked first; what is over takes its button along.</summary>
/// <param name="choose">What its window shows, the event that it opens with first.</param>
public sealed class HUDPrizeButton(Button disc, Func<PrizeEvents, PrizeEvent[]> choose, Func<PopupRequest> request, Func<bool>? isRunning = null) : HUDButton(disc)
{
    /// <summary>How the server says that an event is over.</summary>
    const int Over = 2;

    PrizeEvent[] _events = [];
    bool _isOver;
    GameState? _gameState;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _events = choose(game.PrizeEvents);
        foreach (PrizeEvent prizes in _events) prizes.ChangedEvent += Look;
        SDKControl.ChongjiActivityChangedEvent += BeginAgain;
        UpdateOffer();
        game.OwnTown.WhenStanding(() =>
        {
            foreach (PrizeEvent prizes in _events) prizes.Refresh();
        });
        _gameState = game.GameState;
        _gameState.VisuallyLevelledUpEvent += OnLevelledUp;
    }

    protected override void OnClicked() => _events[0].Refresh(outcome =>
    {
        if (outcome == 1)
        {
            PopupManager.RequestPopup(request());
            return;
        }
        Const.ShowDescPanel("", MyGameServer.errorMsg, null);
        if (outcome != Over) return;
        _isOver = true;
        UpdateOffer();
    });

    protected override void OnDestroy()
    {
        foreach (PrizeEvent prizes in _events) prizes.ChangedEvent -= Look;
        SDKControl.ChongjiActivityChangedEvent -= BeginAgain;
        if (_gameState != null) _gameState.VisuallyLevelledUpEvent -= OnLevelledUp;
    }

    void OnLevelledUp(int level) => Look();

    void BeginAgain()
    {
        _isOver = false;
        UpdateOffer();
    }

    void UpdateOffer() => IsOffered = !_isOver && (isRunning?.Invoke() ?? true);

    void Look()
    {
        UpdateOffer();
        ShowNews(_events.Sum(prizes => prizes.Prizes.Count(prize => prizes.StateOf(prize) == PrizeState.Open)));
    }
}
