namespace Lanting;

/// <summary>How every list tells that it goes on: a bar that fades when nobody scrolls, and an arrow at each end that hides something.</summary>
public static class ListEnds
{
    const float BarSeconds = 1.6f, FadeSeconds = 0.5f, ArrowSize = 15;

    public static ScrollView WithEnds(this ScrollView list)
    {
        if (list.VerticalBar is { } bar)
        {
            CanvasGroup group = bar.Owner.Add(new CanvasGroup());
            Tweener fading = bar.Owner.Add(new Tweener(new CanvasGroupAlphaTweenerTrack(group) { From = 1, To = 0, Delay = BarSeconds, Duration = FadeSeconds }) { DeltaTimeType = DeltaTimeType.Unscaled });
            bar.Owner.Add(new ScrollbarTweener(list, bar, group, fading) { StartHidden = false });
        }
        AddArrow(list, ArrowDirection.Up, Place.TopRight(ArrowSize, ArrowSize), 0);
        AddArrow(list, ArrowDirection.Down, Place.BottomRight(ArrowSize, ArrowSize), 180);
        return list;
    }

    static void AddArrow(ScrollView list, ArrowDirection direction, in Place place, float angle)
    {
        Image arrow = Ui.Image(Ui.Box(list.Owner, direction.ToString(), place), "Arrow", Place.Center(ArrowSize, ArrowSize), "menu/up");
        (arrow.TakesPointer, arrow.Enabled) = (false, false);
        arrow.Transform.LocalAngles = new Vector3(0, 0, angle);
        arrow.Owner.Add(new ScrollArrow(list, arrow, direction));
    }
}
