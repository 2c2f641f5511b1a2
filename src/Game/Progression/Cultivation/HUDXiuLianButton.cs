namespace Lanting;

/// <summary>The way to practice, once the player is old enough for it.</summary>
public sealed class HUDXiuLianButton(Button disc) : HUDLockedButton(disc, 13)
{
    public override void Initialize(Model model)
    {
        base.Initialize(model);
        PopupManager.PopupClosedEvent += OnPopupClosed;
        ShowThings();
    }

    protected override void OnClicked() => PopupManager.RequestPopup(new XiuLianPopupRequest());

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (PopupManager != null) PopupManager.PopupClosedEvent -= OnPopupClosed;
    }

    /// <summary>Rewards and drops fill the bag, and each of them shows in a window.</summary>
    void OnPopupClosed(PopupRequest request, bool instant) => ShowThings();

    void ShowThings() => ShowNews(IsLocked ? 0 : Const.counts);
}
