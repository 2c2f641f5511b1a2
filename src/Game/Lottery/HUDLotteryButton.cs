namespace Lanting;

/// <summary>The way to the wishes. Its bead tells of one that is free today.</summary>
public sealed class HUDLotteryButton(Button disc) : HUDButton(disc)
{
    public override void Initialize(Model model)
    {
        base.Initialize(model);
        PopupManager.PopupClosedEvent += OnPopupClosed;
        model.Game!.OwnTown.WhenStanding(Look);
    }

    protected override void OnClicked() => PopupManager.RequestPopup(new LotteryPopupRequest());

    protected override void OnDestroy()
    {
        if (PopupManager != null) PopupManager.PopupClosedEvent -= OnPopupClosed;
    }

    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is LotteryPopupRequest) Look();
    }

    void Look()
    {
        ShowNews(0);
        LotteryManager.FindFreeDraw(() =>
        {
            if (this.Exists()) ShowNews(0, true);
        });
    }
}
