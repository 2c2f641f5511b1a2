namespace Lanting;

/// <summary>Prizes for levels, and rebates that pay again after some days.</summary>
public sealed class ChongjiPopup : IAPPopup
{
    const int LevelTab = 0, RebateTab = 1;
    const float Width = 1150, Height = 616, Side = 37;

    public static readonly Template Template = Ui.View("ChongjiPopup", Place.Fill(), box => new ChongjiPopup(box));

    readonly TabView _tabs;
    readonly SceneObject _levelBox, _rebateBox, _savings;
    PrizeEvents _events = null!;
    PrizePage? _levels, _rebates;

    ChongjiPopup(SceneObject box) : base(box, Place.Center(Width, Height, 0, -40))
    {
        new PopupFrame(View, OnCloseClicked).Title = Localization.Key("events.title");
        _tabs = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 42, Side, Side), 210, Localization.Key("events.levels"), Localization.Key("events.rebates"));
        (_tabs[LevelTab].Icon, _tabs[RebateTab].Icon) = ("sign/LevelUp", "icon/gift");
        _levelBox = Ui.Box(View, "Levels", Place.Top(Width - 2 * Side - 8, 478, 99));
        _rebateBox = Ui.Box(View, "Rebates", Place.Top(Width - 2 * Side - 8, 450, 101));
        _savings = SavingsBox.Line(View, Place.BottomStrip(22, 36));
        _tabs.TabIndexChangedEvent += (_, tab) => Load(tab);
    }

    public override string AnalyticsScreenName => "ChongjiPopup";
    protected override bool IsLively => true;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _events = game.PrizeEvents;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        AudioManager.StepBackFor(Clip.PopupOpen);
        _levels ??= new PrizePage(_levelBox, _events.Levels, 5, prize => Localization.Format(Localization.Key("events.level"), Localization.Integer(prize.Goal)), _ => null, _ => { });
        _rebates ??= new PrizePage(_rebateBox, _events.Rebates, 5, prize => Localization.Format(Localization.Key("events.rebate"), Localization.Integer(prize.Days)),
            place => $"pack/libao{place / 2 + 1}", product => PurchaseHandler.Pay(product));
        if (_tabs.ActiveTabIndex == LevelTab) Load(LevelTab);
        else _tabs.SetActiveTab(LevelTab);
    }

    protected override void OnDestroy()
    {
        _levels?.Release();
        _rebates?.Release();
        base.OnDestroy();
    }

    /// <summary>The page is there at once, as it was seen last; the server's answer brings it up to date.</summary>
    void Load(int tab)
    {
        (_levelBox.Active, _rebateBox.Active, _savings.Active) = (tab == LevelTab, tab == RebateTab, tab == RebateTab && SavingsBox.IsThere);
        (tab == LevelTab ? _levels : _rebates)?.Show();
        if (tab == RebateTab) _events.Rebates.Refresh(outcome =>
        {
            if (outcome != 1) Const.ShowDescPanel("", MyGameServer.errorMsg, null);
        });
        else _events.Levels.Refresh(outcome =>
        {
            if (!this.Exists()) return;
            // Over: only the rebates are left.
            _tabs[LevelTab].IsVisible = outcome == 1;
            if (outcome != 1 && IsOpen && _tabs.ActiveTabIndex == LevelTab) _tabs.SetActiveTab(RebateTab);
        });
    }
}

/// <summary>Opens the prizes for levels and the rebates.</summary>
public sealed class chongjiPopupRequest() : PopupRequest(typeof(ChongjiPopup));
