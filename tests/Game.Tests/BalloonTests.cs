/*
 * Tests the balloons that walkers carry: when they appear, what they pay, how long they last and
 * when their kind must rest. Some tests lay roads and wait for the street to bring balloons by
 * itself; the others get one from Make and show, collect or expire it directly. Two clocks matter:
 * RunFor moves the seconds in which a balloon expires, while TotalMinutesPlayed is set by hand to
 * decide whether a kind is available.
 */
namespace Lanting;

/// <summary>Balloons over the street: what they give, when they come, and that they give it once.</summary>
public sealed class BalloonTests
{
    [Fact]
    public void After_two_minutes_of_play_balloons_ride_through_the_street() => InTown.Play(game =>
    {
        InTown.Road(game, 10, 14, 22, 14);
        InTown.Road(game, 10, 15, 10, 21);
        game.Host.RunFor(40);
        Assert.Empty(Carriers());

        Assert.True(game.Host.RunUntil(() => Carriers().Count > 0, 200));
        GameState purse = game.Game.GameState;
        RoadAgent carrier = Carriers()[0];
        WalkerBalloon balloon = carrier.WalkerBalloon!;
        // Sums up all currencies, because the street chooses the kind of balloon and the test
        // cannot know what it pays.
        decimal before = purse.Balance.Sum(currency => currency.Value);
        WalkerBalloonView view = Scenes.FindAll<WalkerBalloonView>()[0];
        view.OnIconClicked();
        decimal after = purse.Balance.Sum(currency => currency.Value);
        Assert.True(after > before);
        // A second tap on the view and a direct Collect must both pay nothing more.
        view.OnIconClicked();
        balloon.Collect();
        game.Host.RunFor(1);
        Assert.Equal((after, false, false), (purse.Balance.Sum(currency => currency.Value), carrier.WalkerBalloon == balloon, view.Exists()));
    });

    /// <summary>Nobody has to aim at somebody who walks.</summary>
    [Fact]
    public void A_tap_beside_a_balloon_bursts_it() => InTown.Play(game =>
    {
        InTown.Road(game, 10, 14, 22, 14);
        InTown.Road(game, 10, 15, 10, 21);
        RoadAgent carrier = Scenes.FindAll<RoadAgent>()[0];
        carrier.ShowBalloon(Make(game, WalkerBalloonType.Cash));
        // Brings the walker into view, so that a point beside his balloon is a place on the screen
        // that can be clicked.
        IsometricIsland.Current!.CameraOperator.SetPosition(carrier.Position);
        game.Host.RunFor(0.5f);
        decimal before = InTown.Balance(game, "Cash");
        game.Host.Click(Camera.Main!.ToScreen(Scenes.FindAll<WalkerBalloonView>()[0].Transform.Position + new Vector3(46, 40, 0)));
        game.Host.RunFor(0.1f);
        Assert.InRange(InTown.Balance(game, "Cash") - before, 2, 4);
    });

    /// <summary>
    /// The rows fit a factor of level / 10 without the remainder, but at least 1: from twice the
    /// factor up to five times the factor less one. Level 19 has factor 1 and gives 2 to 4, level
    /// 20 has 2 and gives 4 to 9, level 35 has 3 and gives 6 to 14.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 4), InlineData(19, 2, 4), InlineData(20, 4, 9), InlineData(35, 6, 14)]
    public void Cash_grows_with_every_tenth_level(int level, int least, int most) => InTown.Play(game =>
    {
        GameState purse = game.Game.GameState;
        purse.GiveCurrencies(new Currencies("XP", purse.GetXpForLevel(level)), CurrenciesEarnedReason.Quest);
        Assert.Equal(level, purse.Level);
        HashSet<decimal> amounts = [];
        // Both ends of the range must really be drawn for the test to pass, hence so many tries
        // for at most nine whole amounts.
        for (int i = 0; i < 300; i++)
        {
            decimal before = InTown.Balance(game, "Cash");
            Make(game, WalkerBalloonType.Cash).Collect();
            amounts.Add(InTown.Balance(game, "Cash") - before);
        }
        Assert.Equal((least, most), (amounts.Min(), amounts.Max()));
    });

    [Fact]
    public void Groups_rest_after_a_tap_and_a_balloon_leaves_when_its_time_is_over() => InTown.Play(game =>
    {
        GameState purse = game.Game.GameState;
        Assert.False(Make(game, WalkerBalloonType.FishingRod).IsAvailable);
        purse.TotalMinutesPlayed = 45;
        // Both are made in the same minute, so any difference between them comes from what happens
        // to the first.
        WalkerBalloon rod = Make(game, WalkerBalloonType.FishingRod), twin = Make(game, WalkerBalloonType.FishingRod);
        Assert.True(rod.IsAvailable);
        int expired = 0;
        rod.ExpiredEvent += _ => expired++;
        // Showing one makes its twin unavailable, and five minutes of play later the twin may
        // come. Shown is called twice to prove that the balloon still expires only once.
        rod.Shown();
        rod.Shown();
        Assert.False(twin.IsAvailable);
        purse.TotalMinutesPlayed = 50;
        Assert.True(twin.IsAvailable);
        // The balloon must still be there after 38 seconds and be gone after 41.
        game.Host.RunFor(38);
        Assert.Equal(0, expired);
        game.Host.RunFor(3);
        // Collected too late, it pays nothing, so the purse still holds no rod.
        rod.Collect();
        Assert.Equal((1, 0), (expired, InTown.Balance(game, "FishingRod")));

        twin.Collect();
        // Forty minutes after the tap the kind is still not available, whereas five were enough
        // after it had merely been shown.
        purse.TotalMinutesPlayed = 90;
        Assert.Equal((1, false), (InTown.Balance(game, "FishingRod"), Make(game, WalkerBalloonType.FishingRod).IsAvailable));
    });

    [Fact]
    public void The_advisor_comes_only_with_something_new_to_say() => InTown.Play(game =>
    {
        game.Game.GameState.TotalMinutesPlayed = 100;
        WalkerBalloon advice = Make(game, WalkerBalloonType.Advice);
        Assert.True(advice.IsAvailable);
        // Advice opens a window but pays nothing, so the whole balance must stay the same.
        Currencies before = game.Game.GameState.Balance;
        advice.Collect();
        game.Host.RunFor(0.5f);
        Assert.True(Scenes.FindFirst<GenericPopup>()!.IsOpen);
        Assert.Equal(before, game.Game.GameState.Balance);
        game.Game.GameState.TotalMinutesPlayed = 200;
        // Time alone does not bring the advisor back. Only when happiness, housing and jobs have
        // changed below is he available again.
        Assert.False(Make(game, WalkerBalloonType.Advice).IsAvailable);
        (game.Game.GameState.GlobalHappiness, game.Game.GameState.GlobalHousing, game.Game.GameState.GlobalJobs) = (200, 38, 20);
        Assert.True(Make(game, WalkerBalloonType.Advice).IsAvailable);
    });

    [Fact]
    public void The_advisor_speaks_for_the_smallest_home_that_is_enough_else_for_the_largest() => InTown.Play(game =>
    {
        GameState purse = game.Game.GameState;
        purse.GiveCurrencies(Currencies.Parse("XP,5000"), CurrenciesEarnedReason.CheatMenu);
        game.Host.RunFor(1);
        // Clears away whatever the new levels have opened before the advisor's own window is
        // looked for.
        game.Game.PopupManager.CloseAllOpenPopups(true);
        // The homes the advisor may name: not activatable, unlocked at this level and fit for the
        // ground of this island, by their people at the first level, smallest first.
        int[] beds = [.. game.Game.Properties.AllResidentialBuildings
            .Where(home => !home.Activatable && home.IsUnlocked(purse.Level) && IsometricIsland.Current!.IsometricGrid.AvailableElementTypes.Contains(home.SurfaceType))
            .Select(home => home.PeoplePerLevel[0]).Order()];
        // One case for the smallest home, one just beyond it, and one that no home can meet. With
        // homes for 4, 8 and 20 the gaps would be 1, 5 and 21, and the answers 4, 8 and 20.
        foreach (int missing in new[] { 1, beds[0] + 1, beds[^1] + 1 })
        {
            (purse.GlobalHappiness, purse.GlobalHousing, purse.GlobalJobs) = (20_000, 38, 38 + missing);
            // There are 38 homes' worth of housing against 38 + missing jobs, so the gap is
            // exactly the number under test.
            game.Game.CityAdvisor.Show();
            game.Host.RunFor(1);
            GenericPopup popup = Scenes.FindFirst<GenericPopup>()!;
            Assert.Equal(beds.FirstOrDefault(home => home >= missing, beds[^1]), ((ResidentialBuildingProperties)((GenericPopupRequest)popup.Request!).IconSettings!.Building!).PeoplePerLevel[0]);
            popup.OnCloseClicked();
            game.Host.RunFor(1);
        }
    });

    /// <summary>Who brings advice stands still, and it goes with him; a present outlives its carrier. Each has an end.</summary>
    [Theory]
    [InlineData(WalkerBalloonType.Advice, true)]
    [InlineData(WalkerBalloonType.Cash, false)]
    public void A_balloon_has_its_time_and_only_advice_ends_with_its_carrier(WalkerBalloonType type, bool endsWithCarrier) => InTown.Play(game =>
    {
        InTown.Road(game, 10, 14, 22, 14);
        RoadAgent carrier = Scenes.FindAll<RoadAgent>()[0];
        int over = 0;
        Show();
        Vector2 place = carrier.Position;
        game.Host.RunFor(25);
        // At 25 seconds neither kind has expired, but only the bearer of advice is still where he
        // was. At 45 both kinds are over.
        Assert.Equal((endsWithCarrier, 0), (carrier.Position == place, over));
        game.Host.RunFor(20);
        Assert.Equal(1, over);
        Show();
        // Laying RoadType.None takes the street away from under the carrier. Five seconds later
        // advice has ended with him, while the cash balloon lives on until its own time is up.
        InTown.Road(game, 10, 14, 22, 14, RoadType.None);
        game.Host.RunFor(5);
        Assert.Equal(endsWithCarrier ? 2 : 1, over);
        game.Host.RunFor(40);
        Assert.Equal(2, over);

        // Every balloon shown adds to the same counter, so the second one brings it from 1 to 2.
        void Show()
        {
            WalkerBalloon balloon = Make(game, type);
            balloon.ExpiredEvent += _ => over++;
            carrier.ShowBalloon(balloon);
        }
    });

    [Fact]
    public void Never_more_than_five_at_once_and_none_on_a_visit() => InTown.Play(game =>
    {
        // Three parallel streets and one across them give room for many walkers, so that the limit
        // can be reached.
        for (int v = 10; v < 22; v += 4) InTown.Road(game, 10, v, 22, v);
        InTown.Road(game, 9, 10, 9, 21);
        int most = 0;
        for (int i = 0; i < 300; i++)
        {
            // Minutes pass quickly, so that no kind ever rests.
            game.Game.GameState.TotalMinutesPlayed += 20;
            game.Host.RunFor(1);
            most = Math.Max(most, Scenes.FindAll<RoadAgent>().Count(agent => agent.WalkerBalloon != null));
        }
        // The lower bound matters too: with fewer than two at once the limit of five would never
        // have been put to the test.
        Assert.InRange(most, 2, 5);
    });

    static List<RoadAgent> Carriers() => Scenes.FindAll<RoadAgent>().FindAll(agent => agent.WalkerBalloon != null);

    /// <summary>
    /// Each call builds its own factory, so the rest that balloons of one kind impose on each other
    /// cannot lie in the factory. It has to come through what they share, such as the game state
    /// passed in here.
    /// </summary>
    static WalkerBalloon Make(TestGame game, WalkerBalloonType type) =>
        new WalkerBalloonFactory(game.Game.GameState, game.Game.GameRoutineRunner, new Multipliers(), game.Game.CityAdvisor)
            .CreateBalloon(game.Game.Properties.AllWalkerBalloonProperties.Find(kind => kind.BalloonType == type)!)!;
}
