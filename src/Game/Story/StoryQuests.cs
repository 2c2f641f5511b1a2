namespace Lanting;

/// <summary>
/// The tale of the first island: one task after the other, each judged by how the island stands at this moment. How far it has
/// come is the island's own count; nothing else is stored.
/// </summary>
public sealed class StoryQuests(GameState gameState, IReadOnlyList<StoryQuestProperties> quests)
{
    public const IslandId Island = IslandId.Island01;

    /// <summary>Beyond that a list is no longer read, nor are the talks that follow.</summary>
    const int MostAtOnce = 10;

    static readonly int[] Guided = [AllGuides.TradeTask, TreasureChestTutorial.Quest, KuoJian.Quest];

    /// <summary>Chapters by the first task that no longer belongs to them.</summary>
    static readonly int[] ChapterEnds = [12, 43, 53, 63, 103, 144];

    /// <summary>The tale has reached a task: its number, and the episode to be told now, if there is one.</summary>
    public event Action<int, int?>? Reached;

    /// <summary>From 1; 0 while the tale waits to be begun.</summary>
    public static int Number => Const.JudgeQuest((int)Island);

    /// <summary>None before the beginning and after the end.</summary>
    public StoryQuestProperties? Current => Number > 0 && Number <= quests.Count && quests[Number - 1] is { Measure: not StoryMeasure.End } quest ? quest : null;

    /// <summary>What will be told next; none when nothing more is.</summary>
    public int? NextEpisode => quests.Skip(Number).FirstOrDefault(quest => quest.Episode != null)?.Episode;

    public bool IsOver => Number > 0 && Current == null;

    public static int ChapterNumber => ChapterEnds.Count(end => Number >= end);
    public static ILocalizedString Chapter => Localization.Key($"chapter.{ChapterNumber:00}");

    public static bool IsInFirstChapter => Number < ChapterEnds[0];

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
        for (int number = Number; number > 0 && number <= quests.Count && finished.Count < MostAtOnce; number++)
        {
            StoryQuestProperties quest = quests[number - 1];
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
        foreach (Currency currency in Reward(finished)) gameState.EarnCurrencies(currency, CurrenciesEarnedReason.Renwu, flying);
        foreach (StoryQuestProperties quest in finished)
        {
            while (Current != quest && Current?.Measure == StoryMeasure.Story) Rise();
            Rise();
        }
    }

    public static Currencies Reward(IEnumerable<StoryQuestProperties> finished) => finished.Aggregate(new Currencies(), (sum, quest) => sum + quest.Reward);

    void Rise()
    {
        int number = Number + 1;
        GameInfo.SetQuestNum((int)Island, number);
        Reached?.Invoke(number, number <= quests.Count ? quests[number - 1].Episode : null);
    }
}
