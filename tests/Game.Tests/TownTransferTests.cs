/*
 * Takes towns through sign-in, saving and upload to check which one is kept when accounts,
 * computers, clocks or connections differ. Enter signs in and compares the answer of
 * CheckFriendFile with an expected number, Play changes and saves the town and gives the upload
 * time to go out, and SitDownAt swaps the storage folder to act as another computer. DeadLine
 * wraps the network handler and spoils the requests of one path. Storage, session and handler are
 * static state, so each step in a test builds on the ones before it.
 */
namespace Lanting;

/// <summary>The player's town travels to the server and back, and no town is ever lost on the way.</summary>
public sealed class TownTransferTests : IDisposable
{
    readonly HeadlessHost _host;
    TimeSpan _turnedBy;

    /// <summary>
    /// The clock is a fixed start plus the host's running time plus _turnedBy. The lambda reads the
    /// field at each call, so a test can turn the clock in the middle of a session.
    /// </summary>
    public TownTransferTests() => _host = new HeadlessHost(new HostOptions { Clock = () => new DateTime(2026, 5, 1, 0, 0, 0, DateTimeKind.Utc).AddSeconds(Time.UnscaledNow) + _turnedBy });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Two_accounts_on_one_machine_keep_their_towns()
    {
        Enter("first", expected: 2);
        Play("first town");
        PlayerStore.Set("guide", 1);
        DeviceStore.Set("volume", 3);
        Enter("second", expected: 2);
        Assert.Equal("", Town);
        // The guide value belongs to the account and is gone for the second player; the volume
        // belongs to the machine and stays.
        Assert.Equal((0, 0), (PlayerStore.GetInt("guide"), DeviceStore.GetInt("volume")));
        Play("second town");

        Enter("first", expected: 1);
        Assert.Equal(("first town", 1), (Town, PlayerStore.GetInt("guide")));
        Enter("second", expected: 1);
        Assert.Equal("second town", Town);
    }

    [Fact]
    public void The_later_town_wins()
    {
        Enter("first", expected: 2);
        Play("uploaded");
        // Unlike Play, this saves without running the host afterwards, so the local town is ahead
        // of the uploaded one and has to win.
        StorageController.GameRoot.Set("Town", "saved after the upload");
        StorageController.Save();
        Enter("first", expected: 1);
        Assert.Equal("saved after the upload", Town);

        // The line stays dead for the rest of the test, so the server keeps the town of the first
        // Play.
        Http.Handler = new DeadLine(Http.Handler, "/Api/Home/Upload");
        Play("played without a connection");

        Enter("first", expected: 1);
        Assert.Equal("played without a connection", Town);

        // Without the local file, and with storage opened afresh, the town can come from the
        // server alone. Later tests use the same steps to see what was really uploaded.
        File.Delete(Own);
        StorageController.NewStorageController(-1);
        Enter("first", expected: 1);
        Assert.Equal("uploaded", Town);
    }

    [Fact]
    public void Of_two_computers_the_one_played_last_has_the_town_whatever_their_clocks_say()
    {
        Enter("first", expected: 2);
        Play("at home");
        SitDownAt("laptop", from: "home");
        Enter("first", expected: 1);
        Assert.Equal("at home", Town);
        // The laptop's clock now stands 400 days behind. Its town is still the one played last, so
        // choosing by timestamp would bring back the wrong one.
        _turnedBy = TimeSpan.FromDays(-400);
        AntiCheatDateTime.RefreshTimestamp();
        Play("on the laptop");

        _turnedBy = TimeSpan.Zero;
        SitDownAt("home", from: "laptop");
        Enter("first", expected: 1);
        Assert.Equal("on the laptop", Town);
        // Home had nothing unsent when it took over the laptop's town, so there is nothing to tell
        // the player.
        Assert.Null(StorageController.TakeNews());

        HttpMessageHandler line = Http.Handler;
        // This town stays on the home computer. The laptop then plays on from the older upload,
        // and the two towns part ways.
        Http.Handler = new DeadLine(line, "/Api/Home/Upload");
        Play("at home, without a connection");
        Http.Handler = line;
        SitDownAt("laptop", from: "home");
        Enter("first", expected: 1);
        Play("on the laptop again");
        _host.RunFor(12);
        SitDownAt("home", from: "laptop");
        Enter("first", expected: 1);
        Assert.Equal("on the laptop again", Town);
        // The laptop's town wins, but the player is told, and the town that lost must still be
        // found in one of the save copies.
        Assert.Equal(Localization.Key("save.back").Translate(), StorageController.TakeNews()!.Title.Translate());
        Assert.Contains(new SaveCopies(StorageController.StoragePath).All, copy => System.Text.Encoding.UTF8.GetString(File.ReadAllBytes(copy.Path)).Contains("without a connection"));
    }

    [Fact]
    public void A_computer_left_open_takes_nothing_back_and_hears_that_the_town_went_on()
    {
        Enter("first", expected: 2);
        Play("at home");
        (string address, string token) = (MyGameServer.serverUrl, SDKControl.token);

        // A second sign-in acts as the other computer and replaces the address and token, which is
        // why the first pair was kept above and is put back before playing on.
        LogIn("first");
        // The smallest save needed here: an account and a line that names another computer, with
        // an empty GameRoot.
        Dictionary<string, object?> town = new() { ["Account"] = UserInfo.Account, ["Line"] = new List<object?> { "laptop 1" } };
        byte[] save = new SaveWriter().Write(new() { ["GameRoot"] = new Dictionary<string, object?>(), ["ForeverRoot"] = new Dictionary<string, object?> { ["Town"] = town } }).ToArray();
        Dictionary<string, string> fields = new() { ["userid"] = Profile.Text(UserInfo.userID), ["token"] = SDKControl.token };
        HttpCall laptop = Http.PostForm(MyGameServer.serverUrl + "/Api/Home/Upload", fields, ("file", "myData", save));
        _host.RunFor(1);
        Assert.True(new ServerReply(laptop.Text).IsYes);

        (MyGameServer.serverUrl, SDKControl.token) = (address, token);
        Play("still at home");
        // The upload of the first session is turned down because the server's town has moved on,
        // and the player sees a message.
        Assert.Equal(Localization.Key("save.overtaken").Translate(), Scenes.FindObject("Messages")!.Find("Body")!.Need<Text>().Value);
        Enter("first", expected: 1);
        // The town is empty because the laptop's save carried none, which shows that the overtaken
        // upload did not replace it.
        Assert.Equal("", Town);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("<html>Please accept the terms of this hotel.</html>")]
    public void A_late_upload_still_belongs_to_its_player(string? page)
    {
        Enter("first", expected: 2);
        HttpMessageHandler line = Http.Handler;
        // With null the request fails outright; with a page it gets a successful answer that isn't
        // the server's, and this must not count as uploaded.
        Http.Handler = new DeadLine(line, "/Api/Home/Upload", page);
        Play("first town");
        Http.Handler = line;
        Enter("second", expected: 2);
        // Gives the waiting upload time to go out while another account is signed in. The second
        // account must still have no town afterwards, and the first must have its own.
        _host.RunFor(12);

        Enter("second", expected: 2);
        Enter("first", expected: 1);
        Assert.Equal("first town", Town);
    }

    [Fact]
    public void A_town_that_cannot_be_fetched_or_read_replaces_nothing()
    {
        Enter("first", expected: 2);
        Play("mine");
        // Both lines wrap the same working handler: one loses the download, the other answers with
        // text that can't be read. Either way the outcome is 0 and the local town stays.
        foreach (HttpMessageHandler line in (HttpMessageHandler[])[new DeadLine(Http.Handler, "/Api/Home/File"), new DeadLine(Http.Handler, "/Api/Home/File", "{rubbish")])
        {
            HttpMessageHandler whole = Http.Handler;
            Http.Handler = line;
            Enter("first", expected: 0);
            Http.Handler = whole;
            Assert.Equal("mine", Town);
        }
    }

    [Fact]
    public void The_last_moment_is_uploaded_when_the_game_closes()
    {
        Enter("first", expected: 2);
        Play("morning");
        // Changed in memory without a Save, so SendEverything alone has to get it to the server.
        StorageController.GameRoot.Set("Town", "evening");
        MyGameServer.SendEverything();

        File.Delete(Own);
        StorageController.NewStorageController(-1);
        Enter("first", expected: 1);
        Assert.Equal("evening", Town);
    }

    [Fact]
    public void The_older_upload_brings_the_same_town()
    {
        Enter("first", expected: 2);
        StorageController.GameRoot.Set("Town", "sealed");
        StorageController.Save();
        StorageController.Finish();
        BuDan.UpFileToServer();
        _host.RunFor(1);

        File.Delete(Own);
        StorageController.NewStorageController(-1);
        Enter("first", expected: 1);
        Assert.Equal("sealed", Town);
    }

    static string Own => StorageController.OwnPath;
    static string Town => StorageController.GameRoot.Get("Town", "");

    /// <summary>
    /// In these tests 2 is the answer for an account without an uploaded town, 1 for one that has a
    /// town, and 0 when the file can't be fetched or read.
    /// </summary>
    void Enter(string account, int expected)
    {
        // Play sets this flag, so it is cleared before each sign-in.
        Const.isEnterGame = false;
        LogIn(account);
        Assert.Equal(expected, Wait(answered => MyGameServer.CheckFriendFile(UserInfo.userID, answered)));
    }

    /// <summary>
    /// The order is fixed: the login reply supplies the server address, which has to be set before
    /// EnterGame is called.
    /// </summary>
    void LogIn(string account)
    {
        Assert.Equal(1, Wait(answered => MyGameServer.UserLogin(2, account, account, "secret", answered)));
        MyGameServer.serverUrl = MyGameServer.lastLogin!.server_url;
        Assert.Equal(1, Wait(answered => MyGameServer.EnterGame(1, answered)));
    }

    /// <summary>Each computer has its own saves; the server is the same.</summary>
    static void SitDownAt(string computer, string from)
    {
        // Storage is finished before its folder is renamed. Going from home to laptop, the current
        // folder becomes "home" and a "laptop" folder, if there is one, takes its place; otherwise
        // the computer starts with no saves. The folder named by from must not exist yet, or the
        // move throws.
        StorageController.Finish();
        Directory.Move(StorageController.StoragePath, Path.Combine(Files.DataFolder, from));
        if (Directory.Exists(Path.Combine(Files.DataFolder, computer))) Directory.Move(Path.Combine(Files.DataFolder, computer), StorageController.StoragePath);
        StorageController.NewStorageController(-1);
    }

    void Play(string town)
    {
        Const.isEnterGame = OwnTown.IsLivedIn = true;
        StorageController.GameRoot.Set("Town", town);
        StorageController.Save();
        _host.RunFor(2);
    }

    /// <summary>
    /// Turns a callback into a return value by running the host until the answer comes. The
    /// nullable outcome keeps an answer of 0 apart from no answer, and the assertion fails if none
    /// arrives.
    /// </summary>
    int Wait(Action<Action<int>> ask)
    {
        int? outcome = null;
        ask(answer => outcome = answer);
        Assert.True(_host.RunUntil(() => outcome != null));
        return outcome!.Value;
    }

    /// <summary>Loses the requests of one path, or answers them with something else.</summary>
    sealed class DeadLine(HttpMessageHandler network, string path, string? answer = null) : DelegatingHandler(network)
    {
        /// <summary>
        /// Requests for other paths go through untouched. The path is matched by Contains, so a
        /// part of it is enough.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled) =>
            !request.RequestUri!.AbsolutePath.Contains(path) ? base.SendAsync(request, cancelled)
            : answer == null ? throw new HttpRequestException("the line is dead")
            : Task.FromResult(new HttpResponseMessage { Content = new StringContent(answer) });
    }
}
