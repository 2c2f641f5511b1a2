/*
 * Shows the player's own portrait, name, number and levels from UserInfo, with a button to the
 * rename panel. The constructor places empty fields and Opened fills them. Renamed calls Opened
 * too, so a new name appears without the card being reopened.
 */
namespace Lanting;

/// <summary>The player's own card: portrait, name, number and ranks, and the way to another name.</summary>
public sealed class XinXiShow : Panel
{
    readonly Image _portrait;
    readonly Text _name;
    readonly LocalizedText _id, _level, _xiulianlevel;

    public XinXiShow(SceneObject box, ModifyName rename) : base(box, Place.Center(600, 340), "card.title")
    {
        _portrait = Ui.Image(View, "Portrait", Place.Left(150, 150, 56, 6));
        SceneObject lines = Ui.Box(View, "Lines", Place.Fill(236, 70, 48, 64));
        lines.Add(new Column { Spacing = 10, StretchItems = true, ChildAlign = Align.Left });
        _name = GameText.Verbatim(lines, "Name", Place.TopStrip(40), "", 28, Palette.Ink, Align.Left);
        _id = GameText.Create(lines, "Id", Place.TopStrip(28), 19, Palette.InkSoft, Align.Left);
        _level = GameText.Create(lines, "Level", Place.TopStrip(28), 19, Palette.Ink, Align.Left);
        _xiulianlevel = GameText.Create(lines, "Cultivation", Place.TopStrip(28), 19, Palette.Ink, Align.Left);
        Button(View, "Rename", Place.BottomRight(130, 50, 48, 56), "card.rename", rename.Show, "ui/button paper");
        WhenClickedBeside(OnCloseClicked);
        // This relies on ModifyName storing the new name in UserInfo before it raises Renamed.
        rename.Renamed += Opened;
    }

    protected override void Opened()
    {
        _portrait.Sprite = PeoplePictures.Avatar(UserInfo.iconIndex);
        // This field takes a finished string, so Named translates at once; the lines below receive
        // localized strings instead. Named also inserts the player's name as a literal.
        _name.Value = FriendText.Named("profile.card_name", NewcomerName.AtHome(UserInfo.niCheng));
        _id.LocalizedString = FriendText.Of("card.id", UserInfo.userID);
        _level.LocalizedString = FriendText.Of("profile.card_level", UserInfo.level);
        _xiulianlevel.LocalizedString = FriendText.Of("profile.card_rank", UserInfo.Level_xl);
    }
}
