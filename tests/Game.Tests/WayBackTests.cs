namespace Lanting;

/// <summary>Saves that can be read, but that no game can be built from: each way leads back to a good town.</summary>
public sealed class WayBackTests : IDisposable
{
    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("Timing")]
    [InlineData("Expansions")]
    public void A_town_that_cannot_be_built_is_offered_as_it_was_last_good_and_one_press_opens_it(string spoilt)
    {
        decimal cash = PlayOnce();
        string file = Path.Combine(_folder.Path, "Storage", "myData.txt");
        Spoil(file, spoilt);
        string owner = TownStamp.Of(Storage.Tree(File.ReadAllBytes(file)))!.Owner;
        new SaveCopies(Path.GetDirectoryName(file)!).Add(owner, DateTime.UtcNow, File.ReadAllBytes(file)); // it may have been taken for a good one
        Spoil(file, spoilt, 6);

        using TestGame game = new(_folder.Path);
        if (spoilt != "Timing")
        {
            game.WaitFor("Welcome");
            StageDirector.EnterTown();
        }
        Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Failure") != null));
        Assert.Contains(Scenes.FindObject("Failure/Saves")!.Find("Path")!.Need<Text>().Value, Path.Combine(_folder.Path, "Storage"));
        game.Host.RunFor(1);
        game.Host.Click("Restore");
        if (spoilt == "Timing") game.EnterTown();
        else game.WaitForTown();
        Assert.Equal(cash, game.Game.GameState.Balance.GetValue(GameState.CashCurrency));
        Assert.NotEmpty(Directory.GetFiles(StorageController.StoragePath, "unreadable_*"));
    }

    /// <summary>The copies lie there under the right name.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_spoilt_town_that_names_a_stranger_gives_way_to_the_last_good_one(bool isFromServer)
    {
        PlayOnce();
        string file = Path.Combine(_folder.Path, "Storage", "myData.txt");
        StorageDictionary root = new(SaveReader.Read(File.ReadAllBytes(file))), stamp = root.GetStorageDict("ForeverRoot").GetStorageDict("Town");
        root.GetStorageDict("GameRoot").Set("Timing", 5);
        stamp.Set("Account", "stranger");
        stamp.Set("Line", (List<string>)[.. stamp.GetList<string>("Line"), "elsewhere 1"]);
        byte[] spoilt = new SaveWriter().Write(root.InternalDictionary).ToArray();
        if (!isFromServer) File.WriteAllBytes(file, spoilt);

        using TestGame game = new(_folder.Path);
        if (isFromServer) Http.Handler = new Swap(Http.Handler, spoilt);
        else
        {
            Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Failure") != null));
            game.Host.RunFor(1);
            game.Host.Click("Restore");
        }
        game.EnterTown();
        Assert.True(StorageController.GameRoot.Get("played", false));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_any_good_copy_a_new_town_begins_and_the_old_files_are_kept(bool hasServer)
    {
        decimal cash = PlayOnce();
        string storage = Path.Combine(_folder.Path, "Storage");
        foreach (string copy in Directory.GetFiles(Path.Combine(storage, "Copies"))) File.Delete(copy);
        Spoil(Path.Combine(storage, "myData.txt"), "Expansions");
        if (!hasServer) Directory.Delete(Path.Combine(_folder.Path, "Server"), true);
        for (int start = 0; start < 2; start++)
        {
            using TestGame game = new(_folder.Path);
            game.WaitFor("Welcome");
            StageDirector.EnterTown();
            if (start == 0)
            {
                Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Failure") != null));
                game.Host.RunFor(1);
                game.Host.Click("Anew");
            }
            game.WaitForTown();
            if (hasServer) Assert.Equal(cash, game.Game.GameState.Balance.GetValue(GameState.CashCurrency));
            Assert.NotNull(IsometricIsland.Current);
        }
        string aside = Assert.Single(Directory.GetDirectories(storage, "unreadable_*"));
        Assert.True(File.Exists(Path.Combine(aside, "myData.txt")));
    }

    [Fact]
    public void Files_in_the_place_of_folders_and_folders_in_that_of_files_only_step_aside()
    {
        decimal cash = PlayOnce();
        foreach (string name in (string[])["device.json", "account.json", "Storage/myData.txt", "Storage/checksums.txt", "Storage/Copies", "Storage", "Server/town.db", "Server/town.copy.db", "Server"])
        {
            string path = Path.Combine(_folder.Path, name);
            if (Directory.Exists(path))
            {
                Directory.Delete(path, true);
                File.WriteAllText(path, "in the way");
            }
            else
            {
                File.Delete(path);
                Directory.CreateDirectory(path);
            }
            using TestGame game = new(_folder.Path);
            game.EnterTown();
            Assert.Equal((name, cash), (name, game.Game.GameState.Balance.GetValue(GameState.CashCurrency)));
        }
    }

    [Theory]
    [InlineData("Timing")]
    [InlineData("Expansions")]
    public void A_friends_town_that_cannot_be_built_leads_home(string spoilt)
    {
        using TestGame game = new(_folder.Path);
        game.EnterTown();
        MyGameServer.friendID = 1001;
        int outcome = 0;
        MyGameServer.CheckFriendFile(1001, answer => outcome = answer);
        Assert.True(game.Host.RunUntil(() => outcome == 1));
        Spoil(MyGameServer.GetFriendPath(1001), spoilt);

        TownSwitch.Visit(game.Model, 1001);
        if (spoilt != "Timing")
        {
            Assert.True(game.Host.RunUntil(() => Scenes.Active.Name == "FriendGame" && !Loader.IsLoading));
            game.Model.Town.IslandsManager.OpenIsland(IslandId.Island01);
        }
        game.Host.RunFor(2);
        Assert.True(game.Host.RunUntil(() => !Const.isVisting && !Loader.IsLoading && IsometricIsland.Current != null));
        Assert.Equal("Game", Scenes.Active.Name);
        Assert.Equal(Localization.Key("visit.closed").Translate(), Scenes.FindObject("Messages")!.Find("Body")!.Need<Text>().Value);
        StorageController.GameRoot.Set("still", true);
        StorageController.Save();
        StorageController.Finish();
        Assert.Contains("still", File.ReadAllText(StorageController.OwnPath));
    }

    /// <summary>To try again in a moment would never help.</summary>
    [Fact]
    public void Nobody_sets_out_for_a_town_that_cannot_be_read()
    {
        using TestGame game = new(_folder.Path);
        game.EnterTown();
        Http.Handler = new Swap(Http.Handler, [1, 2, 3]);
        Visit.Begin(1004);
        Assert.True(game.Host.RunUntil(() => Scenes.FindFirst<MessagePanel>() is { IsActive: true }));
        Assert.Equal((Localization.Key("visit.closed").Translate(), false), (Scenes.FindObject("Messages")!.Find("Body")!.Need<Text>().Value, Const.isVisting || Loader.IsLoading));
    }

    /// <summary>The products are only read when the town's windows are wired.</summary>
    [Theory]
    [InlineData("GameRoot", "Timing")]
    [InlineData("PurchaseRoot", "IAPCatalogStorage")]
    public void A_town_from_the_server_that_cannot_be_built_gives_way_to_the_one_here(string spoilt, string node)
    {
        decimal cash = PlayOnce();
        using TestGame game = new(_folder.Path);
        game.WaitFor("Welcome");
        // the server's copy claims to come after the one here
        byte[] town = File.ReadAllBytes(StorageController.OwnPath);
        Dictionary<string, object?> root = SaveReader.Read(town);
        ((Dictionary<string, object?>)root[spoilt]!)[node] = 5;
        StorageDictionary stamp = new StorageDictionary(root).GetStorageDict("ForeverRoot").GetStorageDict("Town");
        stamp.Set("Line", (List<string>)[.. stamp.GetList<string>("Line"), "elsewhere 1"]);
        Http.Handler = new Swap(Http.Handler, new SaveWriter().Write(root).ToArray());

        if (spoilt == "PurchaseRoot")
        {
            StageDirector.EnterTown();
            Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Failure") != null));
            game.Host.RunFor(2);
            game.Host.Click("Restore");
            game.WaitForTown();
        }
        else game.EnterTown();
        Assert.Equal(cash, game.Game.GameState.Balance.GetValue(GameState.CashCurrency));
        Assert.NotNull(IsometricIsland.Current);
        Assert.True(Scenes.FindFirst<MessagePanel>() is { IsActive: true }); // it tells of which moment the town is
    }

    decimal PlayOnce()
    {
        using TestGame game = new(_folder.Path);
        game.EnterTown();
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(1234), CurrenciesEarnedReason.Unknown, null);
        StorageController.GameRoot.Set("played", true);
        game.Host.RunFor(2);
        StorageController.Finish();
        new SaveCopies(StorageController.StoragePath).Add(StorageController.Stamp!.Owner, Time.UtcNow, File.ReadAllBytes(StorageController.OwnPath));
        return game.Game.GameState.Balance.GetValue(GameState.CashCurrency);
    }

    static void Spoil(string file, string node = "Timing", int value = 5)
    {
        Dictionary<string, object?> root = SaveReader.Read(File.ReadAllBytes(file));
        StorageDictionary parent = new StorageDictionary(root).GetStorageDict("GameRoot");
        if (node == "Expansions") parent = parent.GetStorageDict("Island01"); // read when the island is built
        parent.Set(node, value);
        File.WriteAllBytes(file, new SaveWriter().Write(root).ToArray());
    }

    /// <summary>Hands out another town than the server has.</summary>
    sealed class Swap(HttpMessageHandler network, byte[] town) : DelegatingHandler(network)
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled) =>
            request.RequestUri!.AbsolutePath.Contains("/Api/Home/File/") ? Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(town) }) : base.SendAsync(request, cancelled);
    }
}
