namespace Lanting;

/// <summary>What popups share: the framed sheet, the title board on its upper edge and the close button on its corner.</summary>
public sealed class PopupFrame
{
    public PopupFrame(SceneObject view, Action close)
    {
        Ui.Image(view, "Panel", Place.Fill(), "ui/panel");
        SceneObject board = Ui.Image(view, "TitleBoard", Place.Top(260, 72, -34), "ui/title").Owner;
        Title = GameText.Create(board, "Title", Place.Fill(24, 0, 24, 4), 30, Palette.Gilded);
        Title.TextField.Typeface = Typeface.Title;
        Title.TextField.Fit = TextFit.Shrink;
        CloseButton = Ui.IconButton(view, "Close", Place.TopRight(56, 56, -18, -18), "ui/close", close);
    }

    public LocalizedText Title { get; }
    public Button CloseButton { get; }
}
