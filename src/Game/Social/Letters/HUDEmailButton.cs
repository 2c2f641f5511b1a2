/*
 * Opens the letters on a click and keeps the number on the bead. EmailPoint fetches the letters
 * and counts them anew; it is handed to Watch once the player's own town stands, and runs again
 * whenever the letter popup closes.
 */
namespace Lanting;

/// <summary>The way to the letters. Its bead counts presents that nobody has looked at, and words that nobody has read.</summary>
public sealed class HUDEmailButton(Button disc) : HUDButton(disc)
{
    public override void Initialize(Game game)
    {
        base.Initialize(game);
        PopupManager.PopupClosedEvent += OnPopupClosed;
        game.OwnTown.WhenStanding(() => Watch(game, EmailPoint));
    }

    protected override void OnClicked() => PopupManager.RequestPopup(new EmailPopupRequest());

    protected override void OnDestroy()
    {
        if (PopupManager != null) PopupManager.PopupClosedEvent -= OnPopupClosed;
    }

    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is EmailPopupRequest) EmailPoint();
    }

    void EmailPoint() => MyGameServer.GetAllEmails(outcome =>
    {
        // A delivery not yet claimed isn't counted among the words. Two unread messages and one
        // present neither read nor claimed give 3.
        if (outcome == 1 && this.Exists()) ShowNews(MyGameServer.emailList_xx.Count(letter => letter is { isLingQu: true, isYiDu: false })
            + MyGameServer.emailList_xt.Count(letter => letter is { isLingQu: false, isYiDu: false }));
    });
}
