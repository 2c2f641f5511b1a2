namespace Lanting;

/// <summary>What flies home arrives: counters, levels and rewards, whatever happens on the way.</summary>
public class DisplayTests
{
    static string Shown(string counter) => Scenes.FindObject($"Counters/{counter}/Counter/Number")!.Need<Text>().Value[3..].Replace(",", "");

    [Fact]
    public void Counters_are_right_after_every_storm()
    {
        using TestGame game = new TestGame().EnterTown();
        GameState purse = game.Game.GameState;
        int flying = 0;
        purse.EarnCurrencies(Currency.CashCurrency(45), CurrenciesEarnedReason.BuildingUpgrade, new FlyingCurrenciesData(null, 45));
        for (int i = 0; i < 50; i++)
        {
            game.Host.RunFor(0.1f);
            flying = Math.Max(flying, Scenes.FindAll<FlyingCurrency>().Count);
        }
        Assert.InRange(flying, 7, 30);
        Assert.Equal("1545", Shown("Cash"));

        for (int i = 0; i < 60; i++)
        {
            decimal cash = purse.Balance.GetValue("Cash");
            if (i % 3 == 2) purse.SpendCurrencies(Currency.CashCurrency(cash), CurrenciesSpentReason.CashBuilding);
            else purse.EarnCurrencies(Currencies.Parse($"Cash,{i * 37},Gold,{i}"), CurrenciesEarnedReason.Quest, i % 5 == 0 ? null : new FlyingCurrenciesData(this, i % 4));
            game.Host.RunFor(0.07f);
            Assert.DoesNotContain('-', Shown("Cash"));
        }
        game.Host.RunFor(3);
        Assert.Equal((purse.Balance.GetValue("Cash"), purse.Balance.GetValue("Gold")), (decimal.Parse(Shown("Cash")), decimal.Parse(Shown("Gold"))));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_find_in_a_famous_shop_leaves_the_counters_right() => InTown.Play(game =>
    {
        InTown.Road(game, 12, 15, 16, 15);
        KVOCommercialBuilding shop = (KVOCommercialBuilding)InTown.Place(game, game.Game.Properties.GetProperties<BuildingProperties>("florists")!, 14, 14);
        shop.BuildFromWarehouse(false, 12);
        IsometricIsland.Current!.IslandState.AddPopulation(5);
        Assert.True(game.Host.RunUntil(() => shop.ProfitRoutineState == KVOCommercialBuilding.ProfitRoutineStateType.WaitForCollect, 400));
        UserInfo.level = 13;
        shop.ZhuangBeiGaiLv = 1;
        decimal cash = game.Game.GameState.Balance.GetValue("Cash");
        InTown.Tap(shop);
        game.Host.RunFor(3);
        Assert.Equal(1, UserInfo.GetZBs(0));
        Assert.True(game.Game.GameState.Balance.GetValue("Cash") > cash);
        Assert.Equal(KVOUtilities.Shown(game.Game.GameState.Balance.GetValue("Cash")), decimal.Parse(Shown("Cash")));

        Image last = Ui.Image(Scenes.FindObject("SuiPianLingQu")!, "Last", Place.Center(10, 10));
        last.Owner.Add(new ZBImg(last));
        Assert.Equal("equipment/0", last.Sprite!.Picture!.Name);

        // It waits on a plate that holds up nobody, not even the next level, until the player takes it. So does the next one.
        SceneObject window = Scenes.FindObject("SuiPianLingQu")!;
        Assert.True(game.Host.RunUntil(() => game.Game.PopupManager.TopPopup is LevelUpPopupRequest, 20)); // of what he has just built
        Assert.True(game.Host.RunUntil(() =>
        {
            game.Game.PopupManager.CloseAllOpenPopups(true);
            return !Const.suijishijian;
        }, 20));
        game.Host.RunFor(1);
        game.Host.Click("SuiPianLingQu/View/Take");
        game.Host.RunFor(1);
        Assert.False(window.IsActive);
        Assert.True(game.Host.RunUntil(() => shop.ProfitRoutineState == KVOCommercialBuilding.ProfitRoutineStateType.WaitForCollect, 400));
        InTown.Tap(shop);
        Assert.Equal((2, true), (UserInfo.GetZBs(0), window.IsActive));
    });

    [Fact]
    public void A_plate_of_finds_is_refilled_with_the_last_of_each_sort() => InTown.Play(game =>
    {
        SuiPianLingQu.ShowDrops([new Collectible(CollectibleType.Piece, 9, 1)]);
        for (int kind = 0; kind < 3; kind++) SuiPianLingQu.ShowDrops([new Collectible(CollectibleType.Material, kind, 1)]);
        game.Host.RunFor(0.5f);
        Assert.Equal([new Collectible(CollectibleType.Material, 2, 1).Picture, new Collectible(CollectibleType.Piece, 9, 1).Picture],
            Scenes.FindAll<RewardCell>().OrderBy(cell => cell.Owner.SiblingIndex).Select(cell => cell.Picture.Picture!.Name));
        game.Host.RunFor(0.5f);

        // The town behind it goes on.
        List<PointerHit> hits = [];
        foreach (string part in new[] { "Row", "Panel" }) EventSystem.Current!.HitAll(Scenes.FindObject($"SuiPianLingQu/View/{part}")!.Rect.WorldArea.Center, hits);
        Assert.All(hits, hit => Assert.NotNull(hit.Camera));

        // Who holds a house needs all the ground.
        foreach (bool holds in new[] { true, false })
        {
            if (holds) IsometricIsland.Current!.Builder.BeginBuild(InTown.Kind(game, "residential"), true, true, true);
            else IsometricIsland.Current!.Builder.CancelBuild();
            game.Host.RunFor(1);
            Assert.Equal(!holds, Scenes.FindObject("SuiPianLingQu/View")!.IsActive);
        }
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(1);
        Assert.Equal((false, false), (Scenes.FindObject("SuiPianLingQu")!.IsActive, game.Game.PopupManager.IsShowingPopup));
    });

    [Fact]
    public void A_button_that_lots_have_flown_to_stays_before_its_level()
    {
        using TemporaryFolder folder = new();
        for (int start = 0; start < 2; start++)
        {
            using TestGame game = new TestGame(folder.Path).EnterTown(guided: true);
            game.Host.RunFor(1);
            SceneObject wheel = Scenes.FindObject("Journey")!.Find("Wheel")!;
            Assert.Equal(start > 0, wheel.IsActive);
            if (start == 0) game.Game.GameState.EarnCurrencies(new Currency(GameState.TokenCurrency, 5), CurrenciesEarnedReason.ExpansionChest, new FlyingCurrenciesData(null, 5));
            game.Host.RunFor(10);
            Assert.True(wheel.IsActive);
        }
    }

    [Fact]
    public void A_level_reached_without_a_flight_is_celebrated_with_the_next_one() => InTown.Play(game =>
    {
        GameState purse = game.Game.GameState;
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(2)), CurrenciesEarnedReason.Quest, new FlyingCurrenciesData(null, 0));
        game.Host.RunFor(5);
        Assert.Equal((2, false), (purse.Level, game.Game.PopupManager.IsShowingPopup));
        purse.EarnCurrencies(Currency.XPCurrency(1), CurrenciesEarnedReason.Quest, new FlyingCurrenciesData(null, 1));
        Assert.True(game.Host.RunUntil(() => game.Game.PopupManager.TopPopup is LevelUpPopupRequest, 10));

        // closed before its cards have come
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Host.RunFor(2);
    });

    [Fact]
    public void Each_group_and_the_side_fold_by_their_arrows_and_both_groups_by_tidying_up() => InTown.Play(game =>
    {
        UserInfo.level = 20;
        game.Game.GameState.VisuallyLevelledUp(20);
        string[] upper = ["Wheel", "Lottery", "KeyDeals"], lower = ["Friends", "Mail", "Rankings", "Cultivation", "Warehouse"];
        static bool[] Seen(string[] ways) => [.. ways.Select(way => Scenes.FindObject("Display/" + way)!.Active).Distinct()];
        void Press(string arrow)
        {
            game.Host.Click(arrow);
            game.Host.RunFor(1);
        }

        Press("FoldLower/Arrow");
        Assert.Equal([true], Seen(upper));
        Assert.Equal([false], Seen(lower));
        Press("Fold");
        Assert.Equal([false], Seen([.. upper, .. lower]));
        Press("Fold");
        Assert.Equal([true], Seen([.. upper, .. lower]));
        Press("FoldSide/Arrow");
        Assert.Equal([false], Seen(["Story/TaleCard", "Journey/Quests"]));
        Press("FoldSide/Arrow");
        Assert.Equal([true], Seen(["Story/TaleCard", "Journey/Quests"]));
    });

    [Fact]
    public void What_waits_is_counted_in_red_until_it_was_seen_and_a_folded_group_sums_it_up() => InTown.Play(game =>
    {
        UserInfo.level = 20;
        game.Game.GameState.VisuallyLevelledUp(20);
        SceneObject warehouse = Scenes.FindObject("Display/Warehouse")!, arrow = Scenes.FindObject("FoldLower/Arrow")!;
        Assert.Null(HUDBead.Of(warehouse));
        game.Host.Click("FoldLower/Arrow");
        game.Game.BuildingWarehouseManager.SaveBuilding(InTown.Kind(game, "residential"), 0, true, true, WarehouseSource.Gift);
        game.Host.RunFor(4);
        Assert.Equal((true, true), (HUDBead.Of(warehouse)!.IsNews, HUDBead.Of(arrow)!.IsNews));
        game.Game.BuildingWarehouseManager.LookAt();
        Assert.False(HUDBead.Of(warehouse)!.IsNews);
        Assert.Equal("<b>1", warehouse.Find("New/Number")!.Need<Text>().Value);
    });

    [Fact]
    public void Two_levels_at_once_are_celebrated_in_turn_and_paid_once()
    {
        using TestGame game = new TestGame().EnterTown();
        GameState purse = game.Game.GameState;
        Currencies before = purse.Balance, rewards = purse.GetLevelReward(2) + purse.GetLevelReward(3);
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(3)), CurrenciesEarnedReason.Quest, new FlyingCurrenciesData(null, 1));
        Celebrate(game, 2, 3);
        game.Host.RunFor(5);
        Assert.False(game.Game.PopupManager.IsShowingPopup);
        Assert.Equal(before.GetValue("Cash") + rewards.GetValue("Cash"), purse.Balance.GetValue("Cash"));
        Assert.Equal(purse.Balance.GetValue("Cash"), decimal.Parse(Shown("Cash")));
        Assert.True(purse.LevelUpReward.IsEmpty());
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_reached_just_before_the_player_goes_is_celebrated_when_he_is_back_and_paid_once(bool toFriend)
    {
        using TemporaryFolder folder = new();
        decimal cash;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            GameState purse = game.Game.GameState;
            cash = purse.Balance.GetValue("Cash") + purse.GetLevelReward(2).GetValue("Cash") + purse.GetLevelReward(3).GetValue("Cash");
            purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(3)), CurrenciesEarnedReason.Quest, new FlyingCurrenciesData(null, 1));
            if (toFriend)
            {
                Visit.Begin(1001);
                game.WaitFor("FriendGame");
                Visit.End();
                game.WaitForTown();
                Celebrate(game, 2, 3);
            }
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            if (!toFriend)
            {
                // Whatever opens first doesn't take their place.
                game.Game.PopupManager.RequestPopup(new ShopPopupRequest());
                game.Host.RunFor(2);
                game.Game.PopupManager.CloseAllOpenPopups(false);
                Celebrate(game, 2, 3);
            }
            game.Host.RunFor(30);
            Assert.Equal((cash, false), (game.Game.GameState.Balance.GetValue("Cash"), game.Game.PopupManager.IsShowingPopup));
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void Who_goes_to_see_a_new_feature_has_his_next_level_celebrated_after_that()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            GameState purse = game.Game.GameState;
            purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(Gongnengjiesuo.CultivationLevel - 1)), CurrenciesEarnedReason.Quest, null);
            purse.VisuallyLevelledUp(Gongnengjiesuo.CultivationLevel - 1);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            StorageController.GameRoot.GetStorageDict("TutorialManager").GetStorageDict($"{(int)TutorialType.XiuLian}").Set("IsCompleted", true);
            GameState purse = game.Game.GameState;
            game.Game.DailyRewardsManager.Collect();
            purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevelsUp(2)), CurrenciesEarnedReason.Quest, new FlyingCurrenciesData(null, 1));
            Celebrate(game, Gongnengjiesuo.CultivationLevel);
            if (PopupManagerView.Instance.TopPopup is OneTimeOfferPopup) game.Game.PopupManager.CloseAllOpenPopups(false);
            game.Host.RunFor(4);
            game.Host.Click("Go");
            game.Host.RunFor(2);
            Assert.IsType<XiuLianPopup>(PopupManagerView.Instance.TopPopup);
            game.Game.PopupManager.CloseAllOpenPopups(false);
            Celebrate(game, Gongnengjiesuo.CultivationLevel + 1);
            Assert.Empty(game.Errors);
        }
    }

    /// <summary>From ribbon to ribbon, three a second.</summary>
    [Fact]
    public void Quick_clicks_in_the_town_press_nothing_in_the_news_of_a_level() => InTown.Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new LevelUpPopupRequest(4, new Currencies()));
        SceneObject cards = Scenes.FindObject("LevelUpPopup")!.Find("View/Buildings/View/Items")!;
        for (int i = 0; i < 5; i++)
        {
            game.Host.RunFor(0.3f);
            game.Host.Click(cards.Child(i % 2).Rect.WorldArea.Center);
            Assert.IsType<LevelUpPopup>(PopupManagerView.Instance.TopPopup);
        }
        game.Host.RunFor(1);
        game.Host.Click(cards.Child(0).Rect.WorldArea.Center);
        game.Host.RunFor(1);
        Assert.IsType<BuildingPopup1>(PopupManagerView.Instance.TopPopup);
    });

    static void Celebrate(TestGame game, params int[] levels)
    {
        foreach (int level in levels)
        {
            Assert.True(game.Host.RunUntil(() => game.Game.PopupManager.TopPopup is LevelUpPopupRequest));
            Assert.Equal(level, ((LevelUpPopupRequest)game.Game.PopupManager.TopPopup!).Level);
            Assert.True(game.Host.RunUntil(() => Scenes.FindObject("LevelUpPopup")!.Find("Continue")!.IsActive));
            game.Host.RunFor(0.7f);
            game.Host.Click("Continue");
            game.Host.RunFor(1);
        }
    }

    [Fact]
    public void Rewards_not_taken_before_the_end_are_there_at_the_next_start()
    {
        using TemporaryFolder folder = new();
        decimal cash, herbs, keys;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            (cash, herbs) = (game.Game.GameState.Balance.GetValue("Cash"), UserInfo.GetXLSP(6));
            JiangLiTanChuang rewards = JiangLiTanChuang.Instance;
            rewards.JiangliContent(0, 1);
            rewards.JiangliContent(0, 700);
            rewards.ChuanZhi([game.Game.Properties.GetProperties<BuildingProperties>("grassHouse01")!]);
            rewards.Show();
            rewards.JiangliContent(RewardSlots.Material, 3, 6);
            rewards.Show();
            rewards.JiangliContent(0, 20);
            rewards.Show();
            game.Host.RunFor(2);

            game.Host.Click("Take");
            game.Host.RunFor(2);
            Assert.Equal((cash + 700, 1), (game.Game.GameState.Balance.GetValue("Cash"), game.Game.BuildingWarehouseManager.NewBuildingCount));
            Assert.Equal("reward", ScreenView.CurrentScreenView);

            keys = game.Game.GameState.Balance.GetValue("GoldKey");
            game.Game.PopupManager.RequestPopup(new ReceiveRewardPopupRequest(new Reward(Currency.GoldKeyCurrency(3)), enqueue: false));
            game.Host.RunFor(1);
            Assert.Equal(keys, game.Game.GameState.Balance.GetValue("GoldKey"));
        }
        for (int start = 0; start < 2; start++)
        {
            using TestGame game = new TestGame(folder.Path).EnterTown();
            game.Host.RunFor(3);
            Assert.Equal((cash + 720, herbs + 3, 1), (game.Game.GameState.Balance.GetValue("Cash"), UserInfo.GetXLSP(6), game.Game.BuildingWarehouseManager.NewBuildingCount));
            Assert.Equal(keys + 3, game.Game.GameState.Balance.GetValue("GoldKey"));
        }
    }

    [Fact]
    public void A_visit_saves_first_and_leads_home_again()
    {
        using TestGame game = new TestGame().EnterTown();
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(500), CurrenciesEarnedReason.Quest, new FlyingCurrenciesData(null, 1));
        Visit.Begin(1001);
        game.WaitFor("FriendGame");
        game.Host.RunFor(1);
        Assert.Equal((null, null), (Scenes.FindObject("Counters/Cash"), Scenes.FindObject("Shop")));
        game.Host.Click("Home");
        game.WaitFor("Game");
        game.Host.RunFor(1);
        Assert.Equal((2000m, "2000", false), (game.Game.GameState.Balance.GetValue("Cash"), Shown("Cash"), Const.isVisting));
        Assert.Empty(game.Errors);
    }
}
