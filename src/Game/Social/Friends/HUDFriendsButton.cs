namespace Lanting;

/// <summary>The way to the friends; its bead counts who asks to be one.</summary>
public sealed class HUDFriendsButton(Button disc) : HUDLockedButton(disc, FriendsPopup.Level)
{
    const float SecondsBetweenLooks = 60;

    int _requests;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        PopupManager.PopupClosedEvent += OnPopupClosed;
        model.Game!.GameRoutineRunner.StartRoutine(Watch());
    }

    /// <summary>To what the bead tells of, else to the friends.</summary>
    protected override void OnClicked() => PopupManager.RequestPopup(new FriendsPopupRequest(_requests > 0 ? FriendsPopup.FriendApplication : FriendsPopup.FriendList));

    protected override void OnDestroy()
    {
        if (PopupManager != null) PopupManager.PopupClosedEvent -= OnPopupClosed;
        base.OnDestroy();
    }

    IEnumerator Watch()
    {
        while (this.Exists())
        {
            Look();
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is FriendsPopupRequest) Look();
    }

    void Look()
    {
        if (IsLocked) return;
        MyGameServer.GetFriendRequestCount(count =>
        {
            if (this.Exists()) ShowNews(_requests = count);
        });
    }
}
