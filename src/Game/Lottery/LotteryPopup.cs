namespace Lanting;

/// <summary>The house of wishes: three pools with a fortune teller each, what can be won, and the draw itself.</summary>
public sealed class LotteryPopup : FeaturePopup
{
    const float Width = 1150, Height = 616, Side = 37, BestScale = 1.16f, SecondsBetweenLooks = 1;

    public static readonly Template Template = Ui.View("LotteryPopup", Place.Fill(), box => new LotteryPopup(box));

    /// <summary>The fortune tellers' outfits, one for each pool.</summary>
    public static readonly string[] TellersWear = ["ZB12", "ZB13", "ZB10"];

    static readonly string[] Pages = ["gold", "silver", "friend"], Purses = ["Gold", "GoldKey", "FriendPoint"];

    readonly TabView _tabs;
    readonly Image _page;
    readonly FigureControl[] _figures;
    readonly DrawButton _single, _ten;
    readonly LocalizedText _drawn, _purse;
    readonly Image _purseIcon;
    readonly SceneObject _counter, _waiting;
    readonly SceneObject[] _free;
    readonly LotteryBuilding _best;
    readonly LotteryContents _contents;
    readonly LotteryFilm _film;
    IReadOnlyList<BuildingProperties> _won = [];
    LotteryManager _lottery = null!;
    int _askedOn;

    LotteryPopup(SceneObject box) : base(box, Place.Center(Width, Height, 0, -40))
    {
        new PopupFrame(View, OnCloseClicked).Title = Localization.Key("lottery.title");
        _tabs = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 42, Side, Side), 210, [.. Pages.Select(pool => Localization.Key("lottery." + pool))]);
        for (int i = 0; i < Pages.Length; i++) _tabs[i].Icon = $"currency/{Purses[i]} Medium";
        _free = [.. Pages.Select((_, i) => Pieces.Passive(Ui.Image(_tabs[i].Owner, "Free", Place.TopRight(24, 24, 2, -5), "ui/badge")).Owner)];

        SceneObject stage = Ui.Box(View, "Stage", Place.Fill(Side, 92, Side, 32));
        stage.Add(new ClipArea());
        _page = Pieces.Passive(Ui.Image(stage, "Page", Place.Top(1180, 492)));
        _figures = [Teller(stage, 0, TellersWear[0]), Teller(stage, 3, TellersWear[1]), Teller(stage, 0, TellersWear[2])];

        SceneObject fan = Ui.Box(stage, "Fan", Place.Center(10, 10, 236, 34));
        for (int i = -1; i <= 1; i += 2) Pieces.Passive(Ui.Image(fan, "Back", Place.Center(146, 215, i * 96, -14), "scene/card back")).Transform.LocalAngles = new Vector3(0, 0, -i * 13);
        SceneObject best = Ui.Box(fan, "Best", Place.Center(LotteryBuilding.Width, LotteryBuilding.Height));
        best.Transform.LocalScale = new Vector3(BestScale, BestScale, 1);
        _best = best.Add(new LotteryBuilding(best));
        _best.SharpenFor(BestScale);

        SceneObject purse = Pieces.Passive(Ui.Image(stage, "Purse", Place.TopLeft(150, 38, 24, 14), "ui/pill")).Owner;
        _purseIcon = Pieces.Passive(Ui.Image(purse, "Icon", Place.Left(40, 40, -12, 1)));
        _purse = GameText.Create(purse, "Number", Place.Fill(30, 0, 14, 3), 18, Palette.PaperLight, Align.Right);
        _counter = Pieces.Passive(Ui.Image(stage, "Counter", Place.TopRight(250, 38, 14, 14), "ui/pill")).Owner;
        _drawn = GameText.Create(_counter, "Text", Place.Fill(14, 0, 14, 3), 17, Palette.PaperLight);
        _drawn.TextField.Fit = TextFit.Shrink;
        Button look = Ui.IconButton(stage, "LookInside", Place.BottomLeft(220, 58, 20, 18), "ui/button paper", OnDescBtnClick);
        GameText.Create(look.Owner, "Caption", Place.Fill(16, 2, 16, 8), "lottery.contents", 20, Palette.Ink).TextField.Fit = TextFit.Shrink;
        _single = new DrawButton(stage, "Single", Place.BottomRight(290, 66, 326, 14), "ui/button", "lottery.single", () => Draw(1));
        _ten = new DrawButton(stage, "Ten", Place.BottomRight(290, 66, 20, 14), "ui/button gold", "lottery.ten", () => Draw(LotteryManager.Ten));

        _contents = new LotteryContents(View, Place.Fill(Side - 8, 84, Side - 8, 24));
        // While the fortune teller conjures, a tap anywhere shows what came of it.
        _waiting = Ui.Image(box, "Waiting", Place.Fill()).Owner;
        _waiting.Need<Image>().Color = new Color(0, 0, 0, 0);
        _waiting.Add(new ClickArea(() => ShowResult(true)));
        SceneObject result = Ui.Box(box, "Result", Place.Fill());
        _film = result.Add(new LotteryFilm(result, OnResultClick));
        _waiting.Active = result.Active = false;
        _tabs.TabIndexChangedEvent += OnTabChanged;
    }

    public override string AnalyticsScreenName => "Lottery";

    FigureControl Figure => _figures[(int)_lottery.Pool];

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _lottery = game.LotteryManager;
        _lottery.DrawnEvent += OnDrawn;
        _lottery.FreeDrawChangedEvent += Refresh;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        Game.GameState.BalanceChangedEvent += OnBalanceChanged;
        _lottery.LookForIslands();
        _contents.Hide();
        for (int i = 0; i < _free.Length; i++) _free[i].Active = i == (int?)GetRequest<LotteryPopupRequest>().Free;
        if (_tabs.ActiveTabIndex != null) ShowPool();
        else _tabs.SetActiveTab((int)LotteryPool.Silver);
        Every(SecondsBetweenLooks, SecondsBetweenLooks, AskEachDay);
    }

    /// <summary>Escape and the cross take what was won before they lead out.</summary>
    public override void OnCloseClicked()
    {
        if (_lottery.IsWaiting) OnResultClick();
        else if (_contents.IsShown) _contents.Hide();
        else base.OnCloseClicked();
    }

    /// <summary>The film lies over the cross and goes on as by a click.</summary>
    public override bool GoBack()
    {
        if (_waiting.Active) ShowResult(true);
        else if (_lottery.IsWaiting) _film.OnClick();
        else return base.GoBack();
        return true;
    }

    /// <summary>As a click does: Enter turns the card over and takes it, but makes no wish.</summary>
    public override void GoOn()
    {
        if (_waiting.Active || _lottery.IsWaiting) GoBack();
    }

    public override void Close(bool instant)
    {
        OnResultClick();
        base.Close(instant);
    }

    protected override void LetGo()
    {
        base.LetGo();
        Cancel(AskEachDay);
        Game.GameState.BalanceChangedEvent -= OnBalanceChanged;
    }

    protected override void OnDestroy()
    {
        if (Game != null)
        {
            _lottery.DrawnEvent -= OnDrawn;
            _lottery.FreeDrawChangedEvent -= Refresh;
        }
        base.OnDestroy();
    }

    static FigureControl Teller(SceneObject stage, int avatar, string dress)
    {
        SceneObject spot = Ui.Box(stage, "Figure " + dress, Place.Bottom(10, 10, 62));
        SceneObject figure = Ui.Box(spot, "Body", Place.Center(0, 0, -300));
        figure.Transform.LocalScale = new Vector3(0.88f);
        return figure.Add(new FigureControl(figure, avatar, dress));
    }

    void OnTabChanged(int? before, int pool)
    {
        _lottery.Choose((LotteryPool)pool);
        ShowPool();
    }

    void ShowPool()
    {
        int pool = (int)_lottery.Pool;
        _page.Sprite = Pictures.Get("scene/fortune " + Pages[pool]);
        for (int i = 0; i < _figures.Length; i++) _figures[i].Owner.Parent!.Active = i == pool;
        _contents.Hide();
        _free[pool].Active = false; // its button says so, too
        _best.Owner.Active = _lottery.Best != null;
        if (_lottery.Best is { } best) _best.Initialize(PopupManager, best);
        Refresh();
        Ask();
    }

    void Ask()
    {
        _askedOn = AntiCheatDateTime.DayNumber;
        _lottery.AskForFreeDraw();
    }

    /// <summary>Who is here at midnight would pay for the wish that is free now.</summary>
    void AskEachDay()
    {
        if (_askedOn != AntiCheatDateTime.DayNumber) Ask();
    }

    void OnBalanceChanged(Currencies old, Currencies balance, FlyingCurrenciesData flying) => Refresh();

    void Refresh()
    {
        LotteryPool pool = _lottery.Pool;
        _purseIcon.Sprite = Pictures.Get($"currency/{Purses[(int)pool]} Medium");
        decimal purse = pool switch
        {
            LotteryPool.Friend => UserInfo.friendPoint,
            LotteryPool.Silver => Game.GameState.Balance.GetValue(GameState.GoldKeyCurrency),
            _ => Game.GameState.Balance.GetValue(GameState.GoldCurrency)
        };
        _purse.LocalizedString = Localization.Integer(purse);
        _counter.Active = pool != LotteryPool.Gold;
        _drawn.LocalizedString = Localization.Format(Localization.Key("lottery.count"), Localization.Integer(_lottery.DrawnToday));
        _single.Show(_lottery, 1, Purses[(int)pool], purse);
        _ten.Show(_lottery, LotteryManager.Ten, Purses[(int)pool], purse);
    }

    void Draw(int draws)
    {
        AudioManager.Play(Clip.ButtonClick);
        string? trouble = _lottery.Draw(draws) switch
        {
            DrawOutcome.NoKeys => "lottery.no_keys",
            DrawOutcome.NoFriendPoints => "lottery.no_points",
            DrawOutcome.LimitReached => "lottery.limit",
            DrawOutcome.Empty => "lottery.empty",
            _ => null
        };
        if (trouble != null) Const.ShowDescPanel("", trouble, null);
        Refresh();
    }

    void OnDrawn(IReadOnlyList<BuildingProperties> won)
    {
        if (!IsOpen)
        {
            _lottery.Take();
            return;
        }
        _won = won;
        _waiting.Active = true;
        Refresh();
        Figure.Play(() => ShowResult(false));
    }

    void ShowResult(bool skip)
    {
        if (!_waiting.Active) return;
        _waiting.Active = false;
        Figure.ResetFigurePos();
        _film.Play(PopupManager, _won);
        if (skip) _film.Skip();
    }

    /// <summary>The prizes go into the warehouse; the next draw may begin.</summary>
    void OnResultClick()
    {
        if (!_lottery.IsWaiting) return;
        if (_waiting.Active) Figure.ResetFigurePos();
        _waiting.Active = _film.Owner.Active = false;
        _lottery.Take();
        AudioManager.Play(Clip.ChestCollect);
        if (IsOpen) Refresh();
    }

    void OnDescBtnClick()
    {
        AudioManager.Play(Clip.ButtonClick);
        _contents.Show(PopupManager, _lottery);
    }

    /// <summary>A draw and its price.</summary>
    sealed class DrawButton
    {
        readonly Button _button;
        readonly LocalizedText _price;
        readonly Image _icon;

        public DrawButton(SceneObject parent, string name, in Place place, string picture, string caption, Action clicked)
        {
            _button = Ui.IconButton(parent, name, place, picture, clicked);
            GameText.Caption(_button, caption, 22).TextField.Rect.Set(Place.LeftStrip(130, 18));
            _price = Pieces.Price(_button, "currency/Gold Medium", 122);
            SceneObject plate = _price.Owner.Parent!;
            plate.Rect.Set(Place.Right(122, 32, 18, 3));
            _icon = plate.Find("Icon")!.Need<Image>();
        }

        /// <param name="has">What there is to pay with.</param>
        public void Show(LotteryManager lottery, int draws, string purse, decimal has)
        {
            _button.Owner.Active = lottery.IsWithinLimit(draws);
            _button.Interactable = lottery.IsOffered(draws);
            _icon.Sprite = Pictures.Get($"currency/{purse} Medium");
            _price.LocalizedString = lottery.CostsNothing(draws)
                ? Localization.Key("lottery.free")
                : Localization.Format(Localization.Key("times_x"), Localization.Integer(lottery.Price(draws)));
            _price.TextField.Color = lottery.CostsNothing(draws) || has >= lottery.Price(draws) ? Palette.PaperLight : Palette.Short;
        }
    }
}

/// <param name="free">Where a wish costs nothing today: its tab gets a bead.</param>
public sealed class LotteryPopupRequest(LotteryPool? free = null) : PopupRequest(typeof(LotteryPopup))
{
    public LotteryPool? Free => free;
}
