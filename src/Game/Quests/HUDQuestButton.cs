namespace Lanting;

/// <summary>The way to the quests; its bead counts the rewards that wait.</summary>
public sealed class HUDQuestButton(Button disc) : HUDButton(disc)
{
    OngoingQuestsManager? _ongoingQuestsManager;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _ongoingQuestsManager = model.Game!.QuestsManager.OngoingQuestsManager;
        _ongoingQuestsManager.AchievedQuestCountChangedEvent += ShowNews;
        ShowNews(_ongoingQuestsManager.OngoingQuestsAchievedCount);
    }

    protected override void OnClicked() => PopupManager.RequestPopup(new QuestPopupRequest(false));

    protected override void OnDestroy()
    {
        if (_ongoingQuestsManager != null) _ongoingQuestsManager.AchievedQuestCountChangedEvent -= ShowNews;
    }
}
