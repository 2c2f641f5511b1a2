/*
 * Lays out one row of a building's numbers in one of two ways. With a bonus, the title has a fixed
 * width and the amount leaves room for the arrow and the bonus; without one, both spread over the
 * free space. The row is built once, and Show and Hide may then be called in any order, as Show
 * sets every part that depends on the bonus.
 */
namespace Lanting;

/// <summary>One number of a building: what it is now, what it becomes at the next level, and which part of it is borrowed.</summary>
public sealed class InfoLine
{
    const float TitleStart = 50, TitleWidth = 150, Margin = 16;

    readonly SceneObject _row;
    readonly LocalizedText _title, _amount, _bonus;
    readonly Image _icon, _arrow;

    public InfoLine(SceneObject parent, int index, float height)
    {
        // At a height of 40, the row with index 2 starts at 80 and is 35 high, so 5 stay free
        // below it.
        _row = Ui.Image(parent, $"Line{index}", Place.TopStrip(height - 5, index * height), "ui/band").Owner;
        _icon = Ui.Image(_row, "Icon", Place.Left(32, 32, 9));
        _title = GameText.Create(_row, "Title", Place.Left(TitleWidth, 30, TitleStart), 18, Palette.InkSoft, Align.Left);
        _amount = GameText.Create(_row, "Amount", Place.Fill(204, 0, 130, 0), 20, Palette.Ink, Align.Right);
        _arrow = Ui.Image(Ui.Box(_row, "Arrow", Place.Right(22, 22, 96)), "Picture", Place.Center(22, 22), "icon/arrow");
        _arrow.Transform.LocalAngles = new Vector3(0, 0, -90);
        _bonus = GameText.Create(_row, "Bonus", Place.Right(84, 30, 12), 20, Palette.Jade, Align.Right);
        _title.TextField.Fit = _amount.TextField.Fit = _bonus.TextField.Fit = TextFit.Shrink;
    }

    public void Hide() => _row.Active = false;

    public void Show(string icon, ILocalizedString title, ILocalizedString amount, ILocalizedString? bonus)
    {
        _row.Active = true;
        _icon.Sprite = Pictures.Get(icon);
        _title.LocalizedString = title;
        // The text has to be set before the title is placed, because the title's width is measured
        // from it. An amount 60 wide without a bonus keeps the title 2 * 16 + 60 = 92 away from
        // the right edge.
        _amount.LocalizedString = amount;
        _amount.Rect.Set(Place.Fill(204, 0, bonus == null ? Margin : 130, 0));
        // Alone in its row the title has all that the amount leaves.
        _title.Rect.Set(bonus != null ? Place.Left(TitleWidth, 30, TitleStart) : Place.Fill(TitleStart, 0, 2 * Margin + _amount.TextField.PreferredSize.X, 0));
        _arrow.Owner.Active = _bonus.Owner.Active = bonus != null;
        // A missing bonus leaves the old text in place, which does no harm while it is hidden.
        if (bonus != null) _bonus.LocalizedString = bonus;
    }
}
