namespace Lanting;

/// <summary>The player's own way: practice with its breakthroughs and herbs on one page, clothes on the other. The figure stands before both.</summary>
public sealed class XiuLianPopup : FeaturePopup
{
    public static readonly Template Template = Ui.View("XiuLianPopup", Place.Fill(), box => new XiuLianPopup(box));

    public const int XiuLian = 0, HuanZhuang = 1;

    const float Width = 1130, Height = 600, Side = 40, SceneSize = 446;

    readonly TabView _tabs;
    readonly PracticeScene _scene;
    readonly PracticePage _practice;
    readonly HuanZhuangControl _wardrobe;

    XiuLianPopup(SceneObject box) : base(box, Place.Center(Width, Height, 0, -32))
    {
        PopupFrame frame = new(View, OnCloseClicked) { Title = Localization.Key("practice.title") };
        _tabs = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 42, Side, Side), 170, Localization.Key("practice.tab"), Localization.Key("practice.wardrobe"));
        _scene = Ui.Box(View, "Scene", Place.TopLeft(SceneSize, SceneSize, Side, 102)).With(scene => new PracticeScene(scene));
        Place page = Place.Fill(Side + SceneSize + 18, 102, Side, 50);
        _practice = Ui.Box(View, "XiuLian", page).With(part => new PracticePage(part, _scene));
        _wardrobe = Ui.Box(View, "HuanZhuang", page).With(part => new HuanZhuangControl(part, _scene));
        _tabs[HuanZhuang].Owner.Name = "Outfit";
        WaysBack = [.. _practice.WaysBack, frame.CloseButton];
        _tabs.TabIndexChangedEvent += (_, tab) => Show(tab);
    }

    public override string AnalyticsScreenName => "XiuLianHuanZhuang";
    public int Page => _tabs.ActiveTabIndex ?? XiuLian;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _practice.Initialize(game);
        _wardrobe.Initialize(game);
        _tabs.SetActiveTab(XiuLian);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        Show(_tabs.ActiveTabIndex!.Value);
    }

    /// <summary>A question has come over the window, or it is closing: the hand is no longer on the button.</summary>
    protected override void OnFocusChanged() => _practice.LetGo();

    void Show(int tab)
    {
        _practice.Owner.Active = tab == XiuLian;
        _wardrobe.Owner.Active = tab == HuanZhuang;
        if (!IsOpen) return;
        _scene.Dress();
        if (tab == XiuLian) _practice.Show();
        else _wardrobe.Show();
    }
}

/// <summary>Opens the window of cultivation and clothes.</summary>
public sealed class XiuLianPopupRequest() : PopupRequest(typeof(XiuLianPopup));
