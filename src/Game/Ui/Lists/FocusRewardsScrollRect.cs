namespace Lanting;

/// <summary>The list follows each entry to the centre as it comes in. The middle one is the largest, and after a drag the nearest takes its place.</summary>
public sealed class FocusRewardsScrollRect(SceneObject box, float itemWidth, float spacing) : RewardsScrollRectBase(box, spacing)
{
    /// <summary>From the distance to the centre, in entries, to the size.</summary>
    static readonly Curve ItemScale = Curves.Of((0, 1, 0, 0), (2, 0.7f, 0, 0));

    /// <summary>One entry from the template for each thing.</summary>
    public void Initialize(Template template, IEnumerable<RewardItemData> data) => Initialize([.. data.Select(thing =>
    {
        RewardItem item = template.Create<RewardItem>(ItemParent);
        item.Initialize(thing);
        return (RewardScrollRectItem)item;
    })]);

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        StopSnapping();
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        int nearest = -1;
        for (int i = 0; i < Items.Count; i++)
            if (Items[i].Owner.IsActive && (nearest < 0 || DistanceOf(i) < DistanceOf(nearest))) nearest = i;
        if (nearest >= 0) SnapTo(CenteringOffset(nearest), Curves.EaseInOut);
    }

    protected override void OnLateUpdate()
    {
        // Room at both ends, so that the outermost entries reach the centre too.
        float margin = MathF.Max(0, (Viewport.Size.X - itemWidth) / 2);
        Line.Margins = new Border(margin, 0, margin, 0);
        base.OnLateUpdate();
        for (int i = 0; i < Items.Count; i++) Items[i].SetScale(ItemScale.At(DistanceOf(i) / (itemWidth + Line.Spacing)));
    }

    protected override void FinishAnimation()
    {
        if (Items.Count > 0) SnapTo(CenteringOffset(Items.Count / 2), Curves.EaseInOut);
        base.FinishAnimation();
    }

    protected override IEnumerator AnimationRoutine()
    {
        ShowOverlay();
        if (Items.Count > 0)
        {
            yield return null;
            MoveTo(CenteringOffset(0));
        }
        yield return Wait.Seconds(StartDelay);
        for (int i = 0; i < Items.Count; i++)
        {
            RewardScrollRectItem item = Items[i];
            item.AnimateIn();
            SnapTo(CenteringOffset(i), Curves.EaseInOut);
            yield return Wait.While(() => item.IsAnimating);
            yield return Wait.Seconds(SlideItemDelay);
        }
        FinishAnimation();
    }

    float DistanceOf(int item) => MathF.Abs(Content.AnchoredPosition.X - CenteringOffset(item));
}
