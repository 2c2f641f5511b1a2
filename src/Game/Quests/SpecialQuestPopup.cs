/*
 * Shows one SpecialQuest in two forms: before the start with price, start button and full
 * duration, afterwards lower, with a hint and a running countdown. Open takes the quest from the
 * request, fills the fixed texts and leaves the rest to ShowTime, which also answers StartedEvent.
 * A click on start pays, starts the quest in the callback of the payment and closes the window;
 * expiry closes it as well. LetGo undoes the subscriptions and forgets the quest, so the popup can
 * be opened with another.
 */
namespace Lanting;

/// <param name="title">What the window is called.</param>
/// <param name="analyticsScreenName">What it is called on the record of screens.</param>
public sealed class SpecialQuestPopupRequest(SpecialQuest specialQuest, ILocalizedString title, string analyticsScreenName) : PopupRequest(typeof(SpecialQuestPopup))
{
    public SpecialQuest SpecialQuest => specialQuest;
    public ILocalizedString LocalizedTitle => title;
    public string AnalyticsScreenName => analyticsScreenName;
}

/// <summary>A quest against the clock: what it costs to begin, then how far it is and how long it still runs.</summary>
public sealed class SpecialQuestPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("SpecialQuestPopup", Place.Fill(), box => new SpecialQuestPopup(box));

    const float Width = 760, HeightToStart = 380, HeightWhileRunning = 308, ClockWidth = 42;

    readonly PopupFrame _frame;
    readonly QuestItem _questItem;
    readonly LocalizedText _timerText, _rodsText, _startCostText;
    readonly Image _startCostIcon;
    readonly Button _startButton;
    readonly SceneObject _inactiveGroup, _hint;
    /// <summary>
    /// Null while no quest is shown. ShowTime relies on it, so Open sets it before anything else
    /// uses the quest.
    /// </summary>
    SpecialQuest? _specialQuest;
    GameState _gameState = null!;
    Routine? _timerRoutine;

    SpecialQuestPopup(SceneObject box) : base(box, Place.Center(Width, HeightToStart, 0, -10))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        SceneObject row = Ui.Box(View, "Quest", Place.TopStrip(110, 62, 46, 46));
        _questItem = row.Add(new QuestItem(row));
        WaysOn = [_questItem.WayOn];
        SceneObject timer = Ui.Box(View, "Timer", Place.Top(260, 40, 188));
        Ui.Image(timer, "Clock", Place.Left(32, 32), "icon/clock");
        _timerText = GameText.Create(timer, "Time", Place.Fill(ClockWidth), 22, Palette.Ink, Align.Left);
        _timerText.TextField.Fit = TextFit.OneLine;
        _hint = GameText.Create(View, "Hint", Place.TopStrip(28, 232, 46, 46), "quests.bubbles", 17, Palette.InkSoft).Owner;
        _inactiveGroup = Ui.Box(View, "Inactive", Place.BottomStrip(110, 30, 46, 46));
        _rodsText = GameText.Create(_inactiveGroup, "Rods", Place.TopStrip(28), 17, Palette.InkSoft);
        _startButton = Ui.IconButton(_inactiveGroup, "Start", Place.Bottom(240, 62, 4), "ui/button gold", OnStartClicked);
        GameText.Caption(_startButton, "quests.start", 22).Owner.Rect.Set(Place.Fill(16, 2, 104, 8));
        _startCostText = Pieces.Price(_startButton, "currency/FishingRod Medium", 84);
        SceneObject plate = _startCostText.Owner.Parent!;
        plate.Rect.Set(Place.Right(84, 30, 18, 3));
        // Kept because the price is built with the picture of a rod, and Open puts in the one of
        // the actual currency. The lookup needs the child to be named Icon.
        _startCostIcon = plate.Find("Icon")!.Need<Image>();
    }

    public override string AnalyticsScreenName => "special_quest_" + GetRequest<SpecialQuestPopupRequest>().AnalyticsScreenName;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _gameState = game.GameState;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        SpecialQuest quest = _specialQuest = GetRequest<SpecialQuestPopupRequest>().SpecialQuest;
        _frame.Title = GetRequest<SpecialQuestPopupRequest>().LocalizedTitle;
        _questItem.Initialize(quest.Quest);
        Currency cost = quest.StartCost.GetCurrency(0);
        // Without a valid currency in the cost the picture stays as it is.
        if (cost.IsValid) _startCostIcon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(cost, CurrencySpriteSize.Medium);
        _startCostText.LocalizedString = Localization.Integer(cost.Value);
        _rodsText.LocalizedString = Localization.Format(Localization.Key("quests.rods"), Localization.Integer(_gameState.Balance.GetValue(GameState.FishingRodCurrency)));
        // Reckoned once at opening; OnStartClicked asks again before it spends.
        _startButton.Interactable = _gameState.CanAfford(quest.StartCost);
        quest.StartedEvent += ShowTime;
        quest.ExpiredEvent += OnCloseClicked;
        ShowTime();
    }

    /// <summary>Takes the price, and then begins the task.</summary>
    public void OnStartClicked()
    {
        // Ignores a click without a quest, on one already started, or with too little in the
        // purse.
        if (_specialQuest is not { IsActive: false } quest || !_gameState.CanAfford(quest.StartCost)) return;
        // The callback uses the local quest, not the field, which LetGo sets to null.
        _gameState.SpendCurrencies(quest.StartCost, CurrenciesSpentReason.SpecialQuest, (isPaid, _) =>
        {
            if (!isPaid) return;
            // Raises StartedEvent and with it ShowTime, so the quest has to start while the popup
            // still holds it, before closing.
            quest.StartQuest();
            OnCloseClicked();
        });
    }

    protected override void LetGo()
    {
        base.LetGo();
        // Comes before the check below, so the countdown ends in any case.
        StopRoutine(_timerRoutine);
        if (_specialQuest == null) return; // it never got as far as showing one
        _specialQuest.StartedEvent -= ShowTime;
        _specialQuest.ExpiredEvent -= OnCloseClicked;
        _questItem.Deinitialize();
        _specialQuest = null;
    }

    void ShowTime()
    {
        // Ends an earlier countdown first, or two of them would write to the same text.
        StopRoutine(_timerRoutine);
        _inactiveGroup.Active = !_specialQuest!.IsActive;
        _hint.Active = _specialQuest.IsActive;
        View.Rect.Size = new Vector2(Width, _specialQuest.IsActive ? HeightWhileRunning : HeightToStart);
        // Before the start the full duration stands still; from then on the countdown takes over.
        if (_specialQuest.IsActive) _timerRoutine = Run(Timer(_specialQuest));
        else Show(TimeSpan.FromSeconds(_specialQuest.DurationSeconds));
    }

    IEnumerator Timer(SpecialQuest quest)
    {
        // The time left is read from the quest each round, so a late tick doesn't add up to a
        // wrong display.
        while (quest.TimeLeft > TimeSpan.Zero)
        {
            Show(quest.TimeLeft);
            yield return Wait.RealSeconds(1);
        }
        Show(TimeSpan.Zero);
    }

    /// <summary>Clock and time stand in the middle together, and don't tremble with each second.</summary>
    void Show(TimeSpan time)
    {
        const float step = 16;
        _timerText.LocalizedString = Localization.TimeSpan(time, true);
        // The width is rounded up to steps of 16, after the text is set, as it is measured here.
        // Texts 70 and 78 wide both give 42 + 80 = 122; only above 80 does the box grow to 138.
        _timerText.Owner.Parent!.Rect.Size = new Vector2(ClockWidth + MathF.Ceiling(_timerText.TextField.PreferredSize.X / step) * step, 40);
    }
}
