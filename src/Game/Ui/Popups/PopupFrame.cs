namespace Lanting;

/// <summary>
/// What popups share: the framed sheet, the title board on its upper edge and the close button on its corner. Small questions have a
/// thin frame with the title in its red head, so that the heavy one means a place.
/// </summary>
public sealed class PopupFrame
{
    const float BoardMargin = 120, NarrowestBoard = 240, WidestBoard = 520, RoomForClose = 80;

    readonly LocalizedText _title;
    readonly RectTransform _view, _board;
    readonly Image? _smallSheet;

    public PopupFrame(SceneObject view, Action close, bool isSmall = false)
    {
        _view = view.Rect;
        if (isSmall)
        {
            _smallSheet = Ui.Image(view, "Panel", Place.Fill(), "ui/notice head");
            _board = Ui.Box(view, "TitleBoard", Place.TopStrip(32, 6, 52, 52)).Rect;
            _title = GameText.Title(_board.Owner, "Title", Place.Fill(), 22, Palette.Gilded);
            CloseButton = Cross(view, Place.TopRight(46, 46, -13, -13), close);
            return;
        }
        Pieces.Sheet(view, "Panel", Place.Fill());
        _board = Ui.Image(view, "TitleBoard", Place.Top(NarrowestBoard, 72, -36), "ui/title").Rect;
        _title = GameText.Create(_board.Owner, "Title", Place.Fill(46, 0, 46, 6), 30, Palette.Gilded);
        _title.TextField.Typeface = Typeface.Title;
        _title.TextField.Fit = TextFit.Shrink;
        CloseButton = Cross(view, Place.TopRight(56, 56, -16, -16), close);
    }

    public Button CloseButton { get; }

    /// <summary>Those that can be seen: a window may have a sheet with a frame of its own.</summary>
    public static List<Button> CrossesIn(SceneObject view)
    {
        List<Closes> crosses = [];
        view.Collect(crosses);
        return [.. crosses.Where(cross => cross.IsActive).Select(cross => cross.Owner.Need<Button>())];
    }

    /// <summary>The board is as wide as its letters want, and away without any.</summary>
    public ILocalizedString Title
    {
        set
        {
            _title.LocalizedString = value;
            _board.Owner.Active = _title.TextField.Value != "";
            if (_smallSheet != null)
            {
                _smallSheet.Sprite = Pictures.Get(_board.Owner.Active ? "ui/notice head" : "ui/notice");
                return;
            }
            float width = Fonts.Measure(_title.TextField.Value, _title.TextField.Size, Typeface.Title).X + BoardMargin;
            float widest = Math.Clamp(_view.Size.X - RoomForClose, NarrowestBoard, WidestBoard);
            _board.Size = new Vector2(Math.Clamp(width, NarrowestBoard, widest), _board.Size.Y);
        }
    }

    static Button Cross(SceneObject view, in Place place, Action close)
    {
        Button cross = Ui.IconButton(view, "Close", place, "ui/close", close);
        cross.Owner.Add<Closes>();
        return cross;
    }

    sealed class Closes : Component;
}
