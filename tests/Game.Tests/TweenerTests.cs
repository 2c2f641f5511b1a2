/*
 * Checks how tweeners and their tracks move scene objects over time: ends, pauses, loops, offsets,
 * tracks in sequence and counters. Each test builds a box on a headless host, starts a tweener and
 * steps frames by hand, then reads the property the track writes. A plain step is a sixtieth of a
 * second, so 30 steps are half of a one-second track, and the expected positions follow from that.
 */
namespace Lanting;

public class TweenerTests
{
    static SceneObject Box() => Ui.Box(Ui.Canvas(Scenes.Always.Root, "Canvas", CanvasOrder.Hud), "Box", Place.BottomLeft(100, 100));

    /// <summary>
    /// From is left out, so the track starts at 0; being linear, its position can be worked out
    /// from the number of frames.
    /// </summary>
    static TransformLocalPositionXTweenerTrack Move(SceneObject box, float to, float delay = 0, float duration = 1) =>
        new(box.Transform) { To = to, Delay = delay, Duration = duration, Curve = Curves.Linear };

    [Fact]
    public void It_ends_exactly_on_its_last_value_however_late_the_frame()
    {
        using HeadlessHost host = new();
        SceneObject box = Box();
        Tweener tweener = box.Add(new Tweener(Move(box, 60)));
        List<string> heard = [];
        tweener.FinishedPlaying += finished => heard.Add($"{finished.IsAtEnd} {finished.IsPlaying} {box.Transform.LocalPosition.X}");
        tweener.Play();
        // A second Play while playing must change nothing; the list of finished events below would
        // show an extra ending.
        tweener.Play();
        host.Step(30);
        Assert.Equal(30, box.Transform.LocalPosition.X, 2);
        tweener.TogglePause();
        host.Step(30);
        Assert.Equal(30, box.Transform.LocalPosition.X, 2);
        tweener.TogglePause();
        // One frame of five seconds, far past the end of the track. The box must stop at 60, and
        // the ten frames after it must not raise the event again.
        host.Step(1, 5);
        host.Step(10, 0.05f);
        tweener.PlayReverse();
        Assert.Equal(60, box.Transform.LocalPosition.X);
        // One frame more than the 60 the way back takes, so that rounding can't leave it short of
        // the start.
        host.Step(61);
        Assert.Equal(["True False 60", "False False 0"], heard);
        Assert.True(tweener.IsAtStart);
    }

    [Fact]
    public void What_nobody_sees_move_changes_in_steps_and_still_arrives()
    {
        using HeadlessHost host = new();
        SceneObject box = Box();
        // A step of 0.25 on a way of 4 allows the places 0, 1, 2, 3 and 4. The loop runs 70
        // frames, ten more than the track needs, so the last place is seen too.
        Tweener tweener = box.Add(new Tweener(new TransformLocalPositionXTweenerTrack(box.Transform) { To = 4, Duration = 1, Curve = Curves.Linear, Step = 0.25f }));
        tweener.Play();
        HashSet<float> places = [];
        for (int i = 0; i < 70; i++)
        {
            places.Add(box.Transform.LocalPosition.X);
            host.Step();
        }
        Assert.Equal([0, 1, 2, 3, 4], places.Order());
    }

    /// <summary>
    /// The track covers 2 units in 2 seconds, so place equals time. An offset of 5 is cut to 2 and
    /// ends without a loop; with a loop it becomes 5 - 2 - 2 = 1 and goes on.
    /// </summary>
    [Theory]
    [InlineData(false, 2, true), InlineData(true, 1, false)]
    public void An_offset_is_brought_into_the_timeline(bool loops, float place, bool ends)
    {
        using HeadlessHost host = new();
        SceneObject box = Box();
        Tweener tweener = box.Add(new Tweener(Move(box, 2, duration: 2)) { Loop = loops });
        tweener.PlayWithOffset(5);
        Assert.Equal(place, box.Transform.LocalPosition.X, 4);
        host.Step();
        Assert.Equal(ends, !tweener.IsPlaying);
    }

    [Fact]
    public void Tracks_of_one_property_follow_each_other()
    {
        using HeadlessHost host = new();
        SceneObject box = Box();
        // The later track is listed first on purpose: before its delay is over it must not write
        // its From of 100 over the other track's 10.
        Tweener tweener = box.Add(new Tweener(
            new TransformLocalPositionXTweenerTrack(box.Transform) { From = 100, To = 200, Delay = 0.5f, Duration = 0.5f, Curve = Curves.Linear },
            new TransformLocalPositionXTweenerTrack(box.Transform) { From = 10, To = 20, Duration = 0.5f, Curve = Curves.Linear },
            new AnchoredPositionYTweenerTrack(box.Rect) { DynamicFrom = true, To = 0, Delay = 0.5f, Duration = 0.5f, Curve = Curves.Linear }));
        tweener.Play();
        Assert.Equal(10, box.Transform.LocalPosition.X);
        host.Step(15);
        Assert.Equal(15, box.Transform.LocalPosition.X, 2);
        // Set at 0.25 seconds, before the third track begins at 0.5. DynamicFrom takes the start
        // from the property at that moment, so at 0.75 seconds it is halfway from 80 to 0.
        box.Rect.AnchoredPosition = new Vector2(0, 80);
        host.Step(30);
        Assert.Equal(150, box.Transform.LocalPosition.X, 2);
        Assert.Equal(40, box.Rect.AnchoredPosition.Y, 2);
        tweener.StopAndReset(false);
        Assert.Equal(10, box.Transform.LocalPosition.X);
    }

    [Fact]
    public void Switches_pictures_and_moving_targets()
    {
        using HeadlessHost host = new();
        SceneObject box = Box(), purse = Ui.Box(box.Parent!, "Purse", Place.BottomLeft(10, 10, 500, 300)), star = Ui.Box(box, "Star", Place.Fill());
        star.Active = false;
        Image image = box.Add(new Image());
        // The flight has no fixed end; it heads for the target and takes its start from where the
        // box is.
        RectTransformPositionTweenerTrack flight = new(box.Rect) { DynamicFrom = true, Duration = 1 };
        flight.SetTarget(purse.Rect);
        Tweener tweener = box.Add(new Tweener(
            new SceneObjectToggleTweenerTrack(star) { To = true, Duration = 1 },
            new ImageSpriteTweenerTrack(image) { To = Sprite.White, Duration = 1 },
            new ImageColorTweenerTrack(image) { From = Color.Black, To = Color.White, Duration = 1, Curve = Curves.Of((0, 0, 0, 0), (1, 1.2f, 0, 0)) },
            flight));
        tweener.Play();
        // One frame before the end: switches and pictures have no values in between and must not
        // have changed yet.
        host.Step(59);
        Assert.False(star.Active);
        Assert.Null(image.Sprite);
        // The target moves in the last moment, and the box must still land on its new place, so
        // the target can't be read once at the start.
        purse.Rect.AnchoredPosition = new Vector2(700, 100);
        host.Step(2);
        // The colour curve ends at 1.2, beyond its target, yet the colour has to come out as plain
        // white.
        Assert.Equal((true, Sprite.White, Color.White), (star.Active, image.Sprite, image.Color));
        Assert.Equal(new Vector3(700, 100, 0), box.Transform.Position);
        tweener.Reset(false);
        // Reset takes the switch back but leaves the picture, whose track was given no From.
        Assert.Equal((false, Sprite.White), (star.Active, image.Sprite));
    }

    [Fact]
    public void A_loop_and_a_bounce_never_end_and_leave_no_garbage()
    {
        using HeadlessHost host = new();
        SceneObject box = Box();
        Curve bounce = Curves.Of((0, 0, 0, 1), (1, 1, 1, 0));
        // Past its end the curve runs back and forth. At 46 frames, about 0.77 seconds, the
        // half-second track is on its way back and near 0.5.
        bounce.PostLoop = CurveLoopType.Oscillate;
        Tweener tweener = box.Add(new Tweener(
            new TransformLocalPositionXTweenerTrack(box.Transform) { To = 1, Duration = 0.5f, Curve = bounce }, Move(Ui.Box(box, "Other", Place.Fill()), 1, duration: 2)) { Loop = true, PlayOnStart = true });
        host.Step(46);
        Assert.Equal(0.5f, box.Transform.LocalPosition.X, 1);
        // Measured after 46 frames, so that what is allocated once at the start doesn't count; the
        // next 600 frames may allocate nothing on this thread.
        long before = GC.GetAllocatedBytesForCurrentThread();
        host.Step(600);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(tweener.IsPlaying);
    }

    /// <summary>
    /// Keeps each value it is told to show, so a test can look at the path as well as the end.
    /// </summary>
    sealed class Counter : TweenHelper
    {
        public List<decimal> Shown { get; } = [];
        protected override void UpdateValue(decimal value) => Shown.Add(value);
    }

    [Fact]
    public void A_counter_goes_on_from_what_it_shows()
    {
        using HeadlessHost host = new();
        Counter counter = Box().Add(new Counter());
        int finished = 0;
        counter.FinishedTweeningEvent += () => finished++;
        // With no duration the value is shown and the event raised within the call, before any
        // frame.
        counter.TweenTo(50, 0f);
        Assert.Equal((50m, 1), (counter.Shown.Single(), finished));
        counter.TweenTo(100);
        host.Step(30);
        decimal shown = counter.Shown[^1];
        Assert.InRange(shown, 70, 80);
        counter.StopTweening();
        host.Step(30);
        counter.TweenTo(0, 0.5f);
        host.Step();
        // The new count starts from the value last shown, not from the 100 it was heading for, so
        // the first frame may take off 2 at most.
        Assert.InRange(counter.Shown[^1], shown - 2, shown);
        host.Step(60);
        // Two endings from three counts: the stopped one raises no event.
        Assert.Equal((0m, 2), (counter.Shown[^1], finished));
    }

    [Fact]
    public void An_idle_movement_takes_its_two_tracks_in_turn()
    {
        using HeadlessHost host = new();
        SceneObject box = Box();
        // The first track goes from 0 to 1 in half a second, the second back to 0 in one second,
        // and then the round of 1.5 seconds starts again. The checks at 0.25, 1 and 1.75 seconds
        // each fall in the middle of a track, so all three expect 0.5.
        box.Add(new MyTweener(Move(box, 1, duration: 0.5f), new TransformLocalPositionXTweenerTrack(box.Transform) { From = 1, Duration = 1, Curve = Curves.Linear }));
        host.Step(15);
        Assert.Equal(0.5f, box.Transform.LocalPosition.X, 1);
        host.Step(45);
        Assert.Equal(0.5f, box.Transform.LocalPosition.X, 1);
        host.Step(45);
        Assert.Equal(0.5f, box.Transform.LocalPosition.X, 1);
    }
}
