namespace Lanting;

/// <summary>What is in a chest, when it opens, and that nothing of it is lost or paid twice.</summary>
public class ChestTests
{
    static readonly Vector2 OnTheChest = new(640, 200);

    [Theory]
    [InlineData("value=SilverKey,40|contains=[Cash]", "Cash,14000")]
    [InlineData("value=SilverKey,40|contains=[]|guaranteedCurrencies=Gold,3", "Gold,3")]
    [InlineData("value=GoldKey,10|contains=[SilverKey]", "SilverKey,100")]
    [InlineData("value=SilverKey,100|contains=[Cash]|containsChance=[LevelUp,1]", "LevelUp,1,Cash,3500")]
    [InlineData("value=GoldKey,31|contains=[Token]|containsChance=[Crane,1]", "Crane,1,Token,4")]
    [InlineData("value=SilverKey,5|contains=[Gold,Token]", "Token,2", 1)]
    public void A_chest_is_worth_its_keys(string values, string expected, int seed = 1) => WithWoodenChest(values, game =>
    {
        Dice.Seed(seed);
        Reward reward = Roll(game);
        Assert.Equal(Currencies.Parse(expected), reward.Currencies);
        Assert.Empty(reward.Buildings);
    });

    [Fact]
    public void Buildings_fit_the_budget_and_landmarks_are_new_ones() => WithWoodenChest(
        "value=GoldKey,200|contains=[BuildingGold,BuildingCash]|maxBuildings=3|guaranteedBuildings=[Landmark,2,BuildingCash,1]|containsChance=[Landmark,1]", game =>
    {
        List<LandmarkBuildingProperties> landmarks = game.Game.Properties.AllLandmarkBuildings;
        foreach (LandmarkBuildingProperties owned in landmarks.Skip(2)) game.Game.BuildingWarehouseManager.SaveBuilding(owned, 0, false, true, WarehouseSource.Gift);
        for (int i = 0; i < 20; i++)
        {
            Reward reward = Roll(game);
            Assert.Equal(3, reward.Buildings.Count);
            Assert.Equal(landmarks.Take(2).ToHashSet<BuildingProperties>(), reward.Buildings.Where(building => building is LandmarkBuildingProperties).ToHashSet());
        }
    });

    [Fact]
    public void Buildings_stand_on_ground_the_player_has_and_those_for_golden_keys_are_rare() => WithWoodenChest("value=GoldKey,400|contains=[BuildingGold]|maxBuildings=9", game =>
    {
        Reward reward = Roll(game);
        Assert.NotEmpty(reward.Buildings);
        Assert.All(reward.Buildings, building => Assert.True(building.SurfaceType is SurfaceType.Grass or SurfaceType.Water && building.BuildingType != "pt", building.BaseKey));
    });

    /// <summary>What the balance can't pay for is left out and named; the rest of the chest is there.</summary>
    [Fact]
    public void A_gap_in_the_balance_spoils_no_chest()
    {
        Dictionary<string, string> overrides = CloudServicesManager.RemoteConfig.OverriddenGameProperties;
        using TestGame game = new(prepare: () =>
        {
            overrides["treasureChests.silverKeyValues"] = "[SilverKey,350]";
            Change("value=SilverKey,40,GoldKey,40|contains=[XP,BuildingCash]|maxBuildings=5|guaranteedBuildings=[Landmark,2]|guaranteedCurrencies=Cash,7");
        });
        game.EnterTown();
        game.Game.Properties.AllLandmarkBuildings.Clear();
        Assert.Equal(7, Roll(game).Currencies.GetValue(GameState.CashCurrency));
        Assert.NotEmpty(game.Errors);
        Assert.All(game.Errors, error => Assert.StartsWith("The chest 'Wooden' goes without", error));
    }

    [Fact]
    public void The_first_chest_comes_with_level_2_and_the_next_after_eight_hours() => InTown.Play(game =>
    {
        TreasureChestManager chests = game.Game.TreasureChestManager;
        GameState purse = game.Game.GameState;
        Assert.Equal((null, false), (chests.GetOpenableChestType(), chests.WoodenChestTimeExpired));
        int changes = 0;
        chests.ChestOpenableChangedEvent += () => changes++;
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(2)), CurrenciesEarnedReason.Quest, null);
        Assert.Equal((TreasureChestType.Wooden, 1), (chests.GetOpenableChestType(), changes));

        chests.OpenWoodenChest();
        Assert.False(chests.CanOpenChest(TreasureChestType.Wooden));
        Assert.InRange(Assert.Single(chests.GetNotifications()).Seconds, 8 * 3600 - 5, 8 * 3600);
        Open(game);
        Assert.Equal(Localization.Key("reward.double").Translate(), Scenes.FindObject("Overview")!.Find("Double")!.GetInChildren<Text>()!.Value);
        decimal won = ((TreasureChestPopupRequest)game.Game.PopupManager.TopPopup!).Rewards.Reward.Currencies.GetValue("Cash"), cash = purse.Balance.GetValue("Cash");
        game.Host.Press(Keys.Escape); // the only button gives twice as much
        game.Host.RunFor(5);
        Assert.Equal((cash, true), (purse.Balance.GetValue("Cash"), Scenes.FindObject("Overview")!.Find("Collect")!.Active)); // and waits until it is taken
        game.Host.Press(Keys.Escape);
        Assert.True(game.Host.RunUntil(() => !game.Game.PopupManager.IsShowingPopup, 5));
        Assert.Equal(cash + 2 * won, purse.Balance.GetValue("Cash"));

        for (int i = 0; i < 8; i++) game.Host.Minimise(3590);
        game.Host.RunFor(1);
        Assert.False(chests.CanOpenChest(TreasureChestType.Wooden));
        game.Host.RunFor(80);
        Assert.True(chests.CanOpenChest(TreasureChestType.Wooden));
    });

    [Fact]
    public void An_opened_chest_waits_over_the_end_of_the_game_and_pays_once()
    {
        using TemporaryFolder folder = new();
        string content;
        decimal gold;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            GameState purse = game.Game.GameState;
            TreasureChest silver = game.Game.TreasureChestManager.GetChest(TreasureChestType.Silver)!;
            purse.GiveCurrencies(silver.Properties.Cost, CurrenciesEarnedReason.CheatMenu);
            Assert.True(game.Game.TreasureChestManager.CanOpenChest(TreasureChestType.Silver));
            game.Game.TreasureChestManager.BuyChestWithKeys(silver);
            Assert.False(silver.CanAfford);
            Assert.Equal(1, game.Game.GameStats.NumberOfSilverChestsOpened);
            content = Waiting(game);
            gold = purse.Balance.GetValue("Gold");
            game.Host.RunFor(1);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Assert.Equal(content, Waiting(game));
            decimal won = ((TreasureChestPopupRequest)game.Game.PopupManager.TopPopup!).Rewards.Reward.Currencies.GetValue("Gold");
            Open(game);
            game.Host.Click("Overview/Collect");
            game.Host.Click(new Vector2(640, 77));
            game.Host.RunFor(3);
            Assert.Equal(gold + won, game.Game.GameState.Balance.GetValue("Gold"));
            Assert.Empty(game.Errors);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown()) Assert.False(game.Game.PopupManager.IsShowingPopup);
    }

    [Fact]
    public void Each_click_takes_out_one_thing_and_who_has_no_patience_sees_them_all() => InTown.Play(game =>
    {
        int things = 0;
        Scenes.FindObject("Opening/Chest")!.Need<TreasureChestView>().TreasureChestRewardFlyStartEvent += _ => things++;
        foreach (bool isPatient in new[] { true, false })
        {
            TreasureChestRewards rewards = new(TreasureChestType.Gold);
            rewards.Reward.Currencies = Currencies.Parse("Gold,1,SilverKey,2,GoldKey,3,Token,4");
            game.Game.PopupManager.RequestPopup(new TreasureChestPopupRequest(rewards));
            things = 0;
            game.Host.RunFor(1);
            game.Host.Click(OnTheChest);
            Assert.True(game.Host.RunUntil(() => things == 1, 3));
            game.Host.RunFor(0.3f);
            game.Host.Click(OnTheChest); // too soon: it was meant for the first
            Assert.Equal(1, things);
            game.Host.RunFor(0.3f);
            game.Host.Click(OnTheChest);
            Assert.Equal(2, things);
            if (isPatient) Assert.True(game.Host.RunUntil(() => things == 4, 5)); // it goes on by itself
            else game.Host.Click("Opening/Continue");
            Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Overview")!.IsActive, isPatient ? 5 : 1));
            Assert.Equal(isPatient ? 4 : 2, things);
            game.Host.RunFor(2);
            game.Host.Click("Overview/Collect");
            game.Host.RunFor(1);
        }
    });

    /// <summary>What comes out passes under his pointer.</summary>
    [Fact]
    public void A_quick_finger_gets_things_out_faster_than_a_patient_one() => InTown.Play(game =>
    {
        int things = 0;
        Scenes.FindObject("Opening/Chest")!.Need<TreasureChestView>().TreasureChestRewardFlyStartEvent += _ => things++;
        TreasureChestRewards rewards = new(TreasureChestType.Gold);
        rewards.Reward.Currencies = Currencies.Parse("Gold,1,SilverKey,2,GoldKey,3,Token,4,FishingRod,5");
        game.Game.PopupManager.RequestPopup(new TreasureChestPopupRequest(rewards));
        game.Host.RunFor(1);
        game.Host.Click(OnTheChest);
        Assert.True(game.Host.RunUntil(() => things == 1, 3));
        game.Host.RunFor(0.7f);
        game.Host.Click(OnTheChest);
        game.Host.RunFor(0.4f);
        game.Host.Click(OnTheChest); // too soon
        game.Host.RunFor(0.2f);
        game.Host.Click(OnTheChest);
        Assert.Equal(3, things);
    });

    /// <summary>For as long as its kind isn't open, one more of it would cost him ink jade.</summary>
    [Fact]
    public void A_house_is_worth_the_same_on_every_page() => InTown.Play(game =>
    {
        BuildingProperties house = game.Game.Properties.GetProperties<BuildingProperties>("snowSnowHotel")!;
        TreasureChestRewards rewards = new(TreasureChestType.Silver);
        rewards.Reward.Buildings.Add(house);
        game.Game.PopupManager.RequestPopup(new TreasureChestPopupRequest(rewards));
        game.Host.RunFor(1);
        game.Host.Click(OnTheChest);
        Assert.True(game.Host.RunUntil(() => Scenes.FindFirst<TreasureChestRewardItem>() != null, 3));
        string worth = Localization.Integer(house.BaseConstructionCost.Value).Translate();
        Assert.Equal(worth, Scenes.FindObject("SingleReward/Item/ScaleContainer/Container/Price/Amount")!.Need<Text>().Value);
        Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Overview")!.IsActive));
        game.Host.RunFor(3);
        Assert.Equal("<b>" + worth, Scenes.FindObject("chest.value_cash/Counter/Number")!.Need<Text>().Value);
    });

    static string Waiting(TestGame game) => ((TreasureChestPopupRequest)game.Game.PopupManager.TopPopup!).Rewards.Reward is var reward
        ? reward.Currencies + string.Join(",", reward.Buildings.Select(building => building.BaseKey)) : "";

    /// <summary>One click wakes it, the rest follows.</summary>
    static void Open(TestGame game)
    {
        game.Host.RunFor(1);
        game.Host.Click(OnTheChest);
        Assert.Equal(new Vector3(OnTheChest, 0), Scenes.FindObject("Tap")!.Transform.Position); // sparks burst where he knocks
        game.Host.RunFor(0.5f);
        game.Host.Click(new Vector2(30, 30));
        Assert.Contains(Scenes.FindAll<SpawnedParticles>(), sparks => sparks.Transform.Position == new Vector3(30, 30, 0)); // any click hurries
        Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Overview")!.IsActive));
        game.Host.RunFor(1);
    }

    static Reward Roll(TestGame game)
    {
        TreasureChestManager chests = game.Game.TreasureChestManager;
        return chests.GetChestRewards(chests.GetChest(TreasureChestType.Wooden)!.Properties).Reward;
    }

    static void WithWoodenChest(string values, Action<TestGame> play)
    {
        using TestGame game = new(prepare: () => Change(values));
        play(game.EnterTown());
        Assert.Empty(game.Errors);
    }

    static void Change(string values)
    {
        Dictionary<string, string> overrides = CloudServicesManager.RemoteConfig.OverriddenGameProperties;
        foreach (string key in new[] { "value", "guaranteedCurrencies" }) overrides["Wooden." + key] = "empty";
        foreach (string pair in values.Split('|')) overrides["Wooden." + pair[..pair.IndexOf('=')]] = pair[(pair.IndexOf('=') + 1)..];
    }
}
