namespace Lanting;

/// <summary>The player's calendar day, on which daily tasks and gifts rest.</summary>
public class DailyManagerTests
{
    [Fact]
    public void A_new_day_comes_once_however_many_went_by()
    {
        StorageDictionary storage = new();
        DateTime firstEnd;
        using (TestGame game = new())
        {
            game.Host.RunFor(0.5f);
            Days days = new(storage);
            days.Serialize();
            Assert.False(storage.Contains("endTimeStampTicks"));
            Assert.True(days.HasDayLapsed);
            Assert.Equal(TimeSpan.Zero, days.TimeLeft);

            days.Try();
            days.Try();
            Assert.Equal([TimeSpan.Zero], days.Lapses);
            firstEnd = days.EndTimestampUTC!.Value;
            Assert.Equal(AntiCheatDateTime.Today.AddDays(1), firstEnd.ToLocalTime());
            Assert.Equal(firstEnd, days.EndSeen);

            days.EndTimestampUTC = AntiCheatDateTime.UtcNow;
            days.Try();
            Assert.Single(days.Lapses);
            days.EndTimestampUTC = firstEnd;
            days.Serialize();
        }
        using (TestGame game = new() { TurnedBy = TimeSpan.FromDays(4) })
        {
            game.Host.RunFor(0.5f);
            Days days = new(storage);
            Assert.Equal(firstEnd, days.EndTimestampUTC);
            days.Try();
            Assert.InRange(Assert.Single(days.Lapses).TotalDays, 3, 4);
            Assert.InRange(days.TimeLeft.TotalHours, 0, 25);
        }
    }

    sealed class Days(StorageDictionary storage) : DailyManager(storage)
    {
        public List<TimeSpan> Lapses { get; } = [];
        public DateTime? EndSeen { get; private set; }

        public void Try() => TryLapseDay();

        protected override void OnDayLapsed(TimeSpan timeSinceLapse)
        {
            Lapses.Add(timeSinceLapse);
            EndSeen = EndTimestampUTC;
        }
    }
}
