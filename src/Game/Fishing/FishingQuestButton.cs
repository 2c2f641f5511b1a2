namespace Lanting;

/// <summary>The running hour on the display: how much of the catch is in, and whether its reward waits.</summary>
public sealed class FishingQuestButton(SceneObject box) : QuestButton(box)
{
    FishingEvent? _fishingEvent;

    public void Initialize(FishingEvent fishingEvent)
    {
        Initialize(fishingEvent.FishingQuest!.Quest);
        _fishingEvent = fishingEvent;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _fishingEvent = null;
    }

    protected override void OnClicked() => _fishingEvent?.OpenQuestPopup();
}
