using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Lanting.Engine.Tests;

public class FrameTilesTests
{
    const ulong Background = 7, Street = 100, House = 300;

    /// <summary>Somebody walks between a street and a house. The street is painted once for him, then only he and the house in front of him.</summary>
    [Fact]
    public void WhatStandsStillIsPaintedOnce()
    {
        Rectangle street = new(0, 0, 32, 8), walker = new(9, 1, 5, 5), house = new(0, 0, 16, 8);
        FrameTiles tiles = new(32, 8);
        Show(200);
        Assert.Equal(1, tiles.Share);

        Show(200);
        Assert.Equal(0, tiles.Share);

        Show(201);
        Assert.Equal(0.25, tiles.Share);
        Assert.Equal((true, false, false), (tiles.IsStill(street, 0), tiles.IsStill(walker, 1), tiles.IsStill(house, 2)));
        Assert.Equal((false, true, true), (tiles.IsChanging(street, 0), tiles.IsChanging(walker, 1), tiles.IsChanging(house, 2)));

        Show(202);
        Assert.False(tiles.HasUnsettled);
        Assert.Equal((false, true, true), (tiles.IsChanging(street, 0), tiles.IsChanging(walker, 1), tiles.IsChanging(house, 2)));

        // He has gone.
        Show(null);
        Assert.False(tiles.HasUnsettled);
        Assert.Equal((false, true), (tiles.IsChanging(street, 0), tiles.IsChanging(house, 1)));

        // Another street: nothing kept fits any more.
        Show(203, Street + 1);
        Assert.Equal(1, tiles.Share);

        void Show(ulong? who, ulong ground = Street)
        {
            int quad = 0;
            tiles.Clear(Background);
            tiles.Add(street, quad++, ground, true);
            if (who is { } mark) tiles.Add(walker, quad++, mark, true);
            tiles.Add(house, quad++, House, true);
            tiles.Compare(quad, false);
        }
    }
}
