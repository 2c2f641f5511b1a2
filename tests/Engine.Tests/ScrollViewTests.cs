namespace Lanting.Engine.Tests;

public class ScrollViewTests
{
    static readonly Vector2 Middle = new(640, 360);

    static ScrollView CreateList(int rows)
    {
        ScrollView list = Ui.List(Ui.Canvas(Scenes.Always.Root, "Canvas", CanvasOrder.Hud), "List", Place.Center(300, 400), 0);
        for (int i = 0; i < rows; i++) Ui.Button(list.Content.Owner, $"Row{i}", Place.TopStrip(50), $"{i}", () => { });
        return list;
    }

    [Fact]
    public void It_follows_the_finger_glides_on_and_springs_back()
    {
        using HeadlessHost host = new();
        ScrollView list = CreateList(40);
        host.Step();
        Assert.Equal(1, list.NormalizedPosition.Y);
        host.Drag(Middle, Middle + new Vector2(0, 150), 10);
        float released = list.Content.AnchoredPosition.Y;
        Assert.InRange(released, 140, 170);
        host.RunFor(0.5f);
        Assert.InRange(list.Content.AnchoredPosition.Y, released + 50, 1000);

        list.NormalizedPosition = new Vector2(0, 1);
        host.Drag(Middle, Middle - new Vector2(0, 200), 5);
        Assert.InRange(list.Content.AnchoredPosition.Y, -190, -20);
        host.RunFor(1.5f);
        Assert.Equal(0, list.Content.AnchoredPosition.Y, 1);
    }

    [Theory]
    [InlineData(1, 0), InlineData(-3, 270), InlineData(-1000, 1600)]
    public void The_wheel_glides_and_stops_at_the_ends(float notches, float place)
    {
        using HeadlessHost host = new();
        ScrollView list = CreateList(40);
        host.Step();
        host.Wheel(notches, Middle);
        host.RunFor(1);
        Assert.Equal(place, list.Content.AnchoredPosition.Y, 1);
    }

    [Fact]
    public void Its_bar_shows_the_part_in_view_and_moves_it()
    {
        using HeadlessHost host = new();
        ScrollView list = CreateList(16);
        host.Step(2);
        Assert.Equal(0.5f, list.VerticalBar!.Size, 2);
        RectF bar = list.VerticalBar.Rect.WorldArea;
        host.Drag(new Vector2(bar.Center.X, bar.Max.Y - 10), new Vector2(bar.Center.X, bar.Y));
        Assert.Equal(0, list.NormalizedPosition.Y, 2);
        Assert.Equal(400, list.Content.AnchoredPosition.Y, 0);
    }

    [Fact]
    public void A_list_across_leaves_the_other_way_to_the_list_around_it()
    {
        using HeadlessHost host = new();
        ScrollView list = CreateList(40);
        SceneObject shelf = Ui.Image(list.Content.Owner, "Shelf", Place.TopStrip(200)).Owner;
        shelf.SiblingIndex = 0;
        SceneObject wide = Ui.Box(shelf, "Wide", Place.LeftStrip(900));
        ScrollView across = shelf.Add(new ScrollView { Content = wide.Rect, Horizontal = true, Vertical = false });
        host.Step();
        Vector2 on = new(640, 480);
        host.Drag(on, on + new Vector2(-100, 5), 20);
        Assert.InRange(wide.Rect.AnchoredPosition.X, -120, -80);
        Assert.Equal(0, list.Content.AnchoredPosition.Y);
        host.Drag(on, on + new Vector2(5, 100), 20);
        Assert.InRange(list.Content.AnchoredPosition.Y, 80, 120);
    }
}
