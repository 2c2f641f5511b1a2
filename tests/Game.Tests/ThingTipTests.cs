namespace Lanting;

public class ThingTipTests
{
    static string Said => Scenes.FindObject("ThingTip") is { IsActive: true } tip ? tip.Find("Name")!.Need<Text>().Value : "";

    [Fact]
    public void Things_say_what_they_are_under_a_resting_pointer_and_when_the_first_one_comes() => InTown.Play(game =>
    {
        void Rest(SceneObject? on)
        {
            game.Host.Wheel(0, on!.Rect.WorldArea.Center);
            game.Host.RunFor(1);
        }

        List<HUDCurrencyBar> purse = Scenes.FindAll<HUDCurrencyBar>();
        foreach ((SceneObject counter, string name) in new[] { (purse[0].Owner, "元宝"), (purse[1].Owner, "墨玉"), (Scenes.FindObject("People")!, "住户") })
        {
            Rest(counter.Find("Counter"));
            Assert.Equal(name, Said);
        }
        Rest(Scenes.FindFirst<HUDView>()!.ShopButton.MaskTransform.Owner);
        Assert.Equal("", Said);

        // A click on happiness explains it, once.
        RectF joy = Scenes.FindObject("Happiness")!.Find("Counter")!.Rect.WorldArea;
        game.Host.Click(joy.Center);
        game.Host.Wheel(0, joy.Center + new Vector2(8, 0));
        game.Host.RunFor(2);
        Assert.Equal((true, ""), (Scenes.FindObject("Explanation")!.IsActive, Said));
        game.Host.Click(joy.Center);

        // A price speaks where its icon is; the rest of the button is for buying.
        game.Game.PopupManager.RequestPopup(ShopPopupRequest.ForMoney(ShopMenuTabs.Gold));
        game.Host.RunFor(1);
        Rest(Scenes.FindAll<CurrencyIAPShopItem>().First(item => item.IsActive).Owner.Find("Buy/Price/Icon"));
        Assert.Equal("攒钱匣", Said);
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(1);
        Assert.Equal("", Said);
        game.Game.PopupManager.RequestPopup(ShopPopupRequest.ForMoney(ShopMenuTabs.Gold));
        game.Host.RunFor(1);
        // What comes under the pointer after a click was not asked for.
        game.Host.Click(Input.Position);
        game.Host.RunFor(2);
        Assert.Equal("", Said);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Host.Wheel(0, new Vector2(2, 2));

        for (int i = 0; i < 2; i++)
        {
            game.Game.GameState.EarnCurrencies(Currency.TokenCurrency(1), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(null, 1));
            game.Host.RunFor(4);
            Assert.Equal(i == 0 ? "转盘铜钱" : "", Said);
            // Beside the button that it speaks of, so that its row can be read.
            if (i == 0) Assert.True(Scenes.FindObject("ThingTip")!.Rect.WorldArea.X > Scenes.FindObject("Quests")!.Rect.WorldArea.Max.X);
            game.Host.RunFor(10);
        }

        // Below a counter it leaves the number to be read.
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(1), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(null, 1));
        game.Host.RunFor(4);
        Assert.Equal("元宝", Said);
        Assert.False(Scenes.FindObject("ThingTip")!.Rect.WorldArea.Overlaps(purse[0].Owner.Find("Counter")!.Rect.WorldArea));
    });

    [Fact]
    public void No_words_lie_on_the_card_of_an_island() => InTown.Play(game =>
    {
        game.Game.IslandsManager.CloseCurrentIsland();
        game.Host.RunFor(6);
        WorldMapView map = Scenes.FindFirst<WorldMapView>()!;
        EventSystem.Press(map.GetWorldMapIsland(IslandId.Island02)!.Owner);
        game.Host.RunFor(1);
        foreach (bool isOpen in new[] { true, false })
        {
            Assert.Equal(isOpen, map.OpenCard != null);
            game.Host.Wheel(0, Scenes.FindObject("Happiness")!.Find("Counter")!.Rect.WorldArea.Center);
            game.Host.RunFor(1);
            Assert.Equal(isOpen ? "" : "开心值", Said);
            map.CloseCard();
            game.Host.Wheel(0, new Vector2(2, 2));
            game.Host.RunFor(1);
        }
    });

    [Fact]
    public void What_speaks_by_itself_makes_room_for_other_words_and_comes_again() => InTown.Play(game =>
    {
        Vector2 joy = Scenes.FindObject("Happiness")!.Find("Counter")!.Rect.WorldArea.Center;
        TutorialDialog advisor = Scenes.FindObject("TutorialDialog")!.Need<TutorialDialog>();
        game.Game.GameState.EarnCurrencies(Currency.TokenCurrency(1), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(null, 1));
        game.Host.RunFor(4);
        Assert.Equal("转盘铜钱", Said);
        Assert.False(Scenes.FindObject("ThingTip")!.Rect.WorldArea.Overlaps(Scenes.FindObject("Wheel")!.Rect.WorldArea));
        game.Host.Click(joy);
        game.Host.RunFor(1);
        Assert.Equal((true, ""), (Scenes.FindObject("Explanation")!.IsActive, Said));
        advisor.Show(Localization.Integer(1), AdvisorPositionType.Left, false, false, null, raised: true);
        game.Host.Click(joy);
        game.Host.RunFor(2);
        Assert.Equal("", Said);
        advisor.Hide();
        game.Host.RunFor(2);
        Assert.Equal("转盘铜钱", Said);
        // Read by now.
        game.Host.RunFor(3);
        advisor.Show(Localization.Integer(1), AdvisorPositionType.Left, false, false, null, raised: true);
        game.Host.RunFor(1);
        advisor.Hide();
        game.Host.RunFor(2);
        Assert.Equal("", Said);
    });
}
