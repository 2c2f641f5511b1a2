namespace Lanting;

/// <summary>What the server counts for one island: the story's progress and the player's actions there.</summary>
public sealed class QuestControl
{
    /// <summary>The island's number, 1 for the first.</summary>
    public int landIndex;
    public int questNum, duiHuanNum, jiaSuNum, shengJiNum, kuoJianNum, shouYiNum, huiShouNum, diaoYuNum;
}
