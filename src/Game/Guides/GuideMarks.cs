namespace Lanting;

/// <summary>Which of the first lessons the player has had: 1 or 0, by their old numbers. The guides themselves know.</summary>
public sealed class GuideMarks
{
    const string IsTakenOverKey = "KnowsMoments";

    /// <summary>With its note among the old marks, and the level above which everybody has had the lesson.</summary>
    static readonly (TutorialType Guide, string Note, int Level)[] Marks =
    [
        (TutorialType.Move, "jznum_5", 5), (TutorialType.CangKu, "cangku_1", 5), (TutorialType.ShangYe, "syjznum_5", 8), (TutorialType.SheShi, "ssjznum_5", 8),
        (TutorialType.Watch, "jznum_14", 8), (TutorialType.TianGongLu, "jznum_20", 17), (TutorialType.XiuLian, "xiulian", Gongnengjiesuo.CultivationLevel), (TutorialType.HaoYou, "haoyou", Gongnengjiesuo.FriendsLevel)
    ];

    public int this[int index] => Const.model?.Game?.TutorialManager.IsTutorialFinished(Marks[index].Guide) == true ? 1 : 0;

    /// <summary>A town of before isn't taught what it is long past.</summary>
    internal static void TakeOver(TutorialManager guides, int level)
    {
        bool isFromBefore = !guides.Storage.Contains(IsTakenOverKey);
        guides.Storage.Set(IsTakenOverKey, true);
        foreach (var (guide, note, past) in Marks)
            if (Progress.GetInt(note) != 0 || isFromBefore && level > past) guides.Find(guide)!.IsCompleted = true;
    }
}
