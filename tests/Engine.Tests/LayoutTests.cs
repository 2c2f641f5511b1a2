/*
 * Checks where rows, columns and grids put their items, and that a settled layout allocates
 * nothing. Changes of size, order or activity are laid out during host.Step, so the tests step
 * before they read an area. Canvas hangs everything below the root of the running host, and AreaOf
 * measures from the lower left corner.
 */
namespace Lanting.Engine.Tests;

public class LayoutTests
{
    static SceneObject Canvas() => Ui.Canvas(Scenes.Always.Root, "Canvas", CanvasOrder.Hud);

    static (float X, float Y, float Width, float Height) AreaOf(SceneObject item)
    {
        RectF area = item.Rect.WorldArea;
        return (area.X, area.Y, area.Width, area.Height);
    }

    [Fact]
    public void A_row_shares_its_room_and_follows_every_change()
    {
        using HeadlessHost host = new();
        SceneObject box = Ui.Box(Canvas(), "Row", Place.BottomLeft(300, 40));
        Row row = box.Add(new Row { Spacing = 10, Margins = 5, StretchItems = true });
        SceneObject a = Ui.Box(box, "A", Place.Center(50, 10)), b = Ui.Box(box, "B", Place.Center(50, 10)), c = Ui.Box(box, "C", Place.Center(50, 10));
        b.Add(new LayoutElement { Grow = 1 });
        host.Step();
        // Margins leave 290 of 300 units and two gaps 270; a and c take 50 each, so b, the one
        // that grows, gets 170.
        Assert.Equal((5, 5, 50, 30), AreaOf(a));
        Assert.Equal((65, 5, 170, 30), AreaOf(b));
        a.Active = false;
        host.Step();
        // Without a there is one gap less: 290 - 10 - 50 = 230.
        Assert.Equal((5, 5, 230, 30), AreaOf(b));
        c.SiblingIndex = 0;
        box.Rect.SizeDelta = new Vector2(200, 40);
        host.Step();
        Assert.Equal((5, 5, 50, 30), AreaOf(c));
        Assert.Equal((65, 5, 130, 30), AreaOf(b));
        b.Destroy();
        row.ChildAlign = Align.TopRight;
        // A destroyed object stays in the tree until a step. Then c ends at the right margin, 195,
        // and so begins at 145.
        host.Step(2);
        Assert.Equal((145, 5, 50, 30), AreaOf(c));
        c.Rect.Set(Place.Center(80, 10));
        host.Step();
        Assert.Equal((115, 5, 80, 30), AreaOf(c));
    }

    [Fact]
    public void Heights_of_wrapped_texts_reach_the_outermost_group_in_one_frame()
    {
        using HeadlessHost host = new();
        SceneObject list = Ui.Box(Canvas(), "List", Place.TopLeft(200, 0));
        list.Add(new Column { StretchItems = true });
        list.Add(new FitToContent { Height = true });
        SceneObject card = Ui.Box(list, "Card", Place.Center(10, 10));
        card.Add(new Column { Margins = 10, StretchItems = true });
        card.Add(new FitToContent { Height = true });
        Text text = Ui.Text(card, "Words", Place.Center(10, 10), "水边", 20);
        text.Owner.Add(new FitToContent { Height = true });
        host.Step();
        float line = 20 * 1.4f;
        Assert.Equal(line + 20, list.Rect.Size.Y, 2);
        text.Value = "水边的老镇正等一位新镇长水边的老镇";
        // The text now wraps to two lines, and its height must pass through the card to the list
        // within this single step.
        host.Step();
        Assert.Equal(2 * line + 20, list.Rect.Size.Y, 2);
        Assert.Equal(180, text.Rect.Size.X);
    }

    [Fact]
    public void A_grid_fills_rows_and_a_window_of_another_size_moves_its_cells()
    {
        using HeadlessHost host = new();
        SceneObject box = Ui.Box(Canvas(), "Grid", Place.TopStrip(300));
        box.Add(new Grid { CellSize = new Vector2(300, 100), Spacing = new Vector2(20) });
        for (int i = 0; i < 5; i++) Ui.Box(box, $"{i}", Place.Center(1, 1));
        host.Step();
        // Four cells and three gaps take 1260 of 1280 units, so the fifth begins a second row: 720
        // - 100 - 20 - 100 = 500.
        Assert.Equal((0, 500, 300, 100), AreaOf(box.Child(4)));
        Screen.Resize(960, 720);
        host.Step();
        RectF area = box.Child(3).Rect.WorldArea;
        // The canvas shrinks by 960 / 1280 = 0.75 and still holds four cells in a row.
        Assert.Equal(0.75f * 320 * 3, area.X, 2);
        Screen.Resize(1280, 720);
    }

    [Fact]
    public void Nothing_is_laid_out_or_allocated_at_rest()
    {
        using HeadlessHost host = new();
        ScrollView list = Ui.List(Canvas(), "List", Place.Center(300, 400));
        for (int i = 0; i < 50; i++) Ui.Button(list.Content.Owner, $"Row{i}", Place.TopStrip(40), $"{i}", () => { });
        // Lets the layout settle before allocations are counted, for this thread alone.
        host.Step(5);
        long before = GC.GetAllocatedBytesForCurrentThread();
        host.Step(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
