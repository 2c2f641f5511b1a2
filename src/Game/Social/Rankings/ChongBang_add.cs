/*
 * Shows the card of a player picked from a board, with buttons to befriend or visit him. Show
 * fills the one panel anew for each player and keeps his number in _player, which both buttons
 * use. ShowAdded chooses between the add button and the word that he is a friend or already asked.
 */
namespace Lanting;

/// <summary>Somebody from a board: the player may offer him friendship or visit him. On his own card there is nothing to do.</summary>
public sealed class ChongBang_add : Panel
{
    readonly FacePlate _icon;
    readonly Text _name;
    readonly LocalizedText _id, _level, _addedWord;
    readonly Button _add, _visit;
    readonly SceneObject _added;

    /// <summary>Whom the player has asked since this town opened.</summary>
    readonly HashSet<int> _invited = [];
    int _player;

    public ChongBang_add(SceneObject box) : base(box, Place.Center(560, 330, 0, -30), "ranking.card")
    {
        _icon = new FacePlate(View, "Player", Place.TopLeft(124, 124, 52, 66));
        _name = GameText.Verbatim(View, "Name", Place.TopStrip(38, 72, 204, 44), "", 27, Palette.Ink, Align.Left);
        _id = GameText.Create(View, "Id", Place.TopStrip(26, 116, 204, 44), 18, Palette.InkSoft, Align.Left);
        _level = GameText.Create(View, "Level", Place.TopStrip(26, 146, 204, 44), 18, Palette.InkSoft, Align.Left);
        _add = Button(View, "Add", Place.BottomLeft(214, 58, 52, 48), "friends.add", AddFriend, "ui/button paper", 20);
        _added = Ui.Box(View, "Added", Place.BottomLeft(214, 58, 52, 48));
        Pieces.Passive(Ui.Image(_added, "Tick", Place.Left(30, 30, 34, 3), "icon/tick"));
        _addedWord = GameText.Create(_added, "Word", Place.Fill(72, 0, 6, 6), 20, Palette.Jade, Align.Left);
        _addedWord.TextField.Fit = TextFit.Shrink;
        // Reads _player at the click, so the one button serves whoever is shown then.
        _visit = Button(View, "Call", Place.BottomRight(214, 58, 52, 48), "friends.visit", () => Visit.Begin(_player), size: 20);
    }

    public void Show(PaiHangEntity place)
    {
        _player = place.ph_uId;
        _icon.Show(place.ph_uIcon, place.ph_uLevel);
        _name.Value = FriendText.Named("friends.name", place.ph_uName);
        _id.LocalizedString = FriendText.Of("friends.id", _player);
        _level.LocalizedString = FriendText.Of("friends.level", place.ph_uLevel);
        _visit.Owner.Active = _player != UserInfo.userID;
        ShowAdded();
        Show();
    }

    void ShowAdded()
    {
        // On the player's own card isOther is false, which hides both the button and the word. For
        // others exactly one of them shows: a friend or somebody in _invited gets the word, anyone
        // else the button.
        bool isFriend = MyGameServer.friendList.Exists(friend => friend._id == _player), isKnown = isFriend || _invited.Contains(_player), isOther = _player != UserInfo.userID;
        (_add.Owner.Active, _added.Active, _add.Interactable) = (isOther && !isKnown, isOther && isKnown, true);
        _addedWord.LocalizedString = Localization.Key(isFriend ? "friends.known" : "friends.invited");
    }

    void AddFriend()
    {
        // Copied because the card may show somebody else when the answer comes; _invited must get
        // the one who was asked.
        int player = _player;
        _add.Interactable = false;
        Invitation.Send(player, isSent =>
        {
            if (isSent) _invited.Add(player);
            // Runs after a failure too: the player isn't in _invited then, so the button comes
            // back unlocked for another try.
            if (this.Exists()) ShowAdded();
        });
    }
}
