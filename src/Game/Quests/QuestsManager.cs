/*
 * Creates the managers for ongoing and daily quests, each on its own node of the storage, and
 * passes the change of day to the daily one. The base class decides in TryLapseDay whether a day
 * is over and reports it through OnDayLapsed; the constructor asks once, and a routine asks again
 * at each day's end.
 */
namespace Lanting;

/// <summary>Owns the lasting tasks and those of the day, and gives out new ones at midnight.</summary>
public sealed class QuestsManager : DailyManager
{
    const string OngoingQuestsManagerKey = "OngoingQuestsManager", DailyQuestsManagerKey = "DailyQuestsManager";

    readonly StorageDictionary _storage;

    public QuestsManager(StorageDictionary storage, GameState gameState, GameStats gameStats, RoutineRunner routineRunner, QuestFactory factory, QuestsManagerProperties properties)
        : base(storage)
    {
        _storage = storage;
        OngoingQuestsManager = new OngoingQuestsManager(storage.GetStorageDict(OngoingQuestsManagerKey), properties.OngoingQuestsManagerProperties, factory, gameState);
        DailyQuestsManager = new DailyQuestsManager(storage.GetStorageDict(DailyQuestsManagerKey), properties.DailyQuestsManagerProperties, factory, gameState, gameStats);
        // Has to come after both managers exist, because a day that ended meanwhile calls
        // OnDayLapsed, which uses DailyQuestsManager.
        TryLapseDay();
        routineRunner.StartRoutine(LapseDayRoutine());
    }

    public OngoingQuestsManager OngoingQuestsManager { get; }
    public DailyQuestsManager DailyQuestsManager { get; }

    public override void Serialize()
    {
        base.Serialize();
        _storage.Set(OngoingQuestsManagerKey, OngoingQuestsManager.Serialize());
        _storage.Set(DailyQuestsManagerKey, DailyQuestsManager.Serialize());
    }

    protected override void OnDayLapsed(TimeSpan timeSinceLapse) => DailyQuestsManager.OnDayLapsed();

    IEnumerator LapseDayRoutine()
    {
        while (true)
        {
            // The end is read anew each round. It must be set by then, as Value throws on null.
            yield return new WaitUntilUTCDateTime(EndTimestampUTC!.Value);
            TryLapseDay();
        }
    }
}
