namespace Lanting;

/// <summary>From the launch to the town, and what happens when that road is blocked.</summary>
public class StartTests
{
    [Fact]
    public void A_save_that_no_game_can_be_built_from_says_so_and_stays_untouched()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new(folder.Path, prepare: () => StorageController.GameRoot.Set("Timing", 5)))
        {
            StorageController.Save();
            StorageController.Finish();
        }
        string file = Path.Combine(folder.Path, "Storage", "myData.txt");
        byte[] before = File.ReadAllBytes(file);
        using (TestGame game = new(folder.Path))
        {
            Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Failure") is { Active: true }));
            game.Host.Press(Keys.Escape);
            game.Host.RunFor(3);
            game.Host.Click("Quit");
            Assert.Contains(game.Errors, error => error.Contains("Timing"));
        }
        Assert.Equal(before, File.ReadAllBytes(file));
    }

    /// <summary>Building the title takes a moment, and the window must not stay black for it.</summary>
    [Fact]
    public void The_dusk_is_there_before_anything_else()
    {
        using TestGame game = new();
        game.Host.Step();
        Assert.Equal((true, false), (Scenes.FindObject("Dusk/FirstLight") is { IsActive: true }, Scenes.FindObject("Splash") != null));
    }

    [Fact]
    public void Escape_on_the_title_asks_before_it_leaves_and_each_notice_opens_once()
    {
        using TestGame game = AtTheGate();
        Assert.Equal((true, false), (Scenes.FindObject("Notices/New")!.IsActive, Panel.IsAnyShown));
        game.Host.RunFor(2);
        Assert.True(Scenes.FindFirst<NoticeControl>() is { IsActive: true });
        game.Host.Press(Keys.Escape);
        Assert.False(Scenes.FindObject("Notices")!.Find("New")!.IsActive);
        game.Host.RunFor(3);
        Assert.False(Panel.IsAnyShown);
        foreach (bool isAsking in new[] { true, false, true })
        {
            game.Host.Press(Keys.Escape);
            game.Host.RunFor(1);
            Assert.Equal(isAsking, Scenes.FindFirst<LeavePanel>() is { IsActive: true });
        }
    }

    /// <summary>The second half of a double click on the button that stood there before is enough.</summary>
    [Fact]
    public void Whoever_hammers_at_the_gate_comes_in()
    {
        using TestGame game = AtTheGate();
        game.Host.Step();
        game.Host.Click(new Vector2(Screen.Width / 2f, 175)); // the button still rises to its place
        Assert.True(game.Host.RunUntil(() => Loader.IsLoading));
    }

    [Fact]
    public void Nothing_below_the_cover_takes_a_click_once_loading_has_begun()
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        StageDirector.EnterTown();
        Assert.True(game.Host.RunUntil(() => Loader.IsLoading));
        for (int i = 0; i < 40; i++) game.Host.Click(new Vector2(Screen.Width / 2f, 165));
        game.WaitFor("Game");
        Assert.Empty(game.Errors);
        Loader.LoadScene(new GameSceneRequest(game.Model));
        Loader.LoadScene(new WelcomeSceneRequest());
        Assert.Equal(["Requested scene 'Welcome' while 'Game' is being loaded."], game.Errors);
        game.WaitFor("Game");
    }

    /// <summary>It tells only what every server of the game tells, and keeps towns at an address of its own.</summary>
    [Fact]
    public void A_server_of_few_words_lets_one_in_and_back_in()
    {
        PlainServer server = new();
        for (int visit = 0; visit < 2; visit++)
        {
            using TestGame game = new TestGame(prepare: () => Http.Handler = server).EnterTown();
            game.Host.RunFor(3);
            Assert.Equal((7, "小满", visit > 0), (UserInfo.userID, UserInfo.niCheng, StorageController.GameRoot.Get("been here", false)));
            StorageController.GameRoot.Set("been here", true);
            StorageController.Save();
            game.Host.RunFor(3);
            Assert.Empty(game.Errors);
        }
    }

    /// <summary>Aboard, and before the button that leads into the town.</summary>
    static TestGame AtTheGate()
    {
        TestGame game = new();
        game.WaitFor("Welcome");
        Scenes.FindFirst<AgreementDialog>()!.Hide();
        Scenes.FindObject("Agree")!.Need<Toggle>().IsOn = true;
        SDKControl.SDKInit();
        Assert.True(game.Host.RunUntil(() => SDKControl.IsInit));
        game.Host.Click("LogIn");
        Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Main/Play") is { IsActive: true }));
        return game;
    }

    sealed class PlainServer : HttpMessageHandler
    {
        const string Files = "http://files.example/7";

        byte[]? _town;

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled)
        {
            string url = request.RequestUri!.ToString();
            if (url == Files) return new HttpResponseMessage { Content = new ByteArrayContent(_town!) };
            if (request.Content is MultipartFormDataContent form) _town = await form.First().ReadAsByteArrayAsync(cancelled);
            return new HttpResponseMessage { Content = new StringContent(request.RequestUri.AbsolutePath switch
            {
                "/Api/Login" => """
                    {"code":"1","msg":"","data":{"user":{"userid":"7","channelid":"2"},"user_login_server":null,"user_server":null,"recommend":null,
                    "server":[{"id":"1","name":"清流","url":"http://town.example","state":"1","open":"2"}]}}
                    """,
                "/Api/Login/Into" => """
                    {"code":1,"msg":"","data":{"id":7,"name":"小满","icon":1,"level":1,"dqjyz":0,"xl_level":1,"xldqjyz":0,"zb_level":"-1,-1,-1","commerce":"","xyz":0,"dz":0,"cf":1500,
                    "frd":0,"moyu":25,"ftzt":1,"now_island":0,"jsdys":1,"zpb":3,"jps":0,"yps":5,"yes":0,"newsif":1,"first_charge":1,"level_activity":1,"token":"t","gift_12":1}}
                    """,
                "/Api/Home/Down" => _town == null ? """{"code":2,"msg":""}""" : $$"""{"code":1,"msg":"","data":"{{Files}}"}""",
                _ => """{"code":1,"msg":"","data":""}"""
            }) };
        }
    }
}
