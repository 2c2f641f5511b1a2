namespace Lanting.Engine;

/// <summary>One choice of several. The list unfolds over everything else, below the widget or, without room there, above it.</summary>
public sealed class Dropdown(Text caption) : Widget, IPointerClickHandler
{
    const int MostRows = 6;
    const float RowHeight = 44, Margin = 8, UnfoldTime = 0.14f, FoldTime = 0.08f;

    IReadOnlyList<string> _options = [];
    int _selected;
    SceneObject? _list;

    public IReadOnlyList<string> Options
    {
        get => _options;
        set
        {
            _options = value;
            _selected = Math.Clamp(_selected, 0, Math.Max(0, value.Count - 1));
            ShowCaption();
        }
    }

    public int Selected
    {
        get => _selected;
        set
        {
            if (value == _selected || value < 0 || value >= _options.Count) return;
            _selected = value;
            ShowCaption();
            Guard.Raise(Changed, value, this);
        }
    }

    public event Action<int>? Changed;

    public void OnPointerClick(PointerEvent e)
    {
        if (IsUsable && _options.Count > 0 && !_list.Exists()) Unfold();
    }

    internal override void SwitchedOff()
    {
        base.SwitchedOff();
        if (_list.Exists()) _list.Destroy();
    }

    void ShowCaption() => caption.Value = _selected < _options.Count ? _options[_selected] : "";

    void Unfold()
    {
        SceneObject canvas = Owner.GetInParents<Canvas>()!.Owner;
        _list = new SceneObject("Options", Place.Fill());
        _list.Add<CanvasGroup>();
        Image outside = Ui.Image(_list, "Outside", Place.Fill());
        outside.Color = Color.Transparent;
        outside.Owner.Add<Button>().Clicked += Fold;
        SceneObject panel = Ui.Image(_list, "Panel", PlaceIn(canvas.Rect), "ui/card").Owner;
        ScrollView rows = Ui.List(panel, "Rows", Place.Fill(Margin, Margin, Margin, Margin), 0);
        for (int i = 0; i < _options.Count; i++) AddRow(rows.Content.Owner, i);
        _list.SetParent(canvas);
        Run(Move(_list, panel, UnfoldTime, false));
    }

    void AddRow(SceneObject rows, int index)
    {
        Button row = Ui.Button(rows, $"Option{index}", Place.TopStrip(RowHeight), _options[index], () => Choose(index), "ui/band");
        row.Owner.Need<Image>().Color = index == _selected ? Color.White : Color.Transparent;
        Text label = row.Owner.GetInChildren<Text>()!;
        (label.Size, label.Color, label.Fit) = (caption.Size, caption.Color, TextFit.Shrink);
    }

    /// Hangs on the widget's lower or upper edge, as high as its rows.
    Place PlaceIn(RectTransform canvas)
    {
        RectF area = Rect.WorldArea, screen = canvas.Area;
        Vector3 min = canvas.ToLocal(new Vector3(area.Min, 0)), max = canvas.ToLocal(new Vector3(area.Max, 0));
        float height = Math.Min(_options.Count, MostRows) * RowHeight + 2 * Margin, left = min.X - screen.X, bottom = min.Y - screen.Y;
        bool isAbove = bottom < height;
        float edge = isAbove ? max.Y - screen.Y : bottom;
        return new Place(Vector2.Zero, Vector2.Zero, new Vector2(0, isAbove ? 0 : 1), new Vector2(left, edge), new Vector2(max.X - min.X, height));
    }

    void Choose(int index)
    {
        Fold();
        Selected = index;
    }

    void Fold()
    {
        if (!_list.Exists()) return;
        CanvasGroup group = _list.Need<CanvasGroup>();
        group.Interactable = group.TakesPointer = false;
        Run(Move(_list, _list.Find("Panel")!, FoldTime, true));
    }

    static IEnumerator Move(SceneObject list, SceneObject panel, float seconds, bool folds)
    {
        CanvasGroup group = list.Need<CanvasGroup>();
        for (float time = 0; time < seconds; time += Time.UnscaledDelta)
        {
            Show(folds ? 1 - time / seconds : time / seconds);
            yield return null;
            if (!list.Exists()) yield break;
        }
        Show(1);
        if (folds) list.Destroy();

        void Show(float part)
        {
            group.Alpha = part;
            panel.Transform.LocalScale = new Vector3(1, 0.6f + 0.4f * Curves.Pop.At(part), 1);
        }
    }
}
