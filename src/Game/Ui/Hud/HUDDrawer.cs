namespace Lanting;

/// <summary>A button that folds a small board of further ones out to its left. It is there as long as one of them is, and tells when one has news.</summary>
public sealed class HUDDrawer : HUDRegionElement
{
    const float Cell = 64;

    readonly HUDBead _bead;
    bool _isOwnClick;

    public HUDDrawer(SceneObject parent, string name, string picture, string word)
    {
        Disc = HUDDisc.Create(parent, name, Cell, picture, word, OnClicked).Owner;
        _bead = HUDBead.Create(Disc);
        Board = Ui.Image(Disc, "Board", Place.Right(0, 0, Cell + 10), "ui/notice").Owner;
        Board.Add(new Grid { CellSize = new Vector2(Cell), Spacing = new Vector2(32, 16), Columns = 4, ChildAlign = Align.Center, Margins = new Border(22, 18, 22, 26) });
        Board.Add(new FitToContent { Width = true, Height = true });
        Board.Active = Disc.Active = false;
    }

    public SceneObject Disc { get; }

    /// <summary>Where its buttons go.</summary>
    public SceneObject Board { get; }

    /// <summary>The way back from a board that lies open. False when none does.</summary>
    public static bool FoldIn()
    {
        if (Scenes.FindFirst<HUDDrawer>() is not { Board.Active: true } open) return false;
        open.Toggle();
        return true;
    }

    /// <summary>It looks each frame whether there is anything in it.</summary>
    public override void UpdateVisibility() { }

    protected override void OnStart() => Button.AnyClicked += OnAnyClicked;
    protected override void OnDestroy() => Button.AnyClicked -= OnAnyClicked;

    protected override void OnUpdate()
    {
        bool isAnyThere = false, waits = false, isNews = false;
        for (int i = 0; i < Board.ChildCount; i++)
        {
            if (!Board.Child(i).Active) continue;
            isAnyThere = true;
            if (HUDBead.Of(Board.Child(i)) is { } bead) (waits, isNews) = (true, isNews || bead.IsNews);
        }
        Disc.Active = isAnyThere && RegionShowing;
        _bead.Show(waits && !Board.Active, isNews);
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
