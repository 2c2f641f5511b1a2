using Xunit.Abstractions;

namespace Lanting;

/// <summary>The short form of the long run: bench soak.</summary>
public sealed class SoakTests(ITestOutputHelper output)
{
    [Fact]
    public void A_full_town_survives_restarts_power_cuts_and_a_server_that_comes_and_goes()
    {
        using Soak soak = new(seed: 1, output.WriteLine);
        soak.Run(seconds: 1200, life: 300);
        Assert.True(soak.Memory.Last < soak.Memory.First + 30, $"{soak.Memory}");
    }
}
