namespace Lanting;

public class PrizeTests
{
    [Fact]
    public void Prizes_for_levels_are_paid_once_each()
    {
        using TestGame game = new TestGame().EnterTown().FillSavings();
        Game town = game.Game;
        Assert.Equal(1, SDKControl.ChongjiActivity);
        GameInfo.landUnlockNum = 2; // the event begins with the second island
        Assert.True(game.Host.RunUntil(() => SDKControl.ChongjiActivity == 2));
        town.GameState.GiveCurrencies(new Currencies([Currency.XPCurrency(town.GameState.GetXpForLevel(20))]), CurrenciesEarnedReason.CheatMenu);
        game.Host.RunFor(2);
        town.PopupManager.CloseAllOpenPopups(true);
        PrizeEvent levels = town.PrizeEvents.Levels;
        string States() => string.Join(",", levels.Prizes.Select(prize => levels.StateOf(prize)));
        Assert.Equal("Open,Open,Open,Open,Locked,Locked,Locked,Locked,Locked,Locked", States());

        Currencies before = town.GameState.Balance;
        (int houses, int herbs) = (town.BuildingWarehouseManager.NewBuildingCount, Const.counts);
        town.PopupManager.RequestPopup(new chongjiPopupRequest());
        game.Host.RunFor(1);
        game.Host.Click("Levels/Prize2/Claim");
        Assert.True(game.Host.RunUntil(() => town.PopupManager.TopPopup is JiangLiTanChuangRequest));
        game.Host.RunFor(1);
        game.Host.Click("Take");
        game.Host.RunFor(1);
        Assert.Equal(before + Currencies.Parse("Cash,500000,Gold,50"), town.GameState.Balance);
        Assert.Equal((houses + 4, herbs + 2), (town.BuildingWarehouseManager.NewBuildingCount, Const.counts));
        Assert.StartsWith("Open,Open,Claimed,Open,Locked", States());

        string? trouble = null;
        levels.Take(levels.Prizes[2], reason => trouble = reason);
        levels.Take(levels.Prizes[9], reason => trouble = reason);
        game.Host.RunFor(1);
        Assert.Equal((null, before.GetValue("Gold") + 50), (trouble, town.GameState.Balance.GetValue("Gold")));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_rebate_is_bought_then_collected_and_counts_for_the_prizes_of_all_top_ups()
    {
        using TestGame game = new TestGame().EnterTown().FillSavings();
        Game town = game.Game;
        GiftPackProperties rebate = town.PrizeEvents.Rebates.Prizes[1];
        Assert.Equal(PrizeState.Buyable, town.PrizeEvents.Rebates.StateOf(rebate));
        Assert.Equal(30, town.PrizeEvents.MissingToNext);
        Currencies before = town.GameState.Balance;
        ThirdManager.onPay(rebate.BaseKey);
        Assert.True(game.Host.RunUntil(() => town.PopupManager.TopPopup is GenericPopupRequest));
        game.Host.RunFor(1);
        game.Host.Click("Green");
        Assert.True(game.Host.RunUntil(() => town.PrizeEvents.Rebates.StateOf(rebate) == PrizeState.Open));
        Assert.Equal(before, town.GameState.Balance);

        town.PrizeEvents.Rebates.Take(rebate, Assert.Fail);
        game.Host.RunFor(2);
        town.PopupManager.CloseAllOpenPopups(true);
        Assert.Equal(before + Currencies.Parse("Cash,4080000,Gold,270"), town.GameState.Balance);
        Assert.Equal(PrizeState.Claimed, town.PrizeEvents.Rebates.StateOf(rebate));

        Assert.Equal("<b>2", Scenes.FindObject("CumulativeTopUp/New")!.GetInChildren<Text>()!.Value);
        Assert.Equal([PrizeState.Open, PrizeState.Open, PrizeState.Locked, PrizeState.Locked], town.PrizeEvents.TopUps.Prizes.Take(4).Select(town.PrizeEvents.TopUps.StateOf));
        Assert.Equal(120 - 68, town.PrizeEvents.MissingToNext);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_farthest_prize_for_payments_can_be_scrolled_to() => InTown.Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new ChongzhifanliPpupRequest());
        game.Host.RunFor(1);
        PrizeCard farthest = Scenes.FindAll<PrizeCard>().MaxBy(card => card.Prize.Goal)!;
        Assert.Equal(30720, farthest.Prize.Goal);
        for (int i = 0; i < 3; i++) game.Host.Drag(new Vector2(1100, 400), new Vector2(150, 400), 20);
        game.Host.RunFor(1);
        Assert.InRange(farthest.Owner.Rect.WorldArea.Max.X, 600, 1200);
    });
}
