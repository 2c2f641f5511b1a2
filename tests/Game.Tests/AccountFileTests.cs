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
            content[System.Text.Encoding.UTF8.GetString(content).IndexOf("Token", StringComparison.Ordinal) + 12] ^= 1;
            File.WriteAllBytes(file, content);
        }
    }

    [Fact]
    public void A_password_opens_the_account_once_and_is_not_kept()
    {
        using TemporaryFolder folder = new();
        int? player = null;
        using (TestGame game = new(folder.Path))
        {
            game.WaitFor("Welcome");
            SDKControl.SDKInit();
            MyGameServer.UserRegist("Xiaoman", "noodles", "noodles", _ => SDKControl.Login(() => player = UserInfo.userID, kit => kit.LogIn("Xiaoman", "noodles")));
            Assert.True(game.Host.RunUntil(() => player != null));
        }
        foreach (string file in Directory.GetFiles(folder.Path, "*", SearchOption.AllDirectories)) Assert.DoesNotContain("noodles", File.ReadAllText(file));

        using TestGame later = new(folder.Path);
        later.WaitFor("Welcome");
        StageDirector.EnterTown();
        Assert.True(later.Host.RunUntil(() => Const.islogin));
        Assert.Equal(player, UserInfo.userID);
    }
}
