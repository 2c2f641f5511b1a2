namespace Lanting;

/// <summary>
/// Somebody who lives in his town for months: collects and builds with normal hands, follows the tale and the tasks, takes what he
/// is given, practises, fishes now and then, and sails on when the next island lets him. He does it through what the windows call.
/// </summary>
/// <param name="putBy">What he has put by for the next island in earlier sittings.</param>
public sealed class Resident(TestGame game, Random random, decimal putBy = 0)
{
    const float Beat = 0.5f, AmongClouds = 0.1f;
    const double Pace = 1.3;
    const double SecondsToRead = 1, SecondsOnAnIsland = 60;
    const int StreetEvery = 5, TapsInARow = 8, PracticeLevel = 13, KeysForTheDay = 20, SilverToSpare = 60, CashToSpare = 5_000_000,
        JadeForLand = 40, JadeForIsland = 200, MostForCrane = 250, Refusals = 3, MostHired = 25, BeatsToAGlance = 8;

    static readonly string[] Wishes = ["Help", "Double", "Take", "Collect", "Continue", "Ok"];

    /// <summary>What the savings are for, one after the other.</summary>
    static readonly string[] Products = ["first_pack", "xianshi_bag", "month_card", "gold.650", "luxury_gift_bag", "cash.10000000", "gold.1750"];

    readonly List<Button> _buttons = [];
    double _idleSince = -1;
    int _taps, _sittings, _refusals, _glances;
    SceneObject? _hand, _advisor;
    decimal _earnedBefore;
    bool _isFull;

    public double LongestWait { get; private set; }
    public int Deeds { get; private set; }

    static IsometricIsland Island => IsometricIsland.Current!;
    static IsometricGrid Grid => Island.IsometricGrid;
    static KVOIslandState Town => Island.IslandState;
    static IEnumerable<KVOBuilding> Buildings => Island.BuildingsOnIsland.OfType<KVOBuilding>();

    Game Game => game.Game;
    GameState Purse => Game.GameState;
    int FreeCranes => Game.CraneManager.MaxBuildCount - Game.CraneManager.CurrentBuildCount;

    /// <summary>A further crane costs a little jade while the work lasts. One of his own comes first.</summary>
    bool CanHire => Gold >= JadeForLand + JadeForCrane && FreeCranes > -MostHired;
    decimal JadeForCrane => CraneOffer is { } offer && PriceOf(offer) is <= MostForCrane and var price ? price : 0;
    CraneOfferCurrency? CraneOffer => Game.CraneOfferManager.CraneOffer as CraneOfferCurrency is { IsActive: true } offer ? offer : null;

    decimal Has(string currency) => Purse.Balance.GetValue(currency);
    decimal Cash => Has(GameState.CashCurrency);
    decimal Gold => Has(GameState.GoldCurrency);
    static IslandId Newest => (IslandId)(GameInfo.landUnlockNum - 1);

    /// <summary>What has come in since the last sitting.</summary>
    public void LookRound()
    {
        _earnedBefore = EarnedCash;
        Answer();
        ReadLetters();
        OpenChests();
        DrawLots();
        SpendSavings();
    }

    /// <summary>He looks after one of his islands first, then he is where the town is young.</summary>
    public void Play(double seconds)
    {
        double end = Time.UnscaledNow + seconds;
        GoTo(_sittings++ == 0 ? (IslandId)random.Next((int)Newest + 1) : Newest);
        TakePrizes();
        while (Time.UnscaledNow < end)
        {
            if (_glances++ % BeatsToAGlance == 0 && Scenes.FindObject("Citizen") is { Active: true } caller) caller.Need<ButtonGridTileIcon>().OnClicked();
            Answer();
            double began = Time.UnscaledNow;
            if (Act())
            {
                if (_idleSince >= 0) LongestWait = Math.Max(LongestWait, began - _idleSince);
                _idleSince = -1;
                Deeds++;
            }
            else
            {
                if (_idleSince < 0) _idleSince = began;
                Pass(1);
            }
        }
        Answer();
    }

    /// <summary>Before he goes.</summary>
    public void Relax(bool fishes)
    {
        Practise();
        DrawTheWheel();
        if (fishes) Fish();
        Answer();
    }

    /// <summary>Nothing is left open, so that all he was given is his.</summary>
    public void Answer()
    {
        for (int i = 0; i < 600; i++)
        {
            if (Loader.LastSceneRequest is OtherGameSceneRequest) GoHome();
            else if (TalkView.Instance.IsTalking) TalkView.Instance.Tap();
            else if (PopupManagerView.Instance.TopPopup == null && Game.TutorialManager.ActiveTutorial is FishingEventTutorial { FishingLocation: { } spot }) spot.OnClicked();
            else if (Shows(ref _hand, "TutorialPointer/Pointer") && Player.PointedAt() is { } place) DoAsTold(place);
            else if (Shows(ref _advisor, "TutorialDialog")) _advisor!.Need<TutorialDialog>().OnContinueClicked();
            else if (PopupManagerView.Instance.TopPopup is BuildingPopup window) window.OnCloseClicked();
            else if (PopupManagerView.Instance.TopPopup is { } popup && !Panel.IsAnyShown) GetOnWith(popup);
            else if (Panel.IsAnyShown) GetOnWithPanel();
            else return;
            Pass(SecondsToRead);
        }
        throw new InvalidOperationException($"{PopupManagerView.Instance.TopPopup?.AnalyticsScreenName ?? Game.TutorialManager.ActiveTutorial?.TutorialType.ToString() ?? "Somebody"} has no end.");
    }

    /// <summary>Both stay for the whole game, and looking for them among all houses takes longer than his deeds.</summary>
    static bool Shows(ref SceneObject? part, string name)
    {
        if (!part.Exists()) part = Scenes.FindObject(name);
        return part is { Active: true };
    }

    /// <summary>A guide led him to a neighbour.</summary>
    void GoHome()
    {
        game.WaitFor("FriendGame");
        Pass(5);
        game.Host.Click("Visiting/Home");
        game.WaitForTown();
    }

    /// <summary>Taps what the hand points at. One house is to be held until it can be carried.</summary>
    void DoAsTold(Vector2 place)
    {
        if (Game.TutorialManager.ActiveTutorial is not Guide { Step.IsHeld: true })
        {
            game.Host.Click(place);
            Pass(SecondsToRead);
            return;
        }
        game.Host.Drag(place, place, 60);
        if (PopupManagerView.Instance.TopPopup is BuildConfirmPopup carried) carried.OnFinishClicked();
    }

    void GetOnWith(Popup popup)
    {
        if (popup is DailyRewardPopup or DailyRewardsCollectPopup or LevelUpPopup)
        {
            if (Wish(popup.View) is { } button) EventSystem.Press(button.Owner);
        }
        else if (popup is GenericPopup { Request: { Dismissable: false } } question) question.OnGreenButtonClicked();
        else popup.OnCloseClicked();
    }

    void GetOnWithPanel()
    {
        if (Scenes.FindFirst<RandomEvents>() is { IsActive: true } citizen && Wish(citizen.Owner) is { } help) EventSystem.Press(help.Owner);
        else game.Host.Press(Microsoft.Xna.Framework.Input.Keys.Escape);
    }

    Button? Wish(SceneObject box)
    {
        _buttons.Clear();
        box.Collect(_buttons);
        return Wishes.Select(name => _buttons.Find(button => button.Owner.Name == name && button.IsUsable)).FirstOrDefault(button => button != null);
    }

    void Pass(double seconds) => game.Host.Step(Math.Max(1, (int)Math.Round(seconds / Beat)), Beat);

    bool Did(double seconds)
    {
        Pass(seconds * Pace);
        return true;
    }

    bool Act()
    {
        if (ClaimTale()) return true;
        if (Buildings.FirstOrDefault(building => building.State == BuildingState.WaitingForConstructionFinish) is { } done)
        {
            done.OnBuildingPressed();
            return Did(1.5);
        }
        if (random.Next(3) == 0 && Scenes.FindFirst<WalkerBalloonView>() is { } balloon)
        {
            balloon.OnIconClicked();
            return Did(2);
        }
        KVOCommercialBuilding? ready = Buildings.OfType<KVOCommercialBuilding>()
            .Where(shop => shop is { State: BuildingState.Normal, IsUpgrading: false, ProfitRoutineState: KVOCommercialBuilding.ProfitRoutineStateType.WaitForCollect })
            .MaxBy(shop => shop.CurrentProfit.GetValue(GameState.CashCurrency));
        if (ready != null && _taps++ < TapsInARow) return Collect(ready);
        _taps = 0;
        return ClaimQuest() || Invest() || ready != null && Collect(ready);
    }

    bool Collect(KVOCommercialBuilding shop)
    {
        shop.OnBuildingPressed();
        return Did(1.3);
    }

    // ---------------------------------------------------------------- what he is given

    bool ClaimTale()
    {
        if (Game.StoryQuests.Current is not { } quest || Island.IslandId != StoryQuests.Island || StoryQuests.Progress(quest, Island) < quest.Target) return false;
        Game.StoryQuests.Claim(Game.StoryQuests.Finished(Island), new FlyingCurrenciesData(null, 1));
        Pass(1);
        Answer();
        return Did(5);
    }

    bool ClaimQuest()
    {
        DailyQuestsManager daily = Game.QuestsManager.DailyQuestsManager;
        IEnumerable<Quest> quests = Game.QuestsManager.OngoingQuestsManager.OngoingQuests.Concat(daily.DailyQuests);
        if (daily.AllDailyQuestsQuest is { } all) quests = quests.Append(all);
        if (quests.FirstOrDefault(quest => quest.State == QuestState.Achieved) is not { } achieved) return false;
        achieved.Collect(new FlyingCurrenciesData(null, 1));
        return Did(3);
    }

    void ReadLetters()
    {
        bool hasCome = false;
        MyGameServer.GetAllEmails(_ => hasCome = true);
        game.Host.RunUntil(() => hasCome, 10);
        if (!hasCome) return;
        EmailEntity[] letters = [.. MyGameServer.emailList_xt.Where(letter => !letter.isLingQu)];
        JiangLiTanChuang.Instance.YiJianLingQu(letters);
        for (int i = 0; i < 20 * letters.Length && !Array.TrueForAll(letters, letter => letter.isLingQu); i++)
        {
            Pass(1);
            if (JiangLiTanChuang.Instance.IsOpen && Wish(JiangLiTanChuang.Instance.View) is { } take) EventSystem.Press(take.Owner);
        }
        Pass(2);
        Answer();
    }

    void TakePrizes()
    {
        foreach (PrizeEvent prizes in new[] { Game.PrizeEvents.Levels, Game.PrizeEvents.TopUps, Game.PrizeEvents.Rebates })
        {
            if (prizes != Game.PrizeEvents.TopUps && SDKControl.ChongjiActivity == 1) continue;
            prizes.Refresh();
            Pass(1);
            foreach (GiftPackProperties prize in prizes.Prizes.Where(prize => prizes.StateOf(prize) == PrizeState.Open).ToArray())
            {
                prizes.Take(prize, _ => { });
                Pass(2);
                Answer();
            }
        }
    }

    void OpenChests()
    {
        TreasureChestManager chests = Game.TreasureChestManager;
        if (chests.CanOpenChest(TreasureChestType.Wooden)) chests.OpenWoodenChest();
        Answer();
        foreach (TreasureChestType type in TreasureChestManager.PaidChestTypes)
        {
            if (chests.GetChest(type)!.Properties.Cost.Any(money => IsForPractice(money.Name))) continue;
            for (int i = 0; i < 5 && chests.CanOpenChest(type); i++)
            {
                chests.BuyChestWithKeys(chests.GetChest(type)!);
                Did(8);
                Answer();
            }
        }
        if (TimeControl.GetSecondsLeft() > 0) return;
        Game.VideoAds1Manager.WatchVideoForKeys();
        (PopupManagerView.Instance.TopPopup as GenericPopup)?.OnGreenButtonClicked();
        Answer();
    }

    /// <summary>One building a day costs nothing, and another one among friends.</summary>
    void DrawLots()
    {
        LotteryManager lottery = Game.LotteryManager;
        foreach (LotteryPool pool in new[] { LotteryPool.Silver, LotteryPool.Friend })
        {
            lottery.Choose(pool);
            lottery.AskForFreeDraw();
            Pass(1);
            if (lottery.IsFree && lottery.Draw(1) == DrawOutcome.Drawn) Did(8);
            lottery.Take();
        }
    }

    void DrawTheWheel()
    {
        WheelOfFortune wheel = Game.ArcadeManager.WheelOfFortune;
        for (int i = 0; i < 10 && wheel.CanAffordNormalCost; i++)
        {
            wheel.NormalSpin(false);
            Did(6);
            wheel.CollectReward(null);
        }
    }

    void Practise()
    {
        if (Purse.Level < PracticeLevel) return;
        if (IsForPractice(GameState.GoldKeyCurrency))
        {
            while (Has(GameState.SilverKeyCurrency) > SilverToSpare && Exchange(1)) { }
            if (Cash > CashToSpare && !IsSaving) Exchange(3);
        }
        while (Has(CultivationRank.Current.Key) > KeysForTheDay && Game.Cultivation.Step() == PracticeOutcome.Done) Pass(Beat);
        Game.Cultivation.BreakThrough();
    }

    bool IsForPractice(string keys) => Purse.Level >= PracticeLevel && !Game.Cultivation.IsFull && keys == CultivationRank.Current.Key;

    /// <summary>Whatever comes next in his list, as soon as the box holds it.</summary>
    void SpendSavings()
    {
        int bought = Game.GameStats.NumberOfIAPsPurchased;
        string? next = GiftPackManager.HasFirstPack ? Products[0] : GiftPackManager.HasLimitedBag ? Products[1] : Products[2 + (bought + MyGameServer.MainPrices / 58) % (Products.Length - 2)];
        Pay(next);
    }

    void Pay(string product)
    {
        ThirdManager.onPay(product);
        Pass(3);
        if (PopupManagerView.Instance.TopPopup is GenericPopup window && MyGameServer.Savings >= SDKControl.RequireGood(ThirdManager.GetGoodID(product))!.Yuan) window.OnGreenButtonClicked();
        Pass(5);
        Answer();
    }

    void Fish()
    {
        FishingEvent fishing = Game.FishingEvent;
        if (fishing.FishingQuest is not { } quest) return;
        if (!quest.IsActive && (!Purse.CanAfford(quest.StartCost) || !Purse.SpendCurrencies(quest.StartCost, CurrenciesSpentReason.SpecialQuest) || !quest.StartQuest())) return;
        for (int i = 0; i < 6 && fishing.ActiveLocations > 0 && fishing.FishingQuest is { CanCollect: false }; i++)
        {
            FishingMinigame reel = fishing.StartMinigame();
            reel.StartPlaying();
            game.Host.Step();
            while (reel.IsPlaying)
            {
                game.Host.Step(1, 0.03f);
                if (reel.CanCatch && reel.MarkerPosition > reel.Area.GreenAreaStartPercentage && reel.MarkerPosition < reel.Area.GreenAreaEndPercentage) reel.CatchFish();
            }
            fishing.StopMinigame();
        }
        if (fishing.FishingQuest is { CanCollect: true } done) done.Quest.Collect(new FlyingCurrenciesData(null, 1));
        Answer();
    }

    // ---------------------------------------------------------------- what he builds

    bool Invest()
    {
        if (SailOn() || BuyCranes()) return true;
        if (Game.StoryQuests.Current is { } quest && Island.IslandId == StoryQuests.Island)
        {
            if (GoOnWithTale(quest)) return true;
            if (SavesFor(quest)) return false;
        }
        if (PlaceGift() || _isFull && BuyLand()) return true;
        decimal share = IsSaving ? Spare / Math.Max(Cash, 1) : _isFull && Island.Expansions.HaveExpansionsLeft ? 0.25m : 0.8m;
        // What comes in belongs to the young island.
        if (Island.IslandId != Newest) share *= 0.25m;
        string need = Lack();
        if (Build(need, share) || Upgrade(share * 0.5m, need) || Upgrade(share * 0.4m, "commercial")) return true;
        if (_isFull && !Island.Expansions.HaveExpansionsLeft && Clear(need)) return true;
        if (need != "commercial" && Town.Jobs < Town.Population * 1.1 && Build("commercial", share * 0.6m)) return true;
        return need == "community" && Cash > 2000 && Build("decoration", 0.05m) || LookAfterOtherIslands();
    }

    bool GoOnWithTale(StoryQuestProperties quest) => quest.Measure switch
    {
        StoryMeasure.Conversions => Exchange(),
        StoryMeasure.Expansions => BuyLand(),
        StoryMeasure.Upgrades => Upgrade(1, null),
        StoryMeasure.Stored => PutAway(),
        _ when BuildingOf(quest) is { } type => Build(type, 1),
        StoryMeasure.Population => Town.Housing < quest.Target && Grow("residential"),
        StoryMeasure.Employees => Town.Population <= Town.Employees ? Grow("residential") : Town.Jobs < quest.Target && Grow("commercial"),
        StoryMeasure.Happiness => Grow("community"),
        _ => false
    };

    /// <summary>The house that the tale asks for is nearly paid.</summary>
    bool SavesFor(StoryQuestProperties quest) => FreeCranes > 0 && BuildingOf(quest) is { } type
        && Kinds(type).Select(PriceOf).Where(price => price.IsMatchingName(GameState.CashCurrency)).Select(price => price.Value).DefaultIfEmpty().Min() is var price
        && price > Cash && price < Cash * 3;

    static string? BuildingOf(StoryQuestProperties quest) => quest.Measure is StoryMeasure.Residential or StoryMeasure.Commercial or StoryMeasure.Community ? quest.Measure.ToString().ToLowerInvariant() : null;

    bool Grow(string type) => Build(type, 1) || Upgrade(1, type);

    /// <summary>What the town is short of; near the next island, what is furthest from its conditions.</summary>
    string Lack()
    {
        if (Town.Happiness < Town.Housing * 21 / 20 + 10) return "community";
        if (Island.IslandId == Newest && Next?.Conditions is { } next && Purse.Level >= next.Level - 2)
        {
            (string Type, double Part) furthest = new[]
            {
                ("community", Town.Happiness / (next.Happiness * 1.01)), ("residential", Town.Housing / (Math.Max(next.People, next.Employees) * 1.02)), ("commercial", Town.Jobs / (next.Employees * 1.02))
            }.MinBy(part => part.Item2);
            if (furthest.Part < 1) return furthest.Type;
        }
        return Town.Housing <= Town.Jobs ? "residential" : "commercial";
    }

    bool Build(string type, decimal share)
    {
        if (FreeCranes <= 0 && !CanHire) return false;
        BuildingProperties[] kinds = [.. Kinds(type).Where(kind => PriceOf(kind) is var price && (price.IsMatchingName(GameState.CashCurrency) ? price.Value <= Cash * share : price.Value <= Gold - JadeForIsland))
            .OrderByDescending(kind => type == "decoration" ? Gives(kind, 0) / (double)kind.BaseConstructionCost.Value : Gives(kind, 0)).ThenBy(kind => kind.BaseConstructionCost.Value)];
        foreach (BuildingProperties kind in kinds.OrderByDescending(kind => IsSought(kind) && Game.GameStats.NumberOf(kind.BaseKey) < 5).Take(4))
            if (FindPlot(kind) is { } plot) return Place(new BuildConfirmBuyPopupRequest(kind, PriceOf(kind), true, BuildFinishType.Normal), plot, 9);
        if (kinds.Length > 0) _isFull = true;
        return false;
    }

    IEnumerable<BuildingProperties> Kinds(string type) => Game.Properties.GetBaseKeysWithType(type).Select(key => Game.Properties.GetProperties<BuildingProperties>(key)!)
        .Where(kind => kind.IsUnlocked(Purse.Level) && Grid.ElementTypeAvailable(kind.SurfaceType) && kind.CanBeBuilt(Purse.Level, Game.GameStats, Game.BuildingWarehouseManager));

    Currency PriceOf(BuildingProperties kind) => kind.GetConstructionCost(Purse, Game.GameStats, Game.BuildingWarehouseManager);

    static int Gives(BuildingProperties kind, int level) => (kind switch
    {
        ResidentialBuildingProperties home => home.PeoplePerLevel,
        CommercialBuildingProperties shop => shop.EmployeesPerLevel,
        _ => kind.HappinessPerLevel
    }) is { Count: > 0 } perLevel ? perLevel[Math.Min(level, perLevel.Count - 1)] : 0;

    /// <summary>Herbs for the next rank grow there.</summary>
    bool IsSought(BuildingProperties kind) => Purse.Level >= PracticeLevel && CultivationRank.Current.Materials.Any(herb => herb == kind.SuiPianBuilding - 1 && UserInfo.GetXLSP(herb) < CultivationRank.Current.Herbs);

    bool Place(BuildConfirmPopupRequest request, GridIndex plot, double seconds)
    {
        LayStreet(request.BuildingProperties, plot);
        Answer();
        Game.PopupManager.RequestPopup(request);
        game.Host.Step(1, Beat);
        Island.Builder.PreviewTile!.UpdatePosition(plot, Vector2.Zero, false);
        PopupManagerView.Instance.GetPopup<BuildConfirmPopup>()!.OnFinishClicked();
        Hire();
        Did(seconds);
        Answer();
        return true;
    }

    static void Hire()
    {
        if (PopupManagerView.Instance.TopPopup is GenericPopup { AnalyticsScreenName: "crane_hire" } question) question.OnGreenButtonClicked();
    }

    /// <summary>
    /// New buildings from chests and prizes, where their ground is. Trees make room for them for good, as long as the town can do without, and so
    /// do the huts of the first week.
    /// </summary>
    bool PlaceGift()
    {
        BuildingWarehouseManager warehouse = Game.BuildingWarehouseManager;
        if (FreeCranes <= 1) return false;
        bool isHappy = Lack() != "community";
        foreach (BuildingWarehouseManager.StoredBuilding entry in warehouse.NewBuildings.Where(entry => !entry.HasStood).DistinctBy(entry => entry.Name))
        {
            if (warehouse.GetProperties(entry) is not { } kind || !Grid.ElementTypeAvailable(kind.SurfaceType)) continue;
            bool isWelcome = isHappy || kind.Type == "community";
            if ((FindPlot(kind) ?? (isWelcome ? FindPlot(kind, IsPlant) ?? FindPlot(kind, tile => IsPlant(tile) || IsHut(tile, kind)) : null)) is not { } plot) continue;
            TearDown([.. Footprint(kind, plot).Select(cell => cell.Tile).OfType<KVOBuilding>().Where(hut => !IsPlant(hut)).Distinct()]);
            return Place(new BuildConfirmWarehousePopupRequest(kind, true, entry.Level, entry.IsCashBuilding, building =>
            {
                if (warehouse.RemoveBuilding(entry)) building.BuildFromWarehouse(true, entry.Level);
            }), plot, 9);

            bool IsPlant(GridTile tile) => KVODecoration.GivesWay(tile, kind);
        }
        return false;
    }

    /// <summary>So humble that nobody wins it. Shops stay unless a better one takes their place.</summary>
    static bool IsHut(GridTile tile, BuildingProperties better) => tile is KVOBuilding { State: BuildingState.Normal, IsUpgrading: false, CanDemolish: true } and not KVODecoration
        && tile.Properties is BuildingProperties hut && BuildingImage.RarityOf(hut) == null && (hut.Type != "commercial" || better.Type == hut.Type);

    void TearDown(KVOBuilding[] huts)
    {
        foreach (KVOBuilding hut in huts)
        {
            hut.StartDemolishing();
            Did(3);
        }
        game.Host.RunUntil(() => !Array.Exists(huts, hut => hut.Exists()), 60);
    }

    static IEnumerable<GridElement> Footprint(BuildingProperties kind, GridIndex plot) =>
        Enumerable.Range(0, kind.Size.u).SelectMany(i => Enumerable.Range(0, kind.Size.v).Select(j => Grid[plot.u - i, plot.v - j]));

    bool Upgrade(decimal share, string? type)
    {
        if (FreeCranes <= (type == null || GameInfo.landUnlockNum == 1 ? 0 : 2) && !CanHire) return false;
        string lack = Lack();
        KVOBuilding? best = Buildings.Where(building => building is { State: BuildingState.Normal, IsUpgrading: false, CanUpgrade: true } && (type == null || building.BuildingProperties.Type == type)
                && building is not KVOCommercialBuilding { ProfitRoutineState: KVOCommercialBuilding.ProfitRoutineStateType.WaitForCollect } && building.UpgradeCost.Value <= Cash * share)
            .MaxBy(building => type == null ? -(double)building.UpgradeCost.Value : Gain(building) / (double)building.UpgradeCost.Value * (IsSought(building.BuildingProperties) && building.CurrentLevel < 6 ? 50 : 1));
        if (best == null) return false;
        best.StartUpgrade();
        Hire();
        return Did(5);

        double Gain(KVOBuilding building) => building is KVOCommercialBuilding shop && lack != "commercial"
            ? (double)shop.ExtraProfitNextLevel.GetValue(GameState.CashCurrency) / shop.CommercialProperties.ProfitDurationSeconds
            : Gives(building.BuildingProperties, building.CurrentLevel + 1) - Gives(building.BuildingProperties, building.CurrentLevel);
    }

    bool BuyLand()
    {
        if (Island.Expansions.AllBlocks.Where(block => block.CanUnlock).MaxBy(block => block.Cells().Count(cell => cell.Type is not (SurfaceType.None or SurfaceType.Water))) is not { } block) return false;
        decimal cash = block.Price.GetValue(GameState.CashCurrency), gold = block.Price.GetValue(GameState.GoldCurrency);
        bool withGold = Gold >= gold && (gold <= 15 || Gold >= gold + 30 + JadeForCrane);
        if (!withGold && (IsSaving ? Spare : Cash) < cash) return false;
        Game.PopupManager.RequestPopup(new BuyExpansionPopupRequest(block));
        BuyExpansionPopup window = PopupManagerView.Instance.GetPopup<BuyExpansionPopup>()!;
        if (withGold) window.OnBuyWithGoldClicked();
        else window.OnBuyWithCashClicked();
        _isFull = false;
        Did(10);
        if (Scenes.FindFirst<ExpansionChest>() is { } chest) EventSystem.Press(chest.Owner);
        Answer();
        return true;
    }

    /// <param name="number">0 buys a silver key, 1 makes gold ones of silver, 3 buys hundreds of those.</param>
    bool Exchange(int number = 0)
    {
        CurrencyConversionProperties offer = Game.Properties.CurrencyConversionsProperties.CurrencyConversionProperties[number];
        if (!Purse.CanAfford(offer.FromCurrency) || Buildings.OfType<KVOCommercialBuilding>().FirstOrDefault(shop => shop is { State: BuildingState.Normal, IsUpgrading: false, CurrencyConversionProcess: null })
            is not { } idle) return false;
        idle.StartCurrencyConversion(offer);
        return Did(12);
    }

    /// <summary>And out again.</summary>
    bool PutAway()
    {
        BuildingWarehouseManager warehouse = Game.BuildingWarehouseManager;
        if (warehouse.VacantUnlockedSlots == 0 || Buildings.OfType<KVOResidentialBuilding>().FirstOrDefault(home => home is { State: BuildingState.Normal, IsUpgrading: false, CanMoveToWarehouse: true })
            is not { } home) return false;
        GridIndex place = home.Index;
        home.OnBuildingPressed();
        game.Host.Step(1, Beat);
        EventSystem.Press(PopupManagerView.Instance.TopPopup!.View.Find("Recycle")!);
        Pass(1);
        if (warehouse.StoredBuildings.LastOrDefault() is not { } entry) return false;
        return Place(new BuildConfirmWarehousePopupRequest(warehouse.GetProperties(entry)!, false, entry.Level, entry.IsCashBuilding, building =>
        {
            if (warehouse.RemoveBuilding(entry)) building.BuildFromWarehouse(false, entry.Level);
        }), place, 12);
    }

    /// <summary>Weak houses make room for better ones when there is no more land.</summary>
    bool Clear(string need)
    {
        decimal purse = IsSaving ? Spare : Cash * 0.6m;
        if (FreeCranes <= 1 || Kinds(need).Where(kind => kind.SurfaceType != SurfaceType.Water && PriceOf(kind) is var price
            && price.IsMatchingName(GameState.CashCurrency) && price.Value <= purse).MaxBy(kind => Gives(kind, 0)) is not { } better) return false;
        if (Buildings.Where(building => building is { State: BuildingState.Normal, IsUpgrading: false, CanDemolish: true }
            && building.BuildingProperties.SurfaceType == better.SurfaceType && building.BuildingProperties.Size.u >= better.Size.u
                && building.BuildingProperties.Type == need && Gives(building.BuildingProperties, building.CurrentLevel) * 1.5 < Gives(better, 0))
            .MinBy(building => Gives(building.BuildingProperties, building.CurrentLevel)) is not { } weak) return false;
        weak.StartDemolishing();
        Did(3);
        game.Host.RunUntil(() => !weak.Exists(), 60);
        _isFull = false;
        return Build(need, IsSaving ? Spare / Math.Max(Cash, 1) : 0.8m);
    }

    static decimal PriceOf(CraneOfferCurrency offer) => offer.Price.GetValue(GameState.GoldCurrency);

    /// <summary>Three refusals bring an offer.</summary>
    bool BuyCranes()
    {
        if (CraneOffer is { } offer)
        {
            if (Gold < PriceOf(offer) + 15) return false;
            Game.PopupManager.RequestPopup(new CraneOfferPopupRequest(offer));
            game.Host.Step(1, Beat);
            EventSystem.Press(PopupManagerView.Instance.TopPopup!.View.Find("Buy")!);
            return Did(6);
        }
        if (FreeCranes > 0 || Purse.Level < 8 || Game.CraneOfferManager.HasCraneOffer || _refusals++ >= Refusals) return false;
        Game.CraneManager.CheckCraneAvailable(null, null, 1);
        return Did(3);
    }

    // ---------------------------------------------------------------- streets

    static bool IsStreet(int v) => v % StreetEvery == 1;

    /// <summary>Along streets that run through the whole island; on water anywhere.</summary>
    /// <param name="givesWay">What may stand there now.</param>
    static GridIndex? FindPlot(BuildingProperties kind, Predicate<GridTile>? givesWay = null)
    {
        GridSize size = kind.Size;
        for (int v = size.v - 1; v < Grid.Size.v; v++)
        {
            if (kind.CheckForRoad && !IsStreet(v + 1) && !IsStreet(v - size.v)) continue;
            for (int u = size.u - 1; u < Grid.Size.u; u++)
                if (IsFree(kind, u, v, givesWay) && (!kind.CheckForRoad || StreetBeside(size, u, v).Any())) return new GridIndex(u, v);
        }
        return null;
    }

    static bool IsFree(BuildingProperties kind, int u, int v, Predicate<GridTile>? givesWay)
    {
        for (int i = 0; i < kind.Size.u; i++)
            for (int j = 0; j < kind.Size.v; j++)
                if (Grid[u - i, v - j] is var cell && (cell.Tile is { } tile && givesWay?.Invoke(tile) != true || !cell.Unlocked || !cell.Type.Suits(kind.SurfaceType) || cell.Type.IsLand() && IsStreet(v - j)))
                    return false;
        return true;
    }

    static IEnumerable<GridIndex> StreetBeside(GridSize size, int u, int v) => new[] { v + 1, v - size.v }.Where(IsStreet)
        .SelectMany(street => Enumerable.Range(u - size.u + 1, size.u).Select(along => new GridIndex(along, street)))
        .Where(place => Grid.IsWithinBounds(place) && Grid[place] is { Unlocked: true, Tile: null or Road } cell && cell.Type.IsLand());

    void LayStreet(BuildingProperties kind, GridIndex plot)
    {
        if (!kind.CheckForRoad || StreetBeside(kind.Size, plot.u, plot.v).All(place => Grid[place].Tile is Road)) return;
        Game.PopupManager.RequestPopup(new RoadSelectionPopupRequest());
        game.Host.Step(1, Beat);
        foreach (GridIndex place in StreetBeside(kind.Size, plot.u, plot.v).Where(place => Grid[place].Tile == null).ToArray()) Island.RoadBuilder.PlaceRoad(place);
        PopupManagerView.Instance.GetPopup<RoadSelectionPopup>()!.OnConfirmRoadBuildClicked();
        Did(2);
    }

    // ---------------------------------------------------------------- islands

    /// <summary>Half of what comes in while only the next island's price is missing. The other half still goes into the town, if not today then tomorrow.</summary>
    public decimal PutBy => IsSaving ? putBy + 0.5m * (EarnedCash - _earnedBefore) : 0;

    public decimal Spare => Math.Max(0, Cash - PutBy);
    decimal EarnedCash => Purse.CurrenciesEarned.GetValue(GameState.CashCurrency);

    /// <summary>Only the next island's price is missing.</summary>
    bool IsSaving => Next is { } next && IslandConditions.AreMet(next);
    IslandProperties? Next => Game.Properties.Islands.FirstOrDefault(island => IslandConditions.IsNext(island.IslandId));

    bool SailOn()
    {
        if (!IsSaving || Next is not { } island) return false;
        Currency price = Cash >= island.CashCost.Value ? island.CashCost : island.GoldCost;
        if (!Purse.CanAfford(price)) return false;
        GoTo(IslandId.None);
        Game.WorldMap.Airship.InstantTravel(island.IslandId, price, CurrenciesSpentReason.IslandUnlock, _ => StorageController.Save());
        Pass(5);
        Answer();
        GoTo(island.IslandId);
        return true;
    }

    /// <summary>In turn, and every other time the newest.</summary>
    bool LookAfterOtherIslands()
    {
        if (GameInfo.landUnlockNum < 2 || Time.UnscaledNow - _lastVoyage < SecondsOnAnIsland) return false;
        _lastVoyage = Time.UnscaledNow;
        GoTo(Island.IslandId != Newest ? Newest : (IslandId)random.Next((int)Newest));
        return true;
    }

    double _lastVoyage;

    public void GoTo(IslandId island)
    {
        if (Whereabouts.Island == island) return;
        if (Whereabouts.Island.IsValid())
        {
            Game.IslandsManager.CloseCurrentIsland();
            game.Host.RunUntil(() => Game.WorldMap.IsVisible && !CinematicEffect.Instance.IsShowing, step: AmongClouds);
        }
        if (!island.IsValid()) return;
        Game.WorldMap.GoToIsland(island);
        game.WaitForTown(AmongClouds);
        _isFull = false;
        Pass(2);
    }
}
