namespace Lanting;

/// <summary>The way to an event. The server is asked first; an event that is over takes its button along.</summary>
public sealed class HUDPrizeButton(Button disc, Func<PrizeEvents, PrizeEvent> choose, Func<PopupRequest> request, Func<bool>? isRunning = null) : HUDButton(disc)
{
    /// <summary>How the server says that an event is over.</summary>
    const int Over = 2;

    PrizeEvent? _event;
    GameState? _gameState;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _event = choose(model.Game!.PrizeEvents);
        _event.ChangedEvent += Look;
        IsOffered = isRunning?.Invoke() ?? true;
        model.Game.OwnTown.WhenStanding(() => _event.Refresh());
        _gameState = model.Game.GameState;
        _gameState.VisuallyLevelledUpEvent += OnLevelledUp;
    }

    protected override void OnClicked() => _event!.Refresh(outcome =>
    {
        if (outcome == 1)
        {
            PopupManager.RequestPopup(request());
            return;
        }
        Const.ShowDescPanel("", MyGameServer.errorMsg, null);
        if (outcome == Over) IsOffered = false;
    });

    protected override void OnDestroy()
    {
        if (_event != null) _event.ChangedEvent -= Look;
        if (_gameState != null) _gameState.VisuallyLevelledUpEvent -= OnLevelledUp;
    }

    void OnLevelledUp(int level) => Look();

    void Look() => ShowNews(_event!.Prizes.Count(prize => _event.StateOf(prize) == PrizeState.Open));
}
