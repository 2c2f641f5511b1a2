using System.Text.Json;

namespace Lanting;

/// <summary>One player, and two servers that know nothing of each other.</summary>
public sealed class KeyTests : IDisposable
{
    readonly TemporaryFolder _folder = new();
    readonly PeerServer _home = new() { GivesKeys = true }, _stranger = new() { Address = "http://stranger.example" };

    public void Dispose()
    {
        _home.Dispose();
        _stranger.Dispose();
        _folder.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_server_hears_what_opens_a_town_on_another(bool isRegistered)
    {
        int player = Play(_home, isRegistered ? game => game.Register() : null);
        Play(_stranger, game =>
        {
            game.Host.Click(isRegistered ? "Keep" : "Account"); // whoever is new there can register at once
            game.Host.RunFor(1);
            Assert.Equal("", Scenes.FindFirst<GSLoginPopup>()!.Owner.Find("Password")!.Need<InputField>().Value);
            game.Register("dumpling");
            SDKControl.Login(() => { }, kit => kit.LogInHere());
            game.Host.RunFor(1);
        });
        Assert.Empty(_home.Secrets.Intersect(_stranger.Secrets));
        Assert.Equal(player, Play(_home));
    }

    /// <summary>The account of this computer has no password that could be typed.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_server_at_another_address_lets_its_players_in_once_they_say_so(bool isRegistered)
    {
        int player = Play(_home, isRegistered ? game => game.Register() : null);
        _home.Address = "http://moved.example";
        Play(_home, game =>
        {
            Assert.False(Const.islogin);
            game.Host.Click("Give");
            game.Host.RunFor(1);
        });
        Assert.Equal(player, Play(_home));
    }

    /// <summary>Older games kept one secret, and didn't note whose: it belongs to the server that was played on last.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_played_before_keys_had_a_server_comes_in_by_himself(bool wasAlone)
    {
        PeerServer? last = wasAlone ? null : _home;
        int player = Play(last);
        string file = Path.Combine(_folder.Path, "account.json");
        DateTime written = File.GetLastWriteTimeUtc(file);
        JsonElement user = JsonElement.Parse(File.ReadAllText(file)).GetProperty("Keys")[0].GetProperty("User");
        File.WriteAllText(file, JsonSerializer.Serialize(new { Here = user, Last = user }));
        File.SetLastWriteTimeUtc(file, written);

        if (wasAlone) Play(_stranger);
        Assert.DoesNotContain(user.GetProperty("Token").GetString()!, _stranger.Secrets);
        Assert.Equal(player, Play(last));
    }

    /// <param name="server">None for the game's own.</param>
    /// <returns>Who was logged in at the end.</returns>
    int Play(PeerServer? server, Action<TestGame>? act = null)
    {
        Environment.SetEnvironmentVariable("LANTING_SERVER", server?.Address);
        using TestGame game = server?.Open(_folder.Path) ?? new(_folder.Path);
        Agreement.WasAccepted = Agreement.IsTicked = true;
        game.WaitFor("Welcome");
        game.Host.RunFor(1);
        act?.Invoke(game);
        Assert.True(Const.islogin);
        return UserInfo.userID;
    }
}
