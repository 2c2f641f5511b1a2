namespace Lanting;

/// <summary>What goes wrong at the town's gate is said in the right words, and can be mended where it stands.</summary>
public class WelcomeTests
{
    [Fact]
    public void A_wrong_password_leaves_the_window_open_with_what_was_typed()
    {
        using TestGame game = new(prepare: () => Agreement.WasAccepted = Agreement.IsTicked = true);
        GSLoginPopup window = OpenAccounts(game);
        InputField name = window.Owner.Find("Username")!.Need<InputField>(), password = window.Owner.Find("Password")!.Need<InputField>();
        game.Host.Type("Xiaoman");
        password.Value = "noodle";
        game.Host.Click("Confirm");
        game.Host.RunFor(1);
        game.Host.Click("Ok");
        game.Host.RunFor(1);
        Assert.Equal((true, "Xiaoman", "noodle"), (window.IsActive, name.Value, password.Value));

        password.Value = "noodles";
        game.Host.Click("Confirm");
        Assert.True(game.Host.RunUntil(() => !window.IsActive));
        Assert.True(Const.islogin);
    }

    [Fact]
    public void Nobody_has_to_agree_in_a_language_he_cannot_read()
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        game.Host.RunFor(1);
        game.Host.Click("English");
        Assert.True(game.Host.RunUntil(() => Localization.CurrentCulture!.Identifier == "English"));
        game.Host.RunFor(3);
        Assert.Equal((true, false), (Scenes.FindFirst<AgreementDialog>()?.IsActive, Agreement.WasAccepted));
    }

    /// <summary>A newcomer chooses his language while the log-in is still on its way.</summary>
    [Fact]
    public void A_screen_that_is_built_anew_during_the_log_in_hears_how_it_ends()
    {
        using TestGame game = new();
        BeginLogIn(game);
        Agreement.WasAccepted = Agreement.IsTicked = true;
        Scenes.FindObject("WelcomeScreen")!.Destroy();
        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "Anew", CanvasOrder.Hud);
        WelcomeView screen = canvas.Add(new WelcomeView(canvas));
        screen.Initialize(game.Model, Scenes.FindFirst<SceneLoader>()!);
        screen.OnPlayClick();
        Assert.True(game.Host.RunUntil(() => Const.islogin));
        Assert.Equal(Localization.Key("login.this_computer").Translate(), canvas.Find("Main/Name")!.Need<Text>().Value);
        game.WaitFor("Game");
    }

    /// <summary>At the gate the last account logs in by itself, and on a slow line he has chosen another one by then.</summary>
    [Fact]
    public void Whoever_chooses_an_account_gets_that_one()
    {
        using TestGame game = new(prepare: () => Agreement.WasAccepted = Agreement.IsTicked = true);
        GSLoginPopup window = OpenAccounts(game);
        window.Fill("Xiaoman", "noodles");
        window.Owner.Find("Password")!.Need<InputField>().Focus();
        Scenes.FindFirst<WelcomeView>()!.OnLoginClick();
        game.Host.Press(Keys.Enter);
        Assert.True(game.Host.RunUntil(() => !window.IsActive));
        Assert.Equal("Xiaoman", SDKControl.Kit.LastAccount?.Name);
    }

    /// <summary>Each account has addresses of its own, and another one has logged in since the list was opened.</summary>
    [Fact]
    public void A_server_of_an_older_list_opens_for_whoever_plays_now()
    {
        using TestGame game = new(prepare: () => Agreement.WasAccepted = Agreement.IsTicked = true);
        game.WaitFor("Welcome");
        game.Host.RunFor(1);
        Scenes.FindFirst<NoticeControl>()?.Hide();
        game.Host.Click("Main/Server");
        game.Host.RunFor(1);
        game.Register();
        game.Host.Click("ServerPanel/View/Confirm");
        Assert.Equal(MyGameServer.serverList_all[0].server_url, MyGameServer.serverUrl);
    }

    /// <summary>Whoever clicks again on a slow line would log in a second time, and be in his town by then.</summary>
    [Fact]
    public void A_log_in_is_under_way_until_the_server_has_taken_it()
    {
        using TestGame game = new();
        BeginLogIn(game);
        for (; !Const.islogin; game.Host.Step(1)) Assert.True(SDKControl.IsLoggingIn);
    }

    /// <summary>On a quick machine he is logged in before the title can be seen.</summary>
    [Fact]
    public void Whoever_comes_back_reads_what_is_new()
    {
        using TestGame game = new(prepare: () => Agreement.WasAccepted = Agreement.IsTicked = true);
        game.WaitFor("Welcome");
        game.Host.RunFor(3);
        Assert.True(Scenes.FindFirst<NoticeControl>() is { IsActive: true });
    }

    [Fact]
    public void No_board_comes_between_a_hand_and_the_language_it_looks_for()
    {
        using TestGame game = new(prepare: () => Agreement.WasAccepted = Agreement.IsTicked = true);
        game.WaitFor("Welcome");
        game.Host.Wheel(0, Scenes.FindObject("Languages/English")!.Rect.WorldArea.Center);
        game.Host.RunFor(5);
        Assert.False(Panel.IsAnyShown);
        game.Host.Wheel(0, new Vector2(Screen.Width / 2f, Screen.Height / 2f));
        Assert.True(game.Host.RunUntil(() => Panel.IsAnyShown, 5));
    }

    [Fact]
    public void Each_note_begins_at_its_first_line()
    {
        using TestGame game = new(prepare: () => Agreement.WasAccepted = true);
        game.WaitFor("Welcome");
        game.Model.Device.Settings.SwitchLanguage("English"); // whose words are longer
        ThirdManager.OpenYH();
        Assert.True(game.Host.RunUntil(() => Panel.IsAnyShown, 5));
        game.Host.RunFor(1);
        ScrollView sheet = XieYi.Instance.Owner.GetInChildren<ScrollView>()!;
        sheet.NormalizedPosition = Vector2.Zero;
        Assert.Equal(0, sheet.NormalizedPosition.Y, 0.01f);
        ThirdManager.OpenYS();
        game.Host.RunFor(1);
        Assert.Equal(1, sheet.NormalizedPosition.Y, 0.01f);
    }

    /// <summary>The board comes up just as he presses the button behind it.</summary>
    [Fact]
    public void A_click_on_its_way_to_the_gate_gets_there()
    {
        using TestGame game = new(prepare: () => Agreement.WasAccepted = Agreement.IsTicked = true);
        game.WaitFor("Welcome");
        Vector2 gate = Scenes.FindObject("Main/Play")!.Rect.WorldArea.Center;
        game.Host.Wheel(0, gate);
        Assert.True(game.Host.RunUntil(() => Panel.IsAnyShown));
        game.Host.Click(gate);
        game.WaitFor("Game");
    }

    [Fact]
    public void Keys_turn_the_pages_of_the_first_question()
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        SceneObject refusal = Scenes.FindObject("AgreementDialog")!.Find("View/Refusal")!;
        foreach ((Keys key, bool isRefused) in new[] { (Keys.Escape, true), (Keys.Enter, false), (Keys.Escape, true), (Keys.Escape, false) })
        {
            game.Host.RunFor(1);
            game.Host.Press(key);
            Assert.Equal((isRefused, false), (refusal.IsActive, Agreement.WasAccepted));
        }
    }

    [Fact]
    public void A_server_that_knows_no_such_page_is_a_server()
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        Http.Handler = new OnlyPosts(Http.Handler);
        BeginLogIn(game);
        Assert.True(game.Host.RunUntil(() => Const.islogin, 5));
    }

    sealed class OnlyPosts(HttpMessageHandler network) : DelegatingHandler(network)
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled) =>
            request.Method == HttpMethod.Head ? Task.FromResult(new HttpResponseMessage(System.Net.HttpStatusCode.NotFound)) : base.SendAsync(request, cancelled);
    }

    [Theory]
    [InlineData(false, "server.silent")]
    [InlineData(true, "network.retry")]
    public void Only_a_server_elsewhere_has_a_network_that_can_fail(bool isElsewhere, string words)
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        using Elsewhere? server = isElsewhere ? new Elsewhere() : null;
        SDKControl.SDKInit();
        game.Host.RunFor(1);
        Http.Handler = new DeadLine();
        SDKControl.Login(() => { }, kit => kit.LogIn("Xiaoman", "noodles"));
        game.Host.RunFor(1);
        Assert.NotNull(Scenes.FindObject("Spinner"));
        game.Host.RunFor(8);
        Assert.Null(Scenes.FindObject("Spinner"));
        Assert.Equal(Localization.Key(words).Translate(), Scenes.FindObject("Messages")!.Find("Body")!.Need<Text>().Value);
    }

    static void BeginLogIn(TestGame game)
    {
        game.WaitFor("Welcome");
        SDKControl.SDKInit();
        game.Host.RunFor(1);
        SDKControl.Login(() => { });
    }

    /// <summary>Xiaoman is registered, and somebody else is logged in.</summary>
    static GSLoginPopup OpenAccounts(TestGame game)
    {
        game.WaitFor("Welcome");
        game.Host.RunFor(1);
        MyGameServer.UserRegist("Xiaoman", "noodles", "noodles", _ => { });
        game.Host.RunFor(1);
        game.Host.Click("NoticeControl/View/Read");
        game.Host.RunFor(1);
        game.Host.Click("Account");
        game.Host.RunFor(1);
        return Scenes.FindFirst<GSLoginPopup>()!;
    }
}
