/*
 * Lets simulated players build a town for ten or fifteen minutes of game time and checks that they
 * rise in level without waiting too long. TownFounder and Resident do the playing and measure the
 * longest wait, while Player handles the way into town and the guides. The first test also closes
 * the game and compares the town's state after a second start from the same folder.
 */
using Xunit.Abstractions;

namespace Lanting;

/// <summary>A newcomer's first quarter of an hour, by pointer alone, and the town he finds when he comes back.</summary>
public sealed class FirstHourTests(ITestOutputHelper output)
{
    /// <summary>Seconds with nothing to build, improve or collect; half a minute is common, depending on what was bought last.</summary>
    const double LongestWait = 50;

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
            // A range, since the level reached depends on what the founder buys and when.
            Assert.InRange(game.Game.GameState.Level, 3, 6);
            Assert.InRange(founder.LongestWait, 0, LongestWait);
            founder.RunErrands();
            player.Celebrate();
            // Taken last, after errands and celebrations, because any later change to the town
            // would make the second game's string differ.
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
    public void Who_follows_the_advisor_meets_one_thing_after_the_other()
    {
        using TestGame game = new();
        Player player = new(game);
        player.EnterTown(isNewcomer: true, guided: true);
        TutorialManager guides = game.Game.TutorialManager;
        // The bound of 200 steps ends the loop even if the guide never finishes.
        for (int step = 0; step < 200 && !guides.InitialTutorialFinished; step++) player.FollowGuide();

        bool isInterrupted = false;
        // The pattern's "or" binds closer than "&&": either popup counts, but only while somebody
        // is talking. Subscribed after the first tutorial, so it watches the free play alone.
        game.Game.PopupManager.PopupOpenedEvent += request => isInterrupted |= request is DailyRewardPopupRequest or LevelUpPopupRequest && TalkView.Instance.IsTalking;
        // Has to hold at least Move and TreasureChest in the end; further guides are allowed.
        List<TutorialType> met = [];
        guides.TutorialStartedEvent += guide => met.Add(guide.TutorialType);
        SceneObject map = Scenes.FindObject("Neighbours")!.Find("Map")!, rankings = Scenes.FindObject("Neighbours")!.Find("Rankings")!;
        Assert.Equal((false, false), (map.Active, rankings.Active));
        // The fixed seed repeats the same random choices in each run.
        Resident resident = new(game, new Random(1));
        resident.Play(900);
        // The map has appeared in the meantime, while the rankings are still hidden.
        Assert.Equal((true, false), (map.Active, rankings.Active));
        Assert.False(isInterrupted);
        Assert.InRange(resident.LongestWait, 0, 60);
        // Which of them come in a quarter of an hour depends on what the player builds first.
        Assert.Subset(met.ToHashSet(), new HashSet<TutorialType> { TutorialType.Move, TutorialType.TreasureChest });
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_spends_all_his_money_on_improvements_gets_on_too()
    {
        InTown.Play(game =>
        {
            // Buying improvements first must keep to the same bounds as the founder's usual order:
            // level 3 to 6, and no wait above 50 seconds.
            TownFounder founder = new(game, new Player(game), output.WriteLine, improvesFirst: true);
            founder.Play(600);
            Assert.InRange(game.Game.GameState.Level, 3, 6);
            Assert.InRange(founder.LongestWait, 0, LongestWait);
        });
    }
}
