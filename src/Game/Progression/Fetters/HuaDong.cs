namespace Lanting;

/// <summary>Pages side by side. A drag, an arrow or the wheel turns them, and one always comes to rest in the middle.</summary>
public sealed class HuaDong : Component, IDragHandler, IEndDragHandler, IScrollHandler
{
    const float GlideShare = 14, LeastDrag = 60;

    readonly RectTransform _strip;
    readonly Button _back, _next;
    float _dragged;
    int _count;

    /// <param name="strip">Holds the pages, each as wide as the view.</param>
    public HuaDong(SceneObject view, SceneObject strip)
    {
        _strip = strip.Rect;
        view.Add<GraphicRaycastTarget>();
        _back = Ui.IconButton(view.Parent!, "Previous", Place.Left(52, 52, 30), "menu/back", () => Turn(-1));
        _next = Ui.IconButton(view.Parent!, "Next", Place.Right(52, 52, 30), "menu/next", () => Turn(1));
    }

    /// <summary>The player has turned to another page.</summary>
    public event Action<int>? TurnedEvent;

    public int Index { get; private set; }

    public void Show(int count, int index)
    {
        (_count, Index, _dragged) = (count, index, 0);
        _strip.AnchoredPosition = Rest;
        UpdateArrows();
    }

    public void OnDrag(PointerEvent e) => _dragged += e.Delta.X / (Owner.GetInParents<Canvas>()?.ScaleFactor ?? 1);

    public void OnEndDrag(PointerEvent e)
    {
        int by = MathF.Abs(_dragged) < LeastDrag ? 0 : -Math.Sign(_dragged);
        _dragged = 0;
        Turn(by);
    }

    public void OnScroll(PointerEvent e) => Turn(-Math.Sign(e.Scroll));

    protected override void OnUpdate() =>
        _strip.AnchoredPosition += (Rest + new Vector2(_dragged, 0) - _strip.AnchoredPosition) * MathF.Min(1, GlideShare * Time.UnscaledDelta);

    Vector2 Rest => new(-Index * Rect.Size.X, 0);

    void Turn(int by)
    {
        int index = Math.Clamp(Index + by, 0, Math.Max(0, _count - 1));
        if (index == Index) return;
        Index = index;
        AudioManager.Play(Clip.Woosh);
        UpdateArrows();
        TurnedEvent?.Invoke(index);
    }

    void UpdateArrows() => (_back.Owner.Active, _next.Owner.Active) = (Index > 0, Index < _count - 1);
}
