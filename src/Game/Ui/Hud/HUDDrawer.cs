namespace Lanting;

/// <summary>A button that folds a small board of further ones out to its left. It is there as long as one of them is, and tells when one has news.</summary>
public sealed class HUDDrawer : Component
{
    const float Cell = 64;

    readonly SceneObject _disc, _news;
    bool _isOwnClick;

    public HUDDrawer(SceneObject parent, string name, string picture, string word)
    {
        _disc = HUDDisc.Create(parent, name, Cell, picture, word, OnClicked).Owner;
        _news = Ui.Image(_disc, "New", Place.TopRight(22, 22, 0, -2), "ui/badge").Owner;
        Board = Ui.Image(_disc, "Board", Place.Right(0, 0, Cell + 10), "ui/notice").Owner;
        Board.Add(new Grid { CellSize = new Vector2(Cell), Spacing = new Vector2(14, 16), Columns = 3, ChildAlign = Align.Center, Margins = new Border(22, 18, 22, 26) });
        Board.Add(new FitToContent { Width = true, Height = true });
        Board.Active = _disc.Active = false;
    }

    /// <summary>The knob that puts this button away with the others.</summary>
    public KaiGuan? Fold { get; init; }

    /// <summary>Where its buttons go.</summary>
    public SceneObject Board { get; }

    /// <summary>The way back from a board that lies open. False when none does.</summary>
    public static bool FoldIn()
    {
        if (Scenes.FindFirst<HUDDrawer>() is not { Board.Active: true } open) return false;
        open.Toggle();
        return true;
    }

    protected override void OnStart() => Button.AnyClicked += OnAnyClicked;
    protected override void OnDestroy() => Button.AnyClicked -= OnAnyClicked;

    protected override void OnUpdate()
    {
        bool isAnyThere = false, hasNews = false;
        for (int i = 0; i < Board.ChildCount; i++)
        {
            if (!Board.Child(i).Active) continue;
            isAnyThere = true;
            hasNews |= Board.Child(i).Find("New") is { Active: true };
        }
        (_disc.Active, _news.Active) = (isAnyThere && (hasNews || Board.Active || Fold is not { IsOut: false }), hasNews && !Board.Active);
    }

    void OnClicked()
    {
        _isOwnClick = true;
        Toggle();
    }

    void Toggle()
    {
        Board.Active = !Board.Active;
        AudioManager.Play(Clip.ToggleClick);
    }

    /// <summary>Any other button is a choice, from the board or beside it: the board has served.</summary>
    void OnAnyClicked()
    {
        if (!_isOwnClick) Board.Active = false;
        _isOwnClick = false;
    }
}
