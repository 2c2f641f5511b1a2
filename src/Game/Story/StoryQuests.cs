namespace Lanting;

/// <summary>
/// The tale of the first island: one task after the other, each judged by how the island stands at this moment. How far it has
/// come is the island's own count; the save knows besides what is still to be told.
/// </summary>
public sealed class StoryQuests
{
    public const IslandId Island = IslandId.Island01;

    /// <summary>Beyond that a list is no longer read, nor are the talks that follow.</summary>
    const int MostAtOnce = 10;

    const float SecondsBetweenLooks = 0.2f;
    const string UntoldKey = "untold", EndKey = "TaleEnd";

    static readonly int[] Guided = [AllGuides.TradeTask, TreasureChestTutorial.Quest, KuoJian.Quest];

    /// <summary>Chapters by the first task that no longer belongs to them.</summary>
    static readonly int[] ChapterEnds = [12, 43, 53, 63, 103, 144];

    readonly GameState _gameState;
    readonly IReadOnlyList<StoryQuestProperties> _quests;

    public StoryQuests(GameState gameState, RoutineRunner routineRunner, IReadOnlyList<StoryQuestProperties> quests, OwnTown ownTown)
    {
        (_gameState, _quests) = (gameState, quests);
        ownTown.WhenStanding(() => routineRunner.StartRoutine(Unfold()));
    }

    /// <summary>The tale has reached a task: its number, and the episode to be told now, if there is one.</summary>
    public event Action<int, int?>? Reached;

    /// <summary>The task that the tale has reached, from 1; 0 while it waits to be begun.</summary>
    public static int Number => Const.JudgeQuest((int)Island);

    /// <summary>The task that is under way. None before the beginning and after the end.</summary>
    public StoryQuestProperties? Current => Number > 0 && Number <= _quests.Count && _quests[Number - 1] is { Measure: not StoryMeasure.End } quest ? quest : null;

    /// <summary>What will be told next; none when nothing more is.</summary>
    public int? NextEpisode => _quests.Skip(Number).FirstOrDefault(quest => quest.Episode != null)?.Episode;

    public bool IsOver => Number > 0 && Current == null;

    /// <summary>Episodes that nobody has heard to their end yet: who leaves in the middle of a talk hears it when he comes back.</summary>
    public IReadOnlyList<int> Untold
    {
        get => [.. Lanting.Progress.GetText(UntoldKey).Split(',').Where(episode => int.TryParse(episode, out _)).Select(int.Parse)];
        private set => Lanting.Progress.Set(UntoldKey, string.Join(',', value));
    }

    /// <summary>All tasks are done and all episodes told, and the player hasn't heard that yet.</summary>
    public bool HasEndToTell => IsOver && Untold.Count == 0 && Lanting.Progress.GetInt(EndKey) == 0;

    public static int ChapterNumber => ChapterEnds.Count(end => Number >= end);
    public static ILocalizedString Chapter => Localization.Key($"chapter.{ChapterNumber:00}");

    public static bool IsInFirstChapter => Number < ChapterEnds[0];

    /// <summary>The first of the untold episodes was heard.</summary>
    public void MarkTold() => Untold = [.. Untold.Skip(1)];

    public void MarkEndTold() => Lanting.Progress.Set(EndKey, 1);

    /// <summary>Begins the tale, and passes what asks for nothing.</summary>
    public void GoOn()
    {
        if (Number == 0) GameInfo.SetQuestNum((int)Island, 1);
        else if (Current?.Measure == StoryMeasure.Story) Rise();
    }

    /// <summary>How far the task is. Houses that are gone no longer count.</summary>
    public static int Progress(StoryQuestProperties quest, IsometricIsland island) => quest.Measure switch
    {
        StoryMeasure.Residential => island.kVOResidentialBuildingsOnIsland,
        StoryMeasure.Commercial => island.kVOCommercialBuildingsOnIsland,
        StoryMeasure.Community => island.kVOCommunityBuildingsOnIsland,
        StoryMeasure.Population => island.IslandState.Population,
        StoryMeasure.Happiness => island.IslandState.Happiness,
        StoryMeasure.Employees => island.IslandState.Employees,
        StoryMeasure.Conversions => Const.JudgeDuiHuanNum((int)Island),
        StoryMeasure.Upgrades => Const.JudgeShengJiNum((int)Island),
        StoryMeasure.Expansions => Const.JudgeKuoJianNum((int)Island),
        StoryMeasure.Collections => Const.JudgeShouYiNum((int)Island),
        StoryMeasure.Stored => Const.JudgeHuiShouNum((int)Island),
        StoryMeasure.Level => UserInfo.level,
        _ => 0
    };

    /// <summary>
    /// The finished task, and those after it that the town has done already: they are paid with it. A task that begins a guide
    /// waits for its own turn.
    /// </summary>
    public IReadOnlyList<StoryQuestProperties> Finished(IsometricIsland island)
    {
        List<StoryQuestProperties> finished = [];
        for (int number = Number; number > 0 && number <= _quests.Count && finished.Count < MostAtOnce; number++)
        {
            StoryQuestProperties quest = _quests[number - 1];
            if (quest.Measure == StoryMeasure.Story) continue;
            if (quest.Measure == StoryMeasure.End || Progress(quest, island) < quest.Target || finished.Count > 0 && Guided.Contains(number)) break;
            finished.Add(quest);
        }
        return finished;
    }

    /// <summary>Pays tasks and goes on behind the last of them. Anything but the current one is a second tap, and pays nothing.</summary>
    public void Claim(IReadOnlyList<StoryQuestProperties> finished, FlyingCurrenciesData flying)
    {
        if (finished.Count == 0 || finished[0] != Current || Whereabouts.Island != Island) return;
        foreach (Currency currency in Reward(finished)) _gameState.EarnCurrencies(currency, CurrenciesEarnedReason.Renwu, flying);
        // What asks for nothing has no words for the card.
        for (int i = 0; i < finished.Count; i++)
            do Rise();
            while (Current?.Measure == StoryMeasure.Story);
    }

    public static Currencies Reward(IEnumerable<StoryQuestProperties> finished) => finished.Aggregate(new Currencies(), (sum, quest) => sum + quest.Reward);

    void Rise()
    {
        int number = Number + 1;
        GameInfo.SetQuestNum((int)Island, number);
        int? episode = number <= _quests.Count ? _quests[number - 1].Episode : null;
        if (episode is { } untold) Untold = [.. Untold, untold];
        Reached?.Invoke(number, episode);
    }

    /// <summary>The tale goes on by itself as long as its island is open.</summary>
    IEnumerator Unfold()
    {
        while (true)
        {
            if (IsometricIsland.Current is { IslandId: Island }) GoOn();
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }
}
