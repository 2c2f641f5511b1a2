#pragma warning disable CS0067, CS0108, CS0169, CS0649, CS8618
namespace Lanting.Engine;
public sealed class ClipArea : Component;                               // clips everything below to its rectangle, drawing and pointer
public sealed class Toggle : Widget, IPointerClickHandler
{
    public Drawable? Mark { get; set; }                                 // shown while on
    public bool IsOn { get; set; }                                      // setting raises Changed when it differs
    public event Action<bool>? Changed;
    public void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
}
public class Slider : Widget, IPointerDownHandler, IDragHandler
{
    public RectTransform? Handle { get; set; }
    public Image? Bar { get; set; }                                     // its Fill follows
    public float Min { get; set; }
    public float Max { get; set; }
    public bool WholeNumbers { get; set; }
    public float Value { get; set; }
    public event Action<float>? Changed;
    public void OnPointerDown(PointerEvent e) => throw new NotImplementedException();
    public void OnDrag(PointerEvent e) => throw new NotImplementedException();
}
public enum BarDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }
public sealed class Scrollbar : Widget, IPointerDownHandler, IDragHandler
{
    public RectTransform? Handle { get; set; }
    public BarDirection Direction { get; set; }
    public float Size { get; set; }                                     // handle length, 0 … 1
    public float Value { get; set; }
    public event Action<float>? Changed;
    public void OnPointerDown(PointerEvent e) => throw new NotImplementedException();
    public void OnDrag(PointerEvent e) => throw new NotImplementedException();
}
public enum ScrollEdge { Free, Elastic, Clamped }
public class ScrollView : Component, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    public RectTransform Viewport { get; set; }                         // its own rectangle unless set; clips
    public RectTransform Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; }
    public ScrollEdge Edge { get; set; }
    public bool Inertia { get; set; }
    public Vector2 Velocity { get; set; }
    public Vector2 NormalizedPosition { get; set; }                     // (0, 0) = left and bottom
    public Scrollbar? HorizontalBar { get; set; }
    public Scrollbar? VerticalBar { get; set; }
    public event Action<Vector2>? Moved;
    public virtual void OnBeginDrag(PointerEvent e) => throw new NotImplementedException();
    public virtual void OnDrag(PointerEvent e) => throw new NotImplementedException();
    public virtual void OnEndDrag(PointerEvent e) => throw new NotImplementedException();
    public virtual void OnScroll(PointerEvent e) => throw new NotImplementedException();
    protected override void OnLateUpdate() => throw new NotImplementedException();                             // its own movement; overriders call base first
}
public sealed class InputField : Widget, IPointerClickHandler           // one line, caret, selection, clipboard, committed text of input methods
{
    public InputField(Text text, Text? hint = null) => throw new NotImplementedException();
    public string Value { get; set; }
    public int MaxLength { get; set; }
    public Func<char, bool>? Allows { get; set; }                       // none = any printable character
    public bool Password { get; set; }
    public bool IsFocused { get; }
    public event Action<string>? Changed;
    public event Action<string>? Submitted;                             // Enter, or focus lost
    public void Focus() => throw new NotImplementedException();
    public void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
}
public sealed class Dropdown : Widget, IPointerClickHandler
{
    public Dropdown(Text caption) => throw new NotImplementedException();
    public IReadOnlyList<string> Options { get; set; }
    public int Selected { get; set; }
    public event Action<int>? Changed;
    public void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
}
public abstract class LayoutGroup : Component                           // places its children in step 8
{
    public Border Margins { get; set; }
    public Align ChildAlign { get; set; }
    internal static void ContentChanged(SceneObject item) { }
    internal static void RebuildMarked() { }
    public void MarkForRebuild() => throw new NotImplementedException();                                       // any size, child or text change below does this by itself
    public static void RebuildNow(SceneObject root) => throw new NotImplementedException();                    // when sizes are needed in this very call
    protected List<RectTransform> Items { get; }                        // active children that do not ignore layout, in order
    protected abstract Vector2 MeasureItems();                          // preferred size without margins
    protected abstract void PlaceItems(Vector2 inner);                  // inner = own size minus margins
    protected float StartOffset(int axis, float needed) => throw new NotImplementedException();                // from margins and ChildAlign; axis 0 = x, 1 = y from the top
    protected void PlaceItem(RectTransform item, float left, float top, Vector2 size) => throw new NotImplementedException();
    protected void PlaceNow() => throw new NotImplementedException();                                          // PlaceItems in this very call, for lists that recycle rows
}
public sealed class Row : LayoutGroup                                   // and Column, the same downwards
{
    public float Spacing { get; set; }
    public bool StretchItems { get; set; }                              // across the row
    protected override Vector2 MeasureItems() => throw new NotImplementedException();
    protected override void PlaceItems(Vector2 inner) => throw new NotImplementedException();
}
public sealed class Column : LayoutGroup
{
    public float Spacing { get; set; }
    public bool StretchItems { get; set; }
    protected override Vector2 MeasureItems() => throw new NotImplementedException();
    protected override void PlaceItems(Vector2 inner) => throw new NotImplementedException();
}
public sealed class Grid : LayoutGroup
{
    public Vector2 CellSize { get; set; }
    public Vector2 Spacing { get; set; }
    public int Columns { get; set; }                                    // 0 = as many as fit
    protected override Vector2 MeasureItems() => throw new NotImplementedException();
    protected override void PlaceItems(Vector2 inner) => throw new NotImplementedException();
}
public sealed class LayoutElement : Component                           // wishes of one item; −1 = no wish
{
    public Vector2 MinSize { get; set; }
    public Vector2 PreferredSize { get; set; }
    public float Grow { get; set; }                                     // share of the space left over
    public bool Ignore { get; set; }
}
public sealed class FitToContent : Component                            // own size follows text, image or layout group
{
    public bool Width { get; set; }
    public bool Height { get; set; }
}
