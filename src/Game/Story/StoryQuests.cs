namespace Lanting;

/// <summary>
/// The tale of the first island: one task after the other, each judged by how the island stands at this moment. How far it has
/// come is the island's own count; nothing else is stored.
/// </summary>
public sealed class StoryQuests(GameState gameState, IReadOnlyList<StoryQuestProperties> quests)
{
    public const IslandId Island = IslandId.Island01;

    /// <summary>Chapters by the first task that no longer belongs to them.</summary>
    static readonly int[] ChapterEnds = [12, 43, 53, 63, 103, 144];

    /// <summary>The tale has reached a task: its number, and the episode to be told now, if there is one.</summary>
    public event Action<int, int?>? Reached;

    /// <summary>From 1; 0 while the tale waits to be begun.</summary>
    public static int Number => Const.JudgeQuest((int)Island);

    /// <summary>None before the beginning and after the end.</summary>
    public StoryQuestProperties? Current => Number > 0 && Number <= quests.Count && quests[Number - 1] is { Measure: not StoryMeasure.End } quest ? quest : null;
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

    /// <summary>Pays a task and goes on to the next one. Anything but the current task is a second tap, and pays nothing.</summary>
    public void Claim(StoryQuestProperties quest, FlyingCurrenciesData flying)
    {
        if (quest != Current || Whereabouts.Island != Island) return;
        foreach (Currency currency in quest.Reward) gameState.EarnCurrencies(currency, CurrenciesEarnedReason.Renwu, flying);
        Rise();
    }

    void Rise()
    {
        int number = Number + 1;
        GameInfo.SetQuestNum((int)Island, number);
        Reached?.Invoke(number, number <= quests.Count ? quests[number - 1].Episode : null);
    }
}
