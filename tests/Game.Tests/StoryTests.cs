namespace Lanting;

/// <summary>The tale of the first island, and citizens who tell their own.</summary>
public sealed class StoryTests
{
    [Fact]
    public void A_home_finishes_the_first_task_and_one_claim_pays_and_leads_to_the_next() => InTown.Play(game =>
    {
        game.Host.RunFor(0.5f);
        Assert.Equal((1, "(0/1)"), (StoryQuests.Number, Board("Progress").Value));
        InTown.Finished(game, "residential", 13, 14);
        game.Host.RunFor(0.5f);
        decimal cash = InTown.Balance(game, "Cash");
        game.Host.Click("Display/Story/Story");
        game.Host.RunFor(0.5f);
        game.Host.Click("StoryReward/View/Claim");
        Assert.Equal((2, cash + 200), (StoryQuests.Number, InTown.Balance(game, "Cash")));
        game.Host.RunFor(0.5f);
        Assert.Equal(("百景村建造1栋商业建筑", "(0/1)"), (Board("Label").Value, Board("Progress").Value));
    });

    [Fact]
    public void A_new_chapter_is_announced() => InTown.Play(game =>
    {
        Text title = Scenes.FindFirst<ChapterRibbon>()!.Owner.Find("NewChapter/Title")!.Need<Text>();
        GameInfo.SetQuestNum((int)StoryQuests.Island, 42);
        game.Host.RunFor(1);
        string before = title.Value!;
        GameInfo.SetQuestNum((int)StoryQuests.Island, 43);
        game.Host.RunFor(2);
        Assert.Equal("试炼·意外收获", title.Value);
        Assert.NotEqual(before, title.Value);
    });

    /// <summary>The number before a claim, the number soon after it, and what is told in between.</summary>
    [Theory]
    [InlineData(3, 4, null)]
    [InlineData(7, 9, 1)]
    [InlineData(9, 10, 2)]
    [InlineData(97, 99, 28)]
    [InlineData(157, 159, 43)]
    public void A_claim_leads_on_and_tells_the_episode_that_is_due(int quest, int next, int? episode) => InTown.Play(game =>
    {
        GameInfo.SetQuestNum((int)StoryQuests.Island, quest);
        List<int> told = [];
        game.Game.StoryQuests.Reached += (_, reached) => told.AddRange(reached is { } one ? [one] : Array.Empty<int>());
        StoryQuestProperties[] current = [game.Game.StoryQuests.Current!];
        game.Game.StoryQuests.Claim(current, new FlyingCurrenciesData(null, 1));
        Assert.Equal(next, StoryQuests.Number); // the card has no words for what only goes on
        game.Game.StoryQuests.Claim(current, new FlyingCurrenciesData(null, 1));
        game.Host.RunFor(1);
        Assert.Equal((next, next == 159), (StoryQuests.Number, game.Game.StoryQuests.IsOver));
        Assert.Equal(episode is { } expected ? [expected] : [], told);
        Assert.Equal(episode != null, TalkView.Instance.IsTalking);
        Assert.Equal(next != 159, Scenes.FindFirst<JuQingAndRenWu>()!.Owner.Find("Story")!.Active);
    });

    [Fact]
    public void The_end_of_the_tale_is_announced_once() => InTown.Play(game =>
    {
        Text title = Scenes.FindFirst<ChapterRibbon>()!.Owner.Find("NewChapter/Title")!.Need<Text>();
        GameInfo.SetQuestNum((int)StoryQuests.Island, 157);
        game.Game.StoryQuests.Claim([game.Game.StoryQuests.Current!], new FlyingCurrenciesData(null, 1));
        game.Host.RunFor(2);
        Assert.NotEqual("百景村任务已完成", title.Value);
        Listen();
        game.Host.RunFor(2);
        Assert.Equal(("百景村任务已完成", false), (title.Value, game.Game.StoryQuests.HasEndToTell));
    });

    /// <summary>What a task counts isn't always what the town lacks: work waits for people, people for beds and joy.</summary>
    [Theory]
    [InlineData(17, 0, 0, 0, 0, ShopMenuTabs.Commercial)]
    [InlineData(17, 60, 20, 20, 100, ShopMenuTabs.Residential)]
    [InlineData(17, 60, 20, 60, 20, ShopMenuTabs.Community)]
    [InlineData(15, 0, 10, 10, 100, ShopMenuTabs.Residential)]
    [InlineData(15, 0, 10, 60, 10, ShopMenuTabs.Community)]
    [InlineData(16, 0, 0, 0, 0, ShopMenuTabs.Community)]
    [InlineData(19, 0, 0, 0, 0, null)]
    public void A_task_leads_to_what_the_town_lacks_for_it(int quest, int jobs, int people, int beds, int joy, ShopMenuTabs? shelf) => InTown.Play(game =>
    {
        KVOIslandState town = IsometricIsland.Current!.IslandState;
        (town.Jobs, town.Population, town.Housing, town.Happiness) = (jobs, people, beds, joy);
        Assert.Equal(shelf, StoryWay.Shelf(game.Game.Properties.StoryQuests[quest - 1], town));
    });

    /// <summary>Each task that isn't only told, with and without a way to show.</summary>
    [Fact]
    public void The_card_says_how_a_task_is_done_and_leads_there() => InTown.Play(game =>
    {
        InTown.Finished(game, "residential", 13, 14);
        Type? Follow(int quest)
        {
            GameInfo.SetQuestNum((int)StoryQuests.Island, quest);
            game.Host.RunFor(0.5f);
            game.Host.Click("Display/Story/Story");
            game.Host.RunFor(1);
            Assert.Matches("^当前任务：[^\n]+\n抓紧做任务获得奖励哦！$", Scenes.FindFirst<StoryTask>() is { IsActive: true } task ? task.Owner.Find("View/Task")!.Need<Text>().Value : "");
            game.Host.Press(Keys.Enter);
            game.Host.RunFor(1);
            Type? opened = game.Game.PopupManager.TopPopup?.PopupType;
            game.Game.PopupManager.CloseAllOpenPopups(true);
            game.Host.RunFor(1);
            return opened;
        }

        Assert.Equal(typeof(ShopPopup), Follow(12));
        Assert.Equal(typeof(BuildingPopup), Follow(19));
        Assert.Equal(typeof(BuildingPopup), Follow(20));
        Assert.Null(Follow(21));
        Assert.Null(Follow(30));
    });

    /// <summary>With seven people in town the list ends at the fifth task; a task that begins a guide is left for itself.</summary>
    [Theory]
    [InlineData(1, 4, 720, 0)]
    [InlineData(28, 32, 4020, 1)]
    [InlineData(8, 10, 520, 1)]
    public void What_was_done_before_its_turn_is_paid_in_one_window_and_told(int quest, int next, int cash, int talks) => InTown.Play(game =>
    {
        foreach ((string type, int u) in new[] { ("residential", 13), ("commercial", 16), ("community", 19) }) InTown.Finished(game, type, u, 14);
        foreach (Deed deed in new[] { Deed.Upgrade, Deed.Income, Deed.Expansion }) Deeds.Set(StoryQuests.Island, deed, 30);
        UserInfo.level = 3;
        GameInfo.SetQuestNum((int)StoryQuests.Island, quest);
        game.Host.RunFor(0.5f);
        for (int i = 0; i < 30 && TalkView.Instance.IsTalking; i++) TalkView.Instance.Tap();
        int told = 0;
        game.Game.StoryQuests.Reached += (_, episode) => told += episode == null ? 0 : 1;
        decimal before = InTown.Balance(game, "Cash");
        game.Host.Click("Display/Story/Story");
        game.Host.RunFor(0.5f);
        game.Host.Click("StoryReward/View/Claim");
        Assert.Equal((next, before + cash, talks), (StoryQuests.Number, InTown.Balance(game, "Cash"), told));
    });

    [Fact]
    public void Talks_of_tasks_that_are_paid_together_follow_one_another() => InTown.Play(game =>
    {
        GameInfo.SetQuestNum((int)StoryQuests.Island, 82);
        game.Game.StoryQuests.Claim(game.Game.Properties.StoryQuests[81..86], new FlyingCurrenciesData(null, 1));
        int clicks = 0;
        for (; TalkView.Instance.IsTalking; clicks++) TalkView.Instance.Tap();
        Assert.Equal((87, 2 * (Talks.Of("story.24").Count + Talks.Of("story.25").Count)), (StoryQuests.Number, clicks));
    });

    /// <summary>Whose hands rest is spoken to at once; who is at work sees a sign. Either way the neighbour speaks when he is asked.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_citizen_with_a_problem_speaks_to_idle_hands_and_waits_for_busy_ones(bool isBusy) => InTown.Play(game =>
    {
        KVOBuilding home = SettleCitizen(game);
        if (isBusy) game.Host.Hold(Keys.LeftShift);
        Assert.True(game.Host.RunUntil(() =>
        {
            game.Game.PopupManager.CloseAllOpenPopups(true); // his levels, and the present of the day
            return TalkView.Instance.IsTalking || Waits(home);
        }, 400));
        Assert.Equal((!isBusy, isBusy), (TalkView.Instance.IsTalking, Waits(home)));
        if (isBusy)
        {
            game.Host.RunFor(60);
            Assert.False(TalkView.Instance.IsTalking);
            ClickSign();
            Assert.Equal((true, false), (TalkView.Instance.IsTalking, Waits(home)));
        }
        Listen();
        game.Host.RunFor(1);
        Scenes.FindObject("RandomEvents")!.Need<RandomEvents>().Hide();
        GameEvents.Invoke(new CitizenStoryEvent(0)); // he has looked at a house
        game.Host.RunFor(2);
        Assert.Equal((!isBusy, isBusy), (TalkView.Instance.IsTalking, Waits(home)));
    });

    [Fact]
    public void A_citizen_whose_stake_is_too_dear_says_so_and_waits_for_it() => InTown.Play(game =>
    {
        KVOBuilding home = SettleCitizen(game);
        game.Host.Hold(Keys.LeftShift);
        GameEvents.Invoke(new CitizenStoryEvent(0));
        game.Host.RunFor(2);
        game.Host.Hold();
        Currency purse = Currency.CashCurrency(InTown.Balance(game, "Cash"));
        game.Game.GameState.SpendCurrencies(purse, CurrenciesSpentReason.CheatMenu);
        ClickSign();
        Assert.True(TalkView.Instance.IsTalking);
        Listen();
        Assert.Equal((false, true), (Panel.IsAnyShown, Waits(home)));
        game.Game.GameState.EarnCurrencies(purse, CurrenciesEarnedReason.CheatMenu, null);
        ClickSign();
        Listen();
        Assert.Equal((true, false), (Panel.IsAnyShown, Waits(home)));
    });

    [Fact]
    public void Escape_answers_no_citizen_and_he_waits_at_a_door() => InTown.Play(game =>
    {
        KVOBuilding home = SettleCitizen(game);
        Ask(game);
        decimal before = InTown.Balance(game, "Cash");
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(1);
        Assert.Equal((false, true, before), (Panel.IsAnyShown, Waits(home), InTown.Balance(game, "Cash")));
        ClickSign();
        Listen();
        Assert.True(Panel.IsAnyShown);
    });

    [Fact]
    public void Who_closes_the_game_at_a_citizens_question_finds_him_again_and_what_he_won_is_paid_once()
    {
        using TemporaryFolder folder = new();
        decimal cash;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            SettleCitizen(game);
            Ask(game);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            game.Host.RunFor(5);
            game.Game.PopupManager.CloseAllOpenPopups(true); // the present of the day
            game.Host.RunFor(1);
            ClickSign();
            Assert.Equal(Talks.Of("event.0")[0].Name.Translate(), Scenes.FindObject("Talk")!.Find("Scene/Sheet/Ribbon/Name")!.Need<Text>().Value);
            Text sum = Scenes.FindObject("RandomEvents")!.Find("View/Outcome/Sum/Amount")!.Need<Text>();
            do
            {
                Ask(game);
                cash = InTown.Balance(game, "Cash");
                game.Host.Click("Answers/Help");
                if (sum.Value == "×190") break;
                game.Host.RunFor(0.7f);
                game.Host.Click("Outcome/Take");
            } while (true);
            game.Host.RunFor(0.2f);
        }
        for (int visit = 0; visit < 2; visit++)
        {
            using TestGame game = new TestGame(folder.Path).EnterTown();
            game.Host.RunFor(3);
            Assert.Equal((cash + 190, false), (InTown.Balance(game, "Cash"), Scenes.FindObject("Citizen") is { Active: true }));
        }
    }

    /// <summary>A newer game knew more of them.</summary>
    [Fact]
    public void A_citizen_whom_nobody_knows_any_more_isnt_waited_for()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            SettleCitizen(game);
            Progress.Set("Citizen", 1000);
        }
        using TestGame later = new TestGame(folder.Path).EnterTown();
        later.Host.RunFor(2);
        Assert.Empty(later.Errors);
    }

    [Fact]
    public void Who_leaves_in_the_middle_of_a_talk_hears_it_when_he_comes_back()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            GameInfo.SetQuestNum((int)StoryQuests.Island, 82);
            game.Game.StoryQuests.Claim(game.Game.Properties.StoryQuests[81..86], new FlyingCurrenciesData(null, 1));
            for (int i = 0; i < 2 * Talks.Of("story.24").Count + 1; i++) TalkView.Instance.Tap();
            game.Host.RunFor(1);
        }
        for (int visit = 0; visit < 2; visit++)
        {
            using TestGame game = new TestGame(folder.Path).EnterTown();
            bool isTold = game.Host.RunUntil(() => TalkView.Instance.IsTalking, 8);
            Assert.Equal(visit == 0, isTold);
            while (TalkView.Instance.IsTalking) TalkView.Instance.Tap();
            game.Host.RunFor(1);
        }
    }

    [Fact]
    public void The_price_of_the_first_land_is_his_also_when_he_leaves_in_the_middle_of_the_talk()
    {
        using TemporaryFolder folder = new();
        decimal gold;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            gold = InTown.Balance(game, "Gold");
            GameInfo.SetQuestNum((int)StoryQuests.Island, 9);
            game.Game.StoryQuests.Claim([game.Game.StoryQuests.Current!], new FlyingCurrenciesData(null, 1));
            game.Host.RunFor(1);
            Assert.Equal(gold, InTown.Balance(game, "Gold"));
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown()) Assert.Equal(gold + 10, InTown.Balance(game, "Gold"));
    }

    /// <summary>He buys with what he was given; the view is his again afterwards.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_tenth_task_leads_to_land_and_gives_its_price(bool buys) => InTown.Play(game =>
    {
        GameInfo.SetQuestNum((int)StoryQuests.Island, 9);
        decimal gold = InTown.Balance(game, "Gold");
        StoryQuests story = game.Game.StoryQuests;
        story.Claim([story.Current!], new FlyingCurrenciesData(null, 1));
        SceneObject hand = Scenes.FindObject("TutorialPointer")!.Find("Pointer")!, advisor = Scenes.FindObject("TutorialDialog")!;
        Assert.True(game.Host.RunUntil(() => Listen() && hand.Active, 60));
        game.Host.RunFor(1);
        Assert.False(Const.yindaofinish);
        Assert.Equal(gold + 10, InTown.Balance(game, "Gold"));
        // Whatever moves the view away from the sign: she leads him there again.
        IsometricIsland.Current!.CameraOperator.SetPosition(new Vector2(-2000, -2000));
        game.Host.RunFor(1);
        // Without a window nothing is painted, and the hand takes the whole easel for the sign.
        BuySign sign = Scenes.FindAll<BuySign>().MinBy(sign => Vector2.Distance(Camera.Main!.ToScreen(sign.Transform.Position), new Vector2(hand.Transform.Position.X, hand.Transform.Position.Y)))!;
        game.Host.Click(Camera.Main!.ToScreen(sign.Transform.Position + new Vector3(0, 44, 0)));
        game.Host.RunFor(1);
        if (buys) game.Host.Click(new Vector2(hand.Transform.Position.X, hand.Transform.Position.Y));
        else PopupManagerView.Instance.TopPopup!.OnCloseClicked();
        game.Host.RunFor(1);
        Assert.True(game.Host.RunUntil(() => Listen() && Const.yindaofinish, 60));
        Assert.Equal((gold + (buys ? 0 : 10), buys ? 1 : 0), (InTown.Balance(game, "Gold"), Const.JudgeKuoJianNum((int)StoryQuests.Island)));
        Assert.False(hand.Active);
        Vector3 view = Camera.Main!.Transform.Position;
        game.Host.RunFor(1);
        game.Host.Pan(new Vector2(700, 350), new Vector2(500, 300));
        game.Host.RunFor(0.5f);
        Assert.NotEqual(view, Camera.Main!.Transform.Position);

        bool Listen()
        {
            TalkView.Instance.Tap();
            if (advisor.Active) advisor.Need<TutorialDialog>().OnContinueClicked();
            return true;
        }
    });

    [Fact]
    public void Every_task_has_its_words_and_every_talk_its_faces() => InTown.Play(game =>
    {
        List<StoryQuestProperties> quests = game.Game.Properties.StoryQuests;
        Assert.Equal(159, quests.Count);
        foreach (StoryQuestProperties quest in quests)
        {
            if (quest.Target == 0) continue;
            Assert.DoesNotContain("quest.", quest.Label.Translate() + quest.Description.Translate());
            Assert.False(quest.Reward.IsEmpty());
        }
        foreach (string talk in Enumerable.Range(0, 44).Select(episode => $"story.{episode}").Concat(Enumerable.Range(0, 40).Select(story => $"event.{story}")))
            foreach (TalkLine line in Talks.Of(talk)) Assert.True(Pictures.Has($"portrait/{line.Speaker} {line.Mood}") && !line.Words.Translate().StartsWith(talk) && !line.Name.Translate().StartsWith("name."), talk);
        Assert.Equal(40, CitizenStory.All.Count);
    });

    [Fact]
    public void Helping_a_citizen_is_a_gamble_and_pays_when_it_is_read() => InTown.Play(game =>
    {
        HashSet<decimal> outcomes = [];
        game.Host.RunFor(2); // nobody asks him before he has looked round
        for (int i = 0; i < 60 && outcomes.Count < 4; i++)
        {
            decimal before = InTown.Balance(game, "Cash");
            Scenes.FindObject("RandomEvents")!.Need<RandomEvents>().Tell(0);
            while (TalkView.Instance.IsTalking) TalkView.Instance.Tap();
            game.Host.RunFor(0.3f);
            game.Host.Click("Answers/Ignore"); // before anybody can have read the question
            game.Host.RunFor(0.8f);
            game.Host.Click(i % 2 == 0 ? "Answers/Help" : "Answers/Ignore");
            Assert.Equal(before, InTown.Balance(game, "Cash"));
            if (Panel.IsAnyShown && Scenes.FindObject("Outcome") is { Active: true })
            {
                game.Host.RunFor(0.7f);
                game.Host.Click("Outcome/Take");
            }
            outcomes.Add(InTown.Balance(game, "Cash") - before);
            game.Host.RunFor(2);
            Assert.False(Const.suijishijian);
        }
        Assert.Equal([-120, -60, 0, 190], outcomes.Order());

        game.Game.GameState.SpendCurrencies(Currency.CashCurrency(InTown.Balance(game, "Cash") - 119), CurrenciesSpentReason.CheatMenu);
        Scenes.FindObject("RandomEvents")!.Need<RandomEvents>().Tell(0);
        Assert.False(TalkView.Instance.IsTalking);
    });

    /// <summary>A home, the level at which people come with their problems, and what they ask for.</summary>
    static KVOBuilding SettleCitizen(TestGame game)
    {
        GameState purse = game.Game.GameState;
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(5)), CurrenciesEarnedReason.Quest, null);
        purse.EarnCurrencies(new Currency("Cash", 50000), CurrenciesEarnedReason.Quest, null);
        game.Host.RunFor(3);
        KVOBuilding home = InTown.Finished(game, "residential", 13, 14);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        return home;
    }

    static bool Waits(KVOBuilding home) => home.GridTileIconManager.HasIcon(GridTileIconType.Citizen);

    static void ClickSign() => Scenes.FindObject("Citizen")!.Need<ButtonGridTileIcon>().OnClicked();

    static void Listen()
    {
        while (TalkView.Instance.IsTalking) TalkView.Instance.Tap();
    }

    static void Ask(TestGame game)
    {
        Scenes.FindObject("RandomEvents")!.Need<RandomEvents>().Tell(0);
        Listen();
        game.Host.RunFor(0.8f);
    }

    static Text Board(string part) => Scenes.FindFirst<JuQingAndRenWu>()!.Owner.Find("Story/" + part)!.Need<Text>();
}
