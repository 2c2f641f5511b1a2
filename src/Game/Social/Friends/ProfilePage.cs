/*
 * Lays out the player's own profile on a given page and fills it from UserInfo. The constructor
 * builds the parts with empty texts, so Show has to run before anything about the player appears.
 * Show also handles Renamed and Changed, which redraws the page after the rename or face panel has
 * altered UserInfo. The buttons open those two panels or copy the player's number.
 */
namespace Lanting;

/// <summary>The player as others see him: his figure, name, number and ranks, and the ways to another name and face.</summary>
public sealed class ProfilePage
{
    /// <summary>
    /// The order is tied to the facts array in Show: rank, level, likes, ingots. A new fact needs
    /// an entry in both places, since Show writes to _facts by index.
    /// </summary>
    static readonly string[] Icons = ["icon/lotus", "icon/star", "icon/thumb", "currency/Cash Medium"];

    readonly FigureWindow _renwu;
    readonly FacePlate _touxiang;
    readonly Text _name;
    readonly LocalizedText _id;
    readonly LocalizedText[] _facts;

    public ProfilePage(SceneObject page, ModifyName rename, ModifyPicture faces)
    {
        _renwu = new FigureWindow(page, "Figure", Place.TopLeft(360, 440));
        _touxiang = new FacePlate(page, "Player", Place.TopLeft(116, 116, 400, 6));
        Panel.Button(page, "Face", Place.TopLeft(116, 44, 400, 140), "profile.face", faces.Show, "ui/button paper", 17);
        SceneObject plate = Pieces.Passive(Ui.Image(page, "Plate", Place.TopStrip(60, 12, 540, 28), "ui/band")).Owner;
        _name = GameText.Verbatim(plate, "Name", Place.Fill(20, 0, 140, 0), "", 28, Palette.Ink, Align.Left);
        Panel.Button(plate, "Rename", Place.Right(122, 46, 8, 0), "card.rename", rename.Show, "ui/button paper", 18);
        SceneObject number = Pieces.Passive(Ui.Image(page, "Number", Place.TopStrip(60, 84, 540, 28), "ui/band")).Owner;
        _id = GameText.Create(number, "Id", Place.Fill(20, 0, 140, 0), 20, Palette.InkSoft, Align.Left);
        Panel.Button(number, "Copy", Place.Right(122, 46, 8, 0), "profile.copy", Copy_ID, "ui/button paper", 18);
        Ui.Image(page, "Divider", Place.TopStrip(12, 204, 400, 28), "ui/divider").TakesPointer = false;
        // Two cards to a row: index 3 gives column 1 and row 1, so it stands at 400 + 332 = 732
        // across and 236 + 106 = 342 down.
        _facts = [.. Icons.Select((icon, i) =>
        {
            SceneObject fact = Pieces.Passive(Ui.Image(page, "Fact" + i, Place.TopLeft(318, 92, 400 + i % 2 * 332, 236 + i / 2 * 106), "ui/card")).Owner;
            Pieces.Passive(Ui.Image(fact, "Icon", Place.Left(52, 52, 20, 2), icon)).KeepAspect = true;
            LocalizedText words = GameText.Create(fact, "Words", Place.Fill(88, 4, 14, 8), 20, Palette.Ink, Align.Left);
            words.TextField.Fit = TextFit.Shrink;
            return words;
        })];
        rename.Renamed += Show;
        faces.Changed += Show;
    }

    /// <summary>
    /// Reads everything anew from UserInfo, so callers must change UserInfo before they call it or
    /// raise an event that leads here.
    /// </summary>
    public void Show()
    {
        _renwu.Dress(UserInfo.iconIndex, WornEquipment.Current);
        _touxiang.Show(UserInfo.iconIndex, UserInfo.level);
        _name.Value = NewcomerName.AtHome(UserInfo.niCheng);
        _id.LocalizedString = FriendText.Of("friends.id", UserInfo.userID);
        ILocalizedString[] facts =
        [
            FriendText.Of("friends.rank", Const.XiuLian(UserInfo.Level_xl)), FriendText.Of("friends.level_full", UserInfo.level),
            FriendText.Of("friends.likes", Localization.Integer(UserInfo.likeCount)), FriendText.Of("friends.ingots", Localization.Integer(UserInfo.yuanBaoCount))
        ];
        for (int i = 0; i < facts.Length; i++) _facts[i].LocalizedString = facts[i];
    }

    static void Copy_ID()
    {
        // Profile.Text writes the number without marks between its digits, the same form the id
        // line shows.
        Desktop.Clipboard = Profile.Text(UserInfo.userID);
        Const.ShowDescPanel("", "profile.id_copied", null);
    }
}
