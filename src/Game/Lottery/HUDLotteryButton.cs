namespace Lanting;

/// <summary>The way to the wishes. Its bead tells of one that is free today.</summary>
public sealed class HUDLotteryButton(Button disc) : HUDButton(disc)
{
    const string LookedKey = "WishesSeen";

    LotteryPool? _free;
    int _lookedOn;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        PopupManager.PopupClosedEvent += OnPopupClosed;
        game.OwnTown.WhenStanding(() => Watch(game, LookEachDay));
    }

    protected override void OnClicked()
    {
        Progress.Set(LookedKey, AntiCheatDateTime.DayNumber);
        PopupManager.RequestPopup(new LotteryPopupRequest(_free));
    }

    protected override void OnDestroy()
    {
        if (PopupManager != null) PopupManager.PopupClosedEvent -= OnPopupClosed;
    }

    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is LotteryPopupRequest) Look();
    }

    void LookEachDay()
    {
        if (_lookedOn != AntiCheatDateTime.DayNumber) Look();
    }

    void Look()
    {
        (_free, _lookedOn) = (null, AntiCheatDateTime.DayNumber);
        ShowNews(0);
        LotteryManager.FindFreeDraw(pool =>
        {
            if (!this.Exists()) return;
            _free = pool;
            ShowNews(0, true, isSeen: Progress.GetInt(LookedKey) == AntiCheatDateTime.DayNumber);
        });
    }
}
