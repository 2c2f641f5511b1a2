namespace Lanting;

/// <summary>The pieces that popups share: tabs, a list of a thousand cards, rewards that come in, petals, styles, a text that wanders.</summary>
public sealed class WidgetsStage : Stage
{
    const int Cards = 1000;

    static readonly Template Card = Ui.View("Card", Place.Center(110, 130), box => new SampleCard(box));
    static readonly Template Reward = Ui.View("Reward", Place.Center(150, 170), box => new RewardItem(box));

    static readonly Template Petal = Ui.View("Petal", Place.Center(40, 40), box =>
    {
        Image petal = Ui.Image(box, "Picture", Place.Fill(), "petal");
        petal.TakesPointer = false;
        return new ScaleFlutteringImage(petal);
    });

    public override string Scene => "Welcome";
    public override float SecondsToSettle => 4.5f;

    public override IEnumerator Show(Model model)
    {
        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "Widgets", CanvasOrder.Spinner);
        Ui.Image(canvas, "Ground", Place.Fill()).Color = Palette.PaperDeep;
        SceneObject petals = Ui.Box(canvas, "Petals", Place.Fill());
        FlutteringImageSystem stream = petals.Add(new FlutteringImageSystem(Petal, FlutterDirection.Down) { Speed = 60 });
        stream.Initialize(new Timing(new StorageDictionary()));
        stream.Play();

        SceneObject tabs = Ui.Box(canvas, "Tabs", Place.TopLeft(560, 48, 60, 24));
        tabs.Add(new TabView(tabs, 120, [.. new[] { "住宅", "商铺", "公用", "装饰" }.Select(Localization.Literal)])).SetActiveTab(0);
        Ui.Image(canvas, "Sheet", Place.TopLeft(580, 440, 40, 68), "ui/notice");
        RecyclerGridLayoutGroup list = RecyclerGridLayoutGroup.Create(canvas, "Cards", Place.TopLeft(520, 400, 70, 84), Card, new Vector2(110, 130), new Vector2(20, 12), 4);
        list.Init(Cards, (item, index) => item.Need<SampleCard>().Show(index));

        SceneObject styles = Ui.Box(canvas, "Styles", Place.TopRight(540, 440, 40, 68));
        styles.Add(new Grid { CellSize = new Vector2(170, 60), Spacing = new Vector2(12) });
        foreach (ButtonStyleType type in Enum.GetValues<ButtonStyleType>().Where(type => type != ButtonStyleType.None)) AddButton(styles, type);
        foreach (TMPTextStyleType type in Enum.GetValues<TMPTextStyleType>().Where(type => type != TMPTextStyleType.None)) AddLetters(styles, type);

        SceneObject frame = Ui.Image(canvas, "Frame", Place.TopRight(300, 44, 160, 460), "ui/field").Owner;
        SceneObject view = Ui.Box(frame, "View", Place.Fill(14, 4, 14, 4));
        view.Add<ClipArea>();
        Text news = Ui.Text(view, "News", Place.Left(520, 30), "澜汀码头今日到货：新茶、瓷器、丝绸，另有外地戏班登台三日。", 18, Align.Left);
        news.Fit = TextFit.OneLine;
        view.Add(new ScrollingText(view.Rect, news.Rect));

        SceneObject rewards = Ui.Box(canvas, "Rewards", Place.BottomStrip(180, 16, 200, 200));
        FocusRewardsScrollRect focus = rewards.Add(new FocusRewardsScrollRect(rewards, 150, 20));
        focus.Initialize(Reward, new[] { "Gold", "Cash", "XP", "GoldKey", "Token" }.Select((type, i) =>
            new RewardItemData(Pictures.Get($"currency/{type} Special"), Localization.Integer((i + 1) * 25))));
        focus.StartAnimation();
        yield break;
    }

    static void AddButton(SceneObject parent, ButtonStyleType type)
    {
        InteractableButton button = Ui.Image(parent, type.ToString(), Place.Center(170, 60)).Owner.Add<InteractableButton>();
        Text label = Ui.Text(button.Owner, "Label", Place.Fill(bottom: 4), type.ToString());
        button.Owner.Add(new ButtonStyleView(button.Owner.Need<Image>(), label.Owner.Add(new TextStyleView(label)), type));
    }

    static void AddLetters(SceneObject parent, TMPTextStyleType type)
    {
        Text text = Ui.Text(parent, type.ToString(), Place.Center(170, 60), "澜汀 18", 36);
        text.Typeface = Typeface.Title;
        text.Owner.Add(new TMPTextStyleView(text, type));
    }

    sealed class SampleCard : Component
    {
        readonly Text _number;

        public SampleCard(SceneObject box)
        {
            Ui.IconButton(box, "Press", Place.Fill(), "ui/card", () => { });
            Ui.Image(box, "Picture", Place.Top(64, 64, 18), "icon/house").TakesPointer = false;
            _number = Ui.Text(box, "Number", Place.BottomStrip(36, 8), "", 18);
        }

        public bool Show(int index)
        {
            _number.Value = $"{index + 1}";
            return index < Cards;
        }
    }
}
