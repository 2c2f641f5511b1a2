namespace Lanting;

public sealed partial class Properties
{
    public DailyRewardsProperties DailyRewardsProperties =>
        Once(file => new DailyRewardsProperties(file, All("dailyRewardStreak", (streaks, key) => new DailyRewardStreakProperties(streaks, key))));
}

public sealed class DailyRewardStreakProperties(PropertiesDictionary propsDict, string baseKey) : BaseProperties(propsDict, baseKey)
{
    /// <summary>One for each day.</summary>
    public List<Currency> Rewards => GetProperty("rewards", new List<Currency>());
}

public sealed class DailyRewardsProperties : BaseProperties
{
    public DailyRewardsProperties(PropertiesDictionary propsDict, List<DailyRewardStreakProperties> streaks) : base(propsDict, "dailyRewards")
    {
        UnlockLevel = GetProperty("minimumLevel", 5);
        MinutesUntilDailyRewardIsShownWithoutAVideo = GetProperty("minutesUntilDailyRewardIsShownWithoutAVideo", 2);
        StreakProperties = streaks.FindAll(streak => streak.Rewards.Count > 0);
        if (StreakProperties.Count < streaks.Count) Log.Error("A streak of daily rewards without any is left out.");
    }

    public int UnlockLevel { get; }

    /// <summary>So long the present waits for a video. Then it comes doubled by itself.</summary>
    public int MinutesUntilDailyRewardIsShownWithoutAVideo { get; }
    public List<DailyRewardStreakProperties> StreakProperties { get; }
}

/// <summary>
/// A present for each day that the player comes. Coming day by day leads through a streak of them, a missed day to the next
/// streak. What was not taken waits, and is paid together with the next one.
/// </summary>
public sealed class DailyRewardsManager : DailyManager, IHasNotification
{
    public const int RewardMultiplier = 2;

    const string StreakIndexKey = "streakIndex", DayIndexKey = "dayIndex", HasCollectedKey = "hasCollected", StoredRewardsKey = "storedRewards",
        ShowDailyRewardWithoutVideoTimeTreshholdKey = "showDailyRewardWithoutVideoTimeTreshhold", TriedToOpenDailyRewardKey = "triedToOpenDailyReward",
        RewardIsDoubledKey = "rewardIsDoubled", HasStoredLastRewardKey = "hasStoredLastReward";

    readonly StorageDictionary _storage;
    readonly GameState _gameState;
    readonly GameStats _gameStats;
    readonly PopupManager _popupManager;
    readonly TutorialIntermediary _tutorialManager;
    readonly DailyRewardsProperties _properties;
    readonly Payout _payout;
    readonly List<Currency> _storedRewards;
    List<Currency> _streak;
    int _streakIndex, _dayIndex;
    DateTime _showWithoutVideoTime;
    bool _hasCollected, _triedToOpenDailyReward, _hasStoredLastReward, _hasShownPopup;

    public DailyRewardsManager(StorageDictionary storage, GameState gameState, LocalNotificationManager localNotificationManager, PopupManager popupManager,
        TutorialIntermediary tutorialManager, GameStats gameStats, DailyRewardsProperties properties, Payout payout, OwnTown ownTown) : base(storage)
    {
        (_storage, _gameState, _gameStats, _popupManager, _tutorialManager, _properties, _payout) = (storage, gameState, gameStats, popupManager, tutorialManager, properties, payout);
        (_streakIndex, _dayIndex, _hasCollected) = (storage.Get(StreakIndexKey, 0), storage.Get(DayIndexKey, 0), storage.Get(HasCollectedKey, false));
        _storedRewards = storage.GetModels(StoredRewardsKey, node => new Currency(node));
        _showWithoutVideoTime = storage.GetDateTime(ShowDailyRewardWithoutVideoTimeTreshholdKey, DateTime.MinValue);
        _triedToOpenDailyReward = storage.Get(TriedToOpenDailyRewardKey, false);
        RewardIsDoubled = storage.Get(RewardIsDoubledKey, false);
        _hasStoredLastReward = storage.Get(HasStoredLastRewardKey, false);
        _streak = GetStreak(_streakIndex);
        _dayIndex = Math.Clamp(_dayIndex, 0, Math.Max(0, _streak.Count - 1));
        localNotificationManager.HasNotification(this);
        ownTown.WhenStanding(Begin);
    }

    public bool IsEnabled => _gameState.Level >= _properties.UnlockLevel && _tutorialManager.InitialTutorialFinished;
    public bool HasStarted => _streak.Count > 0;

    /// <summary>A present has come or was taken.</summary>
    public event Action? PresentChangedEvent;

    /// <summary>The newest reward is worth twice what the streak says.</summary>
    public bool RewardIsDoubled { get; private set; }

    /// <summary>A video is running.</summary>
    public bool IsBusy { get; private set; }
    public bool CanDoubleReward => ThirdManager.vedioIsReady;

    /// <summary>There is something to take.</summary>
    public bool HasPresent => IsEnabled && HasStarted && !_hasCollected && _storedRewards.Count > 0;

    /// <summary>The present of the day, with what it has been doubled to.</summary>
    public Currency? Newest => HasPresent ? _storedRewards[^1] : null;

    /// <summary>It shows itself once a day; after that it waits behind its button.</summary>
    public bool CanOpenPopup => HasPresent && !_hasShownPopup;

    public List<Currency> GetStreak(int index) => _properties.StreakProperties is { Count: > 0 } streaks ? streaks[index % streaks.Count].Rewards : [];

    /// <summary>In the next quiet moment, when the player can double it. Otherwise it waits, and is doubled for the waiting.</summary>
    public void TryOpenPopup()
    {
        if (!CanOpenPopup) return;
        if (CanDoubleReward)
        {
            if (PopupManagerView.MayInterrupt) OpenPopup();
        }
        else if (!_triedToOpenDailyReward && !RewardIsDoubled)
        {
            _triedToOpenDailyReward = true;
            _showWithoutVideoTime = AntiCheatDateTime.UtcNow.AddMinutes(_properties.MinutesUntilDailyRewardIsShownWithoutAVideo);
        }
        else if (_showWithoutVideoTime <= AntiCheatDateTime.UtcNow)
        {
            if (!RewardIsDoubled) DoubleReward();
            if (PopupManagerView.MayInterrupt) OpenPopup();
        }
    }

    public void OpenPopup()
    {
        (_hasShownPopup, _triedToOpenDailyReward, _showWithoutVideoTime) = (true, false, DateTime.MinValue);
        _popupManager.RequestPopup(new DailyRewardPopupRequest(_streak, _dayIndex, _storedRewards[^1]));
    }

    /// <summary>What today's present is worth to who takes it now: once twice as much, if a video can be shown.</summary>
    public void Double(Currency today, Action<Currency> decided)
    {
        if (HasPresent && CanDoubleReward && !RewardIsDoubled) WatchVideo(decided, () => decided(today));
        else decided(today);
    }

    public void WatchVideo(Action<Currency>? onWatched, Action? onCanceled)
    {
        if (IsBusy) return;
        IsBusy = true;
        Log.Info("每日奖励广告");
        ThirdManager.ShowVedioAd((success, clicked) =>
        {
            IsBusy = false;
            if (!success) onCanceled?.Invoke();
            else onWatched?.Invoke(DoubleReward());
        }, VideoSource.DoubleDailyReward);
    }

    /// <summary>Doubles the newest of the presents that wait, and no other.</summary>
    public Currency DoubleReward()
    {
        RewardIsDoubled = true;
        return _storedRewards[^1] = _storedRewards[^1].Multiply(RewardMultiplier);
    }

    /// <summary>Pays all that waits; icons fly for the newest.</summary>
    public void Collect()
    {
        if (!HasStarted || _hasCollected) return;
        (RewardIsDoubled, _hasCollected) = (false, true);
        if (_dayIndex + 1 == _streak.Count) _gameStats.AddNumberOfDailyBonusStreaksCompleted(1);
        Currency[] rewards = [.. _storedRewards];
        _storedRewards.Clear();
        PresentChangedEvent?.Invoke();
        for (int i = rewards.Length - 1; i >= 0; i--)
            _payout.Pay(new Currencies([rewards[i]]), CurrenciesEarnedReason.DailyReward, new FlyingCurrenciesData(null, i == rewards.Length - 1 ? 1 : 0));
    }

    /// <summary>At noon and in the early evening: of today when today's present still waits, else of tomorrow.</summary>
    public PlannedNotification[] GetNotifications()
    {
        if (!IsEnabled || EndTimestampUTC is not { } end) return [];
        DateTime midnight = AntiCheatDateTime.ConvertToSystemDateTime(end, DateTimeKind.Utc);
        double day = _hasCollected ? 0 : -1;
        return [.. new[] { Plan(day + 0.5, "notification_daily_reward1"), Plan(day + 0.75, "notification_daily_reward2") }.Where(planned => planned.IsValid)];

        PlannedNotification Plan(double days, string key) =>
            new((int)(midnight.AddDays(days) - Time.UtcNow).TotalSeconds, Localization.Key(key), false, (int)NotificationId.DailyRewards);
    }

    public override void Serialize()
    {
        base.Serialize();
        _storage.Set(StreakIndexKey, _streakIndex);
        _storage.Set(DayIndexKey, _dayIndex);
        _storage.Set(HasCollectedKey, _hasCollected);
        _storage.Set(StoredRewardsKey, _storedRewards);
        _storage.Set(ShowDailyRewardWithoutVideoTimeTreshholdKey, _showWithoutVideoTime);
        _storage.Set(TriedToOpenDailyRewardKey, _triedToOpenDailyReward);
        _storage.Set(RewardIsDoubledKey, RewardIsDoubled);
        _storage.Set(HasStoredLastRewardKey, _hasStoredLastReward);
    }

    protected override void OnDayLapsed(TimeSpan timeSinceLapse)
    {
        if (!IsEnabled || !HasStarted) return;
        _triedToOpenDailyReward = _hasShownPopup = false;
        if (timeSinceLapse.TotalDays < 1 && _hasStoredLastReward)
        {
            _hasCollected = false;
            if (++_dayIndex >= _streak.Count) BeginNextStreak();
        }
        else BeginNextStreak();
        _storedRewards.Add(_streak[_dayIndex]);
        _hasStoredLastReward = true;
        PresentChangedEvent?.Invoke();
        TryOpenPopup();
    }

    void BeginNextStreak()
    {
        (_hasCollected, _dayIndex) = (false, 0);
        _streak = GetStreak(++_streakIndex);
    }

    void Begin()
    {
        if (_gameState.Level < _properties.UnlockLevel) _gameState.VisuallyLevelledUpEvent += _ => TryLapseEnabledDay();
        if (!_tutorialManager.InitialTutorialFinished) _tutorialManager.TutorialFinishedEvent += OnTutorialFinished;
        _gameState.SecondsPlayedChangedEvent += LookAtTheClock;
        PresentChangedEvent?.Invoke();
        LookAtTheClock();
    }

    void OnTutorialFinished(Tutorial tutorial)
    {
        if (!_tutorialManager.InitialTutorialFinished) return;
        _tutorialManager.TutorialFinishedEvent -= OnTutorialFinished;
        TryLapseEnabledDay();
    }

    /// <summary>Looks for a new day, in a game that runs over midnight, too.</summary>
    void LookAtTheClock()
    {
        TryLapseEnabledDay();
        TryOpenPopup();
    }

    void TryLapseEnabledDay()
    {
        if (IsEnabled) TryLapseDay();
    }
}
