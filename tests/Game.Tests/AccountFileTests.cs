/*
 * Checks that a player comes back to the same town after files in the game's folder were deleted,
 * emptied or altered. Each test keeps one TemporaryFolder and starts several games on it, one
 * after another, so what a later game knows of the player has to come through that folder or
 * through static state. The games are disposed before the files are touched, and the next start
 * must cope with what it finds. The player is recognised by UserInfo.userID or by the cash in the
 * town.
 */
namespace Lanting;

/// <summary>The way back to the own town: what this machine keeps of its accounts.</summary>
public sealed class AccountFileTests
{
    [Fact]
    public void Whatever_becomes_of_the_account_files_the_player_comes_home()
    {
        using TemporaryFolder folder = new();
        string first = Path.Combine(folder.Path, "account.json"), second = Path.Combine(folder.Path, "account.copy.json");
        int player = Play();

        // The accidents build on each other: every pass starts from the folder as the last Play
        // left it. Flip reads its file, so it only works because the start before has written that
        // file again after a deletion, "{}" or an empty text. Lose comes last and takes both
        // copies, and the same player must still come back.
        foreach (Action accident in (Action[])[() => File.Delete(first), () => Flip(first), () => File.WriteAllText(first, "{}"), () => File.WriteAllText(first, ""), () => Flip(second), Lose])
        {
            accident();
            Assert.Equal(player, Play());
        }

        void Lose()
        {
            File.Delete(first);
            File.Delete(second);
        }

        int Play()
        {
            using TestGame game = new(folder.Path);
            game.WaitFor("Welcome");
            StageDirector.EnterTown();
            Assert.True(game.Host.RunUntil(() => Const.islogin));
            return UserInfo.userID;
        }

        // one bit, in the middle of a secret
        static void Flip(string file)
        {
            byte[] content = File.ReadAllBytes(file);
            // "Token" has five letters, so an offset of 12 from its first letter lands seven
            // characters behind the word. The index counts characters but is used on bytes, which
            // agree as long as the text before it is plain ASCII.
            content[System.Text.Encoding.UTF8.GetString(content).IndexOf("Token", StringComparison.Ordinal) + 12] ^= 1;
            File.WriteAllBytes(file, content);
        }
    }

    /// <summary>The book of accounts, this machine's keys, or both: the town that lies in the folder opens.</summary>
    [Theory]
    [InlineData("Server")]
    [InlineData("account")]
    [InlineData("Server account")]
    public void Whoever_registered_finds_his_town_whatever_else_is_lost(string lost)
    {
        using TemporaryFolder folder = new();
        decimal cash = 0;
        Play(game =>
        {
            SDKControl.SDKInit();
            game.Register();
            Const.selectServer = MyGameServer.lastLogin;
            MyGameServer.serverUrl = Const.selectServer!.server_url;
        });
        // Each word in lost is the beginning of a name, so "account" takes account.json and
        // account.copy.json alike. The names are gathered in an array first, which lets the loop
        // delete while it runs.
        foreach (string path in Directory.GetFileSystemEntries(folder.Path).Where(path => lost.Split(' ').Any(Path.GetFileName(path)!.StartsWith)))
            if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
            else File.Delete(path);
        decimal before = cash;
        Play(_ => { });
        // Every Play earns 500, so the old town ends at least 500 above the first balance. A new
        // town would have had only its own 500 and would fall short. The top stays open for other
        // income.
        Assert.InRange(cash, before + 500, decimal.MaxValue);
        if (lost != "Server") return;

        using TestGame game = new(folder.Path);
        game.WaitFor("Welcome");
        // Null means that no answer has come yet, which keeps an answer of 0 distinct while the
        // host runs on. In the end the outcome must be 1, and the login by name must lead to the
        // id already known.
        int? player = null, outcome = null;
        SDKControl.SDKInit();
        game.Host.RunFor(1);
        Assert.True(game.Host.RunUntil(() => Const.islogin));
        int known = UserInfo.userID;
        MyGameServer.UserRegist("Xiaoman", "dumpling", "dumpling", answer => outcome = answer);
        Assert.True(game.Host.RunUntil(() => outcome != null));
        SDKControl.Login(() => player = UserInfo.userID, kit => kit.LogIn("Xiaoman", "dumpling"));
        Assert.True(game.Host.RunUntil(() => player != null));
        Assert.Equal((1, known), (outcome, player));

        void Play(Action<TestGame> logIn)
        {
            using TestGame game = new(folder.Path);
            game.WaitFor("Welcome");
            logIn(game);
            game.EnterTown();
            game.Game.GameState.EarnCurrencies(Currency.CashCurrency(500), CurrenciesEarnedReason.Unknown, null);
            game.Host.RunFor(2);
            cash = game.Game.GameState.Balance.GetValue(GameState.CashCurrency);
        }
    }

    [Fact]
    public void A_password_opens_the_account_once_and_is_not_kept()
    {
        using TemporaryFolder folder = new();
        int player;
        // The block closes the first game here, before its files are read and a second game opens
        // the same folder.
        using (TestGame game = new(folder.Path))
        {
            game.WaitFor("Welcome");
            SDKControl.SDKInit();
            player = game.Register();
        }
        foreach (string file in Directory.GetFiles(folder.Path, "*", SearchOption.AllDirectories)) Assert.DoesNotContain("noodles", File.ReadAllText(file));

        using TestGame later = new(folder.Path);
        later.WaitFor("Welcome");
        // The second start neither registers nor gives a password; it has only what the first one
        // left behind.
        StageDirector.EnterTown();
        Assert.True(later.Host.RunUntil(() => Const.islogin));
        Assert.Equal(player, UserInfo.userID);
    }
}
