using static Lanting.InTown;

namespace Lanting;

/// <summary>Fetters, practice and clothes: what makes a town's founder a legend.</summary>
public class LegendTests
{
    /// <summary>Where the game itself proposes it: beside the street.</summary>
    static KVOBuilding Build(TestGame game, BuildingProperties kind)
    {
        Builder builder = IsometricIsland.Current!.Builder;
        builder.BeginBuild(kind, true, true, true);
        KVOBuilding building = builder.FinishBuild(null)!;
        game.Host.RunFor(1);
        building.SpeedupConstruction();
        game.Host.RunFor(0.2f);
        if (building.State == BuildingState.WaitingForConstructionFinish) Tap(building);
        return building;
    }

    [Fact]
    public void A_whole_fetter_gives_every_member_its_gift_until_one_leaves() => Play(game =>
    {
        List<BuildingProperties> kinds = game.Game.Properties.AllBuildingProperties.FindAll(kind => kind.IsHasJiBan("jb13"));
        Assert.Equal(4, kinds.Count);
        Road(game, 9, 15, 22, 15);
        List<string> news = [];
        game.Game.FetterManager.CompletedEvent += (fetter, members) => news.Add($"{fetter.Key} {members.Count}");
        KVOBuilding[] town = [.. kinds.Select(kind => Build(game, kind))];
        game.Host.RunFor(0.2f);
        IsometricIsland.Current!.Builder.BeginMove(town[0], false);
        game.Host.RunFor(1);
        Assert.All(town, building => Assert.Equal("jb13", building.Fetter?.Key)); // nobody has left yet
        IsometricIsland.Current.Builder.FinishBuild(null);
        game.Host.RunFor(1);
        Assert.Equal(["jb13 4"], news);
        Assert.Equal((20, true), (game.Game.FetterManager.Percent, town.All(building => building.Fetter?.Key == "jb13")));
        int raised = 0;
        foreach (KVOBuilding building in town)
        {
            (int plain, int now) = building switch
            {
                KVOResidentialBuilding home => (home.UnboostedMaxPeople, home.MaxPeople),
                KVOCommercialBuilding shop => (shop.UnboostedMaxEmployees, shop.MaxEmployees),
                _ => (building.UnboostedHappiness, building.Happiness)
            };
            Assert.Equal((int)(plain * 1.2), now);
            raised += now - plain;
        }
        Assert.True(raised > 0);

        town[0].DemolishImmediately(true);
        game.Host.RunFor(0.1f);
        Assert.Equal((0, true), (game.Game.FetterManager.Percent, town[1..].All(building => building.Fetter == null && building.JiBanJieShao == "")));
        Assert.All(town[1..].OfType<KVOResidentialBuilding>(), home => Assert.Equal(home.UnboostedMaxPeople, home.MaxPeople));
    });

    /// <summary>The next house is in his hand, or a window has opened: the display is hidden meanwhile.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void News_of_a_whole_fetter_come_whatever_the_player_does_next(bool buildsOn) => Play(game =>
    {
        List<BuildingProperties> kinds = game.Game.Properties.AllBuildingProperties.FindAll(kind => kind.IsHasJiBan("jb13"));
        Road(game, 9, 15, 22, 15);
        foreach (BuildingProperties kind in kinds[1..]) Build(game, kind);
        game.Game.PopupManager.RequestPopup(new BuildConfirmWarehousePopupRequest(kinds[0], false, 0, true, null, () => buildsOn));
        game.Host.RunFor(1);
        if (buildsOn) game.Host.Hold(Keys.LeftShift);
        game.Host.Click("BuildConfirmPopup/View/Finish");
        game.Host.Step();
        Assert.Equal(buildsOn, IsometricIsland.Current!.Builder.PreviewTile != null && PopupManagerView.Instance.TopPopup is BuildConfirmPopup);
        if (!buildsOn) game.Game.PopupManager.RequestPopup(new FetterPopupRequest());
        Assert.True(game.Host.RunUntil(() => Scenes.FindObject("PlingBond") != null, 2));
    });

    [Fact]
    public void The_bead_of_practice_counts_what_is_new() => Play(game =>
    {
        UserInfo.level = 13;
        UserInfo.SetXLSP(0, 3);
        Text bead = Scenes.FindObject("Cultivation/New")!.GetInChildren<Text>()!;
        Assert.Equal("<b>1", bead.Value);
        game.Game.GameState.VisuallyLevelledUp(13);
        EventSystem.Press(Scenes.FindObject("Cultivation")!);
        game.Host.RunFor(1);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        UserInfo.SetXLSP(0, 5);
        Assert.Equal("", bead.Value);
        UserInfo.SetZBs(0, 1);
        Assert.Equal("<b>1", bead.Value);
    });

    [Fact]
    public void Escape_turns_one_page_back_before_it_closes_the_window() => Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new XiuLianPopupRequest());
        game.Host.RunFor(1);
        game.Host.Click("Backpack");
        foreach (bool isOpen in new[] { true, false })
        {
            game.Host.RunFor(1);
            game.Host.Press(Keys.Escape);
            game.Host.RunFor(1);
            Assert.Equal(isOpen, game.Game.PopupManager.IsShowingPopup);
        }
    });

    [Fact]
    public void Each_quick_click_is_a_step_of_practice() => Play(game =>
    {
        UserInfo.level = 13;
        GameState purse = game.Game.GameState;
        purse.GiveCurrencies(new Currencies([Currency.SilverKeyCurrency(100)]), CurrenciesEarnedReason.CheatMenu);
        game.Game.PopupManager.RequestPopup(new XiuLianPopupRequest());
        game.Host.RunFor(1);
        (int steps, decimal stones) = (UserInfo.Level_xljd, Balance(game, "SilverKey"));
        for (int i = 0; i < 6; i++)
        {
            game.Host.Click("Practise");
            game.Host.RunFor(0.1f);
        }
        Assert.Equal((steps + 12, stones - 6 * CultivationRank.Current.StepCost), (UserInfo.Level_xljd, Balance(game, "SilverKey")));
    });

    [Fact]
    public void Spare_clothes_are_sold_in_one_go_and_one_of_each_stays() => Play(game =>
    {
        (int hat, int ornament) = (Wardrobe.PieceOf(0, OutfitSlot.Hat), Wardrobe.PieceOf(2, OutfitSlot.Ornament));
        UserInfo.SetZBs(hat, 4);
        UserInfo.SetZBs(ornament, 1);
        decimal cash = Balance(game, "Cash");
        Assert.Equal((3, 3 * 2000), Wardrobe.Spares);
        Wardrobe.SellSpares(game.Game.GameState, this);
        Assert.Equal((1, 1, cash + 6000, 0), (UserInfo.GetZBs(hat), UserInfo.GetZBs(ornament), Balance(game, "Cash"), Wardrobe.Spares.Count));
    });

    [Fact]
    public void An_island_without_bonds_promises_none() => Play(game =>
    {
        GameInfo.landUnlockNum = 5;
        game.Game.IslandsManager.OpenIsland(IslandId.Island05);
        game.Host.RunFor(5);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Game.PopupManager.RequestPopup(new FetterPopupRequest());
        game.Host.RunFor(1);
        game.Host.Click("FetterPopup/View/Tabs/Bonds");
        Assert.Equal((true, false), (Scenes.FindObject("NoBonds")!.IsActive, Scenes.FindObject("Tgjb/Plate")!.IsActive));
    });

    [Theory]
    [InlineData(1, 168, 10, PracticeOutcome.Filled, 170, 8)]
    [InlineData(2, 318, 9, PracticeOutcome.Filled, 320, 6)]
    [InlineData(1, 20, 1, PracticeOutcome.NoKeys, 20, 1)]
    [InlineData(1, 170, 10, PracticeOutcome.IsFull, 170, 10)]
    public void A_step_of_practice_costs_keys_and_never_goes_too_far(int rank, int progress, int keys, PracticeOutcome outcome, int after, int keysAfter) => Play(game =>
    {
        GameState purse = game.Game.GameState;
        purse.SpendCurrencies(new Currency(GameState.SilverKeyCurrency, Balance(game, GameState.SilverKeyCurrency)), CurrenciesSpentReason.CheatMenu, null);
        purse.EarnCurrencies(new Currency(GameState.SilverKeyCurrency, keys), CurrenciesEarnedReason.CheatMenu, null);
        (UserInfo.Level_xl, UserInfo.Level_xljd) = (rank, progress);
        Assert.Equal(outcome, game.Game.Cultivation.Step());
        Assert.Equal((after, keysAfter), (UserInfo.Level_xljd, (int)purse.Balance.GetValue(GameState.SilverKeyCurrency)));
    });

    [Fact]
    public void Herbs_lead_to_the_next_rank_once() => Play(game =>
    {
        Cultivation way = game.Game.Cultivation;
        UserInfo.Level_xljd = 170;
        Assert.False(way.BreakThrough());
        foreach (int herb in new[] { 0, 1, 2 }) UserInfo.SetXLSP(herb, 2);
        List<string> told = [];
        MyGameServer.Reported += report => told.Add(report.Path);
        Assert.True(way.BreakThrough());
        Assert.False(way.BreakThrough()); // a second press on the same button
        Assert.Equal((2, 0, 1, 1, 1), (UserInfo.Level_xl, UserInfo.Level_xljd, UserInfo.GetXLSP(0), UserInfo.GetXLSP(1), UserInfo.GetXLSP(2)));
        Assert.Equal("/Api/User/PracticeLevel", told[0]);
    });

    [Fact]
    public void Three_herbs_make_a_better_one_or_nothing() => Play(game =>
    {
        int made = 0;
        for (int i = 0; i < 60; i++)
        {
            UserInfo.SetXLSP(0, 4);
            UserInfo.SetXLSP(1, 8);
            UserInfo.SetXLSP(2, 6);
            int before = Enumerable.Range(3, 3).Sum(UserInfo.GetXLSP);
            int? herb = Cultivation.Blend(0);
            Assert.Equal((0, 0, 0), (UserInfo.GetXLSP(0), UserInfo.GetXLSP(1), UserInfo.GetXLSP(2)));
            Assert.Equal(herb is >= 3 and <= 5 ? 1 : 0, Enumerable.Range(3, 3).Sum(UserInfo.GetXLSP) - before);
            if (herb != null) made++;
        }
        Assert.InRange(made, 30, 54);
        Assert.False(Cultivation.CanBlend(0) || Cultivation.CanBlend(8));
    });

    [Fact]
    public void A_held_button_blends_one_after_the_other_until_the_herbs_run_out() => Play(game =>
    {
        foreach (int herb in new[] { 0, 1, 2 }) UserInfo.SetXLSP(herb, 8 * 5);
        game.Game.PopupManager.RequestPopup(new XiuLianPopupRequest());
        game.Host.RunFor(1);
        new Player(game).Press("Backpack", "Herb0", "Blend");
        Assert.Equal(4 * 8, UserInfo.GetXLSP(1));
        Scenes.FindObject("Blend")!.Need<HoldButton>().Set(true);
        game.Host.RunFor(3);
        Assert.Equal((5 * 4, 0, 5 * 2), (UserInfo.GetXLSP(0), UserInfo.GetXLSP(1), UserInfo.GetXLSP(2)));
    });

    [Fact]
    public void Clothes_go_on_and_back_into_the_chest_and_can_be_sold() => Play(game =>
    {
        UserInfo.SetZBs(6, 1);
        UserInfo.SetZBs(15, 1);
        Assert.True(Wardrobe.Wear(2, OutfitSlot.Hat));
        Assert.Equal(("2,-1,-1", 0, "ZB0"), (UserInfo.Level_zb, UserInfo.GetZBs(6), WornEquipment.Current.Skin));
        Assert.True(Wardrobe.Wear(5, OutfitSlot.Hat));
        Assert.Equal((1, 0), (UserInfo.GetZBs(6), UserInfo.GetZBs(15)));
        decimal cash = Balance(game, "Cash");
        Assert.True(Wardrobe.Sell(2, OutfitSlot.Hat, game.Game.GameState, this));
        Assert.False(Wardrobe.Sell(2, OutfitSlot.Hat, game.Game.GameState, this));
        Assert.Equal(cash + 4000, Balance(game, "Cash"));
        Assert.Equal("ZB5", WornEquipment.Parse("4,4,4").Skin);
        Assert.False(WornEquipment.Parse("4,x,99").IsWholeSet);
    });

    [Fact]
    public void A_whole_set_goes_on_below_one_button() => Play(game =>
    {
        for (int piece = 6; piece < 9; piece++) UserInfo.SetZBs(piece, 2);
        game.Game.PopupManager.RequestPopup(new XiuLianPopupRequest());
        game.Host.RunFor(1);
        PopupManagerView.Instance.GetPopup<XiuLianPopup>()!.View.GetInChildren<TabView>()!.SetActiveTab(XiuLianPopup.HuanZhuang);
        game.Host.RunFor(0.5f);
        game.Host.Click("Set2");
        for (int i = 0; i < 3; i++)
        {
            game.Host.RunFor(0.5f);
            game.Host.Click("Wear");
        }
        Assert.Equal("2,2,2", UserInfo.Level_zb);
    });
}
