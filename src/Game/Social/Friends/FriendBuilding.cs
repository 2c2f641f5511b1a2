namespace Lanting;

/// <summary>A friend: a tap on the card tells more of him.</summary>
public sealed class FriendBuilding : PersonCard
{
    readonly Button _present;
    readonly SceneObject _given;

    public FriendBuilding(SceneObject box, FriendInfo friend, Action<FriendBuilding> show) : base(box, friend, friend._id,
        FriendText.Of("friends.points", friend.friendPoint), FriendText.Rank(friend), FriendText.Likes(friend))
    {
        box.Add<Button>().Clicked += () => show(this);
        _present = Action(box, "Present", 0, "friends.give", Give, "ui/button paper");
        _given = Mark(box, "Given", 0, "friends.given");
        Action(box, "Call", 1, "friends.visit", () => Visit.Begin(Id));
        ShowPresent(friend.Friend_give != 2 || Presents.IsGiven(Id));
    }

    protected override void OnCreate() => Presents.GivenEvent += OnGiven;
    protected override void OnDestroy() => Presents.GivenEvent -= OnGiven;

    void Give()
    {
        _present.Interactable = false;
        Presents.Give(Id, () =>
        {
            if (this.Exists()) ShowPresent(false);
            Const.ShowDescPanel("", "friends.gift_failed", null);
        });
    }

    void OnGiven(int friend)
    {
        if (friend != Id || _given.Active) return;
        Person.friendPoint += MyGameServer.PresentPoints;
        Facts[0].LocalizedString = FriendText.Of("friends.points", Person.friendPoint);
        ShowPresent(true);
    }

    void ShowPresent(bool isGiven)
    {
        (_present.Owner.Active, _given.Active) = (!isGiven, isGiven);
        _present.Interactable = true;
    }
}
