namespace Lanting;

public class KeyDealTests
{
    [Fact]
    public void Deals_are_sold_once_change_with_time_and_for_gold() => InTown.Play(game =>
    {
        (KeyDealsManager stall, GameState purse) = (game.Game.KeyDealsManager, game.Game.GameState);
        purse.GiveCurrencies(Currencies.Parse("SilverKey,500,GoldKey,500"), CurrenciesEarnedReason.CheatMenu);
        KeyDeal[] first = stall.KeyDeals;
        Assert.Equal(4, first.Length);
        int changes = 0;
        stall.OnKeyDealsChangedEvent += _ => changes++;

        KeyDeal deal = first[0];
        Currency price = deal.Price;
        decimal keys = purse.Balance.GetValue(price.Name);
        stall.BuyKeyDeal(deal);
        stall.BuyKeyDeal(deal);
        Assert.Equal((keys - price.Value, 1, 1, true), (purse.Balance.GetValue(price.Name), game.Game.BuildingWarehouseManager.NewBuildingCount, changes, deal.Purchased));

        decimal gold = purse.Balance.GetValue("Gold");
        stall.BuyKeyDealsRefresh();
        Assert.Equal(gold - 1, purse.Balance.GetValue("Gold"));
        Assert.DoesNotContain(deal, stall.KeyDeals);
        KeyDeal[] second = stall.KeyDeals;
        game.Host.Minimise(7190);
        game.Host.RunFor(1);
        Assert.Equal(second, stall.KeyDeals);
        game.Host.RunFor(15);
        Assert.NotEqual(second, stall.KeyDeals);
    });

    [Fact]
    public void What_cannot_be_paid_can_be_looked_at_by_its_frame_alone() => InTown.Play(game =>
    {
        game.Game.GameState.SpendCurrencies(Currency.SilverKeyCurrency(InTown.Balance(game, "SilverKey")), CurrenciesSpentReason.CheatMenu);
        game.Game.PopupManager.RequestPopup(new KeyDealsPopupRequest());
        game.Host.RunFor(2);
        SceneObject card = Scenes.FindFirst<KeyDealItem>()!.Owner;
        game.Host.Click(card.Find("Buy")!.Rect.WorldArea.Center);
        game.Host.RunFor(1);
        Assert.IsType<KeyDealsPopup>(PopupManagerView.Instance.TopPopup);
        game.Host.Click(card.Find("Scene")!.Rect.WorldArea.Center);
        game.Host.RunFor(1);
        Assert.IsType<BuildingPopup1>(PopupManagerView.Instance.TopPopup);

        // The stones may come while he looks.
        PopupManagerView.Instance.TopPopup.OnCloseClicked();
        game.Game.GameState.GiveCurrencies(Currencies.Parse("SilverKey,5000,GoldKey,5000"), CurrenciesEarnedReason.CheatMenu);
        game.Host.RunFor(1);
        game.Host.Click(card.Find("Buy")!.Rect.WorldArea.Center);
        game.Host.RunFor(1);
        Assert.IsType<BuildingPopup1>(PopupManagerView.Instance.TopPopup);
    });

    /// <summary>Before the log-in everybody is at level 1, where late buildings seem of no use.</summary>
    [Fact]
    public void A_grown_town_finds_its_goods_again()
    {
        using TemporaryFolder folder = new();
        string[] goods;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            game.Game.GameState.EarnCurrencies(Currency.XPCurrency(game.Game.GameState.GetXpForLevel(60)), CurrenciesEarnedReason.Quest, null);
            game.Host.RunFor(2);
            while (!game.Game.KeyDealsManager.KeyDeals.Any(deal => deal.BuildingProperties!.UnlockLevels[0] > 41)) game.Game.KeyDealsManager.RefreshKeyDeals();
            goods = Goods(game);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown()) Assert.Equal(goods, Goods(game));

        static string[] Goods(TestGame game) => [.. game.Game.KeyDealsManager.KeyDeals.Select(deal => $"{deal.BuildingProperties?.BaseKey} {deal.Type} {deal.Price.Value}")];
    }

    [Theory]
    [InlineData("grassHouse01", KeyDealType.CashUnlocked, "SilverKey")]
    [InlineData("kxz", KeyDealType.Invalid, null)]
    public void Only_what_the_player_can_use_soon_is_offered(string key, KeyDealType expected, string? currency) => InTown.Play(game =>
    {
        Game all = game.Game;
        BuildingProperties? building = all.Properties.HasProperties(key) ? all.Properties.GetProperties<BuildingProperties>(key) : all.Properties.AllLandmarkBuildings[0];
        Assert.Equal(expected, KeyDeal.DetermineKeyDealType(all.KeyDealsManager, all.GameStats, all.GameState, building));
        if (currency == null) return;
        Assert.Equal(currency, new KeyDeal(building!, all.KeyDealsManager, all.GameStats, all.GameState, new Multipliers(), all.BuildingWarehouseManager).Price.Name);
    });

    [Fact]
    public void Later_buildings_cost_gold_keys_until_their_level_comes() => InTown.Play(game =>
    {
        Game all = game.Game;
        BuildingProperties later = all.Properties.AllBuildingProperties.Find(kind => !kind.IsGoldBuilding && kind.SurfaceType == SurfaceType.Grass
            && kind.UnlockLevels is [> 3 and < 10, ..] && kind.SilverKeysConstructionCost > 0)!;
        KeyDeal deal = new(later, all.KeyDealsManager, all.GameStats, all.GameState, new Multipliers(), all.BuildingWarehouseManager);
        Assert.Equal((KeyDealType.CashLocked, "GoldKey"), (deal.Type, deal.Price.Name));
        all.GameState.EarnCurrencies(Currency.XPCurrency(all.GameState.GetXpForLevel(10)), CurrenciesEarnedReason.Quest, null);
        Assert.True(deal.UpdateType());
        Assert.Equal((KeyDealType.CashUnlocked, "SilverKey"), (deal.Type, deal.Price.Name));
    });
}
