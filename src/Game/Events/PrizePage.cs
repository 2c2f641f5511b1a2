namespace Lanting;

/// <summary>All prizes of an event on one page.</summary>
public sealed class PrizePage
{
    const float Gap = 8;

    readonly PrizeEvent _event;
    readonly List<PrizeCard> _cards = [];

    public PrizePage(SceneObject page, PrizeEvent prizes, int columns, Func<GiftPackProperties, ILocalizedString> titleOf, Func<int, string?> pictureOf, Action<string> buy)
    {
        _event = prizes;
        int rows = (prizes.Prizes.Count + columns - 1) / columns;
        Vector2 room = page.Rect.Size, cell = new((room.X - (columns - 1) * Gap) / columns, (room.Y - (rows - 1) * Gap) / rows);
        for (int i = 0; i < prizes.Prizes.Count; i++)
        {
            GiftPackProperties prize = prizes.Prizes[i];
            SceneObject box = Ui.Box(page, "Prize" + i, Place.TopLeft(cell.X, cell.Y, i % columns * (cell.X + Gap), i / columns * (cell.Y + Gap)));
            _cards.Add(box.Add(new PrizeCard(box, prize, titleOf(prize), pictureOf(i), Take, bought => buy(bought.BaseKey))));
        }
        prizes.ChangedEvent += Show;
        Show();
    }

    public void Show()
    {
        foreach (PrizeCard card in _cards) card.Show(_event.StateOf(card.Prize));
    }

    public void Release() => _event.ChangedEvent -= Show;

    void Take(GiftPackProperties prize)
    {
        AudioManager.Play(Clip.ButtonClick);
        _event.Take(prize, reason => Const.ShowDescPanel("", reason, null));
    }
}
