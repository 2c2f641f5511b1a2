using static Lanting.InTown;

namespace Lanting;

/// <summary>What hangs over the things of the island.</summary>
public sealed class OverlayTests
{
    [Fact]
    public void Of_all_signs_the_most_urgent_shows_unless_the_ground_is_needed() => Play(game =>
    {
        GridTileIconManager icons = Place(game, Kind(game, "residential"), 13, 14).GridTileIconManager;
        GridTileIcon low = Set<ButtonGridTileIcon>(GridTileIconType.LowProfit), road = Set<ButtonGridTileIcon>(GridTileIconType.MissingRoad),
            talk = Set<TalkBuilding>(GridTileIconType.talk);
        Assert.Same(road, icons.SetIcon<ButtonGridTileIcon>(GridTileIconType.MissingRoad));
        Assert.Equal((false, true, false), Shown());
        icons.RemoveIcon(GridTileIconType.MissingRoad);
        game.Host.RunFor(1);
        Assert.Equal((true, false, false), Shown());

        OverlayManager overlays = IsometricIsland.Current!.OverlayManager;
        overlays.DisableInteractionRequest(this);
        overlays.DisableInteractionRequest(game);
        overlays.EnableInteractionRequest(this);
        game.Host.RunFor(1);
        Assert.Equal((false, false, false), Shown());
        overlays.EnableInteractionRequest(game);
        Assert.Equal((true, false, false), Shown());

        T Set<T>(GridTileIconType type) where T : GridTileIcon
        {
            T icon = icons.SetIcon<T>(type);
            game.Host.RunFor(1);
            return icon;
        }

        (bool, bool, bool) Shown() => (low.Owner.Active, road.Exists() && road.Owner.Active, talk.Owner.Active);
    });

    [Fact]
    public void Earnings_rise_one_after_another_and_leave_with_their_building() => Play(game =>
    {
        KVOBuilding home = Place(game, Kind(game, "residential"), 13, 14);
        home.PlingManager.ShowCurrencyPlings(game.Game.Timing, Currencies.Parse("Cash,100,Gold,0,XP,5"), null);
        List<Pling> plings = Scenes.FindAll<Pling>();
        Assert.Equal([-30f], plings.Skip(1).Select(pling => MathF.Round((pling.Transform.Position.Y - plings[0].Transform.Position.Y) / pling.Transform.LocalScale.Y)));
        game.Host.RunFor(3);
        Assert.Empty(Scenes.FindAll<Pling>());

        home.PlingManager.ShowCurrencyPlings(game.Game.Timing, Currencies.Parse("Cash,1,Gold,1,XP,1,SilverKey,1"), null);
        home.DestroyTile();
        game.Host.RunFor(3);
        Assert.Empty(Scenes.FindAll<Pling>());
    });
}
