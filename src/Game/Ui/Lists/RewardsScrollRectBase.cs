namespace Lanting;

/// <summary>Things handed out side by side: they come in one after the other, and a tap anywhere shows them all at once.</summary>
public abstract class RewardsScrollRectBase : ScrollView
{
    protected const float SnapDuration = 0.5f;

    readonly SceneObject _animationOverlay;
    Routine? _snapRoutine, _animationRoutine;

    protected RewardsScrollRectBase(SceneObject box, float spacing)
    {
        (Horizontal, Vertical) = (true, false);
        // A little more than the box, for cards are larger for a moment when they pop in.
        SceneObject view = Ui.Box(box, "View", Place.Fill(-spacing, -spacing, -spacing, -spacing));
        view.Add<GraphicRaycastTarget>();
        Viewport = view.Rect;
        ItemParent = Ui.Box(view, "Items", Place.LeftStrip(0));
        Content = ItemParent.Rect;
        Line = ItemParent.Add(new Row { Spacing = spacing, Margins = new(spacing, 0, spacing, 0), ChildAlign = Align.Left });
        ItemParent.Add(new FitToContent { Width = true });
        _animationOverlay = Ui.Box(box, "AnimationOverlay", Place.Center(4000, 4000));
        _animationOverlay.Add<GraphicRaycastTarget>();
        _animationOverlay.Add(new ClickArea(OnAnimationOverlayClicked));
        _animationOverlay.Active = false;
    }

    /// <summary>The entrance has ended, played out or skipped.</summary>
    public event Action? AnimationFinishedEvent;

    /// <summary>Entries are created below it.</summary>
    public SceneObject ItemParent { get; }
    public float StartDelay { get; init; } = 0.2f;
    public float SlideItemDelay { get; init; } = 0.2f;

    protected Row Line { get; }
    protected List<RewardScrollRectItem> Items { get; } = [];

    public void Initialize(List<RewardScrollRectItem> items)
    {
        Items.AddRange(items);
        foreach (RewardScrollRectItem item in items) item.ResetAnimation(false);
    }

    public void StartAnimation()
    {
        StopRoutine(_animationRoutine);
        _animationRoutine = Run(AnimationRoutine());
    }

    public virtual void OnAnimationOverlayClicked() => FinishAnimation();

    public virtual void Deinitialize()
    {
        foreach (RewardScrollRectItem item in Items) item.Owner.Destroy();
        Items.Clear();
    }

    protected virtual void FinishAnimation()
    {
        _animationOverlay.Active = false;
        StopRoutine(_animationRoutine);
        foreach (RewardScrollRectItem item in Items) item.ResetAnimation(true);
        AnimationFinishedEvent?.Invoke();
    }

    protected abstract IEnumerator AnimationRoutine();

    protected void ShowOverlay() => _animationOverlay.Active = true;

    /// <summary>Where the content stands when this entry is in the middle of the view.</summary>
    protected float CenteringOffset(int item) => Viewport.Size.X / 2 - Items[item].Rect.AnchoredPosition.X;

    protected void MoveTo(float position) => Content.AnchoredPosition = Content.AnchoredPosition with { X = position };

    protected void SnapTo(float position, Curve curve)
    {
        StopSnapping();
        _snapRoutine = Run(Snap(position, curve));
    }

    protected void StopSnapping() => StopRoutine(_snapRoutine);

    IEnumerator Snap(float position, Curve curve)
    {
        Velocity = Vector2.Zero;
        float start = Content.AnchoredPosition.X, length = curve.Length();
        for (float time = 0; time < length; time += Time.Delta * length / SnapDuration)
        {
            MoveTo(MathHelper.Lerp(start, position, curve.At(time)));
            yield return null;
        }
        MoveTo(MathHelper.Lerp(start, position, curve.At(length)));
    }
}
