namespace Lanting;

/// <summary>The prizes of an event on one page.</summary>
public sealed class PrizePage
{
    const float Gap = 8;

    readonly SceneObject _page;
    readonly PrizeEvent _event;
    readonly int _columns;
    readonly Func<GiftPackProperties, ILocalizedString> _titleOf;
    readonly Func<int, string?> _pictureOf;
    readonly Action<string> _buy;
    readonly List<PrizeCard> _cards = [];

    /// <param name="pictureOf">For pages of a single row, which have room for it.</param>
    public PrizePage(SceneObject page, PrizeEvent prizes, int columns, Func<GiftPackProperties, ILocalizedString> titleOf, Func<int, string?> pictureOf, Action<string> buy)
    {
        (_page, _event, _columns, _titleOf, _pictureOf, _buy) = (page, prizes, columns, titleOf, pictureOf, buy);
        LayOut();
        prizes.ChangedEvent += Show;
        Show();
    }

    public void Show()
    {
        foreach (PrizeCard card in _cards) card.Show(_event.StateOf(card.Prize));
    }

    public void Release() => _event.ChangedEvent -= Show;

    void LayOut()
    {
        int count = _event.Prizes.Count, columns = Math.Min(count, _columns), rows = (count + columns - 1) / columns;
        Vector2 room = _page.Rect.Size, cell = new((room.X - (columns - 1) * Gap) / columns, (room.Y - (rows - 1) * Gap) / rows);
        for (int i = 0; i < count; i++)
        {
            GiftPackProperties prize = _event.Prizes[i];
            SceneObject box = Ui.Box(_page, "Prize" + i, Place.TopLeft(cell.X, cell.Y, i % columns * (cell.X + Gap), i / columns * (cell.Y + Gap)));
            _cards.Add(box.Add(new PrizeCard(box, prize, _titleOf(prize), rows == 1 ? _pictureOf(i) : null, Take, bought => _buy(bought.BaseKey))));
        }
    }

    void Take(GiftPackProperties prize)
    {
        AudioManager.Play(Clip.ButtonClick);
        _event.Take(prize, reason => Const.ShowDescPanel("", reason, null));
    }
}
