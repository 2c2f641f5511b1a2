namespace Lanting;

/// <summary>Smooth ways over the water, and the boats on them.</summary>
public sealed class SplineTests
{
    [Fact]
    public void A_straight_way_is_as_long_as_it_looks_and_travelled_evenly()
    {
        using HeadlessHost host = new();
        BezierSpline spline = Lay(new(0, 0, 0), new(1, 0, 0), new(2, 0, 0), new(3, 0, 0));
        Assert.Equal(3, spline.ArcLength, 4);
        Near(new(1.5f, 0, 0), spline.GetUniformPoint(0.5f));
        Near(new(3, 0, 0), spline.GetPoint(2));
        Near(new(0, 0, 0), spline.GetPoint(-1));

        // Handles drawn to one end make the curve uneven, but not the journey.
        BezierSpline uneven = Lay(new(0, 0, 0), new(0, 0, 0), new(0, 0, 0), new(3, 0, 0));
        for (float t = 0; t <= 1; t += 0.1f) Assert.Equal(3 * t, uneven.GetUniformPoint(t).X, 2);

        CombinedBezierSpline both = new([spline, Lay(new(3, 0, 0), new(3, 3, 0), new(3, 6, 0), new(3, 9, 0))]);
        Near(new(3, 3, 0), both.GetUniformPoint(0.5f));
        spline.SetControlPoint(0, new Vector3(-3, 0, 0), BezierPointSpace.World);
        Assert.Equal(15, both.ArcLength, 2);
    }

    [Fact]
    public void Anchors_take_their_handles_along_and_handles_their_partners()
    {
        using HeadlessHost host = new();
        BezierSpline spline = Lay(new(0, 0, 0), new(1, 1, 0), new(2, 1, 0), new(3, 0, 0), new(4, -1, 0), new(5, -1, 0), new(6, 0, 0));
        spline.SetControlPoint(3, new Vector3(3, 5, 0), BezierPointSpace.Local);
        Near(new(2, 6, 0), spline.GetControlPoint(2));
        Near(new(4, 4, 0), spline.GetControlPoint(4));
        spline.SetControlPointMode(3, BezierControlPointMode.Mirrored);
        spline.SetControlPoint(2, new Vector3(1, 5, 0), BezierPointSpace.Local);
        Near(new(5, 5, 0), spline.GetControlPoint(4));
        spline.SetControlPointMode(3, BezierControlPointMode.Aligned);
        spline.SetControlPoint(4, new Vector3(3, 6, 0), BezierPointSpace.Local);
        Near(new(3, 3, 0), spline.GetControlPoint(2));

        spline.Loop = true;
        spline.SetControlPoint(0, new Vector3(-1, -1, 0), BezierPointSpace.Local);
        Near(new(-1, -1, 0), spline.GetControlPoint(6));
        spline.SetControlPointMode(6, BezierControlPointMode.Mirrored);
        Assert.Equal(BezierControlPointMode.Mirrored, spline.GetControlPointMode(0));
        spline.Loop = false;

        spline.AddCurve(4);
        Assert.Equal((10, 3), (spline.ControlPointCount, spline.CurveCount));
        Near(new(6, 5, 0), spline.GetControlPoint(6));
        for (int i = 0; i < 5; i++) spline.DeleteCurve(0);
        Assert.Equal(4, spline.ControlPointCount);

        spline.SetControlPoint(1, new Vector3(1.27f, -0.33f, 0), BezierPointSpace.Local);
        spline.SnapPoints(1);
        Near(new(1.2f, -0.4f, 0), spline.GetControlPoint(1));
    }

    [Theory]
    [InlineData(0, 1, 0), InlineData(1, 0, 90), InlineData(0, -1, 180), InlineData(-1, 0, 270)]
    public void Boats_head_where_they_go(float x, float y, float angle) => Assert.Equal(angle, SplineAgent.AngleOf(new Vector3(x, y, 0)), 3);

    [Fact]
    public void A_boat_sails_out_and_home_in_the_same_time() => InTown.Play(game =>
    {
        IsometricGrid grid = IsometricIsland.Current!.IsometricGrid;
        SceneObject way = new("Way");
        BezierSpline spline = way.Add(new BezierSpline([new(0, -2200, 0), new(100, -2200, 0), new(200, -2200, 0), new(300, -2200, 0)]));
        way.SetParent(grid.Owner);
        SplineAgent boat = SplineAgentSpawner.Instance.SpawnSplineAgent(SplineAgentType.FishingBoat, spline, 10, grid, game.Game.Timing);
        List<bool> arrivals = [];
        boat.PathCompletedEvent += (_, reverse) => arrivals.Add(reverse);
        boat.StartMoving(false);
        game.Host.RunFor(5);
        Assert.InRange(boat.Position.X, 145, 155);
        game.Host.RunFor(5.2f);
        Assert.Equal([false], arrivals);
        boat.StartMoving(true);
        game.Host.RunFor(10.4f);
        Assert.Equal([false, true], arrivals);
        Assert.Equal(270, boat.Angle, 1);
    });

    static BezierSpline Lay(params Vector3[] points)
    {
        SceneObject owner = new("Spline");
        BezierSpline spline = owner.Add(new BezierSpline(points));
        owner.SetParent(Scenes.Always.Root);
        return spline;
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{actual} instead of {expected}");
}
