/*
 * Builds a Quest for each usable entry of the balance values, gives it its stored part by
 * identifier, and keeps it from then on. A change of state in any of them raises one event with
 * the number of rewards now waiting.
 */
namespace Lanting;

/// <summary>The tasks that are always there, each with its ladder of targets over everything the player ever did.</summary>
public sealed class OngoingQuestsManager
{
    const string OngoingQuestsKey = "OngoingQuests";

    readonly List<Quest> _ongoingQuests = [];

    public OngoingQuestsManager(StorageDictionary storage, OngoingQuestsManagerProperties properties, QuestFactory factory, GameState gameState)
    {
        StorageDictionary stored = storage.GetStorageDict(OngoingQuestsKey);
        foreach (OngoingQuestProperties ongoing in properties.OngoingQuestProperties)
        {
            if (!ongoing.IsUsable()) continue;
            Quest quest = new(stored.GetStorageDict(ongoing.Identifier), ongoing, factory, gameState, QuestProgressOriginType.Zero);
            // Attached after construction, so rewards that wait already at loading raise no event;
            // a listener reads the count once itself, as HUDQuestButton does.
            quest.StateChangedEvent += (_, _) => AchievedQuestCountChangedEvent?.Invoke(OngoingQuestsAchievedCount);
            _ongoingQuests.Add(quest);
        }
    }

    /// <summary>How many rewards wait.</summary>
    public event Action<int>? AchievedQuestCountChangedEvent;

    public IReadOnlyList<Quest> OngoingQuests => _ongoingQuests;
    public int OngoingQuestsAchievedCount => _ongoingQuests.Count(quest => quest.State == QuestState.Achieved);

    public StorageDictionary Serialize()
    {
        StorageDictionary quests = new(), storage = new();
        foreach (Quest quest in _ongoingQuests) quests.Set(quest.Identifier, quest.Serialize());
        storage.Set(OngoingQuestsKey, quests);
        return storage;
    }
}
