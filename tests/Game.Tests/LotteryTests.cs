namespace Lanting;

public class LotteryTests
{
    [Theory]
    [InlineData(1, 649, 0)]
    [InlineData(1, 650, 1)]
    [InlineData(1, 874, 1)]
    [InlineData(1, 875, 2)]
    [InlineData(1, 975, 3)]
    [InlineData(1, 994, 4)]
    [InlineData(10, 879, 1)]
    [InlineData(10, 980, 3)]
    [InlineData(10, 994, 3)]
    [InlineData(10, 995, 4)]
    public void A_roll_decides_the_rarity(int draws, int roll, int tier)
    {
        LotteryProperties lottery = new Properties(new Dictionary<string, string>()).LotteryProperties;
        Assert.Equal(tier, LotteryManager.TierOf(roll, draws == 1 ? lottery.SingleOdds : lottery.TenOdds));
    }

    [Fact]
    public void Quick_clicks_on_a_wish_pay_once_and_its_prizes_are_seen() => InTown.Play(game =>
    {
        GameState purse = game.Game.GameState;
        purse.GiveCurrencies(Currencies.Parse("Gold,3000"), CurrenciesEarnedReason.CheatMenu);
        game.Game.PopupManager.RequestPopup(new LotteryPopupRequest());
        game.Host.RunFor(1);
        game.Host.Click("LotteryPopup/View/Tabs/Tabs/Tab0");
        game.Host.RunFor(0.8f);
        decimal before = purse.Balance.GetValue("Gold");
        Vector2 ten = Scenes.FindObject("Ten")!.Rect.WorldArea.Center;
        for (int i = 0; i < 10; i++)
        {
            game.Host.Click(ten);
            game.Host.RunFor(0.15f);
        }
        Assert.Equal((before - 270, true), (purse.Balance.GetValue("Gold"), game.Game.LotteryManager.IsWaiting));
    });

    [Fact]
    public void The_wishes_open_where_they_were_left_and_a_bead_hangs_where_one_is_free() => InTown.Play(game =>
    {
        UserInfo.level = 20;
        game.Game.GameState.VisuallyLevelledUp(20);
        Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Display/Lottery")!.IsActive));
        (int?, bool) Open()
        {
            game.Host.Click("Display/Lottery");
            game.Host.RunFor(1);
            TabView tabs = Scenes.FindObject("LotteryPopup")!.GetInChildren<TabView>()!;
            return (tabs.ActiveTabIndex, tabs[(int)LotteryPool.Friend].Owner.Find("Free")!.Active);
        }

        Assert.Equal(((int)LotteryPool.Silver, false), Open());
        game.Host.Click("Single");
        game.Host.RunFor(0.2f);
        game.Host.Click("Waiting");
        for (int step = 0; step < 2; step++)
        {
            game.Host.RunFor(1);
            game.Host.Press(Keys.Escape);
        }
        game.Game.PopupManager.CloseAllOpenPopups(true);
        Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Display/Lottery")!.IsActive));
        Assert.Equal(((int)LotteryPool.Silver, true), Open());
    });

    [Fact]
    public void Midnight_brings_a_free_wish_and_its_bead() => InTown.Play(game =>
    {
        UserInfo.level = 20;
        game.Game.GameState.VisuallyLevelledUp(20);
        Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Display/Lottery")?.IsActive == true));
        SceneObject button = Scenes.FindObject("Display/Lottery")!;
        foreach (int pool in new[] { 2, 3 }) MyGameServer.ChoujiangSet(pool);
        game.Game.PopupManager.RequestPopup(new LotteryPopupRequest());
        game.Host.RunFor(1);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Host.RunFor(1);
        Assert.Null(HUDBead.Of(button));
        game.Host.Step(24, 3600);
        game.Host.RunFor(2);
        Assert.True(HUDBead.Of(button) is { IsNews: true });
    });

    [Fact]
    public void Who_is_at_the_wishes_at_midnight_pays_nothing_for_the_new_day_s() => InTown.Play(game =>
    {
        game.Game.GameState.GiveCurrencies(Currencies.Parse("GoldKey,1000"), CurrenciesEarnedReason.CheatMenu);
        MyGameServer.ChoujiangSet(2);
        game.Game.PopupManager.RequestPopup(new LotteryPopupRequest());
        game.Host.Step(24, 3600);
        game.Host.RunFor(2);
        decimal keys = InTown.Balance(game, "GoldKey");
        game.Host.Click("LotteryPopup/Single");
        Assert.Equal((true, keys), (game.Game.LotteryManager.IsWaiting, InTown.Balance(game, "GoldKey")));
    });

    [Fact]
    public void What_was_won_is_in_the_warehouse_also_when_the_game_ends_before_it_was_seen()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            GameState purse = game.Game.GameState;
            purse.GiveCurrencies(Currencies.Parse("Gold,305"), CurrenciesEarnedReason.CheatMenu);
            game.Game.PopupManager.RequestPopup(new LotteryPopupRequest());
            game.Host.RunFor(1);
            game.Host.Click("LotteryPopup/View/Tabs/Tabs/Tab0");
            game.Host.RunFor(0.5f);
            game.Host.Click("Single");
            game.Host.RunFor(0.2f);
            Assert.Equal((300m, 0), (purse.Balance.GetValue("Gold"), game.Game.BuildingWarehouseManager.NewBuildingCount));

            // One click shows the card, the next one takes it, and so does Escape.
            game.Host.Click("Waiting");
            game.Host.RunFor(1);
            game.Host.Press(Keys.Escape);
            game.Host.RunFor(0.5f);
            Assert.Equal(1, game.Game.BuildingWarehouseManager.NewBuildingCount);

            game.Host.Click("Ten");
            game.Host.RunFor(6);
            Assert.Equal((30m, 1), (purse.Balance.GetValue("Gold"), game.Game.BuildingWarehouseManager.NewBuildingCount));
            Assert.Equal(DrawOutcome.Waiting, game.Game.LotteryManager.Draw(1));

            // Another reward shown meanwhile doesn't bring it along.
            game.Game.PendingRewards.Present(new Reward(Currency.GoldCurrency(1)));
            game.Host.RunFor(1);
            game.Host.Click("Take");
            Assert.Equal(1, game.Game.BuildingWarehouseManager.NewBuildingCount);
            Assert.Empty(game.Errors);
        }
        for (int start = 0; start < 2; start++)
        {
            using TestGame later = new TestGame(folder.Path).EnterTown();
            Assert.Equal(11, later.Game.BuildingWarehouseManager.NewBuildingCount);
        }
    }

    [Fact]
    public void Unique_buildings_come_once_and_the_daily_count_ends_at_midnight()
    {
        using TestGame game = new TestGame().EnterTown();
        LotteryManager lottery = game.Game.LotteryManager;
        game.Game.GameState.GiveCurrencies(Currencies.Parse("GoldKey,4000000"), CurrenciesEarnedReason.CheatMenu);
        lottery.Choose(LotteryPool.Silver);
        for (int i = 0; i < 100; i++)
        {
            Assert.Equal(DrawOutcome.Drawn, lottery.Draw(LotteryManager.Ten));
            lottery.Take();
        }
        string[] uniques = [.. lottery.Buildings.Where(building => building.BuildingType == "cswy").Select(building => building.BaseKey)];
        Assert.Equal(LotteryManager.Won.Distinct(), LotteryManager.Won);
        Assert.All(uniques, unique => Assert.InRange(game.Game.BuildingWarehouseManager.GetBuildingCount(unique), 0, 1));

        Assert.Equal((1000, DrawOutcome.LimitReached), (lottery.DrawnToday, lottery.Draw(1)));
        Progress.Set("DrawDay", Progress.GetInt("DrawDay") - 1);
        Assert.Equal((0, DrawOutcome.Drawn), (lottery.DrawnToday, lottery.Draw(1)));

        lottery.Take();
        lottery.Choose(LotteryPool.Friend);
        (UserInfo.friendPoint, decimal keys) = (99, game.Game.GameState.Balance.GetValue("GoldKey"));
        Assert.Equal((DrawOutcome.NoFriendPoints, false), (lottery.Draw(1), lottery.IsOffered(1)));
        UserInfo.friendPoint = 100;
        Assert.Equal((false, DrawOutcome.Drawn, 0), (lottery.IsOffered(1), lottery.Draw(1), UserInfo.friendPoint));
        Assert.Equal(keys, game.Game.GameState.Balance.GetValue("GoldKey"));

        // Without any building to win nothing is taken.
        lottery.Take();
        GameInfo.landUnlockNum = -1;
        lottery.Choose(LotteryPool.Silver);
        Assert.Equal((DrawOutcome.Empty, keys), (lottery.Draw(1), game.Game.GameState.Balance.GetValue("GoldKey")));
    }

    [Fact]
    public void The_day_s_free_draw_needs_no_keys()
    {
        using TestGame game = new TestGame().EnterTown();
        LotteryManager lottery = game.Game.LotteryManager;
        lottery.Choose(LotteryPool.Silver);
        lottery.AskForFreeDraw();
        Assert.True(game.Host.RunUntil(() => lottery.IsFree));
        lottery.Choose(LotteryPool.Friend);
        Assert.False(lottery.IsFree); // nobody has asked for that one
        lottery.Choose(LotteryPool.Silver);
        lottery.AskForFreeDraw(); // is answered when the draw was used
        decimal keys = game.Game.GameState.Balance.GetValue("GoldKey");
        Assert.True(keys < lottery.Price(1));
        Assert.Equal((true, false, DrawOutcome.Drawn), (lottery.IsOffered(1), lottery.IsOffered(LotteryManager.Ten), lottery.Draw(1)));
        lottery.Take();
        game.Host.RunFor(1);
        Assert.Equal((false, keys), (lottery.IsOffered(1), game.Game.GameState.Balance.GetValue("GoldKey")));
    }
}
