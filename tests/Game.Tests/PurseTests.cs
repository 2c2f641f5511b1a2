namespace Lanting;

/// <summary>The purse, its levels and what the server hears of them.</summary>
public sealed class PurseTests : IDisposable
{
    readonly HeadlessHost _host = new();
    readonly StorageDictionary _storage = new();
    readonly PopupManager _popups = new();
    readonly List<string> _reports = [];
    readonly GameState _purse;

    public PurseTests()
    {
        UserInfo.userID = 1;
        MyGameServer.Reported += report => _reports.Add($"{report.Path[10..]} {report.Fields[9..]}");
        _purse = Open();
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_new_game_has_its_start_balance_and_keeps_its_purse_over_a_restart()
    {
        Assert.Equal(Currencies.Parse("Cash,1500,Gold,25,SilverKey,5,Token,3"), _purse.Balance);
        Earn("Cash,0.25");
        _purse.Serialize();
        Assert.Equal(1500.25m, Open().Balance.GetValue("Cash"));
    }

    [Theory, InlineData("0.49", 1500), InlineData("0.5", 1501)]
    public void Half_an_ingot_counts_as_one_on_card_and_display(string earned, int shown)
    {
        Earn("Cash," + earned);
        Text counter = new();
        counter.ShowNumber(_purse.Balance.GetValue("Cash"));
        Assert.Equal((shown, $"<b>{shown:N0}"), (UserInfo.yuanBaoCount, counter.Value));
    }

    /// <summary>What the counter and the bar show.</summary>
    [Fact]
    public void What_is_shown_pays_and_brings_the_level_once()
    {
        Earn("Cash,99.6");
        Assert.False(_purse.CanAfford(Currency.CashCurrency(1601)));
        Assert.Equal(1599.6m, _purse.Balance.GetValue("Cash"));
        Assert.True(_purse.SpendCurrencies(Currency.CashCurrency(1600), CurrenciesSpentReason.CheatMenu));
        Assert.False(_purse.CanAfford(Currency.CashCurrency(1)));

        Earn($"XP,{_purse.GetXpForLevel(2) - 0.4m}");
        Assert.Equal((2, 0f), (_purse.Level, _purse.LevelProgress));
        _purse.Serialize();
        (UserInfo.level, UserInfo.JingYanZhi) = (1, 0); // killed before the server heard of it
        GameState purse = Open();
        purse.ReportBalance();
        purse.ResumeLevels();
        Assert.Equal((2, _purse.GetLevelReward(2)), (purse.Level, purse.LevelUpReward));
    }

    [Fact]
    public void A_hundred_random_deals_leave_exactly_the_difference()
    {
        Currencies expected = _purse.Balance;
        Currencies given = new();
        int told = 0;
        _purse.BalanceChangedEvent += (before, after, _) => told += before == after ? 100 : 1;
        for (int i = 0; i < 100; i++)
        {
            Currencies deal = new(Dice.Pick(["Cash", "Gold", "Token"]), Dice.Range(1, 5000) / 100m);
            bool earns = Dice.Range(0, 2) == 0, paid = i % 10 != 0 && !earns && _purse.SpendCurrencies(deal, CurrenciesSpentReason.CheatMenu);
            if (i % 10 == 0)
            {
                _purse.GiveCurrencies(deal, CurrenciesEarnedReason.IAP);
                (given, expected) = (given + deal, expected + deal);
                continue;
            }
            if (earns) _purse.EarnCurrencies(deal, CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(null, 1));
            else if (paid != expected.MissingCurrencies(deal).IsEmpty()) Assert.Fail($"{deal} of {expected}: {paid}");
            if (earns) expected += deal;
            else if (paid) expected -= deal;
        }
        Assert.Equal(expected, _purse.Balance);
        Assert.Equal(expected, Currencies.Parse("Cash,1500,Gold,25,SilverKey,5,Token,3") + given + _purse.CurrenciesEarned - _purse.CurrenciesSpent);
        Assert.Equal((Math.Round(expected.GetValue("Cash")), Math.Round(expected.GetValue("Gold"))), (UserInfo.yuanBaoCount, UserInfo.moYuCount));
        Assert.InRange(told, 50, 100);
    }

    [Fact]
    public void A_price_too_high_takes_nothing_and_offers_help_only_for_cash_and_gold()
    {
        bool called = false;
        Assert.False(Pay("Cash,2000,GoldKey,1"));
        Assert.Empty(_popups.OpenedPopupRequests);
        Assert.False(Pay("Cash,2000"));
        Assert.IsType<MoreCashGoldPopupRequest>(_popups.TopPopup);
        Assert.False(called);
        Assert.Equal(1500, _purse.Balance.GetValue("Cash"));

        UserInfo.yuanBaoCount = 1500;
        Assert.True(Pay("Cash,1500"));
        Assert.True(called);
        Assert.False(_purse.Balance.Contains("Cash"));
        Assert.Contains("Wealth num=0", _reports);

        bool Pay(string price) => _purse.SpendCurrencies(Currencies.Parse(price), CurrenciesSpentReason.CheatMenu, (_, _) => called = true);
    }

    [Fact]
    public void Two_levels_at_once_bring_two_events_and_both_rewards_once()
    {
        Const.isEnterGame = true;
        List<string> levels = [];
        _purse.LevelUpEvent += (from, to) =>
        {
            levels.Add($"{from}-{to}");
            Earn("Fish,1"); // a listener's earning must not be lost
        };
        Earn($"XP,{_purse.GetXpForLevel(3)}");
        Assert.Equal(["1-2", "2-3"], levels);
        Assert.Equal(2, _purse.Balance.GetValue("Fish"));
        Assert.Equal(_purse.GetLevelReward(2) + _purse.GetLevelReward(3), _purse.LevelUpReward);

        decimal first = _purse.GetLevelReward(2).GetValue("Cash"), second = _purse.GetLevelReward(3).GetValue("Cash");
        _purse.GiveLevelUpReward(_purse.GetLevelReward(2));
        Assert.Equal(1500 + first, _purse.Balance.GetValue("Cash"));
        _purse.GiveLevelUpReward(_purse.GetLevelReward(2));
        _purse.GiveLevelUpReward(_purse.GetLevelReward(3));
        Assert.Equal(1500 + first + second, _purse.Balance.GetValue("Cash"));
        Assert.Contains("Level num=3", _reports);
        Assert.Contains($"Dqjyz num={_purse.GetXpForLevel(3)}", _reports);
    }

    [Fact]
    public void At_the_top_level_experience_stays_at_its_threshold()
    {
        Earn("XP,2000000000");
        Assert.True(_purse.ReachedMaxLevel);
        Assert.Equal((1f, _purse.GetXpForLevel(200)), (_purse.LevelProgress, (int)_purse.Balance.GetValue("XP")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_reached_a_level_when_it_was_cheaper_goes_on_from_its_beginning(bool hasPurse)
    {
        UserInfo.level = 21;
        int start = _purse.GetXpForLevel(21), next = _purse.GetXpForLevel(22);
        if (hasPurse) _purse.ReportBalance();
        else _purse.SetEarnCurrencies(goldNum: 0, cashNum: 0, tokenNum: 0, goldKey: 0, silverKey: 0, fishingRod: 0, xp: start / 2);
        Assert.Equal((21, start, start), (UserInfo.level, UserInfo.JingYanZhi, (int)_purse.Balance.GetValue("XP")));
        Earn($"XP,{(next - start) / 2}");
        Assert.Equal(0.5f, _purse.LevelProgress, 2);
    }

    [Fact]
    public void Where_a_level_became_dearer_the_share_of_the_way_to_the_next_stays()
    {
        int start = _purse.GetXpForLevel(21), next = _purse.GetXpForLevel(22);
        _storage.Set("LevelSpan", new List<int> { 21, start / 2, start / 2 + 1000 });
        _storage.Set("EarnedBalance", new Currencies("XP", start / 2 + 250));
        UserInfo.level = 21;
        for (int i = 0; i < 2; i++)
        {
            GameState purse = Open();
            purse.ReportBalance();
            Assert.Equal((21, 0.25f, start + (next - start) / 4m), (purse.Level, MathF.Round(purse.LevelProgress, 3), purse.Balance.GetValue("XP")));
            Const.isEnterGame = true;
            purse.Serialize();
        }
    }

    [Fact]
    public void Levels_that_became_cheaper_have_their_news_also_for_a_town_of_long_ago()
    {
        _storage.Set("LevelUpReward", _purse.GetLevelReward(5));
        _storage.Set("EarnedBalance", new Currencies("XP", _purse.GetXpForLevel(7)));
        UserInfo.level = 5;
        for (int start = 0; start < 2; start++)
        {
            GameState purse = Open();
            purse.ReportBalance();
            purse.ResumeLevels();
            Assert.Equal((7, 5, _purse.GetLevelReward(5).GetValue("Cash")), (purse.Level, purse.CelebratedLevel, purse.Balance.GetValue("Cash")));
            Assert.Equal(purse.GetLevelReward(6) + purse.GetLevelReward(7), purse.LevelUpReward);
            purse.Serialize();
        }
    }

    /// <summary>The game was killed before the server heard of the level, the server knows of a level that the save has lost, or levels need less experience now.</summary>
    [Theory]
    [InlineData(3, 5, 5)]
    [InlineData(7, 5, 7)]
    [InlineData(5, 7, 7)]
    public void Each_level_whose_news_is_still_to_come_owes_its_reward_once(int known, int lived, int reached)
    {
        _storage.Set("CelebratedLevel", 4);
        _storage.Set("LevelUpReward", _purse.GetLevelReward(5));
        _storage.Set("EarnedBalance", new Currencies("XP", _purse.GetXpForLevel(lived)));
        UserInfo.level = known;
        for (int start = 0; start < 2; start++)
        {
            GameState purse = Open();
            purse.ReportBalance();
            purse.ResumeLevels();
            Assert.Equal((reached, 4), (purse.Level, purse.CelebratedLevel));
            Assert.Equal(Enumerable.Range(5, reached - 4).Aggregate(new Currencies(), (all, level) => all + purse.GetLevelReward(level)), purse.LevelUpReward);
        }
    }

    /// <summary>Whatever is earned before the town opens raises him from the level that the server knows to the one that he had.</summary>
    [Fact]
    public void A_level_that_the_server_never_heard_of_pays_no_second_time()
    {
        _storage.Set("CelebratedLevel", 5);
        _storage.Set("EarnedBalance", new Currencies("XP", _purse.GetXpForLevel(5)));
        UserInfo.level = 3;
        GameState purse = Open();
        purse.GiveCurrencies(new Currencies("Cash", 1), CurrenciesEarnedReason.Unknown);
        purse.ReportBalance();
        purse.ResumeLevels();
        Assert.Equal((5, true), (purse.Level, purse.LevelUpReward.IsEmpty()));
    }

    [Fact]
    public void Part_of_a_level_is_worth_its_share_of_experience()
    {
        int first = _purse.GetXpForLevel(2), second = _purse.GetXpForLevel(3) - first;
        UserInfo.JingYanZhi = first / 5;
        Assert.Equal(first * 0.5m, _purse.GetXpForLevelsUp(0.5m));
        UserInfo.JingYanZhi = first * 4 / 5;
        Assert.Equal(first * 0.2m + second * 0.3m, _purse.GetXpForLevelsUp(0.5m), 3);
    }

    [Fact]
    public void The_server_replaces_the_purse_and_a_visit_reaches_neither()
    {
        _purse.SetEarnCurrencies(goldNum: 7, cashNum: 5_000_000_000, tokenNum: 0, goldKey: 1, silverKey: 2, fishingRod: 3, xp: 60);
        Assert.Equal(Currencies.Parse("Gold,7,Cash,5000000000,GoldKey,1,SilverKey,2,FishingRod,3,XP,60"), _purse.Balance);
        Assert.Equal((5_000_000_000, 2), (UserInfo.yuanBaoCount, UserInfo.level));

        _reports.Clear();
        Const.isVisting = true;
        Earn("Cash,1,XP,100000");
        Assert.Empty(_reports);
        Assert.Equal(2, UserInfo.level);
    }

    [Fact]
    public void Play_time_is_counted_in_minutes_and_long_sessions()
    {
        int ticks = 0;
        _purse.SecondsPlayedChangedEvent += () => ticks++;
        _host.Step(1, 25);
        _host.Step(1, 5);
        Assert.Equal(1, ticks);
        _host.RunFor(301 - 30);
        Assert.Equal((5, 5, 1), (_purse.MinutesPlayedInThisSession, _purse.TotalMinutesPlayed, _purse.TotalFiveMinuteSessions));
    }

    void Earn(string amounts) => _purse.EarnCurrencies(Currencies.Parse(amounts), CurrenciesEarnedReason.CheatMenu, null);

    GameState Open() => Purse.Open(_storage, _popups);
}
