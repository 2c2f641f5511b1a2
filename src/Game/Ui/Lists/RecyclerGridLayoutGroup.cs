namespace Lanting;

public enum RecyclerConstraint { FixedColumnCount, FixedRowCount }
public enum GridAxis { Horizontal, Vertical }

/// <summary>
/// A long list with few objects. Its size is that of all items; a window of recycled children follows the scrolling, and each
/// is filled for the item it stands for.
/// </summary>
public sealed class RecyclerGridLayoutGroup(ObjectPool objectPool) : LayoutGroup
{
    sealed class Instance(SceneObject item)
    {
        public SceneObject Item => item;
        public int Index { get; set; } = -1;
    }

    readonly List<Instance> _instances = [];
    Vector2 _cellSize = new(100), _spacing;
    int _constraintCount = 2, _recyclerChildCount = 2, _maxChildren = 1, _startIndex;
    float _lastPosition;
    Func<SceneObject, int, bool>? _initCallback;

    /// <summary>Items run along rows or along columns.</summary>
    public GridAxis StartAxis { get; init; }

    /// <summary>A fixed number of columns grows downwards, a fixed number of rows sideways.</summary>
    public RecyclerConstraint Constraint { get; init; }

    public Vector2 CellSize { get => _cellSize; set => Change(ref _cellSize, value); }
    public Vector2 Spacing { get => _spacing; set => Change(ref _spacing, value); }
    public int ConstraintCount { get => _constraintCount; set => Change(ref _constraintCount, Math.Max(1, value)); }

    /// <summary>How many objects exist: those in view, a line before them and the cut ones at both edges.</summary>
    public int RecyclerChildCount { get => _recyclerChildCount; set => Change(ref _recyclerChildCount, Math.Max(1, value)); }

    /// <summary>How many items the list has.</summary>
    public int MaxChildren { get => _maxChildren; set => Change(ref _maxChildren, Math.Max(1, value)); }

    /// <summary>A downward list with its scroll view and as many objects as its size needs.</summary>
    public static RecyclerGridLayoutGroup Create(SceneObject parent, string name, in Place place, Template item, Vector2 cellSize, Vector2 spacing, int columns = 1)
    {
        SceneObject view = Ui.Box(parent, name, place);
        view.Add<GraphicRaycastTarget>();
        int children = ((int)MathF.Ceiling(view.Rect.Size.Y / (cellSize.Y + spacing.Y)) + 2) * columns;
        SceneObject pool = Ui.Box(view, "Pool", Place.Fill()), content = Ui.Box(view, "Content", Place.TopLeft(0, 0)), bar = Ui.Box(view, "Bar", Place.RightStrip(8));
        RecyclerGridLayoutGroup list = content.Add(new RecyclerGridLayoutGroup(pool.Add(new ObjectPool(item, children)))
        {
            CellSize = cellSize, Spacing = spacing, ConstraintCount = columns, RecyclerChildCount = children
        });
        Scrollbar scrollbar = bar.Add(new Scrollbar { Direction = BarDirection.BottomToTop, Handle = Ui.Image(bar, "Handle", Place.Fill(), "ui/scroll").Rect });
        view.Add(new ScrollView { Content = content.Rect, VerticalBar = scrollbar }).WithEnds();
        return list;
    }

    /// <summary>
    /// Begins the list anew; give earlier children back first. The callback fills an object for an item and answers whether
    /// there is such an item; a window larger than the list asks for more than there are.
    /// </summary>
    public void Init(int maxChildren, Func<SceneObject, int, bool> initCallback)
    {
        MaxChildren = maxChildren;
        _initCallback = initCallback;
        (_lastPosition, _startIndex) = (0, 0);
        FillWindow();
    }

    /// <summary>Gives every object back to the pool.</summary>
    public void PushInstances()
    {
        foreach (Instance instance in _instances) objectPool.Push(instance.Item);
        _instances.Clear();
    }

    /// <summary>The data changed: fills everything again where the list stands.</summary>
    public void Refresh()
    {
        PushInstances();
        FillWindow();
    }

    protected override void OnCreate()
    {
        if (Owner.Get<FitToContent>() == null) Owner.Add(new FitToContent { Width = true, Height = true });
    }

    /// <summary>In the very frame in which the list moves, or fast scrolling would show holes.</summary>
    protected override void OnStart()
    {
        if (Owner.GetInParents<ScrollView>() is { } view) view.Moved += _ => Follow();
    }

    protected override void OnLateUpdate() => Follow();

    protected override Vector2 MeasureItems()
    {
        (int columns, int rows) = CellCounts();
        return Vector2.Max(Vector2.Zero, (_cellSize + _spacing) * new Vector2(columns, rows) - _spacing);
    }

    protected override void PlaceItems(Vector2 inner)
    {
        if (Items.Count == 0) return;
        (int columns, int rows) = CellCounts();
        int count = Items.Count, perLine = StartAxis == GridAxis.Horizontal ? columns : rows, lines = (count + perLine - 1) / perLine;
        Vector2 shown = StartAxis == GridAxis.Horizontal
            ? new Vector2(Math.Min(columns, count), Math.Min(rows, lines))
            : new Vector2(Math.Min(columns, lines), Math.Min(rows, count));
        Vector2 pitch = _cellSize + _spacing, needed = pitch * shown - _spacing;
        float left = StartOffset(0, needed.X), top = StartOffset(1, needed.Y);
        foreach (Instance instance in _instances)
        {
            if (!instance.Item.Active) continue;
            int along = instance.Index % perLine, line = instance.Index / perLine;
            (int column, int row) = StartAxis == GridAxis.Horizontal ? (along, line) : (line, along);
            PlaceItem(instance.Item.Rect, left + pitch.X * column, top + pitch.Y * row, _cellSize);
        }
    }

    void Follow()
    {
        if (_maxChildren == _recyclerChildCount) return;
        bool isDownwards = Constraint == RecyclerConstraint.FixedColumnCount;
        float position = isDownwards ? Rect.AnchoredPosition.Y : -Rect.AnchoredPosition.X;
        if (KVOUtilities.Approximately(position, _lastPosition)) return;
        _lastPosition = position;

        float pitch = isDownwards ? _cellSize.Y + _spacing.Y : _cellSize.X + _spacing.X;
        int startIndex = (int)MathF.Floor((position - pitch) / pitch * _constraintCount);
        startIndex = Math.Clamp(startIndex, 0, Math.Max(0, _maxChildren - _recyclerChildCount));
        if (startIndex == _startIndex) return;
        Rotate(startIndex - _startIndex);
        _startIndex = startIndex;
        BindWindow();
    }

    (int Columns, int Rows) CellCounts()
    {
        int lines = (_maxChildren + _constraintCount - 1) / _constraintCount;
        return Constraint == RecyclerConstraint.FixedColumnCount ? (_constraintCount, lines) : (lines, _constraintCount);
    }

    /// <summary>A list that has become shorter begins early enough to be full.</summary>
    void FillWindow()
    {
        _startIndex = Math.Clamp(_startIndex, 0, Math.Max(0, _maxChildren - _recyclerChildCount));
        if (objectPool.AvailableInstances < _recyclerChildCount)
            Log.Warn($"Insufficient elements available. Expected {_recyclerChildCount} elements, found {objectPool.AvailableInstances}");
        for (int i = 0; i < _recyclerChildCount; i++) _instances.Add(new Instance(objectPool.Pop(Owner)));
        BindWindow();
    }

    /// <summary>Only objects that stand for another item now are filled again.</summary>
    void BindWindow()
    {
        for (int i = 0; i < _instances.Count; i++)
        {
            Instance instance = _instances[i];
            if (instance.Index == _startIndex + i) continue;
            instance.Index = _startIndex + i;
            instance.Item.Active = true;
            if (_initCallback?.Invoke(instance.Item, instance.Index) == false) instance.Item.Active = false;
        }
        PlaceNow();
    }

    void Rotate(int by)
    {
        if (Math.Abs(by) >= _instances.Count) return;
        for (; by > 0; by--) Move(0, _instances.Count - 1);
        for (; by < 0; by++) Move(_instances.Count - 1, 0);
    }

    void Move(int from, int to)
    {
        Instance moved = _instances[from];
        _instances.RemoveAt(from);
        _instances.Insert(to, moved);
        moved.Item.SiblingIndex = to;
    }
}
