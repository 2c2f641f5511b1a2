namespace Lanting;

/// <summary>Somebody asks to be friends.</summary>
public sealed class FriendsApplication : PersonCard
{
    readonly Button _agree, _no;
    readonly SceneObject _refused;
    readonly Action<FriendsApplication> _agreed;

    /// <param name="agreed">The card is no longer needed.</param>
    public FriendsApplication(SceneObject box, FriendInfo person, Action<FriendsApplication> agreed) : base(box, person, person._id, FriendText.Likes(person), FriendText.Rank(person))
    {
        _agreed = agreed;
        _agree = Action(box, "Agree", 0, "friends.accept", Agree);
        _no = Action(box, "No", 1, "friends.refuse", No, "ui/button paper");
        _refused = Mark(box, "Refused", 0, "friends.declined");
        _refused.Active = false;
    }

    void Agree() => Answer(MyGameServer.AgreeFriend, "friends.added", () => _agreed(this));

    void No() => Answer(MyGameServer.RefuseFriend, "friends.refused", () => (_agree.Owner.Active, _no.Owner.Active, _refused.Active) = (false, false, true));

    void Answer(Action<int, Action<int>> send, string words, Action done)
    {
        _agree.Interactable = _no.Interactable = false;
        Patience patience = new(() => Settle("network.retry"));
        send(Person.friendID, outcome =>
        {
            if (!patience.End()) return;
            if (outcome == 1 && this.Exists()) done();
            Settle(outcome == 1 ? words : MyGameServer.errorMsg);
        });

        void Settle(string message)
        {
            if (this.Exists()) _agree.Interactable = _no.Interactable = true;
            Const.ShowDescPanel("", message, null);
        }
    }
}
