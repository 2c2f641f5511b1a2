/*
 * Shows the daily and the ongoing quests in one recycled list under two tabs, with a side column
 * for the day's clock and the quest for finishing all daily ones. Open subscribes to the quest
 * managers, picks the tab and calls ShowTab, which lays out and fills everything for the current
 * tab; tab switches and a new set of daily quests lead there, too. When a row has finished
 * collecting, the daily tab sends its picture flying to a star, while the ongoing tab glides to
 * the next waiting reward. Closed ends routines, flights and rows, and LetGo takes the
 * subscriptions back.
 */
namespace Lanting;

public sealed class QuestPopupRequest(bool openDailyQuests) : PopupRequest(typeof(QuestPopup))
{
    public bool OpenDailyQuests { get; } = openDailyQuests;
}

/// <summary>Today's tasks with their stars and the time that is left, and the long list of those that are always there.</summary>
public sealed class QuestPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("QuestPopup", Place.Fill(), box => new QuestPopup(box));

    /// <summary>
    /// The values are the tab indexes, so their order must match the order in which the constructor
    /// hands the captions to Pieces.Tabs.
    /// </summary>
    enum QuestTab { Daily, Ongoing }

    const float DailyQuestsWidth = 552, OngoingQuestsWidth = 740, ListHeight = 446, OneDayInSeconds = 86400;
    const float DailyRow = 138, OngoingRow = 94, RowSpacing = 8, BarWidth = 14, GlideSeconds = 0.5f;

    readonly PopupFrame _frame;
    readonly TabView _tabs;
    readonly RecyclerGridLayoutGroup _list;
    readonly RectTransform _listView;
    readonly SceneObject _day, _flights, _dailyReward;
    readonly LocalizedText _timerLabel;
    readonly Image _dailyRadial;
    readonly AllDailyQuestsQuestItem _allDailyQuestsItem;
    readonly Button _collectAll;
    readonly CurrencyAnimationSource _allRewards;
    readonly List<FlyingQuestObject> _flyingQuests = [];
    /// <summary>
    /// Rows that have been given the collect handler. The list reuses its rows, so this set keeps a
    /// row from being subscribed twice, and Closed goes through it to unbind them.
    /// </summary>
    readonly HashSet<QuestItem> _questItems = [];
    /// <summary>
    /// Set by Initialize; the quest lists, the timer and the subscriptions all go through it, so
    /// Open must not come first.
    /// </summary>
    QuestsManager _questsManager = null!;

    QuestPopup(SceneObject box) : base(box, Place.Center(836, 600, 0, -32))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        _tabs = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 44, 46, 46), 150, Localization.Key("quests.tab_daily"), Localization.Key("quests.tab_ongoing"));
        _tabs[(int)QuestTab.Daily].Icon = "icon/clock";
        _dailyReward = Pieces.Passive(Ui.Image(_tabs[(int)QuestTab.Daily].Owner, "Reward", Place.TopRight(24, 24, 2, -5), "ui/badge")).Owner;
        _tabs[(int)QuestTab.Ongoing].Icon = "icon/scroll";
        _tabs.TabIndexChangedEvent += OnTabIndexChanged;
        _collectAll = Panel.Button(View, "CollectAll", Place.TopRight(170, 46, 46, 44), "quests.collect_all", CollectAll, "ui/button gold", 19);
        _allRewards = _collectAll.Owner.Add(new CurrencyAnimationSource { PositionType = CurrencyAnimPositionType.RawPosition });
        _list = RecyclerGridLayoutGroup.Create(View, "List", Place.TopLeft(OngoingQuestsWidth, ListHeight, 48, 104), QuestItem.Template,
            new Vector2(OngoingQuestsWidth - BarWidth, OngoingRow), new Vector2(0, RowSpacing));
        _listView = _list.Owner.Parent!.Rect;

        _day = Ui.Box(View, "Day", Place.TopRight(182, ListHeight, 46, 104));
        SceneObject ring = Ui.Image(_day, "Ring", Place.Top(64, 64), "ui/ring").Owner;
        _dailyRadial = Ui.Image(ring, "Elapsed", Place.Fill(), "ui/ring fill jade");
        _dailyRadial.Kind = ImageKind.FillRadial;
        Ui.Image(ring, "Clock", Place.Center(30, 30), "icon/clock");
        _timerLabel = GameText.Create(_day, "Timer", Place.TopStrip(24, 66), 17, Palette.InkSoft);
        SceneObject card = Ui.Image(_day, "All", Place.Fill(0, 96), "ui/card gold").Owner;
        _allDailyQuestsItem = card.Add(new AllDailyQuestsQuestItem(card));
        _flights = Ui.Box(View, "Flights", Place.Fill());
    }

    public override string AnalyticsScreenName => CurrentTab == QuestTab.Daily ? "quests_daily" : "quests_ongoing";
    protected override bool IsLively => true;

    /// <summary>Whatever can be collected, one after the other.</summary>
    protected internal override IReadOnlyList<Button> WaysOn
    {
        get
        {
            // Gathered anew with each read, since the list's rows change with the tab. The quest
            // for the whole day comes last.
            List<QuestItem> items = [];
            View.Collect(items);
            return [.. items.Select(item => item.WayOn), _allDailyQuestsItem.WayOn];
        }
    }

    /// <summary>
    /// As long as no tab has been chosen, this counts as the daily one.
    /// </summary>
    QuestTab CurrentTab => (QuestTab)(_tabs.ActiveTabIndex ?? 0);
    IReadOnlyList<Quest> Quests => CurrentTab == QuestTab.Daily ? DailyQuestsManager.DailyQuests : OngoingQuestsManager.OngoingQuests;
    DailyQuestsManager DailyQuestsManager => _questsManager.DailyQuestsManager;
    OngoingQuestsManager OngoingQuestsManager => _questsManager.OngoingQuestsManager;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _questsManager = game.QuestsManager;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        DailyQuestsManager.DailyQuestsChangedEvent += OnDailyQuestsChanged;
        DailyQuestsManager.RewardsChangedEvent += ShowDailyReward;
        OngoingQuestsManager.AchievedQuestCountChangedEvent += OfferAll;
        _allRewards.Initialize(this);
        ShowDailyReward();
        _tabs.SetActiveTab((int)(((QuestPopupRequest)request).OpenDailyQuests ? QuestTab.Daily : QuestTab.Ongoing));
        // Called outright, so that the list is filled whether or not choosing the tab above raised
        // a change.
        ShowTab();
        Run(UpdateTimer());
    }

    protected override void Closed()
    {
        // Ends the timer, which would otherwise loop forever, and a glide that may still be under
        // way.
        StopRoutines();
        DropFlyingQuests();
        foreach (QuestItem item in _questItems) item.Deinitialize();
        _allDailyQuestsItem.Deinitialize();
        base.Closed();
    }

    protected override void LetGo()
    {
        base.LetGo();
        // Takes back what Open subscribed. A handler missing here would be added once more with
        // each opening and then run several times.
        DailyQuestsManager.DailyQuestsChangedEvent -= OnDailyQuestsChanged;
        DailyQuestsManager.RewardsChangedEvent -= ShowDailyReward;
        OngoingQuestsManager.AchievedQuestCountChangedEvent -= OfferAll;
    }

    void ShowDailyReward() => _dailyReward.Active = DailyQuestsManager.HasReward;

    void OnTabIndexChanged(int? old, int tab)
    {
        // Choosing a tab while the popup isn't open neither fills the list nor counts as a screen
        // view.
        if (!IsOpen) return;
        ShowTab();
        PushScreenView("questpop");
    }

    void OnDailyQuestsChanged()
    {
        // The ongoing tab needs nothing here: switching to the daily one reads the new quests
        // anyway.
        if (CurrentTab == QuestTab.Daily) ShowTab();
    }

    /// <summary>What is in flight belongs to what was shown before, to yesterday perhaps: it fills no star.</summary>
    void ShowTab()
    {
        bool isDaily = CurrentTab == QuestTab.Daily;
        DropFlyingQuests();
        _frame.Title = Localization.Key(isDaily ? "quests.title_daily" : "quests.title");
        _listView.Size = new Vector2(isDaily ? DailyQuestsWidth : OngoingQuestsWidth, ListHeight);
        // Daily cells are 538 by 138 and ongoing ones 726 by 94, the view's width less the 14 for
        // the bar. The size has to be in place before Init fills the list.
        _list.CellSize = new Vector2(_listView.Size.X - BarWidth, isDaily ? DailyRow : OngoingRow);
        _list.PushInstances();
        _list.Init(Quests.Count, InitializeQuestItem);
        LayoutGroup.RebuildNow(_list.Owner); // or the view pulls the list back into the length it had before
        // Only the ongoing list opens scrolled to a reward; FirstReward reckons with the height of
        // its rows.
        _list.Rect.AnchoredPosition = new Vector2(0, isDaily ? 0 : FirstReward());
        _day.Active = isDaily;
        OfferAll(OngoingQuestsManager.OngoingQuestsAchievedCount);
        if (!isDaily) return;
        _allDailyQuestsItem.Owner.Active = DailyQuestsManager.AllDailyQuestsQuest != null;
        if (DailyQuestsManager.AllDailyQuestsQuest is { } all) _allDailyQuestsItem.Initialize(all);
    }

    /// <summary>
    /// Offered from two waiting rewards on; a single one is left to the button in its row.
    /// </summary>
    void OfferAll(int rewards) => _collectAll.Owner.Active = CurrentTab == QuestTab.Ongoing && rewards > 1;

    /// <summary>A lasting quest goes on with a higher target. When that is reached already, it is paid, too.</summary>
    void CollectAll()
    {
        AudioManager.Play(Clip.QuestComplete);
        // Works on the ongoing quests, as the button shows only on their tab. The inner loop pays
        // one target a round: with progress 50 and targets 10, 20 and 100, it pays twice and stops
        // at the third.
        foreach (Quest quest in Quests)
            while (quest.State == QuestState.Achieved) quest.Collect(new FlyingCurrenciesData(this, 1));
    }

    /// <summary>How far the list is scrolled so that the first reward that waits can be seen.</summary>
    float FirstReward()
    {
        // FindIndex gives -1 when no reward waits, which becomes row 0 and so the top of the list.
        int row = Math.Max(0, Quests.ToList().FindIndex(quest => quest.State == QuestState.Achieved));
        float pitch = OngoingRow + RowSpacing;
        // Leaves one row visible above the reward. With ten quests and a pitch of 102, row 5 gives
        // 408, while row 9 gives 816 and is held at the end of the list, 1020 - 8 - 446 = 566. A
        // list shorter than the view stays at 0.
        return Math.Clamp((row - 1) * pitch, 0, Math.Max(0, Quests.Count * pitch - RowSpacing - ListHeight));
    }

    bool IsRewardInView()
    {
        float pitch = OngoingRow + RowSpacing, top = _list.Rect.AnchoredPosition.Y;
        // A row counts when at most half a pitch of it is cut off at the top and its middle lies
        // above the lower edge. Scrolled to 408, these are rows 4 to 7.
        return Quests.Where((quest, row) => quest.State == QuestState.Achieved && row * pitch >= top - pitch / 2 && (row + 0.5f) * pitch <= top + ListHeight).Any();
    }

    /// <summary>To the next reward: nobody has to hunt for them.</summary>
    IEnumerator GlideTo(float position)
    {
        float from = _list.Rect.AnchoredPosition.Y;
        // Runs on unscaled time and gives up once the tab changes, because ShowTab has then set a
        // scroll position of its own that mustn't be overwritten.
        for (float passed = 0; passed < GlideSeconds && CurrentTab == QuestTab.Ongoing; passed += Time.UnscaledDelta)
        {
            _list.Rect.AnchoredPosition = new Vector2(0, from + (position - from) * Curves.EaseInOut.At(passed / GlideSeconds));
            yield return null;
        }
        // The loop ends before the curve is asked for its last point, so the exact position is set
        // here.
        if (CurrentTab == QuestTab.Ongoing) _list.Rect.AnchoredPosition = new Vector2(0, position);
    }

    bool InitializeQuestItem(SceneObject row, int index)
    {
        // Tells the list that there is no quest for this index, and leaves the row unbound.
        if (index < 0 || index >= Quests.Count) return false;
        QuestItem item = row.Need<QuestItem>();
        // Add is true only the first time a row turns up, so each row gets a single handler
        // however often it is reused.
        if (_questItems.Add(item)) item.CollectAnimationFinishedEvent += OnQuestItemCollectAnimationFinished;
        item.Initialize(Quests[index]);
        return true;
    }

    void OnQuestItemCollectAnimationFinished(Vector3 start, QuestSpriteType spriteType)
    {
        if (CurrentTab != QuestTab.Daily)
        {
            // Glides only when a reward still waits and none is in view, so the list doesn't move
            // away from one that can be clicked already.
            if (Quests.Any(quest => quest.State == QuestState.Achieved) && !IsRewardInView()) Run(GlideTo(FirstReward()));
            return;
        }
        FlyingQuestObject flight = FlyingQuestObject.Template.Create<FlyingQuestObject>(_flights);
        _flyingQuests.Add(flight);
        flight.Initialize(spriteType, start, _allDailyQuestsItem.GetNextTarget().Position, () =>
        {
            // Taken off the list on arrival, so that DropFlyingQuests only destroys what is still
            // under way.
            _flyingQuests.Remove(flight);
            _allDailyQuestsItem.OnAnimationFinished();
        });
    }

    void DropFlyingQuests()
    {
        foreach (FlyingQuestObject flight in _flyingQuests) flight.Owner.Destroy();
        _flyingQuests.Clear();
    }

    IEnumerator UpdateTimer()
    {
        while (true)
        {
            TimeSpan left = _questsManager.TimeLeft;
            // The time left can fall below zero before the next day has been set up; the label
            // then stays at zero.
            _timerLabel.LocalizedString = Localization.FullTimeSpan(left < TimeSpan.Zero ? TimeSpan.Zero : left, false);
            // The ring fills as the day passes: with six hours left, 1 - 21600 / 86400 = 0.75.
            _dailyRadial.Fill = 1 - (float)(left.TotalSeconds / OneDayInSeconds);
            yield return Wait.RealSeconds(1);
        }
    }
}
