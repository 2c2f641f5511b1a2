namespace Lanting.Engine.Tests;

public class WidgetTests
{
    static SceneObject Canvas() => Ui.Canvas(Scenes.Always.Root, "Canvas", CanvasOrder.Hud);

    sealed class Watched : Button
    {
        public List<WidgetState> States { get; } = [];
        protected override void ShowState(WidgetState state, bool instant) => States.Add(state);
    }

    [Fact]
    public void A_button_shows_what_happens_to_it()
    {
        using HeadlessHost host = new();
        SceneObject canvas = Canvas();
        CanvasGroup group = canvas.Add<CanvasGroup>();
        Watched button = Ui.Image(canvas, "Ok", Place.Center(200, 60)).Owner.Add<Watched>();
        int clicks = 0;
        button.Clicked += () => throw new InvalidOperationException("one listener fails");
        button.Clicked += () => clicks++;

        host.Drag(new Vector2(640, 300), new Vector2(640, 360));
        host.Step(2);
        host.Click("Ok");
        host.Step();
        group.Interactable = false;
        host.Click("Ok");
        group.Interactable = true;
        host.Step();
        Assert.Equal(1, clicks);
        Assert.Equal([WidgetState.Normal, WidgetState.Hovered, WidgetState.Pressed, WidgetState.Hovered, WidgetState.Disabled, WidgetState.Hovered], button.States);
    }

    [Theory]
    [InlineData(-0.02f, 0)]
    [InlineData(0.3f, 0.3f)]
    [InlineData(1.1f, 1)]
    public void A_fade_that_steps_too_far_ends_where_it_should(float asked, float shown) => Assert.Equal(shown, new CanvasGroup { Alpha = asked }.Alpha);

    [Fact]
    public void A_new_picture_is_shown_in_the_state_of_its_button()
    {
        using HeadlessHost host = new();
        foreach (string name in new[] { "plain", "plain disabled", "rich", "rich disabled" }) Pictures.Add(new Picture(name, 8, 8, _ => { }));
        Image card = Ui.Image(Canvas(), "Card", Place.Center(200, 60), "plain");
        card.Owner.Add<Button>().Interactable = false;
        host.Step();
        Assert.Equal("plain disabled", card.StateSprite?.Name);
        card.Sprite = Pictures.Get("rich");
        Assert.Equal("rich disabled", card.StateSprite?.Name);
    }

    [Fact]
    public void A_press_ends_when_the_list_below_is_dragged()
    {
        using HeadlessHost host = new();
        ScrollView list = Ui.List(Canvas(), "List", Place.Center(300, 400));
        Watched button = Ui.Image(list.Content.Owner, "Row", Place.TopStrip(900)).Owner.Add<Watched>();
        int clicks = 0;
        button.Clicked += () => clicks++;
        host.Step();
        host.Drag(new Vector2(640, 300), new Vector2(640, 400));
        host.Step();
        Assert.Equal(0, clicks);
        Assert.Contains(WidgetState.Pressed, button.States);
        Assert.NotEqual(WidgetState.Pressed, button.States[^1]);
    }

    [Fact]
    public void A_slider_follows_the_finger_and_keeps_to_its_steps()
    {
        using HeadlessHost host = new();
        List<float> heard = [];
        Slider slider = Ui.Slider(Canvas(), "Volume", Place.Center(200, 20), heard.Add);
        (slider.Max, slider.WholeNumbers) = (4, true);
        Vector2 left = new(540, 360);
        host.Drag(left + new Vector2(100, 0), left + new Vector2(400, 0));
        Assert.Equal(4, slider.Value);
        Assert.Equal([2, 3, 4], heard);
        Assert.Equal(1, slider.Bar!.Fill);
    }

    [Fact]
    public void A_dropdown_unfolds_chooses_and_folds()
    {
        using HeadlessHost host = new();
        SceneObject box = Ui.Image(Canvas(), "Language", Place.BottomLeft(200, 44)).Owner;
        Dropdown dropdown = box.Add(new Dropdown(Ui.Text(box, "Caption", Place.Fill(), "")) { Options = ["中文", "English", "其他"] });
        host.Click("Language");
        host.RunFor(0.3f);
        Assert.True(Scenes.FindObject("Panel")!.Rect.WorldArea.Y >= 44);
        host.Click("Option1");
        host.RunFor(0.3f);
        Assert.Equal("English", box.Find("Caption")!.Need<Text>().Value);
        Assert.Equal(1, dropdown.Selected);
        Assert.Null(Scenes.FindObject("Options"));
    }

    [Fact]
    public void A_toggle_turns_and_tells_once()
    {
        using HeadlessHost host = new();
        List<bool> heard = [];
        Toggle toggle = Ui.Toggle(Canvas(), "Music", Place.Center(36, 36), heard.Add);
        host.Click("Music");
        host.RunFor(0.3f);
        toggle.IsOn = true;
        Assert.Equal([true], heard);
        Assert.Equal(Vector3.One, toggle.Mark!.Transform.LocalScale);
    }
}
