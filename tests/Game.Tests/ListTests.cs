namespace Lanting;

public class ListTests
{
    static readonly Vector2 Middle = new(640, 360);

    sealed class Card(SceneObject box) : Component
    {
        public Text Name { get; } = Ui.Text(box, "Name", Place.Fill(), "");
    }

    static readonly Template Template = Ui.View("Card", Place.Center(100, 100), box => new Card(box));

    static SceneObject Canvas() => Ui.Canvas(Scenes.Always.Root, "Canvas", CanvasOrder.Hud);

    static RecyclerGridLayoutGroup CreateList(int columns, int count, float spacing = 0)
    {
        RecyclerGridLayoutGroup list = RecyclerGridLayoutGroup.Create(Canvas(), "List", Place.Center(400, 400), Template, new Vector2(100), new Vector2(0, spacing), columns);
        list.Init(count, (item, index) =>
        {
            item.Need<Card>().Name.Value = $"{index}";
            return index < count;
        });
        return list;
    }

    static string[] Shown(RecyclerGridLayoutGroup list)
    {
        List<Card> cards = [];
        list.Owner.Collect(cards);
        return [.. cards.Where(card => card.Owner.IsActive).Select(card => card.Name.Value)];
    }

    [Fact]
    public void A_thousand_rows_need_a_handful_of_objects()
    {
        using HeadlessHost host = new();
        RecyclerGridLayoutGroup list = CreateList(1, 1000);
        host.Step();
        Assert.Equal(100_000, list.Rect.Size.Y);
        int objects = list.Owner.ChildCount;
        Assert.InRange(objects, 5, 7);

        for (int i = 0; i < 40; i++)
        {
            host.Drag(Middle, Middle + new Vector2(0, 300), 3);
            host.Step(10);
            AssertFilled(list);
        }
        list.Owner.GetInParents<ScrollView>()!.NormalizedPosition = Vector2.Zero;
        host.Step(2);
        AssertFilled(list);
        Assert.Equal("999", Shown(list)[^1]);
        Assert.Equal(objects, list.Owner.ChildCount);
    }

    [Fact]
    public void A_scrolled_list_that_becomes_as_short_as_its_window_shows_all_of_it()
    {
        using HeadlessHost host = new();
        RecyclerGridLayoutGroup list = CreateList(1, 20);
        host.Step();
        list.Owner.GetInParents<ScrollView>()!.NormalizedPosition = Vector2.Zero;
        host.Step(2);
        list.MaxChildren = list.RecyclerChildCount;
        list.Refresh();
        host.Step(2);
        Assert.Equal("0", Shown(list)[0]);
    }

    /// <summary>Every row in view stands where its number belongs, and none is missing.</summary>
    static void AssertFilled(RecyclerGridLayoutGroup list)
    {
        float scrolled = list.Rect.AnchoredPosition.Y;
        List<Card> cards = [];
        list.Owner.Collect(cards);
        foreach (Card card in cards) Assert.Equal(int.Parse(card.Name.Value) * 100 + 50, -card.Rect.AnchoredPosition.Y, 1);
        for (int row = (int)(scrolled / 100); row < (scrolled + 400) / 100 && row < 1000; row++) Assert.Contains($"{row}", Shown(list));
    }

    [Fact]
    public void The_window_moves_item_by_item_and_hides_what_does_not_exist()
    {
        using HeadlessHost host = new();
        RecyclerGridLayoutGroup list = CreateList(3, 40);
        host.Step();
        list.Rect.AnchoredPosition = new Vector2(0, 250);
        host.Step();
        Assert.Equal("4", Shown(list)[0]);
        Assert.Equal(new Vector2(150, -150), list.Owner.Child(0).Rect.AnchoredPosition);

        RecyclerGridLayoutGroup few = CreateList(3, 10, spacing: 10);
        host.Step();
        Assert.Equal(4 * 110 - 10, few.Rect.Size.Y);
        Assert.Equal(10, Shown(few).Length);
    }

    [Fact]
    public void An_incomplete_last_row_moves_towards_the_middle()
    {
        using HeadlessHost host = new();
        SceneObject box = Ui.Box(Canvas(), "Flow", Place.TopLeft(400, 200));
        box.Add(new FlowGridLayoutGroup { ConstraintCount = 4 });
        for (int i = 0; i < 6; i++) Ui.Box(box, $"{i}", Place.Center(1, 1));
        host.Step();
        Assert.Equal(new Vector2(100, -150), box.Child(4).Rect.AnchoredPosition);
    }

    [Theory]
    [InlineData(5, false), InlineData(4, false), InlineData(4, true), InlineData(0, false)]
    public void Rewards_come_in_one_by_one_or_all_at_once(int count, bool skips)
    {
        using HeadlessHost host = new();
        SceneObject box = Ui.Box(Canvas(), "Rewards", Place.Center(600, 200));
        FocusRewardsScrollRect list = box.Add(new FocusRewardsScrollRect(box, 150, 20));
        int finished = 0;
        list.AnimationFinishedEvent += () => finished++;
        Template template = Ui.View("Reward", Place.Center(150, 150), item => new RewardItem(item));
        list.Initialize(template, Enumerable.Range(1, count).Select(i => new RewardItemData(Sprite.White, Localization.Literal($"{i}"))));
        list.StartAnimation();
        host.RunFor(0.6f);
        if (skips) host.Click(new Vector2(20, 20));
        host.RunFor(skips ? 1 : 5);
        Assert.Equal(1, finished);
        if (count == 0) return;
        Assert.Equal(640, list.ItemParent.Child(count / 2).Rect.WorldArea.Center.X, 0);
        host.Drag(Middle, Middle + new Vector2(200, 0), 20);
        host.RunFor(1);
        Assert.Equal(640, list.ItemParent.Child(count / 2 - 1).Rect.WorldArea.Center.X, 0);
    }

    [Fact]
    public void Tabs_change_once_and_keep_the_first()
    {
        using HeadlessHost host = new();
        SceneObject box = Ui.Box(Canvas(), "Tabs", Place.Top(400, 48));
        TabView tabs = box.Add(new TabView(box, 120, Localization.Literal("住宅"), Localization.Literal("商铺")));
        List<string> heard = [];
        tabs.TabIndexChangedEvent += (from, to) => heard.Add($"{from} {to}");
        tabs.SetActiveTab(0);
        tabs.SetActiveTab(0);
        tabs.SetActiveTab(2);
        host.Step();
        host.Click("Tab1");
        tabs.SetTabVisible(0, false);
        Assert.True(box.Child(0).Active);
        Assert.Equal([" 0", "0 1"], heard);
    }

    [Fact]
    public void A_list_tells_where_it_goes_on()
    {
        using HeadlessHost host = new();
        ScrollView list = Ui.List(Canvas(), "News", Place.Center(300, 200)).WithEnds();
        for (int i = 0; i < 10; i++) Ui.Image(list.Content.Owner, $"{i}", Place.TopStrip(60));
        CanvasGroup bar = list.VerticalBar!.Owner.Need<CanvasGroup>();
        host.RunFor(1);
        Assert.Equal((1, false, true), (bar.Alpha, Arrow("Up"), Arrow("Down")));
        host.RunFor(2);
        Assert.Equal((0, false), (bar.Alpha, bar.Interactable));
        list.NormalizedPosition = new Vector2(0, 0);
        host.Step(2);
        Assert.Equal((true, true, false), (bar.Interactable, Arrow("Up"), Arrow("Down")));

        bool Arrow(string end) => list.Owner.Find(end + "/Arrow")!.Need<Image>().Enabled;
    }

    [Theory]
    [InlineData(60)]
    [InlineData(144)]
    public void A_notch_of_the_wheel_goes_as_far_on_every_screen(int pictures)
    {
        using HeadlessHost host = new();
        ScrollView list = Ui.List(Canvas(), "News", Place.Center(300, 200)).WithEnds();
        for (int i = 0; i < 10; i++) Ui.Image(list.Content.Owner, $"{i}", Place.TopStrip(60));
        host.Step();
        host.Wheel(-1, Middle);
        host.Step(pictures, 1f / pictures);
        Assert.Equal(90, list.Content.AnchoredPosition.Y, 1);
    }

    [Fact]
    public void A_long_text_wanders_and_rests()
    {
        using HeadlessHost host = new();
        SceneObject view = Ui.Box(Canvas(), "View", Place.Center(100, 30)), text = Ui.Box(view, "Text", Place.Left(140, 30));
        view.Add(new ScrollingText(view.Rect, text.Rect));
        host.RunFor(1);
        Assert.Equal(-20, text.Rect.AnchoredPosition.X, 0);
        host.RunFor(2);
        Assert.Equal(-40, text.Rect.AnchoredPosition.X);
        host.RunFor(2);
        Assert.InRange(text.Rect.AnchoredPosition.X, -39, -1);
        text.Rect.Size = new Vector2(80, 30);
        host.Step();
        Assert.Equal(0, text.Rect.AnchoredPosition.X);
    }

    [Fact]
    public void Only_a_name_too_long_for_its_place_slides()
    {
        using HeadlessHost host = new();
        Text text = GameText.Verbatim(Canvas(), "Name", Place.Center(100, 30), "小满", 20, Color.White);
        host.RunFor(1);
        Assert.Equal((100, 0), (text.Rect.Size.X, text.Rect.AnchoredPosition.X));
        text.Value = "住在桥东第三家的沈小满";
        host.RunFor(1);
        float at = text.Rect.AnchoredPosition.X;
        host.RunFor(1);
        Assert.Equal(at - 20, text.Rect.AnchoredPosition.X, 0.5f);
    }
}
