namespace Lanting.Engine;

/// <summary>
/// Places its children, in step 8 of a frame and only after something about them changed. An item counts with its own size
/// unless a LayoutElement wishes for another or a FitToContent gives it one.
/// </summary>
public abstract class LayoutGroup : Component
{
    Border _margins;
    Align _childAlign;

    public Border Margins { get => _margins; set => Change(ref _margins, value); }
    public Align ChildAlign { get => _childAlign; set => Change(ref _childAlign, value); }

    /// <summary>Any size, child or text change below does this by itself.</summary>
    public void MarkForRebuild()
    {
        if (OwnerOrNone is { IsActive: true } owner) LayoutPass.Mark(owner);
    }

    /// <summary>When sizes are needed in this very call.</summary>
    public static void RebuildNow(SceneObject root)
    {
        List<LayoutGroup> groups = [];
        root.Collect(groups);
        foreach (LayoutGroup group in groups) LayoutPass.Mark(group.Owner);
        LayoutPass.Run();
    }

    /// <summary>Active children that do not ignore layout, in order.</summary>
    protected List<RectTransform> Items { get; } = [];

    /// <summary>Preferred size without margins.</summary>
    protected abstract Vector2 MeasureItems();

    /// <summary>Gets the group's own size without margins.</summary>
    protected abstract void PlaceItems(Vector2 inner);

    /// <summary>Where a block of the needed size begins, from the left edge (axis 0) or the upper one (axis 1).</summary>
    protected float StartOffset(int axis, float needed)
    {
        (float before, float after, float size) = axis == 0 ? (_margins.Left, _margins.Right, Rect.Size.X) : (_margins.Top, _margins.Bottom, Rect.Size.Y);
        int share = axis == 0 ? (int)_childAlign % 3 : (int)_childAlign / 3;
        return before + (size - before - after - needed) * share / 2;
    }

    /// <summary>Left and top are measured from the group's edges.</summary>
    protected void PlaceItem(RectTransform item, float left, float top, Vector2 size)
    {
        Vector2 corner = new(0, 1);
        (item.AnchorMin, item.AnchorMax) = (corner, corner);
        if (item.Owner.Get<FitToContent>() is { Enabled: true } fit)
            size = new Vector2(fit.Width ? item.SizeDelta.X : size.X, fit.Height ? item.SizeDelta.Y : size.Y);
        item.SizeDelta = size;
        item.AnchoredPosition = new Vector2(left + size.X * item.Pivot.X, -top - size.Y * (1 - item.Pivot.Y));
    }

    /// <summary>For lists that recycle rows: their places count at once.</summary>
    protected void PlaceNow()
    {
        CollectItems();
        LayoutPass.Place(this);
    }

    /// <summary>For the setters of whatever the places depend on.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkForRebuild();
    }

    /// A child came, went or moved, or an item has another size, text or picture.
    internal static void ContentChanged(SceneObject item) => LayoutPass.ContentChanged(item);

    /// Step 8 of a frame.
    internal static void RebuildMarked() => LayoutPass.Run();

    /// With margins, as last measured.
    internal Vector2 Needed { get; private set; }

    internal void Measure()
    {
        CollectItems();
        Needed = MeasureItems() + new Vector2(_margins.Left + _margins.Right, _margins.Top + _margins.Bottom);
    }

    internal void Place() => PlaceItems(Rect.Size - new Vector2(_margins.Left + _margins.Right, _margins.Top + _margins.Bottom));

    internal override void SwitchedOn() => LayoutPass.Watch(this);
    internal override void SwitchedOff() => LayoutPass.Unwatch(this);

    void CollectItems()
    {
        Items.Clear();
        foreach (SceneObject child in Owner.Children)
            if (child is { Active: true, IsDestroyed: false, Transform: RectTransform item } && child.Get<LayoutElement>() is not { Ignore: true }) Items.Add(item);
    }
}
