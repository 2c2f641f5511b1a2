namespace Lanting;

/// <summary>The way to the quests; its bead counts the rewards that wait, and is there without a number for those of today.</summary>
public sealed class HUDQuestButton(Button disc) : HUDButton(disc)
{
    QuestsManager? _quests;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _quests = game.QuestsManager;
        _quests.OngoingQuestsManager.AchievedQuestCountChangedEvent += ShowRewards;
        _quests.DailyQuestsManager.RewardsChangedEvent += ShowRewards;
        ShowRewards();
    }

    /// <summary>To the lasting ones: the page of today has a bead of its own.</summary>
    protected override void OnClicked() => PopupManager.RequestPopup(new QuestPopupRequest(openDailyQuests: false));

    protected override void OnDestroy()
    {
        if (_quests == null) return;
        _quests.OngoingQuestsManager.AchievedQuestCountChangedEvent -= ShowRewards;
        _quests.DailyQuestsManager.RewardsChangedEvent -= ShowRewards;
    }

    void ShowRewards() => ShowRewards(_quests!.OngoingQuestsManager.OngoingQuestsAchievedCount);
    void ShowRewards(int count) => ShowNews(count, _quests!.DailyQuestsManager.HasReward);
}
