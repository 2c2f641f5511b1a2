/*
 * Restores today's tasks from storage, draws new ones when a day lapses, and keeps the statistics
 * and the listeners up to date. Each task is a Quest that this class creates, listens to and
 * releases. When a task changes state, the collected ones are counted again into GameStats and
 * RewardsChangedEvent follows. The quest for finishing them all is built after that count, because
 * a quest counted from zero reads its number on creation.
 */
namespace Lanting;

/// <summary>Today's tasks, at most three, and the one for finishing them all. What waits for its reward at midnight is gone.</summary>
public sealed class DailyQuestsManager
{
    const string DailyQuestsKey = "DailyQuests", DailyQuestGroupIndexKey = "DailyQuestGroupIndex", AllDailyQuestsQuestKey = "AllDailyQuestsQuest";
    const int MaxDailyQuests = 3;

    readonly DailyQuestsManagerProperties _properties;
    readonly QuestFactory _factory;
    readonly GameState _gameState;
    readonly GameStats _gameStats;
    readonly List<Quest> _dailyQuests = [];
    /// <summary>
    /// Null until a first group was drawn, which is not the same as 0: the next draw then takes
    /// group 0 and not 1.
    /// </summary>
    int? _dailyQuestGroupIndex;

    public DailyQuestsManager(StorageDictionary storage, DailyQuestsManagerProperties properties, QuestFactory factory, GameState gameState, GameStats gameStats)
    {
        (_properties, _factory, _gameState, _gameStats) = (properties, factory, gameState, gameStats);
        if (storage.Contains(DailyQuestGroupIndexKey)) _dailyQuestGroupIndex = storage.Get(DailyQuestGroupIndexKey, 0);
        StorageDictionary stored = storage.GetStorageDict(DailyQuestsKey);
        foreach (string identifier in stored.InternalDictionary.Keys.ToList()) Add(identifier, stored.GetStorageDict(identifier));
        CountCompleted();
        AllDailyQuestsQuest = CreateAllDailyQuestsQuest(storage.GetStorageDict(AllDailyQuestsQuestKey));
    }

    public event Action? DailyQuestsChangedEvent;

    /// <summary>A reward waits, or was taken.</summary>
    public event Action? RewardsChangedEvent;

    public IReadOnlyList<Quest> DailyQuests => _dailyQuests;
    /// <summary>
    /// Counts tasks whose reward was taken; one that is merely reached is Achieved and not counted
    /// yet.
    /// </summary>
    public int DailyQuestsCompleted => _dailyQuests.Count(quest => quest.State == QuestState.Completed);

    /// <summary>One of today's tasks is done and not yet paid.</summary>
    public bool HasReward => _dailyQuests.Exists(quest => quest.State == QuestState.Achieved) || AllDailyQuestsQuest?.State == QuestState.Achieved;

    /// <summary>None when the balance values don't describe it.</summary>
    public Quest? AllDailyQuestsQuest { get; private set; }

    public void OnDayLapsed() => GenerateDailyQuests();

    /// <summary>Takes the next group of tasks, and draws three of them.</summary>
    public void GenerateDailyQuests()
    {
        DiscardDailyQuests();
        if (_properties.QuestGroupProperties.Count == 0) Log.Error("There is no group of daily quests.");
        else
        {
            // Null + 1 is null, so the first draw gives 0. After that it climbs and stays on the
            // last group: with three groups the draws run 0, 1, 2, 2, 2.
            _dailyQuestGroupIndex = Math.Clamp(_dailyQuestGroupIndex + 1 ?? 0, 0, _properties.QuestGroupProperties.Count - 1);
            // A copy, so that shuffling leaves the balance values in their order.
            List<string> identifiers = [.. _properties.QuestGroupProperties[_dailyQuestGroupIndex.Value].Identifiers];
            Dice.Shuffle(identifiers);
            // Three are taken before Add checks them, so an unusable one is not replaced and the
            // day has fewer tasks.
            foreach (string identifier in identifiers.Take(MaxDailyQuests)) Add(identifier, new StorageDictionary());
        }
        CountCompleted();
        AllDailyQuestsQuest?.Release();
        AllDailyQuestsQuest = CreateAllDailyQuestsQuest(new StorageDictionary());
        DailyQuestsChangedEvent?.Invoke();
        RewardsChangedEvent?.Invoke();
    }

    /// <summary>
    /// Leaves the count in the statistics alone and raises no event of its own; GenerateDailyQuests
    /// does both afterwards.
    /// </summary>
    public void DiscardDailyQuests()
    {
        foreach (Quest quest in _dailyQuests)
        {
            quest.StateChangedEvent -= OnStateChanged;
            quest.Release();
        }
        _dailyQuests.Clear();
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary quests = new(), storage = new();
        foreach (Quest quest in _dailyQuests) quests.Set(quest.Identifier, quest.Serialize());
        storage.Set(DailyQuestsKey, quests);
        storage.SetOrRemove(DailyQuestGroupIndexKey, _dailyQuestGroupIndex);
        if (AllDailyQuestsQuest != null) storage.Set(AllDailyQuestsQuestKey, AllDailyQuestsQuest.Serialize());
        return storage;
    }

    /// <summary>A task that the balance values no longer know is left out.</summary>
    void Add(string identifier, StorageDictionary storage)
    {
        if (_properties.DailyQuestProperties.FirstOrDefault(daily => daily.Identifier == identifier) is not { } properties || !properties.IsUsable()) return;
        Quest quest = new(storage, properties, _factory, _gameState, QuestProgressOriginType.Current);
        // Too late for a state that the constructor of Quest has set already, so callers run
        // CountCompleted after their last Add.
        quest.StateChangedEvent += OnStateChanged;
        _dailyQuests.Add(quest);
    }

    /// <summary>It counts the tasks collected today.</summary>
    Quest? CreateAllDailyQuestsQuest(StorageDictionary storage)
    {
        DailyQuestProperties properties = _properties.AllDailyQuestsQuestTargetProperties;
        if (!properties.IsUsable()) return null;
        Quest all = new(storage, properties, _factory, _gameState, QuestProgressOriginType.Zero);
        all.StateChangedEvent += (_, _) => RewardsChangedEvent?.Invoke();
        return all;
    }

    /// <summary>
    /// Collect goes through InProgress before the final state, so one payment can come here twice.
    /// Counting afresh instead of adding one keeps the number right.
    /// </summary>
    void OnStateChanged(Quest quest, QuestState state)
    {
        CountCompleted();
        RewardsChangedEvent?.Invoke();
    }

    void CountCompleted() => _gameStats.DailyQuestsCompleted = DailyQuestsCompleted;
}
