/*
 * Clicks its way from the welcome screen to the town and checks the name, the balances and the
 * user id found there. Press does the clicking and Message reads the panel in which the game
 * answers. Each test makes its own TestGame; the first makes two on one TemporaryFolder, so that
 * the second has to live on what the first left behind. WaitFor follows each change of scene,
 * because the objects looked up next belong to the new one.
 */
namespace Lanting;

/// <summary>From the first start to the own town, by the buttons that a player presses.</summary>
public class FirstEveningTests
{
    [Fact]
    public void A_newcomer_agrees_logs_in_and_stands_in_his_town()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new(folder.Path))
        {
            game.WaitFor("Welcome");
            StageDirector.DeclineGuides();
            Press(game, "Accept", "Play");
            game.WaitFor("Game");

            Assert.Equal((1500, 25), (game.Game.GameState.Balance.GetValue("Cash"), game.Game.GameState.Balance.GetValue("Gold")));
            Press(game, "Player", "Rename");
            InputField name = Scenes.FindFirst<ModifyName>()!.Owner.Find("View/WantName")!.Need<InputField>();
            Assert.Equal("", name.Value); // the server's name for him is nobody's choice
            name.Value = "沈小满";
            Press(game, "Confirm");
            Assert.Equal("昵称修改成功！好名字！", Message());
            // On top of the 1500 he starts with this makes the 1600 that the second game must
            // find. The short run afterwards gives the game some frames before it is disposed.
            game.Game.GameState.EarnCurrencies(new Currency("Cash", 100), CurrenciesEarnedReason.Quest, null);
            game.Host.RunFor(0.1f);
        }
        using (TestGame game = new(folder.Path))
        {
            game.WaitFor("Welcome");
            Press(game, "Play");
            game.WaitFor("Game");
            Assert.Equal(("沈小满", 1600), (UserInfo.niCheng, game.Game.GameState.Balance.GetValue("Cash")));
        }
    }

    [Fact]
    public void Another_account_has_another_town_and_the_way_back_is_open()
    {
        using TestGame game = new();
        game.EnterTown();
        int first = UserInfo.userID;
        game.Game.GameState.EarnCurrencies(new Currency("Cash", 100), CurrenciesEarnedReason.Quest, null);
        game.Host.RunFor(2);

        Loader.LoadScene(new WelcomeSceneRequest());
        game.WaitFor("Welcome");
        Press(game, "Account", "Register", "Username");
        // The tabs carry the input from field to field: name, password, password again. The return
        // at the end submits the form.
        game.Host.Type("Xiaoman\tnoodles\tnoodles\r");
        game.Host.RunFor(0.7f);
        Assert.True(Agreement.IsTicked);
        Press(game, "Play");
        game.WaitFor("Game");
        Assert.NotEqual(first, UserInfo.userID);
        // The 100 earned before belong to the first account: 1600 here would mean that the two
        // towns share a balance.
        Assert.Equal(1500, game.Game.GameState.Balance.GetValue("Cash"));

        Loader.LoadScene(new WelcomeSceneRequest());
        game.WaitFor("Welcome");
        Press(game, "Account", "Here", "Play");
        game.WaitFor("Game");
        Assert.Equal((first, 1600), (UserInfo.userID, game.Game.GameState.Balance.GetValue("Cash")));
    }

    [Fact]
    public void Without_the_server_the_play_button_says_so_and_works_again()
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        using Elsewhere server = new();
        Press(game, "Accept");
        // Kept so that the same handler can be put back below, when the button has to work again.
        HttpMessageHandler line = Http.Handler;
        Http.Handler = new DeadLine();
        Press(game, "Play");
        game.Host.RunFor(9);
        Assert.Equal("您的网络不稳定，请稍后再试", Message());
        Press(game, "Ok", "Account", "Register");
        // The same word everywhere makes both passwords agree, so the message that follows is
        // about the network and not about the input.
        foreach (string field in (string[])["Username", "Password", "PasswordAgain"]) Scenes.FindObject("GSRegisterPopup")!.Find(field)!.Need<InputField>().Value = "noodles";
        Press(game, "GSRegisterPopup/View/Confirm");
        game.Host.RunFor(9);
        Assert.Equal("您的网络不稳定，请稍后再试", Message());
        Http.Handler = line;
        // Closed from the top down, message first and login last, until the play button can be
        // reached.
        Press(game, "Ok", "GSRegisterPopup/View/Close", "GSLoginPopup/View/Close", "Play");
        game.WaitFor("Game");
    }

    static string Message() => Scenes.FindObject("MessagePanel")!.Find("Body")!.Need<Text>().Value;

    /// <summary>
    /// Clicks the buttons in the given order and lets 0.7 seconds pass for each, so two buttons
    /// take 1.4 seconds. A button that only appears through the one before it can therefore stand
    /// in the same call.
    /// </summary>
    static void Press(TestGame game, params string[] buttons)
    {
        foreach (string button in buttons)
        {
            game.Host.RunFor(0.2f); // nobody clicks on what he hasn't seen yet
            game.Host.Click(button);
            game.Host.RunFor(0.5f);
        }
    }
}
