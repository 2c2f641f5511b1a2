namespace Lanting;

/// <summary>Somebody whom the player may get to know.</summary>
public sealed class AddFriend : PersonCard
{
    readonly Button _add;
    readonly SceneObject _daiqueren;

    /// <param name="id">Recommended people have only one; who was searched for has the one that was typed in.</param>
    public AddFriend(SceneObject box, FriendInfo person, int id, ILocalizedString about) : base(box, person, id, about,
        FriendText.Of("friends.rank_level", person.Level_xl), FriendText.Ingots(person))
    {
        if (id == person.friendID) Name.Value = FriendText.Named("friends.name", person.niCheng);
        _add = Action(box, "Add", 0, "friends.add", Show, "ui/button paper");
        _daiqueren = Mark(box, "Waiting", 0, "friends.invited");
        _daiqueren.Active = false;
        _add.Owner.Active = id != UserInfo.userID;
        if (id != UserInfo.userID) Action(box, "Visit", 1, "friends.visit", () => Visit.Begin(Id));
    }

    void Show()
    {
        _add.Interactable = false;
        Invitation.Send(Id, isSent =>
        {
            if (!this.Exists()) return;
            (_add.Interactable, _add.Owner.Active, _daiqueren.Active) = (true, !isSent, isSent);
        });
    }
}

/// <summary>Asks somebody to be a friend, and says what became of it.</summary>
public static class Invitation
{
    /// <param name="answered">False also when no answer comes.</param>
    public static void Send(int player, Action<bool> answered)
    {
        Patience patience = new(() =>
        {
            answered(false);
            Const.ShowDescPanel("", "network.retry", null);
        });
        MyGameServer.SendAddFriend(player, outcome =>
        {
            if (!patience.End()) return;
            answered(outcome == 1);
            Const.ShowDescPanel("", outcome == 1 ? "friends.request_sent" : MyGameServer.errorMsg, null);
        });
    }
}
