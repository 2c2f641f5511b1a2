namespace Lanting;

/// <summary>
/// The first screen: agree, log in, read the day's notice, step into the town. Everything that fails says so and can be
/// tried again; the account shown is always the one that the server has accepted.
/// </summary>
public sealed class WelcomeView : Component
{
    const string ScreenName = "welcome_scene";
    const double SecondsOfRest = 1.5;

    static readonly Vector2 BigSize = new(290, 82);

    readonly SceneObject _ready, _hudRoot;
    readonly Button _logIn, _play;
    readonly ServerPlate _server;
    readonly Toggle _agree;
    readonly Text _account;
    readonly Tweener _readyTweener, _playTweener;
    readonly AgreementDialog _agreement;
    readonly SceneObject _languages;
    readonly NoticeControl _notices;
    readonly LeavePanel _leave;
    readonly GSLoginPopup _login;
    readonly CrossSellingController _moreGames;
    TownEntrance _entrance = null!;
    Model _model = null!;
    SceneLoader _sceneLoader = null!;
    bool _isInHurry;

    /// <summary>The account that waits for the agreement's tick; none for the one used last.</summary>
    Action<IChannelKit>? _waiting;

    /// <summary>The account chosen while another log-in was under way. Its turn comes after that.</summary>
    Action<IChannelKit>? _next;

    public WelcomeView(SceneObject canvas)
    {
        _ = new TitleScenery(canvas);
        LocalizedText slogan = GameText.Create(canvas, "Slogan", Place.Top(700, 36, 352), "login.slogan", 24, Palette.PaperLight);
        slogan.TextField.Typeface = Typeface.Title;
        slogan.Owner.Add(new Outline { Color = Palette.Edge, Width = 2.4f });
        Over(canvas, "Moon", Place.Bottom(900, 26, 18), "login.moon", 16);
        _moreGames = Ui.Box(canvas, "MoreGames", Place.BottomRight(136, 156, 20, 20)).With(box => new CrossSellingController(box));

        AgeNote age = Panel.Create(canvas, box => new AgeNote(box));
        ServerPanel servers = Panel.Create(canvas, box => new ServerPanel(box, Choose));
        _notices = Panel.Create(canvas, box => new NoticeControl(box));
        GSRegisterPopup register = Panel.Create(canvas, box => new GSRegisterPopup(box, OnRegistered));
        _login = Panel.Create(canvas, box => new GSLoginPopup(box, LogInAs, register.Show));
        _agreement = Panel.Create(canvas, box => new AgreementDialog(box, OnAccepted));
        _leave = Panel.Create(canvas, box => new LeavePanel(box));

        SceneObject corner = Ui.IconButton(canvas, "Age", Place.TopLeft(96, 108, 24, 24), "ui/card", age.Show).Owner;
        Ui.Text(corner, "Years", Place.TopStrip(52, 14), "12+", 30).Typeface = Typeface.Title;
        GameText.Create(corner, "Caption", Place.BottomStrip(34, 14, 8, 8), "login.age", 14, Palette.Ink);

        _notices.TellAt(Menu(canvas, "Notices", 0, "menu/notice", "login.notices", _notices.Show));
        Menu(canvas, "Account", 1, "menu/account", "login.account", ShowLogin);
        Menu(canvas, "Terms", 2, "menu/quests", "login.terms", ThirdManager.OpenYH);

        _languages = Ui.Box(canvas, "Languages", Place.BottomLeft(400, 44, 24, 16));
        _languages.Add(new Row { Spacing = 10, ChildAlign = Align.Left });
        foreach (Localization.Culture culture in Localization.AvailableCultures)
        {
            bool isCurrent = culture == Localization.CurrentCulture;
            Button language = Ui.IconButton(_languages, culture.Identifier, Place.Center(124, 44), isCurrent ? "ui/button" : "ui/button paper", () => Speak(culture));
            GameText.Create(language.Owner, "Name", Place.Fill(10, 2, 10, 7), 18, isCurrent ? Palette.PaperLight : Palette.Ink).LocalizedString = culture.NativeName;
        }

        _ready = Ui.Box(canvas, "Ready", Place.Center(700, 220, y: -200));
        _logIn = Big(_ready, "LogIn", "login.aboard", OnLoginClick);
        SceneObject terms = Ui.Box(_ready, "Terms", Place.Center(700, 36, y: -66));
        terms.Add(new Row { Spacing = 8, ChildAlign = Align.Center });
        _agree = Ui.Toggle(terms, "Agree", Place.Center(36, 36), ticked => Agreement.IsTicked = ticked);
        Over(terms, "AgreeCaption", Place.Center(0, 36), "login.read_terms", 17).Owner.Add(new FitToContent { Width = true });

        _hudRoot = Ui.Box(canvas, "Main", Place.Center(700, 220, y: -200));
        _server = new ServerPlate(_hudRoot, Place.Center(308, 52, y: 78), servers.Show);
        _play = Big(_hudRoot, "Play", "enter_town", OnPlayClick);
        _notices.KeepFree(Place.Center(BigSize.X, BigSize.Y, 0, -200), _play);
        _account = Over(_hudRoot, "Name", Place.Center(500, 28, y: -62), "", 17);
        _account.Rich = false;
        _hudRoot.Active = false;

        _readyTweener = Rise(_ready);
        _playTweener = Rise(_hudRoot);
    }

    public void Initialize(Model model, SceneLoader sceneLoader)
    {
        (_model, _sceneLoader, _entrance) = (model, sceneLoader, new TownEntrance(model));
        ScreenView.PushScreenView(ScreenName);
        _agree.IsOn = Agreement.IsTicked;
        _moreGames.Initialize(model.GameServer.CrossPromo);
        _agreement.ShowOnFirstRun();
        _languages.MoveToFront(); // nobody has to agree to what he can't read
        SDKControl.Start();
        if (!Agreement.WasAccepted || !Agreement.IsTicked)
        {
            _readyTweener.Play();
            return;
        }
        ShowGate();
        LogInByItself();
    }

    public void OnLoginClick() => LogIn(_waiting);

    /// <summary>Before the log-in has ended it is remembered: one click is enough, however early.</summary>
    public void OnPlayClick()
    {
        _isInHurry = true;
        if (!Const.islogin && SDKControl.IsInit) LogIn(_waiting);
    }

    protected override void OnUpdate()
    {
        if (_next is { } account && !SDKControl.IsLoggingIn)
        {
            _next = null;
            LogIn(account);
        }
        if (_isInHurry && Const.islogin && !SDKControl.IsLoggingIn)
        {
            _isInHurry = false;
            _entrance.Enter();
        }
        if (Panel.IsAnyShown || Loader.IsLoading || _entrance.IsBusy) return;
        if (Input.WasPressed(Keys.Escape)) _leave.Show();
        else if (AnswerKeys.IsYes) AnswerKeys.Press(_play, _logIn);
    }

    protected override void OnDestroy() => ScreenView.PopScreenView(ScreenName);

    /// <summary>Whoever has agreed is logged in while the screen appears: one click leads into the town, and until then account and server can be changed.</summary>
    void LogInByItself()
    {
        if (SDKControl.IsLoggingIn) SDKControl.Await(LoginBack); // since before this screen was built in another language, say
        else Run(LogInWhenReady());
    }

    IEnumerator LogInWhenReady()
    {
        yield return Wait.Until(() => SDKControl.IsInit);
        if (Const.islogin) LoginBack();
        else LogIn(_waiting);
    }

    void OnAccepted()
    {
        _agree.IsOn = true;
        SDKControl.SDKInit();
        ShowGate();
        LogInByItself();
    }

    /// <summary>The screen is built anew in the other language.</summary>
    void Speak(Localization.Culture culture)
    {
        if (culture == Localization.CurrentCulture || Loader.IsLoading || _entrance.IsBusy) return;
        _model.Device.Settings.SwitchLanguage(culture);
        StorageController.Save();
        StorageController.Finish();
        _model.Release();
        _sceneLoader.LoadScene(new WelcomeSceneRequest());
    }

    public void ShowLogin()
    {
        _isInHurry = false;
        if (SDKControl.Kit.LastAccount is { Channel: 1 } last) _login.Fill(last.Name, last.Token);
        _login.Show();
    }

    void OnRegistered(string name, string password)
    {
        // A new account begins with empty settings, while the box beside the button may still be ticked.
        Agreement.WasAccepted = Agreement.IsTicked = _agree.IsOn = true;
        _login.Fill(name, password);
        LogIn(kit => kit.LogIn(name, password));
    }

    void LogInAs(string? name, string? password) => LogIn(kit =>
    {
        if (name == null) kit.LogInHere();
        else kit.LogIn(name, password!);
    });

    void LogIn(Action<IChannelKit>? account)
    {
        if (_entrance.IsBusy) return;
        if (SDKControl.IsLoggingIn)
        {
            _next = account ?? _next;
            return;
        }
        if (_agree.IsOn)
        {
            _waiting = null;
            SDKControl.Login(LoginBack, account);
            return;
        }
        _login.Hide();
        AskForTick(account);
        Const.ShowDescPanel("", "agreement.remind", null);
    }

    /// <summary>The box to tick stands beside the log-in button, which is gone once somebody has logged in.</summary>
    void AskForTick(Action<IChannelKit>? account)
    {
        _waiting = account;
        _ready.Active = true;
        _hudRoot.Active = false;
    }

    /// <summary>Where the player's town lies, if nobody tells.</summary>
    static ServerEntity? ServerPlayedHere => MyGameServer.serverList_all.Find(server => server.IsOpen && server.server_id == DeviceStore.GetInt(TownEntrance.LastServerKey));

    /// <summary>The server has accepted the account.</summary>
    void LoginBack()
    {
        if (!this.Exists()) return;
        if (_next == null) _login.Hide();
        if ((MyGameServer.lastLogin ?? ServerPlayedHere ?? MyGameServer.serverList_all.Find(server => server.IsOpen)) is { } server) Choose(server);
        _account.Value = SDKControl.Kit.LastAccount is { Channel: 1, Name: var name } ? name : Localization.Key("login.this_computer").Translate();
        ShowGate();
        _notices.ShowNews();
        Run(TellNews());
    }

    /// <summary>Who is on his way into the town isn't held up: the bead tells him.</summary>
    IEnumerator TellNews()
    {
        (Vector2 pointer, double since) = (Input.Position, Time.UnscaledNow);
        List<PointerHit> hits = [];
        while (Time.UnscaledNow - since <= SecondsOfRest)
        {
            yield return null;
            if (_isInHurry || _entrance.IsBusy) yield break;
            if (Loader.IsLoading || Input.Position != pointer || Input.Touches.Count > 0 || Panel.IsAnyShown || IsAiming()) (pointer, since) = (Input.Position, Time.UnscaledNow);
        }
        if (NoticeControl.HasNews) _notices.Show();

        // At a button that the board would cover. The way into the town stays free.
        bool IsAiming()
        {
            EventSystem.Current!.HitAll(Input.Position, hits);
            return hits is [var top, ..] && top.Object?.GetInParents<Button>() is { } button && button != _play;
        }
    }

    void ShowGate()
    {
        if (_hudRoot.Active) return;
        _ready.Active = false;
        _hudRoot.Active = true;
        _playTweener.Restart();
    }

    void Choose(ServerEntity server)
    {
        if (_entrance.IsBusy) return; // the town that is on its way lies on the server chosen before
        if (server.server_id != Const.selectServer?.server_id) Whereabouts.Forget(); // another server has another town
        Const.selectServer = server;
        MyGameServer.serverUrl = server.server_url;
        _server.Show(server);
    }

    static Button Big(SceneObject parent, string name, string caption, Action clicked)
    {
        Button button = Ui.IconButton(parent, name, Place.Center(BigSize.X, BigSize.Y), "ui/button red", clicked);
        button.Owner.Add<EagerClicks>();
        GameText.Caption(button, caption, 36).TextField.Typeface = Typeface.Title;
        return button;
    }

    static SceneObject Menu(SceneObject canvas, string name, int row, string picture, string caption, Action clicked)
    {
        SceneObject button = Ui.IconButton(canvas, name, Place.TopRight(72, 72, 24, 16 + row * 102), picture, clicked).Owner;
        Over(button, "Caption", Place.Bottom(110, 24, -25), caption, 17);
        return button;
    }

    /// <summary>Words over the scenery have a dark edge.</summary>
    static Text Over(SceneObject parent, string name, in Place place, string caption, float size)
    {
        Text text = GameText.Create(parent, name, place, caption, size, Palette.PaperLight).TextField;
        text.Owner.Add(new Outline { Color = Palette.Ink, Width = 2 });
        return text;
    }

    static Tweener Rise(SceneObject group) => group.Add(new Tweener(
        new AnchoredPositionYTweenerTrack(group.Rect) { From = group.Rect.AnchoredPosition3.Y - 20, To = group.Rect.AnchoredPosition3.Y, Duration = 0.4f, Curve = Curves.Pop },
        new CanvasGroupAlphaTweenerTrack(group.Add(new CanvasGroup())) { To = 1, Duration = 0.3f }));
}
