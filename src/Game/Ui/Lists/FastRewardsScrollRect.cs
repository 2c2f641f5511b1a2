namespace Lanting;

/// <summary>Entries come in quickly at the end of the list; then it slides back to its start and its scrollbar appears.</summary>
public sealed class FastRewardsScrollRect : RewardsScrollRectBase
{
    const float LastItemFocusOffset = 75;

    readonly Tweener _scrollbarTweener;

    public FastRewardsScrollRect(SceneObject box, float spacing) : base(box, spacing)
    {
        SceneObject bar = Ui.Image(box, "Bar", Place.BottomStrip(8, -14), "ui/band").Owner;
        HorizontalBar = bar.Add(new Scrollbar { Handle = Ui.Image(bar, "Handle", Place.Fill(), "ui/band").Rect });
        _scrollbarTweener = bar.Add(new Tweener(new CanvasGroupAlphaTweenerTrack(bar.Add(new CanvasGroup { Alpha = 0 })) { To = 1, Duration = 0.25f }));
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _scrollbarTweener.StopAndReset(false);
    }

    /// <summary>It may be one of many quick clicks that were meant for the town: what stands there all at once is seen before it takes the next.</summary>
    public override void OnAnimationOverlayClicked()
    {
        base.OnAnimationOverlayClicked();
        EventSystem.TellClosed(new RectF(0, 0, Screen.Width, Screen.Height));
    }

    protected override void FinishAnimation()
    {
        _scrollbarTweener.PlayIfStopped();
        if (Items.Count > 0) SnapTo(0, Curves.EaseInOut);
        base.FinishAnimation();
    }

    protected override IEnumerator AnimationRoutine()
    {
        ShowOverlay();
        if (Items.Count > 0)
        {
            yield return null;
            MoveTo(MathF.Min(CenteringOffset(Items.Count - 1) + Viewport.Size.X / 2 - LastItemFocusOffset, 0));
        }
        yield return Wait.Seconds(StartDelay);
        foreach (RewardScrollRectItem item in Items)
        {
            item.AnimateIn();
            yield return Wait.Seconds(SlideItemDelay);
        }
        yield return Wait.While(() => Items.Exists(item => item.IsAnimating));
        FinishAnimation();
    }
}
