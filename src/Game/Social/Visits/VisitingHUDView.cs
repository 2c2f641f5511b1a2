namespace Lanting;

/// <summary>Stays over a friend's town: who lives here, what he has, how much he is liked, and the way home.</summary>
public sealed class VisitingHUDView : HUDRegionElement
{
    readonly FacePlate _icon;
    readonly Text _nameText;
    readonly LocalizedText _idText, _cash;
    readonly FangWen _fangWen;

    /// <param name="canvas">Where the sheet for a like opens.</param>
    public VisitingHUDView(SceneObject box, SceneObject canvas)
    {
        SceneObject plate = Pieces.Passive(Ui.Image(box, "Plate", Place.TopLeft(236, 62, 60, 12), "ui/plate")).Owner;
        _nameText = Ui.Text(plate, "Name", Place.TopStrip(30, 4, 50, 14), "", 19, Align.Left);
        (_nameText.Color, _nameText.Typeface, _nameText.Rich, _nameText.Fit) = (Palette.PaperLight, Typeface.Title, false, TextFit.Shrink);
        _idText = GameText.Create(plate, "Id", Place.BottomStrip(22, 8, 50, 14), 14, Palette.Gilded, Align.Left);
        _icon = new FacePlate(box, "Player", Place.TopLeft(88, 88, 12, 5));
        Ui.Box(box, "Likes", Place.Top(130, 40, 9, -240)).With(likes => new HUDLikesAmount(likes));
        _cash = Pieces.Counter(box, "Cash", Place.Top(160, 40, 9, -70), "currency/Cash Medium");

        _fangWen = Panel.Create(canvas, panel => new FangWen(panel));
        HUDDisc.Create(box, "Home", 96, "menu/home", "hud.home", Visit.End).Owner.Rect.Set(Place.BottomRight(96, 96, 16, 24));
        HUDDisc.Create(box, "Like", 84, "menu/like", "hud.like", _fangWen.Show).Owner.Rect.Set(Place.BottomRight(84, 84, 126, 24));
    }

    /// <summary>Whose town it is was learnt before the way here.</summary>
    public void Initialize()
    {
        FriendInfo host = MyGameServer.searchInfo;
        _icon.Show(host.iconIndex, host.level);
        _nameText.Value = host.niCheng;
        _idText.LocalizedString = FriendText.Of("friends.id", host._id);
        _cash.LocalizedString = Localization.Integer(host.yuanBaoCount);
    }
}
