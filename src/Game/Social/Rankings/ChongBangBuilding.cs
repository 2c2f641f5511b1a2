namespace Lanting;

/// <summary>One place on a board: who holds it, with what, and the prize that goes with it. A tap opens the player's card.</summary>
public sealed class ChongBangBuilding : Component
{
    public const float Height = 58;

    const int Medals = 3;

    /// <param name="amount">What the board ranks by, in words.</param>
    public ChongBangBuilding(SceneObject box, PaiHangEntity place, ILocalizedString amount, Action<PaiHangEntity> show)
    {
        box.Add(new Image { Sprite = Pictures.Get(place.ph_uId == UserInfo.userID ? "ui/card gold" : "ui/card") });
        box.Add<Button>().Clicked += () => show(place);
        if (place.ph_rank is >= 1 and <= Medals) Pieces.Passive(Ui.Image(box, "Medal", Place.Left(46, 46, 16, 2), $"icon/place {place.ph_rank}"));
        else Ui.Text(box, "Rank", Place.Left(60, 40, 9, 2), Profile.Text(place.ph_rank), 22).Typeface = Typeface.Title;
        new FacePlate(box, "Player", Place.Left(48, 48, 78, 3)).Show(place.ph_uIcon, place.ph_uLevel);
        GameText.Verbatim(box, "Name", Place.TopLeft(230, 25, 142, 5), place.ph_uName, 19, Palette.Ink, Align.Left);
        GameText.Create(box, "Id", Place.TopLeft(230, 18, 142, 30), 14, Palette.InkSoft, Align.Left).LocalizedString = FriendText.Of("friends.id", place.ph_uId);
        LocalizedText value = GameText.Create(box, "Value", Place.Left(260, 40, 380, 2), 19, Palette.Ink, Align.Left);
        (value.TextField.Fit, value.LocalizedString) = (TextFit.Shrink, amount);
        SceneObject prize = Ui.Box(box, "Prize", Place.Right(390, 46, 16, 1));
        prize.Add(new Row { Spacing = 16, ChildAlign = Align.Right });
        RewardStrip.Fill(prize, place.Reward, 29);
    }
}
