using Xunit.Abstractions;

namespace Lanting;

/// <summary>A newcomer's first quarter of an hour, by pointer alone, and the town he finds when he comes back.</summary>
public sealed class FirstHourTests(ITestOutputHelper output)
{
    [Fact]
    public void A_town_grows_under_the_players_hands_and_waits_for_him()
    {
        using TemporaryFolder folder = new();
        string before;
        using (TestGame game = new(folder.Path))
        {
            Player player = new(game);
            player.EnterTown(isNewcomer: true);
            TownFounder founder = new(game, player, output.WriteLine);
            founder.Play(600);
            Assert.InRange(game.Game.GameState.Level, 3, 6);
            Assert.InRange(founder.LongestWait, 0, 40);
            founder.RunErrands();
            before = founder.State();
            Assert.Empty(game.Errors);
        }
        using (TestGame game = new(folder.Path))
        {
            Player player = new(game);
            player.EnterTown(isNewcomer: false);
            Assert.Equal(before, new TownFounder(game, player, output.WriteLine).State());
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void Whoever_spends_all_his_money_on_improvements_gets_on_too()
    {
        InTown.Play(game =>
        {
            TownFounder founder = new(game, new Player(game), output.WriteLine, improvesFirst: true);
            founder.Play(600);
            Assert.InRange(game.Game.GameState.Level, 3, 6);
            Assert.InRange(founder.LongestWait, 0, 50);
        });
    }
}
