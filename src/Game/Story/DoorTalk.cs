namespace Lanting;

/// <summary>Who has only looked at a house may meet somebody at its door: one time in five, once the town is no longer new.</summary>
public static class DoorTalk
{
    const int LooksPerStory = 5, StoryCount = 40, LastQuietQuest = 5, LastQuietLevel = 6;

    public static void AfterLook()
    {
        if (Const.JudgeQuest((int)IslandId.Island01) <= LastQuietQuest || UserInfo.level <= LastQuietLevel || Dice.Range(0, LooksPerStory) != 0) return;
        GameEvents.Invoke(new CitizenStoryEvent(CitizenStory.Draw(StoryCount)));
    }
}
