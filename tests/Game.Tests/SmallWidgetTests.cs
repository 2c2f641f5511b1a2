namespace Lanting;

public class SmallWidgetTests
{
    static SceneObject Canvas() => Ui.Canvas(Scenes.Always.Root, "Canvas", CanvasOrder.Hud);

    sealed class Seconds : TimerView
    {
        double _end;
        public List<double> Shown { get; } = [];
        protected override float TimeLeftSeconds => (float)(_end - Time.Now);
        protected override void UpdateTime(float seconds) => Shown.Add(Math.Round(seconds, 1));

        public void Begin(float seconds)
        {
            _end = Time.Now + seconds;
            StartTimer();
        }
    }

    [Fact]
    public void A_countdown_refreshes_each_second_while_it_is_seen()
    {
        using HeadlessHost host = new();
        Seconds timer = Ui.Box(Canvas(), "Timer", Place.Fill()).Add<Seconds>();
        timer.Begin(4);
        host.RunFor(1.5f);
        timer.Owner.Active = false;
        host.RunFor(1);
        timer.Owner.Active = true;
        host.RunFor(5);
        Assert.Equal([4, 3, 1.5, 0.5, 0], timer.Shown);
    }

    [Fact]
    public void A_message_speaks_the_language_of_the_moment()
    {
        using HeadlessHost host = new();
        foreach (Localization.Culture culture in Localization.AvailableCultures)
        {
            Localization.CurrentCulture = culture;
            Const.ShowDescPanel("", "quit", null);
            host.RunFor(1);
            Assert.Equal(Localization.Key("ok").Translate(), Scenes.FindObject("Messages/Ok")!.Find("Caption")!.Need<Text>().Value);
            host.Click("Messages/Ok");
        }
    }

    [Fact]
    public void Petals_turn_while_anybody_has_to_wait_for_long()
    {
        using HeadlessHost host = new();
        object island = new(), letter = new();
        foreach (object waiting in new[] { island, letter, island }) SpinnerManager.PushSpinnerRequest(waiting);
        host.RunFor(0.2f);
        CanvasGroup spinner = Scenes.FindObject("Spinner")!.Need<CanvasGroup>();
        Assert.Equal(0, spinner.Alpha);
        host.RunFor(1);
        Assert.Equal(1, spinner.Alpha);
        SpinnerManager.PopSpinnerRequest(island);
        Assert.NotNull(Scenes.FindObject("Spinner"));
        SpinnerManager.PopSpinnerRequest(letter);
        host.Step(2);
        Assert.Null(Scenes.FindObject("Spinner"));
    }

    [Fact]
    public void A_button_tells_lasting_changes_and_dresses_for_them()
    {
        using HeadlessHost host = new();
        SceneObject box = Ui.Image(Canvas(), "Buy", Place.Center(200, 60)).Owner;
        Text label = Ui.Text(box, "Label", Place.Fill(), "买");
        InteractableButton button = box.Add(new InteractableButton { Interactable = false });
        box.Add(new InteractableButtonText(button, label, Color.White, Color.Black));
        List<bool> heard = [];
        button.InteractableChangedEvent += heard.Add;
        Assert.Equal(Color.Black, label.Color);
        button.Interactable = true;
        button.Interactable = false;
        host.Step();
        button.Interactable = true;
        host.Step();
        Assert.Equal([true], heard);
        Assert.Equal(Color.White, label.Color);
    }

    [Fact]
    public void A_text_style_brings_and_takes_its_effects()
    {
        using HeadlessHost host = new();
        Text text = Ui.Text(Canvas(), "Price", Place.Fill(), "12");
        TextStyleView view = text.Owner.Add(new TextStyleView(text, TextStyleType.Header));
        host.Step();
        Assert.NotNull(text.Owner.Get<Outline>());
        view.ApplyStyle(TextStyleType.Blue18);
        host.Step();
        Assert.Equal((18f, null), (text.Size, text.Owner.Get<Outline>()));
    }

    [Theory]
    [InlineData(1280, 720, ScaleMode.ScaleWithScreenSize, 1), InlineData(1920, 1080, ScaleMode.ScaleWithScreenSize, 1.5f), InlineData(1280, 960, ScaleMode.ScaleWithScreenSize, 1)]
    [InlineData(2560, 1440, ScaleMode.ScaleWithDPIScreenSize, 1.3845f), InlineData(2560, 1440, ScaleMode.ConstantPixelSize, 1)]
    public void The_interface_keeps_its_proportions_in_every_window(int width, int height, ScaleMode mode, float scale)
    {
        using HeadlessHost host = new(new HostOptions { Width = width, Height = height });
        SceneObject canvas = Canvas();
        KVOCanvasScaler scaler = canvas.Add(new KVOCanvasScaler(canvas.Need<Canvas>()) { UIScaleMode = mode });
        host.Step();
        Assert.Equal(scale, scaler.CanvasScaleFactor, 3);
        SceneObject target = Ui.Box(canvas, "Small", Place.Center(10, 100)), area = Ui.Box(target, "Area", Place.Center(10, 10));
        area.Add(new DPTarget(area.Rect, target.Rect)).Initialize(scaler);
        Assert.Equal(new Vector2(96 * 0.3f / scaler.CanvasScaleFactor, 100), area.Rect.Size);
    }

    [Fact]
    public void What_fits_itself_does_so_again_in_another_window()
    {
        using HeadlessHost host = new();
        SceneObject box = Ui.Box(Canvas(), "Boat", Place.Center(10, 10));
        box.Add(new CustomScaleWithScreen(new AspectTable<float>(4, 3, 16, 17, 5, 10, 37, 39)));
        host.Step();
        Assert.Equal(16, box.Transform.LocalScale.X);
        host.Resize(1000, 740);
        host.Step();
        Assert.Equal(4, box.Transform.LocalScale.X);
    }

    [Fact]
    public void Petals_stream_across_and_are_used_again()
    {
        using HeadlessHost host = new();
        SceneObject box = Ui.Box(Canvas(), "Petals", Place.Center(400, 800));
        Template petal = Ui.View("Petal", Place.Center(40, 40), item => new ScaleFlutteringImage(item.Add(new Image { Sprite = Pictures.Get("icon/flower") })));
        FlutteringImageSystem stream = box.Add(new FlutteringImageSystem(petal) { SpawnDelayMin = 0 });
        stream.Initialize(new Timing(new StorageDictionary()));
        int copies = box.ChildCount;
        stream.Play();
        Assert.InRange(InFlight(), 10, copies);
        host.RunFor(30);
        Assert.InRange(InFlight(), 10, copies);
        Assert.Equal(copies, box.ChildCount);
        stream.Stop();
        Assert.Equal(0, InFlight());

        int InFlight()
        {
            int count = 0;
            for (int i = 0; i < box.ChildCount; i++) count += box.Child(i).Active ? 1 : 0;
            return count;
        }
    }

    [Fact]
    public void An_effect_leaves_when_its_longest_part_has_ended()
    {
        using HeadlessHost host = new();
        ParticleLook brief = new() { Picture = "dust", Duration = 1, Life = (0.5f, 2) }, longer = brief with { Duration = 3, Life = (0.2f, 0.2f) };
        SceneObject effect = new("Effect");
        SpawnedParticles particles = effect.Add(new SpawnedParticles(effect.Add(new ParticleSystem(brief)), effect.Add(new ParticleSystem(longer))));
        effect.SetParent(Scenes.Always.Root);
        particles.Play();
        host.RunFor(3.1f);
        Assert.True(effect.Exists());
        host.RunFor(0.2f);
        Assert.False(effect.Exists());
    }

    [Fact]
    public void It_bobs_as_fast_at_30_frames_as_at_60()
    {
        float[] heights = [.. new[] { 30, 60 }.Select(rate =>
        {
            using HeadlessHost host = new();
            SceneObject box = Ui.Box(Canvas(), "Hand", Place.BottomLeft(10, 10));
            box.Add(new UpDownAni(box.Rect));
            host.Step(rate / 10, 1f / rate);
            return box.Transform.LocalPosition.Y;
        })];
        Assert.Equal(15.1f, heights[0], 0.01f);
        Assert.Equal(heights[0], heights[1]);
    }
}
