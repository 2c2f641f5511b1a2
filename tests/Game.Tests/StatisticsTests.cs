namespace Lanting;

public sealed class StatisticsTests : IDisposable
{
    static readonly DateTime FirstDay = new(2026, 5, 1, 22, 0, 0, DateTimeKind.Utc);

    readonly StorageDictionary _storage = new();
    HeadlessHost? _host;

    public void Dispose() => _host?.Dispose();

    [Fact]
    public void Days_in_a_row_make_a_streak()
    {
        string[] expected = ["1 0 0", "2 0 0", "3 1 1", "4 2 2", "5 3 0", "6 3 0", "7 4 1"];
        int[] days = [0, 0, 1, 2, 5, 4, 5];
        Assert.Equal(expected, days.Select(day =>
        {
            GameStats stats = Open(day).Stats;
            return $"{stats.NumberOfTimesPlayed} {stats.NumberOfDaysPlayed} {stats.DaysPlayedStreak}";
        }));
        Assert.Equal(FirstDay, Open(9).Stats.FirstDateTimePlayed);
    }

    [Fact]
    public void Who_leaves_during_a_call_still_hears_it_and_no_other()
    {
        GameStats stats = Open(0).Stats;
        List<string> heard = [];
        stats.ValueChangedEvent += First;
        stats.ValueChangedEvent += Second;
        stats.ValueChangedEvent -= Never;
        stats.AddCurrencyConversion(Currencies.Parse("Cash,1"), Currencies.Parse("SilverKey,1"));
        stats.AddCurrencyConversion(Currencies.Parse("Cash,1"), Currencies.Parse("SilverKey,1"));
        Assert.Equal(["first", "second", "first"], heard.Take(3));
        Assert.Single(heard, "second");

        void First(string key, object? old, object? now)
        {
            heard.Add("first");
            stats.ValueChangedEvent -= Second;
        }

        void Second(string key, object? old, object? now) => heard.Add("second");
        void Never(string key, object? old, object? now) => heard.Add("never");
    }

    [Fact]
    public void Money_is_counted_in_all_and_for_its_purpose()
    {
        (GameState purse, GameStats stats) = Open(0);
        List<string> changes = [];
        stats.ValueChangedEvent += (key, old, now) => changes.Add($"{key} {old}-{now}");

        purse.SpendCurrencies(Currencies.Parse("Gold,2.7"), CurrenciesSpentReason.SpeedupBuild);
        Assert.Equal(["GoldSpent 0-2", "GoldSpent_BuildSpeedups 0-2", "GoldSpent_Speedups 0-2", "SpeedupsExecuted 0-1"], changes);

        changes.Clear();
        purse.SpendCurrencies(Currencies.Parse("Gold,5"), CurrenciesSpentReason.GoldBuildingInstant);
        purse.EarnCurrencies(Currencies.Parse("SilverKey,3,Token,0.5"), CurrenciesEarnedReason.ExpansionChest, null);
        purse.GiveCurrencies(Currencies.Parse("Gold,50"), CurrenciesEarnedReason.IAP);
        stats.AddCurrencyConversion(Currencies.Parse("Cash,4000"), Currencies.Parse("SilverKey,10"));
        Assert.Equal(
        [
            "GoldSpent 2-7", "GoldSpent_GoldBuildings 0-5", "GoldSpent_ImmediateBuild 0-5",
            "NumberOfSilverKeysReceived 0-3", "SilverKeysEarnedFromExpansionChest 0-3", "TokensEarnedFromExpansionChest 0-0.5",
            "NumberOfGoldPackagesBought 0-1", "CashSpentOnCurrencyConversion 0-4000", "SilverKeysEarnedFromCurrencyConversion 0-10"
        ], changes);
    }

    [Fact]
    public void Counters_end_at_their_largest_value()
    {
        (GameState purse, _) = Open(0);
        purse.EarnCurrencies(Currencies.Parse("SilverKey,3000000000"), CurrenciesEarnedReason.Quest, null);
        Assert.Equal(int.MaxValue, _storage.Get("NumberOfSilverKeysReceived", 0));
    }

    (GameState Purse, GameStats Stats) Open(int day)
    {
        _host?.Dispose();
        _host = new HeadlessHost(new HostOptions { Clock = () => FirstDay.AddDays(day) });
        GameState purse = Purse.Open();
        return (purse, new GameStats(_storage, purse));
    }
}
