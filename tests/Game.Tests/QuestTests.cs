namespace Lanting;

/// <summary>What quests count, when they pay, and what a new day brings.</summary>
public class QuestTests
{
    public static TheoryData<string, string, int, string, int, long[]> Ladders => new()
    {
        { "[10,25,50]", "[Cash,1|Cash,2|Cash,3]", 0, "", 3, [10, 25, 50, 50] },
        { "[10,25,50]", "[Cash,1|Cash,2|Cash,3]", 50, "Gold,1", int.MaxValue, [10, 25, 50, 100, 150] },
        { "[10,25,50]", "[Cash,1|Cash,2]", 0, "", 2, [10, 25, 50] },
        { "[10,25,50]", "[Cash,1|Cash,2|Cash,3]", 50, "", 3, [10, 25, 50, 100] }
    };

    [Theory, MemberData(nameof(Ladders))]
    public void A_ladder_ends_where_either_list_runs_out(string targets, string rewards, int step, string goesOnWith, int steps, long[] amounts)
    {
        OngoingQuestTarget target = new(new StorageDictionary(), Ongoing("spendGold", targets, rewards, step, goesOnWith));
        for (int i = 0; i < amounts.Length; i++)
        {
            Assert.Equal((amounts[i], i >= steps), (target.TargetAmount, target.Completed));
            target.Collect();
        }
    }

    [Fact]
    public void What_was_reached_stays_reached_and_pays_once() => InTown.Play(game =>
    {
        (GameState purse, QuestFactory factory) = (game.Game.GameState, game.Game.QuestFactory);
        purse.GlobalPopulation = 400;
        OngoingQuestProperties ladder = Ongoing("population", "[420,425,900]", "[Cash,100|Gold,5|Gold,9]");
        StorageDictionary saved = new Quest(new StorageDictionary(), ladder, factory, purse, QuestProgressOriginType.Zero).Serialize();
        purse.GlobalPopulation = 410;
        Quest quest = new(saved, ladder, factory, purse, QuestProgressOriginType.Zero);
        Assert.Equal((410, QuestState.InProgress), (quest.Progress, quest.State));
        List<QuestState> states = [];
        quest.StateChangedEvent += (_, state) => states.Add(state);

        purse.GlobalPopulation = 430;
        purse.GlobalPopulation = 300;
        Assert.Equal((420, 1, QuestState.Achieved), (quest.Progress, quest.ProgressPercent, quest.State));
        purse.GlobalPopulation = 430;
        decimal cash = InTown.Balance(game, "Cash"), gold = InTown.Balance(game, "Gold");
        quest.Collect(null);
        Assert.Equal((cash + 100, gold), (InTown.Balance(game, "Cash"), InTown.Balance(game, "Gold")));
        quest.Collect(null);
        quest.Collect(null);
        Assert.Equal((cash + 100, gold + 5, QuestState.InProgress), (InTown.Balance(game, "Cash"), InTown.Balance(game, "Gold"), quest.State));
        Assert.Equal([QuestState.Achieved, QuestState.InProgress, QuestState.Achieved, QuestState.InProgress], states);

        quest.Release();
        purse.GlobalPopulation = 1000;
        Assert.Equal(QuestState.InProgress, quest.State);
    });

    [Fact]
    public void A_daily_quest_counts_from_the_day_it_is_given() => InTown.Play(game =>
    {
        game.Game.GameStats.GoldSpent = 120;
        DailyQuestProperties daily = Daily("spendGold", "[50]", "[Cash,100]");
        Quest quest = new(new StorageDictionary(), daily, game.Game.QuestFactory, game.Game.GameState, QuestProgressOriginType.Current);
        game.Game.GameStats.GoldSpent += 30;
        quest = new Quest(quest.Serialize(), daily, game.Game.QuestFactory, game.Game.GameState, QuestProgressOriginType.Current);
        Assert.Equal((30, QuestState.InProgress), (quest.Progress, quest.State));
        game.Game.GameStats.GoldSpent += 25;
        quest.Collect(null);
        quest = new Quest(quest.Serialize(), Daily("spendGold", "[99]", "[Cash,1]"), game.Game.QuestFactory, game.Game.GameState, QuestProgressOriginType.Current);
        Assert.Equal((50, QuestState.Completed), (quest.TargetAmount, quest.State));
    });

    [Fact]
    public void All_quests_of_the_game_have_words_and_a_picture() => InTown.Play(game =>
    {
        QuestsManagerProperties properties = game.Game.Properties.QuestsManagerProperties;
        foreach (QuestProperties quest in properties.OngoingQuestsManagerProperties.OngoingQuestProperties
            .Concat<QuestProperties>(properties.DailyQuestsManagerProperties.DailyQuestProperties).Append(game.Game.Properties.FishingQuest))
        {
            Assert.True(quest.IsUsable());
            Quest built = new(new StorageDictionary(), quest, game.Game.QuestFactory, game.Game.GameState, QuestProgressOriginType.Current);
            string words = built.Description.Translate();
            Assert.True(words.Contains(built.TargetAmount.ToString("N0")) && !words.Contains('_') && Pictures.Has($"quest/{built.QuestSpriteType}"), $"{quest.BaseKey}: {words}");
        }
    });

    [Fact]
    public void Midnight_brings_three_new_tasks_from_the_next_group()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            DailyQuestsManager dailies = game.Game.QuestsManager.DailyQuestsManager;
            Assert.Equal(["d_build", "d_collect", "d_roads"], dailies.DailyQuests.Select(quest => quest.Identifier).Order());
            Finish(game, dailies.DailyQuests);
            Assert.Equal(0, dailies.AllDailyQuestsQuest!.Progress);
            foreach (Quest quest in dailies.DailyQuests) quest.Collect(null);
            Assert.Equal((3, QuestState.Achieved), (dailies.DailyQuestsCompleted, dailies.AllDailyQuestsQuest.State));

            StorageController.Save();
            StorageController.Finish();
            Assert.Empty(game.Errors);
        }
        using (TestGame game = new TestGame(folder.Path) { TurnedBy = TimeSpan.FromDays(3) }.EnterTown())
        {
            DailyQuestsManager dailies = game.Game.QuestsManager.DailyQuestsManager;
            Assert.Equal(3, dailies.DailyQuests.Count);
            Assert.All(dailies.DailyQuests, quest => Assert.Contains(quest.Identifier, game.Game.Properties.QuestsManagerProperties.DailyQuestsManagerProperties.QuestGroupProperties[1].Identifiers));
            Assert.Equal((0, 0), (dailies.DailyQuestsCompleted, (int)dailies.AllDailyQuestsQuest!.Progress));
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void Quests_without_targets_or_groups_are_left_out()
    {
        using TestGame game = new TestGame().EnterTown();
        QuestsManagerProperties empty = new(new OngoingQuestsManagerProperties([Ongoing("collect", "[]", "[]"), Ongoing("collect", "[5]", "[Cash,1]"), Ongoing("sing", "[5]", "[Cash,1]")]),
            new DailyQuestsManagerProperties(Daily("allDailyQuests", "[]", "[]"), [], []));
        QuestsManager quests = new(new StorageDictionary(), game.Game.GameState, game.Game.GameStats, game.Game.GameRoutineRunner, game.Game.QuestFactory, empty);
        Assert.Single(quests.OngoingQuestsManager.OngoingQuests);
        Assert.Empty(quests.DailyQuestsManager.DailyQuests);
        quests.Serialize();
        Assert.Contains("There is no group of daily quests.", game.Errors);
    }

    [Fact]
    public void The_hour_of_the_fish_is_paid_first_and_runs_on_while_the_game_is_closed() => InTown.Play(game =>
    {
        Game parts = game.Game;
        SpecialQuest quest = new(new StorageDictionary(), parts.Properties.FishingQuest, parts.QuestFactory, parts.GameState, parts.GameRoutineRunner);
        parts.PopupManager.RequestPopup(new SpecialQuestPopupRequest(quest, Localization.Key("fishing"), "fishing"));
        game.Host.RunFor(1);
        SpecialQuestPopup popup = PopupManagerView.Instance.GetPopup<SpecialQuestPopup>()!;
        popup.OnStartClicked();
        Assert.False(quest.IsActive);
        popup.OnCloseClicked();
        parts.GameState.GiveCurrencies(new Currencies("FishingRod", 2), CurrenciesEarnedReason.CheatMenu);
        game.Host.RunFor(1);
        parts.PopupManager.RequestPopup(new SpecialQuestPopupRequest(quest, Localization.Key("fishing"), "fishing"));
        game.Host.RunFor(1);
        game.Host.Click("SpecialQuestPopup/View/Inactive/Start");
        game.Host.RunFor(1);
        Assert.Equal((true, 1, false), (quest.IsActive, InTown.Balance(game, "FishingRod"), popup.IsOpen));
        Assert.InRange(quest.TimeLeft.TotalSeconds, 3590, 3600);

        parts.GameState.GiveCurrencies(new Currencies("Fish", 7), CurrenciesEarnedReason.Fishing);
        parts.GameState.SpendCurrencies(new Currency("Fish", 2), CurrenciesSpentReason.CheatMenu);
        Assert.Equal(5, quest.Quest.Progress);
        StorageDictionary saved = quest.Serialize();
        saved.Set("EndTime", AntiCheatDateTime.UtcNow.AddSeconds(-5));
        quest = new SpecialQuest(saved, parts.Properties.FishingQuest, parts.QuestFactory, parts.GameState, parts.GameRoutineRunner);
        game.Host.RunFor(0.1f);
        Assert.Equal((true, 5), (quest.IsExpired, quest.Quest.Progress));
    });

    [Fact]
    public void A_collected_task_fills_a_star_and_the_next_rung_stands_there() => InTown.Play(game =>
    {
        game.Game.GameStats.GlobalBuildingsBuilt = 6;
        game.Host.Click("Display/Quests");
        game.Host.RunFor(1);
        decimal cash = InTown.Balance(game, "Cash");
        game.Host.Click("QuestItem/Corner/Collect");
        Assert.Equal(cash + 300, InTown.Balance(game, "Cash"));
        game.Host.Click("QuestItem/Corner/Collect");
        game.Host.RunFor(2);
        Quest builder = game.Game.QuestsManager.OngoingQuestsManager.OngoingQuests[0];
        Assert.Equal((cash + 300, 12, QuestState.InProgress), (InTown.Balance(game, "Cash"), builder.TargetAmount, builder.State));
        Assert.Contains("12", Scenes.FindObject("QuestItem")!.Find("Description")!.Need<Text>().Value);

        DailyQuestsManager dailies = game.Game.QuestsManager.DailyQuestsManager;
        Finish(game, dailies.DailyQuests);
        game.Host.Click("QuestPopup/View/Tabs/Tabs/Tab0");
        game.Host.RunFor(0.5f);
        game.Host.Click("QuestItem/Corner/Collect");
        game.Host.RunFor(3);
        Assert.Equal(1, dailies.AllDailyQuestsQuest!.Progress);
        Assert.Equal((1, 0), (StarSize("Left"), StarSize("Right")));

        // The picture of a task that was finished just before midnight belongs to the old day.
        Scenes.FindAll<QuestItem>().First(item => item.Owner.Find("Corner/Collect")!.Active).OnClaimRewardClicked();
        game.Host.RunUntil(() => Scenes.FindFirst<FlyingQuestObject>() != null);
        dailies.OnDayLapsed();
        game.Host.RunFor(2);
        Assert.Equal((0, 0), (StarSize("Left"), StarSize("Right")));
    });

    [Fact]
    public void The_button_leads_to_the_lasting_quests_and_the_page_of_today_wears_its_own_bead() => InTown.Play(game =>
    {
        Finish(game, game.Game.QuestsManager.DailyQuestsManager.DailyQuests);
        foreach (Quest lasting in game.Game.QuestsManager.OngoingQuestsManager.OngoingQuests)
            while (lasting.State == QuestState.Achieved) lasting.Collect(new FlyingCurrenciesData(null, 0));
        game.Host.Click("Display/Quests");
        game.Host.RunFor(1);
        TabView tabs = PopupManagerView.Instance.GetPopup<QuestPopup>()!.View.GetInChildren<TabView>()!;
        Assert.Equal((1, true), (tabs.ActiveTabIndex, tabs[0].Owner.Find("Reward")!.Active));
    });

    [Fact]
    public void All_rewards_are_taken_with_one_click() => InTown.Play(game =>
    {
        IReadOnlyList<Quest> quests = game.Game.QuestsManager.OngoingQuestsManager.OngoingQuests;
        game.Game.GameStats.GlobalBuildingsBuilt += 12; // two rungs of one ladder
        game.Game.GameStats.NumberOfRoadsBuilt += 20;
        game.Game.PopupManager.RequestPopup(new QuestPopupRequest(false));
        game.Host.RunFor(1);
        decimal cash = InTown.Balance(game, "Cash");
        game.Host.Click("QuestPopup/View/CollectAll");
        Assert.False(Scenes.FindObject("QuestPopup/View/CollectAll")!.IsActive);
        Assert.Equal(cash + 300 + 800 + 200, InTown.Balance(game, "Cash"));
        Assert.DoesNotContain(quests, quest => quest.State == QuestState.Achieved);
    });

    [Fact]
    public void The_list_goes_on_to_the_next_reward() => InTown.Play(game =>
    {
        IReadOnlyList<Quest> quests = game.Game.QuestsManager.OngoingQuestsManager.OngoingQuests;
        game.Game.GameStats.GlobalBuildingsBuilt += 5;
        game.Game.GameStats.NumberOfRoadsBuilt += 20;
        Assert.Equal(["master_builder", "all_roads"], quests.Where(quest => quest.State == QuestState.Achieved).Select(quest => quest.Identifier));
        game.Game.PopupManager.RequestPopup(new QuestPopupRequest(false));
        game.Host.RunFor(1);
        RectTransform list = PopupManagerView.Instance.TopPopup!.View.GetInChildren<RecyclerGridLayoutGroup>()!.Rect;
        Assert.Equal(0, list.AnchoredPosition.Y);
        while (quests[0].State == QuestState.Achieved)
        {
            game.Host.Click("QuestItem/Corner/Collect");
            game.Host.RunFor(4);
        }
        Assert.True(list.AnchoredPosition.Y > 0);
    });

    [Fact]
    public void The_list_opens_at_a_reward_far_down() => InTown.Play(game =>
    {
        List<Quest> quests = [.. game.Game.QuestsManager.OngoingQuestsManager.OngoingQuests];
        game.Game.GameStats.NumberOfRoadsBuilt += 20;
        int row = quests.FindIndex(quest => quest.State == QuestState.Achieved);
        Assert.True(row > 5);
        game.Game.PopupManager.RequestPopup(new QuestPopupRequest(false));
        game.Host.RunFor(2);
        RectTransform list = PopupManagerView.Instance.TopPopup!.View.GetInChildren<RecyclerGridLayoutGroup>()!.Rect;
        Assert.Equal((row - 1) * (list.Size.Y + 8) / quests.Count, list.AnchoredPosition.Y, 1f);
    });

    [Fact]
    public void A_quest_as_a_button_marks_what_waits_and_what_was_taken() => InTown.Play(game =>
    {
        Quest quest = game.Game.QuestsManager.DailyQuestsManager.DailyQuests[0];
        SceneObject box = Ui.Box(Scenes.FindObject("Display")!, "Task", Place.Center(64, 64));
        box.Add(new DailyQuestButton(box)).Initialize(quest, game.Game.PopupManager);
        Assert.Equal((false, false, 0), Look());
        Finish(game, [quest]);
        Assert.Equal((true, false, 1), Look());
        quest.Collect(null);
        Assert.Equal((false, true, 1), Look());
        game.Host.Click("Display/Task");
        game.Host.RunFor(1);
        Assert.True(Scenes.FindFirst<AllDailyQuestsQuestItem>()!.IsActive);

        (bool, bool, float) Look() => (box.Find("Achieved")!.Active, box.Find("Collected")!.Active, box.Find("Ring/Progress")!.Need<Image>().Fill);
    });

    static float StarSize(string star) => Scenes.FindFirst<AllDailyQuestsQuestItem>()!.Owner.Find(star + "/Full")!.Transform.LocalScale.X;

    static void Finish(TestGame game, IReadOnlyList<Quest> quests)
    {
        GameStats stats = game.Game.GameStats;
        stats.GlobalBuildingsBuilt += 5;
        stats.TimesCollected += 60;
        stats.NumberOfRoadsBuilt += 20;
        Assert.All(quests, quest => Assert.Equal(QuestState.Achieved, quest.State));
    }

    static OngoingQuestProperties Ongoing(string type, string targets, string rewards, int step = 0, string goesOnWith = "") => new(File(
        ("identifier", "ladder"), ("questType", type), ("predefinedTargets", targets), ("predefinedRewards", rewards), ("autoGeneratedTargetStep", step.ToString()), ("autoGeneratedReward", goesOnWith)), "quest");

    static DailyQuestProperties Daily(string type, string targets, string rewards) =>
        new(File(("identifier", "daily"), ("questType", type), ("randomTargets", targets), ("randomRewards", rewards)), "quest");

    static PropertiesDictionary File(params (string Key, string Value)[] values) => new(values.ToDictionary(value => "quest." + value.Key, value => value.Value));
}
