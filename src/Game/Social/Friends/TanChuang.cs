/*
 * Shows one friend with his figure and facts, and offers a present, a visit or the end of the
 * friendship. Show(friend) sets _friend, on which the button handlers rely, fills the view and
 * then opens the panel. The actions and the parting question share one strip, and Ask switches
 * between them. Presents reports a gift through GivenEvent, while Part asks the server itself and
 * tells the owner through _deleted.
 */
namespace Lanting;

/// <summary>A friend in person: what he wears and has, a present for him, the way to his town, and the end of the friendship.</summary>
public sealed class TanChuang : Panel
{
    readonly FigureWindow _renwu;
    readonly FacePlate _touxiang;
    readonly Text _niCheng;
    readonly LocalizedText _id;
    readonly LocalizedText[] _facts;
    readonly SceneObject _actions, _delete, _given;
    readonly Button _present, _yes;
    readonly Action<FriendBuilding> _deleted;
    /// <summary>
    /// Null until the first Show(friend). The handlers use it without a test, so the panel must be
    /// opened through that overload.
    /// </summary>
    FriendBuilding? _friend;

    /// <param name="deleted">The friendship is over.</param>
    public TanChuang(SceneObject box, Action<FriendBuilding> deleted) : base(box, Place.Center(800, 470, 0, -46), "friends.card")
    {
        _deleted = deleted;
        _renwu = new FigureWindow(View, "Figure", Place.TopLeft(300, 360, 44, 60));
        _touxiang = new FacePlate(View, "Player", Place.TopLeft(80, 80, 368, 62));
        _niCheng = GameText.Verbatim(View, "Name", Place.TopStrip(36, 66, 466, 50), "", 26, Palette.Ink, Align.Left);
        _id = GameText.Create(View, "Id", Place.TopStrip(24, 106, 466, 50), 17, Palette.InkSoft, Align.Left);
        _facts = [.. Enumerable.Range(0, 3).Select(line =>
        {
            SceneObject band = Pieces.Passive(Ui.Image(View, "Band" + line, Place.TopStrip(38, 160 + line * 44, 368, 50), "ui/band")).Owner;
            return GameText.Create(band, "Words", Place.Fill(18, 0, 18, 0), 19, Palette.Ink, Align.Left);
        })];

        _actions = Ui.Box(View, "Actions", Place.BottomStrip(116, 48, 368, 50));
        _present = Button(_actions, "Present", Place.TopLeft(184, 54), "friends.give", Give, "ui/button paper", 20);
        _given = Ui.Box(_actions, "Given", Place.TopLeft(184, 54));
        Pieces.Passive(Ui.Image(_given, "Tick", Place.Left(30, 30, 24, 2), "icon/tick"));
        GameText.Create(_given, "Word", Place.Fill(62, 0, 6, 4), "friends.given", 19, Palette.Jade, Align.Left);
        // The lambda reads _friend at the click, so it visits the friend shown then, not one fixed
        // at construction.
        Button(_actions, "Call", Place.TopRight(184, 54), "friends.visit", () => Visit.Begin(_friend!.Id), size: 20);
        Button(_actions, "Delete", Place.BottomRight(184, 50), "friends.part", () => Ask(true), "ui/button red", 18);

        _delete = Ui.Box(View, "Question", Place.BottomStrip(116, 48, 368, 50));
        GameText.Create(_delete, "Words", Place.TopStrip(48), "friends.part_sure", 19, Palette.Lacquer).TextField.Fit = TextFit.Shrink;
        _yes = Button(_delete, "Yes", Place.BottomLeft(184, 54), "friends.part", Part, "ui/button red", 20);
        Button(_delete, "Keep", Place.BottomRight(184, 54), "friends.keep", () => Ask(false), "ui/button paper", 20);
    }

    public void Show(FriendBuilding friend)
    {
        _friend = friend;
        FriendInfo person = friend.Person;
        _renwu.Dress(person.iconIndex, WornEquipment.Parse(person.Level_zb));
        _touxiang.Show(person.iconIndex, person.level);
        _niCheng.Value = person.niCheng;
        _id.LocalizedString = FriendText.Of("friends.id", friend.Id);
        ILocalizedString[] facts = [FriendText.Rank(person), FriendText.Likes(person), FriendText.Of("friends.ingots_card", Localization.Integer(person.yuanBaoCount))];
        for (int i = 0; i < facts.Length; i++) _facts[i].LocalizedString = facts[i];
        // The panel is reused for different friends, so the button, the question and the present
        // are reset at each showing.
        _yes.Interactable = true;
        Ask(false);
        ShowPresent();
        Show();
    }

    protected override void OnCreate() => Presents.GivenEvent += OnGiven;

    /// <summary>
    /// GivenEvent is static and would keep a destroyed panel subscribed.
    /// </summary>
    protected override void OnDestroy()
    {
        Presents.GivenEvent -= OnGiven;
        base.OnDestroy();
    }

    /// <summary>
    /// The event comes for any friend, also from GiveAll, so other numbers are ignored. Before the
    /// first Show the comparison with null is false.
    /// </summary>
    void OnGiven(int friend)
    {
        if (friend == _friend?.Id) ShowPresent();
    }

    void ShowPresent()
    {
        bool isGiven = Presents.IsGiven(_friend!.Id);
        (_present.Owner.Active, _given.Active, _present.Interactable) = (!isGiven, isGiven, true);
    }

    /// <summary>
    /// The callback handles failure alone. Success returns through GivenEvent to ShowPresent, which
    /// swaps the button for the tick.
    /// </summary>
    void Give()
    {
        _present.Interactable = false;
        Presents.Give(_friend!.Id, () =>
        {
            if (this.Exists()) _present.Interactable = true;
            Const.ShowDescPanel("", "friends.gift_failed", null);
        });
    }

    void Ask(bool isSure) => (_actions.Active, _delete.Active) = (!isSure, isSure);

    void Part()
    {
        // Held in a local because _friend may change before the answer; _deleted must get the
        // friend the request was about.
        FriendBuilding friend = _friend!;
        _yes.Interactable = false;
        Patience patience = new(() => Settle("network.retry"));
        // The server is given Person.friendID here, whereas presents and visits use friend.Id.
        MyGameServer.DeletFriend(friend.Person.friendID, outcome =>
        {
            // Once the wait has run out, its message has been shown and the answer has no further
            // effect.
            if (!patience.End()) return;
            if (outcome == 1 && this.Exists())
            {
                _deleted(friend);
                Hide();
            }
            Settle(outcome == 1 ? "friends.deleted" : MyGameServer.errorMsg);
        });

        void Settle(string message)
        {
            if (this.Exists()) _yes.Interactable = true;
            Const.ShowDescPanel("", message, null);
        }
    }
}
