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
        game.Host.Click("Main/Play");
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
}
