namespace Lanting;

public sealed class FishingMinigamePopupRequest(FishingMinigame fishingMinigame)
    : PopupRequest(typeof(FishingMinigamePopup), dismissable: false, showModalBackground: false, hiddenHudRegion: HUDRegionType.All)
{
    public FishingMinigame FishingMinigame => fishingMinigame;
}

/// <summary>
/// One game at the reel: how it goes, the game over the open water, the catch. Whoever has begun plays on to the end; only the
/// first page can be left.
/// </summary>
public sealed class FishingMinigamePopup : OwnPopup
{
    public static readonly Template Template = Ui.View("FishingMinigamePopup", Place.Fill(), box => new FishingMinigamePopup(box));

    readonly PopupFrame _frame;
    readonly SceneObject _background, _startContent;
    readonly FishingPlayingContent _playingContent;
    readonly FishingEndContent _endContent;
    FishingEvent _fishingEvent = null!;
    IsometricIsland? _island;
    long _progressBefore;
    bool _hasFinished;

    FishingMinigamePopup(SceneObject box) : base(box, Place.Fill())
    {
        // The town stays in the light, but every click is for the line.
        Ui.Box(View, "Water", Place.Fill(-400, -400, -400, -400)).Add<GraphicRaycastTarget>();
        _background = Ui.Box(View, "Background", Place.Center(760, 500, 0, -8));
        _frame = new PopupFrame(_background, OnCloseClicked) { Title = Localization.Key("fishing") };
        _startContent = Ui.Box(_background, "Start", Place.Fill());
        _startContent.Add(new FishingStartContent(_startContent, OnStartClicked));
        _endContent = Ui.Box(_background, "End", Place.Fill()).With(page => new FishingEndContent(page, OnCloseClicked));
        WaysOn = [_endContent.WayOn];
        _playingContent = Ui.Box(View, "Playing", Place.Fill()).With(page => new FishingPlayingContent(page));
        _frame.CloseButton.Owner.MoveToFront();
    }

    public override string AnalyticsScreenName => "fishing_minigame";
    protected override bool IsLively => true;

    FishingMinigame Minigame => GetRequest<FishingMinigamePopupRequest>().FishingMinigame;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _fishingEvent = game.FishingEvent;
        _playingContent.MinigameFinishedEvent += OnMinigameFinished;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        Minigame.FinishedEvent += OnTimeUp;
        _hasFinished = false;
        _progressBefore = _fishingEvent.FishingQuest?.Quest.Progress ?? 0;
        SetContent(true, false, false);
        _island = IsometricIsland.Current;
        _island?.CameraOperator.PushDisableInputRequest(this);
        _island?.OverlayManager.DisableInteractionRequest(this);
    }

    public void OnStartClicked()
    {
        SetContent(false, true, false);
        _playingContent.Initialize(Minigame);
    }

    /// <summary>The hand that will pull the line lies on the keyboard already.</summary>
    public override void GoOn()
    {
        if (_startContent.Active) OnStartClicked();
        else base.GoOn();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsInFocus && _startContent.Active && Input.WasPressed(Keys.Space)) OnStartClicked();
    }

    public override void OnCloseClicked()
    {
        if (_startContent.Active || _endContent.CanContinue) base.OnCloseClicked();
    }

    protected override void Closed()
    {
        (int score, bool isPaid) = (Minigame.Score, _hasFinished);
        _playingContent.Deinitialize();
        _fishingEvent.StopMinigame();
        // They were paid when the time was up; now they are seen to arrive.
        if (isPaid && score > 0) CurrencyAnimator.Instance.PlayAnimation(new Currency(GameState.FishCurrency, score), new FlyingCurrenciesData(null, 1));
        _endContent.Deinitialize();
        base.Closed();
        if (_island.Exists()) _island.CameraOperator.Move();
    }

    protected override void LetGo()
    {
        base.LetGo();
        Minigame.FinishedEvent -= OnTimeUp;
        if (!_island.Exists()) return;
        _island.OverlayManager.EnableInteractionRequest(this);
        _island.CameraOperator.PopDisableInputRequest(this);
    }

    void SetContent(bool start, bool reel, bool end)
    {
        _startContent.Active = _frame.CloseButton.Owner.Active = start;
        _playingContent.SetActive(reel);
        _endContent.SetActive(end);
        _background.Active = start || end;
    }

    void OnTimeUp(int score) => _hasFinished = true;

    void OnMinigameFinished()
    {
        SetContent(false, false, true);
        _endContent.Initialize(Minigame.Score, _progressBefore, _fishingEvent.FishingQuest?.Quest.TargetAmount ?? 1);
    }
}
