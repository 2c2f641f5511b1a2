namespace Lanting;

/// <summary>
/// The hour of the fish. Whoever owns a rod may start it; while it runs, spots open on the water, each game at one of them brings
/// fish, and enough fish bring a reward. Without rods and without a running hour there is no fishing.
/// </summary>
public sealed class FishingEvent : IKeeper, IHasNotification
{
    public const int NotificationMinutesBeforeQuestEnd = 15;
    const string IsActiveKey = "IsActive", FishingQuestKey = "FishingQuest", TimesPlayedKey = "TimesPlayed";

    readonly StorageDictionary _storage;
    readonly FishingEventProperties _properties;
    readonly QuestFactory _questFactory;
    readonly GameState _gameState;
    readonly PopupManager _popupManager;
    readonly RoutineRunner _routineRunner;
    readonly Timing _timing;
    FishingMinigame? _currentMinigame;
    int _timesPlayed;
    bool _isPaid;

    public FishingEvent(StorageDictionary storage, FishingEventProperties properties, QuestFactory questFactory, GameState gameState,
        LocalNotificationManager localNotificationManager, PopupManager popupManager, RoutineRunner routineRunner, Timing timing)
    {
        (_storage, _properties, _questFactory, _gameState) = (storage, properties, questFactory, gameState);
        (_popupManager, _routineRunner, _timing) = (popupManager, routineRunner, timing);
        localNotificationManager.HasNotification(this);
        IsActive = storage.Get(IsActiveKey, false);
        _timesPlayed = storage.Get(TimesPlayedKey, 0);
        if (IsActive) StartQuest();
        UpdateActiveLocations();
        gameState.SecondsPlayedChangedEvent += UpdateActiveLocations;
        gameState.BalanceChangedEvent += (_, _, _) => TryStartEvent();
        TryStopQuest();
        TryStopEvent();
    }

    public event Action<bool>? IsActiveChangedEvent;
    public event Action<int>? ActiveLocationsChangedEvent;
    public event Action? QuestStartedEvent;

    /// <summary>Enough fish: the reward waits.</summary>
    public event Action? QuestAchievedEvent;
    public event Action? QuestStoppedEvent;

    /// <summary>There while fishing is: waiting to be started, running, or with a reward to collect.</summary>
    public SpecialQuest? FishingQuest { get; private set; }
    public bool IsActive { get; private set; }

    /// <summary>The player has started his hour.</summary>
    public bool IsQuestStarted => IsActive && FishingQuest is { IsActive: true };

    /// <summary>His hour runs, and its reward isn't earned yet: the line may be cast.</summary>
    public bool CanFish => IsQuestStarted && !FishingQuest!.CanCollect;

    /// <summary>How many spots there should be; may be less than none.</summary>
    public int ActiveLocations { get; private set; }

    /// <summary>Spots that opened since the start of the hour.</summary>
    public int LocationsActiveOverTime => FishingQuest is { IsActive: true } quest
        ? Math.Max(0, (int)((quest.DurationSeconds - quest.TimeLeft.TotalSeconds) / _properties.LocationsIntervalSeconds)) : 0;

    public bool CanStartQuest => _gameState.Balance.GetValue(GameState.FishingRodCurrency) > 0;

    public void OpenQuestPopup()
    {
        if (FishingQuest != null) _popupManager.RequestPopup(new SpecialQuestPopupRequest(FishingQuest, Localization.Key("fishing"), "fishing"));
    }

    /// <summary>The game under way, or a new one.</summary>
    public FishingMinigame StartMinigame()
    {
        if (_currentMinigame != null) return _currentMinigame;
        _currentMinigame = new FishingMinigame(_routineRunner, _timing, _properties.MinigameProperties);
        _currentMinigame.FinishedEvent += OnMinigameFinished;
        _isPaid = false;
        return _currentMinigame;
    }

    /// <summary>Puts the game away. One that was cut short pays, but doesn't use up its spot.</summary>
    public void StopMinigame()
    {
        if (_currentMinigame is not { } minigame) return;
        Pay(minigame.Score, icons: 1);
        minigame.FinishedEvent -= OnMinigameFinished;
        minigame.StopPlaying();
        _currentMinigame = null;
        UpdateActiveLocations();
        TryStopQuest();
        TryStopEvent();
    }

    public PlannedNotification[] GetNotifications()
    {
        if (!IsQuestStarted) return [];
        int seconds = (int)(FishingQuest!.TimeLeft - TimeSpan.FromMinutes(NotificationMinutesBeforeQuestEnd)).TotalSeconds;
        return seconds <= 0 ? [] :
            [new PlannedNotification(seconds, Localization.Format(Localization.Key("fishing_quest_end_notification"), Localization.Integer(NotificationMinutesBeforeQuestEnd)))];
    }

    public void Serialize()
    {
        _storage.Set(IsActiveKey, IsActive);
        _storage.Set(TimesPlayedKey, _timesPlayed);
        if (FishingQuest != null) _storage.Set(FishingQuestKey, FishingQuest.Serialize());
        else _storage.Remove(FishingQuestKey);
    }

    /// <summary>Played to its end: the fish are in the purse before anything is shown, so that nobody loses them by leaving now.</summary>
    void OnMinigameFinished(int score)
    {
        _timesPlayed++;
        Pay(score, icons: 0);
        StorageController.Save();
    }

    void Pay(int score, int icons)
    {
        if (_isPaid) return;
        _isPaid = true;
        if (score == 0) return;
        _gameState.EarnCurrencies(new Currency(GameState.FishCurrency, score), CurrenciesEarnedReason.Fishing, new FlyingCurrenciesData(null, icons));
        Deeds.Count(Deed.Catch);
    }

    void UpdateActiveLocations()
    {
        int count = LocationsActiveOverTime + _properties.StartLocationsActive - _timesPlayed;
        if (count == ActiveLocations) return;
        ActiveLocations = count;
        ActiveLocationsChangedEvent?.Invoke(count);
    }

    void TryStartEvent()
    {
        if (IsActive || !CanStartQuest) return;
        StartQuest();
        _timesPlayed = 0;
        UpdateActiveLocations();
        IsActive = true;
        IsActiveChangedEvent?.Invoke(true);
    }

    /// <summary>Over when nothing runs, nothing waits to be collected, and no rod is left for another hour.</summary>
    void TryStopEvent()
    {
        if (!IsActive || _currentMinigame != null || CanStartQuest || FishingQuest is { } quest && (quest.CanCollect || !quest.IsCompleted && !quest.IsExpired)) return;
        StopQuest();
        IsActive = false;
        IsActiveChangedEvent?.Invoke(false);
    }

    void StartQuest()
    {
        if (FishingQuest != null) return;
        FishingQuest = new SpecialQuest(_storage.GetStorageDict(FishingQuestKey), _properties.QuestProperties, _questFactory, _gameState, _routineRunner);
        FishingQuest.StartedEvent += OnQuestStarted;
        FishingQuest.QuestStateChangedEvent += OnQuestStateChanged;
        FishingQuest.ExpiredEvent += OnQuestExpired;
    }

    /// <summary>Whoever has another rod finds the next hour waiting.</summary>
    void StopQuest()
    {
        if (FishingQuest is not { } quest) return;
        quest.StartedEvent -= OnQuestStarted;
        quest.QuestStateChangedEvent -= OnQuestStateChanged;
        quest.ExpiredEvent -= OnQuestExpired;
        quest.Quest.Release();
        FishingQuest = null;
        ActiveLocations = _timesPlayed = 0;
        _storage.Remove(FishingQuestKey);
        QuestStoppedEvent?.Invoke();
        if (CanStartQuest) StartQuest();
    }

    void TryStopQuest()
    {
        if (_currentMinigame == null && FishingQuest is { IsExpired: true, CanCollect: false }) StopQuest();
    }

    void OnQuestStarted() => QuestStartedEvent?.Invoke();

    void OnQuestStateChanged(QuestState state)
    {
        if (state == QuestState.Completed) StopQuest();
        else if (state == QuestState.Achieved) QuestAchievedEvent?.Invoke();
        TryStopEvent();
    }

    void OnQuestExpired()
    {
        TryStopQuest();
        TryStopEvent();
    }
}
