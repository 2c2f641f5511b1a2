namespace Lanting;

/// <summary>The way to the friends; its bead counts who asks to be one.</summary>
public sealed class HUDFriendsButton(Button disc) : HUDLockedButton(disc, Gongnengjiesuo.FriendsLevel)
{
    protected override bool IsLocked => !FriendsPopup.HasNeighbours;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        PopupManager.PopupClosedEvent += OnPopupClosed;
        Watch(game, Look);
    }

    protected override void OnClicked() => PopupManager.RequestPopup(new FriendsPopupRequest(FriendsPopup.FriendList));

    protected override void OnDestroy()
    {
        if (PopupManager != null) PopupManager.PopupClosedEvent -= OnPopupClosed;
        base.OnDestroy();
    }

    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is FriendsPopupRequest) Look();
    }

    void Look()
    {
        if (IsLocked)
        {
            MyGameServer.GetFriendList(_ =>
            {
                if (this.Exists() && !IsLocked) Look();
            });
            return;
        }
        // Who has found friends before his level brings the button needs it now.
        UpdateLock();
        Owner.GetInParents<HUDArrivals>()?.Bring(Owner);
        MyGameServer.GetFriendRequestCount(count =>
        {
            if (this.Exists()) ShowNews(count);
        });
    }
}
