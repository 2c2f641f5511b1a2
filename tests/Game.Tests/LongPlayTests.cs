using Xunit.Abstractions;

namespace Lanting;

/// <summary>The short form of a month in the town: bench month.</summary>
public sealed class LongPlayTests(ITestOutputHelper output)
{
    [Fact]
    public void Nothing_is_lost_from_day_to_day_and_there_is_always_something_to_do()
    {
        using LongPlay play = new(seed: 1, output.WriteLine);
        play.Run(days: 3, share: 0.1);
        Assert.InRange(play.Level, 5, 17);
        Assert.InRange(play.Waits.Max(), 0, 60);
        Assert.True(play.Memory[^1].Heap < play.Memory[0].Heap + 30);
    }
}
