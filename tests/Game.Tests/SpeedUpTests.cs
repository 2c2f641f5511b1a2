namespace Lanting;

public sealed class SpeedUpTests : IDisposable
{
    readonly HeadlessHost _host = new();
    readonly Multipliers _multipliers = new();
    readonly Timing _timing = new(new StorageDictionary());
    readonly GameState _purse;

    public SpeedUpTests() => _purse = Purse.Open(multipliers: _multipliers);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(3600, 1, 1)]
    [InlineData(3601, 1, 2)]
    [InlineData(18000, 1, 4)]
    [InlineData(18001, 1, 5)]
    [InlineData(1368000, 1, 29)]
    [InlineData(1368001, 1, 30)]
    [InlineData(3601, 1.5, 3)]
    [InlineData(7201, 1.25, 4)]
    [InlineData(3600, 0.1, 1)]
    public void Time_has_its_price(long seconds, double factor, int gold)
    {
        StorageDictionary factors = new();
        factors.Set("UpspeedGoldCost", (decimal)factor);
        Assert.Equal(gold, GoldCostUtility.GetSpeedupCostGoldForSeconds(new Multipliers(factors), seconds));
    }

    [Theory]
    [InlineData(50, 100, 10, 5)]
    [InlineData(150, 100, 10, 0)]
    [InlineData(10, 0, 10, 0)]
    [InlineData(99, 100, 10, 1)]
    [InlineData(1, 3, 3, 2)]
    public void Missing_cash_has_its_price(int cash, int cost, int most, int gold) => Assert.Equal(gold, GoldCostUtility.GetGoldCostForMissingCash(cash, cost, most));

    [Fact]
    public void A_process_ends_early_for_gold_and_only_once()
    {
        UpspeedableProcess hour = Begin(59 * 60), longer = Begin(61 * 60), dear = Begin(5 * 3600);
        Assert.Equal((5, 10), (hour.UpspeedCost.Value, longer.UpspeedCost.Value));
        Assert.True(hour.PaidSpeedup());
        Assert.False(hour.PaidSpeedup());
        Assert.Equal((20, 0.0, false), (_purse.Balance.GetValue("Gold"), hour.TimeLeft, hour.KeepWaiting));
        Assert.True(dear.PaidSpeedup());
        Assert.False(longer.PaidSpeedup());
        Assert.True(longer.KeepWaiting);

        longer.FreeSpeedup();
        Assert.False(longer.KeepWaiting);
        Assert.True(longer.TimeLeft > 0);
    }

    [Fact]
    public void A_process_runs_on_while_it_is_saved()
    {
        StorageDictionary saved = Begin(10).Serialize();
        _host.RunFor(4);
        UpspeedableProcess restored = new(saved, _timing, _multipliers, _purse);
        Assert.Equal(0.4f, restored.CompletionPercentage, 2);
        _host.RunFor(7);
        Assert.False(restored.KeepWaiting);
    }

    UpspeedableProcess Begin(double seconds) => new(_timing, _multipliers, _purse, seconds, CurrenciesSpentReason.SpeedupBuild);
}
