using System.Text.Json;
using Microsoft.AspNetCore.DataProtection;

namespace Lanting;

/// <summary>The account and the town on a server that knows neither keys nor numbers, and keeps no savings box.</summary>
public sealed class PeerAccountTests : IDisposable
{
    readonly TemporaryFolder _folder = new();
    readonly PeerServer _peer = new() { Servers = 3 };

    public void Dispose()
    {
        _peer.Dispose();
        _folder.Dispose();
    }

    static string Message => Scenes.FindObject("Messages")?.Find("Body")!.Need<Text>().Value ?? "";

    [Fact]
    public void Whoever_registered_types_his_password_once_and_no_other_server_hears_it()
    {
        int player;
        using (TestGame game = Welcome()) player = game.Register();
        foreach (string file in Directory.GetFiles(_folder.Path, "*", SearchOption.AllDirectories)) Assert.DoesNotContain("noodles", File.ReadAllText(file));

        using (Welcome()) Assert.Equal((player, "noodles", ""), (UserInfo.userID, SDKControl.Kit.LastAccount!.Token, SDKControl.Kit.KeyOf("Xiaoman")));

        using (new Elsewhere("http://other.example"))
        using (_peer.Open(_folder.Path)) Assert.Equal(("Xiaoman", ""), (SDKControl.Kit.LastAccount!.Name, SDKControl.Kit.LastAccount.Token));
    }

    /// <summary>It lay under another lock then.</summary>
    [Fact]
    public void A_password_that_an_older_game_kept_still_opens_the_town()
    {
        int player;
        using (TestGame game = Welcome()) player = game.Register();
        string kept = DataProtectionProvider.Create(new DirectoryInfo(Path.Combine(_folder.Path, "Keys"))).CreateProtector("account.json").Protect("noodles");
        File.WriteAllText(Path.Combine(_folder.Path, "account.json"), JsonSerializer.Serialize(new { Last = new ChannelUser(1, "Xiaoman", "Xiaoman", kept), PasswordFor = _peer.Address }));
        for (int start = 0; start < 2; start++)
            using (Welcome()) Assert.Equal((player, "noodles"), (UserInfo.userID, SDKControl.Kit.LastAccount!.Token));
    }

    [Fact]
    public void Who_mistypes_and_goes_in_as_before_comes_back_as_before()
    {
        int player;
        using (TestGame game = Welcome())
        {
            player = UserInfo.userID;
            SDKControl.Login(() => { }, kit => kit.LogIn("Xiaoman", "noddles"));
            game.Host.RunFor(1);
            game.Host.Click("Messages/MessagePanel/View/Ok");
            game.EnterTown();
        }
        using (Welcome()) Assert.Equal(player, UserInfo.userID);
    }

    [Fact]
    public void Each_server_of_the_list_has_a_town_of_its_own()
    {
        TestGame game = Welcome();
        foreach ((int server, string before, bool isNewStart) in new[] { (1, "", false), (2, "", false), (1, "town 1", true), (3, "", true), (2, "town 2", false), (1, "town 1", true) })
        {
            game.Host.Click("Main/Server");
            game.Host.RunFor(0.5f);
            game.Host.Click("Tab2");
            game.Host.Click($"{server}区");
            game.Host.Click("Confirm");
            game.Host.RunFor(0.5f);
            game.EnterTown();
            Assert.Equal(before, StorageController.GameRoot.Get("town", ""));
            StorageController.GameRoot.Set("town", $"town {server}");
            StorageController.Save();
            game.Host.RunFor(2);
            Assert.Empty(game.Errors);
            if (isNewStart)
            {
                game.Dispose();
                game = Welcome();
            }
            else
            {
                Assert.True(Scenes.FindFirst<SessionRestarter>()!.RestartSession());
                LogIn(game);
            }
        }
        game.Dispose();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(-1)]
    public void A_refused_town_ends_the_game_with_the_reason(int code)
    {
        using TestGame game = _peer.Open(_folder.Path).EnterTown();
        game.Host.RunFor(3);
        int downloads = _peer.Heard.Count(path => path == "Home/Down");
        _peer.Plan("Home/Upload", PeerServer.Trouble.Refusal, code, times: 100);
        StorageController.GameRoot.Set("town", "refused");
        StorageController.Save();
        game.Host.RunFor(3);
        Assert.Equal(("今天不行", downloads), (Message, _peer.Heard.Count(path => path == "Home/Down")));
        game.Host.Click("Messages/MessagePanel/View/Ok");
        game.Host.RunFor(1);
        Assert.Equal(0, Time.Scale);
    }

    [Fact]
    public void Whatever_a_server_refuses_or_fails_at_is_said()
    {
        using TestGame game = Welcome();
        _peer.Plan("Login", PeerServer.Trouble.Refusal, -1);
        Hear("今天不行", () => SDKControl.Login(() => { }));
        _peer.Plan("Agreement", PeerServer.Trouble.Refusal, -1);
        Hear("今天不行", ThirdManager.OpenYH);
        _peer.Plan("Agreement", PeerServer.Trouble.Status, 500);
        Hear(Localization.Key("network.retry").Translate(), ThirdManager.OpenYS);

        game.EnterTown();
        UserInfo.level = Gongnengjiesuo.FriendsLevel;
        game.Game.PopupManager.RequestPopup(new FriendsPopupRequest(FriendsPopup.AddFriend));
        game.Host.RunFor(1);
        Scenes.FindObject("Search")!.Find("Number")!.Need<InputField>().Value = "7";
        _peer.Plan("Friend/Search", PeerServer.Trouble.Status, 500);
        Hear(Localization.Key("network.retry").Translate(), () => game.Host.Click("Find"));

        void Hear(string words, Action ask)
        {
            ask();
            Assert.True(game.Host.RunUntil(() => Message == words, 10), Message);
            game.Host.RunFor(1);
            game.Host.Click("Messages/MessagePanel/View/Ok");
            game.Host.RunFor(1);
            Scenes.FindObject("Messages")!.Find("Body")!.Need<Text>().Value = "";
        }
    }

    [Fact]
    public void Nothing_is_ordered_where_nobody_can_pay()
    {
        using TestGame game = _peer.Open(_folder.Path).EnterTown();
        Scenes.FindFirst<PurchaseHandler>()!.Pay("weeks_card");
        game.Host.RunFor(1);
        string words = ((GenericPopup)PopupManagerView.Instance.TopPopup!).View.Find("Content/Texts/Body")!.Need<Text>().Value;
        Assert.Contains(Localization.Key("purchase.failed_purchasing_unavailable").Translate(), words);
        Assert.DoesNotContain("Order/Create", _peer.Heard);
    }

    /// <summary>Whoever has agreed is logged in by himself.</summary>
    TestGame Welcome()
    {
        TestGame game = _peer.Open(_folder.Path);
        Agreement.WasAccepted = Agreement.IsTicked = true;
        LogIn(game);
        return game;
    }

    static void LogIn(TestGame game)
    {
        game.WaitFor("Welcome");
        Assert.True(game.Host.RunUntil(() => Const.islogin));
        game.Host.RunFor(1);
    }
}
