using static Lanting.InTown;

namespace Lanting;

/// <summary>Friends, visits, letters and boards, played with the pointer against the game's own server.</summary>
public sealed class NeighbourTests : IDisposable
{
    const int Sanniang = 1004, Xiaodou = 1005;

    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Below_level_15_the_portrait_shows_the_own_page_alone() => Play(game =>
    {
        game.Host.Click("Profile/Player");
        game.Host.RunFor(1);
        FriendsPopup popup = Scenes.FindFirst<FriendsPopup>()!;
        Assert.True(popup.IsOpen && popup.View.Find("Page0")!.IsActive);
        Assert.False(popup.View.Find("Nearby")!.IsActive || Scenes.FindObject("Neighbours/Friends")!.Need<Button>().IsUsable);
        game.Host.Click("Page0/Copy");
        Assert.Equal(Profile.Text(UserInfo.userID), Desktop.Clipboard);
    });

    [Fact]
    public void A_stranger_becomes_a_friend_gets_one_present_and_goes_again() => Play(game =>
    {
        OpenFriends(game);
        game.Host.Click("Nearby");
        game.Host.RunFor(1);
        game.Host.Click("Search/Number");
        game.Host.Type("9999999999");
        game.Host.Press(Keys.Enter);
        Close(game, "friends.search_failed_text");
        PersonCard stranger = Scenes.FindAll<AddFriend>().Find(card => card.Id == Xiaodou)!;
        Assert.Equal("修炼等级：1级", stranger.Owner.Find("Words/Fact2")!.Need<Text>().Value);
        Click(game, stranger, "Add");
        Close(game, "friends.request_sent");
        Assert.True(stranger.Owner.Find("Waiting")!.Active);

        game.Host.Click("Tabs/Tab1");
        game.Host.RunFor(1);
        FriendBuilding friend = Assert.Single(Scenes.FindAll<FriendBuilding>());
        Assert.Equal(Xiaodou, friend.Id);
        game.Host.Click(friend.Rect.WorldArea.Center);
        game.Host.RunFor(1);
        game.Host.Click("TanChuang/Actions/Present");
        Close(game, "friends.gift_sent");
        Assert.True(friend.Owner.Find("Given")!.Active && Scenes.FindObject("TanChuang/Given")!.Active);

        game.Host.Click("TanChuang/Actions/Delete");
        game.Host.RunFor(0.2f);
        game.Host.Click("TanChuang/Question/Yes");
        Close(game, "friends.deleted");
        Assert.Empty(Scenes.FindAll<FriendBuilding>());
    });

    [Fact]
    public void All_friends_get_their_presents_with_one_click() => Play(game =>
    {
        for (int neighbour = 1001; neighbour <= 1003; neighbour++) MyGameServer.SendAddFriend(neighbour, _ => { });
        game.Host.RunFor(1);
        OpenFriends(game);
        game.Host.RunFor(1);
        game.Host.Click("FriendsPopup/View/All");
        game.Host.RunFor(1);
        Assert.Null(Scenes.FindObject("Messages")); // the cards tell it
        Assert.True(Scenes.FindAll<FriendBuilding>().TrueForAll(friend => Presents.IsGiven(friend.Id) && friend.Owner.Find("Given")!.Active));
        Assert.False(Scenes.FindObject("FriendsPopup/View/All")!.Active);
        Assert.All(MyGameServer.friendList, friend => Assert.Equal(10, friend.friendPoint));
    });

    [Fact]
    public void Who_has_a_friend_from_the_boards_finds_him_before_his_level_brings_the_button() => Play(game =>
    {
        Assert.False(Scenes.FindObject("Neighbours/Friends")!.Need<Button>().Interactable);
        MyGameServer.SendAddFriend(1001, _ => { });
        MyGameServer.GetFriendList(_ => { }); // as the boards do
        game.Host.RunFor(62); // it looks once a minute
        Hush(game);
        game.Host.Click("Neighbours/Friends");
        game.Host.RunFor(1);
        Assert.Equal(FriendsPopup.FriendList, Assert.IsType<FriendsPopup>(PopupManagerView.Instance.TopPopup).Page);
    });

    [Fact]
    public void What_was_given_one_by_one_is_no_longer_offered_for_all() => Play(game =>
    {
        for (int neighbour = 1001; neighbour <= 1002; neighbour++) MyGameServer.SendAddFriend(neighbour, _ => { });
        game.Host.RunFor(1);
        OpenFriends(game);
        game.Host.RunFor(1);
        SceneObject all = Scenes.FindObject("FriendsPopup/View/All")!;
        Assert.True(all.Active);
        Presents.Give(1001, () => { });
        game.Host.RunFor(1);
        Assert.False(all.Active);
    });

    [Fact]
    public void The_post_of_a_new_day_comes_to_an_open_game() => Play(game =>
    {
        game.Host.RunFor(1);
        string bead = Bead();
        game.Host.Step(24, 3600);
        Assert.NotEqual(bead, Bead());

        static string Bead() => Scenes.FindObject("Neighbours/Mail")!.Find("New/Number")!.Need<Text>().Value;
    });

    /// <summary>Whoever has reached the level is asked by a neighbour every morning.</summary>
    [Fact]
    public void One_who_asks_becomes_a_friend_and_another_is_refused()
    {
        for (int day = 0; day < 3; day++)
        {
            using TestGame game = new TestGame(_folder.Path) { TurnedBy = TimeSpan.FromDays(day) }.EnterTown();
            Grow(game);
            game.Host.RunFor(1);
            if (day < 2) continue;
            Scenes.FindFirst<LiXianShouYi>()!.OnCloseClicked();
            game.Host.RunFor(1);
            Scenes.FindFirst<Gongnengjiesuo>()?.Hide();
            SceneObject friends = Scenes.FindObject("Neighbours/Friends")!;
            Vector2 place = friends.Rect.WorldArea.Center;
            game.Host.Click("Neighbours/Friends");
            game.Host.RunFor(2);
            SceneObject requests = Scenes.FindObject("FriendsPopup/View")!.Find("Tabs/Tabs/Tab3")!;
            Assert.EndsWith("2", requests.Find("Point/Number")!.Need<Text>().Value);
            game.Host.Click("Tabs/Tab3");
            game.Host.RunFor(1);
            List<FriendsApplication> asking = Scenes.FindAll<FriendsApplication>();
            Assert.Equal(2, asking.Count);
            int friend = asking[0].Id;
            Click(game, asking[0], "Agree");
            Close(game, "friends.added");
            FriendsApplication refused = Assert.Single(Scenes.FindAll<FriendsApplication>());
            Click(game, refused, "No");
            Close(game, "friends.refused");
            Assert.Equal((true, false, false), (refused.Owner.Find("Refused")!.Active, refused.Owner.Find("Agree")!.Active, refused.Owner.Find("No")!.Active));

            game.Host.RunFor(2); // the server is asked again
            Assert.False(requests.Find("Point")!.Active);
            game.Host.Click("Tabs/Tab1");
            game.Host.RunFor(1);
            Assert.Equal(friend, Assert.Single(Scenes.FindAll<FriendBuilding>()).Id);
            PopupManagerView.Instance.TopPopup!.OnCloseClicked();
            game.Host.RunFor(2);
            Assert.Equal((true, place), (friends.IsActive, friends.Rect.WorldArea.Center)); // the next button doesn't slip under the pointer
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void However_often_the_window_was_opened_it_asks_for_requests_once_a_second() => InTown.Play(game =>
    {
        OpenFriends(game);
        for (int i = 0; i < 5; i++)
        {
            Scenes.FindFirst<FriendsPopup>()!.OnCloseClicked();
            game.Host.RunFor(0.6f);
            game.Host.Click("Neighbours/Friends");
            game.Host.RunFor(0.3f);
            Assert.True(Scenes.FindFirst<FriendsPopup>()!.IsOpen);
        }
        Counter questions = new(Http.Handler);
        Http.Handler = questions;
        game.Host.RunFor(5);
        Assert.InRange(questions.Count, 3, 7);
    });

    /// <summary>Two weeks after the town was founded they have built on.</summary>
    [Fact]
    public void The_boards_rate_the_neighbours_towns_as_a_guest_finds_them()
    {
        int[] before;
        using (TestGame first = new TestGame(_folder.Path).EnterTown()) before = [.. Board(first).Select(place => place.ph_uLevel)];
        using TestGame game = new TestGame(_folder.Path, turnedBy: TimeSpan.FromDays(14)).EnterTown();
        Assert.All(before.Zip(Board(game)), place => Assert.True(place.First < place.Second.ph_uLevel));
        foreach (PaiHangEntity place in Board(game))
        {
            Visit.Begin(place.ph_uId);
            game.WaitFor("FriendGame");
            GameState town = game.Model.Town.GameState;
            Assert.Equal(place.ph_content, $"{town.GlobalHappiness + town.GlobalHousing + town.GlobalJobs}");
            Assert.Contains(town.GlobalHousing.ToString("N0"), Scenes.FindObject("Visiting/People")!.Find("Counter/Number")!.Need<Text>().Value);
            Visit.End();
            game.WaitFor("Game");
        }

        static List<PaiHangEntity> Board(TestGame game)
        {
            MyGameServer.GetRanking(MyGameServer.Boards[1], _ => { });
            game.Host.RunFor(1);
            return [.. MyGameServer.Boards[1].Rows.Where(place => place.ph_uId != UserInfo.userID)];
        }
    }

    [Fact]
    public void A_guest_praises_a_town_once_and_finds_his_own_as_he_left_it()
    {
        using TestGame game = new TestGame(_folder.Path).EnterTown();
        OpenFriends(game);
        game.Host.Click("Nearby");
        game.Host.RunFor(1);
        Click(game, Scenes.FindAll<AddFriend>().Find(card => card.Id == Sanniang)!, "Visit");
        game.WaitFor("FriendGame");
        byte[] own = File.ReadAllBytes(StorageController.OwnPath);
        game.Model.Town.IslandsManager.OpenIsland(IslandId.Island01);
        game.Host.RunFor(5);
        Assert.Equal(1, Const.jilu2);
        int likes = MyGameServer.searchInfo.likeCount;

        foreach (string words in new[] { "Words", "Reason" }) // the second time the server says no
        {
            game.Host.Click("Visiting/Like");
            game.Host.RunFor(0.8f);
            game.Host.Click("DianZan");
            game.Host.RunFor(3);
            Assert.Equal((likes + 1, words == "Reason"), (MyGameServer.searchInfo.likeCount, Scenes.FindObject("Answer")!.IsActive));
            game.Host.RunFor(1.5f);
            Assert.True(Scenes.FindObject("Answer")!.Find(words)!.IsActive);
            game.Host.Click("QueDing");
            game.Host.RunFor(0.8f);
        }
        StorageController.Save();
        StorageController.Finish();
        Assert.Equal(own, File.ReadAllBytes(StorageController.OwnPath));

        // Whatever flies while the own counters are out of sight flies home.
        SceneObject home = Scenes.FindObject("Visiting/Home")!;
        CurrencyAnimator.Instance.PlayAnimation(new Currency("Cash", 5), new FlyingCurrenciesData(null, 1));
        game.Host.RunFor(0.1f);
        Assert.True(home.Need<VisitingHomeButton>().FlyingCurrencyIsPlaying);
        game.Host.RunFor(3);
        Assert.False(home.Need<VisitingHomeButton>().FlyingCurrencyIsPlaying);
        game.Host.Click("Home");
        game.WaitFor("Game");
        Assert.Equal((false, IslandId.Island01), (Const.isVisting, IsometricIsland.Current?.IslandId));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_guide_leads_into_a_neighbours_town_and_is_over_after_the_return() => Play(game =>
    {
        Grow(game);
        TutorialManager guides = game.Game.TutorialManager;
        guides.Find(TutorialType.HaoYou)!.IsCompleted = false;
        guides.ForceTutorial(TutorialType.HaoYou);
        Guide guide = (Guide)guides.ActiveTutorial!;
        foreach (var (step, button) in new[] { (2, "Neighbours/Friends"), (4, "FriendsPopup/Nearby"), (6, "FriendsPopup/Visit") })
        {
            while (guide.State < step)
            {
                Scenes.FindFirst<TutorialManagerView>()!.TutorialDialog.OnContinueClicked();
                game.Host.RunFor(0.6f);
            }
            Assert.Equal(step, guide.State);
            game.Host.Click(button);
            game.Host.RunFor(1);
        }
        game.WaitFor("FriendGame");
        game.Host.RunFor(1);
        game.Host.Click("Visiting/Home");
        game.WaitFor("Game");
        game.Host.RunFor(1);
        Assert.Equal((true, true), (Const.yindaofinish, game.Game.TutorialManager.IsTutorialFinished(TutorialType.HaoYou)));
    });

    /// <summary>The first week: a welcome, and each day's present of a friend.</summary>
    [Fact]
    public void Presents_of_a_week_are_taken_one_by_one_and_the_beads_go()
    {
        using (TestGame game = new TestGame(_folder.Path).EnterTown())
        {
            Grow(game);
            for (int neighbour = 1001; neighbour <= 1006; neighbour++) MyGameServer.SendAddFriend(neighbour, _ => { });
            game.Host.RunFor(1);
        }
        for (int day = 1; day < 4; day++)
        {
            using TestGame morning = new TestGame(_folder.Path) { TurnedBy = TimeSpan.FromDays(day) }.EnterTown();
            morning.Host.RunFor(1);
            Grow(morning);
        }
        using (TestGame game = new TestGame(_folder.Path) { TurnedBy = TimeSpan.FromDays(7) }.EnterTown())
        {
            game.Host.Click(new Vector2(640, 400)); // who begins at once isn't welcomed with the news
            Hush(game);
            game.Host.RunFor(1);
            LiXianShouYi news = Scenes.FindFirst<LiXianShouYi>()!;
            Assert.True(Scenes.FindObject("Neighbours/News")!.Find("New")!.Active);
            game.Host.Click("Neighbours/News");
            game.Host.RunFor(1);
            Assert.False(Scenes.FindObject("Neighbours/News")!.Find("New")!.Active);
            Assert.InRange(Scenes.FindAll<LiXianSouYiView>().Count, 8, 20);
            news.OnCloseClicked();
            Hush(game);

            decimal before = Balance(game, GameState.CashCurrency);
            Assert.True(Scenes.FindObject("Neighbours/Mail")!.Find("New")!.Active);
            game.Host.Click("Neighbours/Mail");
            game.Host.RunFor(1);
            List<EmailEntity> letters = MyGameServer.emailList_xt.FindAll(letter => !letter.isLingQu);
            Assert.InRange(letters.Count, 5, 12);
            // At another computer he throws one away and takes another's present.
            MyGameServer.DeletEmail(letters[0].mailid, _ => { });
            MyGameServer.SetMailReward(letters[1].mailid, _ => { });
            game.Host.RunFor(0.5f);
            int rows = Scenes.FindObject("Letters0")!.Need<ScrollView>().Content.Owner.ChildCount;
            game.Host.Click("ReceiveAll");
            Assert.True(game.Host.RunUntil(() => PopupManagerView.Instance.TopPopup is JiangLiTanChuang));
            game.Host.RunFor(2);
            game.Host.Click("JiangLiTanChuang/View/Take");
            game.Host.RunFor(3);
            Assert.Equal(rows - 1, Scenes.FindObject("Letters0")!.Need<ScrollView>().Content.Owner.ChildCount);
            Assert.Equal(before + letters.Skip(2).Sum(letter => letter.Reward.Currencies.GetValue(GameState.CashCurrency)), Balance(game, GameState.CashCurrency));
            Assert.False(Scenes.FindObject("ReceiveAll")!.Need<Button>().Interactable);
            Assert.IsType<EmailPopup>(PopupManagerView.Instance.TopPopup);
            PopupManagerView.Instance.TopPopup.OnCloseClicked();
            game.Host.RunFor(1);
            Assert.False(HUDBead.Of(Scenes.FindObject("Neighbours/Mail")!)!.IsNews); // he has seen what he left unread
            Scenes.FindFirst<HUDView>()!.Reveal("Mail");
            game.Host.RunFor(0.5f);
            game.Host.Click("Neighbours/Mail");
            game.Host.RunFor(1);
            game.Host.Click("EmailPopup/View/Tabs/Tabs/Tab1");
            Assert.Equal((false, true), (Scenes.FindObject("Letters0")!.Active, Scenes.FindObject("Letters1")!.Active));
            game.Host.RunFor(1);
            List<EmailBuilding> words = Scenes.FindAll<EmailBuilding>();
            foreach ((Keys key, int open) in new[] { (Keys.Up, -1), (Keys.Down, 0), (Keys.Down, 1), (Keys.Up, 0) })
            {
                game.Host.Press(key);
                game.Host.RunFor(0.3f);
                Assert.Equal(open, words.FindIndex(letter => letter.IsOpen));
            }
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void News_that_was_read_is_still_there_after_a_visit()
    {
        using (TestGame game = new TestGame(_folder.Path).EnterTown()) Grow(game);
        using TestGame later = new TestGame(_folder.Path) { TurnedBy = TimeSpan.FromDays(3) }.EnterTown();
        later.Host.RunFor(1);
        int told = Read(), host = Const.lixianList[0].lx_id, lines = Const.lixianList.Count(news => news.lx_id == host);
        Visit.Begin(1001);
        later.Host.RunFor(8);
        Visit.End();
        later.Host.RunFor(8);
        Assert.Equal(told, Read());

        // Whose town was praised asks for no help any more.
        Visit.Begin(host);
        later.Host.RunFor(8);
        later.Host.Click("Visiting/Like");
        later.Host.RunFor(1);
        later.Host.Click("DianZan");
        later.Host.RunFor(5);
        Visit.End();
        later.Host.RunFor(8);
        Assert.Equal(told - lines, Read());

        int Read()
        {
            Hush(later);
            later.Game.PopupManager.RequestPopup(new LiXianShouYiRequest());
            later.Host.RunFor(1);
            int rows = Scenes.FindAll<LiXianSouYiView>().Count;
            Scenes.FindFirst<LiXianShouYi>()!.OnCloseClicked();
            later.Host.RunFor(1);
            return rows;
        }
    }

    /// <summary>Until they are read, and in a quiet moment.</summary>
    [Fact]
    public void News_open_by_themselves_on_coming_home_also_from_a_visit()
    {
        using (TestGame game = new TestGame(_folder.Path).EnterTown()) Grow(game);
        using TestGame later = new TestGame(_folder.Path) { TurnedBy = TimeSpan.FromDays(3) }.EnterTown();
        for (int arrival = 0; arrival < 3; arrival++)
        {
            Hush(later);
            Assert.Equal(arrival < 2, later.Host.RunUntil(() =>
            {
                if (PopupManagerView.Instance.TopPopup is DailyRewardPopup present) present.OnCloseClicked();
                return PopupManagerView.Instance.TopPopup is LiXianShouYi;
            }, 40));
            if (arrival == 1) PopupManagerView.Instance.TopPopup!.OnCloseClicked();
            Visit.Begin(1001);
            later.Host.RunFor(8);
            Visit.End();
            later.Host.RunFor(8);
        }
    }

    [Fact]
    public void The_news_can_be_read_on_an_island_and_over_the_map() => Play(game =>
    {
        UserInfo.level = 2;
        foreach (string way in new[] { "News", "MapNews" })
        {
            Assert.Equal(way == "MapNews", Scenes.FindObject("OverMap/MapNews")!.Active);
            game.Host.Click(way == "News" ? "Neighbours/News" : "OverMap/MapNews");
            game.Host.RunFor(0.5f);
            LiXianShouYi news = Scenes.FindFirst<LiXianShouYi>()!;
            Assert.True(news.IsOpen);
            news.OnCloseClicked();
            game.Game.IslandsManager.CloseCurrentIsland();
            game.Host.RunFor(4);
        }
    });

    [Fact]
    public void Each_board_has_its_rows_and_nothing_is_to_be_done_with_oneself() => Play(game =>
    {
        game.Host.Click("Neighbours/Rankings");
        game.Host.RunFor(1);
        for (int board = 0; board < 4; board++)
        {
            game.Host.Click($"PaihangPopup/Tabs/Tab{board}");
            game.Host.RunFor(0.5f);
            Assert.Equal(7, Scenes.FindObject($"Board{board}/Content")!.ChildCount);
            Assert.Contains($"{MyGameServer.Boards[board].Rows.Find(place => place.ph_uId == UserInfo.userID)!.ph_rank}", Scenes.FindObject("PaihangPopup")!.Find("View/OwnPlace")!.Need<Text>().Value);
        }
        ChongBang_add card = Scenes.FindFirst<PaihangPopup>()!.Owner.Find("ChongBang_add")!.Need<ChongBang_add>();
        foreach (PaiHangEntity place in MyGameServer.Boards[0].Rows)
        {
            card.Show(place);
            Assert.Equal(place.ph_uId != UserInfo.userID, card.Owner.Find("Call")!.Active);
            Assert.Equal(place.ph_uId != UserInfo.userID, card.Owner.Find("Add")!.Active);
            card.Hide();
        }
    });

    static void Grow(TestGame game)
    {
        UserInfo.level = Gongnengjiesuo.FriendsLevel;
        game.Game.GameState.VisuallyLevelledUp(Gongnengjiesuo.FriendsLevel);
        game.Host.RunFor(0.5f);
        Scenes.FindObject("Gongnengjiesuo")!.Need<Gongnengjiesuo>().Hide();
        Hush(game);
    }

    /// <summary>Offers and daily presents want the player's ear, too.</summary>
    static void Hush(TestGame game)
    {
        game.Host.RunFor(1);
        for (int i = 0; i < 9 && game.Game.PopupManager.IsShowingPopup && PopupManagerView.Instance.TopPopup is not LiXianShouYi; i++)
        {
            game.Game.PopupManager.CloseAllOpenPopups(true);
            game.Host.RunFor(0.5f);
        }
    }

    static void OpenFriends(TestGame game)
    {
        Grow(game);
        game.Host.Click("Neighbours/Friends");
        game.Host.RunFor(1);
        Assert.True(Scenes.FindFirst<FriendsPopup>()!.IsOpen);
    }

    static void Click(TestGame game, PersonCard card, string button)
    {
        game.Host.Click(card.Owner.Find(button)!.Rect.WorldArea.Center);
        game.Host.RunFor(1);
    }

    static void Close(TestGame game, string message)
    {
        game.Host.RunFor(1);
        Assert.Equal(Localization.Key(message).Translate(), Scenes.FindObject("Messages")!.Find("Body")!.Need<Text>().Value);
        game.Host.Click("MessagePanel/View/Ok");
        game.Host.RunFor(0.3f);
    }

    sealed class Counter(HttpMessageHandler network) : DelegatingHandler(network)
    {
        public int Count;

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled)
        {
            if (request.RequestUri!.AbsolutePath.EndsWith("/Applying")) Interlocked.Increment(ref Count);
            return base.SendAsync(request, cancelled);
        }
    }
}
